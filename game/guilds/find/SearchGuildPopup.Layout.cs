/*
 * Builds the search window: the field and its two buttons above, the list in the middle and the
 * button to found a guild at the foot. The spinner and the failure text share the middle with the
 * list, and Wait, EndWait and ShowFailText switch them on and off. Texts and rows that depend on
 * an answer are added later by the other methods.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class SearchGuildPopup
{
    /// <summary>
    /// Shared by the field, both buttons and the list, which starts 60 below it, so they move
    /// together.
    /// </summary>
    private const float FieldTop = 84f;
    /// <summary>
    /// Room kept free under the list for the lower button, which reaches up to 16 + 56 = 72.
    /// </summary>
    private const float FootHeight = 84f;

    public static SearchGuildPopup Build(Transform parent)
    {
        var popup = Make<SearchGuildPopup>(parent, "guild_find_title");
        Texts.Add(popup.window, "", Look.Body, name: "Line").Strip(50f, 22f, 18f, 80f).Localize("guild_find_line");
        // The right margin of 172 holds both buttons: refresh covers 12 to 62 from the edge and
        // search 68 to 166, which leaves a gap of 6.
        popup.searchField = InputField.Create(popup.window, "", 25, "GuildSearchField").Strip(FieldTop, 50f, 12f, 172f);
        popup.searchField.Placeholder = LocalizationManager.GetText("guild_name_hint");
        popup.searchField.Submitted += _ => popup.Search();
        popup.searchButton = ActionButton.Create(popup.window, "GuildSearch", "").Held(Align.TopRight, 68f, FieldTop, 98f, 50f);
        popup.searchButton.Text = LocalizationManager.GetText("guild_search");
        popup.searchButton.Clicked += popup.Search;
        popup.refreshButton = ActionButton.Square(popup.window, "GuildRefresh", "arrows-clockwise").Held(Align.TopRight, 12f, FieldTop, 50f, 50f);
        popup.refreshButton.Clicked += popup.RefreshGuilds;
        popup.scrollView = ScrollList.Create(popup.window, 9f).Filling(0f, FieldTop + 60f, 0f, FootHeight);
        popup.loadingWheel = SceneObject.Ui("Loading", popup.window).Add<Spinner>().Held(Align.Center, 0f, 0f, 44f, 44f);
        popup.failText = Texts.Add(popup.window, "", Look.Body, Palette.Text2, Align.Center, "Fail").Held(Align.Center, 0f, 0f, 400f, 80f).Wrapped();
        ActionButton found = ActionButton.Create(popup.window, "GuildFoundOwn", "", ButtonKind.Main).LowerStrip(16f, 56f, 12f, 12f);
        found.Text = "<icon=shield-star> " + LocalizationManager.GetText("guild_create_own");
        // This window stays open behind the popup. CreateGuildPopup closes it once the guild was
        // created.
        found.Clicked += () => GUIController.instance.createGuildPopup.Show();
        return popup;
    }
}
