/*
 * Builds the safe on a truck's load bed, with gilded edges, a door at the back, a coin on each
 * side, lamps and loose notes on top. AddVault works out the box and calls the others. AddSafeDoor
 * and AddCoin model their part lying flat around the origin, with y as the outward direction, and
 * rely on the matrix AddVault has pushed to stand it against a wall.
 */
using System;
using System.Numerics;

/// <content>The load of the cash truck: a safe that overflows with money.</content>
public sealed partial class CarSculptor
{
    private void AddVault()
    {
        float from = Tail + 0.02f;
        float to = 0.235f * shape.HalfLength;
        float half = (shape.Size.X * 0.5f) - 0.02f;
        float low = Belt(0f) - 0.02f;
        float high = shape.Size.Y;
        var centre = new Vector3(0f, (low + high) / 2f, (from + to) / 2f);
        var size = new Vector3(half * 2f, high - low, to - from);
        b.Paint = Body;
        b.Box(centre, size);
        AddGoldenEdges(centre, size);
        // Turning by -90 degrees about x sends local y to -z, so the door faces backwards.
        b.Push(Matrix4x4.CreateRotationX(-MathF.PI / 2f) * Matrix4x4.CreateTranslation(0f, centre.Y, from));
        AddSafeDoor();
        b.Pop();

        b.Mirrored = true;
        // Turning about z sends local y to +x, out of the side; mirroring supplies the other coin.
        b.Push(Matrix4x4.CreateRotationZ(-MathF.PI / 2f) * Matrix4x4.CreateTranslation(half, centre.Y, centre.Z));
        AddCoin();
        b.Pop();
        b.Paint = Amber;
        b.Cylinder(new Vector3(half - 0.3f, high, to - 0.25f), 0.1f, 0.08f, 0.16f, isFar ? 5 : 10);
        // Mirroring ends before the notes, or each would get a twin and the scatter would look
        // symmetrical.
        b.Mirrored = false;
        AddNotes(new Vector3(0f, high, centre.Z));
    }

    private void AddGoldenEdges(Vector3 centre, Vector3 size)
    {
        const float Edge = 0.09f;
        b.Paint = Gold;
        for (int side = -1; side <= 1; side += 2)
        {
            for (int other = -1; other <= 1; other += 2)
            {
                // Four passes with three boxes give the twelve edges. Adding Edge to the length
                // fills the corners where bars meet.
                b.Box(centre + new Vector3(side * size.X / 2f, 0f, other * size.Z / 2f), new Vector3(Edge, size.Y + Edge, Edge));
                b.Box(centre + new Vector3(side * size.X / 2f, other * size.Y / 2f, 0f), new Vector3(Edge, Edge, size.Z + Edge));
                b.Box(centre + new Vector3(0f, side * size.Y / 2f, other * size.Z / 2f), new Vector3(size.X + Edge, Edge, Edge));
            }
        }
    }

    /// <summary>A round door with bolts and a wheel, lying on its back.</summary>
    private void AddSafeDoor()
    {
        int sides = isFar ? 8 : 22;
        b.Paint = Steel;
        b.Cylinder(new Vector3(0f, -0.02f, 0f), 0.74f, 0.72f, 0.08f, sides);
        b.Paint = Fixed(0xdce3ea, 0.8f);
        b.Cylinder(new Vector3(0f, 0.05f, 0f), 0.6f, 0.58f, 0.04f, sides);
        if (isFar)
            return;
        b.Paint = Fixed(0x7d8794, 0.6f);
        for (int i = 0; i < 10; i++)
        {
            // At radius 0.66 the bolts lie on the outer ring, between the inner plate at 0.6 and
            // the rim.
            Vector2 c = Circle(i, 10) * 0.66f;
            b.Cylinder(new Vector3(c.X, 0.05f, c.Y), 0.035f, 0.03f, 0.03f, 5);
        }
        b.Paint = Gold;
        for (int i = 0; i < 5; i++)
        {
            // The added 0.25 turns the five spokes by a quarter step, 18 degrees.
            Vector2 c = Circle(i + 0.25f, 5);
            b.Rod(new Vector3(0f, 0.13f, 0f), new Vector3(c.X * 0.36f, 0.13f, c.Y * 0.36f), 0.03f, 5);
            b.Ball(new Vector3(c.X * 0.37f, 0.13f, c.Y * 0.37f), new Vector3(0.055f), 6, 4);
        }
        b.Cylinder(new Vector3(0f, 0.08f, 0f), 0.11f, 0.09f, 0.09f, 10);
    }

    private void AddCoin()
    {
        int sides = isFar ? 7 : 18;
        b.Paint = Gold;
        b.Cylinder(Vector3.Zero, 0.48f, 0.46f, 0.05f, sides);
        b.Paint = Fixed(0xd99a1c, 1f);
        b.Cylinder(new Vector3(0f, 0.04f, 0f), 0.37f, 0.36f, 0.03f, sides);
        if (isFar)
            return;
        b.Paint = Gold;
        b.Box(new Vector3(0f, 0.08f, 0f), new Vector3(0.5f, 0.03f, 0.07f));
        b.Box(new Vector3(0.11f, 0.08f, 0f), new Vector3(0.07f, 0.03f, 0.3f));
        b.Box(new Vector3(-0.11f, 0.08f, 0f), new Vector3(0.07f, 0.03f, 0.3f));
    }

    /// <summary>Bank notes that lie about on the roof.</summary>
    private void AddNotes(Vector3 roof)
    {
        // A fixed seed scatters the notes the same way at each build.
        uint seed = 7;
        // Relies on uint arithmetic wrapping round. The shift keeps 24 bits, so dividing by 2^24
        // gives 0 up to but not including 1.
        float Next() => ((seed = (seed * 1664525u) + 1013904223u) >> 8) / 16777216f;
        for (int i = 0; i < (isFar ? 6 : 22); i++)
        {
            // Each note uses six numbers in a fixed order, so far cars show the same first six
            // notes as near ones. An extra call would move the later notes.
            var at = new Vector3((Next() - 0.5f) * 1.1f, roof.Y + 0.04f + (Next() * 0.12f), roof.Z + ((Next() - 0.5f) * 1.5f));
            b.Push(at, Next() * 180f, (Next() - 0.5f) * 40f, (Next() - 0.5f) * 30f);
            b.Paint = Fixed(i % 3 == 0 ? 0x9fe0a8u : 0x6fc486u, 0.1f);
            b.Box(Vector3.Zero, new Vector3(0.34f, 0.02f, 0.17f));
            b.Pop();
        }
    }
}
