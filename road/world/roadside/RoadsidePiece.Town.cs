/*
 * Builds the town side of a road piece from boxes, quads and cylinders. Solid parts go into the
 * mesh builder b, the pavement into ground, and shining parts into lights. Houses are described by
 * a small record that turns distances along and away from the road into positions for either side.
 * Each house gets its own seed, so what is drawn inside one house cannot shift the next. When
 * isFar is set, small details are left out and some windows are merged into fewer, taller ones.
 */
using System;
using System.Numerics;
using Engine;

/// <content>The city: pavement, houses with shops, lit windows and neon at night, people.</content>
public sealed partial class RoadsidePiece
{
    /// <summary>
    /// Distance from the middle of the road to the front row of houses. Pavement, shops and neon
    /// signs are placed from it too, so they move together when it changes.
    /// </summary>
    private const float Kerb = 14.6f;
    /// <summary>
    /// Height of one storey. House heights and window rows both count in it, which keeps the
    /// windows inside their floors.
    /// </summary>
    private const float Floor = 3.1f;

    /// <summary>
    /// A random index picks the colour, so adding or removing an entry recolours existing houses as
    /// well.
    /// </summary>
    private static readonly uint[] walls = [0xe88a64, 0xf0d4a0, 0xb8dcc8, 0xe07458, 0xc8d4dc, 0xf0e4d4, 0xa8cc98, 0xd8a088, 0xe8b070];
    private static readonly uint[] neon = [0x1ee6e6, 0xff2fb0, 0xb05cff, 0xffb02c];

    /// <summary>
    /// Lays one strip per road step: paving, the upright edge towards the road and a narrow top on
    /// that edge. The paving runs 1 past the house fronts, to 15.6, so no gap shows at the walls.
    /// </summary>
    private void AddPavement()
    {
        float step = Length / RoadSurface.Steps;
        for (int i = 0; i < RoadSurface.Steps; i++)
        {
            float from = i * step;
            ground.Mirrored = true;
            ground.Paint = new Paint(Color.Hex(i % 2 == 0 ? 0xe4d8d0u : 0xdcd0c8u));
            ground.Floor(8.9f, Kerb + 1f, from, from + step, 0.18f);
            ground.Paint = new Paint(Color.Hex(0xf0e8e0));
            ground.Quad(new Vector3(8.6f, 0f, from), new Vector3(8.6f, 0f, from + step), new Vector3(8.62f, 0.2f, from + step), new Vector3(8.62f, 0.2f, from));
            ground.Floor(8.62f, 8.9f, from, from + step, 0.2f);
            ground.Mirrored = false;
        }
    }

