/*
 * Adds optional extras to a car, from an aerial or a wind-up key to a plough or a rocket. Each
 * method stands alone and finds its place from the body's measurements, through helpers such as
 * TopAt, SideAt, EndAt and Belt, so the extras follow the car's shape. All of them draw into the
 * shared builder b, whose paint, mirroring, two-sidedness and pushed transforms persist between
 * calls. A method that switches on mirroring or two-sidedness, or pushes a transform, therefore
 * undoes it before it ends. From far away, many details are simplified or left out.
 */
using System;
using System.Numerics;
using Engine;

/// <content>Extras that give a car its character.</content>
public sealed partial class CarSculptor
{
    private static Paint Gold { get; } = Fixed(0xf2b92e, 1.1f);

    private void AddAerial()
    {
        if (isFar)
            return;
        float z = HoodFrom + 0.1f;
        // The aerial stands on the negative x side. TopAt works with the distance from the middle,
        // so the sign does no harm there.
        float x = -HalfWidth(z) + 0.16f;
        float y = TopAt(x, z);
        b.Paint = Dark;
        b.Rod(new Vector3(x, y, z), new Vector3(x - 0.02f, y + 0.72f, z - 0.3f), 0.01f, 3);
        b.Ball(new Vector3(x - 0.02f, y + 0.73f, z - 0.3f), new Vector3(0.025f), 5, 3);
    }

    /// <summary>A toy's wind-up key on the boot. With a size above 1, the key stands on the roof.</summary>
    private void AddKey(float size)
    {
        bool stands = size > 1f;
        Vector3 foot = stands ? new Vector3(0f, -0.02f, 0f) : new Vector3(0f, -0.1f, 0.12f);
        Vector3 head = stands ? new Vector3(0f, 0.18f, 0f) : new Vector3(0f, 0.1f, -0.16f);
        // The shares of the loops' height that go into y and z. Both pairs have a length of about
        // 0.96, so tilting the loops does not change their size.
        Vector2 lean = stands ? new Vector2(0.96f, 0f) : new Vector2(0.85f, 0.45f);
        b.Push(stands ? new Vector3(0f, Roof, RoofMiddle) : new Vector3(0f, Belt(Tail + 0.2f) + 0.05f, Tail + 0.16f), scale: size);
        // A large key in polished gold would reflect the road and be hard to see.
        b.Paint = stands ? Gold with { Gloss = 0.3f, Glow = 0.15f } : Gold;
        b.Rod(foot, head, 0.03f, 6);
        int sides = isFar ? 5 : 10;
        // The extra point repeats the first one, which closes the loop.
        Span<Vector3> ring = stackalloc Vector3[sides + 1];
        for (int side = -1; side <= 1; side += 2)
        {
            for (int i = 0; i <= sides; i++)
            {
                Vector2 c = Circle(i, sides) * 0.115f;
                // Each loop begins 0.02 from the middle, since 0.135 - 0.115 = 0.02, and reaches
                // out to 0.25. The side factor flips it for the other half of the handle.
                ring[i] = head + new Vector3(side * (0.135f - c.X), 0.02f + (c.Y * lean.X), -0.01f + (c.Y * lean.Y));
            }
            b.Tube(ring, stands ? 0.036f : 0.026f, isFar ? 3 : 6);
        }
        b.Pop();
    }

    private void AddEmblem()
    {
        float y = Floor(shape.HalfLength) + 0.52f;
        b.Paint = Second;
        DiscOnEnd(1, 0f, y, 0.17f, 0.02f, 16);
        b.Paint = Body;
        // The five-sided plate stands out 0.01 further than the disc, so the disc does not cover
        // it.
        DiscOnEnd(1, 0f, y, 0.12f, 0.03f, 5);
    }

    private void AddBus()
    {
        b.Paint = Upper.Times(0.96f);
        // The three boxes are centred at z = -2.8, 0.2 and 3.2.
        for (int i = -1; i <= 1; i++)
            b.BevelledBox(new Vector3(0f, Roof + 0.06f, (i * 3f) + 0.2f), new Vector3(1.4f, 0.16f, 1.7f), isFar ? 0.01f : 0.05f);
        b.Paint = Fixed(0x14161c, 0.4f);
        float y = Roof - 0.5f;
        float z = RoofRear - 0.07f;
        b.Box(new Vector3(0f, y + 0.2f, z), new Vector3(1.1f, 0.26f, 0.08f));
        b.Paint = Fixed(0xffc21c, 0.2f, 0.9f);
        // Subtracting 2.5 centres the six tiles, from x = -0.375 to 0.375. From far away the loop
        // does not run at all.
        for (int i = 0; i < 6 && !isFar; i++)
            b.Box(new Vector3((i - 2.5f) * 0.15f, y + 0.2f, z - 0.045f), new Vector3(0.11f, 0.14f, 0.01f));
        if (isFar)
            return;
        b.Paint = Dark;
        OnEnd(-1, 0f, 0.68f, 1.5f, 0.22f, 0.02f);
        b.Paint = Fixed(0x3a3f4a, 0.4f);
        // The slats sit at heights 0.61 to 0.76, within the dark plate, and stand 0.01 further out
        // than it does.
        for (int i = 0; i < 4; i++)
            OnEnd(-1, 0f, 0.61f + (i * 0.05f), 1.4f, 0.015f, 0.03f);
    }

