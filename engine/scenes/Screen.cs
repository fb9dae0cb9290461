using System;
using System.Numerics;

namespace Engine;

/// <summary>The part of the window that shows the game: its size in pixels and in UI units.</summary>
public static class Screen
{
    /// <summary>The UI is always this many units wide.</summary>
    public const float UiWidth = 768f;

    public static int Width { get; private set; } = 540;

    public static int Height { get; private set; } = 960;

    public static float Dpi { get; set; } = 96f;

    public static float Aspect => (float)Width / Height;

    public static float PixelsPerUnit => Width / UiWidth;

    public static Vector2 UiSize => new(UiWidth, UiWidth * Height / Width);

    /// <summary>Frames a second at the most; eco mode lowers it.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Keeps the system from dimming the screen while the game's window is in front.</summary>
    public static bool StaysOn { get; set; }

    /// <summary>Takes a new size and tells every component.</summary>
    public static void Resize(int width, int height)
    {
        width = Math.Max(1, width);
        height = Math.Max(1, height);
        if (width == Width && height == Height)
            return;
        Width = width;
        Height = height;
        foreach (Scene scene in Scenes.Loaded)
        {
            foreach (SceneObject root in scene.Roots)
                (root.Transform as RectTransform)?.Changed();
        }
        World.TellResized();
    }

    internal static void Reset()
    {
        Width = 540;
        Height = 960;
        Dpi = 96f;
        TargetFrameRate = 60;
        StaysOn = false;
    }
}
