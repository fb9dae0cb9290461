using System;
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Plays only with taps on the screen, so buttons that are hidden, switched off or covered can't be pressed.</summary>
internal static class Finger
{
    /// <summary>Taps the first button within reach whose name begins with <paramref name="name"/>. Returns false if there is none.</summary>
    public static bool TryTap(string name)
    {
        foreach (Button button in World.All<Button>(includeInactive: false))
        {
            if (!button.Object.Name.StartsWith(name, StringComparison.Ordinal) || button.State == ButtonState.Off || !Pointers.Reaches(button, out Vector2 at))
                continue;
            Tap(at);
            return true;
        }
        return false;
    }

    public static bool IsWithinReach(string name) =>
        World.All<Button>(includeInactive: false).Exists(button => button.Object.Name == name && button.State != ButtonState.Off && Pointers.Reaches(button, out _));

    public static void TapOn(string name) => Assert.True(TryTap(name), $"A player can't tap '{name}'.");

    public static void TapRoad() => Tap(new Vector2(Screen.Width * 0.5f, Screen.Height * 0.55f));

    public static void Tap(Vector2 at)
    {
        InputFeed.Tap(at);
        Headless.Frames(3);
    }
}
