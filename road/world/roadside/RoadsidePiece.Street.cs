/*
 * Adds the furniture of the road to the piece. The methods write solid shapes to b, while lamps
 * also write to lights and, through AddGlow, to glow. isFar drops small parts or lowers the number
 * of sides. Things that repeat along the road are spaced so that their rhythm goes on in the next
 * piece, and single ones draw their place from the generator they are given. Signs face -Z, and
 * their layers are stacked in that direction by small distances, so that none flickers through
 * another.
 */
using System;
using System.Numerics;
using Engine;

/// <content>What belongs to the road itself: rails, lamps, signs, bridges.</content>
public sealed partial class RoadsidePiece
{
    /// <summary>
    /// Just outside the asphalt, which ends at RoadSurface.Edge = 8.3.
    /// </summary>
    private const float RailAt = 8.75f;

    private static readonly Paint metal = new(Color.Hex(0xcdd3d9), 0.5f);
    private static readonly Paint pole = new(Color.Hex(0x5a6068), 0.35f);
    private static readonly Paint concrete = new(Color.Hex(0xc9c4bc));

    /// <summary>Light that lies on the ground or hangs in the air: bright in the middle, nothing at its rim.</summary>
    private void AddGlow(Vector3 centre, Vector3 right, Vector3 up, Color color, float strength)
    {
        // right and up are the half axes of the ellipse. The strength falls to 0.3 of the middle
        // at 0.45 of the way and to nothing at the rim: 0.6 gives 0.6, 0.18 and 0.
        const int Sides = 9;
        Paint middle = color.Fade(strength);
        Paint half = color.Fade(strength * 0.3f);
        Paint rim = color.Fade(0f);
        Vector3 before = centre + right;
        Vector3 beforeHalf = centre + (right * 0.45f);
        for (int i = 1; i <= Sides; i++)
        {
            // The remainder brings the last step back to angle 0, exactly where the first began,
            // so the ring closes without a slit.
            float angle = 2f * MathF.PI * (i % Sides) / Sides;
            Vector3 reach = (right * MathF.Cos(angle)) + (up * MathF.Sin(angle));
            Vector3 next = centre + reach;
            Vector3 nextHalf = centre + (reach * 0.45f);
            glow.Triangle(centre, beforeHalf, nextHalf, middle, half, half);
            glow.Quad(beforeHalf, before, next, nextHalf, half, rim, rim, half);
            (before, beforeHalf) = (next, nextHalf);
        }
    }

    private void AddRails()
    {
        AddRail(-1f);
        AddRail(1f);
    }

    private void AddRailOrFence(Random own)
    {
        // Two times out of three both sides get rails. Otherwise the negative side gets a fence
        // and the positive one keeps its rail.
        if (own.Next(3) > 0)
        {
            AddRails();
            return;
        }
        AddFence(-1f);
        AddRail(1f);
    }

    private void AddRail(float side)
    {
        b.Paint = metal;
        int steps = RoadSurface.Steps;
        float x = side * RailAt;
        // Points from top to bottom, as distance from x and height. A negative distance leads
        // towards the road, since it is multiplied by side. The near rail folds in and out twice,
        // the far one is a flat strip.
        ReadOnlySpan<Vector2> profile = isFar
            ? [new(-0.02f, 0.78f), new(-0.02f, 0.42f)]
            : [new(0f, 0.78f), new(-0.06f, 0.71f), new(0f, 0.6f), new(-0.06f, 0.49f), new(0f, 0.42f)];
        for (int i = 0; i < steps; i++)
        {
            float from = i * Length / steps;
            float to = (i + 1) * Length / steps;
            for (int k = 1; k < profile.Length; k++)
            {
                Vector3 high = new(x + (side * profile[k - 1].X), profile[k - 1].Y, 0f);
                Vector3 low = new(x + (side * profile[k].X), profile[k].Y, 0f);
                // The left rail is a mirror image, so its corners run the other way to make it
                // face the road as well.
                if (side < 0f)
                    b.Quad(high with { Z = to }, low with { Z = to }, low with { Z = from }, high with { Z = from });
                else
                    b.Quad(high with { Z = from }, low with { Z = from }, low with { Z = to }, high with { Z = to });
            }
        }
        if (isFar)
            return;
        for (int i = 0; i < 25; i++)
        {
            // Posts stand at 2, 6 and so on up to 98, which leaves 4 metres across the seam
            // between two pieces as well.
            float z = 2f + (i * 4f);
            b.Paint = pole;
            b.Box(new Vector3(x + (side * 0.08f), 0.36f, z), new Vector3(0.1f, 0.78f, 0.12f));
            // Every third post, from the first one on, carries a small orange block on top.
            if (i % 3 != 0)
                continue;
            b.Paint = new Paint(Color.Hex(0xff9a3c), 0.3f, 0.5f);
            b.Box(new Vector3(x + (side * 0.02f), 0.86f, z), new Vector3(0.07f, 0.1f, 0.05f));
        }
    }

