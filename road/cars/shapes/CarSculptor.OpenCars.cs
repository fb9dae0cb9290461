/*
 * Builds the fittings of cars without a closed cabin: seats, windscreen and steering wheel, the
 * bare running gear of a hot rod, and the pipe cage of a buggy. AddHotRod and AddBuggy both call
 * AddBlock for the engine, while AddSeats and AddBuggy share AddSteeringWheel. Shapes go to the
 * shared builder b, whose Paint, PaintAt, Mirrored and TwoSided stay in force until changed, so
 * the order of statements decides how a part looks. Forward is positive z, x = 0 is the middle of
 * the car, and isFar selects a coarser version with fewer parts.
 */
using System;
using System.Numerics;
using Engine;

/// <content>Open cars and hot rods, with the parts that are visible on them.</content>
public sealed partial class CarSculptor
{
    /// <summary>
    /// The field opening holds the rear end (X) and front end (Y) of the open space along z. It
    /// must be set, or reading Value throws. The seat is modelled once at x = 0.35 and mirrored to
    /// give the second.
    /// </summary>
    private void AddSeats()
    {
        float middle = (opening!.Value.X + opening.Value.Y) * 0.5f;
        float x = 0.35f;
        b.Mirrored = true;
        b.Paint = Second;
        b.BevelledBox(new Vector3(x, tubFloor + 0.16f, middle + 0.02f), new Vector3(0.46f, 0.2f, 0.5f), 0.05f);
        // The backrest and headrest share one pushed frame, so both lean by the same 12 degrees
        // about the same point.
        b.Push(new Vector3(x, tubFloor + 0.46f, middle - 0.28f), pitch: -12f);
        b.BevelledBox(Vector3.Zero, new Vector3(0.46f, 0.62f, 0.15f), 0.05f);
        b.BevelledBox(new Vector3(0f, 0.4f, 0f), new Vector3(0.28f, 0.17f, 0.11f), 0.04f);
        b.Pop();
        if (!isFar)
        {
            b.Paint = Chrome;
            float z = opening.Value.X + 0.02f;
            float y = Belt(z) + 0.02f;
            // The feet of the hoop start at y - 0.05, which is 0.03 below the belt line, so they
            // end inside the body and show no gap.
            b.Tube([new(x - 0.16f, y - 0.05f, z), new(x - 0.14f, y + 0.3f, z + 0.02f), new(x + 0.14f, y + 0.3f, z + 0.02f), new(x + 0.16f, y - 0.05f, z)], 0.024f, 5);
        }
        // The windscreen and dashboard already span both sides and there is one steering wheel, so
        // mirroring has to end here.
        b.Mirrored = false;
        AddOpenWindscreen(opening.Value.Y - 0.05f, shape.Size.Y);
        // AddOpenWindscreen leaves Paint on Chrome, so the dashboard must set its own.
        b.Paint = Dark;
        b.Box(new Vector3(0f, Belt(opening.Value.Y) - 0.1f, opening.Value.Y - 0.12f), new Vector3((HalfWidth(opening.Value.Y) * 2f) - 0.34f, 0.16f, 0.22f));
        AddSteeringWheel(new Vector3(-x, Belt(middle) - 0.04f, opening.Value.Y - 0.32f));
    }

    private void AddSteeringWheel(Vector3 at)
    {
        if (isFar)
            return;
        // Eleven points for ten steps: the last falls on the first, which closes the ring.
        Span<Vector3> ring = stackalloc Vector3[11];
        for (int i = 0; i < ring.Length; i++)
        {
            Vector2 c = Circle(i, 10) * 0.16f;
            // Splitting c.Y into 0.86 up and 0.4 forward tilts the ring by about 25 degrees and
            // keeps it nearly round, as the two combine to a length of 0.95.
            ring[i] = at + new Vector3(c.X, c.Y * 0.86f, c.Y * 0.4f);
        }
        b.Paint = Dark;
        b.Tube(ring, 0.018f, 4);
        b.Rod(at, at + new Vector3(0f, -0.12f, 0.25f), 0.02f, 4);
    }

