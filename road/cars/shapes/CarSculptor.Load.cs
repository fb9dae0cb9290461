/*
 * Places cargo and its fittings on the roof and in the bed. Roof loads take their position from
 * Roof and the properties for the roof's edges, which need a cabin; bed loads use opening and
 * tubFloor, which must be set before. AddCase draws a single case or crate for several of the
 * methods. Transforms pushed on b must be popped and mirroring switched off before a method ends,
 * or later parts would land in the wrong place.
 */
using System;
using System.Numerics;

/// <content>Things that are carried: on the roof, on a rack, in a bed.</content>
public sealed partial class CarSculptor
{
    /// <summary>
    /// AddSuitcases, AddLuggage and AddRoofBox add this height but draw no rack, so a shape has to
    /// list "rack" beside them.
    /// </summary>
    private const float RackHeight = 0.09f;

    /// <summary>
    /// Cabin holds positions from rear to front as shares of the half length: rear foot, rear roof
    /// edge, front roof edge, front foot.
    /// </summary>
    private float RoofRear => shape.Cabin[1] * shape.HalfLength;

    private float RoofFront => shape.Cabin[2] * shape.HalfLength;

    private float RoofMiddle => (RoofRear + RoofFront) * 0.5f;

    private float RoofSide => CabinSide(RoofMiddle, Roof) - RoofEdge;

    private void AddRack()
    {
        b.Paint = shape.Gloss < 0.5f ? Dark : Chrome;
        float from = RoofRear + 0.1f;
        float to = RoofFront - 0.06f;
        float y = Roof + RackHeight;
        b.Mirrored = true;
        b.Rod(new Vector3(RoofSide, y, from), new Vector3(RoofSide, y, to), 0.016f, 4);
        if (isFar)
        {
            // A far car gets just the two rails, and mirroring has to end before this early
            // return, too.
            b.Mirrored = false;
            return;
        }
        for (int i = 0; i < 3; i++)
        {
            // Puts the bars at the middle and 0.04 inside the rails' ends: rails from -0.8 to 0.4
            // give -0.76, -0.2 and 0.36.
            float z = from + 0.04f + ((to - from - 0.08f) * i / 2f);
            b.Rod(new Vector3(RoofSide, Roof - 0.04f, z), new Vector3(RoofSide, y, z), 0.013f, 4);
            b.Rod(new Vector3(0f, y, z), new Vector3(RoofSide, y, z), 0.014f, 4);
        }
        b.Mirrored = false;
    }

    /// <summary>
    /// The case stands on foot, the middle of its underside, and turns there by yaw, in degrees. A
    /// strap colour of 0 means no straps and not black ones.
    /// </summary>
    private void AddCase(Vector3 foot, Vector3 size, uint color, uint strap, float yaw = 0f)
    {
        b.Push(foot, yaw);
        b.Paint = Fixed(color, 0.25f);
        b.BevelledBox(new Vector3(0f, size.Y / 2f, 0f), size, 0.035f);
        if (!isFar && strap != 0)
        {
            b.Paint = Fixed(strap, 0.2f);
            // The straps are 0.016 larger than the case in height and depth, so they stand out by
            // 0.008 on each of those faces.
            for (int side = -1; side <= 1; side += 2)
                b.Box(new Vector3(side * size.X * 0.27f, size.Y / 2f, 0f), size * new Vector3(0.08f, 1f, 1f) + new Vector3(0f, 0.016f, 0.016f));
        }
        b.Pop();
    }

    /// <summary>Two cases side by side in each layer.</summary>
    private void AddSuitcases(int layers, float size)
    {
        // Layers rise by 0.2 times size, the scaled height of the larger case: at size 1, three
        // layers start 0.1, 0.3 and 0.5 above the roof. Zero layers add nothing.
        for (int i = 0; i < layers; i++)
        {
            // Turn every second layer around.
            b.Push(new Vector3(0f, Roof + RackHeight + 0.01f + (i * 0.2f * size), RoofMiddle), yaw: i * 180f, scale: size);
            AddCase(new Vector3(0.14f, 0f, -0.1f), new Vector3(0.66f, 0.2f, 0.46f), 0xb0702c, 0xe3b878, 4f);
            AddCase(new Vector3(-0.34f, 0f, 0.12f), new Vector3(0.34f, 0.16f, 0.42f), 0x2f7fb0, 0x1f5a80, -6f);
            b.Pop();
        }
    }

