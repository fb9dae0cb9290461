/*
 * Models the parts that give a car its character, from aerials and seats to engines, roof loads
 * and open frames, by sending simple solids to the shared builder b. Here x runs across the car, y
 * up and z towards the nose, and many anchors come from body helpers such as Belt, TopAt and
 * HalfWidth, so parts follow the outline. The builder keeps paint, mirroring, two-sidedness and
 * pushed transforms between calls, so a method that switches one on must also undo it. When isFar
 * is set, small parts are dropped or get fewer sides. AddSeats, AddHotRod and AddBuggy build on
 * smaller helpers such as AddBlock and AddSteeringWheel.
 */
using System;
using System.Numerics;
using Engine;

/// <content>The things one remembers a car by.</content>
public sealed partial class CarSculptor
{
    private static Paint Gold { get; } = Fixed(0xf2b92e, 1.1f);

    /// <summary>
    /// The position is found in the order z, x, y, because the width depends on z and the surface
    /// height on both. Negative x puts the aerial on one side, 0.16 in from the edge, and it leans
    /// back 0.3 towards the tail.
    /// </summary>
    private void AddAerial()
    {
        if (isFar)
            return;
        float z = HoodFrom + 0.1f;
        float x = -HalfWidth(z) + 0.16f;
        float y = TopAt(x, z);
        b.Paint = Dark;
        b.Rod(new Vector3(x, y, z), new Vector3(x - 0.02f, y + 0.72f, z - 0.3f), 0.01f, 3);
        b.Ball(new Vector3(x - 0.02f, y + 0.73f, z - 0.3f), new Vector3(0.025f), 5, 3);
    }

    /// <summary>A wind-up key on the boot: this one is a toy and proud of it.</summary>
    private void AddKey()
    {
        float z = Tail + 0.16f;
        float y = Belt(Tail + 0.2f) + 0.05f;
        b.Paint = Gold;
        b.Rod(new Vector3(0f, y - 0.1f, z + 0.12f), new Vector3(0f, y + 0.1f, z - 0.16f), 0.03f, 6);
        int sides = isFar ? 5 : 10;
        // One point more than there are sides lets the last point close the loop. The buffer is
        // taken once outside the loop, since stack memory is not given back until the method
        // returns, and both rings reuse it.
        Span<Vector3> ring = stackalloc Vector3[sides + 1];
        for (int side = -1; side <= 1; side += 2)
        {
            for (int i = 0; i <= sides; i++)
            {
                // Each ring has radius 0.115 around x = ±0.135, so the two come within 0.02 of the
                // middle. The tube is 0.026 thick, which makes them meet there as one key handle.
                Vector2 c = Circle(i, sides) * 0.115f;
                // The 0.85 and 0.45 share the ring's height between y and z. Together they have a
                // length of about 0.96, so the ring is tilted yet stays nearly round.
                ring[i] = new Vector3((side * 0.135f) + c.X, y + 0.12f + (c.Y * 0.85f), z - 0.17f + (c.Y * 0.45f));
            }
            b.Tube(ring, 0.026f, isFar ? 3 : 6);
        }
    }

    private void AddEmblem()
    {
        float y = Floor(shape.HalfLength) + 0.52f;
        b.Paint = Second;
        DiscOnEnd(1, 0f, y, 0.17f, 0.02f, 16);
        b.Paint = Body;
        // A smaller five-sided disc on the round one. Its 0.03 against 0.02 lets it stand proud
        // instead of vanishing inside.
        DiscOnEnd(1, 0f, y, 0.12f, 0.03f, 5);
    }