    /// <summary>
    /// From foot to top the glass narrows by 0.1 on each side and moves back by 0.32. The top must
    /// lie above low, because the colour blend divides by their difference.
    /// </summary>
    private void AddOpenWindscreen(float z, float top)
    {
        float low = Belt(z) + 0.02f;
        float half = HalfWidth(z) - 0.16f;
        float lean = 0.32f;
        Vector3 a = new(half, low, z);
        Vector3 c = new(half - 0.1f, top, z - lean);
        b.PaintAt = p => new Paint(Color.Lerp(Color.Hex(0x5d8f9c, 0f), Color.Hex(0xa9d6e4, 0f), (p.Y - low) / (top - low)), 1.4f);
        b.TwoSided = true;
        b.Quad(a with { X = -a.X }, c with { X = -c.X }, c, a);
        b.TwoSided = false;
        // The blend depends on this pane's low and top, so it is cleared before the frame and
        // later parts are drawn.
        b.PaintAt = null;
        b.Paint = Chrome;
        // The tube runs from foot to foot over the top and leaves the lower edge, which meets the
        // body, without a frame.
        b.Tube([a with { X = -a.X }, c with { X = -c.X }, c, a], 0.022f, isFar ? 3 : 5);
    }

    private void AddHotRod()
    {
        float front = shape.FrontAxle;
        float rear = shape.RearAxle;
        float track = shape.Wheels.Track;
        int sides = isFar ? 6 : 12;

        // Mudguards over the rear wheels, and visible axles.
        b.Mirrored = true;
        b.Paint = Body;
        float wing = shape.Wheels.Radius + 0.07f;
        float wide = shape.Wheels.Width * 0.5f + 0.05f;
        for (int i = 0; i < sides; i++)
        {
            // Gives a point on the arch: step runs from the tail side over the wheel to the front,
            // x from -1 to 1 across it. With 12 sides, step 6 gives (0.02 + 0.48) * pi, the
            // highest point. At the edges the radius drops by 0.1 to 0.03 less than the wheel's,
            // so the rim folds down beside the tyre.
            Vector3 P(int step, float x)
            {
                float angle = (0.02f + (0.96f * step / sides)) * MathF.PI;
                float drop = MathF.Abs(x) > 0.9f ? 0.1f : 0f;
                return new Vector3(track + (x * wide), shape.Wheels.Radius + (MathF.Sin(angle) * (wing - drop)), rear - (MathF.Cos(angle) * (wing - drop)));
            }
            // Three strips across the width: one folded edge, the flat crown and the other edge.
            b.Quad(P(i, -1f), P(i + 1, -1f), P(i + 1, -0.5f), P(i, -0.5f));
            b.Quad(P(i, -0.5f), P(i + 1, -0.5f), P(i + 1, 0.5f), P(i, 0.5f));
            b.Quad(P(i, 0.5f), P(i + 1, 0.5f), P(i + 1, 1f), P(i, 1f));
        }
        b.Paint = Chrome;
        b.Rod(new Vector3(0f, shape.Wheels.Radius, rear), new Vector3(track, shape.Wheels.Radius, rear), 0.05f, 6);
        b.Rod(new Vector3(0f, shape.Wheels.FrontRadius, front), new Vector3(track, shape.Wheels.FrontRadius, front), 0.035f, 6);
        b.Rod(new Vector3(0.3f, 0.4f, front - 0.9f), new Vector3(track - 0.16f, shape.Wheels.FrontRadius, front), 0.025f, 5);

        // Four pipes on each side, which join into one.
        for (int i = 0; i < 4 && !isFar; i++)
        {
            float z = front - 0.35f - (i * 0.17f);
            b.Paint = i % 2 == 0 ? Chrome : Second;
            b.Tube([new(0.34f, 0.82f, z), new(0.56f, 0.8f, z - 0.02f), new(0.66f, 0.56f, z - 0.16f)], 0.035f, 6);
        }
        // The collecting pipe is outside the loop, so it is drawn for far cars too. The loop ends
        // on Second, hence the new Paint.
        b.Paint = Chrome;
        b.Rod(new Vector3(0.66f, 0.52f, front - 0.4f), new Vector3(0.66f, 0.4f, rear + 0.62f), 0.055f, 8);

        // Lamps on stalks.
        float lampZ = shape.HalfLength - 0.3f;
        b.Rod(new Vector3(0.3f, 0.66f, lampZ), new Vector3(0.5f, 0.8f, lampZ), 0.02f, 4);
        // Cylinders grow along their own y axis. The quarter turn points that forward, and it must
        // come before the translation or the position would be turned as well.
        b.Push(Matrix4x4.CreateRotationX(MathF.PI / 2f) * Matrix4x4.CreateTranslation(0.5f, 0.82f, lampZ - 0.1f));
        b.Cylinder(Vector3.Zero, 0.06f, 0.12f, 0.18f, isFar ? 6 : 12);
        b.Paint = Beam;
        // The lens starts at 0.175 in a shell 0.18 long, so it sits slightly inside the rim.
        b.Cylinder(new Vector3(0f, 0.175f, 0f), 0.105f, 0.08f, 0.03f, isFar ? 6 : 12);
        b.Pop();
        b.Mirrored = false;

        // AddBlock places parts on both sides itself, so Mirrored must be off or they would be
        // drawn twice.
        AddBlock(new Vector3(0f, Belt(front - 0.55f) + 0.04f, front - 0.58f), 0.42f, 0.62f, Second);
        AddOpenGrille();
        b.Mirrored = true;
        b.Paint = Brake;
        DiscOnEnd(-1, 0.32f, 0.62f, 0.075f, 0.03f, isFar ? 6 : 12);
        b.Mirrored = false;
        if (!isFar)
        {
            AddPlate();
            AddExhausts();
        }
    }

