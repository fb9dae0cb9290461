/*
 * Lays out a yes or no question: No only closes the popup, while Yes runs YesButtonAction.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class YesNoPopup
{
    public static YesNoPopup Build(Transform parent)
    {
        var popup = Make<YesNoPopup>(parent, 400f, 226f);
        Transform inside = popup.frame.Frame.Transform;
        popup.frame.Title.Localize("popup_sure");
        // Starts empty and is kept in a field, as the wording is not known here. The bottom margin
        // of 88 clears the buttons, which reach up to 74.
        popup.question = Texts.Add(inside, "", Look.Body, align: Align.Center).Filling(24f, 44f, 24f, 88f);
        popup.question.Wraps = true;
        ActionButton no = ActionButton.Create(inside, "YesNoNo", "").Held(Align.BottomLeft, 18f, 20f, 172f, 54f);
        no.Label.Localize("popup_no");
        no.Clicked += popup.Close;
        ActionButton yes = ActionButton.Create(inside, "YesNoYes", "", ButtonKind.Main).Held(Align.BottomRight, 18f, 20f, 172f, 54f);
        yes.Label.Localize("popup_yes");
        yes.Clicked += popup.YesButtonAction;
        return popup;
    }
}
