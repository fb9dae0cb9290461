using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Marks an element that hides everything behind it while it is fully opaque, so that the game can draw less.</summary>
public sealed class Cover : Component
{
    /// <summary>The rounding error that is allowed when edges are compared, in UI units.</summary>
    private const float Slack = 0.01f;

    private static readonly List<Cover> living = [];

    /// <summary>Height of the strip below the upper edge that can still be seen through, in UI units. Round corners need it.</summary>
    public float Open { get; set; }

    /// <summary>The part of the window's height where the world can be seen, in UI units from the lower edge.</summary>
    internal static (float From, float To) Gap()
    {
        float from = 0f;
        float to = Screen.UiSize.Y;
        for (int i = 0; i < living.Count; i++)
        {
            if (!living[i].Covers(out float low, out float high))
                continue;
            if (low <= from + Slack)
                from = MathF.Max(from, high);
            else if (high >= to - Slack)
                to = MathF.Min(to, low);
        }
        return (from, MathF.Max(from, to));
    }

    /// <summary>An element that hides the whole window; null if there is none.</summary>
    internal static RectTransform? Whole()
    {
        for (int i = 0; i < living.Count; i++)
        {
            if (living[i].Covers(out float low, out float high) && low <= Slack && high >= Screen.UiSize.Y - Slack)
                return living[i].Rect;
        }
        return null;
    }

    internal static void Reset() => living.Clear();

    internal override void OnLive(bool live)
    {
        if (live)
            living.Add(this);
        else
            living.Remove(this);
    }

    private bool Covers(out float low, out float high)
    {
        RectTransform rect = Rect;
        Matrix4x4 m = rect.WorldMatrix;
        low = (rect.Min.Y * m.M22) + m.M42;
        high = ((rect.Max.Y - Open) * m.M22) + m.M42;
        return m.M12 == 0f && m.M21 == 0f
            && (rect.Min.X * m.M11) + m.M41 <= Slack
            && (rect.Max.X * m.M11) + m.M41 >= Screen.UiWidth - Slack
            && IsSolid(rect);
    }

    private static bool IsSolid(RectTransform rect)
    {
        if (rect.Parts.Graphic is { Color.A: < 1f })
            return false;
        for (RectTransform? at = rect; at != null; at = at.Parent as RectTransform)
        {
            if (at.Parts.Group is { Opacity: < 1f })
                return false;
        }
        return true;
    }
}
