using System;
using System.Numerics;
using Engine;

/// <summary>Builds what floats above the road: clouds, balloons and birds.</summary>
public static class SkyThings
{
    /// <summary>A row of puffs with a flat underside. The puffs at the ends are the smallest.</summary>
    public static Mesh Cloud(int variant)
    {
        var b = new MeshBuilder { Smoothing = 0f };
        var dice = new Random(variant + 40);
        int puffs = 3 + dice.Next(3);
        float x = 0f;
        for (int i = 0; i < puffs; i++)
        {
            float middle = MathF.Sin((i + 0.5f) / puffs * MathF.PI);
            float size = 4f + (middle * (13f + (dice.NextSingle() * 6f)));
            x += size;
            // Turn each puff differently: if the facets of neighbours were parallel, the cloud would look like a row of teeth.
            b.Paint = new Paint(Color.Hex(0xfdf8ff), 0f, 0.12f);
            b.Push(new Vector3(x, size * 0.16f, dice.NextSingle() * 6f), dice.NextSingle() * 90f, dice.NextSingle() * 16f, 0f);
            b.Ball(Vector3.Zero, new Vector3(size * 1.45f, size * 0.72f, size * 1.3f), 9, 6);
            b.Pop();
            x += size * 0.8f;
        }
        b.Warp(static p => p with { Y = p.Y < 0f ? p.Y * 0.45f : p.Y });
        return b.Build("cloud");
    }

    public static Mesh Balloon(int variant)
    {
        (uint one, uint two) = (variant % 3) switch { 0 => (0xff6a2cu, 0xfaf0dcu), 1 => (0x2fa8e0u, 0xffffffu), _ => (0xf2c02cu, 0x4fb8a0u) };
        var b = new MeshBuilder();
        const int Sides = 12;
        ReadOnlySpan<Vector2> profile = [new(1.2f, -9f), new(4.2f, -5f), new(7.2f, 0f), new(8f, 3.6f), new(6.6f, 7.6f), new(3.4f, 9.8f), new(0f, 10.4f)];
        for (int s = 0; s < Sides; s++)
        {
            b.Paint = new Paint(Color.Hex(s % 4 < 2 ? one : two), 0.2f);
            for (int k = 1; k < profile.Length; k++)
            {
                Vector3 P(int side, Vector2 p) => new(MathF.Cos(2f * MathF.PI * (side % Sides) / Sides) * p.X, p.Y, MathF.Sin(2f * MathF.PI * (side % Sides) / Sides) * p.X);
                b.Quad(P(s, profile[k - 1]), P(s, profile[k]), P(s + 1, profile[k]), P(s + 1, profile[k - 1]));
            }
        }
        b.Paint = 0x8a5a34;
        b.Box(new Vector3(0f, -13f, 0f), new Vector3(2.2f, 1.7f, 2.2f));
        for (int i = 0; i < 4; i++)
        {
            float x = i % 2 == 0 ? -1f : 1f;
            float z = i < 2 ? -1f : 1f;
            b.Rod(new Vector3(x, -12.2f, z), new Vector3(x, -9f, z), 0.06f, 3);
        }
        return b.Build("balloon");
    }

    /// <summary>Two wings. To make them beat, scale the height of the mesh.</summary>
    public static Mesh Bird()
    {
        var b = new MeshBuilder { TwoSided = true, Mirrored = true, Paint = 0x4a4038 };
        b.Triangle(new Vector3(0f, 0f, 0.5f), new Vector3(0f, 0f, -0.5f), new Vector3(1.5f, 0.8f, -0.1f));
        b.Triangle(new Vector3(1.5f, 0.8f, -0.1f), new Vector3(3f, 0.5f, -0.7f), new Vector3(1.4f, 0.7f, -0.5f));
        return b.Build("bird");
    }
}
