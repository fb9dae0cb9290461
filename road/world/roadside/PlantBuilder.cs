/*
 * Turns one row of the plant table into a mesh. Build seeds a random generator, picks the height
 * and hands both, with a new MeshBuilder, to the method for the plant's kind. These methods work
 * in local space, with the foot near y = 0 and the top near y = height. Paint, PaintAt and
 * TwoSided of the builder stay set from one shape to the next, so a method sets them before a
 * shape and puts PaintAt and TwoSided back afterwards. The order of the draws from dice shapes the
 * plant: one draw more or less changes whatever is drawn after it.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>Builds trees, bushes, rocks and flowers with hard facets, each variant a little different.</summary>
public static class PlantBuilder
{
    /// <summary>
    /// The result depends on the arguments alone, so the same plant and variant give the same mesh
    /// in every run. Kind needs at least one letter, since the first one feeds the seed.
    /// </summary>
    public static Mesh Build(Plant plant, int variant, bool isFar)
    {
        var b = new MeshBuilder { Smoothing = 0f };
        // isFar is not in the seed, so the near and the far mesh start with the same numbers. They
        // keep a common shape only as far as both make the same draws in the same order.
        var dice = new Random((plant.Name.Length * 31) + (plant.Kind[0] * 7) + variant);
        // Spreads the variants evenly from Least to Most. With five variants, Least 4 and Most 8,
        // variant 0 is 4 high, variant 2 is 4 + 4 * 2 / 4 = 6, and variant 4 is 8.
        float height = plant.Least + ((plant.Most - plant.Least) * variant / (Plants.Variants - 1f));
        switch (plant.Kind)
        {
            case "leafy": Leafy(b, plant, height, dice, isFar); break;
            case "poplar": Poplar(b, plant, height, dice, isFar); break;
            case "pine": Pine(b, plant, height, dice, isFar); break;
            case "palm": Palm(b, plant, height, dice, isFar); break;
            case "cactus": Cactus(b, plant, height, dice, isFar); break;
            case "bush": Clump(b, plant, height, dice, isFar, flat: 0.75f); break;
            case "rock": Clump(b, plant, height, dice, isFar, flat: 0.6f); break;
            case "tuft": Tuft(b, plant, height, dice, isFar); break;
            case "flower": Flower(b, plant, height, dice); break;
            case "mushroom": Mushroom(b, plant, height, isFar); break;
            // A wrong kind in the table shows up only when a mesh of that plant is first asked
            // for, because Plants builds its meshes lazily.
            default: throw new ArgumentException($"'{plant.Name}' is of the unknown kind '{plant.Kind}'.");
        }
        return b.Build(plant.Name);
    }

    /// <summary>
    /// Maps a draw from 0 to 1 onto the range from -spread to +spread, centred on zero.
    /// </summary>
    private static float Around(Random dice, float spread) => ((dice.NextSingle() * 2f) - 1f) * spread;

    /// <summary>Colours leaves by their height: dark below, light above.</summary>
    private static Func<Vector3, Paint> Leaves(Plant plant, float low, float high) =>
        p => new Paint(Color.Lerp(plant.Dark, plant.Light, (p.Y - low) / (high - low)));

    /// <summary>
    /// Returns a function that scales a point by a factor from 1 - amount to 1 + amount. It draws
    /// from dice just once, for the seed, so the number of corners doesn't influence later draws.
    /// </summary>
    private static Func<Vector3, Vector3> Jitter(Random dice, float amount)
    {
        // The same corner must move the same way in all of its triangles.
        int seed = dice.Next();
        return unit =>
        {
            // Rounding to fiftieths lets copies of a corner that differ by a tiny float error get
            // the same hash, so no crack opens between their triangles.
            int hash = HashCode((int)MathF.Round(unit.X * 50f), (int)MathF.Round(unit.Y * 50f), (int)MathF.Round(unit.Z * 50f), seed);
            // The low ten bits give 0 to 1023, which becomes -1 to 1. With an amount of 0.1, 0
            // scales the point by 0.9 and 1023 by 1.1.
            return unit * (1f + (((hash & 1023) / 511.5f) - 1f) * amount);
        };
    }

    /// <summary>
    /// Mixes three whole numbers and a seed. The products overflow on purpose and wrap around. The
    /// shifts bring high bits down, which matters because Jitter reads only the lowest ten, and the
    /// last mask clears the sign.
    /// </summary>
    private static int HashCode(int x, int y, int z, int seed)
    {
        uint h = (uint)seed;
        h = (h ^ (uint)x) * 0x9E3779B1u;
        h = ((h >> 15) ^ h ^ (uint)y) * 0x85EBCA77u;
        h = ((h >> 13) ^ h ^ (uint)z) * 0xC2B2AE3Du;
        return (int)((h >> 16) ^ h) & 0x7fffffff;
    }

    /// <summary>
    /// Leaves Paint on the trunk colour. The profile is widest at the foot and narrows to 0.7 of
    /// the radius at the top, which the callers hide inside the leaves.
    /// </summary>
    private static void Trunk(MeshBuilder b, Plant plant, float height, float radius, int sides)
    {
        b.Paint = plant.Trunk;
        b.Turned([new(radius * 1.25f, 0f), new(radius, height * 0.25f), new(radius * 0.7f, height)], sides);
    }

    /// <summary>
    /// One big ball in the middle and, when near, two or three smaller ones around it. At height 10
    /// the trunk ends at 5, while the big ball reaches from about 4 to 9.8 and covers its end.
    /// </summary>
    private static void Leafy(MeshBuilder b, Plant plant, float height, Random dice, bool isFar)
    {
        Trunk(b, plant, height * 0.5f, height * 0.045f, isFar ? 3 : 6);
        float crown = height * 0.62f;
        float middle = height - (crown * 0.5f);
        b.PaintAt = Leaves(plant, middle - (crown * 0.42f), height * 0.97f);
        // The far tree skips the draw of Next(2), so its later numbers, and with them its facets,
        // differ from those of the near one.
        int balls = isFar ? 1 : 3 + dice.Next(2);
        for (int i = 0; i < balls; i++)
        {
            // 2.2 radians are about 126 degrees, so neighbouring balls land on different sides of
            // the trunk. The draw is made for the middle ball too, though its distance of zero
            // cancels the angle.
            float angle = (i * 2.2f) + Around(dice, 0.5f);
            float out1 = i == 0 ? 0f : crown * 0.34f;
            float size = crown * (i == 0 ? 0.5f : 0.3f + (dice.NextSingle() * 0.08f));
            // The side balls sit between 0.22 of the crown below the middle and 0.1 above it, so
            // that the big ball stays the top of the tree.
            var at = new Vector3(MathF.Cos(angle) * out1, middle + (i == 0 ? 0f : Around(dice, crown * 0.16f) - (crown * 0.06f)), MathF.Sin(angle) * out1);
            b.Ball(at, new Vector3(size * 1.02f, size * 0.94f, size * 1.02f), isFar ? 6 : 7, isFar ? 4 : 5, Jitter(dice, 0.1f));
        }
        b.PaintAt = null;
    }

    /// <summary>
    /// A single tall ball, centred at 0.55 of the height with a half height of 0.45. It spans 0.1
    /// to 1 of the height and swallows the trunk's end at 0.24.
    /// </summary>
    private static void Poplar(MeshBuilder b, Plant plant, float height, Random dice, bool isFar)
    {
        Trunk(b, plant, height * 0.24f, height * 0.022f, isFar ? 3 : 5);
        b.PaintAt = Leaves(plant, height * 0.1f, height * 0.9f);
        b.Ball(new Vector3(0f, height * 0.55f, 0f), new Vector3(height * 0.13f, height * 0.45f, height * 0.13f), isFar ? 5 : 7, isFar ? 4 : 7, Jitter(dice, 0.07f));
        b.PaintAt = null;
    }

    /// <summary>
    /// Stacks open cones that get smaller upwards. At height 10 the four near tiers have their feet
    /// at 1.6, 3.5, 5.4 and 7.3 and their tips at 5.5, 7.4, 9.2 and 10. Each tip is thus hidden in
    /// the tier above.
    /// </summary>
    private static void Pine(MeshBuilder b, Plant plant, float height, Random dice, bool isFar)
    {
        Trunk(b, plant, height * 0.3f, height * 0.026f, isFar ? 3 : 6);
        int tiers = isFar ? 2 : 4;
        int sides = isFar ? 5 : 9;
        float low = height * 0.16f;
        for (int i = 0; i < tiers; i++)
        {
            float share = (float)i / tiers;
            float foot = low + ((height - low) * share * 0.9f);
            // The last tier ends exactly at the height. The far tree has only two tiers, so its
            // lower one must be taller to reach into the upper one.
            float top = i == tiers - 1 ? height : foot + ((height - low) * (isFar ? 0.72f : 0.46f));
            float radius = height * 0.24f * (1f - (share * 0.78f));
            float turn = dice.NextSingle() * 6f;
            b.PaintAt = Leaves(plant, foot - (height * 0.05f), top);
            for (int s = 0; s < sides; s++)
            {
                // Every second corner is lower, which looks like branches.
                Vector3 Corner(int k)
                {
                    // The number of sides is odd, so even and odd corners can't alternate all the
                    // way round. Corner 9 of 9 is the same place as corner 0, and the second test
                    // makes both a high corner. Without it, corner 0 would be low and corner 9
                    // high, and the cone would gape there.
                    bool branch = k % 2 == 0 && k % sides != 0;
                    float angle = turn + (2f * MathF.PI * (k % sides) / sides);
                    float r = radius * (branch ? 1.08f : 0.88f);
                    return new Vector3(MathF.Cos(angle) * r, foot - (branch ? height * 0.03f : 0f), MathF.Sin(angle) * r);
                }
                var tip = new Vector3(0f, top, 0f);
                b.Triangle(Corner(s), tip, Corner(s + 1));
                // Closes the tier from below with triangles that rise to its middle. They are left
                // out far away.
                if (!isFar)
                    b.Triangle(Corner(s + 1), new Vector3(0f, foot + (radius * 0.3f), 0f), Corner(s));
            }
        }
        b.PaintAt = null;
    }

    private static void Palm(MeshBuilder b, Plant plant, float height, Random dice, bool isFar)
    {
        // The trunk leans more and more towards its top. Every second ring is darker, like the marks of old leaves.
        int rings = isFar ? 3 : 8;
        int sides = isFar ? 4 : 6;
        float lean = height * (0.12f + (dice.NextSingle() * 0.08f));
        // The square makes the sideways shift grow faster than the height: halfway up it is a
        // quarter of the lean, at the top all of it.
        Vector3 At(float share) => new(lean * share * share, height * share, 0f);
        for (int i = 0; i < rings; i++)
        {
            Vector3 low = At((float)i / rings);
            Vector3 high = At((i + 1f) / rings);
            float radius = height * 0.036f * (1f - (0.35f * i / rings));
            b.Paint = i % 2 == 0 ? plant.Trunk : plant.Trunk.Times(0.84f);
            for (int s = 0; s < sides; s++)
            {
                Vector3 Rim(Vector3 centre, float r, int k) => centre + new Vector3(MathF.Cos(2f * MathF.PI * k / sides) * r, 0f, MathF.Sin(2f * MathF.PI * k / sides) * r);
                // Each ring starts narrower than it ends, so the rings stand out as steps. The
                // trunk as a whole still gets thinner upwards.
                b.Quad(Rim(low, radius * 0.88f, s), Rim(high, radius, s), Rim(high, radius, s + 1), Rim(low, radius * 0.88f, s + 1));
            }
        }
        Vector3 top = At(1f);
        // Leaves are thin sheets that are seen from above and below. The flag must go back to
        // false before the closed balls at the end.
        b.TwoSided = true;
        int leaves = isFar ? 6 : 9;
        for (int i = 0; i < leaves; i++)
        {
            float angle = (2f * MathF.PI * i / leaves) + Around(dice, 0.16f);
            float length = height * (0.36f + (dice.NextSingle() * 0.08f));
            float rise = height * (0.02f + (dice.NextSingle() * 0.05f));
            var out1 = new Vector3(MathF.Cos(angle), 0f, MathF.Sin(angle));
            var side = new Vector3(-out1.Z, 0f, out1.X);
            Vector3 before = top;
            float wideBefore = height * 0.015f;
            int parts = isFar ? 2 : 4;
            for (int k = 1; k <= parts; k++)
            {
                float share = (float)k / parts;
                // The middle line of a leaf rises in an arc and then drops with the square of the
                // distance. For length 4 and rise 0.5 it is 0.38 above the crown halfway and 1.98
                // below it at the end.
                Vector3 spine = top + (out1 * (length * share)) + new Vector3(0f, (rise * 4f * share * (1f - share)) + rise - (length * 0.62f * share * share), 0f);
                float wide = k == parts ? 0f : height * 0.055f * (1f - (0.35f * share));
                var drop = new Vector3(0f, -height * 0.032f, 0f);
                b.Paint = Color.Lerp(plant.Light, plant.Dark, share * 0.7f);
                // The two halves of a leaf hang down from its middle line like a roof. The second
                // half is painted darker, which keeps the fold visible.
                b.Quad(before, spine, spine + (side * wide) + drop, before + (side * wideBefore) + drop);
                b.Paint = Color.Lerp(plant.Light, plant.Dark, 0.25f + (share * 0.7f));
                b.Quad(before - (side * wideBefore) + drop, spine - (side * wide) + drop, spine, before);
                (before, wideBefore) = (spine, wide);
            }
        }
        b.TwoSided = false;
        if (isFar)
            return;
        b.Paint = 0x6a4222;
        // These balls have a fixed size and don't grow with the tree. Steps of 2.1 radians, about
        // 120 degrees, spread them round the trunk.
        for (int i = 0; i < 3; i++)
            b.Ball(top + new Vector3(MathF.Cos(i * 2.1f) * 0.26f, -0.2f, MathF.Sin(i * 2.1f) * 0.26f), new Vector3(0.19f), 5, 3);
    }

    /// <summary>
    /// A column with one arm on each side along X. An arm starts at 0.32 to 0.52 of the height and
    /// ends at 0.86 at most, so it stays below the top. Near and far make the same draws and so
    /// have equal arms.
    /// </summary>
    private static void Cactus(MeshBuilder b, Plant plant, float height, Random dice, bool isFar)
    {
        int sides = isFar ? 4 : 7;
        float r = height * 0.075f;
        b.PaintAt = Leaves(plant, 0f, height);
        b.Tube([new(0f, -0.1f, 0f), new(0f, height * 0.94f, 0f), new(0f, height, 0f)], r, sides);
        for (int side = -1; side <= 1; side += 2)
        {
            float from = height * (0.32f + (dice.NextSingle() * 0.2f));
            float reach = side * height * 0.2f;
            b.Tube([new(0f, from, 0f), new(reach, from + (height * 0.02f), 0f), new(reach, from + (height * (0.2f + (dice.NextSingle() * 0.14f))), 0f)], r * 0.72f, sides);
        }
        b.PaintAt = null;
    }

    /// <summary>
    /// A lower value of flat gives a wider shape: at height 1.2, 0.6 makes it 1.24 wide to one
    /// side, and 0.75 makes it 0.99. The ball's centre lies at 0.36 of the height and its half
    /// height is 0.64, so the lower part is under the ground.
    /// </summary>
    private static void Clump(MeshBuilder b, Plant plant, float height, Random dice, bool isFar, float flat)
    {
        b.PaintAt = Leaves(plant, 0f, height);
        float wide = height / flat * 0.62f;
        b.Ball(new Vector3(0f, height * 0.36f, 0f), new Vector3(wide, height * 0.64f, wide * 0.85f), isFar ? 5 : 6, isFar ? 3 : 4, Jitter(dice, 0.16f));
        b.PaintAt = null;
    }

    /// <summary>
    /// A blade takes the same draws near and far, so the two far blades are the first two of the
    /// near tuft.
    /// </summary>
    private static void Tuft(MeshBuilder b, Plant plant, float height, Random dice, bool isFar)
    {
        b.TwoSided = true;
        for (int i = 0; i < (isFar ? 2 : 4); i++)
        {
            float angle = dice.NextSingle() * 6.28f;
            var side = new Vector3(MathF.Cos(angle), 0f, MathF.Sin(angle)) * 0.07f;
            var foot = new Vector3(Around(dice, 0.16f), -0.02f, Around(dice, 0.16f));
            var tip = foot + new Vector3(Around(dice, 0.2f), height * (0.65f + (dice.NextSingle() * 0.35f)), Around(dice, 0.2f));
            b.Triangle(foot - side, tip, foot + side, plant.Dark, plant.Light, plant.Dark);
        }
        b.TwoSided = false;
    }

    /// <summary>
    /// Three flowers, the same near and far. The flat stem needs both of its sides, the head
    /// doesn't, so TwoSided changes within the loop.
    /// </summary>
    private static void Flower(MeshBuilder b, Plant plant, float height, Random dice)
    {
        for (int i = 0; i < 3; i++)
        {
            var at = new Vector3(Around(dice, 0.3f), 0f, Around(dice, 0.3f));
            float tall = height * (0.7f + (dice.NextSingle() * 0.3f));
            b.Paint = plant.Trunk;
            b.TwoSided = true;
            b.Triangle(at - new Vector3(0.02f, 0f, 0f), at + new Vector3(0f, tall, 0f), at + new Vector3(0.02f, 0f, 0f));
            b.TwoSided = false;
            b.Paint = Color.Lerp(plant.Dark, plant.Light, dice.NextSingle());
            Vector3 head = at + new Vector3(0f, tall, 0f);
            const float R = 0.13f;
            var top = head + new Vector3(0f, 0.09f, 0f);
            ReadOnlySpan<Vector3> rim = [head + new Vector3(-R, 0f, -R), head + new Vector3(-R, 0f, R), head + new Vector3(R, 0f, R), head + new Vector3(R, 0f, -R)];
            for (int k = 0; k < 4; k++)
                b.Triangle(rim[k], top, rim[(k + 1) % 4]);
            b.Triangle(rim[0], head - new Vector3(0f, 0.06f, 0f), rim[3]);
        }
    }

    /// <summary>
    /// Takes no dice, so variants differ only in height. The cap's profile begins and ends on the
    /// axis, which closes it, and the stalk runs up into it.
    /// </summary>
    private static void Mushroom(MeshBuilder b, Plant plant, float height, bool isFar)
    {
        int sides = isFar ? 5 : 8;
        b.Paint = plant.Trunk;
        b.Turned([new(height * 0.14f, 0f), new(height * 0.1f, height * 0.7f)], sides);
        b.PaintAt = Leaves(plant, height * 0.55f, height);
        b.Turned([new(0f, height * 0.62f), new(height * 0.42f, height * 0.58f), new(height * 0.34f, height * 0.84f), new(0f, height)], sides);
        // Must come before the dots, which use the plain Paint. They sit at 0.25 of the height
        // from the axis and 0.88 up, just where the slope of the cap passes.
        b.PaintAt = null;
        if (isFar)
            return;
        b.Paint = 0xfff6ea;
        for (int i = 0; i < 5; i++)
            b.Ball(new Vector3(MathF.Cos(i * 1.3f) * height * 0.25f, height * 0.88f, MathF.Sin(i * 1.3f) * height * 0.25f), new Vector3(height * 0.045f), 4, 2);
    }
}