    /// <summary>
    /// Needs an opening in the body: without one, reading its Value throws. X of the opening is its
    /// rear end and Y its front end, both along z.
    /// </summary>
    private void AddSeats()
    {
        float middle = (opening!.Value.X + opening.Value.Y) * 0.5f;
        float x = 0.35f;
        b.Mirrored = true;
        b.Paint = Second;
        b.BevelledBox(new Vector3(x, tubFloor + 0.16f, middle + 0.02f), new Vector3(0.46f, 0.2f, 0.5f), 0.05f);
        // From here to the Pop, positions are relative to the tilted backrest, so the headrest at
        // 0.4 leans with it. The backrest reaches up 0.31 from its centre and the headrest begins
        // at 0.315, just above.
        b.Push(new Vector3(x, tubFloor + 0.46f, middle - 0.28f), pitch: -12f);
        b.BevelledBox(Vector3.Zero, new Vector3(0.46f, 0.62f, 0.15f), 0.05f);
        b.BevelledBox(new Vector3(0f, 0.4f, 0f), new Vector3(0.28f, 0.17f, 0.11f), 0.04f);
        b.Pop();
        if (!isFar)
        {
            b.Paint = Chrome;
            float z = opening.Value.X + 0.02f;
            float y = Belt(z) + 0.02f;
            b.Tube([new(x - 0.16f, y - 0.05f, z), new(x - 0.14f, y + 0.3f, z + 0.02f), new(x + 0.14f, y + 0.3f, z + 0.02f), new(x + 0.16f, y - 0.05f, z)], 0.024f, 5);
        }
        // Mirroring ends here because the windscreen and the dashboard already span both sides,
        // and the steering wheel belongs on one side alone.
        b.Mirrored = false;
        AddOpenWindscreen(opening.Value.Y - 0.05f, shape.Size.Y);
        b.Paint = Dark;
        b.Box(new Vector3(0f, Belt(opening.Value.Y) - 0.1f, opening.Value.Y - 0.12f), new Vector3((HalfWidth(opening.Value.Y) * 2f) - 0.34f, 0.16f, 0.22f));
        AddSteeringWheel(new Vector3(-x, Belt(middle) - 0.04f, opening.Value.Y - 0.32f));
    }

    /// <summary>
    /// Draws a tilted ring around the given centre and a column going down and forward from it. It
    /// leaves the paint Dark, so a caller must set its own paint afterwards.
    /// </summary>
    private void AddSteeringWheel(Vector3 at)
    {
        if (isFar)
            return;
        // Eleven points for ten sides: the last one closes the ring.
        Span<Vector3> ring = stackalloc Vector3[11];
        for (int i = 0; i < ring.Length; i++)
        {
            Vector2 c = Circle(i, 10) * 0.16f;
            ring[i] = at + new Vector3(c.X, c.Y * 0.86f, c.Y * 0.4f);
        }
        b.Paint = Dark;
        b.Tube(ring, 0.018f, 4);
        b.Rod(at, at + new Vector3(0f, -0.12f, 0.25f), 0.02f, 4);
    }

    /// <summary>
    /// Spans the full width by itself, so mirroring must be off. The top must lie above the belt at
    /// z, because the height between them divides the colour blend below.
    /// </summary>
    private void AddOpenWindscreen(float z, float top)
    {
        float low = Belt(z) + 0.02f;
        float half = HalfWidth(z) - 0.16f;
        float lean = 0.32f;
        Vector3 a = new(half, low, z);
        Vector3 c = new(half - 0.1f, top, z - lean);
        // Colour follows height: a point at low gets the first colour, one at top the second, and
        // one halfway an even mix of both.
        b.PaintAt = p => new Paint(Color.Lerp(Color.Hex(0x5d8f9c, 0f), Color.Hex(0xa9d6e4, 0f), (p.Y - low) / (top - low)), 1.4f);
        b.TwoSided = true;
        b.Quad(a with { X = -a.X }, c with { X = -c.X }, c, a);
        b.TwoSided = false;
        // Clears the per-point paint so that it cannot colour the frame or later parts.
        b.PaintAt = null;
        b.Paint = Chrome;
        // The path goes up one side, across the top and down the other. The lower edge gets no
        // tube, as it meets the body.
        b.Tube([a with { X = -a.X }, c with { X = -c.X }, c, a], 0.022f, isFar ? 3 : 5);
    }

