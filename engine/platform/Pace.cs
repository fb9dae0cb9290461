using System;

namespace Engine;

/// <summary>Switches smooth edges off if frames come late. Without a graphics card, smooth edges take half the time of a frame.</summary>
/// <param name="hasTime">Whether to begin with smooth edges.</param>
internal sealed class Pace(bool hasTime = true)
{
    /// <summary>Seconds that are judged together; a single long frame changes nothing.</summary>
    private const double Span = 3.0;

    /// <summary>A frame is late if it takes longer than this many times its due length.</summary>
    private const double LateFrom = 1.5;

    /// <summary>Longer frames count as this long, so that a single long one doesn't decide.</summary>
    private const double LongestFrame = 0.2;

    private double watched;
    private double late;
    private double calm;

    /// <summary>
    /// Smooth edges return after this many seconds in which most frames came in time. Then the time doubles, because players notice each change.
    /// </summary>
    private double patience = 60.0;

    /// <summary>Whether there is time for smooth edges.</summary>
    public bool HasTime { get; private set; } = hasTime;

    /// <summary>Adds a frame that took this many seconds. The rate is how many frames a second there should be.</summary>
    public void Add(double seconds, double rate)
    {
        seconds = Math.Min(seconds, LongestFrame);
        watched += seconds;
        if (seconds * rate > LateFrom)
            late += seconds;
        if (watched < Span)
            return;
        bool isLate = late > watched / 2.0;
        calm = isLate ? 0.0 : calm + watched;
        if (HasTime && isLate)
        {
            HasTime = false;
        }
        else if (!HasTime && calm >= patience)
        {
            HasTime = true;
            patience *= 2.0;
        }
        watched = late = 0.0;
    }
}
