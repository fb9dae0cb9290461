using System;
using System.Numerics;
using Engine;

/// <content>The skin of the body, and methods that find points on its surface.</content>
public sealed partial class CarSculptor
{
    /// <summary>The number of points in half a cross-section, from the middle of the top to the middle of the floor.</summary>
    private const int Points = 9;

    private const int LastPainted = 5;

    /// <summary>The z at which the open part of the top, such as a cockpit, begins and ends.</summary>
    private readonly Vector2? opening;
    private readonly float tubFloor;

    private bool IsStraight => shape.Has("straight");

    private bool HasOuterWheels => shape.Wheels.Track > 0f;

    private static float Plump(float distance, float reach)
    {
        float u = Math.Clamp(MathF.Abs(distance) / reach, 0f, 1f);
        return 0.5f + (0.5f * MathF.Cos(u * MathF.PI));
    }

    private float Belt(float z) => Along(shape.Belt, z / shape.HalfLength, !IsStraight);

    private float Floor(float z) => shape.Floor + (0.12f * Smooth(-0.72f, -1f, z / shape.HalfLength));

    private float Swell(float z) => MathF.Max(
        Plump(z - shape.RearAxle, shape.Wheels.Radius * 2f), Plump(z - shape.FrontAxle, shape.Wheels.FrontRadius * 2f));

    private float HalfWidth(float z)
    {
        float share = shape.Find("plan") is { } plan
            ? Along([new(-1f, plan.Numbers[0]), new(0f, plan.Numbers[1]), new(1f, plan.Numbers[2])], z / shape.HalfLength, smooth: true)
            : Along(usualPlan, z / shape.HalfLength);
        return (shape.Size.X * 0.5f * share) - shape.Flare + (shape.Flare * Swell(z));
    }

    /// <summary>The height of the wheel's arch at a place along the car, or 0 where there is no arch.</summary>
    private float Arch(float z)
    {
        if (HasOuterWheels)
            return 0f;
        return MathF.Max(Over(shape.RearAxle, shape.Wheels.Radius), Over(shape.FrontAxle, shape.Wheels.FrontRadius));

        float Over(float axle, float wheel)
        {
            float reach = wheel + ArchGap;
            float d = MathF.Abs(z - axle);
            return d > reach ? 0f : wheel + MathF.Sqrt((reach * reach) - (d * d));
        }
    }

    private Vector2[] Section(float z)
    {
        float w = HalfWidth(z);
        float floor = Floor(z);
        float h = Belt(z);
        float arch = Arch(z);
        float haunch = shape.Haunch * Swell(z);
        float inner = w - shape.Wheels.Width - 0.1f;
        var p = new Vector2[Points];
        p[0] = new Vector2(0f, h + 0.04f);
        p[1] = new Vector2(0.55f * w, h + 0.03f + (haunch * 0.15f));
        p[2] = new Vector2(w - 0.125f, h + haunch);
        p[3] = new Vector2(w - 0.025f, h - 0.1f + haunch);
        p[4] = new Vector2(w, floor + (0.52f * (h - floor)));
        p[5] = new Vector2(w - 0.05f, floor + 0.05f);
        p[6] = new Vector2(w - 0.11f, floor);
        p[7] = new Vector2(MathF.Max(inner, 0.1f), floor);
        p[8] = new Vector2(0f, floor);
        if (arch > 0f)
        {
            // Where the body is too low for the wheel, raise it above the wheel.
            p[2].Y = MathF.Max(p[2].Y, arch + 0.1f);
            p[3].Y = MathF.Max(p[3].Y, arch + 0.065f);
            p[4].Y = MathF.Max(p[4].Y, arch + 0.035f);
            p[5] = new Vector2(w - 0.015f, MathF.Max(p[5].Y, arch));
            p[6] = new Vector2(inner, MathF.Min(arch, h - 0.07f));
            p[7].X = inner;
        }
        return p;
    }

    /// <summary>Moves a point along the car, so that nose and tail are slanted and their lower ends are pulled in.</summary>
    private float Lean(float y, float z)
    {
        float t = z / shape.HalfLength;
        float up = MathF.Max(y - shape.Floor, 0f);
        float nose = Smooth(0.72f, 1f, t);
        float tail = Smooth(-0.72f, -1f, t);
        float tuck = 0.14f * Smooth(0.3f, 0f, up);
        return z - (nose * ((0.1f * up) + (tuck * 0.5f))) + (tail * ((0.07f * up) + tuck));
    }

    private Vector3 Place(Vector2 p, float z) => new(p.X, p.Y, Lean(p.Y, z));

    private void AddBody()
    {
        AddStations();
        b.Mirrored = true;
        Vector2[]? before = null;
        float from = 0f;
        foreach (float z in stations)
        {
            Vector2[] section = Section(z);
            bool isOpen = before != null && opening is { } hole && from >= hole.X - 0.001f && z <= hole.Y + 0.001f;
            for (int i = isOpen ? 3 : 1; before != null && i < Points; i++)
            {
                b.Paint = i > LastPainted ? Dark : i <= 3 ? Upper : Body;
                b.Quad(Place(before[i - 1], from), Place(section[i - 1], z), Place(section[i], z), Place(before[i], from));
            }
            (before, from) = (section, z);
        }
        AddCap(-1);
        AddCap(1);
        b.Mirrored = false;
        if (opening is { } open)
            AddTub(open.X, open.Y);
    }