    private void AddHotRod()
    {
        float front = shape.FrontAxle;
        float rear = shape.RearAxle;
        float track = shape.Wheels.Track;
        int sides = isFar ? 6 : 12;

        // Wings over the rear wheels, and axles that stand in the open.
        b.Mirrored = true;
        b.Paint = Body;
        // The arch clears the tyre by 0.07 at its crown and reaches 0.05 past it on either side.
        float wing = shape.Wheels.Radius + 0.07f;
        float wide = shape.Wheels.Width * 0.5f + 0.05f;
        for (int i = 0; i < sides; i++)
        {
            // Gives a point on the arch: step runs from behind the wheel over the top to its
            // front, and x from -1 to 1 across it. The angle goes from 0.02 to 0.98 of a half
            // turn, so both ends stop just above axle height.
            Vector3 P(int step, float x)
            {
                float angle = (0.02f + (0.96f * step / sides)) * MathF.PI;
                // Only the outermost edges, at x = ±1, are pulled in by 0.1. The three strips
                // below thus form a flat crown with sloping shoulders rather than a plain band.
                float drop = MathF.Abs(x) > 0.9f ? 0.1f : 0f;
                return new Vector3(track + (x * wide), shape.Wheels.Radius + (MathF.Sin(angle) * (wing - drop)), rear - (MathF.Cos(angle) * (wing - drop)));
            }
            b.Quad(P(i, -1f), P(i + 1, -1f), P(i + 1, -0.5f), P(i, -0.5f));
            b.Quad(P(i, -0.5f), P(i + 1, -0.5f), P(i + 1, 0.5f), P(i, 0.5f));
            b.Quad(P(i, 0.5f), P(i + 1, 0.5f), P(i + 1, 1f), P(i, 1f));
        }
        b.Paint = Chrome;
        b.Rod(new Vector3(0f, shape.Wheels.Radius, rear), new Vector3(track, shape.Wheels.Radius, rear), 0.05f, 6);
        b.Rod(new Vector3(0f, shape.Wheels.FrontRadius, front), new Vector3(track, shape.Wheels.FrontRadius, front), 0.035f, 6);
        b.Rod(new Vector3(0.3f, 0.4f, front - 0.9f), new Vector3(track - 0.16f, shape.Wheels.FrontRadius, front), 0.025f, 5);

        // Four pipes a side that run into one.
        for (int i = 0; i < 4 && !isFar; i++)
        {
            float z = front - 0.35f - (i * 0.17f);
            b.Paint = i % 2 == 0 ? Chrome : Second;
            b.Tube([new(0.34f, 0.82f, z), new(0.56f, 0.8f, z - 0.02f), new(0.66f, 0.56f, z - 0.16f)], 0.035f, 6);
        }
        // The last small pipe leaves the second colour set, so chrome has to be chosen again.
        b.Paint = Chrome;
        b.Rod(new Vector3(0.66f, 0.52f, front - 0.4f), new Vector3(0.66f, 0.4f, rear + 0.62f), 0.055f, 8);

        // Lamps on stalks.
        float lampZ = shape.HalfLength - 0.3f;
        b.Rod(new Vector3(0.3f, 0.66f, lampZ), new Vector3(0.5f, 0.8f, lampZ), 0.02f, 4);
        // The quarter turn comes first and the move second, as row-vector matrices apply from left
        // to right. It turns the cylinder's own y axis to point forward, so heights below run
        // towards the nose.
        b.Push(Matrix4x4.CreateRotationX(MathF.PI / 2f) * Matrix4x4.CreateTranslation(0.5f, 0.82f, lampZ - 0.1f));
        b.Cylinder(Vector3.Zero, 0.06f, 0.12f, 0.18f, isFar ? 6 : 12);
        b.Paint = Beam;
        b.Cylinder(new Vector3(0f, 0.175f, 0f), 0.105f, 0.08f, 0.03f, isFar ? 6 : 12);
        b.Pop();
        // AddBlock and AddOpenGrille make both sides themselves and would be doubled under
        // mirroring.
        b.Mirrored = false;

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
        // Six bars share the height. With high - low = 0.65 the step is 0.55 / 5.5 = 0.1, so they
        // lie 0.06 to 0.56 above low and stay inside the chrome panel, which they overtop with
        // 0.04 against 0.03.
        for (int i = 0; i < 6 && !isFar; i++)
            OnEnd(1, 0f, low + 0.06f + (i * (high - low - 0.1f) / 5.5f), (half * 2f) - 0.08f, 0.035f, 0.04f);
    }

    /// <summary>An engine in the open: block, two rows of heads and trumpets.</summary>
    private void AddBlock(Vector3 foot, float width, float length, Paint trumpets)
    {
        // foot is the middle of the underside, give or take 0.02. Each layer starts slightly
        // inside the one beneath: the block ends at 0.18 and the heads start at 0.16, so no gap
        // can show.
        b.Paint = Steel;
        b.BevelledBox(foot + new Vector3(0f, 0.08f, 0f), new Vector3(width, 0.2f, length), 0.03f);
        b.Paint = Chrome;
        b.BevelledBox(foot + new Vector3(0f, 0.22f, 0f), new Vector3(width * 0.62f, 0.12f, length * 0.86f), 0.03f);
        b.Paint = trumpets;
        int count = isFar ? 1 : 3;
        for (int i = 0; i < count; i++)
        {
            // Trumpets stand in pairs at ±0.17 of the width and in rows 0.27 of the length apart.
            // For a width of 0.42 that is about 0.07 either side of the middle.
            for (int side = -1; side <= 1; side += 2)
                b.Cylinder(foot + new Vector3(side * width * 0.17f, 0.27f, (i - 1) * length * 0.27f), 0.04f, 0.065f, 0.14f, isFar ? 5 : 8);
        }
    }

