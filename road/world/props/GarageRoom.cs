/*
 * Makes the meshes that GarageStage puts on its renderers: room and table twice, upright and
 * flipped below the floor, and the floor once. BuildRoom lays the back wall, then passes one
 * MeshBuilder through the Add methods, which set a paint before the shapes that use it. One Random
 * goes from the wall to the window and on to the shelves, so the order of these steps decides how
 * they look. The camera stands at negative Z, so what has the smaller Z is in front.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>Builds the room of the garage: window over the evening city, shelves, neon, and the turntable.</summary>
public static class GarageRoom
{
    /// <summary>
    /// BuildTable also uses the fixed radius 1.9, so this must stay above 2.36, or its inner bands
    /// would cross.
    /// </summary>
    public const float TableRadius = 3.05f;

    /// <summary>The height of the turntable, on which the car stands.</summary>
    public const float TableHeight = 0.34f;

    /// <summary>
    /// The window and the sign move with this value; the shelves and tools have a Z of their own
    /// and do not.
    /// </summary>
    private const float Back = 7f;

    public static Mesh BuildRoom()
    {
        var b = new MeshBuilder();
        // The seed must be fixed: GarageStage builds the room twice, and with different dice the
        // reflection would not match the room.
        var dice = new Random(3);
        for (int x = -5; x < 5; x++)
        {
            for (int y = 0; y < 7; y++)
            {
                b.Paint = new Paint(Color.Hex(0x4a4280).Times(0.92f + (dice.NextSingle() * 0.16f)), 0.1f);
                b.Front(x * 2.4f, (x + 1) * 2.4f, y * 1.9f, (y + 1) * 1.9f, Back);
            }
        }
        AddWindow(b, dice);
        AddShelves(b, dice);
        AddTools(b);
        AddSign(b);
        return b.Build("garage");
    }

    public static Mesh BuildTable()
    {
        var b = new MeshBuilder();
        const int Sides = 40;
        b.Paint = new Paint(Color.Hex(0x1fd8f0), 0f, 1.1f);
        // Each band starts at the radius and height where the one before it ends. If an edge moves
        // in one call, it must move in its neighbour too, or a slit opens.
        b.Turned([new(TableRadius, 0.02f), new(TableRadius, 0.1f)], Sides);
        b.Paint = new Paint(Color.Hex(0x2a2c48), 0.4f);
        b.Turned([new(TableRadius, 0.1f), new(TableRadius, 0.17f)], Sides);
        b.Paint = new Paint(Color.Hex(0xd8d8f0), 0.6f);
        b.Turned([new(TableRadius, 0.17f), new(TableRadius, 0.3f), new(TableRadius - 0.06f, TableHeight), new(TableRadius - 0.34f, TableHeight)], Sides);
        b.Paint = new Paint(Color.Hex(0xf2c860), 0.6f);
        b.Turned([new(TableRadius - 0.34f, TableHeight), new(TableRadius - 0.46f, TableHeight)], Sides);
        b.Paint = new Paint(Color.Hex(0x8a9ccc), 0.6f);
        b.Turned([new(TableRadius - 0.46f, TableHeight), new(1.9f, TableHeight)], Sides);
        b.Paint = new Paint(Color.Hex(0x94a6d6), 0.6f);
        b.Turned([new(1.9f, TableHeight), new(0f, TableHeight)], Sides);
        return b.Build("turntable");
    }

    /// <summary>The floor is transparent: a mirrored copy of the room below it looks like a reflection.</summary>
    public static Mesh BuildFloor()
    {
        var b = new MeshBuilder();
        for (int x = -4; x < 4; x++)
        {
            for (int z = -5; z < 3; z++)
            {
                // For negative sums the remainder is 0 or -1, so comparing with 0 keeps the two
                // colours alternating across the middle.
                b.Paint = new Paint(Color.Hex((x + z) % 2 == 0 ? 0x5a6a98u : 0x62729fu, 0.74f), 0.5f);
                b.Floor(x * 3f, (x + 1) * 3f, z * 3f, (z + 1) * 3f, 0f);
            }
        }
        return b.Build("garage floor");
    }

    private static void AddWindow(MeshBuilder b, Random dice)
    {
        // The layers lie slightly apart, as surfaces in one plane would flicker: wall at 7, sky at
        // 6.96, houses at 6.94, their lit windows at 6.93, and the frame in front.
        const float Z = Back - 0.04f;
        ReadOnlySpan<uint> sky = [0xff9a6a, 0xe87a7a, 0xb0609a, 0x8a52b0, 0x6a44b4, 0x5038b0];
        for (int i = 0; i < sky.Length; i++)
        {
            float low = 0.6f + (i * 0.9f);
            b.Paint = new Paint(Color.Hex(sky[i]), 0f, 0.85f);
            b.Front(-2.7f, 2.7f, low, low + 0.9f, Z);
        }
        float x = -2.7f;
        while (x < 2.4f)
        {
            // The last house is cut off at 2.7, the edge of the sky. As x is below 2.4 here, at
            // least 0.3 remains.
            float wide = MathF.Min(0.55f + (dice.NextSingle() * 0.4f), 2.7f - x);
            float high = 1.6f + (dice.NextSingle() * 2f);
            b.Paint = new Paint(Color.Hex(0x221a52), 0f, 0.75f);
            b.Front(x, x + wide, 0.6f, 0.6f + high, Z - 0.02f);
            b.Paint = new Paint(Color.Hex(0xffd98a), 0f, 1f);
            // The roof is at 0.6 + high, and this limit keeps the windows under it: a high of 1.6
            // gives rows at 0.8, 1.2 and 1.6 below a roof at 2.2.
            for (float y = 0.8f; y < high + 0.3f; y += 0.4f)
            {
                if (dice.Next(2) == 0)
                    continue;
                float at = x + (wide * (0.25f + (dice.NextSingle() * 0.5f)));
                b.Box(new Vector3(at, y, Z - 0.03f), new Vector3(0.11f, 0.15f, 0.01f));
            }
            x += wide + 0.03f;
        }
        b.Paint = new Paint(Color.Hex(0x16162a), 0.3f);
        for (int i = -1; i <= 1; i++)
            b.Box(new Vector3(i * 2.78f, 3.25f, Z - 0.06f), new Vector3(i == 0 ? 0.12f : 0.22f, 5.6f, 0.16f));
        for (int i = 0; i < 4; i++)
            b.Box(new Vector3(0f, 0.55f + (i * 1.8f), Z - 0.06f), new Vector3(5.6f, i is 0 or 3 ? 0.2f : 0.1f, 0.16f));
    }

    private static void AddShelves(MeshBuilder b, Random dice)
    {
        uint[] colors = [0x2f7fd8, 0xc0302c, 0x2a8a6a, 0xe8eaf0, 0x1fb8e0, 0x8a94b0];
        for (int side = -1; side <= 1; side += 2)
        {
            b.Paint = new Paint(Color.Hex(0x4a5078), 0.3f);
            b.Box(new Vector3(side * 3.3f, 3.2f, 6.1f), new Vector3(0.12f, 6.4f, 0.3f));
            for (int row = 0; row < 4; row++)
            {
                float y = 1.1f + (row * 1.45f);
                b.Paint = new Paint(Color.Hex(0xb87a44), 0.1f);
                b.Box(new Vector3(side * 4.7f, y, 6.2f), new Vector3(3f, 0.1f, 1f));
                for (int i = 0; i < 3; i++)
                {
                    b.Paint = new Paint(Color.Hex(colors[dice.Next(colors.Length)]), 0.4f);
                    // This point is on top of the board. A cylinder stands on it, but a box is
                    // placed by its middle, hence the 0.28 added below.
                    var at = new Vector3(side * (3.75f + (i * 0.78f)), y + 0.05f, 6.1f);
                    if (dice.Next(2) == 0)
                        b.Cylinder(at, 0.2f, 0.2f, 0.6f, 12);
                    else
                        b.BevelledBox(at + new Vector3(0f, 0.28f, 0f), new Vector3(0.56f, 0.54f, 0.5f), 0.06f);
                }
            }
        }
    }

    private static void AddTools(MeshBuilder b)
    {
        b.Paint = new Paint(Color.Hex(0x8a1f34), 0.5f);
        b.BevelledBox(new Vector3(-4.4f, 1f, 4.6f), new Vector3(1.7f, 2f, 1f), 0.05f);
        for (int i = 0; i < 5; i++)
        {
            b.Paint = new Paint(Color.Hex(0x6a1428), 0.5f);
            // The front of the cabinet is at 4.1, the drawers reach 4.07 and the handles 4.025, so
            // each stands out from what is behind it.
            b.Box(new Vector3(-4.4f, 0.3f + (i * 0.38f), 4.09f), new Vector3(1.56f, 0.33f, 0.04f));
            b.Paint = new Paint(Color.Hex(0xc8d0e0), 0.8f);
            b.Box(new Vector3(-4.4f, 0.36f + (i * 0.38f), 4.05f), new Vector3(0.6f, 0.05f, 0.05f));
        }
        for (int side = -1; side <= 1; side += 2)
        {
            b.Push(new Vector3(side * 3.7f, 0f, 5.4f));
            for (int i = 0; i < 4; i++)
            {
                float y = i * 0.42f;
                b.Paint = new Paint(Color.Hex(0x202230), 0.2f);
                // Each ring is 0.4 high and the next starts 0.42 further up, which leaves a thin
                // gap in the stack.
                b.Turned([new(0.3f, y), new(0.62f, y + 0.05f), new(0.66f, y + 0.2f), new(0.62f, y + 0.38f), new(0.3f, y + 0.4f)], 16);
            }
            b.Pop();
        }
        b.Paint = new Paint(Color.Hex(0x1f62c8), 0.6f);
        b.Cylinder(new Vector3(4.3f, 0f, 3.9f), 0.58f, 0.58f, 1.6f, 16);
        b.Paint = new Paint(Color.Hex(0xf0e8dc), 0.4f);
        b.Cylinder(new Vector3(4.3f, 0.6f, 3.9f), 0.59f, 0.59f, 0.42f, 16);
    }

    /// <summary>A winged wheel in neon.</summary>
    private static void AddSign(MeshBuilder b)
    {
        // GarageStage hangs a coloured light at the same height of 7.5, so move both together.
        var centre = new Vector3(0f, 7.5f, Back - 0.15f);
        var pink = new Paint(Color.Hex(0xff4fd0), 0f, 1.2f);
        var blue = new Paint(Color.Hex(0x1fe8ff), 0f, 1.2f);
        b.Paint = blue;
        const int Sides = 16;
        for (int i = 0; i < Sides; i++)
            Bar(At(i, Sides, 0.92f), At(i + 1, Sides, 0.92f));
        b.Paint = pink;
        // 1.25 of 5 steps is a quarter turn, so the first spoke points straight up.
        for (int i = 0; i < 5; i++)
            Bar(new Vector3(0f, 0f, 0f), At(i + 1.25f, 5f, 0.66f));
        // From here each bar also appears on the other side of X = 0, so only the right wing is
        // listed. The two wings fit the wheel only while centre.X is 0.
        b.Mirrored = true;
        Bar(new Vector3(1.15f, 0.25f, 0f), new Vector3(3.7f, 0.95f, 0f));
        Bar(new Vector3(3.7f, 0.95f, 0f), new Vector3(2.3f, -0.6f, 0f));
        Bar(new Vector3(1.15f, -0.7f, 0f), new Vector3(2.3f, -0.15f, 0f));
        b.Paint = blue;
        Bar(new Vector3(1.15f, -0.2f, 0f), new Vector3(3f, 0.42f, 0f));
        b.Mirrored = false;

        static Vector3 At(float step, float steps, float radius) => new(MathF.Cos(2f * MathF.PI * step / steps) * radius, MathF.Sin(2f * MathF.PI * step / steps) * radius, 0f);

        void Bar(Vector3 from, Vector3 to) => b.Rod(centre + from, centre + to, 0.065f, 5);
    }
}
