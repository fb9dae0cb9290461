using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The top of a tree of UI elements. Roots with higher numbers are drawn over the others and see taps first.</summary>
public sealed class UiRoot : Component
{
    public int SortOrder { get; set; }

    /// <summary>Draws all living roots, lowest first.</summary>
    public static void DrawAll(SKCanvas canvas, float pixelsPerUnit, Vector2 offset = default)
    {
    }
}
