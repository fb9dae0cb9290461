/*
 * Adds the sporting parts of a car, from wings, scoops and diffuser to stripes, lamps and arch
 * lips. Each method is a separate step that reads the measurements of shape and the body surface
 * through helpers such as TopAt, HalfWidth and CabinSide, then sends shapes to the shared builder
 * b. The body must therefore have its measurements before these run. Methods that switch Mirrored
 * on switch it off again, but Paint is left as last set, so each part chooses its own. Outlines
 * given as Vector2 hold z first and height second on the sides and in the fin.
 */
using System;
using System.Numerics;

/// <content>Parts that make a car faster, or look faster.</content>
public sealed partial class CarSculptor
{
    /// <summary>
    /// The z of the rear end. The car reaches from here to +HalfLength, so adding to Tail moves a
    /// part forward into the body.
    /// </summary>
    private float Tail => -shape.HalfLength;

    /// <summary>
    /// The blade is drawn whole across the middle; the end plates and struts are drawn on one side
    /// and mirrored. The parameter y is the height of the blade, and the struts fill the space down
    /// to the body.
    /// </summary>
    private void AddWing(float y, bool isDark)
    {
        float z = Tail + 0.16f;
        float half = (shape.Size.X * 0.5f) - 0.06f;
        b.Paint = isDark ? Fixed(0x39424e, 0.5f) : Second;
        b.Push(new Vector3(0f, y, z), pitch: -7f);
        b.Hull(Vector3.Zero, new Vector3(half, 0.022f, 0.19f), new Vector3(half, 0.022f, 0.16f), new Vector3(0f, 0f, 0.02f));
        b.Pop();
        b.Mirrored = true;
        b.Box(new Vector3(half + 0.015f, y - 0.03f, z), new Vector3(0.035f, 0.26f, 0.44f));
        b.Paint = Dark;
        // On a bus, the wing stands on the roof.
        bool isOnRoof = HasCabin && RoofRear < z + 0.04f;
        float back = isOnRoof ? 0.2f : 0.05f;
        // The foot sinks 0.03 into the surface, so that no gap shows where that slopes.
        float foot = (isOnRoof ? RoofAt(half * 0.55f, z + back) : TopAt(half * 0.55f, z)) - 0.03f;
        // The centre lies halfway between foot and blade: foot 0.8 and y 1.2 give centre 1.0 and
        // half height 0.2. The last vector moves the top back by the same amount the foot stands
        // forward, so the strut ends under the blade.
        b.Hull(new Vector3(half * 0.55f, (foot + y) * 0.5f, z + back - 0.01f), new Vector3(0.02f, (y - foot) * 0.5f, 0.09f), new Vector3(0.02f, (y - foot) * 0.5f, 0.06f), new Vector3(0f, 0f, -back));
        b.Mirrored = false;
    }

    /// <summary>
    /// The blade runs from 0.09 in front of the roof's rear edge to 0.29 behind it, so it overlaps
    /// the roof and overhangs the window. Its width follows the cabin at that edge.
    /// </summary>
    private void AddSpoiler()
    {
        float half = CabinSide(RoofRear, Roof) - 0.02f;
        b.Paint = Body;
        b.Push(new Vector3(0f, Roof - 0.01f, RoofRear - 0.1f), pitch: -4f);
        b.Hull(Vector3.Zero, new Vector3(half, 0.03f, 0.19f), new Vector3(half - 0.03f, 0.03f, 0.17f), Vector3.Zero);
        b.Pop();
        b.Mirrored = true;
        b.Box(new Vector3(half, Roof - 0.05f, RoofRear - 0.12f), new Vector3(0.04f, 0.14f, 0.3f));
        b.Mirrored = false;
    }

    /// <summary>
    /// The lower edge starts 0.03 behind the tail, and the top shifts back by 0.07, which gives the
    /// lip its backward sweep.
    /// </summary>
    private void AddLip()
    {
        float y = Belt(Tail) + 0.06f;
        float half = HalfWidth(Tail) - 0.02f;
        b.Paint = Dark;
        b.Hull(new Vector3(0f, y, Tail + 0.13f), new Vector3(half, 0.04f, 0.16f), new Vector3(half, 0.04f, 0.1f), new Vector3(0f, 0f, -0.07f));
    }

