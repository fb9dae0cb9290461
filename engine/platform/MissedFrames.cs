using System.Diagnostics;

namespace Engine;

/// <summary>
/// Makes up for frames that a covered game has missed. To save energy, macOS lets a covered program that plays no sound run only every few seconds.
/// </summary>
internal static class MissedFrames
{
    /// <summary>On a slow computer, making up ends after this many seconds of work. Until then, the window doesn't answer.</summary>
    private const double LongestWork = 0.5;

    /// <summary>Runs usual frames for a time in which none ran. Returns the seconds that are left for the next frame.</summary>
    public static double MakeUp(double seconds)
    {
        // A single frame can make up for this much.
        if (seconds <= Clock.MaximumDeltaTime)
            return seconds;
        long begin = Stopwatch.GetTimestamp();
        while (!Loop.IsQuitting && Stopwatch.GetElapsedTime(begin).TotalSeconds < LongestWork)
        {
            double frame = 1.0 / Screen.TargetFrameRate;
            if (seconds < frame * 1.5)
                break;
            Loop.Frame(frame);
            seconds -= frame;
        }
        return seconds;
    }
}
