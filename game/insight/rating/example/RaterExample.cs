/*
 * Draws a developer panel that drives the example's StandardRater. OnStart links the panel to the
 * rater and starts it. OnDevGui then lays out rows from top to bottom, changes the SessionInfo
 * counters that the rater's conditions read, and shows the result for each trigger. When a
 * launched prompt calls ShowWindow, DrawWindow offers three answers, and RateAction passes the
 * chosen one to the rater.
 */
using System.Drawing;
using Engine;

namespace Quorvi.Rater.Example;

/// <summary>Shows why the rating prompt does or does not open, and lets a developer play through its conditions.</summary>
public sealed class RaterExample : Component
{
    private const float Left = 16f;
    private const float Width = 340f;
    private const float LineHeight = 44f;

    private static readonly string[] triggers = ["show_apprater_1", "show_apprater_2"];

    /// <summary>
    /// Where the next row starts. Next moves it down, and OnDevGui sets it back to 16 for each
    /// drawing.
    /// </summary>
    private float top;
    private bool isWindowOpen;

    public void ShowWindow() => isWindowOpen = true;

    /// <summary>The answers of the example's window: 2 high, 1 low, 0 later.</summary>
    public void RateAction(int i)
    {
        switch (i)
        {
            case 2:
                StandardRater.Instance.HighAction();
                break;
            case 1:
                StandardRater.Instance.LowAction();
                break;
            case 0:
                StandardRater.Instance.NoAction();
                break;
            default:
                // An unknown answer leaves the window open.
                return;
        }
        isWindowOpen = false;
    }

    protected override void OnStart()
    {
        // Set before Init, because the callbacks registered there read panel to see if a window
        // can open.
        StandardRater.Instance.panel = this;
        StandardRater.Instance.Init();
    }

    protected override void OnDevGui()
    {
        top = 16f;
        if (Button("Reset"))
            Reset();
        Line("session: " + SessionInfo.Session);
        if (Button("Add"))
            SessionInfo.Session++;
        Line("gameCounter: " + SessionInfo.GameCounter);
        if (Button("Add game win"))
            Play(won: true);
        if (Button("Add game lose"))
            Play(won: false);
        Line("gameBalance: " + SessionInfo.GameBalance);
        Line("wonInARow: " + SessionInfo.WonInARow);
        foreach (string trigger in triggers)
        {
            if (Button("rater trigger: " + trigger))
                StandardRater.Instance.Show(trigger);
            Line($"trigger {trigger}: {StandardRater.Instance.GetDebugResultForTrigger(trigger)}");
        }
        // The twelve rows above take 44 each, so the box starts at 16 + 528 = 544.
        DevGui.Box(new RectangleF(Left, top, 736f, 460f), StandardRater.Instance.GetDebugString());
        if (isWindowOpen)
            DrawWindow();
    }

    private static void Reset()
    {
        SessionInfo.Session = SessionInfo.GameCounter = SessionInfo.GameBalance = SessionInfo.WonInARow = 0;
        // These names have to match the keys in StandardRaterBase.
        Settings.Delete("Rater");
        Settings.Delete("RaterSkips");
    }

    /// <summary>
    /// After two wins and a loss, the counter is 3, the balance 1 and the row 0. The balance can
    /// fall below zero.
    /// </summary>
    private static void Play(bool won)
    {
        SessionInfo.GameCounter++;
        SessionInfo.GameBalance += won ? 1 : -1;
        SessionInfo.WonInARow = won ? SessionInfo.WonInARow + 1 : 0;
    }

    private void DrawWindow()
    {
        // The index is the answer code for RateAction, so the order matters.
        string[] answers = ["Later", "Low", "High"];
        for (int i = 0; i < answers.Length; i++)
        {
            if (DevGui.Button(new RectangleF(400f, 200f + (i * 70f), 300f, 60f), answers[i]))
                RateAction(i);
        }
    }

    private void Line(string text) => DevGui.Box(Next(), text);

    private bool Button(string text) => DevGui.Button(Next(), text);

    private RectangleF Next()
    {
        var place = new RectangleF(Left, top, Width, LineHeight - 4f);
        top += LineHeight;
        return place;
    }
}
