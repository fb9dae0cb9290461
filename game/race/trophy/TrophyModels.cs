/*
 * Builds the trophy's meshes in code, one per public method. Each method makes its own
 * MeshBuilder, adds shapes and ends with Build, so nothing is cached and each call makes a new
 * mesh. Paint, Mirrored and TwoSided stay in force until they are set again, so the order of the
 * lines decides which shapes they affect. The road lies at y = 0, and negative z is the side that
 * an approaching player sees.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>Shapes of the trophy: the cup, the vehicle that carries it, and the arrow on the road.</summary>
public static class TrophyModels
{
    private static readonly Paint gold = new(Color.Hex(0xffc21a), 0.95f, 0.12f);
    private static readonly Paint red = new(Color.Hex(0xe8213c), 0.5f);
    private static readonly Paint cream = new(Color.Hex(0xfff2dc), 0.3f);

    /// <summary>3.2 metres high, standing on its origin.</summary>
    public static Mesh Cup()
    {
        var b = new MeshBuilder { Smoothing = 30f };
        b.Paint = 0x8a4a2a;
        b.Turned([new(0f, 0f), new(0.72f, 0f), new(0.72f, 0.16f), new(0.56f, 0.22f), new(0.5f, 0.72f), new(0f, 0.72f)], 8);
        b.Paint = gold;
        b.Box(new Vector3(0f, 0.44f, -0.54f), new Vector3(0.46f, 0.22f, 0.06f));
        // The profile climbs the outside to the rim at 3.2, then turns inwards and runs down to
        // the axis at 1.7, so the bowl is hollow but has a floor.
        b.Turned(
            [
                new(0.36f, 0.72f), new(0.3f, 0.86f), new(0.14f, 1f), new(0.14f, 1.22f), new(0.26f, 1.34f), new(0.62f, 1.6f), new(0.88f, 2.1f),
                new(0.98f, 3.08f), new(1.05f, 3.1f), new(1.05f, 3.2f), new(0.93f, 3.2f), new(0.82f, 2.2f), new(0f, 1.7f),
            ],
            14);
        b.Mirrored = true;
        b.Tube([new(0.94f, 2.9f, 0f), new(1.34f, 2.94f, 0f), new(1.5f, 2.66f, 0f), new(1.4f, 2.24f, 0f), new(1.12f, 1.98f, 0f), new(0.82f, 1.96f, 0f)], 0.09f, 7);
        b.Mirrored = false;
        // The with expression makes a copy, so the shared cream that Wagon uses keeps its own
        // glow.
        b.Paint = cream with { Glow = 0.35f };
        Star(b, new Vector3(0f, 2.5f, -0.98f), 0.36f);
        Star(b, new Vector3(0f, 2.5f, 0.98f), 0.36f);
        return b.Build("Cup");
    }

    /// <summary>Two round steps on wheels, with bulbs along the edge and a flag on either side.</summary>
    public static Mesh Wagon()
    {
        var b = new MeshBuilder { Smoothing = 26f };
        const float Wide = 1.72f;
        b.Paint = red;
        b.Cylinder(new Vector3(0f, 0.34f, 0f), Wide, Wide, 0.52f, 20);
        b.Cylinder(new Vector3(0f, 0.86f, 0f), 1.24f, 1.24f, 0.34f, 18);
        b.Paint = gold;
        // The gold bands straddle the edges of the steps: the lower step ends at 0.34 + 0.52 =
        // 0.86, and this band runs from 0.8 to 0.89.
        b.Cylinder(new Vector3(0f, 0.8f, 0f), Wide + 0.05f, Wide + 0.05f, 0.09f, 20);
        b.Cylinder(new Vector3(0f, 1.14f, 0f), 1.28f, 1.28f, 0.08f, 18);
        b.Paint = cream;
        b.Cylinder(new Vector3(0f, 1.2f, 0f), 1.16f, 1.16f, 0.04f, 18);
        for (int i = 0; i < 16; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 16f);
            b.Paint = new Paint(Color.Hex(i % 2 == 0 ? 0xfff6d8u : 0xffc21au), 0f, 1f);
            b.Ball(new Vector3(sin * (Wide + 0.02f), 0.58f, cos * (Wide + 0.02f)), new Vector3(0.09f), 6, 4);
        }
        b.Mirrored = true;
        b.Paint = 0x202226;
        foreach (float z in (ReadOnlySpan<float>)[-0.8f, 0.8f])
        {
            // The roll lays the cylinder on its side. Its centre is as high as its radius, 0.32,
            // so the wheel just touches the road.
            b.Push(new Vector3(1.1f, 0.32f, z), roll: -90f);
            b.Cylinder(Vector3.Zero, 0.32f, 0.32f, 0.3f, 12);
            b.Pop();
        }
        b.Paint = gold;
        b.Rod(new Vector3(1.5f, 0.8f, 0f), new Vector3(1.5f, 3.1f, 0f), 0.04f, 6);
        b.Ball(new Vector3(1.5f, 3.14f, 0f), new Vector3(0.08f), 7, 5);
        // The flags differ in colour, so each is built by itself. TwoSided keeps these single
        // triangles visible from behind.
        b.Mirrored = false;
        b.TwoSided = true;
        b.Paint = new Paint(Color.Hex(0xff4f7a), 0f, 0.2f);
        b.Triangle(new Vector3(-1.5f, 3.05f, 0f), new Vector3(-2.3f, 2.78f, 0f), new Vector3(-1.5f, 2.5f, 0f));
        b.Paint = new Paint(Color.Hex(0x2f9bff), 0f, 0.2f);
        b.Triangle(new Vector3(1.5f, 3.05f, 0f), new Vector3(2.3f, 2.78f, 0f), new Vector3(1.5f, 2.5f, 0f));
        return b.Build("Wagon");
    }

    /// <summary>A chevron flat on the road, pointing ahead.</summary>
    public static Mesh Arrow()
    {
        const float Half = 1.15f;
        const float Thick = 0.85f;
        var b = new MeshBuilder { Paint = new Paint(Color.Hex(0xffd23a), 0f, 0.85f) };
        for (int side = -1; side <= 1; side += 2)
        {
            Vector3 tip = new(0f, 0f, 0.9f);
            Vector3 end = new(side * Half, 0f, 0f);
            Vector3 back = new(0f, 0f, -Thick);
            // The two arms list their corners in different orders so that both face upwards; with
            // one order for both, one arm would face the ground.
            if (side < 0)
                b.Quad(end + back, end, tip, tip + back);
            else
                b.Quad(tip + back, tip, end, end + back);
        }
        return b.Build("Arrow");
    }

    private static void Star(MeshBuilder b, Vector3 middle, float radius)
    {
        // The sign pushes the star's middle away from the cup and selects the winding below, so
        // the front and the back star both face outwards.
        float outwards = MathF.Sign(middle.Z);
        for (int i = 0; i < 10; i++)
        {
            Vector3 a = Point(i);
            Vector3 c = Point(i + 1);
            Vector3 top = middle + new Vector3(0f, 0f, outwards * 0.12f);
            if (outwards < 0f)
                b.Triangle(top, a, c);
            else
                b.Triangle(top, c, a);
        }

        Vector3 Point(int i)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 10f);
            // Even points lie on the radius and odd ones at 0.45 of it, 0.162 for a radius of
            // 0.36, which gives five tips with the first one straight up.
            return middle + (new Vector3(sin, cos, 0f) * (i % 2 == 0 ? radius : radius * 0.45f));
        }
    }
}
