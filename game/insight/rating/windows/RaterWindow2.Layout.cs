/*
 * Builds the window with three panels that lie over each other: question, feedback and thanks.
 * Create makes the popup and its RaterFlow, then each Build method adds a panel, stores it in the
 * flow and connects its buttons. The flow shows one panel at a time, beginning with the question
 * when Show calls Restart.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <content>How the window is built.</content>
public sealed partial class RaterWindow2
{
    private const float Width = 420f;
    private const float Height = 340f;

    public static RaterWindow2 Create(Transform parent)
    {
        var window = Make<RaterWindow2>(parent, "rater_title", Width, Height);
        window.frame.Cross.Clicked += window.Close;
        RaterFlow flow = SceneObject.Ui("Flow", window.frame.Frame.Transform).Add<RaterFlow>().Filling();
        // The flow hides the cross while the thanks are shown, so it needs the object.
        flow.closeButton = window.frame.Cross.Object;
        flow.title = window.frame.Title.Localize("rater_title");
        // The Build methods read this field, so it's set before they run.
        window.flow = flow;
        window.BuildQuestion();
        window.BuildFeedback();
        window.BuildThanks();
        window.block = BlockRaycaster.AddTo(window);
        return window;
    }

    /// <summary>
    /// Both amounts come from RaterFlow.Gift, which GiveGifts pays out, so the text and the gift
    /// stay equal.
    /// </summary>
    private static void AddGifts(Transform panel, float top) =>
        Texts.Add(panel, $"<icon=diamond> {RaterFlow.Gift}    <icon=ticket> {RaterFlow.Gift}", Look.PanelTitle, align: Align.Center, name: "Gifts").Strip(top, 36f);

    private static void AddButton(Transform panel, string name, string textId, ButtonKind kind, float top, Action clicked)
    {
        ActionButton button = ActionButton.Create(panel, name, "", kind).Strip(top, 50f, 44f, 44f);
        button.Label.Localize(textId);
        button.Clicked += clicked;
    }

    /// <summary>
    /// The panel fills the flow's area like its siblings. The label comes back in words for a
    /// caller that changes the text later.
    /// </summary>
    private Transform AddPanel(string name, string textId, out TMProLocalizedLabel words)
    {
        SceneObject panel = SceneObject.Ui(name, flow.Transform).Filling();
        words = Texts.Paragraph(panel.Transform, "", Look.Body, Palette.Text2, Align.Top).Strip(112f, 40f, 32f, 32f).Localize(textId);
        return panel.Transform;
    }

    private void BuildQuestion()
    {
        Transform panel = AddPanel("RateUs", "rater_text", out _);
        flow.rateUs = panel.Object;
        RaterRateUs rateUs = panel.Object.Add<RaterRateUs>();
        rateUs.flow = flow;
        Stars.Create(panel, 5).Held(Align.Top, 0f, 50f, 280f, 48f);
        AddGifts(panel, 156f);
        AddButton(panel, "Rate", "rater_high", ButtonKind.Main, 206f, rateUs.StarsClicked);
        // Opens the feedback panel if a mail address is configured. Without one, the click counts
        // as a low rating at once.
        AddButton(panel, "Tell", "rater_low", ButtonKind.Neutral, 268f, rateUs.SendClicked);
    }

    private void BuildFeedback()
    {
        Transform panel = AddPanel("TellUs", "rater_tell_text", out _);
        flow.tellUs = panel.Object;
        RaterTellUs tellUs = panel.Object.Add<RaterTellUs>();
        tellUs.flow = flow;
        Pictures.Icon(panel, "chat-circle-dots", Palette.Ice).Held(Align.Top, 0f, 44f, 60f, 60f);
        // SendFeedback reads this field for the text of the mail.
        tellUs.mailText = InputField.Create(panel, "", 400).Strip(172f, 50f, 32f, 32f);
        tellUs.mailText.Placeholder = LocalizationManager.GetText("rater_tell_hint");
        AddButton(panel, "Send", "rater_send", ButtonKind.Main, 258f, tellUs.SendFeedback);
    }

    private void BuildThanks()
    {
        // The label is kept here because ChangeToThanksWindow gives it a text that depends on the
        // answer.
        Transform panel = AddPanel("WeAppreciate", "rater_thanks_text", out flow.thanks);
        flow.weAppreciate = panel.Object;
        Pictures.Icon(panel, "heart", Palette.Coral).Held(Align.Top, 0f, 44f, 60f, 60f);
        AddGifts(panel, 176f);
        AddButton(panel, "Collect", "rater_claim", ButtonKind.Step, 250f, CloseClaim);
    }
}