    private void AddFence(float side)
    {
        b.Paint = 0xf4f0e6;
        float x = side * 9.4f;
        // With no posts the loop doesn't run, so the division by posts inside it is never reached
        // with zero.
        int posts = isFar ? 0 : 34;
        for (int i = 0; i < posts; i++)
        {
            // The half step at the start puts half a gap at each end of the piece, so two pieces
            // together make a whole one.
            float z = (i + 0.5f) * Length / posts;
            b.Box(new Vector3(x, 0.5f, z), new Vector3(0.12f, 1.1f, 0.12f));
        }
        for (int i = 0; i < RoadSurface.Steps; i++)
        {
            // The bars are cut at the same sections as the road, so that they bend with it.
            float step = Length / RoadSurface.Steps;
            for (int k = 0; k < 2; k++)
                b.Box(new Vector3(x, 0.5f + (k * 0.35f), (i + 0.5f) * step), new Vector3(0.05f, 0.13f, step));
        }
    }

    private void AddLamps()
    {
        // Lamps stand at 16.7, 50 and 83.3 metres on changing sides. An even variant starts on the
        // positive side, an odd one on the negative.
        for (int i = 0; i < 3; i++)
            AddLamp(i % 2 == variant % 2 ? 1f : -1f, (i + 0.5f) * Length / 3f);
    }

    private void AddLamp(float side, float z)
    {
        const float Height = 8.5f;
        float x = side * 9.7f;
        // Has the sign of side and is subtracted from x, so the arm reaches over the road: the
        // lamp's head is at 9.7 - 2.6 = 7.1 from the middle.
        float arm = side * 2.6f;
        b.Paint = pole;
        int sides = isFar ? 3 : 6;
        b.Cylinder(new Vector3(x, -0.1f, z), 0.22f, 0.2f, 0.6f, sides);
        b.Tube([new(x, 0f, z), new(x, Height - 0.9f, z), new(x - (arm * 0.4f), Height, z), new(x - arm, Height + 0.05f, z)], 0.085f, sides);
        b.Box(new Vector3(x - arm, Height + 0.03f, z), new Vector3(1.1f, 0.12f, 0.34f));
        if (isFar)
            return;
        lights.Paint = new Paint(Color.Hex(0xffeec4), 0f, 1f);
        lights.Box(new Vector3(x - arm, Height - 0.05f, z), new Vector3(0.96f, 0.06f, 0.26f));
        var warm = Color.Hex(0xffe2a8);
        // The first glow stands upright around the head. The second lies flat as a pool of light,
        // 1.5 nearer to the middle of the road and at 0.05, above the markings at 0.02.
        AddGlow(new Vector3(x - arm, Height - 0.1f, z), new Vector3(1.5f, 0f, 0f), new Vector3(0f, 1.5f, 0f), warm, 0.6f);
        AddGlow(new Vector3(x - arm - (side * 1.5f), 0.05f, z), new Vector3(7.5f, 0f, 0f), new Vector3(0f, 0f, 9f), warm, 0.2f);
    }

