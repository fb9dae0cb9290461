/*
 * Lays out the birth date window and connects its three columns and its button to the handlers in
 * the menu's other half, which fills the columns only when the window is shown.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class AgeTaggingMenu
{
    private const float ListTop = 84f;
    private const float ListHeight = 250f;

    public static AgeTaggingMenu Build(Transform parent)
    {
        var menu = Make<AgeTaggingMenu>(parent, "age_title", 460f, 430f);
        Transform inside = menu.frame.Frame.Transform;
        Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center, "Reason").Strip(40f, 38f, 24f, 24f).Wrapped().Localize("age_text");
        // The columns share the width of 460: 20 + 92 leaves a gap of 12 before 124, and 328 + 112
        // leaves 20 at the right.
        menu.dropDownDay = DateColumn.Create(inside, "age_day", "Day").At(20f, ListTop, 92f, ListHeight);
        menu.dropDownMonth = DateColumn.Create(inside, "age_month", "Month").At(124f, ListTop, 192f, ListHeight);
        menu.dropDownYear = DateColumn.Create(inside, "age_year", "Year").At(328f, ListTop, 112f, ListHeight);
        // Only a player's choice raises Changed; DateColumn.Show doesn't, so the menu can preset
        // dates without re-entering these handlers.
        menu.dropDownDay.Changed += menu.OnDayChanged;
        menu.dropDownMonth.Changed += menu.OnMonthChanged;
        menu.dropDownYear.Changed += menu.OnYearChanged;
        menu.acceptButton = menu.AddButton("AgeAccept", "popup_ok", menu.AcceptButton);
        return menu;
    }
}
