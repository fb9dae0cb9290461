using System;
using System.Numerics;
using Engine;

/// <summary>Builds wheels that turn about their x axis; the rim faces positive x.</summary>
public static class CarWheel
{
    private const int Sides = 18;

    /// <summary>The distance from the middle of a car to the middle of its wheels.</summary>
    public static float Middle(CarShape shape) => shape.Wheels.Track > 0f
        ? shape.Wheels.Track
        : (shape.Size.X * 0.5f) - (shape.Wheels.Width * 0.5f) - 0.02f;

    /// <summary>One wheel, or both of an axle in one mesh.</summary>
    public static Mesh Build(CarShape shape, bool isFront, bool isPair)
    {
        var b = new MeshBuilder();
        float middle = Middle(shape);
        float radius = isFront ? shape.Wheels.FrontRadius : shape.Wheels.Radius;
        b.Mirrored = isPair;
        b.Push(Matrix4x4.CreateRotationZ(-MathF.PI / 2f) * Matrix4x4.CreateTranslation(isPair ? middle : 0f, 0f, 0f));
        Add(b, radius, shape.Wheels.Width, shape.Wheels.Spokes, shape.Wheels.Rim);
        b.Pop();
        return b.Build(shape.Name + (isFront ? " front wheel" : " rear wheel"));
    }

    /// <summary>Adds a wheel that lies flat, with its rim on top.</summary>
    internal static void Add(MeshBuilder b, float radius, float width, int spokes, Color rim)
    {
        float half = width * 0.5f;
        float inner = radius * 0.7f;
        float bevel = MathF.Min(0.04f, width * 0.2f);
        float deep = half - 0.07f;
        b.Paint = new Paint(Color.Hex(0x202226, 0f), 0.12f);
        b.Turned([new(0f, -half), new(radius - bevel, -half), new(radius, bevel - half), new(radius, half - bevel), new(radius - bevel, half), new(inner, half)], Sides);
        var metal = new Paint(rim.Fade(0f), 0.7f);
        b.Paint = metal;
        b.Turned([new(inner, half), new(inner * 0.93f, half - 0.004f), new(inner * 0.9f, deep)], Sides);
        b.Paint = spokes == 0 ? metal : new Paint(Color.Hex(0x2a2d34, 0f), 0.2f);
        b.Turned([new(inner * 0.9f, deep), new(0f, deep)], Sides);
        b.Paint = metal;
        if (spokes == 0)
        {
            // A smooth hub cap in place of spokes.
            b.Turned([new(inner * 0.86f, deep + 0.004f), new(inner * 0.6f, half - 0.02f), new(0f, half)], 12);
            return;
        }
        for (int i = 0; i < spokes; i++)
        {
            b.Push(Matrix4x4.CreateRotationY(2f * MathF.PI * i / spokes));
            float wide = MathF.Min(0.05f, 1.3f * inner / spokes) * 0.9f;
            b.Hull(new Vector3(inner * 0.5f, deep + 0.025f, 0f), new Vector3(inner * 0.45f, 0.025f, wide * 0.8f), new Vector3(inner * 0.44f, 0.025f, wide * 0.55f), Vector3.Zero);
            b.Pop();
        }
        b.Cylinder(new Vector3(0f, deep, 0f), inner * 0.26f, inner * 0.2f, 0.065f, 8);
    }
}
