/*
 * Builds the inside of a road tunnel and the mountain that it enters. One function gives points on
 * a half ellipse, and walls, ribs and the entrance all take their corners from it, so they fit
 * together. The entrance piece first builds an ordinary stretch of tunnel, then adds the wall and
 * the slopes round it. Fixed parts go into the mesh builder b, while the turning fan blades are
 * separate meshes in movers.
 */
using System;
using System.Numerics;
using Engine;

/// <content>A tube under a mountain, with lamps that rush by.</content>
public sealed partial class RoadsidePiece
{
    private const float TubeHalfWidth = 9.6f;
    private const float TubeHeight = 7.6f;
    private const int TubeSides = 14;

    /// <summary>
    /// Side 0 is the foot of the left wall, 7 the top and 14 the foot of the right wall. The inset
    /// shortens both half axes, which moves the point inwards: at the top, 0.3 lowers it from 7.6
    /// to 7.3.
    /// </summary>
    private static Vector3 Tube(int side, float z, float inset = 0f)
    {
        float angle = MathF.PI * side / TubeSides;
        return new Vector3(-MathF.Cos(angle) * (TubeHalfWidth - inset), MathF.Sin(angle) * (TubeHeight - inset), z);
    }

    private void AddTunnel()
    {
        float step = Length / RoadSurface.Steps;
        for (int i = 0; i < RoadSurface.Steps; i++)
        {
            float from = i * step;
            float to = from + step;
            for (int s = 0; s < TubeSides; s++)
            {
                b.Paint = new Paint(Color.Hex(s is 0 or TubeSides - 1 ? 0xb0a090u : s is 1 or TubeSides - 2 ? 0x8a7668u : 0x6a564cu), 0.15f);
                // The corners run from s + 1 back to s so that the faces look into the tube.
                b.Quad(Tube(s + 1, from), Tube(s + 1, to), Tube(s, to), Tube(s, from));
            }
            // On either side a ledge, and a coloured stripe on the wall above it.
            b.Mirrored = true;
            b.Paint = new Paint(Color.Hex(0xd8ccc0), 0.2f);
            b.Quad(new Vector3(8.5f, 0f, from), new Vector3(8.5f, 0f, to), new Vector3(8.55f, 0.7f, to), new Vector3(8.55f, 0.7f, from));
            // The ledge ends at 9.7, just beyond the tube's half width of 9.6, so it meets the
            // wall without a gap.
            b.Floor(8.55f, 9.7f, from, to, 0.7f);
            b.Paint = new Paint(Color.Hex(0xff8a1c), 0.2f, 0.35f);
            // The stripe lies a few hundredths inside the flat wall panel. Its numbers are fixed,
            // so they must follow if the tube's size or number of sides changes.
            b.Quad(new Vector3(9.36f, 1.5f, from), new Vector3(9.36f, 1.5f, to), new Vector3(9.3f, 1.68f, to), new Vector3(9.3f, 1.68f, from));
            b.Mirrored = false;
        }

        for (int i = 0; i < 6; i++)
            AddRib((i + 0.5f) * Length / 6f);

        for (int i = 0; i < 16; i++)
        {
            float z = (i + 0.5f) * Length / 16f;
            b.Mirrored = true;
            b.Paint = new Paint(Color.Hex(0xfff0cc), 0f, 1.1f);
            b.Push(new Vector3(5.6f, 6.05f, z), roll: -26f);
            b.Box(Vector3.Zero, new Vector3(1.1f, 0.12f, 3f));
            b.Pop();
            b.Mirrored = false;
            if (isFar || i % 2 == 0)
                continue;
            // Every second lamp throws a pool of light on the road. Mirrored is already off again,
            // so the left and right pools are added one by one.
            AddGlow(new Vector3(5.6f, 0.05f, z), new Vector3(3.6f, 0f, 0f), new Vector3(0f, 0f, 6f), Color.Hex(0xffd9a0), 0.16f);
            AddGlow(new Vector3(-5.6f, 0.05f, z), new Vector3(3.6f, 0f, 0f), new Vector3(0f, 0f, 6f), Color.Hex(0xffd9a0), 0.16f);
        }
        AddFans(28f);
        AddFans(78f);
        AddSignals(24f);
        // A bright glow at the end of the tunnel.
        if (variant == SceneryPlan.TunnelLength - 1)
            AddGlow(new Vector3(0f, 2.6f, Length), new Vector3(13f, 0f, 0f), new Vector3(0f, 8f, 0f), Color.Hex(0xfff2d8), 0.75f);
    }

