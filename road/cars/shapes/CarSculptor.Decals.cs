using System;
using System.Collections.Generic;
using System.Numerics;

/// <content>Flat shapes that lie on the body: lights, stripes, windows, numbers.</content>
public sealed partial class CarSculptor
{
    private const float Proud = 0.012f;

    /// <summary>A flat shape on the nose (1) or tail (-1): its outline in x and y, clockwise as seen from behind.</summary>
    private void OnEnd(int end, ReadOnlySpan<Vector2> outline, float thickness)
    {
        int count = outline.Length;
        Span<Vector3> face = stackalloc Vector3[count];
        for (int i = 0; i < count; i++)
        {
            Vector2 p = outline[end < 0 ? i : count - 1 - i];
            face[i] = new Vector3(p, EndAt(p.Y, end) + (end * thickness));
        }
        b.Polygon(face);
        for (int i = 0; i < count; i++)
        {
            Vector3 from = face[i];
            Vector3 to = face[(i + 1) % count];
            Vector3 back = new(0f, 0f, -end * (thickness + 0.03f));
            b.Quad(from, from + back, to + back, to);
        }
    }

    private void OnEnd(int end, float x, float y, float width, float height, float thickness = 0.025f)
    {
        float w = width * 0.5f;
        float h = height * 0.5f;
        OnEnd(end, [new(x - w, y - h), new(x - w, y + h), new(x + w, y + h), new(x + w, y - h)], thickness);
    }

    private void DiscOnEnd(int end, float x, float y, float radius, float thickness = 0.025f, int sides = 12)
    {
        Span<Vector2> outline = stackalloc Vector2[sides];
        for (int i = 0; i < sides; i++)
            outline[i] = new Vector2(x, y) + (Circle(-i, sides) * radius);
        OnEnd(end, outline, thickness);
    }

    /// <summary>A shape on the top of body or cabin: its outline in x and z, clockwise as seen from above.</summary>
    private void OnTop(ReadOnlySpan<Vector2> outline, Func<float, float, float> height, float proud = Proud) =>
        Lay(outline, (x, z) => new Vector3(x, height(x, z) + proud, Lean(height(x, z), z)));

    private void StripeOnTop(float x, float width, float from, float to, Func<float, float, float> height, float proud = Proud) =>
        OnTop([new(x - (width / 2f), from), new(x - (width / 2f), to), new(x + (width / 2f), to), new(x + (width / 2f), from)], height, proud);

    /// <summary>A shape on both sides of the body: its outline in z and y, clockwise as seen from the right of the car.</summary>
    private void OnSide(ReadOnlySpan<Vector2> outline, float proud = Proud)
    {
        bool before = b.Mirrored;
        b.Mirrored = true;
        // Small cells follow the bends of the side. Cells inside a wheel's arch are left out.
        Lay(outline, (z, y) => new Vector3(SideAt(y, z) + proud, y, Lean(y, z)), cell: isFar ? 0.4f : 0.14f, keep: (z, y) => y > Arch(z));
        b.Mirrored = before;
    }

    private void StripeOnSide(float from, float to, float low, float high, float proud = Proud) =>
        OnSide([new(from, low), new(from, high), new(to, high), new(to, low)], proud);

    /// <summary>Cuts a convex outline into cells, and puts each of them on a surface.</summary>
    private void Lay(ReadOnlySpan<Vector2> outline, Func<float, float, Vector3> surface, float cell = 0.28f, Func<float, float, bool>? keep = null)
    {
        Vector2 min = outline[0];
        Vector2 max = outline[0];
        foreach (Vector2 p in outline)
        {
            min = Vector2.Min(min, p);
            max = Vector2.Max(max, p);
        }
        int columns = Math.Max(1, (int)MathF.Ceiling((max.X - min.X) / cell));
        int rows = Math.Max(1, (int)MathF.Ceiling((max.Y - min.Y) / cell));
        Vector2 size = new((max.X - min.X) / columns, (max.Y - min.Y) / rows);
        var points = new List<Vector2>();
        var corners = new List<Vector3>();
        for (int c = 0; c < columns; c++)
        {
            for (int r = 0; r < rows; r++)
            {
                Vector2 low = min + (size * new Vector2(c, r));
                if (keep != null && !keep(low.X + (size.X * 0.5f), low.Y + (size.Y * 0.5f)))
                    continue;
                points.Clear();
                points.AddRange(outline);
                Cut(points, 0, low.X, above: true);
                Cut(points, 0, low.X + size.X, above: false);
                Cut(points, 1, low.Y, above: true);
                Cut(points, 1, low.Y + size.Y, above: false);
                if (points.Count < 3)
                    continue;
                corners.Clear();
                foreach (Vector2 p in points)
                    corners.Add(surface(p.X, p.Y));
                b.Polygon(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(corners));
            }
        }
    }

    /// <summary>Keeps only the part of an outline that is above or below a value on one axis.</summary>
    private static void Cut(List<Vector2> outline, int axis, float at, bool above)
    {
        var kept = new List<Vector2>(outline.Count + 2);
        for (int i = 0; i < outline.Count; i++)
        {
            Vector2 p = outline[i];
            Vector2 next = outline[(i + 1) % outline.Count];
            bool inside = above ? p[axis] >= at : p[axis] <= at;
            bool nextInside = above ? next[axis] >= at : next[axis] <= at;
            if (inside)
                kept.Add(p);
            if (inside != nextInside)
                kept.Add(Vector2.Lerp(p, next, (at - p[axis]) / (next[axis] - p[axis])));
        }
        outline.Clear();
        outline.AddRange(kept);
    }

    private static Vector2 Circle(float step, float steps)
    {
        float angle = 2f * MathF.PI * step / steps;
        return new Vector2(MathF.Cos(angle), MathF.Sin(angle));
    }
}
