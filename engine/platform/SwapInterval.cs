using System;

namespace Engine;

/// <summary>
/// Chooses for how many refreshes of the screen the driver shows each picture: 2, 3 or 4 if the screen is exactly that many times as fast as the
/// game. With only the frame limiter, some pictures would stay there longer than others, and the road would jerk.
/// </summary>
internal sealed class SwapInterval
{
    private const int Longest = 4;

    /// <summary>Screens of 120 Hz really show between 119 and 121 pictures a second.</summary>
    private const double Tolerance = 0.01;

    /// <summary>In eco mode the game runs more slowly than this. Its few pictures needn't be even, but the next tap must be answered at once.</summary>
    private const int SlowestEvenRate = 60;

    /// <summary>Seconds that are judged together.</summary>
    private const double Span = 3.0;

    /// <summary>After this many seconds, a longer interval is left already if it makes the game much too slow.</summary>
    private const double FirstSpan = 0.5;

    /// <summary>
    /// The share of frames that must leave time to spare before the interval grows. A driver may wait for another, slower screen than the one that
    /// shows the window. It leaves time to spare only after late frames, and would make the game slower still.
    /// </summary>
    private const double MostlySpare = 0.8;

    /// <summary>The interval has failed if the average frame takes this many times its due length.</summary>
    private const double LateFrom = 1.15;

    /// <summary>The same for <see cref="FirstSpan"/>, in which a few long frames count more.</summary>
    private const double MuchTooLateFrom = 1.4;

    /// <summary>A longer frame counts as this many, so that a few long ones don't decide.</summary>
    private const double LongestFrame = 2.0;

    /// <summary>No interval makes a frame this long. But some drivers let a hidden window wait for a second, for each refresh.</summary>
    private const double HiddenSeconds = 0.2;

    private int fitting = 1;
    private bool hasFailed;
    private double span = Span;
    private double watched;
    private double lengths;
    private int frames;
    private int spare;

    public int Refreshes { get; private set; } = 1;

    /// <summary>Call it in every frame, because the window may have moved to another screen.</summary>
    public void Follow(double refreshRate, int frameRate)
    {
        int times = (int)Math.Round(refreshRate / frameRate);
        bool fits = frameRate >= SlowestEvenRate && times is > 1 and <= Longest && Math.Abs((refreshRate / (times * frameRate)) - 1.0) <= Tolerance;
        if (!fits)
            times = 1;
        if (times == fitting)
            return;
        fitting = times;
        Change(1);
    }

    /// <summary>Adds a frame.</summary>
    /// <param name="seconds">How long the frame took.</param>
    /// <param name="frameRate">How many frames a second there should be.</param>
    /// <param name="hadSpare">Whether the next frame had to wait, although the driver had already taken the picture.</param>
    public void Add(double seconds, int frameRate, bool hadSpare)
    {
        if (seconds > HiddenSeconds)
        {
            Change(1);
            return;
        }
        watched += seconds;
        lengths += Math.Min(seconds * frameRate, LongestFrame);
        frames++;
        if (hadSpare)
            spare++;
        if (watched < span)
            return;
        if (Refreshes > 1 && lengths > frames * (span < Span ? MuchTooLateFrom : LateFrom))
            GiveUp();
        else if (Refreshes == 1 && !hasFailed && spare > frames * MostlySpare)
            Change(fitting);
        else
            Change(Refreshes);
    }

    /// <summary>Leaves the interval at 1 until the game's next start, because the driver can't do more.</summary>
    public void GiveUp()
    {
        hasFailed = true;
        Change(1);
    }

    /// <summary>Judges only the frames that follow.</summary>
    private void Change(int refreshes)
    {
        span = refreshes > Refreshes ? FirstSpan : Span;
        Refreshes = refreshes;
        watched = lengths = 0.0;
        frames = spare = 0;
    }
}
