using System.Collections.Generic;
using SkiaSharp;

namespace Engine;

/// <summary>The top of a tree of UI elements. Roots with a higher <see cref="SortOrder"/> are drawn over the others and get taps first.</summary>
public sealed class UiRoot : Component
{
    private static readonly List<UiRoot> roots = [];
    private static readonly UiCanvas canvas = new();

    public int SortOrder
    {
        get;
        set
        {
            field = value;
            Sort();
        }
    }

    /// <summary>The active roots, in the order in which they are drawn.</summary>
    internal static IReadOnlyList<UiRoot> All => roots;

    /// <summary>Draws all active roots. The caller must have scaled <paramref name="skia"/> to UI units.</summary>
    public static void DrawAll(SKCanvas skia)
    {
        Layouts.Settle();
        int saved = skia.Save();
        canvas.Begin(skia, Screen.UiSize.Y);
        canvas.Cover = Cover.Whole();
        for (int i = 0; i < roots.Count; i++)
            UiPainter.Draw(roots[i].Rect, canvas);
        skia.RestoreToCount(saved);
    }

    internal static void Reset() => roots.Clear();

    internal override void OnLive(bool live)
    {
        if (live)
            roots.Add(this);
        else
            roots.Remove(this);
        Sort();
    }

    private static void Sort() =>
        roots.Sort(static (a, b) => a.SortOrder != b.SortOrder ? a.SortOrder.CompareTo(b.SortOrder) : a.Age.CompareTo(b.Age));
}
