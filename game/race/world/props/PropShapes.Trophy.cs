/*
 * Adds the shapes of the trophy's two parts to PropShapes, which finds them under "float" and
 * "cup". Get hands each method a new builder and turns the result into a mesh, so the methods only
 * add shapes. Prop.CreateTrophy then sets the cup on the float with FloatHeight.
 */
using System;
using System.Numerics;
using Engine;

/// <content>The trophy: a cup on a carnival float.</content>
public static partial class PropShapes
{
    /// <summary>Where the cup stands on its float.</summary>
    public const float FloatHeight = 1.16f;

    /// <summary>
    /// All the rings of the float share this number, so their corners line up where one colour ends
    /// and the next begins.
    /// </summary>
    private const int Sides = 24;

    private static void Float(MeshBuilder b)
    {
        var red = new Paint(Color.Hex(0xe0182c), 0.5f);
        b.Paint = red;
        b.Turned([new(0f, 0.16f), new(2.05f, 0.16f), new(2.1f, 0.22f), new(2.1f, 0.66f)], Sides);
        b.Paint = Gold;
        b.Turned([new(2.12f, 0.66f), new(2.14f, 0.7f), new(2.06f, 0.74f)], Sides);
        b.Paint = new Paint(Color.Hex(0xf05a72), 0.4f);
        b.Turned([new(2.06f, 0.73f), new(1.5f, 0.73f)], Sides);
        b.Paint = red;
        b.Turned([new(1.5f, 0.73f), new(1.5f, 1.08f)], Sides);
        b.Paint = Gold;
        b.Turned([new(1.52f, 1.08f), new(1.53f, 1.12f), new(1.44f, 1.15f)], Sides);
        b.Paint = new Paint(Color.Hex(0xf4e8d8), 0.3f);
        // The deck rises from 1.14 at its edge to 1.15 in the middle, just under FloatHeight.
        // Raise both together, or the cup sinks in or hovers.
        b.Turned([new(1.44f, 1.14f), new(0f, 1.15f)], Sides);
        for (int i = 0; i < 16; i++)
        {
            // The radius equals that of the wall, so half of each bulb sticks out. Sixteen is
            // even, so the two colours alternate without a break all the way round.
            Vector2 c = Circle(i, 16) * 2.1f;
            b.Paint = new Paint(Color.Hex(i % 2 == 0 ? 0xfff6dcu : 0xffc93cu), 0f, 0.8f);
            b.Ball(new Vector3(c.X, 0.44f, c.Y), new Vector3(0.075f), 6, 4);
        }
        b.Mirrored = true;
        b.Paint = 0x202226;
        // The left matrix applies first: the cylinder is laid along x and then moved to its place.
        // In the other order, the turn would swing the offset round as well.
        b.Push(Matrix4x4.CreateRotationZ(-MathF.PI / 2f) * Matrix4x4.CreateTranslation(1.72f, 0.3f, -1f));
        b.Cylinder(Vector3.Zero, 0.3f, 0.3f, 0.28f, 12);
        b.Pop();
        b.Paint = Gold;
        b.Rod(new Vector3(1.78f, 0.7f, 0f), new Vector3(1.78f, 3.1f, 0f), 0.045f, 6);
        b.Ball(new Vector3(1.78f, 3.14f, 0f), new Vector3(0.08f), 7, 5);
        b.Mirrored = false;
        b.TwoSided = true;
        b.Paint = new Paint(Color.Hex(0xf0506c), 0.1f, 0.1f);
        b.Triangle(new Vector3(-1.78f, 3.05f, 0f), new Vector3(-1.78f, 2.45f, 0f), new Vector3(-2.7f, 2.78f, 0f));
        b.Paint = new Paint(Color.Hex(0x2f9fe8), 0.1f, 0.1f);
        b.Triangle(new Vector3(1.78f, 3.05f, 0f), new Vector3(2.7f, 2.78f, 0f), new Vector3(1.78f, 2.45f, 0f));
        b.TwoSided = false;
    }

    private static void Cup(MeshBuilder b)
    {
        b.Paint = new Paint(Color.Hex(0x7a3f2c), 0.5f);
        b.Turned([new(0.66f, 0f), new(0.62f, 0.14f), new(0.54f, 0.14f), new(0.44f, 0.72f), new(0f, 0.73f)], 8);
        b.Paint = Gold;
        b.Box(new Vector3(0f, 0.4f, -0.5f), new Vector3(0.44f, 0.24f, 0.06f));
        b.Turned(
        [
            new(0.36f, 0.73f), new(0.32f, 0.84f), new(0.14f, 0.94f), new(0.11f, 1.12f), new(0.2f, 1.24f), new(0.44f, 1.36f), new(0.74f, 1.66f),
            new(0.92f, 2.1f), new(0.98f, 2.62f), new(1.04f, 2.7f), new(1.02f, 2.76f),
        ], 22);
        b.Paint = new Paint(Color.Hex(0xc8860f), 0.8f);
        // The inside of the bowl is a separate shape so that it can be darker; it starts at the
        // rim's radius, 1.02, to leave no gap.
        b.Turned([new(1.02f, 2.75f), new(0.9f, 2.68f), new(0.7f, 2.1f), new(0f, 1.9f)], 22);
        b.Paint = Gold;
        b.Mirrored = true;
        b.Tube([new(0.84f, 1.72f, 0f), new(1.2f, 1.72f, 0f), new(1.48f, 1.98f, 0f), new(1.5f, 2.3f, 0f), new(1.3f, 2.52f, 0f), new(0.96f, 2.5f, 0f)], 0.075f, 8);
        // The star crosses the middle, so mirroring would lay a second one over it.
        b.Mirrored = false;
        b.Paint = new Paint(Color.Hex(0xfff4cc), 0.6f, 0.35f);
        Span<Vector3> star = stackalloc Vector3[10];
        for (int i = 0; i < 10; i++)
        {
            float r = i % 2 == 0 ? 0.3f : 0.13f;
            float angle = MathF.PI * i / 5f;
            float y = 2.12f + (MathF.Cos(angle) * r);
            // The star leans with the wall of the bowl: its top tip, at y = 2.42, lies at z =
            // -1.006, and its middle height at -0.97.
            star[i] = new Vector3(MathF.Sin(angle) * r, y, -0.97f - ((y - 2.12f) * 0.12f));
        }
        // The middle lies 6 centimetres in front of the star's plane, which gives it facets. The
        // remainder joins point 9 to point 0.
        for (int i = 0; i < 10; i++)
            b.Triangle(new Vector3(0f, 2.12f, -1.03f), star[i], star[(i + 1) % 10]);
    }
}
