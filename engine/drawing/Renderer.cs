using System;
using SkiaSharp;

namespace Engine;

/// <summary>What other parts of the engine hang into the picture of a frame.</summary>
public static class Renderer
{
    /// <summary>
    /// Draws the UI over the world, each frame. The canvas counts in UI units from the upper left of the game's
    /// rectangle, y down, <see cref="Screen.UiSize"/> large.
    /// </summary>
    public static Action<SKCanvas>? DrawUi { get; set; }

    /// <summary>Draws the developer tools over everything, in the same units.</summary>
    public static Action<SKCanvas>? DrawTools { get; set; }

    /// <summary>Whether anything is drawn at all; false headless.</summary>
    public static bool IsDrawing { get; internal set; }

    /// <summary>The finished picture of the world below the UI, without the UI, for a popup to blur once; null headless.</summary>
    public static SKImage? TakeBackdrop() => null;

    internal static void Reset() => DrawUi = DrawTools = null;
}
