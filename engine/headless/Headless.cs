using System;
using System.Reflection;

namespace Engine;

/// <summary>Runs the same game without window, drawing or sound, on a clock stepped by hand.</summary>
public static class Headless
{
    public const double FrameSeconds = 1.0 / 60.0;

    /// <summary>A fresh game: nothing lives, nothing is saved, and the static state of the game's assembly is as at the start of a process.</summary>
    public static void Start(Assembly? game = null, DateTime? date = null)
    {
        Loop.Reset();
        if (game != null)
            StaticState.Reset(game);
        // By the real clock a busy machine would take more frames to build a scene, and no two runs were alike.
        Scenes.BackgroundBudget = 0.0;
        Clock.RunByHand(date ?? new DateTime(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc));
    }

    public static void Frames(int count, double seconds = FrameSeconds)
    {
        for (int i = 0; i < count && !Loop.IsQuitting; i++)
            Loop.Frame(seconds);
    }

    /// <summary>Runs frames until some seconds have passed, or until a condition holds; tells whether it held. None runs while the game is paused.</summary>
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