    private void AddScoop()
    {
        float z = HoodFrom + 0.5f;
        // With a half height of 0.07, the scoop sinks 0.03 into the hood and rises 0.11 above it.
        float y = TopAt(0f, z) + 0.04f;
        b.Paint = Second;
        b.Hull(new Vector3(0f, y, z), new Vector3(0.24f, 0.07f, 0.36f), new Vector3(0.2f, 0.07f, 0.26f), new Vector3(0f, 0f, 0.02f));
        b.Paint = Fixed(0x0b0c10);
        // The dark mouth is a box that breaks through the sloping front by about 0.015; moved
        // further back, it would vanish inside the scoop.
        b.Box(new Vector3(0f, y + 0.005f, z + 0.31f), new Vector3(0.36f, 0.07f, 0.05f));
    }

    private void AddRoofScoop()
    {
        b.Paint = Body;
        float z = RoofFront - 0.16f;
        b.Hull(new Vector3(0f, Roof + 0.03f, z), new Vector3(0.16f, 0.05f, 0.18f), new Vector3(0.13f, 0.05f, 0.1f), new Vector3(0f, 0f, 0.06f));
        b.Paint = Fixed(0x0b0c10);
        b.Box(new Vector3(0f, Roof + 0.035f, z + 0.155f), new Vector3(0.22f, 0.05f, 0.03f));
        b.Mirrored = true;
        // Two vents in the hood, which take the same dark paint as the mouth. TopAt is passed in
        // to supply the height of the surface under each point.
        OnTop([new(0.2f, HoodFrom + 0.35f), new(0.2f, HoodFrom + 0.47f), new(0.48f, HoodFrom + 0.4f), new(0.48f, HoodFrom + 0.28f)], TopAt);
        b.Mirrored = false;
    }

    /// <summary>
    /// The width is measured 0.2 behind the nose, and the plate reaches 0.12 beyond it.
    /// </summary>
    private void AddSplitter()
    {
        float half = HalfWidth(shape.HalfLength - 0.2f) + 0.01f;
        float z = shape.HalfLength;
        b.Paint = Second;
        b.Hull(new Vector3(0f, shape.Floor + 0.02f, z - 0.08f), new Vector3(half * 0.9f, 0.018f, 0.2f), new Vector3(half * 0.9f, 0.018f, 0.19f), Vector3.Zero);
    }

    /// <summary>A dark field behind the tail lights.</summary>
    private void AddTailPanel()
    {
        float half = HalfWidth(Tail) - 0.015f;
        b.Paint = Dark;
        // The panel covers from 0.14 below to 0.1 above the height of the tail lights.
        OnEnd(-1, 0f, shape.TailLightHeight - 0.02f, half * 2f, 0.24f, 0.012f);
    }

    private void AddDiffuser()
    {
        float low = shape.Floor + 0.03f;
        float half = HalfWidth(Tail) - 0.06f;
        float high = shape.TailLightHeight + 0.11f;
        b.Paint = Dark;
        // The outline goes up one side and down the other, narrow at the floor and widest from
        // 0.16 above its lower edge.
        OnEnd(-1, [new(-half * 0.8f, low), new(-half - 0.03f, low + 0.16f), new(-half - 0.03f, high), new(half + 0.03f, high), new(half + 0.03f, low + 0.16f), new(half * 0.8f, low)], 0.012f);
        if (isFar)
            return;
        b.Paint = Fixed(0x0b0c10);
        b.Box(new Vector3(0f, low + 0.05f, Tail + 0.06f), new Vector3(half * 1.7f, 0.05f, 0.2f));
        b.Paint = Fixed(0x2d3038, 0.3f);
        // Seven fins, the outermost at 0.72 of half, which keeps them within the dark box that
        // ends at 0.85.
        for (int i = -3; i <= 3; i++)
            b.Box(new Vector3(i * half * 0.24f, low + 0.02f, Tail + 0.03f), new Vector3(0.02f, 0.15f, 0.2f));
    }

