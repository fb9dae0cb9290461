using System;
using Engine;
using Quorvi.Localization;

/// <summary>Counts down to a moment of the server's clock, in a label, a chip or wherever else a text goes.</summary>
public sealed class Countdown : Component, IFontLabel
{
    private Action<string> say = null!;
    private Action? over;
    private DateTime end;
    private long said;
    private bool isRunning;

    /// <summary>Shows a clock, such as "23:14:08", instead of "23h 14m".</summary>
    public bool IsClock { get; set; }

    /// <summary>Shows the days, and a clock for the rest: "2d 04:12:30".</summary>
    public bool HasDays { get; set; }

    /// <summary>Shows only the largest unit, where there is little room: "23h".</summary>
    public bool IsRough { get; set; }

    /// <summary>The time that is left; never less than zero.</summary>
    public TimeSpan Left => end > Now ? end - Now : TimeSpan.Zero;

    private static DateTime Now => ServerClock.Now;

    /// <summary>Counts in a label.</summary>
    /// <param name="textId">The id of a text with {0} for the time; empty to show only the time.</param>
    public static Countdown On(Label label, string textId = "") =>
        On(label, time => label.Text = textId.Length == 0 ? time : LocalizationManager.GetText(textId, time));

    /// <summary>Counts in a chip, next to the picture of a small timer.</summary>
    public static Countdown On(Chip chip) => On(chip, time => chip.Text = AfterTimer(time));

    public static Countdown On(Component owner, Action<string> say)
    {
        var countdown = owner.Object.Add<Countdown>();
        countdown.say = say;
        return countdown;
    }

    /// <summary>The picture of a small timer, and then the text.</summary>
    public static string AfterTimer(string text) => "<icon=timer>".In(Palette.AmberText) + " " + text;

    /// <summary>Counts down to a moment of the server's clock.</summary>
    /// <param name="whenOver">Called when no time is left, which can be immediately. While the countdown is hidden, the call waits.</param>
    public void Until(DateTime moment, Action? whenOver = null)
    {
        end = moment;
        over = whenOver;
        isRunning = true;
        Refresh();
        if (Object.ActiveInTree)
            OnStep();
    }

    public void Stop() => isRunning = false;

    public void Refresh()
    {
        said = -1;
        if (isRunning)
            Say();
    }

    public Transform GetTransform() => Transform;

    protected override void OnStep()
    {
        if (!isRunning)
            return;
        Say();
        if (Left > TimeSpan.Zero)
            return;
        isRunning = false;
        over?.Invoke();
    }

    /// <summary>Makes a new text each second, or each minute while the text shows no seconds.</summary>
    private void Say()
    {
        TimeSpan left = Left;
        long seconds = (long)Math.Ceiling(left.TotalSeconds);
        long reads = IsClock || HasDays || seconds < 60 ? seconds : seconds / 60 * 60;
        if (reads == said)
            return;
        said = reads;
        say(HasDays ? TimeText.DaysAndClock(seconds) : IsClock ? TimeText.Clock(seconds) : TimeText.Of(seconds, IsRough));
    }
}