    private void AddLuggage()
    {
        float y = Roof + RackHeight + 0.01f;
        AddCase(new Vector3(-0.2f, y, RoofMiddle - 0.42f), new Vector3(0.72f, 0.26f, 0.5f), 0xa8561c, 0, 2f);
        AddCase(new Vector3(0.3f, y, RoofMiddle + 0.2f), new Vector3(0.5f, 0.22f, 0.42f), 0x1f7a94, 0, -8f);
        b.Paint = Fixed(0xf2c21c, 0.2f);
        float z = RoofMiddle + 0.62f;
        b.Rod(new Vector3(-0.52f, y + 0.1f, z), new Vector3(0.5f, y + 0.1f, z), 0.1f, 8);
        b.Paint = Fixed(0x8a3a1c);
        for (int side = -1; side <= 1; side += 2)
            b.Rod(new Vector3((side * 0.26f) - 0.03f, y + 0.1f, z), new Vector3((side * 0.26f) + 0.03f, y + 0.1f, z), 0.106f, 8);
    }

    /// <summary>Two boards lie on the rack, or three stand on the roof like feathers if <paramref name="standing"/> is above 0.</summary>
    private void AddSurfboards(float standing)
    {
        // The number is also the scale of the standing boards and of their distance from the
        // middle: 0.5 gives half-size boards at 0.21 to each side.
        if (standing > 0f)
        {
            AddStanding(-0.42f, 0xffd23d, 0xffffff, 24f);
            AddStanding(0.42f, 0x8fe6d2, 0xf4fbf4, -24f);
            AddStanding(0f, 0xff5a7a, 0xfff0d0, 0f);
        }
        else
        {
            AddLying(-0.3f, 0xf6e3b8, 0xf2743a, 3f);
            AddLying(0.3f, 0x8fe6d2, 0xf4fbf4, -3f);
        }

        void AddLying(float x, uint color, uint stripe, float yaw)
        {
            b.Push(new Vector3(x, Roof + RackHeight + 0.02f, RoofMiddle + 0.02f), yaw);
            AddBoard(color, stripe);
            b.Pop();
        }

        void AddStanding(float x, uint color, uint stripe, float roll)
        {
            b.Push(new Vector3(x * standing, Roof, RoofMiddle), roll: roll, scale: standing);
            // Pitches the board upright and lifts it by 0.95. Both ends are further than that from
            // its origin, 1.06 and 1.12, so the foot sinks into the roof and leaves no gap.
            b.Push(new Vector3(0f, 0.95f, 0f), pitch: -90f);
            AddBoard(color, stripe);
            b.Pop();
            b.Pop();
        }

        void AddBoard(uint color, uint stripe)
        {
            ReadOnlySpan<Vector2> half = [new(0f, -1.06f), new(0.13f, -0.86f), new(0.235f, -0.4f), new(0.25f, 0.05f), new(0.2f, 0.5f), new(0.1f, 0.88f), new(0f, 1.12f)];
            for (int side = -1; side <= 1; side += 2)
            {
                for (int i = 1; i < half.Length; i++)
                {
                    Vector2 a = half[i - 1];
                    Vector2 c = half[i];
                    // Share runs from 0 on the centre line to 1 at the edge. The cubed term bends
                    // the board lengthways and keeps the sign of p.Y: the end at 1.12 rises by
                    // 0.07, the one at -1.06 drops by 0.06.
                    Vector3 P(Vector2 p, float share, float y) => new(side * p.X * share, y + (0.1f * p.Y * p.Y * p.Y * 0.5f), p.Y);
                    b.Paint = Fixed(stripe, 0.7f);
                    Side(P(a, 0f, 0.065f), P(c, 0f, 0.065f), P(c, 0.22f, 0.062f), P(a, 0.22f, 0.062f));
                    b.Paint = Fixed(color, 0.7f);
                    Side(P(a, 0.22f, 0.062f), P(c, 0.22f, 0.062f), P(c, 1f, 0.03f), P(a, 1f, 0.03f));
                    Side(P(a, 1f, 0.03f), P(c, 1f, 0.03f), P(c, 0f, 0f), P(a, 0f, 0f));

                    void Side(Vector3 p, Vector3 q, Vector3 r, Vector3 s)
                    {
                        // Negating x turns a quad over, so on side -1 its corners go in backwards.
                        if (side > 0)
                            b.Quad(p, q, r, s);
                        else
                            b.Quad(s, r, q, p);
                    }
                }
            }
        }
    }

    private void AddRoofBox()
    {
        b.Paint = Fixed(0x23262e, 0.6f);
        b.BevelledBox(new Vector3(-0.12f, Roof + RackHeight + 0.14f, RoofMiddle + 0.1f), new Vector3(0.56f, 0.22f, 1.3f), 0.07f);
    }