    /// <summary>Adds the walls and the floor inside an open car, or inside the load bed of a pick-up.</summary>
    private void AddTub(float from, float to)
    {
        Paint wall = shape.Has("tub") ? Second : Body.Times(0.8f);
        Paint ground = shape.Has("tub") ? Second.Times(0.62f) : Dark;
        const float Thick = 0.03f;
        Vector3 Rim(float z) => Place(Section(z)[2], z);
        Vector3 Foot(float z) => new(Rim(z).X - Thick, tubFloor, z);
        b.Mirrored = true;
        for (int i = 1; i < stations.Count; i++)
        {
            float a = stations[i - 1];
            float c = stations[i];
            if (a < from - 0.001f || c > to + 0.001f)
                continue;
            b.Paint = wall;
            b.Quad(Foot(a), Foot(c), Rim(c), Rim(a));
            b.Paint = ground;
            b.Quad(new Vector3(0f, tubFloor, a), new Vector3(0f, tubFloor, c), Foot(c), Foot(a));
        }
        b.Paint = wall;
        AddEndWall(from, 1f);
        AddEndWall(to, -1f);
        b.Mirrored = false;

        void AddEndWall(float z, float facing)
        {
            Vector2[] p = Section(z);
            Vector3 foot = Foot(z);
            Vector3[] rim = [Place(p[0], z), Place(p[1], z), Place(p[2], z)];
            Vector3 middle = foot with { X = 0f };
            Span<Vector3> face = [middle, foot, rim[2], rim[1], rim[0]];
            if (facing < 0f)
                face.Reverse();
            b.Polygon(face);
        }
    }

    private void AddStations()
    {
        foreach (float t in isFar ? coarseSteps : fineSteps)
            stations.Add(t * shape.HalfLength);
        // From far away the usual sections are enough for the belt line, unless it has a step.
        for (int i = 0; i < shape.Belt.Length; i++)
        {
            if (!isFar || IsStep(i))
                stations.Add(shape.Belt[i].X * shape.HalfLength);
        }
        if (opening is { } hole)
        {
            stations.Add(hole.X);
            stations.Add(hole.Y);
        }
        if (!HasOuterWheels)
        {
            AddArch(shape.RearAxle, shape.Wheels.Radius + ArchGap);
            AddArch(shape.FrontAxle, shape.Wheels.FrontRadius + ArchGap);
        }
        stations.Sort();
        for (int i = stations.Count - 1; i > 0; i--)
        {
            if (stations[i] - stations[i - 1] < 0.0005f)
                stations.RemoveAt(i);
        }
    }

    private bool IsStep(int corner) =>
        (corner > 0 && shape.Belt[corner].X - shape.Belt[corner - 1].X < 0.05f) || (corner + 1 < shape.Belt.Length && shape.Belt[corner + 1].X - shape.Belt[corner].X < 0.05f);

    private void AddArch(float axle, float reach)
    {
        // The wheel's arch gets its own sections. Others close to them would make extremely thin triangles.
        stations.RemoveAll(z => MathF.Abs(z - axle) < reach + 0.02f && z != opening?.X && z != opening?.Y);
        int steps = isFar ? 3 : 10;
        stations.Add(axle - reach - 0.002f);
        stations.Add(axle + reach + 0.002f);
        for (int i = 0; i <= steps; i++)
            stations.Add(axle - (reach * 0.9999f * MathF.Cos(MathF.PI * i / steps)));
    }

    /// <summary>Closes the nose (1) or the tail (-1), in the colours that the sides have at the same height.</summary>
    private void AddCap(int end)
    {
        float z = end * shape.HalfLength;
        Vector2[] section = Section(z);
        for (int i = 1; i < Points; i++)
        {
            b.Paint = i > LastPainted ? Dark : i <= 3 ? Upper : Body;
            Vector3 high = Place(section[i - 1], z);
            Vector3 low = Place(section[i], z);
            Vector3 middleHigh = high with { X = 0f };
            Vector3 middleLow = low with { X = 0f };
            if (end < 0)
                b.Quad(middleHigh, high, low, middleLow);
            else
                b.Quad(middleLow, low, high, middleHigh);
        }
    }

    /// <summary>The height of the body's top at a place.</summary>
    private float TopAt(float x, float z)
    {
        Vector2[] p = Section(z);
        x = MathF.Abs(x);
        for (int i = 1; i <= 3; i++)
        {
            if (x <= p[i].X)
                return p[i - 1].Y + ((p[i].Y - p[i - 1].Y) * (x - p[i - 1].X) / (p[i].X - p[i - 1].X));
        }
        return p[3].Y;
    }

    /// <summary>The distance from the middle of the car to its side, at a height.</summary>
    private float SideAt(float y, float z)
    {
        Vector2[] p = Section(z);
        for (int i = 3; i <= 6; i++)
        {
            if (y >= p[i].Y)
                return p[i - 1].X + ((p[i].X - p[i - 1].X) * (p[i - 1].Y - MathF.Min(y, p[i - 1].Y)) / MathF.Max(p[i - 1].Y - p[i].Y, 0.001f));
        }
        return p[5].X;
    }

    /// <summary>The z of the flat nose (1) or tail (-1) at a height.</summary>
    private float EndAt(float y, int end) => Lean(y, end * shape.HalfLength);
}
