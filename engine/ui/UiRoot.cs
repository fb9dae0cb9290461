using System.Collections.Generic;
using SkiaSharp;

namespace Engine;

/// <summary>The top of a tree of UI elements. Roots with higher numbers are drawn over the others and see taps first.</summary>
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

    /// <summary>The living roots, the lowest first.</summary>
    internal static IReadOnlyList<UiRoot> All => roots;

    /// <summary>Draws all living roots on a canvas that counts in UI units from the upper left of the game's rectangle.</summary>
    public static void DrawAll(SKCanvas skia) => Draw(skia, null, null);

    /// <summary>The same from one element on, for the curtain.</summary>
    internal static void Record(SKCanvas skia, RectTransform first, UiRecording recording) => Draw(skia, first, recording);

    internal static void Reset() => roots.Clear();

    internal override void OnLive(bool live)
    {
        if (live)
            roots.Add(this);
        else
            roots.Remove(this);
        Sort();
    }

    private static void Draw(SKCanvas skia, RectTransform? first, UiRecording? recording)
    {
        Layouts.Settle();
        int saved = skia.Save();
        canvas.Begin(skia, Screen.UiSize.Y);
        // A rehearsal draws everything behind the curtain, seen or not, and nothing in front of it.
        canvas.Cover = first ?? (Curtain.IsRehearsing ? null : Cover.Whole());
        Transform? end = first == null && Curtain.IsRehearsing ? Curtain.Picture?.Transform : null;
        canvas.Recording = recording;
        for (int i = 0; i < roots.Count && roots[i].Transform != end; i++)
            UiPainter.Draw(roots[i].Rect, canvas);
        canvas.Recording = null;
        skia.RestoreToCount(saved);
    }

    private static void Sort() =>
        roots.Sort(static (a, b) => a.SortOrder != b.SortOrder ? a.SortOrder.CompareTo(b.SortOrder) : a.Age.CompareTo(b.Age));
}
