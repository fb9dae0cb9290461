/*
 * Decorates the body with thin shapes laid on its surface. The methods work out outlines in two
 * coordinates, z and height for the sides or x and z for the top, and hand them to helpers such as
 * OnSide, OnTop and Lay, which bring them onto the body. Where layers overlap, the distance from
 * the body decides which one shows. Corners are listed in one turning direction, and b.Paint has
 * to be set before the shape that it colours.
 */
using System;
using System.Numerics;

/// <content>Stripes, numbers and patches on the paint.</content>
public sealed partial class CarSculptor
{
    /// <summary>
    /// The hood begins 0.06 ahead of the cabin's front foot, or at 0.3 of the half length without a
    /// cabin. AddWood also measures the front end of its planks from here.
    /// </summary>
    private float HoodFrom => HasCabin ? (shape.Cabin[3] * shape.HalfLength) + 0.06f : 0.3f * shape.HalfLength;

    private void AddStripes(float middle, float width)
    {
        AddStripe(-middle, width);
        AddStripe(middle, width);
    }

    /// <summary>One stripe from nose to tail, over everything but glass.</summary>
    private void AddStripe(float x, float width)
    {
        b.Paint = Second;
        StripeOnTop(x, width, HoodFrom, shape.HalfLength - 0.01f, TopAt);
        if (!HasCabin)
            return;
        StripeOnTop(x, width, RoofRear + 0.02f, RoofFront - 0.02f, RoofAt);
        // The boot gets a stripe only if it is longer than 0.25. With a half length of 2, Cabin[0]
        // = -0.7 leaves 0.6 behind the cabin and is painted, while -0.9 leaves 0.2 and is not.
        float boot = shape.Cabin[0] * shape.HalfLength;
        if (boot + shape.HalfLength > 0.25f)
            StripeOnTop(x, width, -shape.HalfLength + 0.01f, boot + 0.04f, TopAt);
    }

    private void AddRust()
    {
        b.Paint = Fixed(0x9a4a22, 0.05f);
        float l = shape.HalfLength;
        Patch(-0.62f * l, 0.42f, 0.2f, 0);
        Patch(-0.12f * l, 0.36f, 0.17f, 2);
        Patch(0.42f * l, 0.62f, 0.12f, 4);
        Patch(0.8f * l, 0.46f, 0.14f, 1);
        // Rough fills this span and returns it, so OnTop must be done with one spot before the
        // next call overwrites it.
        Span<Vector2> spot = stackalloc Vector2[6];
        OnTop(Rough(spot, new Vector2(0.32f, 0.62f * l), 0.2f, 3), TopAt);
        OnTop(Rough(spot, new Vector2(-0.42f, 0.8f * l), 0.13f, 5), TopAt);

        void Patch(float z, float y, float radius, int turn) => OnSide(Rough(stackalloc Vector2[6], new Vector2(z, y), radius, turn));

        // Makes an uneven blot: a bump scales each corner's radius, and turn shifts both bump and
        // angle, so that patches differ but come out the same each time. With radius 0.2 and turn
        // 3, corner 0 uses bump 0.8 and lies 0.16 from the middle.
        static Span<Vector2> Rough(Span<Vector2> outline, Vector2 at, float radius, int turn)
        {
            ReadOnlySpan<float> bumps = [1f, 0.72f, 1.12f, 0.8f, 1.2f, 0.86f];
            for (int i = 0; i < outline.Length; i++)
                outline[i] = at + (Circle(-i - (turn * 0.37f), outline.Length) * radius * bumps[(i + turn) % bumps.Length]);
            return outline;
        }
    }

