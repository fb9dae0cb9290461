/*
 * Builds a tunnel out of a half-elliptic tube, ledges, ribs, lamps, fans and lane signals.
 * AddTunnel lays the wall slice by slice and then calls AddRib, AddFans and AddSignals, which
 * write into the same mesh builder b. Paint, Mirrored and the pushed transform are state of that
 * builder, so Paint is set before the shapes that use it, and each Push or Mirrored is undone
 * before other work goes on. The fan blades turn, so they become meshes of their own in movers.
 * When isFar is set, the glows and blades are left out and the fan housings are coarser.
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
    /// Gives a point on a half ellipse over the road: side 0 is the left foot at x -9.6, side 7 the
    /// top at height 7.6 and side 14 the right foot at x 9.6. The inset shortens both half axes, so
    /// 0.3 puts the top at 7.3.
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
                // The strips at the feet, 0 and 13, are the lightest, their neighbours 1 and 12
                // are darker, and the rest of the vault is darkest.
                b.Paint = new Paint(Color.Hex(s is 0 or TubeSides - 1 ? 0xb0a090u : s is 1 or TubeSides - 2 ? 0x8a7668u : 0x6a564cu), 0.15f);
                b.Quad(Tube(s + 1, from), Tube(s + 1, to), Tube(s, to), Tube(s, from));
            }
            // A ledge with a coloured edge on either side.
            b.Mirrored = true;
            b.Paint = new Paint(Color.Hex(0xd8ccc0), 0.2f);
            b.Quad(new Vector3(8.5f, 0f, from), new Vector3(8.5f, 0f, to), new Vector3(8.55f, 0.7f, to), new Vector3(8.55f, 0.7f, from));
            // The top of the ledge runs out to 9.7, past the wall at this height, so no gap shows
            // between them.
            b.Quad(new Vector3(8.55f, 0.7f, from), new Vector3(8.55f, 0.7f, to), new Vector3(9.7f, 0.7f, to), new Vector3(9.7f, 0.7f, from));
            b.Paint = new Paint(Color.Hex(0xff8a1c), 0.2f, 0.35f);
            // The wall stands at about x 9.39 to 9.36 between these heights, so the strip lies a
            // few hundredths inside it and is not hidden.
            b.Quad(new Vector3(9.36f, 1.5f, from), new Vector3(9.36f, 1.5f, to), new Vector3(9.3f, 1.68f, to), new Vector3(9.3f, 1.68f, from));
            // The tube already spans both sides, so mirroring must be off before the next slice or
            // its wall would be built twice.
            b.Mirrored = false;
        }

        // The half step centres each rib in its sixth of the length. No rib falls on an end of the
        // piece, and the gap to a rib in an adjoining tunnel of the same length stays the same.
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
            // Only lamps with an odd number throw a glow on the road, so 8 of the 16 pairs do.
            if (isFar || i % 2 == 0)
                continue;
            // Mirroring is off by now, so the glow is added once for each side. It lies 0.05 above
            // the ground to stay clear of the road surface.
            AddGlow(new Vector3(5.6f, 0.05f, z), new Vector3(3.6f, 0f, 0f), new Vector3(0f, 0f, 6f), Color.Hex(0xffd9a0), 0.16f);
            AddGlow(new Vector3(-5.6f, 0.05f, z), new Vector3(3.6f, 0f, 0f), new Vector3(0f, 0f, 6f), Color.Hex(0xffd9a0), 0.16f);
        }
        // These places are fixed distances and not shares of Length. The second pair of housings
        // reaches to 78 + 2.4 = 80.4, so the piece has to be longer than that.
        AddFans(28f);
        AddFans(78f);
        AddSignals(24f);
    }

    private void AddRib(float z)
    {
        b.Paint = new Paint(Color.Hex(0x5a4660), 0.1f);
        for (int s = 0; s < TubeSides; s++)
        {
            // The inner band is one unit wide and hangs 0.3 inside the wall. The second quad
            // closes the edge at the lower z; the other edge stays open, so the rib is made to be
            // seen from that side.
            b.Quad(Tube(s + 1, z - 0.5f, 0.3f), Tube(s + 1, z + 0.5f, 0.3f), Tube(s, z + 0.5f, 0.3f), Tube(s, z - 0.5f, 0.3f));
            b.Quad(Tube(s, z - 0.5f), Tube(s + 1, z - 0.5f), Tube(s + 1, z - 0.5f, 0.3f), Tube(s, z - 0.5f, 0.3f));
        }
    }

    private void AddFans(float z)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            var at = new Vector3(side * 2.2f, 5.9f, z);
            b.Paint = new Paint(Color.Hex(0xa89c90), 0.4f);
            b.Box(at + new Vector3(0f, 0.8f, 1f), new Vector3(0.3f, 1f, 0.3f));
            // The profile is turned around the y axis, and the quarter turn lays it along z, from
            // the mouth at z to the back at z + 2.4. The rotation has to come first in the
            // product, or it would swing the housing away from its place.
            b.Push(Matrix4x4.CreateRotationX(MathF.PI / 2f) * Matrix4x4.CreateTranslation(at));
            b.Turned([new(0.5f, 0.2f), new(0.56f, 0f), new(0.64f, 0f), new(0.64f, 2.4f), new(0f, 2.4f)], isFar ? 6 : 12);
            b.Paint = 0x2a2428;
            // A dark disc closes the tube 0.2 behind its mouth. The blades turn at 0.1, so they
            // stay in front of it.
            b.Turned([new(0f, 0.2f), new(0.5f, 0.2f)], isFar ? 6 : 12);
            b.Pop();
            if (isFar)
                continue;
            // Each blade is a single thin quad, hence the two-sided builder. Its length of 0.48
            // fits the inner radius of 0.5.
            var blades = new MeshBuilder { TwoSided = true, Paint = new Paint(Color.Hex(0xc8beb4), 0.3f) };
            for (int i = 0; i < 3; i++)
            {
                blades.Push(Vector3.Zero, roll: i * 120f);
                blades.Quad(new Vector3(-0.06f, 0f, 0f), new Vector3(-0.1f, 0.48f, 0f), new Vector3(0.1f, 0.48f, 0.04f), new Vector3(0.06f, 0f, 0.04f));
                blades.Pop();
            }
            movers.Add(new RoadsideMover(blades.Build("fan"), at + new Vector3(0f, 0f, 0.1f), new Vector3(0f, 0f, 300f)));
        }
    }

    private void AddSignals(float z)
    {
        for (int lane = 0; lane < 4; lane++)
        {
            // Centres the four signals on the road: lanes 0 to 3 stand at -1.5, -0.5, 0.5 and 1.5
            // lane widths.
            var at = new Vector3((lane - 1.5f) * RoadSurface.Lane, 4.9f, z);
            b.Paint = new Paint(Color.Hex(0x1a1a20), 0.2f);
            b.Box(at, new Vector3(0.9f, 0.9f, 0.16f));
            // The first three lanes are open in every variant; the fourth is closed when variant
            // is odd.
            bool open = lane < 3 || variant % 2 == 0;
            b.Paint = new Paint(Color.Hex(open ? 0x2fff8au : 0xff4a2cu), 0f, 1.2f);
            // The panel is 0.16 thick, so its front is 0.08 from the middle and a shift of 0.1
            // brings the sign just before it. The roll of 45 degrees turns the upright cross of
            // the closed sign into an X.
            b.Push(at - new Vector3(0f, 0f, 0.1f), roll: open ? 0f : 45f);
            if (open)
            {
                b.Quad(new Vector3(-0.08f, -0.3f, 0f), new Vector3(-0.08f, 0.05f, 0f), new Vector3(0.08f, 0.05f, 0f), new Vector3(0.08f, -0.3f, 0f));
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