    private void AddGantry(Random own)
    {
        float z = 40f + (own.NextSingle() * 30f);
        b.Paint = pole.Times(1.4f);
        for (int side = -1; side <= 1; side += 2)
            b.Box(new Vector3(side * 9.4f, 3.7f, z), new Vector3(0.4f, 7.5f, 0.4f));
        for (int i = 0; i < 2; i++)
            b.Box(new Vector3(0f, 6.9f + (i * 0.8f), z), new Vector3(18.8f, 0.14f, 0.14f));
        for (int i = 0; i < 12 && !isFar; i++)
        {
            float x = -9.4f + (i * 18.8f / 12f);
            // Makes the rods zigzag: an even one climbs from 6.9 to 7.7, an odd one goes back
            // down, and each begins where the last one ended.
            float rise = i % 2 == 0 ? 0f : 0.8f;
            b.Rod(new Vector3(x, 6.9f + rise, z), new Vector3(x + (18.8f / 12f), 7.7f - rise, z), 0.05f, 3);
        }
        uint[] colors = [0x2f62d8, 0x2f9a56, 0x2f62d8, 0xe07a2c];
        // The two panels take neighbouring colours, so first may be 2 at most for the four
        // entries.
        int first = own.Next(3);
        // The panels are 5.6 apart and 4.9 wide, which leaves 0.7 between them. Their middles are
        // at -4.4 and 1.2 if first is 1, else at -1.6 and 4, and both cases stay between the posts
        // at 9.4.
        for (int i = 0; i < 2; i++)
            AddPanel((i * 5.6f) - (2.8f + (first == 1 ? 1.6f : -1.2f)), z - 0.3f, colors[first + i]);
    }

    /// <summary>
    /// x is the middle of the panel. The coloured board is 0.2 smaller each way than the pale one
    /// behind it, which leaves a border of 0.1.
    /// </summary>
    private void AddPanel(float x, float z, uint color)
    {
        const float Y = 7.8f;
        Sign(0xf6f4ee, 0f, 0f, 4.9f, 2.6f, 0f);
        Sign(color, 0f, 0f, 4.7f, 2.4f, 0.03f);
        if (isFar)
            return;
        Sign(0xf6f4ee, -1.2f, 0.65f, 1.7f, 0.24f, 0.06f);
        Sign(0xf6f4ee, -1.5f, 0.2f, 1.1f, 0.2f, 0.06f);
        Sign(0xf2c53d, -1.6f, -0.6f, 0.8f, 0.7f, 0.06f);
        for (int i = 0; i < 2; i++)
        {
            float at = 0.7f + (i * 1.1f);
            Sign(0xf6f4ee, at, -0.4f, 0.24f, 1f, 0.06f);
            lights.Paint = b.Paint = new Paint(Color.Hex(0xf6f4ee), 0f, 0.25f);
            // The head of the arrow starts 0.05 below the middle and the shaft ends 0.1 above it,
            // so they overlap without a gap.
            b.Triangle(new Vector3(x + at - 0.4f, Y - 0.05f, z - 0.06f), new Vector3(x + at, Y + 0.6f, z - 0.06f), new Vector3(x + at + 0.4f, Y - 0.05f, z - 0.06f));
        }

        // dx and dy move the middle of the sign from that of the panel. A larger proud brings it
        // nearer to the driver, so what is painted on top needs a larger one.
        void Sign(uint rgb, float dx, float dy, float width, float height, float proud)
        {
            // Signs have reflecting paint, so they stay visible in the dark.
            b.Paint = new Paint(Color.Hex(rgb), 0.1f, 0.25f);
            float w = width / 2f;
            float h = height / 2f;
            b.Front(x + dx - w, x + dx + w, Y + dy - h, Y + dy + h, z - proud);
        }
    }

