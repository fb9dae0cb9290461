using System;
using SkiaSharp;

namespace Engine;

/// <summary>Connects the rest of the engine with the <see cref="Painter"/>, which draws the frames. Without a painter nothing is drawn.</summary>
public static class Renderer
{
    private static Painter? painter;
    private static string lastFault = "";

    /// <summary>Draws the UI over the world. Positions on the canvas are UI units from the upper left, y down.</summary>
    public static Action<SKCanvas>? DrawUi { get; set; } = UiRoot.DrawAll;

    /// <summary>Draws the developer tools over everything, in the same units.</summary>
    public static Action<SKCanvas>? DrawTools { get; set; } = DevGuiPainter.Draw;

    /// <summary>Draw calls and triangles of all meshes in the latest frame, shadows included. Sprites, sky and UI don't count.</summary>
    public static (int Calls, int Triangles) Cost => painter?.Cost ?? default;

    /// <summary>Whether anything is drawn at all. False if the game runs without graphics.</summary>
    public static bool IsDrawing => painter != null;

    /// <summary>The present picture, blurred and smaller than the window: stretch it. Null if nothing is drawn. The caller disposes it.</summary>
    public static SKImage? TakeBlurredBackdrop(float pixels) => painter?.Blurred(pixels);

    /// <summary>Sends a mesh to the graphics card in one of the next frames, so that showing it later costs no time.</summary>
    public static void Prepare(Mesh mesh) => painter?.Prepare(mesh);

    internal static void Attach(Painter? to)
    {
        painter = to;
        Loop.Draw = to == null ? null : to.Draw;
    }

    /// <summary>Logs an error in drawing, unless the one before had the same message: most errors come back in every frame.</summary>
    internal static void Fault(string where, Exception exception)
    {
        if (exception.Message == lastFault)
            return;
        lastFault = exception.Message;
        Log.Error(where, exception);
    }

    internal static void RunUi(SKCanvas canvas)
    {
        DrawUi?.Invoke(canvas);
        DrawTools?.Invoke(canvas);
    }

    internal static void Reset()
    {
        DrawUi = UiRoot.DrawAll;
        DrawTools = DevGuiPainter.Draw;
        lastFault = "";
        painter = null;
    }
}