    private void AddFin()
    {
        // With a wing, the fin rises to just under its height, otherwise to the roof. A wing entry
        // must hold at least one number, as the first is read without a check.
        float top = (shape.Find("wing")?.Numbers[0] ?? Roof) - 0.02f;
        b.Paint = Second;
        float middle = RoofRear - 0.35f;
        Vector2[] outline = [new(Tail + 0.1f, TopAt(0f, Tail + 0.1f)), new(Tail + 0.1f, top), new(middle, Roof - 0.03f), new(RoofRear + 0.1f, Roof + 0.01f), new(RoofRear, Roof - 0.3f)];
        Span<Vector3> face = stackalloc Vector3[outline.Length];
        // Turns (z, height) into a point on one flank at x = 0.018; mirroring makes the other
        // flank.
        for (int i = 0; i < outline.Length; i++)
            face[i] = new Vector3(0.018f, outline[i].Y, outline[i].X);
        b.Mirrored = true;
        b.Polygon(face);
        // The two quads close the narrow top between the flanks, from the middle out to x = 0.018.
        b.Quad(face[1] with { X = 0f }, face[2] with { X = 0f }, face[2], face[1]);
        b.Quad(face[2] with { X = 0f }, face[3] with { X = 0f }, face[3], face[2]);
        b.Mirrored = false;
    }

    private void AddWinglets()
    {
        b.Paint = Second;
        b.Mirrored = true;
        float z = shape.HalfLength - 0.16f;
        float x = HalfWidth(z) + 0.01f;
        b.Hull(new Vector3(x, 0.32f, z), new Vector3(0.018f, 0.17f, 0.17f), new Vector3(0.018f, 0.17f, 0.11f), new Vector3(0.03f, 0f, 0.05f));
        b.Mirrored = false;
        StripeOnSide(shape.RearAxle + 0.55f, shape.FrontAxle - 0.55f, 0.24f, 0.29f);
        StripeOnTop(0f, 0.36f, HoodFrom + 0.02f, HoodFrom + 0.5f, TopAt);
        b.Paint = Fixed(0xf7f7f2, 0.6f);
        // The layers of the badge lie at rising multiples of Proud. At equal height they would
        // share a plane and flicker.
        StripeOnTop(0f, 0.2f, HoodFrom + 0.12f, HoodFrom + 0.36f, TopAt, Proud * 2f);
        b.Paint = Fixed(0x15171c);
        StripeOnTop(0f, 0.07f, HoodFrom + 0.16f, HoodFrom + 0.32f, TopAt, Proud * 3f);
    }

    private void AddLouvres()
    {
        Vector2 foot = Profile(0);
        Vector2 roof = Profile(1);
        b.Paint = Fixed(0x15171c, 0.5f);
        for (int i = 0; i < 4; i++)
        {
            // Slats sit at 0.3, 0.46, 0.62 and 0.78 of the way from foot to roof, each as wide as
            // 0.82 of the cabin there.
            Vector2 p = Vector2.Lerp(foot, roof, 0.3f + (i * 0.16f));
            float half = (CabinSide(p.X, p.Y) - RoofEdge) * 0.82f;
            b.Push(new Vector3(0f, p.Y + 0.05f, p.X), pitch: 12f);
            b.Box(Vector3.Zero, new Vector3(half * 2f, 0.02f, 0.13f));
            b.Pop();
        }
        b.Mirrored = true;
        OnTop([new(0.22f, HoodFrom + 0.34f), new(0.26f, HoodFrom + 0.62f), new(0.5f, HoodFrom + 0.58f), new(0.46f, HoodFrom + 0.3f)], TopAt);
        b.Mirrored = false;
        AddStripe(0f, 0.1f);
    }

    private void AddIntakes()
    {
        b.Paint = Fixed(0x0d0f14, 0.2f);
        float z = shape.RearAxle + shape.Wheels.Radius + 0.16f;
        OnSide([new(z, 0.42f), new(z + 0.02f, 0.66f), new(z + 0.42f, 0.58f), new(z + 0.3f, 0.46f)]);
        OnSide([new(z + 0.5f, 0.24f), new(z + 0.46f, 0.32f), new(z + 1.1f, 0.28f), new(z + 1.06f, 0.22f)]);
    }