    private void AddWood()
    {
        float from = -shape.HalfLength + 0.24f;
        float to = HoodFrom + 0.25f;
        for (int i = 0; i < 2; i++)
        {
            b.Paint = i == 0 ? Second : Second.Times(0.86f);
            float low = 0.5f + (i * 0.17f);
            StripeOnSide(from, to, low, low + 0.1f, 0.03f);
            StripeOnSide(from, to, low - 0.012f, low, 0.026f);
        }
        b.Paint = Second;
        float w = HalfWidth(-shape.HalfLength);
        OnEnd(-1, 0f, Belt(-shape.HalfLength) - 0.03f, (w * 2f) - 0.06f, 0.07f, 0.03f);
        if (isFar)
            return;
        b.Paint = Second.Times(0.8f);
        for (int i = 0; i < 4; i++)
        {
            // The first post begins 0.03 after the planks do and the last ends 0.01 before them.
            // Posts stand out 0.034 against the planks' 0.03, so they lie on top.
            float z = from + 0.03f + ((to - from - 0.1f) * i / 3f);
            StripeOnSide(z, z + 0.06f, 0.48f, 0.79f, 0.034f);
        }
    }

    private void AddSills()
    {
        b.Paint = Dark;
        StripeOnSide(shape.RearAxle + shape.Wheels.Radius + 0.1f, shape.FrontAxle - shape.Wheels.FrontRadius - 0.1f, shape.Floor + 0.03f, shape.Floor + 0.15f, 0.02f);
    }

    private void AddSideStrip()
    {
        b.Paint = Second;
        StripeOnSide(shape.RearAxle + shape.Wheels.Radius + 0.12f, shape.FrontAxle - shape.Wheels.FrontRadius - 0.12f, 0.56f, 0.7f);
        StripeOnSide(-shape.HalfLength + 0.06f, shape.RearAxle - shape.Wheels.Radius - 0.1f, 0.56f, 0.7f);
        // A round badge on the cabin's sides, where the van has no windows.
        Span<Vector2> disc = stackalloc Vector2[isFar ? 8 : 16];
        for (int i = 0; i < disc.Length; i++)
            disc[i] = new Vector2(-0.2f * shape.HalfLength, 1.68f) + (Circle(-i, disc.Length) * 0.29f);
        // The badge follows the cabin's side and not the body's, so it goes through Lay with its
        // own surface; mirroring makes the second one.
        b.Mirrored = true;
        Lay(disc, (z, y) => new Vector3(CabinSide(z, y) + 0.012f, y, z), cell: 9f);
        b.Mirrored = false;
    }

    /// <summary>
    /// The number must be from 0 to 99, since each digit indexes a table of ten: 100 or -1 would
    /// throw on a near car. 42 puts the 4 at z - 0.075 and the 2 at z + 0.075.
    /// </summary>
    private void AddNumber(int number)
    {
        float z = -0.02f * shape.HalfLength;
        float y = (Belt(z) + shape.Floor) * 0.5f + 0.02f;
        Roundel(new Vector2(z, y), 0.21f);
        if (isFar)
            return;
        b.Paint = Fixed(0x15171c, 0.3f);
        if (number >= 10)
        {
            Digit(number / 10, new Vector2(z - 0.075f, y));
            Digit(number % 10, new Vector2(z + 0.075f, y));
        }
        else
        {
            Digit(number, new Vector2(z, y));
        }

        void Roundel(Vector2 at, float radius)
        {
            Span<Vector2> disc = stackalloc Vector2[14];
            for (int i = 0; i < disc.Length; i++)
                disc[i] = at + (Circle(-i, disc.Length) * radius);
            b.Paint = Fixed(0xf7f7f2, 0.6f);
            OnSide(disc);
        }

        void Digit(int digit, Vector2 at)
        {
            // Seven strokes, as on a digital clock: top, upper and lower right, bottom, lower and upper left, middle.
            ReadOnlySpan<byte> strokes = [0b0111111, 0b0000110, 0b1011011, 0b1001111, 0b1100110, 0b1101101, 0b1111101, 0b0000111, 0b1111111, 0b1101111];
            ReadOnlySpan<Vector4> places =
            [
                new(0f, 0.1f, 0.1f, 0.03f), new(0.04f, 0.05f, 0.03f, 0.12f), new(0.04f, -0.05f, 0.03f, 0.12f), new(0f, -0.1f, 0.1f, 0.03f),
                new(-0.04f, -0.05f, 0.03f, 0.12f), new(-0.04f, 0.05f, 0.03f, 0.12f), new(0f, 0f, 0.1f, 0.03f),
            ];
            for (int i = 0; i < places.Length; i++)
            {
                // Bit i of the digit's entry switches on the stroke at places[i], which holds an
                // offset and a size, so both tables must keep the same order of strokes.
                if ((strokes[digit] & (1 << i)) == 0)
                    continue;
                Vector4 p = places[i];
                Stroke(at + new Vector2(p.X, p.Y), new Vector2(p.Z, p.W) / 2f);
            }
        }

        // On the left side of the car the strokes are mirrored, so that the number can be read there, too.
        void Stroke(Vector2 at, Vector2 half)
        {
            foreach (float side in (ReadOnlySpan<float>)[1f, -1f])
            {
                // Reflects the stroke about z, the roundel's middle: on side -1, a point at z +
                // 0.075 lands at z - 0.075. This also swaps the order of from and to, which keeps
                // the face pointing outward when x is negated.
                float from = z + (side * (at.X - half.X - z));
                float to = z + (side * (at.X + half.X - z));
                Lay([new(from, at.Y - half.Y), new(from, at.Y + half.Y), new(to, at.Y + half.Y), new(to, at.Y - half.Y)],
                    (along, y) => new Vector3(side * (SideAt(y, along) + Proud + 0.006f), y, Lean(y, along)));
            }
        }
    }

