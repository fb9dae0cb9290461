using System;
using System.Diagnostics;

namespace Engine;

/// <summary>The one clock of the game: frame times, game time, real time and the date. Tests set and step it.</summary>
public static class Clock
{
    private static readonly Stopwatch sinceStart = Stopwatch.StartNew();
    private static double smooth;
    private static double loadedAt;
    private static DateTime? handDate;
    private static DateTime? told;

    /// <summary>Length of this frame in seconds of game time.</summary>
    public static float DeltaTime { get; private set; }

    public static float UnscaledDeltaTime { get; private set; }

    public static double TimeAsDouble { get; private set; }

    public static double UnscaledTimeAsDouble { get; private set; }

    public static float Time => (float)TimeAsDouble;

    public static float UnscaledTime => (float)UnscaledTimeAsDouble;

    /// <summary>Real seconds since the start. They also pass within a frame, except on a stepped clock.</summary>
    public static double RealtimeSinceStartup => IsByHand ? UnscaledTimeAsDouble : sinceStart.Elapsed.TotalSeconds;

    /// <summary>How fast game time runs: 1 normal, 0 stopped.</summary>
    public static float TimeScale { get; set; } = 1f;

    /// <summary>Never 0, because a frame would then need an endless number of steps.</summary>
    public static float FixedDeltaTime { get; set => field = Math.Max(value, 0.0001f); } = 0.02f;

    public static double FixedTime { get; internal set; }

    /// <summary>The most seconds that one frame of the real clock adds to the game time, before <see cref="TimeScale"/> is applied.</summary>
    public static float MaximumDeltaTime { get; set; } = 0.1f;

    public static float SmoothDeltaTime => (float)smooth;

    public static float TimeSinceSceneLoaded => (float)(TimeAsDouble - loadedAt);

    public static int FrameCount { get; private set; }

    /// <summary>The number of finished frames, whether they were drawn or not.</summary>
    public static int RenderedFrameCount { get; internal set; }

    /// <summary>The frames per second of a film that is recorded: all its frames count as equally long. 0 means real time.</summary>
    public static int CaptureFrameRate { get; set; }

    /// <summary>True for a clock that a test or a scripted run steps.</summary>
    public static bool IsByHand { get; private set; }

#pragma warning disable RS0030 // The only place that asks the system for the date.
    public static DateTime UtcNow => told ?? handDate?.AddSeconds(UnscaledTimeAsDouble) ?? DateTime.UtcNow;
#pragma warning restore RS0030

    /// <summary>Whether the game is handling an event of the past: <see cref="UtcNow"/> is then the date of that event.</summary>
    public static bool IsTellingPast => told != null;

    /// <summary>The player's local date and time.</summary>
    public static DateTime Now => DateTime.SpecifyKind(UtcNow + Zone, DateTimeKind.Local);

    /// <summary>Local time minus UTC, at this moment.</summary>
    public static TimeSpan Zone => IsByHand ? HandZone : TimeZoneInfo.Local.GetUtcOffset(UtcNow);

    /// <summary>The value of <see cref="Zone"/> for a stepped clock. Tests change it to let the player travel.</summary>
    public static TimeSpan HandZone { get; set; }

    /// <summary>From now on only <see cref="Advance"/> moves the time, starting at this date. Local time is UTC unless <see cref="HandZone"/> is set.</summary>
    public static void RunByHand(DateTime start)
    {
        IsByHand = true;
        handDate = start.AddSeconds(-UnscaledTimeAsDouble);
    }

    /// <summary>Changes the date of a stepped clock, as if the player had changed the date of the computer.</summary>
    public static void SetDate(DateTime utc) => handDate = utc.AddSeconds(-UnscaledTimeAsDouble);

    /// <summary>Makes a call about a past event. During the call, <see cref="UtcNow"/> is the date of that event.</summary>
    internal static void TellAsOf(DateTime utc, Action call)
    {
        told = utc;
        try
        {
            call();
        }
        finally
        {
            told = null;
        }
    }

    internal static void Advance(double seconds)
    {
        FrameCount++;
        bool isFilm = CaptureFrameRate > 0;
        if (isFilm)
            seconds = 1.0 / CaptureFrameRate;
        double scaled = IsByHand || isFilm ? seconds : Math.Min(seconds, MaximumDeltaTime);
        scaled *= TimeScale;
        UnscaledDeltaTime = (float)seconds;
        DeltaTime = (float)scaled;
        UnscaledTimeAsDouble += seconds;
        TimeAsDouble += scaled;
        smooth = FrameCount == 1 ? scaled : smooth + ((scaled - smooth) * 0.2);
    }

    internal static void SceneLoaded() => loadedAt = TimeAsDouble;

    internal static void Reset()
    {
        DeltaTime = UnscaledDeltaTime = 0f;
        TimeAsDouble = UnscaledTimeAsDouble = FixedTime = smooth = loadedAt = 0.0;
        TimeScale = 1f;
        FixedDeltaTime = 0.02f;
        MaximumDeltaTime = 0.1f;
        FrameCount = RenderedFrameCount = CaptureFrameRate = 0;
        IsByHand = false;
        handDate = null;
        HandZone = TimeSpan.Zero;
    }
}
