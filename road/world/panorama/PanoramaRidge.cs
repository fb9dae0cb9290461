/*
 * Builds the mesh of one far ridge from the numbers and colours of a scenery. The constructor
 * fixes distance, width, heights, colour and dice for the row; Build then picks the shape by
 * scenery.Far.Name and fills one MeshBuilder from left to right. Hills and mountains pass their
 * triangles through AddFace, which shades them and turns them to the viewer. All shapes draw on
 * the same Random, so an added or moved draw changes what follows it.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>One row of hills, mountains, mesas or towers in the haze; the rows behind it are higher and paler.</summary>
internal sealed class PanoramaRidge
{
    private static readonly float[] away = [700f, 1100f, 1500f];

    private readonly MeshBuilder b = new() { Smoothing = 0f };
    private readonly Scenery scenery;
    private readonly int row;
    private readonly Random dice;
    private readonly Color color;
    private readonly float low;
    private readonly float high;
    private readonly float z;
    private readonly float half;

    public PanoramaRidge(Scenery scenery, int row)
    {
        this.scenery = scenery;
        this.row = row;
        // The seed comes from the first letter and the row, so a scenery gets the same ridge
        // whenever it is built. The name must not be empty.
        dice = new Random((scenery.Name[0] * 13) + row);
        // The factors 1, 1.55 and 2.1 nearly make up for distance: the default upper height of 90
        // becomes 90, 139.5 and 189, each about 0.13 of its row's distance.
        low = scenery.Far.Number(0, 40f) * (1f + (row * 0.55f));
        high = scenery.Far.Number(1, 90f) * (1f + (row * 0.55f));
        color = Color.Lerp(scenery.FarColors[0], scenery.FarColors[^1], row / 2f);
        z = away[row];
        // The width grows with distance, so each row fills the same angle, about 36 degrees to
        // either side.
        half = z * 0.72f;
    }

    public Mesh Build()
    {
        switch (scenery.Far.Name)
        {
            case "towers":
                AddTowers();
                break;
            case "mesas":
                AddMesas();
                break;
            case "hills":
                AddHills();
                break;
            case "mountains":
                AddMountains(95f);
                break;
            default:
                throw new ArgumentException($"'{scenery.Name}' has '{scenery.Far.Name}' far away, which nothing builds.");
        }
        return b.Build($"{scenery.Name} ridge {row}");
    }

    private void AddTowers()
    {
        for (float x = -half; x < half; x += 26f + (dice.NextSingle() * 26f))
        {
            // The product of two draws is 0.25 on average, so towers near high are rare.
            float height = low + (dice.NextSingle() * dice.NextSingle() * (high - low));
            float wide = 20f + (dice.NextSingle() * 26f);
            b.Paint = color.Times(0.94f + (dice.NextSingle() * 0.12f));
            // The top comes out at height and the bottom at -60, well below the land, so no tower
            // seems to float.
            b.Box(new Vector3(x, (height / 2f) - 30f, z), new Vector3(wide, height + 60f, 30f));
        }
    }

    private void AddMesas()
    {
        for (float x = -half; x < half; x += 90f + (dice.NextSingle() * 120f))
        {
            float height = low + (dice.NextSingle() * (high - low));
            float wide = 40f + (dice.NextSingle() * 60f);
            float up = (height / 2f) + 20f;
            b.Paint = color.Times(0.94f + (dice.NextSingle() * 0.12f));
            b.Hull(new Vector3(x, (height / 2f) - 20f, z), new Vector3(wide * 1.25f, up, 60f), new Vector3(wide * 0.9f, up, 40f), Vector3.Zero);
        }
    }

    /// <summary>Adds long hills with facets, which are steep at the foot and flatter towards the top.</summary>
    private void AddHills()
    {
        const float Step = 55f;
        float shift = dice.NextSingle() * 6f;
        // The bracket stays between 0 and 1, which keeps the crest between low and high.
        float Height(float x) => low + ((high - low) * (0.5f + (0.3f * MathF.Sin((x * 0.0062f) + shift)) + (0.2f * MathF.Sin((x * 0.0151f) + (shift * 2f)))));
        // A share of 0 is the foot and 1 the crest; through the root, the thirds lie at 0, 0.58,
        // 0.82 and 1 of the rise. A point depends on x and share alone, so neighbouring strips
        // meet without cracks.
        Vector3 P(float x, float share) => new(x, -30f + ((Height(x) + 30f) * MathF.Sqrt(share)), z - (110f * (1f - share)));
        for (float x = -half; x < half; x += Step)
        {
            for (int k = 0; k < 3; k++)
            {
                float from = k / 3f;
                float to = (k + 1) / 3f;
                AddFace(P(x, from), P(x, to), P(x + Step, to));
                AddFace(P(x, from), P(x + Step, to), P(x + Step, from));
            }
        }
    }

    /// <summary>Adds peaks, each with a foot in front, so that it has a lit and a shaded side.</summary>
    private void AddMountains(float pitch)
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
            // Shoulder rolls the dice, so its point is kept and used for both faces. A second call
            // would give another point and tear the slope open.
            Vector3 left = Shoulder(before, peak);
            Vector3 right = Shoulder(dip, peak);
            AddFace(before, left, foot);
            AddFace(left, peak, foot);
            AddFace(peak, right, foot);
            AddFace(right, dip, foot);
            AddFace(before, foot, before with { Y = -40f, Z = z - 60f });
            AddFace(foot, dip, dip with { Y = -40f, Z = z - 60f });
            before = dip;
        }
    }

    /// <summary>A point between a peak and the valley beside it. Without such points every mountain would look like a pyramid.</summary>
    private Vector3 Shoulder(Vector3 dip, Vector3 peak)
    {
        float share = 0.4f + (dice.NextSingle() * 0.25f);
        return Vector3.Lerp(dip, peak, share) + new Vector3(0f, (peak.Y - dip.Y) * (0.08f + (dice.NextSingle() * 0.14f)), -20f - (dice.NextSingle() * 30f));
    }

    private void AddFace(Vector3 p, Vector3 q, Vector3 r)
    {
        b.Paint = color.Times(0.92f + (dice.NextSingle() * 0.16f));
        // The viewer is at smaller Z, so the normal must not point to +Z. The corners (0,0,0),
        // (1,0,0), (0,1,0) would do so and get the last two swapped; callers may thus give corners
        // in either order.
        if (Vector3.Cross(q - p, r - p).Z > 0f)
            (q, r) = (r, q);
        b.Triangle(p, q, r);
    }
}