    /// <summary>
    /// Builds the open frame, suspension, lamps, engine, seats and flag. It needs an opening, whose
    /// middle places the seats and the rear roof bar. Mirroring goes on and off several times,
    /// because the engine, steering wheel and flag must be drawn once.
    /// </summary>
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
        // The corners of the cage are named once and shared by the pipes, so that joints stay
        // closed when one is moved. Fractions of half place most of them along the car, whatever
        // its length.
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
        // Runs from the middle of the rear roof bar to halfway along the side rail. With its
        // mirror image it makes a V that braces the roof.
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
        // Lamp leaves the beam paint set, so the rear light needs its own colour after it.
        b.Paint = Brake;
        b.Box(tail + new Vector3(0.02f, 0.06f, -0.04f), new Vector3(0.12f, 0.1f, 0.05f));
        b.Mirrored = false;

        AddBlock(new Vector3(0f, Belt(-0.78f * half), -0.74f * half), 0.46f, 0.42f, Dark);
        b.Mirrored = true;
        b.Paint = Chrome;
        // The last point of this tube is the mouth of the exhaust. It is repeated in the exhausts
        // list further down, and both must be changed together.
        b.Tube([new(0.2f, Belt(-0.8f * half) + 0.1f, -0.82f * half), new(0.36f, Belt(-0.9f * half) + 0.12f, -0.98f * half), new(0.38f, Belt(-0.9f * half) + 0.34f, -1.12f * half)], 0.05f, sides + 1);
        b.Paint = Fixed(0x23262e, 0.2f);
        b.BevelledBox(new Vector3(0.24f, tubFloor + 0.16f, seat + 0.06f), new Vector3(0.36f, 0.18f, 0.42f), 0.04f);
        b.Push(new Vector3(0.24f, tubFloor + 0.5f, seat - 0.2f), pitch: -14f);
        b.BevelledBox(Vector3.Zero, new Vector3(0.36f, 0.7f, 0.13f), 0.04f);
        b.Pop();
        b.Mirrored = false;
        AddSteeringWheel(new Vector3(-0.24f, Belt(0.2f) + 0.1f, seat + 0.5f));
        // Both sides are entered by hand, since the builder's mirroring touches shapes and not
        // this list.
        exhausts.Add(new Vector3(-0.38f, Belt(-0.9f * half) + 0.34f, -1.12f * half));
        exhausts.Add(new Vector3(0.38f, Belt(-0.9f * half) + 0.34f, -1.12f * half));

        // A flag that one sees behind the next dune.
        b.Paint = Dark;
        // tail has x = 0.34, so -0.68 lands on -0.34, the same joint on the other side of the car.
        // The pole therefore stands on the frame.
        Vector3 pole = tail + new Vector3(-0.68f, 0f, 0.1f);
        Vector3 tip = pole + new Vector3(-0.02f, 1.5f, -0.22f);
        b.Rod(pole, tip, 0.012f, 3);
        b.Paint = Fixed(0xff4a1f, 0.1f, 0.1f);
        b.TwoSided = true;
        b.Triangle(tip, tip + new Vector3(0.1f, -0.14f, -0.42f), tip - new Vector3(0f, 0.28f, 0f));
        b.TwoSided = false;

        void Pipe(Vector3 from, Vector3 to) => b.Rod(from, to, R, sides);

        // Draws half a crossbar, from the middle out to the point. It relies on mirroring for the
        // other half.
        void Across(Vector3 at) => b.Rod(at with { X = 0f }, at, R, sides);

