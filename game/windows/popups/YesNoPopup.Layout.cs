/*
 * Builds the question with a blank label that Ask fills; No only closes the popup, while Yes runs
 * the stored action first.
 */
using Engine;

public sealed partial class YesNoPopup
{
    public static YesNoPopup Build(Transform parent)
    {
        var popup = Make<YesNoPopup>(parent, "popup_sure", 400f, 226f);
        popup.question = popup.AddMessage("");
        popup.AddButtons(
            ("YesNoNo", "popup_no", ButtonKind.Neutral, popup.Close),
            ("YesNoYes", "popup_yes", ButtonKind.Main, popup.YesButtonAction));
        return popup;
    }
}