    private void AddLadder()
    {
        b.Paint = Chrome;
        float y = Roof + 0.06f;
        float from = RoofRear + 0.3f;
        float to = RoofFront - 0.3f;
        b.Mirrored = true;
        b.Rod(new Vector3(0.42f, y, from), new Vector3(0.42f, y, to), 0.022f, 4);
        for (int i = 0; i < 7 && !isFar; i++)
        {
            float z = from + 0.1f + ((to - from - 0.2f) * i / 6f);
            b.Rod(new Vector3(0f, y, z), new Vector3(0.42f, y, z), 0.018f, 4);
        }
        b.Mirrored = false;
    }

    private void AddCrates()
    {
        // Opening holds the bed's rear and front z. The ! checks nothing at run time, and Value
        // throws if there is no opening.
        float z = (opening!.Value.X + opening.Value.Y) * 0.5f;
        AddCase(new Vector3(-0.36f, tubFloor, z + 0.42f), new Vector3(0.62f, 0.4f, 0.5f), 0xc07a34, 0x8a5220, 3f);
        AddCase(new Vector3(0.3f, tubFloor, z + 0.4f), new Vector3(0.55f, 0.34f, 0.55f), 0xb56c2c, 0x8a5220, -5f);
        AddCase(new Vector3(-0.1f, tubFloor + 0.02f, z - 0.25f), new Vector3(0.66f, 0.36f, 0.5f), 0xc9843c, 0x8a5220, 2f);
        // This crate stands on the first one, which is 0.4 high.
        AddCase(new Vector3(-0.2f, tubFloor + 0.4f, z + 0.36f), new Vector3(0.5f, 0.3f, 0.42f), 0xb56c2c, 0x8a5220, -4f);
        b.Paint = Fixed(0x2f86c4, 0.5f);
        b.Cylinder(new Vector3(0.54f, tubFloor, z - 0.3f), 0.19f, 0.19f, 0.52f, isFar ? 6 : 12);
        b.Paint = Fixed(0xe8edf0, 0.4f);
        b.Cylinder(new Vector3(0.54f, tubFloor + 0.2f, z - 0.3f), 0.194f, 0.194f, 0.08f, isFar ? 6 : 12);
    }

    private void AddSpareWheel()
    {
        if (isFar)
            return;
        float z = opening!.Value.X + ((opening.Value.Y - opening.Value.X) * 0.44f);
        b.Push(new Vector3(0f, tubFloor + 0.27f, z), 12f, -6f);
        CarWheel.Add(b, shape.Wheels.Radius * 0.98f, shape.Wheels.Width * 0.8f, shape.Wheels.Spokes, shape.Wheels.Rim);
        b.Pop();
    }

    private void AddRollBar()
    {
        float z = opening!.Value.Y - 0.16f;
        float y = Roof + 0.08f;
        float foot = HalfWidth(z) - 0.2f;
        float top = CabinSide(Profile(1).X, Roof) - 0.06f;
        b.Paint = Chrome;
        b.Mirrored = true;
        // Half a hoop, from the bed's side up and across to x = 0; mirroring closes it.
        b.Tube([new(foot, Belt(z) - 0.05f, z), new(top + 0.02f, y - 0.12f, z), new(top - 0.09f, y, z), new(0f, y, z)], 0.045f, isFar ? 4 : 7);
        b.Rod(new Vector3(foot, Belt(z) - 0.05f, z - 0.85f), new Vector3(top, y - 0.16f, z), 0.035f, isFar ? 3 : 6);
        AddLamp(top * 0.26f);
        AddLamp(top * 0.78f);
        b.Mirrored = false;

        void AddLamp(float x)
        {
            if (isFar)
                return;
            // Turns the lamp's axis from y to forward. The glass begins at 0.135, just inside the
            // housing's length of 0.14, so that no gap shows.
            b.Push(Matrix4x4.CreateRotationX(MathF.PI / 2f) * Matrix4x4.CreateTranslation(x, y + 0.12f, z - 0.06f));
            b.Paint = Dark;
            b.Cylinder(Vector3.Zero, 0.07f, 0.1f, 0.14f, 10);
            b.Paint = Beam;
            b.Cylinder(new Vector3(0f, 0.135f, 0f), 0.085f, 0.08f, 0.02f, 10);
            b.Pop();
        }
    }

    private void AddTrunk()
    {
        // The trunk brings its own rack, so the shape needs no "rack" entry for it.
        AddRack();
        AddCase(new Vector3(0f, Roof + RackHeight, RoofRear + 0.75f), new Vector3(0.7f, 0.24f, 0.5f), 0xa01f3c, 0xe8b23a);
    }
}
