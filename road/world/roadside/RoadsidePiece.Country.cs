/*
 * Adds the single objects of the countryside to a piece. Each method draws place and looks from
 * the generator it is given, asks GroundAt for the height where the ground may rise, and adds its
 * shapes to the shared builder b. Push moves the builder to the object and Pop must follow, or
 * whatever is built next would be shifted too. Mill, house and logs also pass their spot to Take,
 * the sheep don't. The sails of the mill go into movers as a separate mesh.
 */
using System;
using System.Numerics;
using Engine;

/// <content>Fields and woods: mill, houses, animals.</content>
public sealed partial class RoadsidePiece
{
    private void AddWindmill(Random own)
    {
        float side = own.Next(2) == 0 ? -1f : 1f;
        float x = side * (24f + (own.NextSingle() * 10f));
        float z = 30f + (own.NextSingle() * 40f);
        // The foot is sunk by 0.3, so that no gap shows under it on a slope.
        float y = GroundAt(x, z) - 0.3f;
        Take(x, z, 7f);
        b.Push(new Vector3(x, y, z));
        b.Paint = 0xf4ece0;
        b.Turned([new(2.3f, 0f), new(1.4f, 11.5f)], 8);
        b.Paint = 0x8a4a2c;
        b.Box(new Vector3(0f, 1.2f, -2.15f), new Vector3(1.1f, 2.4f, 0.3f));
        b.Box(new Vector3(0f, 6.6f, -1.78f), new Vector3(0.7f, 0.9f, 0.2f));
        b.Paint = 0xe0582c;
        b.Turned([new(1.9f, 11.3f), new(0f, 14f)], 8);
        b.Pop();

        // The sails are built around their own hub at the origin, because they become a mover of
        // their own and not a part of b.
        var sails = new MeshBuilder { TwoSided = true };
        sails.Paint = 0x7a4a2c;
        sails.Cylinder(new Vector3(0f, -0.1f, 0f), 0.3f, 0.3f, 0.2f, 6);
        for (int i = 0; i < 4; i++)
        {
            // Each blade is drawn upright and rolled by a quarter turn more than the last one.
            sails.Push(Vector3.Zero, roll: i * 90f);
            sails.Paint = 0x8a5a34;
            sails.Box(new Vector3(0f, 3.4f, 0f), new Vector3(0.16f, 6.8f, 0.12f));
            sails.Paint = 0xfaf2e4;
            sails.Quad(new Vector3(0.08f, 1.4f, 0.02f), new Vector3(0.08f, 6.7f, 0.02f), new Vector3(1.5f, 6.7f, 0.14f), new Vector3(1.5f, 1.4f, 0.14f));
            sails.Pop();
        }
        // b has been popped, so this place is in the coordinates of the piece. The hub is 2.3 in
        // front of the axis and the roof only 1.9 wide there, which lets the blades pass. Their
        // tips come down to 4.8 above the foot, well over the door.
        movers.Add(new RoadsideMover(sails.Build("sails of a mill"), new Vector3(x, y + 11.6f, z - 2.3f), new Vector3(0f, 0f, 26f)));
    }

