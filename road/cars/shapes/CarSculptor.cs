using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Builds a car's body from its row in the table. Colours have opacity 1 if a tint can change them, otherwise 0.</summary>
public sealed partial class CarSculptor
{
    private const float ArchGap = 0.055f;

    /// <summary>The body's width along the car: t from -1 (tail) to 1 (nose), and the share of the full width.</summary>
    private static readonly Vector2[] usualPlan = [new(-1f, 0.88f), new(-0.86f, 0.98f), new(-0.5f, 1f), new(0.6f, 1f), new(0.86f, 0.96f), new(1f, 0.8f)];

    private static readonly float[] fineSteps =
        [-1f, -0.975f, -0.93f, -0.86f, -0.74f, -0.6f, -0.44f, -0.26f, -0.06f, 0.14f, 0.32f, 0.48f, 0.62f, 0.76f, 0.86f, 0.93f, 0.975f, 1f];

    private static readonly float[] coarseSteps = [-1f, -0.86f, -0.5f, 0f, 0.4f, 0.86f, 1f];

    private readonly CarShape shape;
    private readonly CarPaint colors;
    private readonly bool isFar;
    private readonly MeshBuilder b = new();
    private readonly List<float> stations = [];

    private CarSculptor(CarShape shape, CarPaint colors, bool isFar)
    {
        this.shape = shape;
        this.colors = colors;
        this.isFar = isFar;
        Body = new Paint(shape.Has("fixed-paint") ? colors.Body.Fade(0f) : colors.Body, shape.Gloss);
        Second = new Paint(colors.Second.Fade(0f), shape.Gloss);
        Upper = shape.Has("waist") ? Second : Body;
        if ((shape.Find("tub") ?? shape.Find("bed")) is { } open)
        {
            tubFloor = open.Numbers[0];
            opening = new Vector2(open.Numbers[1], open.Numbers[2]) * shape.HalfLength;
        }
    }

    /// <summary>The paint of the body, the only one that a tint changes.</summary>
    private Paint Body { get; }

    private Paint Second { get; }

    /// <summary>The paint of the body's top, down to about 10 cm below the windows.</summary>
    private Paint Upper { get; }

    private static Paint Dark { get; } = Fixed(0x1c1e25, 0.25f);

    private static Paint Chrome { get; } = Fixed(0xe6ebf0, 0.9f);

    private static Paint Steel { get; } = Fixed(0xaab2bb, 0.7f);

    private static Paint Brake { get; } = Fixed(0xff2a1c, 0.5f, 0.75f);

    private static Paint Amber { get; } = Fixed(0xffa21c, 0.5f, 0.5f);

    private static Paint Beam { get; } = Fixed(0xfff4d6, 0.6f, 0.55f);

    /// <summary>Builds the body of a car. Only the simple version for far away includes the wheels.</summary>
    public static CarBody Build(CarShape shape, CarPaint colors, bool isFar = false)
    {
        var sculptor = new CarSculptor(shape, colors, isFar);
        sculptor.AddBody();
        sculptor.AddCabin();
        sculptor.AddEnds();
        if (!isFar)
            sculptor.AddDetails();
        sculptor.AddExtras();
        if (isFar)
            sculptor.AddFarWheels();
        sculptor.b.DarkenToGround();
        return new CarBody(sculptor.b.Build(shape.Name), [.. sculptor.exhausts]);
    }

    /// <summary>A colour that no tint changes.</summary>
    private static Paint Fixed(uint rgb, float gloss = 0.2f, float glow = 0f) => new(Color.Hex(rgb, 0f), gloss, glow);

    private static Paint Fixed(Color color, float gloss = 0.2f, float glow = 0f) => new(color.Fade(0f), gloss, glow);

    private static float Along(ReadOnlySpan<Vector2> line, float t, bool smooth = false)
    {
        if (t <= line[0].X)
            return line[0].Y;
        for (int i = 1; i < line.Length; i++)
        {
            if (t > line[i].X)
                continue;
            Vector2 a = line[i - 1];
            Vector2 c = line[i];
            float u = (t - a.X) / (c.X - a.X);
            if (!smooth)
                return a.Y + ((c.Y - a.Y) * u);
            float step = c.X - a.X;
            return Hermite(a.Y, Slope(line, i - 1) * step, c.Y, Slope(line, i) * step, u);
        }
        return line[^1].Y;
    }

    /// <summary>The slope at a point, chosen so that the curve is smooth and doesn't overshoot.</summary>
    private static float Slope(ReadOnlySpan<Vector2> line, int i)
    {
        if (i == 0 || i == line.Length - 1)
        {
            (Vector2 a, Vector2 c) = i == 0 ? (line[0], line[1]) : (line[^2], line[^1]);
            return (c.Y - a.Y) / (c.X - a.X);
        }
        float before = (line[i].Y - line[i - 1].Y) / (line[i].X - line[i - 1].X);
        float after = (line[i + 1].Y - line[i].Y) / (line[i + 1].X - line[i].X);
        return before * after <= 0f ? 0f : 2f * before * after / (before + after);
    }

    private static float Hermite(float a, float slopeA, float c, float slopeC, float u)
    {
        float u2 = u * u;
        float u3 = u2 * u;
        return (((2f * u3) - (3f * u2) + 1f) * a) + ((u3 - (2f * u2) + u) * slopeA) + (((-2f * u3) + (3f * u2)) * c) + ((u3 - u2) * slopeC);
    }

    private static float Smooth(float from, float to, float x)
    {
        float u = Math.Clamp((x - from) / (to - from), 0f, 1f);
        return u * u * (3f - (2f * u));
    }
}