    private void AddTaxiSign(float size)
    {
        // Everything up to Pop is placed relative to the roof, so the size scales the sign about
        // its foot.
        b.Push(new Vector3(0f, Roof + 0.025f, RoofMiddle), scale: size);
        b.Paint = Fixed(0xfff3c8, 0.3f, 0.45f);
        b.BevelledBox(new Vector3(0f, 0.075f, 0f), new Vector3(0.5f, 0.15f, 0.18f), 0.03f);
        b.Paint = Dark;
        // One dark strip for the front and one for the back, each sticking out slightly from the
        // sign's face at 0.09.
        for (int side = -1; side <= 1; side += 2)
            b.Box(new Vector3(0f, 0.075f, side * 0.092f), new Vector3(0.3f, 0.05f, 0.01f));
        b.Pop();
    }

    private void AddFlags()
    {
        b.Mirrored = true;
        float z = shape.HalfLength - 0.5f;
        float x = HalfWidth(z) - 0.12f;
        float y = TopAt(x, z);
        b.Paint = Gold;
        b.Rod(new Vector3(x, y, z), new Vector3(x, y + 0.62f, z), 0.014f, 4);
        b.Ball(new Vector3(x, y + 0.64f, z), new Vector3(0.03f), 5, 3);
        b.Paint = Fixed(0xd81f4a, 0.1f);
        // The cloth is a single sheet, so without this it would be visible from one side only.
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
        // One triangle serves as both wings: mirroring makes the second, and two-sidedness shows
        // them from above and below.
        b.Mirrored = true;
        b.TwoSided = true;
        b.Triangle(new Vector3(0.02f, y + 0.14f, z + 0.04f), new Vector3(0.26f, y + 0.28f, z - 0.12f), new Vector3(0.02f, y + 0.12f, z - 0.06f));
        b.TwoSided = false;
        b.Mirrored = false;
    }

    private void AddSpikes(float size)
    {
        b.Paint = Fixed(0xdfe4ea, 0.9f);
        // Taking every second spike leaves three instead of five on each half of the nose, and
        // three instead of six along each side.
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
            // The foot lies 0.02 inside the skin, so no gap shows where the spike meets the side.
            Spike(new Vector3(SideAt(y, z) - 0.02f, y, z), new Vector3(0.22f, 0.12f, 0f));
        }
        Spike(new Vector3(HalfWidth(Tail) - 0.1f, Belt(Tail) + 0.02f, Tail + 0.1f), new Vector3(0.06f, 0.3f, -0.1f));
        b.Mirrored = false;