    private void AddOverpass(Random own)
    {
        float z = 45f + (own.NextSingle() * 20f);
        // The height of the underside, from which the other heights follow: the deck is 1.2 thick,
        // so its top is at 7.1. The piers are as tall as this and stand at 10.4, outside of the
        // rails.
        const float Under = 5.9f;
        const float Deep = 9f;
        float reach = 120f;
        b.Paint = concrete;
        b.Box(new Vector3(0f, Under + 0.6f, z), new Vector3(reach * 2f, 1.2f, Deep));
        b.Paint = concrete.Times(1.06f);
        for (int side = -1; side <= 1; side += 2)
        {
            b.Box(new Vector3(0f, Under + 1.5f, z + (side * ((Deep / 2f) - 0.13f))), new Vector3(reach * 2f, 0.7f, 0.25f));
            b.Paint = concrete.Times(0.94f);
            for (int row = -1; row <= 1; row += 2)
                b.BevelledBox(new Vector3(side * 10.4f, Under / 2f, z + (row * 2.6f)), new Vector3(0.9f, Under, 0.9f), 0.15f);
            b.Hull(new Vector3(side * 62f, Under * 0.45f, z), new Vector3(26f, Under * 0.55f, Deep * 0.9f), new Vector3(16f, Under * 0.55f, Deep * 0.5f), Vector3.Zero);
            Take(side * 62f, z, 20f);
        }
        // Passes spots every 9 metres along the deck to Take, from 12 to 93 on both sides.
        for (float x = 12f; x < 100f; x += 9f)
        {
            Take(x, z, 7f);
            Take(-x, z, 7f);
        }
        b.Paint = metal;
        if (!isFar)
            b.Box(new Vector3(0f, Under + 2.15f, z - (Deep / 2f)), new Vector3(reach * 2f, 0.08f, 0.08f));
        for (int i = 0; i < 18; i++)
        {
            float x = -8f + (i * 0.9f);
            b.Paint = i % 2 == 0 ? 0xf2c53du : 0x2a2c34u;
            float y = Under + 0.35f;
            float front = z - (Deep / 2f) - 0.02f;
            // Slanted stripes in two colours. Each is 0.9 wide, the same as the step, so they join
            // into one band, 0.02 in front of the deck.
            b.Quad(new Vector3(x, y, front), new Vector3(x + 0.5f, y + 0.5f, front), new Vector3(x + 1.4f, y + 0.5f, front), new Vector3(x + 0.9f, y, front));
        }

        // Cars on the bridge.
        string[] traffic = ["van", "hatchback", "estate", "sedan", "bus"];
        for (int i = 0; i < 3; i++)
        {
            CarShape shape = CarShapes.Get(traffic[own.Next(traffic.Length)]);
            CarPaint paint = shape.Paints[own.Next(shape.Paints.Length)];
            // The cars start in -34 to -20, -4 to 10 and 26 to 40, so their middles are at least
            // 16 apart. They stand on the deck's top and head left and right in turn.
            b.Push(new Vector3(-34f + (i * 30f) + (own.NextSingle() * 14f), Under + 1.2f, z - 1.8f), i % 2 == 0 ? 90f : -90f);
            // Uses the simple car even in a near piece.
            b.Append(CarSculptor.Build(shape, paint, isFar: true).Mesh);
            b.Pop();
        }
    }