        void Lamp(Vector3 at, float radius, Paint shell)
        {
            // The quarter turn makes the cylinder face forward, and the shift of 0.08 back centres
            // the 0.16 long shell on the given point.
            b.Push(Matrix4x4.CreateRotationX(MathF.PI / 2f) * Matrix4x4.CreateTranslation(at - new Vector3(0f, 0f, 0.08f)));
            b.Paint = shell;
            b.Cylinder(Vector3.Zero, radius * 0.7f, radius, 0.16f, isFar ? 5 : 12);
            b.Paint = Beam;
            b.Cylinder(new Vector3(0f, 0.155f, 0f), radius * 0.86f, radius * 0.7f, 0.025f, isFar ? 5 : 12);
            b.Pop();
        }
    }

    private void AddBus()
    {
        b.Paint = Upper.Times(0.96f);
        // Three roof units 3 apart, at z = -2.8, 0.2 and 3.2. These places are fixed and do not
        // adapt to the car's length.
        for (int i = -1; i <= 1; i++)
            b.BevelledBox(new Vector3(0f, Roof + 0.06f, (i * 3f) + 0.2f), new Vector3(1.4f, 0.16f, 1.7f), isFar ? 0.01f : 0.05f);
        b.Paint = Fixed(0x14161c, 0.4f);
        float y = Roof - 0.5f;
        float z = RoofRear - 0.07f;
        b.Box(new Vector3(0f, y + 0.2f, z), new Vector3(1.1f, 0.26f, 0.08f));
        b.Paint = Fixed(0xffc21c, 0.2f, 0.9f);
        // The six fields centre on the board, from x = -0.375 to 0.375, with gaps of 0.04. In z
        // they begin at the board's rear face, 0.04 from its middle, so they lie on top of it.
        for (int i = 0; i < 6 && !isFar; i++)
            b.Box(new Vector3((i - 2.5f) * 0.15f, y + 0.2f, z - 0.045f), new Vector3(0.11f, 0.14f, 0.01f));
        if (isFar)
            return;
        b.Paint = Dark;
        OnEnd(-1, 0f, 0.68f, 1.5f, 0.22f, 0.02f);
        b.Paint = Fixed(0x3a3f4a, 0.4f);
        // The slats run from 0.61 to 0.76 in height and so stay within the dark panel, which
        // covers 0.57 to 0.79.
        for (int i = 0; i < 4; i++)
            OnEnd(-1, 0f, 0.61f + (i * 0.05f), 1.4f, 0.015f, 0.03f);
    }

    private void AddTaxiSign()
    {
        b.Paint = Fixed(0xfff3c8, 0.3f, 0.45f);
        b.BevelledBox(new Vector3(0f, Roof + 0.1f, RoofMiddle), new Vector3(0.5f, 0.15f, 0.18f), 0.03f);
        b.Paint = Dark;
        for (int side = -1; side <= 1; side += 2)
            b.Box(new Vector3(0f, Roof + 0.1f, RoofMiddle + (side * 0.092f)), new Vector3(0.3f, 0.05f, 0.01f));
    }

    private void AddFlags()
    {
        // One pole and flag are described, and mirroring gives the pair.
        b.Mirrored = true;
        float z = shape.HalfLength - 0.5f;
        float x = HalfWidth(z) - 0.12f;
        float y = TopAt(x, z);
        b.Paint = Gold;
        b.Rod(new Vector3(x, y, z), new Vector3(x, y + 0.62f, z), 0.014f, 4);
        b.Ball(new Vector3(x, y + 0.64f, z), new Vector3(0.03f), 5, 3);
        b.Paint = Fixed(0xd81f4a, 0.1f);
        // A flag is a single sheet without thickness, so it must be visible from both sides.
        b.TwoSided = true;
        b.Quad(new Vector3(x, y + 0.6f, z), new Vector3(x + 0.03f, y + 0.56f, z - 0.34f), new Vector3(x + 0.02f, y + 0.34f, z - 0.3f), new Vector3(x, y + 0.36f, z));
        b.TwoSided = false;
        b.Mirrored = false;
    }

    private void AddMascot()
    {
        float z = shape.HalfLength - 0.16f;
        float y = TopAt(0f, z) + 0.02f;
        b.Paint = Gold;
        b.Cylinder(new Vector3(0f, y, z), 0.05f, 0.02f, 0.12f, 6);
        b.Ball(new Vector3(0f, y + 0.16f, z + 0.03f), new Vector3(0.045f, 0.045f, 0.08f), 6, 4);
        // Base and body lie on the centre line and are finished before mirroring starts. Only the
        // wing is wanted twice.
        b.Mirrored = true;
        b.TwoSided = true;
        b.Triangle(new Vector3(0.02f, y + 0.14f, z + 0.04f), new Vector3(0.26f, y + 0.28f, z - 0.12f), new Vector3(0.02f, y + 0.12f, z - 0.06f));
        b.TwoSided = false;
        b.Mirrored = false;
    }

    private void AddSpikes()
    {
        b.Paint = Fixed(0xdfe4ea, 0.9f);
        // From afar each row keeps its first, third and fifth spike, so the rows still cover most
        // of their length.
        int step = isFar ? 2 : 1;
        b.Mirrored = true;
        for (int i = 0; i < 5; i += step)
        {
            float x = 0.14f + (i * 0.19f);
            Spike(new Vector3(x, shape.Floor + 0.28f, EndAt(0.6f, 1) + 0.04f), new Vector3(0f, 0.02f, 0.3f));
        }
        for (int i = 0; i < 6; i += step)
        {
            float z = -0.75f + (i * 0.24f);
            float y = Belt(z) - 0.06f;
            // The foot sits 0.02 inside the body side, which hides the open base of the spike.
            Spike(new Vector3(SideAt(y, z) - 0.02f, y, z), new Vector3(0.22f, 0.12f, 0f));
        }
        Spike(new Vector3(HalfWidth(Tail) - 0.1f, Belt(Tail) + 0.02f, Tail + 0.1f), new Vector3(0.06f, 0.3f, -0.1f));
        b.Mirrored = false;

        void Spike(Vector3 foot, Vector3 reach)
        {
            // A cross product with a nearly parallel axis would come out close to zero and could
            // not be normalized. Steep spikes therefore use z and flatter ones y: the corner spike
            // rises 0.3 and takes z, the side ones rise 0.12 and take y. reach must not be zero.
            Vector3 side = Vector3.Normalize(Vector3.Cross(reach, reach.Y > 0.2f ? Vector3.UnitZ : Vector3.UnitY)) * 0.055f;
            Vector3 up = Vector3.Normalize(Vector3.Cross(side, reach)) * 0.055f;
            // Four corners around the foot, in turning order. The order decides which way the
            // faces look, so swapping corners could turn them inside out.
            ReadOnlySpan<Vector3> ring = [foot + side, foot + up, foot - side, foot - up];
            for (int i = 0; i < 4; i++)
                b.Triangle(ring[i], foot + reach, ring[(i + 1) % 4]);
        }
    }

    private void AddEngine()
    {
        float z = HoodFrom + 0.55f;
        float y = TopAt(0f, z);
        b.Paint = Chrome;
        // The box reaches 0.05 below the hood surface at its middle, so that a sloping hood leaves
        // less of a gap beneath it.
        b.BevelledBox(new Vector3(0f, y + 0.1f, z), new Vector3(0.66f, 0.3f, 0.72f), 0.04f);
        b.Paint = Second;
        b.BevelledBox(new Vector3(0f, y + 0.3f, z), new Vector3(0.46f, 0.14f, 0.5f), 0.04f);
        b.Mirrored = true;
        for (int i = 0; i < 3; i++)
        {
            b.Paint = Chrome;
            Vector3 foot = new(0.42f, y, z - 0.28f + (i * 0.24f));
            b.Tube([foot, foot + new Vector3(0.1f, 0.22f, -0.02f), foot + new Vector3(0.13f, 0.42f, -0.1f)], 0.055f, isFar ? 4 : 8);
        }
        b.Mirrored = false;
    }

    /// <summary>Three scoops in a cone on the roof. Nobody laughs twice.</summary>
    private void AddIceCream()
    {
        float z = RoofMiddle;
        int sides = isFar ? 6 : 12;
        // The whole cone is built upright around its own foot and leans as one piece. Everything
        // up to the Pop uses those local heights.
        b.Push(new Vector3(0f, Roof + 0.02f, z), pitch: -10f);
        b.Paint = Fixed(0xd8a05c, 0.1f);
        // Each pair is a radius and a height, turned around the upright axis. The last radius of 0
        // closes the cone under the scoops.
        b.Turned([new(0.12f, 0f), new(0.62f, 1.15f), new(0.7f, 1.2f), new(0.7f, 1.32f), new(0f, 1.34f)], sides);
        uint[] scoops = [0xff7fb0, 0xfff0d0, 0x7a4a2c];
        for (int i = 0; i < 3; i++)
        {
            float angle = i * MathF.PI * 2f / 3f;
            b.Paint = Fixed(scoops[i], 0.5f);
            // The scoops stand a third of a turn apart. Their centres are about 0.52 from each
            // other with a radius of 0.46, so they run into one another and leave no hole in the
            // middle.
            b.Ball(new Vector3(MathF.Cos(angle) * 0.3f, 1.6f, MathF.Sin(angle) * 0.3f), new Vector3(0.46f), sides, isFar ? 4 : 8);
        }
        b.Paint = Fixed(0xe8243c, 0.9f);
        // On the axis the scoops meet at about 1.6 + 0.35 = 1.95, which is where the underside of
        // this ball lies: 2.12 - 0.17.
        b.Ball(new Vector3(0f, 2.12f, 0f), new Vector3(0.17f), 7, 5);
        b.Pop();
    }

    /// <summary>A steel plough that clears the road of other opinions.</summary>
    private void AddPlough()
    {
        float z = shape.HalfLength + 0.1f;
        float half = shape.Size.X * 0.56f;
        float low = 0.14f;
        float high = shape.Floor + 0.85f;
        b.Mirrored = true;
        b.TwoSided = true;
        b.Paint = Steel;
        // The inner edge at x = 0 lies 0.55 further forward than the outer one at the bottom.
        // Mirrored, the two halves form a wedge that pushes things aside.
        b.Quad(new Vector3(0f, low, z + 0.55f), new Vector3(half, low, z), new Vector3(half, high, z - 0.12f), new Vector3(0f, high, z + 0.3f));
        b.Paint = Second;
        // The cutting edge lies 0.03 ahead of the blade at the bottom, as two sheets in one plane
        // would flicker.
        b.Quad(new Vector3(0f, low, z + 0.58f), new Vector3(half, low, z + 0.03f), new Vector3(half, low + 0.16f, z + 0.01f), new Vector3(0f, low + 0.16f, z + 0.54f));
        b.TwoSided = false;
        b.Paint = Dark;
        b.Rod(new Vector3(half * 0.5f, shape.Floor + 0.3f, z - 0.5f), new Vector3(half * 0.5f, shape.Floor + 0.3f, z + 0.1f), 0.07f, 5);
        b.Mirrored = false;
    }

    /// <summary>A rocket's nozzle over the tail, with fins.</summary>
    private void AddRocket()
    {
        float y = Belt(Tail) + 0.34f;
        int sides = isFar ? 7 : 14;
        // The turn points the profile's heights forward: height 0 is the nozzle's mouth at Tail -
        // 0.2, and the tip at 2.7 comes to Tail + 2.5.
        b.Push(Matrix4x4.CreateRotationX(MathF.PI / 2f) * Matrix4x4.CreateTranslation(0f, y, Tail - 0.2f));
        b.Paint = Steel;
        b.Turned([new(0.3f, 0.3f), new(0.5f, 0f), new(0.54f, 0f), new(0.4f, 0.45f), new(0.46f, 0.8f), new(0.46f, 1.7f), new(0.3f, 2.3f), new(0f, 2.7f)], sides);
        b.Paint = Fixed(0xff8a2c, 0f, 0.9f);
        // A glowing disc that closes the nozzle at its throat, 0.3 in from the mouth.
        b.Turned([new(0f, 0.32f), new(0.34f, 0.3f)], sides);
        b.Paint = Second;
        // The band's radius of 0.475 is slightly more than the hull's 0.46, so it lies on the
        // outside.
        b.Turned([new(0.475f, 1.1f), new(0.475f, 1.35f)], sides);
        b.Pop();
        b.Mirrored = true;
        b.Paint = Second;
        b.Hull(new Vector3(0.72f, y + 0.12f, Tail + 0.35f), new Vector3(0.26f, 0.03f, 0.4f), new Vector3(0.26f, 0.03f, 0.22f), new Vector3(0.06f, 0.1f, -0.2f));
        b.Mirrored = false;
        exhausts.Add(new Vector3(0f, y, Tail - 0.25f));
    }

    private void AddVault()
    {
        // The box is first fixed by its limits, and centre and size follow from them. Edges, door,
        // coins and notes are placed from these same values, so they move along when a limit
        // changes.
        float from = Tail + 0.02f;
        float to = 0.235f * shape.HalfLength;
        float half = (shape.Size.X * 0.5f) - 0.02f;
        float low = Belt(0f) - 0.02f;
        float high = shape.Size.Y;
        var centre = new Vector3(0f, (low + high) / 2f, (from + to) / 2f);
        var size = new Vector3(half * 2f, high - low, to - from);
        b.Paint = Body;
        b.Box(centre, size);

        // Golden edges all around.
        b.Paint = Gold;
        const float Edge = 0.09f;
        // Each of the four sign pairs gives one edge in each direction, twelve in all. The added
        // Edge in the length fills the corners where three bars meet.
        for (int side = -1; side <= 1; side += 2)
        {
            for (int other = -1; other <= 1; other += 2)
            {
                b.Box(centre + new Vector3(side * half, 0f, other * size.Z / 2f), new Vector3(Edge, size.Y + Edge, Edge));
                b.Box(centre + new Vector3(side * half, other * size.Y / 2f, 0f), new Vector3(Edge, Edge, size.Z + Edge));
                b.Box(centre + new Vector3(0f, side * size.Y / 2f, other * size.Z / 2f), new Vector3(size.X + Edge, Edge, Edge));
            }
        }

        // The door of a safe, with its wheel.
        int sides = isFar ? 8 : 22;
        // A turn the other way from the lamps: local y now points to the rear, so greater heights
        // stand further out of the door.
        b.Push(Matrix4x4.CreateRotationX(-MathF.PI / 2f) * Matrix4x4.CreateTranslation(0f, centre.Y, from));
        b.Paint = Steel;
        b.Cylinder(new Vector3(0f, -0.02f, 0f), 0.74f, 0.72f, 0.08f, sides);
        b.Paint = Fixed(0xdce3ea, 0.8f);
        b.Cylinder(new Vector3(0f, 0.05f, 0f), 0.6f, 0.58f, 0.04f, sides);
        if (!isFar)
        {
            b.Paint = Fixed(0x7d8794, 0.6f);
            for (int i = 0; i < 10; i++)
            {
                // The radius of 0.66 lies between the inner plate at 0.6 and the rim at 0.74, so
                // the bolts sit on the bare ring.
                Vector2 c = Circle(i, 10) * 0.66f;
                b.Cylinder(new Vector3(c.X, 0.05f, c.Y), 0.035f, 0.03f, 0.03f, 5);
            }
            b.Paint = Gold;
            for (int i = 0; i < 5; i++)
            {
                // The quarter step turns the five spokes by 18 degrees.
                Vector2 c = Circle(i + 0.25f, 5);
                b.Rod(new Vector3(0f, 0.13f, 0f), new Vector3(c.X * 0.36f, 0.13f, c.Y * 0.36f), 0.03f, 5);
                b.Ball(new Vector3(c.X * 0.37f, 0.13f, c.Y * 0.37f), new Vector3(0.055f), 6, 4);
            }
            b.Cylinder(new Vector3(0f, 0.08f, 0f), 0.11f, 0.09f, 0.09f, 10);
        }
        b.Pop();

        // A coin on each side, notes on the roof, beacons in front.
        b.Mirrored = true;
        // This turn points local y outwards along x, so the coin lies flat on the side wall.
        // Mirroring puts its twin on the other side.
        b.Push(Matrix4x4.CreateRotationZ(-MathF.PI / 2f) * Matrix4x4.CreateTranslation(half, centre.Y, centre.Z));
        b.Paint = Gold;
        b.Cylinder(Vector3.Zero, 0.48f, 0.46f, 0.05f, isFar ? 7 : 18);
        b.Paint = Fixed(0xd99a1c, 1f);
        b.Cylinder(new Vector3(0f, 0.04f, 0f), 0.37f, 0.36f, 0.03f, isFar ? 7 : 18);
        b.Paint = Gold;
        if (!isFar)
        {
            b.Box(new Vector3(0f, 0.08f, 0f), new Vector3(0.5f, 0.03f, 0.07f));
            b.Box(new Vector3(0.11f, 0.08f, 0f), new Vector3(0.07f, 0.03f, 0.3f));
            b.Box(new Vector3(-0.11f, 0.08f, 0f), new Vector3(0.07f, 0.03f, 0.3f));
        }
        b.Pop();
        b.Paint = Amber;
        b.Cylinder(new Vector3(half - 0.3f, high, to - 0.25f), 0.1f, 0.08f, 0.16f, isFar ? 5 : 10);
        b.Mirrored = false;
        // A fixed seed scatters the notes the same way on each build, so they do not jump when the
        // model is made again. The six distant ones are the first six of the same series.
        uint seed = 7;
        for (int i = 0; i < (isFar ? 6 : 22); i++)
        {
            // The sum wraps around as a uint. The upper 24 bits divided by 2^24 give a number from
            // 0 up to but not including 1. Seed 7 first gives 1025555898, then 4006077 and about
            // 0.239.
            float Next() => ((seed = (seed * 1664525u) + 1013904223u) >> 8) / 16777216f;
            // Each note takes six numbers, from left to right: x, y, z and three angles. One call
            // more or less would move all the notes after it. The first note gets x = (0.239 -
            // 0.5) * 1.1, about -0.29.
            b.Push(new Vector3((Next() - 0.5f) * 1.1f, high + 0.04f + (Next() * 0.12f), centre.Z + ((Next() - 0.5f) * 1.5f)), Next() * 180f, (Next() - 0.5f) * 40f, (Next() - 0.5f) * 30f);
            b.Paint = Fixed(i % 3 == 0 ? 0x9fe0a8u : 0x6fc486u, 0.1f);
            b.Box(Vector3.Zero, new Vector3(0.34f, 0.02f, 0.17f));
            b.Pop();
        }
    }
}
