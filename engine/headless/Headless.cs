using System;
using System.Reflection;

namespace Engine;

/// <summary>Runs the real game without window, drawing or sound, with a clock that the caller steps.</summary>
public static class Headless
{
    public const double FrameSeconds = 1.0 / 60.0;

    /// <summary>Resets the engine. If the game's assembly is given, its static fields are reset, too.</summary>
    public static void Start(Assembly? game = null, DateTime? date = null)
    {
        Loop.Reset();
        if (game != null)
            StaticState.Reset(game);
        // Build each scene in one frame, so that all computers need the same number of frames.
        Scenes.BackgroundBudget = 0.0;
        Clock.RunByHand(date ?? new DateTime(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc));
    }

    public static void Frames(int count, double seconds = FrameSeconds)
    {
        for (int i = 0; i < count && !Loop.IsQuitting; i++)
            Loop.Frame(seconds);
    }

    /// <summary>Runs frames for some seconds. Returns true as soon as the condition is met, and false at once if the game is paused.</summary>
    public static bool Run(double seconds, Func<bool>? until = null)
    {
        double end = Clock.UnscaledTimeAsDouble + seconds - (FrameSeconds / 2);
        while (Clock.UnscaledTimeAsDouble < end && !Loop.IsQuitting && !Loop.IsPaused)
        {
            Loop.Frame(FrameSeconds);
            if (until != null && until())
                return true;
        }
        return false;
    }
}