    private void AddBillboard(Random own)
    {
        float side = own.Next(2) == 0 ? -1f : 1f;
        float z = 30f + (own.NextSingle() * 50f);
        float x = side * 14.4f;
        Take(x, z, 5f);
        // From here on coordinates start at the foot of the pole, and the board's middle is at y =
        // 6. The turn has the sign of side, so boards left and right of the road mirror each
        // other.
        b.Push(new Vector3(x, 0f, z), side * 14f);
        b.Paint = pole;
        b.Cylinder(Vector3.Zero, 0.24f, 0.2f, 4.2f, isFar ? 4 : 8);
        b.Box(new Vector3(0f, 6f, 0.1f), new Vector3(7.4f, 4f, 0.3f));
        (uint back, uint hill, uint sun, uint band) = own.Next(4) switch
        {
            0 => (0xff6a1cu, 0xf2b42cu, 0xffc93cu, 0x4a2a7au),
            1 => (0x2fc4a0u, 0xe8502cu, 0xffe08au, 0xc43c1cu),
            2 => (0x6a4ad8u, 0x2f9fd8u, 0xff9ac4u, 0x2a2a68u),
            _ => (0xffd04cu, 0x2f8a5cu, 0xff5a4cu, 0x1f5a4cu),
        };
        // The picture is painted from back to front. The board's face is at z = -0.05, then come
        // the background at -0.06, the sun at -0.1, the hills at -0.12 and -0.13, the band at
        // -0.14 and its lines at -0.16.
        Rect(back, 0f, 0f, 7f, 3.6f, 0.06f);
        Fan(sun, 0.9f, -0.9f, 1.3f);
        b.Paint = new Paint(Color.Hex(hill), 0f, 0.2f);
        b.Triangle(new Vector3(-3.4f, 4.7f, -0.12f), new Vector3(-1.5f, 6.7f, -0.12f), new Vector3(0.4f, 4.7f, -0.12f));
        b.Triangle(new Vector3(-1f, 4.7f, -0.13f), new Vector3(0.2f, 5.9f, -0.13f), new Vector3(1.5f, 4.7f, -0.13f));
        // Spans 4.2 to 4.9 in height and so covers the lower edges of the hills at 4.7.
        Rect(band, 0f, -1.45f, 7f, 0.7f, 0.14f);
        Rect(0xf6f4ee, -1.4f, -1.45f, 1.6f, 0.14f, 0.16f);
        Rect(0xf6f4ee, 1.6f, -1.45f, 1f, 0.14f, 0.16f);
        b.Pop();

        void Rect(uint color, float dx, float dy, float width, float height, float proud)
        {
            b.Paint = new Paint(Color.Hex(color), 0f, 0.2f);
            float w = width / 2f;
            float h = height / 2f;
            b.Front(dx - w, dx + w, 6f + dy - h, 6f + dy + h, -proud);
        }

        void Fan(uint color, float dx, float dy, float radius)
        {
            b.Paint = new Paint(Color.Hex(color), 0f, 0.2f);
            for (int i = 0; i < 8; i++)
            {
                // Corner k of a half disc that stands on its flat side: 0 is the left end, 4 the
                // top and 8 the right end.
                Vector3 P(int k) => new(dx - (MathF.Cos(MathF.PI * k / 8f) * radius), 6f + dy + (MathF.Sin(MathF.PI * k / 8f) * radius), -0.1f);
                b.Triangle(new Vector3(dx, 6f + dy, -0.1f), P(i), P(i + 1));
            }
        }
    }

    private void AddRoadSign(Random own)
    {
        float z = 20f + (own.NextSingle() * 60f);
        Take(10.6f, z, 1.4f);
        b.Push(new Vector3(10.6f, 0f, z));
        b.Paint = pole;
        b.Rod(new Vector3(0f, -0.1f, 0f), new Vector3(0f, 2.6f, 0f), 0.05f, 4);
        // The dark diamond is larger and 0.02 further back, so it shows as a rim round the yellow
        // one.
        Diamond(0x2a2c34, 0.78f, 0.05f);
        Diamond(0xf2b42c, 0.7f, 0.07f);
        b.Paint = 0x2a2c34;
        b.Box(new Vector3(0f, 2.62f, -0.08f), new Vector3(0.42f, 0.18f, 0.02f));
        b.Box(new Vector3(0.22f, 2.8f, -0.08f), new Vector3(0.12f, 0.2f, 0.02f));
        b.Box(new Vector3(-0.15f, 2.46f, -0.08f), new Vector3(0.06f, 0.2f, 0.02f));
        b.Box(new Vector3(0.15f, 2.46f, -0.08f), new Vector3(0.06f, 0.2f, 0.02f));
        b.Pop();

        void Diamond(uint color, float r, float proud)
        {
            b.Paint = new Paint(Color.Hex(color), 0.1f, 0.15f);
            // Corners run left, top, right, bottom, the order in which the other faces towards -Z
            // are given here.
            b.Quad(new Vector3(-r, 2.6f, -proud), new Vector3(0f, 2.6f + r, -proud), new Vector3(r, 2.6f, -proud), new Vector3(0f, 2.6f - r, -proud));
        }
    }
}
