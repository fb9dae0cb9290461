/*
 * Builds the meshes of the prizes by name and keeps them. Get looks in the cache first; otherwise
 * it finds the builder method, runs it on a new MeshBuilder and stores the mesh, so all users of a
 * name share one mesh. As each shape has its own builder, settings such as Smoothing can't leak
 * into the next shape, but within a method they last until they are changed. A new shape needs a
 * method and an entry in the table. The fronts face negative z.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Things to be won beside the road, about 1.1 metres high, standing on their place.</summary>
public static partial class PropShapes
{
    private static readonly Dictionary<string, Action<MeshBuilder>> builders = new()
    {
        ["bag"] = Bag,
        ["crate"] = Crate,
        ["bottle"] = Bottle,
        ["diamond"] = Diamond,
        ["can"] = Can,
        ["pig"] = Pig,
        ["gift"] = Gift,
        ["coin"] = Coin,
        ["cone"] = Cone,
        ["float"] = Float,
        ["cup"] = Cup,
    };

    private static readonly Dictionary<string, Mesh> meshes = [];

    /// <summary>
    /// This includes "float" and "cup", the two parts of the trophy, so a random pick from here can
    /// return them too.
    /// </summary>
    public static IReadOnlyCollection<string> Names => builders.Keys;

    private static Paint Gold { get; } = new(Color.Hex(0xf5b921), 1f);

    /// <summary>The mesh of a thing, built once.</summary>
    public static Mesh Get(string name)
    {
        if (meshes.TryGetValue(name, out Mesh? known))
            return known;
        if (!builders.TryGetValue(name, out Action<MeshBuilder>? build))
            throw new ArgumentException($"There is no thing '{name}'; there are {string.Join(", ", builders.Keys)}.");
        var b = new MeshBuilder();
        build(b);
        // The mesh is stored only after it has been built, so a builder that throws leaves no
        // entry and the next call tries again.
        return meshes[name] = b.Build(name);
    }

    /// <summary>
    /// Gives the point at step/steps of a full turn, starting on the x axis: Circle(4, 16) is a
    /// quarter turn, (0, 1). Callers use Y as z. Steps may be fractions.
    /// </summary>
    private static Vector2 Circle(float step, float steps) => new(MathF.Cos(2f * MathF.PI * step / steps), MathF.Sin(2f * MathF.PI * step / steps));

    private static void Coin(MeshBuilder b) => AddCoin(b, new Vector3(0f, 0.5f, 0f), 0.5f, upright: true);

    /// <summary>
    /// Adds a coin whose back is centred on the given point. Lying, it grows upwards from there;
    /// upright, it grows towards negative z, so its face looks at the player. The paint is left at
    /// the colour of the coin's face, so set it again before adding more.
    /// </summary>
    private static void AddCoin(MeshBuilder b, Vector3 at, float radius, bool upright)
    {
        b.Push(upright ? Matrix4x4.CreateRotationX(-MathF.PI / 2f) * Matrix4x4.CreateTranslation(at) : Matrix4x4.CreateTranslation(at));
        float thick = radius * 0.26f;
        b.Paint = Gold;
        // The last two points step down inside the rim, so the face lies a fifth of the thickness
        // deeper: 0.026 for a radius of 0.5.
        b.Turned([new(0f, 0f), new(radius * 0.92f, 0f), new(radius, thick * 0.2f), new(radius, thick * 0.8f), new(radius * 0.92f, thick), new(radius * 0.78f, thick), new(radius * 0.74f, thick * 0.8f)], 14);
        b.Paint = new Paint(Color.Hex(0xffd24a), 0.9f);
        b.Turned([new(radius * 0.74f, thick * 0.8f), new(0f, thick * 0.8f)], 14);
        b.Pop();
    }

    private static void Bag(MeshBuilder b)
    {
        b.Paint = new Paint(Color.Hex(0xd8a860));
        b.Smoothing = 24f;
        b.Turned([new(0f, 0f), new(0.36f, 0f), new(0.52f, 0.18f), new(0.5f, 0.42f), new(0.34f, 0.68f), new(0.16f, 0.84f)], 9);
        b.Paint = 0x8a5a2c;
        b.Turned([new(0.16f, 0.82f), new(0.18f, 0.86f), new(0.15f, 0.9f)], 9);
        b.Paint = new Paint(Color.Hex(0xe8bc78));
        // The open neck shows the inside of the cloth, which one-sided faces would leave
        // invisible.
        b.TwoSided = true;
        b.Turned([new(0.14f, 0.89f), new(0.27f, 1.06f), new(0.2f, 1.1f), new(0.05f, 1.02f)], 9);
        b.TwoSided = false;
        // Restored before the coins, so they are shaded like those on the other shapes.
        b.Smoothing = MeshBuilder.DefaultSmoothing;
        AddCoin(b, new Vector3(0f, 0.42f, -0.44f), 0.2f, upright: true);
        for (int i = 0; i < 5; i++)
        {
            // The 0.2 turns the ring of coins by a fifth of a step, 14.4 degrees, off the axes.
            Vector2 c = Circle(i + 0.2f, 5) * 0.62f;
            AddCoin(b, new Vector3(c.X, 0f, c.Y), 0.17f, upright: false);
        }
    }

    private static void Crate(MeshBuilder b)
    {
        b.Paint = new Paint(Color.Hex(0xc98a44));
        b.Box(new Vector3(0f, 0.5f, 0f), new Vector3(0.94f, 0.94f, 0.94f));
        b.Paint = new Paint(Color.Hex(0xa06a2e));
        // Each pass adds one beam in each of the three directions, so the four passes make all
        // twelve edges. In the third box, x chooses between bottom and top, and y between front
        // and back.
        for (int x = -1; x <= 1; x += 2)
        {
            for (int y = -1; y <= 1; y += 2)
            {
                b.Box(new Vector3(x * 0.46f, 0.5f + (y * 0.46f), 0f), new Vector3(0.13f, 0.13f, 1.06f));
                b.Box(new Vector3(x * 0.46f, 0.5f, y * 0.46f), new Vector3(0.13f, 1.05f, 0.13f));
                b.Box(new Vector3(0f, 0.5f + (x * 0.46f), y * 0.46f), new Vector3(1.05f, 0.13f, 0.13f));
            }
        }
        b.Paint = new Paint(Color.Hex(0xb47a38));
        b.Push(new Vector3(0f, 0.5f, -0.49f), roll: 45f);
        b.Box(Vector3.Zero, new Vector3(1.16f, 0.13f, 0.05f));
        b.Pop();
        AddCoin(b, new Vector3(0f, 0.5f, -0.5f), 0.21f, upright: true);
    }

    private static void Bottle(MeshBuilder b)
    {
        // The tilt applies to everything up to Pop, so new parts of the bottle belong before it.
        b.Push(new Vector3(0f, 0f, 0f), roll: 9f);
        b.Paint = new Paint(Color.Hex(0x1f7fe8), 0.9f);
        b.Turned([new(0f, 0f), new(0.26f, 0f), new(0.3f, 0.05f), new(0.3f, 0.3f)], 14);
        b.Paint = new Paint(Color.Hex(0xf4f6f8), 0.5f);
        b.Turned([new(0.303f, 0.3f), new(0.303f, 0.62f)], 14);
        b.Paint = new Paint(Color.Hex(0x1f7fe8), 0.9f);
        b.Turned([new(0.3f, 0.62f), new(0.3f, 0.74f), new(0.24f, 0.86f), new(0.11f, 0.94f)], 14);
        b.Paint = new Paint(Color.Hex(0xdfe6ec), 0.9f);
        b.Turned([new(0.11f, 0.93f), new(0.11f, 1.02f), new(0f, 1.04f)], 10);
        b.Paint = new Paint(Color.Hex(0xff5a2c), 0.5f);
        b.Box(new Vector3(0f, 1.08f, 0f), new Vector3(0.34f, 0.08f, 0.12f));
        b.Paint = new Paint(Color.Hex(0x2fd8ff), 0.3f, 0.3f);
        // The sign floats 12 millimetres in front of the label's radius of 0.303, so the curved
        // label doesn't cover it.
        b.Triangle(new Vector3(-0.12f, 0.36f, -0.315f), new Vector3(0f, 0.58f, -0.315f), new Vector3(0.12f, 0.36f, -0.315f));
        b.Pop();
    }

    private static void Diamond(MeshBuilder b)
    {
        b.Smoothing = 0f;
        // This hides the class's Sides of 24, so the diamond keeps eight facets.
        const int Sides = 8;
        // Each entry is a radius and a height. Four levels make three bands, so there is one
        // colour fewer. Where the radius is 0, the quads shrink to triangles and form a point.
        ReadOnlySpan<Vector2> levels = [new(0f, 0.06f), new(0.56f, 0.7f), new(0.36f, 0.98f), new(0f, 1f)];
        ReadOnlySpan<uint> colors = [0x1fb8e0, 0x5fe0ff, 0xbff6ff];
        for (int k = 1; k < levels.Length; k++)
        {
            for (int s = 0; s < Sides; s++)
            {
                Vector2 a = Circle(s, Sides);
                Vector2 c = Circle((s + 1) % Sides, Sides);
                // Every other facet is darkened to 0.82, so neighbouring facets stand apart.
                b.Paint = new Paint(Color.Hex(colors[k - 1]).Times(s % 2 == 0 ? 1f : 0.82f), 1f, 0.18f);
                Vector2 low = levels[k - 1];
                Vector2 high = levels[k];
                b.Quad(new Vector3(a.X * low.X, low.Y, a.Y * low.X), new Vector3(a.X * high.X, high.Y, a.Y * high.X), new Vector3(c.X * high.X, high.Y, c.Y * high.X), new Vector3(c.X * low.X, low.Y, c.Y * low.X));
            }
        }
    }

    private static void Can(MeshBuilder b)
    {
        b.Paint = new Paint(Color.Hex(0xe0282c), 0.6f);
        b.BevelledBox(new Vector3(0f, 0.46f, 0f), new Vector3(0.72f, 0.92f, 0.36f), 0.06f);
        // The handle ends at 0.9, just inside the can, whose top is at 0.92, so no gap shows.
        b.Tube([new(-0.22f, 0.9f, 0f), new(-0.22f, 1.06f, 0f), new(0.06f, 1.06f, 0f), new(0.06f, 0.9f, 0f)], 0.04f, 5);
        b.Paint = new Paint(Color.Hex(0xffc21c), 0.5f);
        b.Rod(new Vector3(0.24f, 0.88f, 0f), new Vector3(0.36f, 1.1f, 0f), 0.06f, 8);
        b.Paint = new Paint(Color.Hex(0xff8a6a), 0.3f);
        for (int i = -1; i <= 1; i += 2)
        {
            // The two passes cross the ribs, at 42 and -42 degrees, just in front of the can's
            // face at z = -0.18.
            b.Push(new Vector3(0f, 0.44f, -0.185f), roll: i * 42f);
            b.Box(Vector3.Zero, new Vector3(0.58f, 0.08f, 0.02f));
            b.Pop();
        }
    }

    private static void Pig(MeshBuilder b)
    {
        var pink = new Paint(Color.Hex(0xf08aa8), 0.5f);
        b.Paint = pink;
        b.Ball(new Vector3(0f, 0.56f, 0f), new Vector3(0.44f, 0.42f, 0.52f), 12, 9);
        b.Mirrored = true;
        b.Cylinder(new Vector3(0.2f, 0f, -0.24f), 0.09f, 0.1f, 0.28f, 8);
        b.Cylinder(new Vector3(0.2f, 0f, 0.24f), 0.09f, 0.1f, 0.28f, 8);
        // An ear is two triangles with opposite winding, one seen from the front and one from
        // behind.
        b.Triangle(new Vector3(0.12f, 0.84f, -0.34f), new Vector3(0.26f, 1.08f, -0.34f), new Vector3(0.34f, 0.8f, -0.3f));
        b.Triangle(new Vector3(0.34f, 0.8f, -0.28f), new Vector3(0.26f, 1.08f, -0.32f), new Vector3(0.12f, 0.84f, -0.3f));
        b.Paint = 0x2a2230;
        b.Ball(new Vector3(0.16f, 0.68f, -0.44f), new Vector3(0.045f), 6, 4);
        b.Ball(new Vector3(0.05f, 0.52f, -0.64f), new Vector3(0.024f), 5, 3);
        // The snout and the coin sit in the middle, so they must not be mirrored.
        b.Mirrored = false;
        b.Paint = new Paint(Color.Hex(0xe0688c), 0.5f);
        // Turned first, then moved: the snout reaches from z = -0.46 to -0.62, where the nostrils
        // sit.
        b.Push(Matrix4x4.CreateRotationX(-MathF.PI / 2f) * Matrix4x4.CreateTranslation(0f, 0.52f, -0.46f));
        b.Cylinder(Vector3.Zero, 0.14f, 0.13f, 0.16f, 10);
        b.Pop();
        AddCoin(b, new Vector3(0f, 1.06f, 0.03f), 0.18f, upright: true);
    }

    private static void Gift(MeshBuilder b)
    {
        b.Paint = new Paint(Color.Hex(0xe82f5c), 0.4f);
        b.BevelledBox(new Vector3(0f, 0.3f, 0f), new Vector3(0.7f, 0.6f, 0.7f), 0.04f);
        b.Paint = new Paint(Color.Hex(0xfff0d8), 0.5f);
        // The ribbons are 2 centimetres larger than the box, so they stand out by one on each side
        // and aren't hidden in it.
        b.Box(new Vector3(0f, 0.3f, 0f), new Vector3(0.16f, 0.62f, 0.72f));
        b.Box(new Vector3(0f, 0.3f, 0f), new Vector3(0.72f, 0.62f, 0.16f));
        uint[] colors = [0xf04a6a, 0xf2b42c, 0x2f9fe8];
        for (int i = 0; i < 3; i++)
        {
            // The middle balloon flies 0.34 higher, at 2.44, and the outer two a little nearer.
            // With its half height of 0.4, the gift reaches 2.84 metres.
            var at = new Vector3((i - 1) * 0.46f, 2.1f + (i == 1 ? 0.34f : 0f), i == 1 ? 0f : -0.1f);
            b.Paint = new Paint(Color.Hex(colors[i]), 0.9f);
            b.Ball(at, new Vector3(0.32f, 0.4f, 0.32f), 10, 8);
            b.Paint = 0xf4f0e6;
            // Each string runs from the top of the box to the lowest point of its balloon.
            b.Rod(new Vector3(0f, 0.6f, 0f), at - new Vector3(0f, 0.4f, 0f), 0.012f, 3);
        }
    }

    private static void Cone(MeshBuilder b)
    {
        b.Paint = new Paint(Color.Hex(0xff6a1c), 0.2f);
        b.BevelledBox(new Vector3(0f, 0.04f, 0f), new Vector3(0.6f, 0.08f, 0.6f), 0.02f);
        // The cone is split only to change colour. Each band starts with the radius and height
        // where the last one ended, such as 0.16 at 0.32, or a gap would open.
        b.Turned([new(0.22f, 0.08f), new(0.16f, 0.32f)], 10);
        b.Paint = new Paint(Color.Hex(0xfaf6ec), 0.3f);
        b.Turned([new(0.16f, 0.32f), new(0.1f, 0.56f)], 10);
        b.Paint = new Paint(Color.Hex(0xff6a1c), 0.2f);
        b.Turned([new(0.1f, 0.56f), new(0.04f, 0.8f), new(0f, 0.81f)], 10);
    }
}