    /// <summary>Adds a mountain across the whole valley, with the tunnel's entrance in a wall.</summary>
    private void AddPortal()
    {
        const float WallHalf = 12.6f;
        const float WallTop = 9.8f;
        AddTunnel();
        b.Paint = new Paint(Color.Hex(0xcfc6ba), 0.05f);
        for (int s = 0; s < TubeSides; s++)
            b.Quad(Tube(s, 0f), Rim(s), Rim(s + 1), Tube(s + 1, 0f));
        b.Paint = new Paint(Color.Hex(0xa89c90), 0.05f);
        b.Box(new Vector3(0f, WallTop + 0.3f, 0.2f), new Vector3((WallHalf * 2f) + 1.2f, 0.7f, 1.4f));

        // The steps are fine near the entrance and coarse far out. WallHalf must stay one of the
        // columns, because the slope changes its rule exactly there and has to meet the wall's
        // edge.
        ReadOnlySpan<float> across = [0f, 6f, WallHalf, 15f, 21f, 30f, 44f, 64f, 92f, 135f, 230f];
        ReadOnlySpan<float> along = [0f, 2.5f, 9f, 18f, 30f, 46f, 66f, 100f];
        // Zero smoothing is for the mountain's faces alone. The default is put back after the
        // loops, or later shapes in b would take it over.
        b.Smoothing = 0f;
        for (int side = -1; side <= 1; side += 2)
        {
            for (int c = 1; c < across.Length; c++)
            {
                for (int r = 1; r < along.Length; r++)
                {
                    Vector3 p = Slope(side * across[c - 1], along[r - 1]);
                    Vector3 q = Slope(side * across[c - 1], along[r]);
                    Vector3 t = Slope(side * across[c], along[r]);
                    Vector3 u = Slope(side * across[c], along[r - 1]);
                    Face(p, q, t, side);
                    Face(p, t, u, side);
                }
            }
        }
        b.Smoothing = MeshBuilder.DefaultSmoothing;

        // The outer edge of the wall is a rectangle, whatever the shape of the tunnel.
        static Vector3 Rim(int side)
        {
            Vector3 p = Tube(side, 0f);
            // Stretches the point away from the origin until it touches the wall's side or top,
            // whichever comes first. The top of the tube has 7.6 / 9.8 = 0.776, so it is scaled up
            // to 9.8. The 0.01 prevents a division by zero.
            float scale = 1f / MathF.Max(MathF.Max(MathF.Abs(p.X) / WallHalf, p.Y / WallTop), 0.01f);
            return new Vector3(p.X * scale, p.Y * scale, 0f);
        }

        // Climbs from the ground at z 0 to the ridge at z 62 and stays level behind it. The power
        // makes the foot steep: at z 31 about 61 % of the climb is done.
        Vector3 Slope(float x, float z)
        {
            float rise = Math.Clamp(z / 62f, 0f, 1f);
            float top = 34f + (HillAt(x * 1.7f, 50f) * 34f);
            float ground = HasSea && x < -12f ? MathF.Max(ShoreAt(-x), -3.4f) : GroundAt(x, 0f);
            float y = ground + ((top - ground) * MathF.Pow(rise, 0.72f));
            // Across the width of the wall the slope never drops below the wall's top, so the
            // mountain does not cut into the tunnel.
            return new Vector3(x, MathF.Abs(x) <= WallHalf ? MathF.Max(y, WallTop) : y, z);
        }

        // Uses two numbers from the piece's shared dice for each triangle, so changing the grid
        // also changes what is drawn from dice afterwards.
        void Face(Vector3 p, Vector3 q, Vector3 r, int side)
        {
            // Grass below, bare rock where it is steep and high.
            Vector3 n = Vector3.Normalize(Vector3.Cross(q - p, r - p));
            // At a height of 11 a steep face gets 0.5 + 0.1 = 0.6 rock, and a gentle one 0.175 +
            // 0.1 = 0.275. The sign of the normal is dropped, as left faces are only turned round
            // below.
            float rock = Math.Clamp(((MathF.Abs(n.Y) < 0.72f ? 1f : 0.35f) * (p.Y / 22f)) + 0.1f, 0f, 1f);
            Color grass = scenery.Ground[dice.Next(scenery.Ground.Length)];
            b.Paint = Color.Lerp(grass, scenery.FarColors[0], rock).Times(0.93f + (dice.NextSingle() * 0.12f));
            if (side > 0)
                b.Triangle(p, q, r);
            else
                b.Triangle(p, r, q);
        }
    }

