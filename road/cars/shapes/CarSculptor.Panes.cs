using System;
using System.Numerics;

/// <content>Rear window and windscreen, and the people behind them.</content>
public sealed partial class CarSculptor
{
    /// <summary>A rear window or windscreen between its foot and the roof.</summary>
    private void AddPane(Vector2 foot, Vector2 roof, bool isRear)
    {
        Vector2 slope = roof - foot;
        float length = slope.Length();
        Vector2 along = slope / length;
        Vector2 outwards = new Vector2(along.Y, -along.X) * (isRear ? -1f : 1f);
        if (outwards.Y < 0f)
            outwards = -outwards;
        float round = IsStraight || isFar ? 0.04f : MathF.Min(shape.Find("round")?.Number(0, 0.3f) ?? 0.14f, length * 0.45f);
        float from = (0.04f + Sunk) / MathF.Max(along.Y, 0.25f);
        float to = length - MathF.Max(round * 0.75f, 0.06f);
        var pane = new Pane(foot, along, outwards, from, to, HalfPane(foot + (along * from)), HalfPane(foot + (along * to)), isRear);

        bool hasDoors = isRear && shape.Has("two-doors");
        b.PaintAt = p => GlassAt(p.Y, foot.Y + (along.Y * from), foot.Y + (along.Y * to));
        if (hasDoors)
            AddDoorWindows(pane, from + (length * 0.12f));
        else
            AddFace(pane, pane.On(-pane.LowHalf, from), pane.On(-pane.HighHalf, to), pane.On(pane.HighHalf, to), pane.On(pane.LowHalf, from));
        b.PaintAt = null;
        if (isFar || hasDoors || shape.Has(isRear ? "plain-rear" : "plain-front"))
            return;

        float seat = MathF.Min(pane.Narrow * 0.48f, 0.42f);
        for (int side = -1; side <= 1; side += 2)
            AddPerson(pane, side * seat, MathF.Min(pane.Narrow * 0.36f, 0.24f));
        AddShine(pane, -0.16f, 0.2f);
        AddShine(pane, 0.12f, 0.06f);
        if (isRear)
            AddHighBrakeLight(pane);
    }

    private float HalfPane(Vector2 at) => CabinSide(at.X, at.Y) - (IsStraight ? 0.04f : RoofEdge + 0.015f);

    /// <summary>Two small windows in the doors at the back.</summary>
    private void AddDoorWindows(in Pane pane, float low)
    {
        b.Mirrored = true;
        AddFace(pane, pane.On(0.06f, low), pane.On(0.06f, pane.To), pane.On(pane.HighHalf, pane.To), pane.On(pane.LowHalf, low));
        b.Mirrored = false;
    }

    private void AddFace(in Pane pane, Vector3 p, Vector3 q, Vector3 r, Vector3 s)
    {
        if (pane.IsRear)
            b.Quad(p, q, r, s);
        else
            b.Quad(s, r, q, p);
    }

    /// <summary>The dark shape of a person on the glass: shoulders, neck and head.</summary>
    private void AddPerson(in Pane pane, float x, float wide)
    {
        b.Paint = person;
        AddOutline(pane, x, [new(-wide, 0f), new(-wide * 0.95f, 0.3f), new(-wide * 0.55f, 0.43f), new(wide * 0.55f, 0.43f), new(wide * 0.95f, 0.3f), new(wide, 0f)]);
        AddOutline(pane, x, [new(-wide * 0.25f, 0.4f), new(-wide * 0.25f, 0.52f), new(wide * 0.25f, 0.52f), new(wide * 0.25f, 0.4f)]);
        float head = wide * 0.56f;
        AddOutline(pane, x,
        [
            new(-head * 0.7f, 0.49f), new(-head, 0.57f), new(-head, 0.72f), new(-head * 0.7f, 0.8f),
            new(head * 0.7f, 0.8f), new(head, 0.72f), new(head, 0.57f), new(head * 0.7f, 0.49f),
        ]);
    }

    private void AddOutline(in Pane pane, float x, ReadOnlySpan<Vector2> outline)
    {
        Span<Vector3> points = stackalloc Vector3[outline.Length];
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 p = outline[pane.IsRear ? i : outline.Length - 1 - i];
            points[i] = pane.On(x + p.X, pane.From + 0.01f + (p.Y * pane.Height), 0.006f);
        }
        b.Polygon(points);
    }

    /// <summary>A slanting strip of sky in the glass.</summary>
    private void AddShine(in Pane pane, float x, float wide)
    {
        b.Paint = shine;
        float lean = pane.Height * 0.42f;
        x -= lean * 0.5f;
        x = MathF.Max(x, -pane.Narrow + 0.02f);
        float low = pane.From + 0.005f;
        float high = pane.To - 0.005f;
        AddFace(pane, pane.On(x, low, 0.012f), pane.On(x + lean, high, 0.012f), pane.On(x + lean + wide, high, 0.012f), pane.On(x + wide, low, 0.012f));
    }

    private void AddHighBrakeLight(in Pane pane)
    {
        b.Paint = Brake;
        b.Push(Matrix4x4.CreateTranslation(pane.On(0f, pane.To + 0.03f, 0.012f)));
        b.Box(Vector3.Zero, new Vector3(MathF.Min(0.3f, pane.HighHalf), 0.035f, 0.05f));
        b.Pop();
    }

    /// <summary>The plane of a window. From and To are distances up the slope. LowHalf and HighHalf are half the glass's width there.</summary>
    private readonly record struct Pane(Vector2 Foot, Vector2 Along, Vector2 Outwards, float From, float To, float LowHalf, float HighHalf, bool IsRear)
    {
        public float Height => To - From;

        public float Narrow => MathF.Min(LowHalf, HighHalf);

        /// <summary>A point on the window: x from the middle, a distance up the slope, and a distance in front of the glass.</summary>
        public Vector3 On(float x, float up, float proud = 0f)
        {
            Vector2 p = Foot + (Along * up) + (Outwards * (0.014f + proud));
            return new Vector3(x, p.Y, p.X);
        }
    }
}
