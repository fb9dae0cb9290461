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

    /// <summary>Length of this frame in game time.</summary>
    public static float DeltaTime { get; private set; }

    public static float UnscaledDeltaTime { get; private set; }

    public static double TimeAsDouble { get; private set; }

    public static double UnscaledTimeAsDouble { get; private set; }

    public static float Time => (float)TimeAsDouble;

    public static float UnscaledTime => (float)UnscaledTimeAsDouble;

    /// <summary>Real seconds since the start, running on within a frame and while game time stands still.</summary>
    public static double RealtimeSinceStartup => IsByHand ? UnscaledTimeAsDouble : sinceStart.Elapsed.TotalSeconds;

    /// <summary>How fast game time runs: 1 normal, 0 stopped.</summary>
    public static float TimeScale { get; set; } = 1f;

    /// <summary>Never 0: a frame would take endless steps.</summary>
    public static float FixedDeltaTime { get; set => field = Math.Max(value, 0.0001f); } = 0.02f;

    public static double FixedTime { get; internal set; }

    /// <summary>The longest frame of game time that the real clock may bring.</summary>
    public static float MaximumDeltaTime { get; set; } = 0.1f;

    public static float SmoothDeltaTime => (float)smooth;

    public static float TimeSinceSceneLoaded => (float)(TimeAsDouble - loadedAt);

    public static int FrameCount { get; private set; }

    /// <summary>Counts headless frames, too.</summary>
    public static int RenderedFrameCount { get; internal set; }

    /// <summary>Frames a second of a film being recorded, however long they really take; 0: real time.</summary>
    public static int CaptureFrameRate { get; set; }

    /// <summary>True for a clock that a test or a scripted run steps.</summary>
    public static bool IsByHand { get; private set; }

#pragma warning disable RS0030 // The one place that asks the system.
    public static DateTime UtcNow => told ?? handDate?.AddSeconds(UnscaledTimeAsDouble) ?? DateTime.UtcNow;
#pragma warning restore RS0030

    /// <summary>Something is told that has happened earlier, and the date is that of then.</summary>
    public static bool IsTellingPast => told != null;

    /// <summary>The player's local date and time.</summary>
    public static DateTime Now => DateTime.SpecifyKind(UtcNow + Zone, DateTimeKind.Local);

    /// <summary>How far the local time is before UTC now.</summary>
    public static TimeSpan Zone => IsByHand ? HandZone : TimeZoneInfo.Local.GetUtcOffset(UtcNow);

    /// <summary>The same for a clock run by hand: a player travels.</summary>
    public static TimeSpan HandZone { get; set; }

    /// <summary>Lets only <see cref="Advance"/> move the time, from this date on; local time equals UTC until <see cref="HandZone"/> is set.</summary>
    public static void RunByHand(DateTime start)
    {
        IsByHand = true;
        handDate = start.AddSeconds(-UnscaledTimeAsDouble);
    }

    /// <summary>Changes the date of a clock run by hand, as a player changes that of the device.</summary>
    public static void SetDate(DateTime utc) => handDate = utc.AddSeconds(-UnscaledTimeAsDouble);

    /// <summary>Makes a call for which the date is an earlier one: that of something the game learns only now.</summary>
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