    private void AddHouse(Random own, uint walls, uint roof)
    {
        // With a sea the negative side is water, so the house goes to the positive one, and no
        // number is drawn for the side.
        float side = HasSea ? 1f : own.Next(2) == 0 ? -1f : 1f;
        float x = side * (21f + (own.NextSingle() * 8f));
        float z = 25f + (own.NextSingle() * 50f);
        Take(x, z, 8f);
        b.Push(new Vector3(x, GroundAt(x, z) - 0.2f, z), side * (12f + (own.NextSingle() * 20f)));
        lights.Push(new Vector3(x, GroundAt(x, z) - 0.2f, z), 0f);
        const float W = 4.4f;
        const float D = 3.4f;
        const float H = 3.4f;
        b.Paint = walls;
        b.Box(new Vector3(0f, H / 2f, 0f), new Vector3(W * 2f, H, D * 2f));
        // The gables fill the ends between wall and ridge. The second one names its corners the
        // other way round, so that it faces outwards at the back.
        b.Triangle(new Vector3(-W, H, -D), new Vector3(0f, H + 2.6f, -D), new Vector3(W, H, -D));
        b.Triangle(new Vector3(W, H, D), new Vector3(0f, H + 2.6f, D), new Vector3(-W, H, D));
        for (int s = -1; s <= 1; s += 2)
        {
            b.Paint = new Paint(Color.Hex(roof)).Times(s < 0 ? 1f : 0.92f);
            // The angle follows from the gable: 2.6 of rise over 4.4 of half width is a slope of
            // 30.6 degrees. Whoever changes W or the 2.6 must work it out again. The slab is
            // longer than the slope of 5.1 and so hangs over the wall.
            b.Push(new Vector3(s * W * 0.53f, H + 1.32f, 0f), roll: s * -30.6f);
            b.Box(Vector3.Zero, new Vector3(W * 1.26f, 0.24f, (D * 2f) + 0.9f));
            b.Pop();
        }
        b.Paint = 0x9a5a44;
        b.Box(new Vector3(-W * 0.5f, H + 2.4f, D * 0.3f), new Vector3(0.8f, 2f, 0.8f));
        b.Paint = 0x6a4430;
        b.Box(new Vector3(0.2f, 1.1f, -D), new Vector3(1.1f, 2.2f, 0.14f));
        for (int i = -1; i <= 1; i += 2)
        {
            b.Paint = 0xffffff;
            b.Box(new Vector3(i * 2.6f, 1.9f, -D), new Vector3(1.4f, 1.4f, 0.1f));
            b.Paint = new Paint(Color.Hex(0x4a6c8a), 1f);
            // The pane stands 0.04 in front of its white frame, otherwise the two faces would
            // flicker in the same plane.
            b.Box(new Vector3(i * 2.6f, 1.9f, -D - 0.04f), new Vector3(1.1f, 1.1f, 0.1f));
        }
        b.Pop();
        lights.Pop();
    }

    /// <summary>
    /// Puts four sheep on one side, within 10 metres across and 24 along. Each is turned its own
    /// way and stands on the ground at its own spot.
    /// </summary>
    private void AddSheep(Random own)
    {
        float side = own.Next(2) == 0 ? -1f : 1f;
        for (int i = 0; i < 4; i++)
        {
            float x = side * (12f + (own.NextSingle() * 10f));
            float z = 40f + (own.NextSingle() * 24f);
            b.Push(new Vector3(x, GroundAt(x, z), z), own.NextSingle() * 360f);
            b.Paint = 0xf6f1e6;
            // The body spans 0.36 to 1.2 in height, and the legs reach up to 0.42, so they end
            // inside it.
            b.Ball(new Vector3(0f, 0.78f, 0f), new Vector3(0.42f, 0.42f, 0.62f), isFar ? 5 : 7, isFar ? 3 : 5);
            b.Paint = 0x2a2628;
            b.BevelledBox(new Vector3(0f, 0.92f, 0.68f), new Vector3(0.26f, 0.32f, 0.36f), 0.06f);
            for (int leg = 0; leg < 4; leg++)
                b.Box(new Vector3((leg % 2 == 0 ? -1 : 1) * 0.2f, 0.2f, (leg < 2 ? -1 : 1) * 0.3f), new Vector3(0.1f, 0.44f, 0.1f));
            b.Pop();
        }
    }

    private void AddLogs(Random own)
    {
        float x = (own.Next(2) == 0 ? -1f : 1f) * 11.6f;
        float z = 20f + (own.NextSingle() * 60f);
        Take(x, z, 2.4f);
        for (int i = 0; i < 3; i++)
        {
            // The lower two logs lie 0.62 apart, twice their radius of 0.31, and so touch, and the
            // third rests in the groove. The heights are fixed, because the ground at this
            // distance is still level.
            var at = new Vector3(x + (i < 2 ? (i - 0.5f) * 0.62f : 0f), i < 2 ? 0.3f : 0.8f, z);
            b.Paint = 0x7a5234;
            b.Rod(at - new Vector3(0f, 0f, 1.6f), at + new Vector3(0f, 0f, 1.6f), 0.31f, isFar ? 5 : 8);
            b.Paint = 0xe0b880;
            // A thin pale disc that sticks out 0.02 from the end towards -Z and looks like cut
            // wood.
            b.Rod(at - new Vector3(0f, 0f, 1.62f), at - new Vector3(0f, 0f, 1.58f), 0.27f, isFar ? 5 : 8);
        }
    }
}
