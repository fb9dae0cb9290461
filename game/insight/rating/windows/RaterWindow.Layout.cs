/*
 * Builds the rating window from code. Create makes the popup, fills its frame from top to bottom
 * and adds the tap blocker that Show needs. AddAnswer links each button to RateOption with one of
 * the three answer constants.
 */
using Engine;
using Quorvi.Localization;

/// <content>How the window is built.</content>
public sealed partial class RaterWindow
{
    private const float Width = 400f;
    private const float Height = 372f;

    public static RaterWindow Create(Transform parent)
    {
        var window = Make<RaterWindow>(parent, "rater_title", Width, Height);
        Transform frame = window.frame.Frame.Transform;
        Stars.Create(frame, 5).Held(Align.Top, 0f, 52f, 280f, 48f);
        Texts.Paragraph(frame, "", Look.Body, Palette.Text2, Align.Top).Strip(118f, 46f, 24f, 24f).Localize("rater_text");
        // Each button is 50 high and the tops are 62 apart, so 12 stay free between them. The last
        // one ends at 352 of 372.
        window.AddAnswer("High", "rater_high", ButtonKind.Main, High, 178f);
        window.AddAnswer("Low", "rater_low", ButtonKind.Neutral, Low, 240f);
        window.AddAnswer("Later", "rater_later", ButtonKind.Neutral, Later, 302f);
        window.block = BlockRaycaster.AddTo(window);
        return window;
    }

    private void AddAnswer(string name, string textId, ButtonKind kind, int option, float top)
    {
        ActionButton button = ActionButton.Create(frame.Frame.Transform, name, "", kind).Strip(top, 50f, 40f, 40f);
        button.Label.Localize(textId);
        button.Clicked += () => RateOption(option);
    }
}