    private void AddNeon()
    {
        b.Paint = Fixed(colors.Second, 0.5f, 0.85f);
        // The strip stays 0.1 clear of both wheels: axles at -1.4 and 1.4 with radius 0.35 give
        // -0.95 to 0.95.
        StripeOnSide(shape.RearAxle + shape.Wheels.Radius + 0.1f, shape.FrontAxle - shape.Wheels.FrontRadius - 0.1f, shape.Floor + 0.04f, shape.Floor + 0.09f, 0.025f);
    }

    private void AddFrontLamps()
    {
        if (isFar)
            return;
        float y = Floor(shape.HalfLength) + 0.34f;
        b.Mirrored = true;
        for (int i = 0; i < 2; i++)
        {
            // EndAt gives the nose at the lamp's own height, so the lamps follow a sloping front.
            // The turn makes the cylinder's y axis point forward.
            b.Push(Matrix4x4.CreateRotationX(MathF.PI / 2f) * Matrix4x4.CreateTranslation(0.16f + (i * 0.3f), y, EndAt(y, 1) + 0.02f));
            b.Paint = Dark;
            b.Cylinder(Vector3.Zero, 0.08f, 0.13f, 0.12f, 12);
            b.Paint = Beam;
            b.Cylinder(new Vector3(0f, 0.115f, 0f), 0.115f, 0.1f, 0.02f, 12);
            b.Pop();
        }
        b.Mirrored = false;
    }

    private void AddMudFlaps()
    {
        b.Paint = Fixed(0xd8282c, 0.2f);
        b.Mirrored = true;
        // The flaps take their x from the wheel helper, so they stay in line with the wheels, and
        // hang just behind each one.
        float x = CarWheel.Middle(shape);
        b.Box(new Vector3(x, 0.2f, shape.RearAxle - shape.Wheels.Radius - 0.1f), new Vector3(0.26f, 0.28f, 0.02f));
        b.Box(new Vector3(x, 0.2f, shape.FrontAxle - shape.Wheels.FrontRadius - 0.09f), new Vector3(0.24f, 0.24f, 0.02f));
        b.Mirrored = false;
    }

    private void AddArchLips()
    {
        b.Paint = Fixed(0x1c1e25, 0.15f);
        b.Mirrored = true;
        AddArchLip(shape.RearAxle, shape.Wheels.Radius);
        AddArchLip(shape.FrontAxle, shape.Wheels.FrontRadius);
        b.Mirrored = false;

        void AddArchLip(float axle, float wheel)
        {
            float inner = wheel + 0.04f;
            float outer = wheel + 0.16f;
            int steps = isFar ? 5 : 12;
            float x = shape.Size.X * 0.5f;
            // The arc runs from -0.12 to 1.12 of a half turn, so both ends hang below the axle.
            // For a wheel of 0.35, the inner edge ends at height 0.21.
            Vector3 P(int i, float radius, float side)
            {
                float angle = (-0.12f + (1.24f * i / steps)) * MathF.PI;
                return new Vector3(side, wheel + (MathF.Sin(angle) * radius), axle - (MathF.Cos(angle) * radius));
            }
            for (int i = 0; i < steps; i++)
            {
                // Three faces per step: the outer face, the top that runs back into the body, and
                // the underside facing the tyre.
                b.Quad(P(i, inner, x + 0.07f), P(i, outer, x + 0.04f), P(i + 1, outer, x + 0.04f), P(i + 1, inner, x + 0.07f));
                b.Quad(P(i, outer, x + 0.04f), P(i, outer, x - 0.1f), P(i + 1, outer, x - 0.1f), P(i + 1, outer, x + 0.04f));
                b.Quad(P(i, inner, x - 0.15f), P(i, inner, x + 0.07f), P(i + 1, inner, x + 0.07f), P(i + 1, inner, x - 0.15f));
            }
        }
    }
}