    private void AddShards()
    {
        b.Paint = Second;
        float z = -0.3f * shape.HalfLength;
        Shard(z, 0.56f, 1.1f, 0.13f);
        Shard(z - 0.15f, 0.4f, 0.85f, 0.09f);
        Shard(z + 0.5f, 0.68f, 0.7f, 0.06f);
        for (int i = 0; i < 2; i++)
        {
            float from = (0.52f + (i * 0.13f)) * shape.HalfLength;
            OnTop([new(-0.5f + (i * 0.25f), from), new(-0.5f + (i * 0.25f), from + 0.14f), new(0.15f + (i * 0.25f), from + 0.14f), new(0.15f + (i * 0.25f), from)], TopAt);
        }

        void Shard(float at, float y, float length, float height) =>
            OnSide([new(at, y), new(at + 0.12f, y + height), new(at + length, y + (height * 0.8f)), new(at + (length * 0.72f), y)]);
    }

    private void AddChecks()
    {
        float from = -shape.HalfLength * 0.8f;
        float size = 0.07f;
        // With a half length of 2 this is 3 / 0.07, cut to 42 squares, which alternate between
        // rows at 0.6 and 0.67.
        int count = (int)(shape.HalfLength * 1.5f / size);
        b.Paint = Second;
        for (int i = 0; i < count && !isFar; i++)
        {
            float z = from + (i * size);
            float y = 0.6f + (i % 2 * size);
            // Both edges of a square are tested, because an arch may begin between them.
            if (Arch(z) < 0.62f && Arch(z + size) < 0.62f)
                StripeOnSide(z, z + size, y, y + size);
        }
    }

    private void AddPaintedFlames()
    {
        b.Paint = Second;
        float nose = shape.HalfLength - 0.05f;
        ReadOnlySpan<float> lengths = [1.15f, 0.8f, 1.0f];
        for (int i = 0; i < lengths.Length; i++)
        {
            // The three tongues start 0.14 apart, one below the other, so the lowest is 0.38 under
            // the belt.
            float y = Belt(nose) - 0.1f - (i * 0.14f);
            OnSide([new(nose, y - 0.05f), new(nose - lengths[i], y + 0.03f), new(nose - (lengths[i] * 0.6f), y + 0.07f), new(nose, y + 0.05f)]);
        }
    }

    private void AddTrim()
    {
        // The with expression makes a changed copy, so Second keeps its own gloss for other
        // extras.
        b.Paint = Second with { Gloss = 1.2f };
        StripeOnSide(-shape.HalfLength + 0.05f, shape.HalfLength - 0.05f, 0.66f, 0.7f, 0.02f);
        StripeOnSide(shape.RearAxle + 0.5f, shape.FrontAxle - 0.5f, shape.Floor + 0.08f, shape.Floor + 0.14f, 0.02f);
        float w = HalfWidth(-shape.HalfLength);
        OnEnd(-1, 0f, Belt(-shape.HalfLength) - 0.02f, (w * 2f) - 0.1f, 0.05f, 0.03f);
    }
}