    private void AddOpenGrille()
    {
        float half = HalfWidth(shape.HalfLength) - 0.05f;
        float low = Floor(shape.HalfLength) + 0.08f;
        float high = Belt(shape.HalfLength) - 0.04f;
        b.Paint = Chrome;
        OnEnd(1, 0f, (low + high) / 2f, half * 2f, high - low, 0.03f);
        b.Paint = Dark;
        // The spacing scales with the grille: a height of 0.65 gives steps of 0.1, with bars from
        // low + 0.06 to low + 0.56.
        for (int i = 0; i < 6 && !isFar; i++)
            OnEnd(1, 0f, low + 0.06f + (i * (high - low - 0.1f) / 5.5f), (half * 2f) - 0.08f, 0.035f, 0.04f);
    }

    /// <summary>An engine in the open: a block, a chrome top and two rows of trumpets.</summary>
    private void AddBlock(Vector3 foot, float width, float length, Paint trumpets)
    {
        b.Paint = Steel;
        b.BevelledBox(foot + new Vector3(0f, 0.08f, 0f), new Vector3(width, 0.2f, length), 0.03f);
        b.Paint = Chrome;
        b.BevelledBox(foot + new Vector3(0f, 0.22f, 0f), new Vector3(width * 0.62f, 0.12f, length * 0.86f), 0.03f);
        b.Paint = trumpets;
        int count = isFar ? 1 : 3;
        for (int i = 0; i < count; i++)
        {
            // Near cars get rows at -0.27, 0 and 0.27 of the length, each with a trumpet at side
            // -1 and 1.
            for (int side = -1; side <= 1; side += 2)
                b.Cylinder(foot + new Vector3(side * width * 0.17f, 0.27f, (i - 1) * length * 0.27f), 0.04f, 0.065f, 0.14f, isFar ? 5 : 8);
        }
    }

