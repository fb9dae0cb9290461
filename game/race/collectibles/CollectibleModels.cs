/*
 * Builds the meshes of the collectibles in code, out of simple shapes that are added to one
 * MeshBuilder. Make creates a builder, hands it to a model's function and turns the result into a
 * mesh with the model's name. All holds the five models that can stand in for one another, while
 * Balloons is public so that it can be made into a mesh of its own. The builder keeps Paint,
 * Smoothing, Mirrored and the pushed transform for the shapes that follow, so the order of the
 * statements matters. The fronts of the models face negative Z.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>The models of the collectibles, about a metre high, with their origin at the foot. The model doesn't depend on the prize.</summary>
public static class CollectibleModels
{
    private static readonly Paint gold = new(Color.Hex(0xffc21a), 0.8f, 0.1f);
    private static readonly Paint ribbon = new(Color.Hex(0xfff2dc), 0.3f);

    /// <summary>The name of each model, and the function that builds it.</summary>
    public static readonly (string Name, Action<MeshBuilder> Build)[] All =
    [
        ("Sack", Sack),
        ("Crate", Crate),
        ("PiggyBank", PiggyBank),
        ("Gift", Gift),
        ("Bottle", Bottle),
    ];

    public static Mesh Make((string Name, Action<MeshBuilder> Build) model)
    {
        var b = new MeshBuilder();
        model.Build(b);
        return b.Build(model.Name);
    }

    /// <summary>Three balloons above a collectible, so that it can be seen from far away.</summary>
    public static void Balloons(MeshBuilder b)
    {
        var knot = new Vector3(0f, 0.95f, 0f);
        ReadOnlySpan<(uint Color, Vector3 Middle)> balloons =
            [(0xff3f5f, new(-0.42f, 2.15f, 0.12f)), (0xffc21a, new(0.02f, 2.72f, -0.12f)), (0x2f9bff, new(0.44f, 2.2f, 0.1f))];
        foreach ((uint color, Vector3 middle) in balloons)
        {
            b.Smoothing = 60f;
            b.Paint = new Paint(Color.Hex(color), 0.9f, 0.18f);
            // Widens the ball above its middle and narrows it below: at unit.Y = 0.5 the width is
            // multiplied by 1.06, at -0.5 by 0.94.
            b.Ball(middle, new Vector3(0.42f, 0.5f, 0.42f), 12, 9, static unit => unit with { X = unit.X * (1f + (0.12f * unit.Y)), Z = unit.Z * (1f + (0.12f * unit.Y)) });
            // The small cone reaches from 0.57 to 0.48 below the middle. The ball ends at 0.5, so
            // the two overlap and leave no gap.
            b.Push(middle - new Vector3(0f, 0.57f, 0f));
            b.Cylinder(Vector3.Zero, 0.07f, 0.02f, 0.09f, 6);
            b.Pop();
            b.Paint = 0xfff6e6;
            b.Rod(knot, middle - new Vector3(0f, 0.55f, 0f), 0.012f, 3);
        }
    }

    private static void Sack(MeshBuilder b)
    {
        b.Smoothing = 20f;
        b.Paint = 0xd9a25a;
        // The points are radius and height, turned about the upright axis. The neck is narrowest
        // at 0.15, and the last point lies lower than the rim (0.98 against 1.02), so the mouth
        // dips inwards.
        b.Turned([new(0f, 0f), new(0.34f, 0f), new(0.47f, 0.2f), new(0.45f, 0.48f), new(0.27f, 0.74f), new(0.15f, 0.84f), new(0.24f, 1.02f), new(0f, 0.98f)], 9);
        b.Paint = 0x9a5c2a;
        b.Cylinder(new Vector3(0f, 0.79f, 0f), 0.18f, 0.18f, 0.08f, 9);
        Coin(b, new Vector3(0f, 0.38f, -0.45f), 0.2f);
        // Seven loose coins lie about 51 degrees apart around the foot. Their inner edge is at
        // 0.66 - 0.12 = 0.54, clear of the sack's widest radius of 0.47.
        for (int i = 0; i < 7; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 7f);
            b.Paint = gold;
            b.Cylinder(new Vector3(0.66f * cos, 0f, 0.66f * sin), 0.12f, 0.12f, 0.06f, 8);
        }
    }

    private static void Crate(MeshBuilder b)
    {
        const float Half = 0.43f;
        b.Paint = 0xc98a4b;
        // The side is 0.43 * 1.9 = 0.817, less than the 0.86 between the middles of the beams, so
        // the beams stand out from the walls.
        b.Box(new Vector3(0f, Half, 0f), new Vector3(Half * 1.9f));
        b.Paint = 0x8a5426;
        for (int x = -1; x <= 1; x += 2)
        {
            for (int y = -1; y <= 1; y += 2)
            {
                // The two signs serve a different pair of axes in each of the three calls. Four
                // passes with three beams give the twelve edges of the crate.
                b.Box(new Vector3(x * Half, Half, y * Half), new Vector3(0.11f, Half * 2f, 0.11f));
                b.Box(new Vector3(0f, Half + (x * Half), y * Half), new Vector3(Half * 2f, 0.11f, 0.11f));
                b.Box(new Vector3(y * Half, Half + (x * Half), 0f), new Vector3(0.11f, 0.11f, Half * 2f));
            }
        }
        Coin(b, new Vector3(0f, Half, -Half - 0.01f), 0.2f);
        Coin(b, new Vector3(0f, Half, Half + 0.01f), 0.2f);
    }

    private static void PiggyBank(MeshBuilder b)
    {
        b.Smoothing = 44f;
        b.Paint = new Paint(Color.Hex(0xff9fc0), 0.4f);
        b.Ball(new Vector3(0f, 0.52f, 0f), new Vector3(0.4f, 0.36f, 0.47f), 10, 8);
        b.Paint = new Paint(Color.Hex(0xf27ba6), 0.4f);
        b.Push(new Vector3(0f, 0.5f, -0.42f), pitch: -90f);
        b.Cylinder(Vector3.Zero, 0.15f, 0.13f, 0.13f, 9);
        b.Pop();
        // While this is on, shapes are given for one side and appear on both. It must be off again
        // before the coin, which sits in the middle.
        b.Mirrored = true;
        b.Cylinder(new Vector3(0.2f, 0f, -0.22f), 0.08f, 0.1f, 0.26f, 7);
        b.Cylinder(new Vector3(0.2f, 0f, 0.22f), 0.08f, 0.1f, 0.26f, 7);
        b.Push(new Vector3(0.22f, 0.8f, -0.24f), roll: -24f);
        b.Cylinder(Vector3.Zero, 0.1f, 0.01f, 0.2f, 4);
        b.Pop();
        b.Paint = 0x2a2030;
        b.Ball(new Vector3(0.16f, 0.64f, -0.39f), new Vector3(0.04f), 6, 4);
        b.Mirrored = false;
        // The coin's lower edge is at 0.82 and the back's top at 0.88, so the coin seems to be
        // stuck in the slot.
        Coin(b, new Vector3(0f, 0.98f, 0f), 0.16f);
    }

    private static void Gift(MeshBuilder b)
    {
        b.Paint = new Paint(Color.Hex(0xff4f7a), 0.35f);
        b.BevelledBox(new Vector3(0f, 0.34f, 0f), new Vector3(0.82f, 0.68f, 0.82f), 0.03f);
        b.Paint = new Paint(Color.Hex(0xe0356a), 0.35f);
        b.BevelledBox(new Vector3(0f, 0.74f, 0f), new Vector3(0.92f, 0.18f, 0.92f), 0.03f);
        b.Paint = ribbon;
        // The ribbons are 0.95 long against the lid's 0.92 and end just above its top at 0.83, so
        // they show on every visible side.
        b.Box(new Vector3(0f, 0.42f, 0f), new Vector3(0.18f, 0.85f, 0.95f));
        b.Box(new Vector3(0f, 0.42f, 0f), new Vector3(0.95f, 0.85f, 0.18f));
        b.Mirrored = true;
        b.Push(new Vector3(0.17f, 0.95f, 0f), roll: 28f);
        b.Ball(Vector3.Zero, new Vector3(0.2f, 0.1f, 0.12f), 8, 5);
        b.Pop();
        b.Mirrored = false;
    }

    private static void Bottle(MeshBuilder b)
    {
        b.Smoothing = 40f;
        b.Paint = new Paint(Color.Hex(0x1e8cff), 0.7f);
        b.Turned([new(0f, 0f), new(0.26f, 0f), new(0.3f, 0.05f), new(0.3f, 0.74f), new(0.22f, 0.86f), new(0.1f, 0.9f)], 12);
        b.Paint = ribbon;
        // An open band without ends. Its radius is 0.005 more than the bottle's, because at the
        // same radius the two surfaces would fight for the same pixels.
        b.Turned([new(0.305f, 0.3f), new(0.305f, 0.56f)], 12);
        b.Paint = 0xd9dee8;
        b.Cylinder(new Vector3(0f, 0.88f, 0f), 0.1f, 0.1f, 0.1f, 8);
        b.Paint = 0xff5a2a;
        b.Box(new Vector3(0f, 1.02f, 0f), new Vector3(0.34f, 0.08f, 0.1f));
        b.Paint = new Paint(Color.Hex(0x52e0ff), 0.3f, 0.3f);
        b.Prism([new(-0.1f, 0.34f), new(0f, 0.53f), new(0.1f, 0.34f)], -0.32f, -0.29f);
    }

    /// <summary>An upright coin that shows its face.</summary>
    private static void Coin(MeshBuilder b, Vector3 middle, float radius)
    {
        b.Push(middle, pitch: 90f);
        // The paint stays gold after the call, so a caller that adds more shapes must set its own
        // paint again.
        b.Paint = gold;
        b.Cylinder(new Vector3(0f, -0.03f, 0f), radius, radius, 0.06f, 12);
        b.Pop();
    }
}
