using System;

namespace Engine;

/// <summary>
/// Watches whether frames come in time, and gives smooth edges up where they don't: without a graphics card they cost
/// half of the picture, and a smooth race is worth more.
/// </summary>
/// <param name="hasTime">Whether to begin with smooth edges.</param>
internal sealed class Pace(bool hasTime = true)
{
    /// <summary>Seconds that are judged together; a single long frame changes nothing.</summary>
    private const double Span = 3.0;

    /// <summary>Times its due length from which a frame is late.</summary>
    private const double LateFrom = 1.5;

    /// <summary>No frame counts for more, so that one long wait does not decide.</summary>
    private const double LongestFrame = 0.2;

    private double watched;
    private double late;
    private double calm;

    /// <summary>Seconds in time after which smooth edges are tried again; ever longer, since each try can be seen.</summary>
    private double patience = 60.0;

    /// <summary>Whether there is time for smooth edges.</summary>
    public bool HasTime { get; private set; } = hasTime;

    /// <summary>Adds a frame and the rate at which it was due.</summary>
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