    /// <summary>
    /// A band 1 long that stands 0.3 into the tube. It has an inner face and one towards the
    /// player, but none at the back.
    /// </summary>
    private void AddRib(float z)
    {
        b.Paint = new Paint(Color.Hex(0x5a4660), 0.1f);
        for (int s = 0; s < TubeSides; s++)
        {
            b.Quad(Tube(s + 1, z - 0.5f, 0.3f), Tube(s + 1, z + 0.5f, 0.3f), Tube(s, z + 0.5f, 0.3f), Tube(s, z - 0.5f, 0.3f));
            b.Quad(Tube(s, z - 0.5f), Tube(s + 1, z - 0.5f), Tube(s + 1, z - 0.5f, 0.3f), Tube(s, z - 0.5f, 0.3f));
        }
    }

    private void AddFans(float z)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            var at = new Vector3(side * 2.2f, 6.45f, z);
            b.Paint = new Paint(Color.Hex(0xa89c90), 0.4f);
            b.Box(at + new Vector3(0f, 0.8f, 1f), new Vector3(0.3f, 1f, 0.3f));
            // The turned shape is built upright. The rotation lays its axis along the road and
            // must come before the move, or the position would be rotated too.
            b.Push(Matrix4x4.CreateRotationX(MathF.PI / 2f) * Matrix4x4.CreateTranslation(at));
            b.Turned([new(0.4f, 0.2f), new(0.46f, 0f), new(0.52f, 0f), new(0.52f, 2.4f), new(0f, 2.4f)], isFar ? 6 : 12);
            b.Paint = 0x2a2428;
            b.Turned([new(0f, 0.2f), new(0.4f, 0.2f)], isFar ? 6 : 12);
            b.Pop();
            if (isFar)
                continue;
            // The blades turn, so they cannot be part of the fixed mesh. They reach 0.39, inside
            // the opening of 0.4, and sit 0.1 in front of the dark disc.
            var blades = new MeshBuilder { TwoSided = true, Paint = new Paint(Color.Hex(0xc8beb4), 0.3f) };
            for (int i = 0; i < 3; i++)
            {
                blades.Push(Vector3.Zero, roll: i * 120f);
                blades.Quad(new Vector3(-0.06f, 0f, 0f), new Vector3(-0.1f, 0.39f, 0f), new Vector3(0.1f, 0.39f, 0.04f), new Vector3(0.06f, 0f, 0.04f));
                blades.Pop();
            }
            movers.Add(new RoadsideMover(blades.Build("fan"), at + new Vector3(0f, 0f, 0.1f), new Vector3(0f, 0f, 300f)));
        }
    }

    private void AddSignals(float z)
    {
        for (int lane = 0; lane < 4; lane++)
        {
            var at = new Vector3((lane - 1.5f) * RoadSurface.Lane, 6.15f, z);
            b.Paint = new Paint(Color.Hex(0x1a1a20), 0.2f);
            b.Box(at, new Vector3(0.8f, 0.8f, 0.16f));
            // The first three lanes always show an open sign. The rightmost is closed in pieces
            // with an odd variant.
            bool open = lane < 3 || variant % 2 == 0;
            b.Paint = new Paint(Color.Hex(open ? 0x2fff8au : 0xff4a2cu), 0f, 1.2f);
            // The symbol stands 0.02 in front of the box's face. A roll of 45 degrees turns the
            // two crossed bars of a closed lane into an X.
            b.Push(at - new Vector3(0f, 0f, 0.1f), roll: open ? 0f : 45f);
            if (open)
            {
                b.Front(-0.08f, 0.08f, -0.3f, 0.05f, 0f);
                b.Triangle(new Vector3(-0.28f, 0.02f, 0f), new Vector3(0f, 0.32f, 0f), new Vector3(0.28f, 0.02f, 0f));
            }
            else
            {
                b.Box(Vector3.Zero, new Vector3(0.7f, 0.13f, 0.01f));
                b.Box(Vector3.Zero, new Vector3(0.13f, 0.7f, 0.01f));
            }
            b.Pop();
        }
    }
}
