/*
 * Builds the backdrop of a scenery as meshes: flat strips of land or sea, and three ridges one
 * behind the other. Build makes the ridges first, then the land, and passes the haze on from the
 * scenery's Far numbers. Far also names the kind of ridge and gives its lowest and highest top.
 * Each call uses its own MeshBuilder and Random and only reads the shared distances, so builds on
 * different threads don't disturb each other.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>Everything behind the last piece of road: the land as far as it goes, and three ridges in the haze.</summary>
public sealed record PanoramaLook(Mesh Land, Mesh[] Ridges, float Haze);

/// <summary>Builds the distance of some surroundings; any thread may build.</summary>
public static class PanoramaBuilder
{
    public const int Ridges = 3;

    /// <summary>
    /// One distance per row, nearest first. A change to Ridges also needs a change here and in the
    /// colour blend, which divides by 2 to reach the last colour in row 2.
    /// </summary>
    private static readonly float[] away = [700f, 1100f, 1500f];

    public static PanoramaLook Build(Scenery scenery)
    {
        var ridges = new Mesh[Ridges];
        for (int i = 0; i < Ridges; i++)
            ridges[i] = Ridge(scenery, i);
        return new PanoramaLook(Land(scenery), ridges, scenery.Far.Number(2, 0f));
    }

    private static Mesh Land(Scenery scenery)
    {
        var b = new MeshBuilder();
        bool sea = scenery.Has("sea");
        ReadOnlySpan<float> z = [330f, 430f, 520f, 640f, 850f, 1300f, 2400f];
        for (int i = 1; i < z.Length; i++)
        {
            for (int side = -1; side <= 1; side += 2)
            {
                bool isSea = sea && side < 0;
                // The ground colours repeat from strip to strip: with two of them, strip 1 takes
                // the second and strip 2 the first. The list must not be empty, or the remainder
                // divides by zero.
                b.Paint = isSea ? new Paint(Color.Hex(0x1f86c8), 0.6f) : new Paint(scenery.Ground[i % scenery.Ground.Length]);
                float y = isSea ? -3.5f : -2.2f;
                float left = side < 0 ? -2200f : 0f;
                b.Floor(left, left + 2200f, z[i - 1], z[i], y);
            }
        }
        return b.Build(scenery.Name + " land");
    }

    private static Mesh Ridge(Scenery scenery, int row)
    {
        var b = new MeshBuilder { Smoothing = 0f };
        // The fixed seed gives a scenery the same ridges on each build. Rows add at most 2 and
        // letters differ by 13 or more, so different first letters never share a seed. An extra
        // draw anywhere changes all the shapes after it.
        var dice = new Random((scenery.Name[0] * 13) + row);
        NamedNumbers far = scenery.Far;
        // The factors 1, 1.55 and 2.1 grow nearly as fast as the distances, so the rows look about
        // equally high from the road: 90 at 700 metres, 139.5 at 1100, 189 at 1500.
        float low = far.Number(0, 40f) * (1f + (row * 0.55f));
        float high = far.Number(1, 90f) * (1f + (row * 0.55f));
        Color color = Color.Lerp(scenery.FarColors[0], scenery.FarColors[^1], row / 2f);
        float z = away[row];
        // The width grows with the distance, so each row fills the same angle, about 36 degrees to
        // either side.
        float half = z * 0.72f;
        switch (far.Name)
        {
            case "towers":
                // Multiplying two draws favours small values, a quarter on average, so most towers
                // stay low and a few stand out.
                for (float x = -half; x < half; x += 26f + (dice.NextSingle() * 26f))
                    Block(x, low + (dice.NextSingle() * dice.NextSingle() * (high - low)), 20f + (dice.NextSingle() * 26f));
                break;
            case "mesas":
                for (float x = -half; x < half; x += 90f + (dice.NextSingle() * 120f))
                    Mesa(x, low + (dice.NextSingle() * (high - low)), 40f + (dice.NextSingle() * 60f));
                break;
            case "hills":
                Hills();
                break;
            case "mountains":
                Mountains(95f);
                break;
            default:
                throw new ArgumentException($"'{scenery.Name}' has '{far.Name}' far away, which nothing builds.");
        }
        return b.Build($"{scenery.Name} ridge {row}");

        void Block(float x, float height, float wide)
        {
            b.Paint = color.Times(0.94f + (dice.NextSingle() * 0.12f));
            // The top ends exactly at height and the bottom at -60, below the land: for a height
            // of 100, the centre is 20 and the size 160.
            b.Box(new Vector3(x, (height / 2f) - 30f, z), new Vector3(wide, height + 60f, 30f));
        }

        void Mesa(float x, float height, float wide)
        {
            b.Paint = color.Times(0.94f + (dice.NextSingle() * 0.12f));
            b.Hull(new Vector3(x, (height / 2f) - 20f, z), new Vector3(wide * 1.25f, (height / 2f) + 20f, 60f), new Vector3(wide * 0.9f, (height / 2f) + 20f, 40f), Vector3.Zero);
        }

        void Hills()
        {
            // Long waves with facets, steeper towards their tops.
            const float Step = 55f;
            float shift = dice.NextSingle() * 6f;
            // The two waves swing by 0.3 and 0.2 around 0.5, so the height stays between low and
            // high.
            float Height(float x) => low + ((high - low) * (0.5f + (0.3f * MathF.Sin((x * 0.0062f) + shift)) + (0.2f * MathF.Sin((x * 0.0151f) + (shift * 2f)))));
            for (float x = -half; x < half; x += Step)
            {
                for (int k = 0; k < 3; k++)
                {
                    float from = k / 3f;
                    float to = (k + 1) / 3f;
                    // Share runs from the foot, 110 metres nearer, to the crest. The square root
                    // puts a third of the way at 58 percent of the rise and two thirds at 82, so
                    // the slope is steepest at the foot and rounds off above.
                    Vector3 P(float at, float share) => new(at, -30f + ((Height(at) + 30f) * MathF.Sqrt(share)), z - (110f * (1f - share)));
                    Face(P(x, from), P(x, to), P(x + Step, to));
                    Face(P(x, from), P(x + Step, to), P(x + Step, from));
                }
            }
        }

        // Peaks with a foot in front, so that each has a lit and a shaded side.
        void Mountains(float pitch)
        {
            float x = -half - pitch;
            var before = new Vector3(x, low * 0.5f, z);
            while (x < half + pitch)
            {
                x += pitch * (0.7f + (dice.NextSingle() * 0.6f));
                var peak = new Vector3(x, low + (dice.NextSingle() * (high - low)), z + (dice.NextSingle() * 40f));
                x += pitch * (0.5f + (dice.NextSingle() * 0.5f));
                var dip = new Vector3(x, low * (0.35f + (dice.NextSingle() * 0.4f)), z);
                var foot = new Vector3(peak.X + ((dice.NextSingle() - 0.5f) * pitch * 0.5f), -40f, z - 130f);
                // Shoulders on both sides, or every mountain would be a pyramid.
                Vector3 left = Shoulder(before, peak);
                Vector3 right = Shoulder(dip, peak);
                Face(before, left, foot);
                Face(left, peak, foot);
                Face(peak, right, foot);
                Face(right, dip, foot);
                // These two triangles close the gap below the valleys, between the foot and the
                // ground.
                Face(before, foot, before with { Y = -40f, Z = z - 60f });
                Face(foot, dip, dip with { Y = -40f, Z = z - 60f });
                // The next mountain starts at this very point, so the chain has no gaps.
                before = dip;
            }
        }

        Vector3 Shoulder(Vector3 low1, Vector3 top)
        {
            float share = 0.4f + (dice.NextSingle() * 0.25f);
            // The point leaves the straight line between valley and peak, upwards and 20 to 50
            // metres nearer, which puts a bend into the slope.
            return Vector3.Lerp(low1, top, share) + new Vector3(0f, (top.Y - low1.Y) * (0.08f + (dice.NextSingle() * 0.14f)), -20f - (dice.NextSingle() * 30f));
        }

        void Face(Vector3 p, Vector3 q, Vector3 r)
        {
            b.Paint = color.Times(0.92f + (dice.NextSingle() * 0.16f));
            // The faces must look towards negative z, where the road is. Swapping two corners
            // turns a face round, so callers may list the corners in any order.
            if (Vector3.Cross(q - p, r - p).Z > 0f)
                (q, r) = (r, q);
            b.Triangle(p, q, r);
        }
    }
}