    /// <summary>
    /// Fills both sides of the piece with a closed front row, then puts two taller houses per side
    /// behind it. The front row reaches back to 35.6 at most and the back row starts at 42, so they
    /// cannot meet.
    /// </summary>
    private void AddTowers(Random own)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            float z = 0f;
            while (z < Length - 1f)
            {
                float wide = MathF.Min(13f + (own.NextSingle() * 11f), Length - z);
                // A rest narrower than 9 is added to this house. With 30 left and a width of 22, 8
                // would remain, so the house becomes 30 wide and ends the row.
                if (Length - z - wide < 9f)
                    wide = Length - z;
                // The sun comes from the left, so houses there are lower and let it reach the road.
                float height = 14f + (own.NextSingle() * own.NextSingle() * (side < 0 ? 14f : 34f));
                // Multiplying two random numbers for the height makes low houses common and tall
                // ones rare. The 0.3 taken off the width leaves a slit between neighbours.
                AddTownHouse(new TownHouse(side, z, wide - 0.3f, Kerb, 12f + (own.NextSingle() * 9f), height, IsFront: true), own.Next());
                z += wide;
            }
            for (int i = 0; i < 2; i++)
            {
                // The first house starts at 0 to 16 and is at most 32 wide, so it ends by 48,
                // before the second can start at 50.
                float from = (i * 50f) + (own.NextSingle() * 16f);
                float wide = 20f + (own.NextSingle() * 12f);
                float height = (side < 0 ? 30f : 46f) + (own.NextSingle() * (side < 0 ? 22f : 44f));
                AddTownHouse(new TownHouse(side, from, wide, 42f, 22f, height, IsFront: false), own.Next());
            }
        }
    }

    /// <summary>
    /// The seed fixes the whole look of the house. Wall colour and window style are drawn before
    /// the first step that depends on isFar, so with the same seed the near and far meshes agree on
    /// both.
    /// </summary>
    private void AddTownHouse(in TownHouse house, int seed)
    {
        var own = new Random(seed);
        Paint wall = new(Color.Hex(walls[own.Next(walls.Length)]), 0.05f);
        // The draw stands first in the condition, so it is used up for back houses too, although
        // they have bands in any case.
        bool bands = own.Next(3) == 0 || !house.IsFront;
        b.Paint = wall;
        b.Box(house.Centre, new Vector3(house.Deep, house.Height, house.Wide));
        b.Paint = wall.Times(0.8f);
        b.Box(house.Centre with { Y = house.Height + 0.25f }, new Vector3(house.Deep + 0.7f, 0.6f, house.Wide + 0.4f));
        if (house.IsFront && !isFar)
            AddRoof(house, own);
        AddWindows(house, own, bands, onFront: true, house.Wide);
        AddWindows(house, own, bands, onFront: false, house.Deep);
        // Shops are placed from Kerb and not from the house's own distance, so this call suits
        // only houses that stand at Kerb.
        if (house.IsFront)
            AddShops(house.Side, house.From, house.Wide, own);
        AddNeonEdges(house, own);
    }

    /// <summary>Adds a hut on the roof, and on half of the roofs a water tank.</summary>
    private void AddRoof(in TownHouse house, Random own)
    {
        b.Paint = 0x8a8f98;
        b.Box(house.Centre + new Vector3(0f, (house.Height / 2f) + 1.4f, 0f), new Vector3(3.4f, 2f, 3f));
        if (own.Next(2) != 0)
            return;
        Vector3 tank = house.Centre with { Y = house.Height + 1.6f, Z = house.Centre.Z + (house.Wide * 0.25f) };
        b.Paint = 0xa0623c;
        b.Cylinder(tank, 1.3f, 1.3f, 2.4f, 8);
        b.Paint = 0x6a4a3c;
        // The cone sits on the tank: the tank starts 1.6 above the house and is 2.4 high, which
        // gives 4.
        b.Cylinder(tank with { Y = house.Height + 4f }, 1.5f, 0f, 1.2f, 8);
    }

    /// <param name="onFront">True for the wall along the road, false for the one that faces the player.</param>
    private void AddWindows(in TownHouse house, Random own, bool bands, bool onFront, float length)
    {
        // At least one column, even on a narrow wall. A length of 13.7 gives 12.5 / 2.6, so 4
        // columns, and a pitch of 12.7 / 4 = 3.175.
        int columns = Math.Max(1, (int)((length - 1.2f) / 2.6f));
        float pitch = (length - 1f) / columns;
        for (int floor = house.IsFront ? 1 : 0; floor < house.Floors; floor++)
        {
            float y = (floor * Floor) + 1f;
            if (bands)
            {
                AddWindow(house, own, onFront, 0.7f, length - 0.7f, y, y + 1.9f, isLit: own.Next(100) < 34);
                continue;
            }
            // The far mesh skips odd floors and makes the remaining windows 2.2 high instead of
            // 1.8.
            if (isFar && floor % 2 == 1)
                continue;
            for (int c = 0; c < columns; c++)
            {
                float at = 0.5f + ((c + 0.5f) * pitch);
                AddWindow(house, own, onFront, at - 0.75f, at + 0.75f, y, y + (isFar ? 2.2f : 1.8f), isLit: own.Next(100) < 42);
            }
        }
    }

    /// <summary>
    /// Both colours are drawn even for a dark window. Together with the caller's draw for isLit, a
    /// window uses three random numbers whether it is lit or not.
    /// </summary>
    private void AddWindow(in TownHouse house, Random own, bool onFront, float from, float to, float low, float high, bool isLit)
    {
        uint glass = own.Next(3) switch { 0 => 0x7fa8ccu, 1 => 0x6a94bcu, _ => 0x8fb4d4u };
        uint lamp = own.Next(7) switch { 0 => 0xff9ad8u, 1 => 0xc8e8ffu, 2 => 0xffb84cu, _ => 0xffdc8cu };
        b.Paint = new Paint(Color.Hex(glass), 0.9f);
        house.AddRectangle(b, onFront, from, to, low, high, proud: 0.04f);
        if (!isLit)
            return;
        lights.Paint = new Paint(Color.Hex(lamp), 0f, 0.8f);
        // The lit pane stands 0.08 out from the wall and the glass 0.04, so the light covers the
        // glass and the two do not flicker.
        house.AddRectangle(lights, onFront, from, to, low, high, proud: 0.08f);
    }

    /// <summary>
    /// About 56 in 100 houses get glowing edges: one bar up the corner nearest the player and two
    /// along the top.
    /// </summary>
    private void AddNeonEdges(in TownHouse house, Random own)
    {
        if (own.Next(100) > 55 || isFar)
            return;
        lights.Paint = new Paint(Color.Hex(neon[own.Next(neon.Length)]), 0f, 1.2f);
        float x = house.Front - (house.Side * 0.2f);
        lights.Box(new Vector3(x, house.Height / 2f, house.From - 0.1f), new Vector3(0.14f, house.Height, 0.14f));
        lights.Box(new Vector3(x, house.Height + 0.1f, house.From + (house.Wide / 2f)), new Vector3(0.14f, 0.14f, house.Wide));
        lights.Box(new Vector3(house.Centre.X, house.Height + 0.1f, house.From - 0.2f), new Vector3(house.Deep, 0.14f, 0.14f));
    }

    /// <summary>
    /// Splits the front into equal shops about 6 wide or more, and at least one. A width of 20
    /// gives 3 shops of 6.67, each with 0.5 free at either end.
    /// </summary>
    private void AddShops(float side, float from, float wide, Random own)
    {
        float x = side * (Kerb - 0.06f);
        int shops = Math.Max(1, (int)(wide / 6f));
        float each = wide / shops;
        for (int i = 0; i < shops; i++)
        {
            float a = from + (i * each) + 0.5f;
            float c = from + ((i + 1) * each) - 0.5f;
            Vector3 centre = new(x, 1.55f, (a + c) / 2f);
            b.Paint = new Paint(Color.Hex(0x4a6078), 1f);
            b.Box(centre, new Vector3(0.1f, 2.4f, c - a));
            if (isFar)
                continue;
            lights.Paint = new Paint(Color.Hex(own.Next(3) switch { 0 => 0xffc46cu, 1 => 0xff9ad8u, _ => 0xc8ecffu }), 0f, 0.75f);
            // Shifted 0.06 towards the road, so its face lies 0.04 in front of the glass box.
            lights.Box(centre - new Vector3(side * 0.06f, 0f, 0f), new Vector3(0.06f, 2.2f, c - a - 0.2f));
            if (own.Next(2) == 0)
                continue;
            uint color = own.Next(4) switch { 0 => 0xe8443cu, 1 => 0x2f9a8au, 2 => 0x3a6ad8u, _ => 0xf2a42cu };
            int stripes = 6;
            for (int k = 0; k < stripes; k++)
            {
                b.Paint = k % 2 == 0 ? color : 0xfaf4eau;
                float z0 = a + ((c - a) * k / stripes);
                float z1 = a + ((c - a) * (k + 1) / stripes);
                var high0 = new Vector3(x, 3.3f, z0);
                var low0 = new Vector3(x - (side * 1.5f), 2.7f, z0);
                // An awning slopes from 3.3 at the wall to 2.7 at 1.5 out. It has no thickness, so
                // it needs both faces to be seen from below as well.
                b.TwoSided = true;
                b.Quad(high0, high0 with { Z = z1 }, low0 with { Z = z1 }, low0);
                b.TwoSided = false;
            }
        }
    }

    /// <summary>
    /// Places up to 12 figures of three stacked boxes, 10 to 13.8 from the middle of the road,
    /// which keeps them between the pavement's edge and the houses. They stand at 0.18, the height
    /// of the paving.
    /// </summary>
    private void AddPeople(Random own)
    {
        uint[] coats = [0x3a5a9a, 0xc4402c, 0xe0a83c, 0x5a8a5a, 0x8a4a8a, 0x2f3a4a, 0xf0e4d0];
        for (int i = 0; i < 12 && !isFar; i++)
        {
            float x = (own.Next(2) == 0 ? -1f : 1f) * (10f + (own.NextSingle() * 3.8f));
            var at = new Vector3(x, 0.18f, own.NextSingle() * Length);
            b.Paint = 0x2f3648;
            b.Box(at + new Vector3(0f, 0.4f, 0f), new Vector3(0.32f, 0.8f, 0.24f));
            b.Paint = coats[own.Next(coats.Length)];
            b.Box(at + new Vector3(0f, 1.1f, 0f), new Vector3(0.46f, 0.7f, 0.3f));
            b.Paint = 0xd8a07a;
            b.BevelledBox(at + new Vector3(0f, 1.63f, 0f), new Vector3(0.26f, 0.3f, 0.26f), 0.07f);
        }
    }

    /// <summary>Adds neon signs above the pavement. They shine at night.</summary>
    private void AddNeonSigns(Random own)
    {
        for (int i = 0; i < 2; i++)
        {
            float side = i == 0 ? -1f : 1f;
            var at = new Vector3(side * (Kerb - 1.5f), 7.6f, 18f + (i * 40f) + (own.NextSingle() * 24f));
            b.Paint = new Paint(Color.Hex(0x2a3152), 0.3f);
            b.Box(at, new Vector3(2.3f, 5.8f, 0.4f));
            // The bracket runs from 13.5 to 15.1 and so ends inside the front row, whose walls
            // start at 14.6.
            b.Box(at + new Vector3(side * 1.2f, 0f, 0f), new Vector3(1.6f, 0.2f, 0.2f));
            // The far mesh must use up the same random numbers. Otherwise its second sign would stand elsewhere.
            uint frame = neon[own.Next(neon.Length)];
            uint sign = neon[own.Next(neon.Length)];
            int kind = own.Next(3);
            if (isFar)
                continue;
            // The dull tubes are always there. At night the shining ones are drawn in front of them.
            AddTubes(b, at - new Vector3(0f, 0f, 0.22f), kind, new Paint(Color.Hex(frame).Times(0.8f), 0.5f), new Paint(Color.Hex(sign).Times(0.8f), 0.5f));
            AddTubes(lights, at - new Vector3(0f, 0f, 0.26f), kind, new Paint(Color.Hex(frame), 0f, 1.2f), new Paint(Color.Hex(sign), 0f, 1.2f));
            AddGlow(at - new Vector3(0f, 0f, 0.4f), new Vector3(3.4f, 0f, 0f), new Vector3(0f, 5f, 0f), Color.Hex(frame), 0.3f);
            // This glow lies flat as a reflection, at 0.24, just above the pavement's highest
            // surface at 0.2.
            AddGlow(new Vector3(side * 11f, 0.24f, at.Z), new Vector3(4f, 0f, 0f), new Vector3(0f, 0f, 4f), Color.Hex(sign), 0.3f);
        }
    }

    /// <summary>
    /// Draws a frame and three symbols, the middle one in the frame's colour. Kind 0 gives
    /// triangles, 1 a ring of 14 sides, and anything else a ring of 4 sides, which stands on its
    /// point as a diamond. Push and Pop must stay paired, or later shapes would be moved too.
    /// </summary>
    private static void AddTubes(MeshBuilder to, Vector3 at, int kind, Paint frame, Paint sign)
    {
        to.Push(at);
        to.Paint = frame;
        for (int side = -1; side <= 1; side += 2)
        {
            to.Box(new Vector3(0f, side * 2.8f, 0f), new Vector3(2.1f, 0.1f, 0.06f));
            to.Box(new Vector3(side * 1.05f, 0f, 0f), new Vector3(0.1f, 5.6f, 0.06f));
        }
        for (int k = 0; k < 3; k++)
        {
            to.Paint = k % 2 == 0 ? sign : frame;
            var y = new Vector3(0f, 1.75f - (k * 1.75f), 0f);
            if (kind == 0)
                to.Triangle(y + new Vector3(-0.65f, -0.4f, 0f), y + new Vector3(0f, 0.5f, 0f), y + new Vector3(0.65f, -0.4f, 0f));
            else
                Ring(y, kind == 1 ? 14 : 4);
        }
        to.Pop();

        void Ring(Vector3 middle, int sides)
        {
            for (int s = 0; s < sides; s++)
            {
                // Point k of the circle, counted from the top. Point number sides falls on point 0
                // again, which closes the ring.
                Vector3 P(int k, float r) => middle + new Vector3(MathF.Sin(2f * MathF.PI * k / sides) * r, MathF.Cos(2f * MathF.PI * k / sides) * r, 0f);
                to.Quad(P(s, 0.36f), P(s, 0.62f), P(s + 1, 0.62f), P(s + 1, 0.36f));
            }
        }
    }

    /// <summary>A house beside the road. From and Wide are measured along the road.</summary>
    /// <param name="Side">-1 left of the road, 1 right.</param>
    /// <param name="Near">The distance from the middle of the road to the house.</param>
    /// <param name="Wanted">The height to fill with whole floors. The house has at least three.</param>
    private readonly record struct TownHouse(float Side, float From, float Wide, float Near, float Deep, float Wanted, bool IsFront)
    {
        /// <summary>
        /// A wanted height of 20 gives 6 floors, and Height is then 6 * 3.1 + 1.6 = 20.2. The real
        /// height can thus differ from the wanted one, so place things by Height.
        /// </summary>
        public int Floors => Math.Max(3, (int)(Wanted / Floor));

        public float Height => (Floors * Floor) + 1.6f;

        public float Front => Side * Near;

        public Vector3 Centre => new(Side * (Near + (Deep / 2f)), Height / 2f, From + (Wide / 2f));

        /// <summary>Adds a rectangle to the wall along the road, or to the wall that faces the player.</summary>
        public void AddRectangle(MeshBuilder to, bool onFront, float from, float until, float low, float high, float proud)
        {
            if (!onFront)
            {
                // Here from and until run away from the road. On the left both change sign and
                // swap, so the smaller x still comes first: 1 to 2 at a Near of 14.6 is 15.6 to
                // 16.6 on the right and -16.6 to -15.6 on the left.
                to.Front(Side > 0f ? Near + from : -Near - until, Side > 0f ? Near + until : -Near - from, low, high, From - proud);
                return;
            }
            float x = Front - (Side * proud);
            // The ends swap with the side, so that the corners go round the same way as seen from
            // the road and the face is visible on both sides.
            float first = From + (Side > 0f ? until : from);
            float last = From + (Side > 0f ? from : until);
            to.Quad(new Vector3(x, low, first), new Vector3(x, high, first), new Vector3(x, high, last), new Vector3(x, low, last));
        }
    }
}