    private void AddBuggy()
    {
        float half = shape.HalfLength;
        float rear = shape.RearAxle;
        float front = shape.FrontAxle;
        float track = shape.Wheels.Track;
        float top = shape.Size.Y;
        const float R = 0.038f;
        int sides = isFar ? 3 : 6;
        float seat = (opening!.Value.X + opening.Value.Y) * 0.5f;

        b.Paint = Second;
        b.Mirrored = true;
        // The corners of the cage are mostly fractions of the half length, with low ones taken
        // from the belt line, so the frame stretches with the body. Pipes share these points,
        // which keeps the joints closed.
        Vector3 frontLow = new(0.42f, Belt(0.5f * half), 0.5f * half);
        Vector3 frontTop = new(0.4f, top - 0.06f, 0.06f * half);
        Vector3 rearTop = new(0.42f, top, seat - 0.42f);
        Vector3 rearLow = new(0.46f, Belt(-0.5f * half), -0.36f * half);
        Vector3 tail = new(0.34f, Belt(-0.9f * half) + 0.06f, -0.92f * half);
        Pipe(frontLow, frontTop);
        Pipe(frontTop, rearTop);
        Pipe(rearTop, rearLow);
        Pipe(rearTop, tail);
        Pipe(rearLow + new Vector3(0f, 0.02f, 0f), tail);
        Across(frontTop);
        Across(rearTop);
        Across(rearLow with { Y = rearLow.Y + 0.4f });
        Across(tail);
        // Starts in the middle of the rear roof bar and ends halfway along the side pipe;
        // mirrored, the two braces form a V.
        Pipe(rearTop with { X = 0f }, (frontTop + rearTop) * 0.5f);

        // Arms and springs to the wheels.
        Paint spring = Fixed(0xffd21f, 0.6f);
        b.Paint = Dark;
        Pipe(new Vector3(0.2f, 0.42f, front), new Vector3(track - 0.12f, shape.Wheels.FrontRadius, front));
        Pipe(new Vector3(0.2f, 0.46f, rear), new Vector3(track - 0.14f, shape.Wheels.Radius, rear));
        b.Paint = spring;
        b.Rod(new Vector3(0.34f, 0.9f, front - 0.18f), new Vector3(track - 0.24f, shape.Wheels.FrontRadius + 0.02f, front), 0.06f, sides + 1);
        b.Rod(new Vector3(0.4f, 1f, rear + 0.14f), new Vector3(track - 0.28f, shape.Wheels.Radius + 0.02f, rear), 0.065f, sides + 1);

        // Lamps on the nose and on the roof.
        Lamp(new Vector3(0.2f, Belt(0.84f * half) + 0.16f, 0.84f * half), 0.13f, Fixed(0xf4f1ea, 0.6f));
        if (!isFar)
        {
            Lamp(new Vector3(0.12f, top + 0.06f, 0.02f), 0.075f, Dark);
            Lamp(new Vector3(0.34f, top + 0.06f, 0.02f), 0.075f, Dark);
        }
        b.Paint = Brake;
        b.Box(tail + new Vector3(0.02f, 0.06f, -0.04f), new Vector3(0.12f, 0.1f, 0.05f));
        b.Mirrored = false;

        AddBlock(new Vector3(0f, Belt(-0.78f * half), -0.74f * half), 0.46f, 0.42f, Dark);
        b.Mirrored = true;
        b.Paint = Chrome;
        b.Tube([new(0.2f, Belt(-0.8f * half) + 0.1f, -0.82f * half), new(0.36f, Belt(-0.9f * half) + 0.12f, -0.98f * half), new(0.38f, Belt(-0.9f * half) + 0.34f, -1.12f * half)], 0.05f, sides + 1);
        b.Paint = Fixed(0x23262e, 0.2f);
        b.BevelledBox(new Vector3(0.24f, tubFloor + 0.16f, seat + 0.06f), new Vector3(0.36f, 0.18f, 0.42f), 0.04f);
        b.Push(new Vector3(0.24f, tubFloor + 0.5f, seat - 0.2f), pitch: -14f);
        b.BevelledBox(Vector3.Zero, new Vector3(0.36f, 0.7f, 0.13f), 0.04f);
        b.Pop();
        b.Mirrored = false;
        AddSteeringWheel(new Vector3(-0.24f, Belt(0.2f) + 0.1f, seat + 0.5f));
        // These are the ends of the tube above, entered for both sides by hand because mirroring
        // acts on shapes and not on this list. Change both places together.
        exhausts.Add(new Vector3(-0.38f, Belt(-0.9f * half) + 0.34f, -1.12f * half));
        exhausts.Add(new Vector3(0.38f, Belt(-0.9f * half) + 0.34f, -1.12f * half));

        // A flag on a high pole, as desert cars have it to be seen behind dunes.
        b.Paint = Dark;
        // The tail point has x = 0.34, so subtracting 0.68 puts the single pole at -0.34, on the
        // opposite rear corner.
        Vector3 pole = tail + new Vector3(-0.68f, 0f, 0.1f);
        Vector3 tip = pole + new Vector3(-0.02f, 1.5f, -0.22f);
        b.Rod(pole, tip, 0.012f, 3);
        b.Paint = Fixed(0xff4a1f, 0.1f, 0.1f);
        b.TwoSided = true;
        b.Triangle(tip, tip + new Vector3(0.1f, -0.14f, -0.42f), tip - new Vector3(0f, 0.28f, 0f));
        b.TwoSided = false;

        void Pipe(Vector3 from, Vector3 to) => b.Rod(from, to, R, sides);

        // Draws half a crossbar, from the middle to the point; the mirrored copy completes it, so
        // Mirrored must be on.
        void Across(Vector3 at) => b.Rod(at with { X = 0f }, at, R, sides);

        // The shell is 0.16 long and starts 0.08 behind the given point, which is therefore its
        // middle. Paint is left on Beam, so callers must set it again.
        void Lamp(Vector3 at, float radius, Paint shell)
        {
            b.Push(Matrix4x4.CreateRotationX(MathF.PI / 2f) * Matrix4x4.CreateTranslation(at - new Vector3(0f, 0f, 0.08f)));
            b.Paint = shell;
            b.Cylinder(Vector3.Zero, radius * 0.7f, radius, 0.16f, isFar ? 5 : 12);
            b.Paint = Beam;
            b.Cylinder(new Vector3(0f, 0.155f, 0f), radius * 0.86f, radius * 0.7f, 0.025f, isFar ? 5 : 12);
            b.Pop();
        }
    }
}
