/*
 * Builds the cabin as a skin stretched over cross-sections that follow a side-view line, from the
 * foot of the rear window over the roof to the foot of the windscreen. AddCabin drives it:
 * RoofLine gives the line, CabinSection turns each point into half a section, and mirroring
 * supplies the other half. Profile and CabinSide set the corners and width for both skin and
 * glass, so a change there moves them together. The builder b keeps its paint and mirroring
 * between steps, so their order matters.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <content>The cabin: pillars and roof as one skin, the side windows and the glass roof.</content>
public sealed partial class CarSculptor
{
    private const float RoofEdge = 0.1f;
    private const float Sunk = 0.05f;

    private static readonly Color glassLow = Color.Hex(0x141f2e, 0f);
    private static readonly Color glassHigh = Color.Hex(0x4a6c8a, 0f);
    private static readonly Paint person = new(Color.Hex(0x16253a, 0f), 0.15f);
    private static readonly Paint shine = new(Color.Hex(0x5f8fc0, 0f), 0.4f, 0.15f);

    /// <summary>
    /// Filled by the first call of RoofAt and reused by later ones.
    /// </summary>
    private Vector2[]? roofLine;

    /// <summary>
    /// Profile reads corners 0 to 3, so any other count means that no cabin is built.
    /// </summary>
    private bool HasCabin => shape.Cabin.Length == 4;

    private float Roof => shape.Size.Y;

    private Paint RoofPaint => shape.Has("roof") ? Second : Upper;

    /// <summary>Half the width of the cabin at a place along the car and a height.</summary>
    private float CabinSide(float z, float y)
    {
        float width = (shape.Size.X * 0.5f * Along(usualPlan, z / shape.HalfLength)) - shape.Flare - shape.Inset;
        // Only height above the belt line narrows the cabin, and 0.12 keeps a strongly leaning
        // side from crossing the middle.
        return MathF.Max(width - (shape.Lean * MathF.Max(y - Belt(z), 0f)), 0.12f);
    }

    private Vector2 Profile(int corner)
    {
        float z = shape.Cabin[corner] * shape.HalfLength;
        // The two feet start below the belt line, so that no gap shows between cabin and body.
        return new Vector2(z, corner is 0 or 3 ? Belt(z) - Sunk : Roof - 0.03f);
    }

    private void AddCabin()
    {
        if (!HasCabin)
            return;
        List<Vector2> line = RoofLine();
        b.Mirrored = true;
        Vector3[]? before = null;
        foreach (Vector2 top in line)
        {
            Vector3[] section = CabinSection(top);
            for (int i = 1; before != null && i < section.Length; i++)
            {
                b.Paint = RoofPaint;
                b.Quad(before[i - 1], section[i - 1], section[i], before[i]);
            }
            before = section;
        }
        AddSidePanes();
        // The front and rear panes and the glass roof are added without mirroring, unlike the skin
        // and the side panes.
        b.Mirrored = false;
        AddPane(Profile(0), Profile(1), isRear: true);
        AddPane(Profile(3), Profile(2), isRear: false);
        if (shape.Has("glass-roof"))
            AddGlassRoof();
    }

    /// <summary>The cabin seen from the side, from the foot of the rear window to that of the windscreen.</summary>
    private List<Vector2> RoofLine()
    {
        Vector2 foot = Profile(0);
        Vector2 rear = Profile(1);
        Vector2 front = Profile(2);
        Vector2 nose = Profile(3);
        if (IsStraight || isFar)
            return [foot, rear, front, nose];
        var line = new List<Vector2> { foot };
        float round = shape.Find("round")?.Number(0, 0.3f) ?? 0.14f;
        // Raising the middle by 0.03 cancels the 0.03 that Profile takes off, so the roof bows up
        // to exactly Roof.
        Vector2 middle = ((rear + front) * 0.5f) + new Vector2(0f, 0.03f);
        AddCorner(line, foot, rear, middle, round);
        line.Add(middle);
        AddCorner(line, middle, front, nose, round);
        line.Add(nose);
        return line;
    }

    private static void AddCorner(List<Vector2> line, Vector2 from, Vector2 corner, Vector2 to, float round)
    {
        // The corner becomes a quadratic curve from a to c that is pulled towards the corner
        // point. The factors 0.45 and 0.9 keep both ends inside their segments when these are
        // shorter than the rounding.
        Vector2 a = corner + (Vector2.Normalize(from - corner) * MathF.Min(round, Vector2.Distance(from, corner) * 0.45f));
        Vector2 c = corner + (Vector2.Normalize(to - corner) * MathF.Min(round, Vector2.Distance(to, corner) * 0.9f));
        for (int i = 0; i <= 3; i++)
        {
            float u = i / 3f;
            line.Add(Vector2.Lerp(Vector2.Lerp(a, corner, u), Vector2.Lerp(corner, c, u), u));
        }
    }

    private Vector3[] CabinSection(Vector2 top)
    {
        float z = top.X;
        // At a foot, top.Y equals the low end, so the edge shrinks to 0 and the last three points
        // meet in one. The skin thus closes there without a special case.
        float low = MathF.Min(Belt(z) - Sunk, top.Y);
        float edge = MathF.Min(IsStraight ? 0.02f : RoofEdge, (top.Y - low) * 0.4f);
        float side = CabinSide(z, top.Y);
        return
        [
            new(0f, top.Y + 0.012f, z),
            new(side * 0.6f, top.Y + 0.01f, z),
            new(side - edge, top.Y, z),
            new(CabinSide(z, top.Y - edge), top.Y - edge, z),
            new(CabinSide(z, low), low, z),
        ];
    }

    private Paint GlassAt(float y, float low, float high) =>
        new(Color.Lerp(glassLow, glassHigh, (y - low) / MathF.Max(high - low, 0.01f)), 2f);

    /// <summary>The height of the roof at a place along the car.</summary>
    private float RoofAt(float x, float z)
    {
        // The roof's height is taken along its middle, so x has no effect. It is there so that the
        // method fits the height function that OnTop takes.
        roofLine ??= [.. RoofLine()];
        return Along(roofLine, z) + 0.012f;
    }

    private void AddSidePanes()
    {
        Vector2 foot = Profile(0);
        Vector2 rear = Profile(1);
        Vector2 front = Profile(2);
        Vector2 nose = Profile(3);
        float top = Roof - 0.03f - (IsStraight ? 0.07f : RoofEdge) - 0.03f;
        float low = MathF.Max(foot.Y, nose.Y) + Sunk + 0.045f;
        // Finds where the line from a to c reaches height y, then shifts that point along the car
        // by the inset. The two ends must differ in height.
        Vector2 At(Vector2 a, Vector2 c, float y, float inset) => new(a.X + ((c.X - a.X) * (y - a.Y) / (c.Y - a.Y)) + inset, y);
        Vector2[] outline =
        [
            At(foot, rear, Belt(foot.X) + 0.045f, 0.1f),
            At(foot, rear, top, 0.08f),
            At(nose, front, top, -0.08f),
            At(nose, front, Belt(nose.X) + 0.045f, -0.12f),
        ];
        // A cabin too short or too low for glass gets no side windows.
        if (outline[0].X > outline[3].X || top <= low)
            return;
        float begin = (shape.Find("panel")?.Number(0, 0f) ?? -1f) * shape.HalfLength;
        b.PaintAt = p => GlassAt(p.Y, low, top);
        // Each pillar splits the glass, so n pillars give n + 1 panes. With a half length of 2,
        // the pillar at -0.15 lies at z = -0.3 and leaves a gap from -0.335 to -0.265.
        float[] pillars = isFar ? [] : shape.Find("pillars")?.Numbers ?? [-0.15f];
        for (int i = 0; i <= pillars.Length; i++)
        {
            float from = MathF.Max(begin, i == 0 ? -99f : (pillars[i - 1] * shape.HalfLength) + 0.035f);
            float to = i == pillars.Length ? 99f : (pillars[i] * shape.HalfLength) - 0.035f;
            var pane = new List<Vector2>(outline);
            Cut(pane, 0, from, above: true);
            Cut(pane, 0, to, above: false);
            // Nothing is left of a pane that lies wholly behind the panel or outside the outline.
            if (pane.Count < 3)
                continue;
            Lay(pane.ToArray(), (z, y) => new Vector3(CabinSide(z, y) + 0.014f, y, z), cell: isFar ? 9f : 0.5f);
        }
        // Without this reset, the glass colours would stay set on the builder for the shapes that
        // follow.
        b.PaintAt = null;
    }

    private void AddGlassRoof()
    {
        Vector2 rear = Profile(1);
        Vector2 front = Profile(2);
        b.Paint = GlassAt(0.9f, 0f, 1f);
        float y = Roof - 0.03f + 0.026f;
        float a = CabinSide(rear.X, Roof) - 0.06f;
        float c = CabinSide(front.X, Roof) - 0.06f;
        b.Quad(new Vector3(-a, y, rear.X), new Vector3(-c, y, front.X), new Vector3(c, y, front.X), new Vector3(a, y, rear.X));
    }
}
