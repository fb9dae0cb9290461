/*
 * Makes the meshes of a piece of road that runs from z = 0 to z = Length with its middle at x = 0.
 * BuildRoad lays shaded asphalt and then repairs, BuildFarRoad a plain version, and BuildMarkings
 * the paint as a mesh of its own. The layers are kept apart by height: asphalt at 0, repairs at
 * 0.01 and markings at 0.02. Long shapes are cut into Steps sections, so that they can follow a
 * bend together.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>Builds 100 metres of four-lane road: asphalt with its wear, and the markings on it.</summary>
public static class RoadSurface
{
    public const float Length = 100f;
    /// <summary>
    /// Two lanes of 3.5 to each side make 7, where the outer lines lie. The asphalt goes on to
    /// Edge. A change of Lane needs a change here too.
    /// </summary>
    public const float HalfWidth = 7f;
    public const float Edge = 8.3f;
    public const float Lane = 3.5f;

    /// <summary>The number of sections along a piece. Longer ones would be visibly straight on a bent road.</summary>
    public const int Steps = 15;

    private const float Step = Length / Steps;

    private static readonly Color asphalt = Color.Hex(0x70747e);

    /// <summary>
    /// Collects columns of x and brightness from left to right and stretches them over each
    /// section. The variant seeds only the repairs, the tracks are the same in all variants.
    /// </summary>
    public static Mesh BuildRoad(int variant)
    {
        var b = new MeshBuilder();
        var dice = new Random(variant + 3);
        float[] columns = new float[2 + (4 * 8) + 1];
        float[] shades = new float[columns.Length];
        int count = 0;
        // Columns must be added in rising order of x, because each strip spans a column and the
        // one before it.
        Add(-Edge, 0.93f);
        for (int lane = 0; lane < 4; lane++)
        {
            // Wheels polish two dark tracks into each lane.
            float middle = (lane - 1.5f) * Lane;
            Add(middle - 1.72f, 1f);
            Add(middle - 1.3f, 1f);
            Add(middle - 0.85f, 0.89f);
            Add(middle - 0.4f, 0.99f);
            Add(middle + 0.4f, 0.99f);
            Add(middle + 0.85f, 0.89f);
            Add(middle + 1.3f, 1f);
            Add(middle + 1.72f, 1f);
        }
        Add(Edge, 0.93f);
        for (int i = 0; i < Steps; i++)
        {
            // Runs to count and not to the length of the array: 34 columns are added, but the
            // array holds 35, and an empty one would pull a black strip back to x = 0.
            for (int c = 1; c < count; c++)
            {
                float from = i * Step;
                float to = from + Step;
                Paint left = new(asphalt.Times(shades[c - 1]), 0.12f);
                Paint right = new(asphalt.Times(shades[c]), 0.12f);
                // The colours follow the corners, two left and two right, so the brightness blends
                // across the strip and the tracks get soft edges.
                b.Quad(new Vector3(columns[c - 1], 0f, from), new Vector3(columns[c - 1], 0f, to), new Vector3(columns[c], 0f, to), new Vector3(columns[c], 0f, from), left, left, right, right);
            }
        }
        AddRepairs(b, dice);
        return b.Build("road " + variant);

        void Add(float x, float shade)
        {
            columns[count] = x;
            shades[count++] = shade;
        }
    }

    /// <summary>The road for far away, without the tracks of wheels, which can't be seen there.</summary>
    public static Mesh BuildFarRoad()
    {
        // One brightness between that of the tracks, 0.89, and that of the clean lane, 1, so the
        // change from near to far stands out less.
        var b = new MeshBuilder { Paint = new Paint(asphalt.Times(0.96f), 0.12f) };
        for (int i = 0; i < Steps; i++)
        {
            float from = i * Step;
            b.Floor(-Edge, Edge, from, from + Step, 0f);
        }
        return b.Build("far road");
    }

    /// <summary>
    /// The variant only moves the two arrows. The lines are equal in all variants, so any two
    /// pieces fit together.
    /// </summary>
    public static Mesh BuildMarkings(int variant)
    {
        var b = new MeshBuilder { Paint = new Paint(Color.Hex(0xf4f0e6), 0.1f) };
        for (int i = 0; i < Steps; i++)
        {
            Stripe(b, -HalfWidth, 0.2f, i * Step, Step);
            Stripe(b, HalfWidth, 0.2f, i * Step, Step);
        }
        const int Dashes = 11;
        for (int i = 0; i < Dashes; i++)
        {
            // The dashes repeat every 100 / 11 = 9.09 metres. The first starts at 2.73 and the
            // last ends at 96.84, so the gap across a seam is 5.89, the same as between other
            // dashes.
            for (int line = -1; line <= 1; line++)
                Stripe(b, line * Lane, 0.2f, (i + 0.3f) * Length / Dashes, 3.2f);
        }
        Arrow(b, ((variant % 4) - 1.5f) * Lane, 22f);
        // Two lanes away from the first arrow: variant 0 has them at x = -5.25 and 1.75, variant 2
        // at 1.75 and -5.25.
        Arrow(b, (((variant + 2) % 4) - 1.5f) * Lane, 68f);
        return b.Build("markings " + variant);
    }

    private static void Stripe(MeshBuilder b, float x, float width, float from, float length)
    {
        float left = x - (width / 2f);
        float right = x + (width / 2f);
        b.Floor(left, right, from, from + length, 0.02f);
    }

    private static void Arrow(MeshBuilder b, float x, float z)
    {
        Stripe(b, x, 0.3f, z, 2.6f);
        b.Triangle(new Vector3(x - 0.62f, 0.02f, z + 2.6f), new Vector3(x, 0.02f, z + 4.4f), new Vector3(x + 0.62f, 0.02f, z + 2.6f));
    }

    /// <summary>
    /// Expects to run after the asphalt and changes Paint for its own patches.
    /// </summary>
    private static void AddRepairs(MeshBuilder b, Random dice)
    {
        for (int i = 0; i < 3; i++)
        {
            float x = (dice.Next(4) - 1.5f) * Lane;
            // The starts lie in 6 to 22, 38 to 54 and 70 to 86. With a length below 7, the patches
            // can't touch each other or leave the piece.
            float z = 6f + (i * 32f) + (dice.NextSingle() * 16f);
            b.Paint = new Paint(asphalt.Times(i == 1 ? 0.82f : 0.88f), 0.16f);
            float wide = i == 0 ? Lane * 0.98f : Lane * 0.55f;
            Patch(x - (wide / 2f), z, wide, 4f + (dice.NextSingle() * 3f));
        }

        // Two skid marks, and a thin dark line across the road.
        float lane = (dice.Next(4) - 1.5f) * Lane;
        float from = 30f + (dice.NextSingle() * 40f);
        b.Paint = new Paint(asphalt.Times(0.74f), 0.1f);
        // The marks are about 1.6 apart, close to the distance of the wheel tracks in a lane.
        Patch(lane - 0.9f, from, 0.2f, 6.5f);
        Patch(lane + 0.68f, from + 0.8f, 0.2f, 6.5f);
        b.Paint = new Paint(asphalt.Times(0.66f), 0.1f);
        Patch(-Edge, 2f + (dice.NextSingle() * 90f), Edge * 2f, 0.05f);

        void Patch(float x, float z, float width, float length) =>
            b.Floor(x, x + width, z, z + length, 0.01f);
    }
}
