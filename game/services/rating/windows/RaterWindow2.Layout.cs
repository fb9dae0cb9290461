/*
 * Builds the rating window in code: a popup frame holds one flow object, and below it lie three
 * panels that ask, take feedback and give thanks. Create makes the window and its RaterFlow first,
 * because each Build method hangs its panel below that flow and stores it there. AddPanel,
 * AddButton and AddGifts supply the parts the panels share. The tap block comes after the panels
 * so that it covers them.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <content>How the window is built.</content>
public sealed partial class RaterWindow2
{
    private const float Width = 420f;
    private const float Height = 360f;

    public static RaterWindow2 Create(Transform parent)
    {
        RaterWindow2 window = SceneObject.Ui(nameof(RaterWindow2), parent).Add<RaterWindow2>().Filling();
        // Stays inactive until Show opens it.
        window.Object.Active = false;
        window.popup = PopupFrame.Create(window.Transform, "", Width, Height);
        window.popup.Cross.Clicked += window.Close;
        RaterFlow flow = SceneObject.Ui("Flow", window.popup.Frame.Transform).Add<RaterFlow>().Filling();
        flow.closeButton = window.popup.Cross.Object;
        window.flow = flow;
        window.BuildQuestion();
        window.BuildFeedback();
        window.BuildThanks();
        window.AddBlock();
        return window;
    }

    private static void AddGifts(Transform panel, float top) =>
        Texts.Add(panel, $"<icon=diamond> {RaterFlow.Gift}    <icon=ticket> {RaterFlow.Gift}", Look.PanelTitle, align: Align.Center, name: "Gifts").Strip(top, 36f);

    private static void AddButton(Transform panel, string name, string textId, ButtonKind kind, float top, Action clicked)
    {
        ActionButton button = ActionButton.Create(panel, name, "", kind).Strip(top, 50f, 44f, 44f);
        button.Label.Localize(textId);
        button.Clicked += clicked;
    }

    /// <summary>
    /// The title sits at 40 in each panel, while textTop varies with what stands between: in the
    /// question the stars cover 82 to 126, so the text starts at 138.
    /// </summary>
    private Transform AddPanel(string name, string titleId, string textId, float textTop)
    {
        SceneObject panel = SceneObject.Ui(name, flow.Transform);
        panel.Rect.Fill();
        Texts.Add(panel.Transform, "", Look.PanelTitle, align: Align.Center, name: "Title").Strip(40f, 32f, 24f, 24f).Localize(titleId);
        Texts.Paragraph(panel.Transform, "", Look.Body, Palette.Text2, Align.Top).Strip(textTop, 44f, 32f, 32f).Localize(textId);
        return panel.Transform;
    }

    private void BuildQuestion()
    {
        Transform panel = AddPanel("RateUs", "rater_title", "rater_text", 138f);
        flow.rateUs = panel.Object;
        RaterRateUs rateUs = panel.Object.Add<RaterRateUs>();
        rateUs.flow = flow;
        Stars.Create(panel, 5).Held(Align.Top, 0f, 82f, 252f, 44f);
        AddGifts(panel, 182f);
        // With a height of 50, this button ends at 278 and leaves 12 before the next one at 290,
        // which ends at 340 of the frame's 360.
        AddButton(panel, "Rate", "rater_high", ButtonKind.Main, 228f, rateUs.StarsClicked);
        AddButton(panel, "Tell", "rater_low", ButtonKind.Neutral, 290f, rateUs.SendClicked);
    }

    private void BuildFeedback()
    {
        Transform panel = AddPanel("TellUs", "rater_tell_title", "rater_tell_text", 80f);
        flow.tellUs = panel.Object;
        RaterTellUs tellUs = panel.Object.Add<RaterTellUs>();
        tellUs.flow = flow;
        tellUs.mailText = InputField.Create(panel, LocalizationManager.GetText("rater_tell_hint"), 400).Strip(150f, 50f, 32f, 32f);
        AddButton(panel, "Send", "rater_send", ButtonKind.Main, 290f, tellUs.SendFeedback);
    }

    private void BuildThanks()
    {
        Transform panel = AddPanel("WeAppreciate", "rater_thanks_title", "rater_thanks_text", 118f);
        flow.weAppreciate = panel.Object;
        AddGifts(panel, 182f);
        // Uses CloseClaim, which goes straight to Hide and does not ask the flow to close the
        // rater.
        AddButton(panel, "Collect", "rater_claim", ButtonKind.Step, 260f, CloseClaim);
    }
}