        void Spike(Vector3 foot, Vector3 reach)
        {
            // Two directions at right angles to the spike span its square base. The helper axis
            // must not be parallel to the spike, or the cross product would be zero and could not
            // be normalized. The steep spike at the tail, with a Y of 0.3, therefore uses z
            // instead of y.
            Vector3 side = Vector3.Normalize(Vector3.Cross(reach, reach.Y > 0.2f ? Vector3.UnitZ : Vector3.UnitY)) * 0.055f * size;
            Vector3 up = Vector3.Normalize(Vector3.Cross(side, reach)) * 0.055f * size;
            reach *= size;
            ReadOnlySpan<Vector3> ring = [foot + side, foot + up, foot - side, foot - up];
            // Four triangles meet at the tip, and the remainder joins the last corner to the
            // first. The base gets no face.
            for (int i = 0; i < 4; i++)
                b.Triangle(ring[i], foot + reach, ring[(i + 1) % 4]);
        }
    }

    private void AddEngine()
    {
        float z = HoodFrom + 0.55f;
        float y = TopAt(0f, z);
        b.Paint = Chrome;
        b.BevelledBox(new Vector3(0f, y + 0.1f, z), new Vector3(0.66f, 0.3f, 0.72f), 0.04f);
        b.Paint = Second;
        // This block starts at y + 0.23 while the lower one ends at y + 0.25, so they overlap and
        // leave no gap.
        b.BevelledBox(new Vector3(0f, y + 0.3f, z), new Vector3(0.46f, 0.14f, 0.5f), 0.04f);
        b.Mirrored = true;
        for (int i = 0; i < 3; i++)
        {
            b.Paint = Chrome;
            Vector3 foot = new(0.42f, y, z - 0.28f + (i * 0.24f));
            // Each pipe rises, bends outwards and leans back. The three feet are 0.24 apart along
            // the car.
            b.Tube([foot, foot + new Vector3(0.1f, 0.22f, -0.02f), foot + new Vector3(0.13f, 0.42f, -0.1f)], 0.055f, isFar ? 4 : 8);
        }
        b.Mirrored = false;
    }

    /// <summary>An ice cream cone with three scoops on the roof.</summary>
    private void AddIceCream()
    {
        float z = RoofMiddle;
        int sides = isFar ? 6 : 12;
        b.Push(new Vector3(0f, Roof + 0.02f, z), pitch: -10f);
        b.Paint = Fixed(0xd8a05c, 0.1f);
        // The outline is given as radius and height, and is turned around the upright axis. Ending
        // at radius 0 closes the top beneath the scoops.
        b.Turned([new(0.12f, 0f), new(0.62f, 1.15f), new(0.7f, 1.2f), new(0.7f, 1.32f), new(0f, 1.34f)], sides);
        uint[] scoops = [0xff7fb0, 0xfff0d0, 0x7a4a2c];
        for (int i = 0; i < 3; i++)
        {
            // The scoops are spread evenly around the axis, at 0, 120 and 240 degrees.
            float angle = i * MathF.PI * 2f / 3f;
            b.Paint = Fixed(scoops[i], 0.5f);
            b.Ball(new Vector3(MathF.Cos(angle) * 0.3f, 1.6f, MathF.Sin(angle) * 0.3f), new Vector3(0.46f), sides, isFar ? 4 : 8);
        }
        b.Paint = Fixed(0xe8243c, 0.9f);
        b.Ball(new Vector3(0f, 2.12f, 0f), new Vector3(0.17f), 7, 5);
        b.Pop();
    }

    /// <summary>A steel plough in front of the car.</summary>
    private void AddPlough()
    {
        float z = shape.HalfLength + 0.1f;
        // The blade is wider than the car: at a width of 2, each half measures 1.12 and reaches
        // 0.12 past the side.
        float half = shape.Size.X * 0.56f;
        float low = 0.14f;
        float high = shape.Floor + 0.85f;
        b.Mirrored = true;
        b.TwoSided = true;
        b.Paint = Steel;
        // The middle edge lies further forward than the outer one, so the two mirrored halves form
        // a wedge.
        b.Quad(new Vector3(0f, low, z + 0.55f), new Vector3(half, low, z), new Vector3(half, high, z - 0.12f), new Vector3(0f, high, z + 0.3f));
        b.Paint = Second;
        // The coloured strip lies slightly in front of the blade, because surfaces at the same
        // depth would flicker.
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
        // The rotation turns the upright axis of the outline to point forwards, so height 0 is the
        // nozzle's mouth at the rear. It must come before the translation, which would otherwise
        // be rotated too.
        b.Push(Matrix4x4.CreateRotationX(MathF.PI / 2f) * Matrix4x4.CreateTranslation(0f, y, Tail - 0.2f));
        b.Paint = Steel;
        // The outline starts inside the nozzle, runs back to the rim, then forwards along the
        // outside to a closed point at 2.7.
        b.Turned([new(0.3f, 0.3f), new(0.5f, 0f), new(0.54f, 0f), new(0.4f, 0.45f), new(0.46f, 0.8f), new(0.46f, 1.7f), new(0.3f, 2.3f), new(0f, 2.7f)], sides);
        b.Paint = Fixed(0xff8a2c, 0f, 0.9f);
        b.Turned([new(0f, 0.32f), new(0.34f, 0.3f)], sides);
        b.Paint = Second;
        // This band has a radius of 0.475 around a hull of 0.46, so it stays visible.
        b.Turned([new(0.475f, 1.1f), new(0.475f, 1.35f)], sides);
        b.Pop();
        b.Mirrored = true;
        b.Paint = Second;
        b.Hull(new Vector3(0.72f, y + 0.12f, Tail + 0.35f), new Vector3(0.26f, 0.03f, 0.4f), new Vector3(0.26f, 0.03f, 0.22f), new Vector3(0.06f, 0.1f, -0.2f));
        b.Mirrored = false;
        // Registers the nozzle as an exhaust, 0.05 behind its mouth. The point is in the car's own
        // coordinates, not in those of the popped transform.
        exhausts.Add(new Vector3(0f, y, Tail - 0.25f));
    }
}
