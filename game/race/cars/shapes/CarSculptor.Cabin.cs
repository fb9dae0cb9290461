/*
 * Builds the cabin from a side profile of four corners, in which X is the place along the car and
 * Y the height. RoofLine rounds that profile, and AddCabin joins a cross-section at each of its
 * points to the one before. The panes then lie slightly outside this skin; they take their width
 * from the same CabinSide, so a change there moves both together. Glass is shaded by height
 * through the builder's PaintAt, which each method clears again before parts with a plain paint
 * follow.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <content>The cabin: pillars and roof as one skin, with panes, and people behind them.</content>
public sealed partial class CarSculptor
{
    private const float RoofEdge = 0.1f;
    /// <summary>
    /// How far the cabin's foot reaches below the belt line, so that no gap shows between cabin and
    /// body.
    /// </summary>
    private const float Sunk = 0.05f;

    private static readonly Color glassLow = Color.Hex(0x141f2e, 0f);
    private static readonly Color glassHigh = Color.Hex(0x4a6c8a, 0f);
    private static readonly Paint person = new(Color.Hex(0x16253a, 0f), 0.15f);
    private static readonly Paint shine = new(Color.Hex(0x5f8fc0, 0f), 0.4f, 0.15f);

    private Vector2[]? roofLine;

    /// <summary>
    /// The four numbers are shares of half the car's length: rear foot, rear roof corner, front
    /// roof corner, front foot. Profile indexes them without a check.
    /// </summary>
    private bool HasCabin => shape.Cabin.Length == 4;

    private float Roof => shape.Size.Y;

    private Paint RoofPaint => shape.Has("roof") ? Second : Upper;

    /// <summary>Half the width of the cabin at a place along the car and a height.</summary>
    private float CabinSide(float z, float y)
    {
        float width = (shape.Size.X * 0.5f * Along(usualPlan, z / shape.HalfLength)) - shape.Flare - shape.Inset;
        // Only the part above the belt leans inwards: with a lean of 0.2, a point 0.5 above it is
        // 0.1 closer to the middle. The lower limit keeps the width from reaching 0 or turning
        // negative.
        return MathF.Max(width - (shape.Lean * MathF.Max(y - Belt(z), 0f)), 0.12f);
    }

    private Vector2 Profile(int corner)
    {
        float z = shape.Cabin[corner] * shape.HalfLength;
        return new Vector2(z, corner is 0 or 3 ? Belt(z) - Sunk : Roof - 0.03f);
    }

    private void AddCabin()
    {
        if (!HasCabin)
            return;
        List<Vector2> line = RoofLine();
        // The sections and side panes cover only the side with positive x, so they are built
        // mirrored. The front and rear panes span both sides themselves.
        b.Mirrored = true;
        Vector3[]? before = null;
        foreach (Vector2 top in line)
        {
            Vector3[] section = CabinSection(top);
            // The first section has nothing to join and is only remembered, so each later one adds
            // a strip of four quads.
            for (int i = 1; before != null && i < section.Length; i++)
            {
                b.Paint = RoofPaint;
                b.Quad(before[i - 1], section[i - 1], section[i], before[i]);
            }
            before = section;
        }
        AddSidePanes();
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
        // The roof corners lie 0.03 below the full height, so this raised middle reaches it and
        // gives the roof a slight arch.
        Vector2 middle = ((rear + front) * 0.5f) + new Vector2(0f, 0.03f);
        AddCorner(line, foot, rear, middle, round);
        line.Add(middle);
        AddCorner(line, middle, front, nose, round);
        line.Add(nose);
        return line;
    }

    /// <summary>
    /// Replaces a corner with four points on a quadratic curve that the corner pulls towards
    /// itself. The curve starts and ends at most `round` away, and less on short sides so that the
    /// line can't run back over itself: on a side 0.2 long before the corner, it starts 0.09 away
    /// instead of 0.14. Neither neighbour may coincide with the corner, because a zero vector has
    /// no direction.
    /// </summary>
    private static void AddCorner(List<Vector2> line, Vector2 from, Vector2 corner, Vector2 to, float round)
    {
        Vector2 a = corner + (Vector2.Normalize(from - corner) * MathF.Min(round, Vector2.Distance(from, corner) * 0.45f));
        Vector2 c = corner + (Vector2.Normalize(to - corner) * MathF.Min(round, Vector2.Distance(to, corner) * 0.9f));
        for (int i = 0; i <= 3; i++)
        {
            float u = i / 3f;
            line.Add(Vector2.Lerp(Vector2.Lerp(a, corner, u), Vector2.Lerp(corner, c, u), u));
        }
    }

    /// <summary>
    /// Gives five points from the middle of the roof down to the foot. The number must be the same
    /// for each section, since AddCabin joins points with equal index. At the two ends of the line,
    /// `low` equals the top, so the edge becomes 0 and the section shrinks to a nearly flat strip.
    /// </summary>
    private Vector3[] CabinSection(Vector2 top)
    {
        float z = top.X;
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

    /// <summary>A rear window or windscreen between its foot and the roof.</summary>
    private void AddPane(Vector2 foot, Vector2 roof, bool isRear)
    {
        float end = isRear ? -1f : 1f;
        Vector2 slope = roof - foot;
        float length = slope.Length();
        Vector2 along = slope / length;
        // The direction away from the cabin, at a right angle to the slope. `end` decides it even
        // for an upright pane, whose slope is (0, 1): the rear one gets (-1, 0), the front one (1,
        // 0).
        Vector2 outwards = new Vector2(along.Y, -along.X) * end;
        if (outwards.Y < 0f)
            outwards = -outwards;
        float round = IsStraight || isFar ? 0.04f : MathF.Min(shape.Find("round")?.Number(0, 0.3f) ?? 0.14f, length * 0.45f);
        // The foot is sunk below the belt, so the glass has to start 0.09 higher to show 0.04
        // above it. On a slope that rises 0.6 per unit, that is 0.15 along the pane. The limit of
        // 0.25 stops a very flat pane from losing more than 0.36.
        float from = (0.04f + Sunk) / MathF.Max(along.Y, 0.25f);
        // The glass ends before the roof corner starts to curve, as a flat pane would stand off
        // from the skin there.
        float to = length - MathF.Max(round * 0.75f, 0.06f);

        // Turns a place on the pane into a point in space: `x` across the car, `v` along the slope
        // from the foot. `proud` lifts layers off the glass, people by 0.006 and shine by 0.012,
        // because surfaces at the same depth would flicker.
        Vector3 On(float x, float v, float proud)
        {
            Vector2 p = foot + (along * v) + (outwards * (0.014f + proud));
            return new Vector3(x, p.Y, p.X);
        }

        float Half(float v)
        {
            Vector2 p = foot + (along * v);
            return CabinSide(p.X, p.Y) - (IsStraight ? 0.04f : RoofEdge + 0.015f);
        }

        // The windscreen faces the opposite way, so its corners are taken in reverse order to keep
        // the visible side outwards.
        void Face(Vector3 a, Vector3 c, Vector3 d, Vector3 e)
        {
            if (isRear)
                b.Quad(a, c, d, e);
            else
                b.Quad(e, d, c, a);
        }

        float lowHalf = Half(from);
        float highHalf = Half(to);
        float lowY = foot.Y + (along.Y * from);
        float highY = foot.Y + (along.Y * to);
        if (shape.Has("two-doors") && isRear)
        {
            // Two small windows in the doors at the back.
            b.PaintAt = p => GlassAt(p.Y, lowY, highY);
            b.Mirrored = true;
            float low = from + (length * 0.12f);
            Face(On(0.06f, low, 0f), On(0.06f, to, 0f), On(highHalf, to, 0f), On(lowHalf, low, 0f));
            b.Mirrored = false;
            b.PaintAt = null;
            return;
        }
        b.PaintAt = p => GlassAt(p.Y, lowY, highY);
        Face(On(-lowHalf, from, 0f), On(-highHalf, to, 0f), On(highHalf, to, 0f), On(lowHalf, from, 0f));
        b.PaintAt = null;
        if (isFar || shape.Has(isRear ? "plain-rear" : "plain-front"))
            return;

        float height = to - from;
        b.Paint = person;
        // The narrower end of the pane sets the size of the people. With 0.6, they sit 0.288 from
        // the middle and reach 0.216 to either side, so they neither touch each other nor leave
        // the glass.
        float narrow = MathF.Min(lowHalf, highHalf);
        float seat = MathF.Min(narrow * 0.48f, 0.42f);
        for (int side = -1; side <= 1; side += 2)
            AddPerson(side * seat, from, height, MathF.Min(narrow * 0.36f, 0.24f));

        b.Paint = shine;
        AddShine(-0.16f, 0.2f);
        AddShine(0.12f, 0.06f);
        if (!isRear)
            return;
        b.Paint = Brake;
        Vector3 lamp = On(0f, to + 0.03f, 0.012f);
        b.Push(Matrix4x4.CreateTranslation(lamp));
        b.Box(Vector3.Zero, new Vector3(MathF.Min(0.3f, highHalf), 0.035f, 0.05f));
        b.Pop();

        void AddPerson(float x, float v, float tall, float wide)
        {
            // Shoulders, neck and head as one dark outline on the glass.
            Flat([new(-wide, 0f), new(-wide * 0.95f, 0.3f), new(-wide * 0.55f, 0.43f), new(wide * 0.55f, 0.43f), new(wide * 0.95f, 0.3f), new(wide, 0f)]);
            Flat([new(-wide * 0.25f, 0.4f), new(-wide * 0.25f, 0.52f), new(wide * 0.25f, 0.52f), new(wide * 0.25f, 0.4f)]);
            float head = wide * 0.56f;
            Flat([new(-head * 0.7f, 0.49f), new(-head, 0.57f), new(-head, 0.72f), new(-head * 0.7f, 0.8f), new(head * 0.7f, 0.8f), new(head, 0.72f), new(head, 0.57f), new(head * 0.7f, 0.49f)]);

            // Takes x as a distance and y as a share of the pane's height, so people shrink with a
            // low window. The order is reversed at the front for the same reason as in Face.
            void Flat(ReadOnlySpan<Vector2> outline)
            {
                Span<Vector3> points = stackalloc Vector3[outline.Length];
                for (int i = 0; i < outline.Length; i++)
                {
                    Vector2 p = outline[isRear ? i : outline.Length - 1 - i];
                    points[i] = On(x + p.X, v + 0.01f + (p.Y * tall), 0.006f);
                }
                b.Polygon(points);
            }
        }

        void AddShine(float x, float wide)
        {
            float lean = height * 0.42f;
            // The streak leans to the right, so it starts half the lean further left to stay
            // centred on the given place. The next line then keeps its lower corner on the glass.
            x -= lean * 0.5f;
            x = MathF.Max(x, -narrow + 0.02f);
            Face(On(x, from + 0.005f, 0.012f), On(x + lean, to - 0.005f, 0.012f), On(x + lean + wide, to - 0.005f, 0.012f), On(x + wide, from + 0.005f, 0.012f));
        }
    }

    /// <summary>The height of the roof at a place along the car.</summary>
    private float RoofAt(float x, float z)
    {
        // The line is worked out once and kept, so the shape must be final before the first call.
        // The 0.012 added below is the same rise that CabinSection gives the middle of the roof.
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
        // Finds the point at height `y` on the line from `a` to `c`, then moves it along the car.
        // From (-1, 0.9) to (-0.6, 1.3), height 1.1 gives -0.8, and an inset of 0.1 makes it -0.7.
        Vector2 At(Vector2 a, Vector2 c, float y, float inset) => new(a.X + ((c.X - a.X) * (y - a.Y) / (c.Y - a.Y)) + inset, y);
        Vector2[] outline =
        [
            At(foot, rear, Belt(foot.X) + 0.045f, 0.1f),
            At(foot, rear, top, 0.08f),
            At(nose, front, top, -0.08f),
            At(nose, front, Belt(nose.X) + 0.045f, -0.12f),
        ];
        // On a very short or low cabin the lower corners would cross or no height would be left,
        // so there are no side windows.
        if (outline[0].X > outline[3].X || top <= low)
            return;
        // Glass starts only in front of the panel. Without one, -1 stands for the tail of the car,
        // which cuts nothing off.
        float begin = (shape.Find("panel")?.Number(0, 0f) ?? -1f) * shape.HalfLength;
        b.PaintAt = p => GlassAt(p.Y, low, top);
        float[] pillars = isFar ? [] : shape.Find("pillars")?.Numbers ?? [-0.15f];
        // Each pillar splits the glass, so one pillar gives two panes with a gap of 0.07 between
        // them. The values of 99 lie far beyond the car and mean that this end isn't cut.
        for (int i = 0; i <= pillars.Length; i++)
        {
            float from = MathF.Max(begin, i == 0 ? -99f : (pillars[i - 1] * shape.HalfLength) + 0.035f);
            float to = i == pillars.Length ? 99f : (pillars[i] * shape.HalfLength) - 0.035f;
            var pane = new List<Vector2>(outline);
            Cut(pane, 0, from, above: true);
            Cut(pane, 0, to, above: false);
            // Fewer than three corners have no area, as when a pane lies wholly behind the start
            // of the glass.
            if (pane.Count < 3)
                continue;
            // The width is asked for at each point, so the pane follows the lean and curve of the
            // cabin's side.
            Lay(pane.ToArray(), (z, y) => new Vector3(CabinSide(z, y) + 0.014f, y, z), flip: false, cell: isFar ? 9f : 0.5f);
        }
        b.PaintAt = null;
    }

    private void AddGlassRoof()
    {
        Vector2 rear = Profile(1);
        Vector2 front = Profile(2);
        // A level pane has no height to shade by, so it gets one colour, nine tenths of the way to
        // the light one.
        b.Paint = GlassAt(0.9f, 0f, 1f);
        float y = Roof - 0.03f + 0.026f;
        float a = CabinSide(rear.X, Roof) - 0.06f;
        float c = CabinSide(front.X, Roof) - 0.06f;
        b.Quad(new Vector3(-a, y, rear.X), new Vector3(-c, y, front.X), new Vector3(c, y, front.X), new Vector3(a, y, rear.X));
    }
}
