/*
 * Lays out the popup that offers two saved games: a question, two progress cards and a warning
 * line. Build wires each card's button to the handler that keeps that card's save; the progress
 * values are filled in when Show runs.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class PlayerPrefsConflictPopup
{
    public static PlayerPrefsConflictPopup Build(Transform parent)
    {
        var popup = Make<PlayerPrefsConflictPopup>(parent, "popup_pickProgress_title", 508f, 556f);
        Transform inside = popup.frame.Frame.Transform;
        Label question = Texts.Add(inside, "", Look.Body, align: Align.Center, name: "Question").Strip(40f, 52f, 24f, 24f);
        question.Wraps = true;
        question.Localize("popup_pickProgress_text");
        // The cards are 229 wide, so this one ends at 18 + 229 = 247 and the next spans 261 to
        // 490, leaving 14 between them.
        popup.oldAccount = ProgressCard.Create(inside, "Cloud", "cloud", "popup_pickProgress_device1").At(18f, 113f, ProgressCard.Width, ProgressCard.Height);
        popup.currentAccount = ProgressCard.Create(inside, "Device", "desktop", "popup_pickProgress_device2").At(261f, 113f, ProgressCard.Width, ProgressCard.Height);
        popup.oldAccount.Button.Clicked += popup.ServerPlayerPrefs;
        popup.currentAccount.Button.Clicked += popup.LocalPlayerPrefs;
        Texts.Add(inside, "", Look.Second, Palette.CoralText, Align.Center, "Warning").LowerStrip(14f, 24f, 18f, 18f).Localize("popup_pickProgress_warning");
        return popup;
    }
}
