/*
 * Decides how high the ground is and builds its mesh. GroundAt is a pure function of place,
 * scenery and variant: it hashes grid corners and draws nothing from dice, so objects and mesh may
 * ask in any order and get the same height. On the positive side, and on the negative one without
 * a sea, HillAt blends four corners, while ShoreAt gives a fixed profile for the sea side.
 * AddGround samples this in a grid and colours each triangle.
 */
using System;
using System.Numerics;
using Engine;

/// <content>The ground: hills that continue from one piece of a scenery to the next.</content>
public sealed partial class RoadsidePiece
{
    private const int HillRows = 3;
    private const float HillCell = 34f;

    private bool HasSea => scenery.Has("sea");

    /// <summary>The height of the ground beside the road.</summary>
    private float GroundAt(float x, float z)
    {
        // The sea lies only at negative x. The shore does not depend on z, so it meets the next
        // piece without a step.
        if (HasSea && x < 0f)
            return ShoreAt(-x);
        float away = MathF.Abs(x);
        // Level up to 12 metres from the middle, full hills from 72. At 42 metres rise is 0.5, and
        // a forest adds 0.25 * 16 = 4 there.
        float rise = Math.Clamp((away - 12f) / 60f, 0f, 1f);
        return -0.06f + (rise * scenery.Hills * HillAt(x, z)) + (scenery.Name == "forest" ? rise * rise * 16f : 0f);
    }

    /// <summary>
    /// Level to 13.6, then a steep bank down to -3.36 at 18.5, then a bed that ends at -6.36 from
    /// 26 on. The branches meet at their limits, so a new number in one needs a match in the next.
    /// </summary>
    private static float ShoreAt(float away) => away switch
    {
        < 13.6f => -0.06f,
        < 18.5f => -0.06f - ((away - 13.6f) / 4.9f * 3.3f),
        _ => -3.36f - MathF.Min((away - 18.5f) * 0.4f, 3f),
    };

    /// <summary>Smooth hills between random corners. The first and the last row of corners are the same for all pieces.</summary>
    private float HillAt(float x, float z)
    {
        // The offset keeps u positive for x above -500. The cast to int would otherwise round
        // towards zero and break the grid.
        float u = (x + 500f) / HillCell;
        float v = Math.Clamp(z / Length, 0f, 1f) * HillRows;
        int column = (int)u;
        // At z = Length v is 3. The limit makes that row 2 with a share of 1, which gives the
        // common last row of corners and not one beyond it.
        int row = Math.Min((int)v, HillRows - 1);
        float fu = Smooth(u - column);
        float fv = Smooth(v - row);
        float near = Corner(column, row) + ((Corner(column + 1, row) - Corner(column, row)) * fu);
        float far = Corner(column, row + 1) + ((Corner(column + 1, row + 1) - Corner(column, row + 1)) * fu);
        return near + ((far - near) * fv);
    }

    private float Corner(int column, int row)
    {
        // Inner rows get 1 and 2 for variant 0 and 6 and 7 for variant 1, so they differ between
        // variants and don't meet the 0 of the outer rows.
        int kind = row is 0 or HillRows ? 0 : (variant * 5) + row;
        uint h = ((uint)column * 0x9E3779B1u) ^ ((uint)kind * 0x85EBCA77u);
        h = (h ^ (h >> 15)) * 0xC2B2AE3Du;
        return ((h >> 8) & 0xffff) / 65535f;
    }

    /// <summary>
    /// Eases from 0 to 1 with no slope at either end, so the hills have no crease where two cells
    /// meet. 0.25 becomes 0.16.
    /// </summary>
    private static float Smooth(float u) => u * u * (3f - (2f * u));

    private void AddGround()
    {
        if (scenery.Has("tube"))
            return;
        int steps = RoadSurface.Steps;
        for (int side = -1; side <= 1; side += 2)
        {
            bool isSea = HasSea && side < 0;
            // The sea side takes only the first five bands, so columnEdges needs at least six
            // entries.
            int columns = isSea ? 6 : columnEdges.Length;
            for (int i = 0; i < steps; i++)
            {
                float from = i * Length / steps;
                float to = (i + 1) * Length / steps;
                for (int c = 1; c < columns; c++)
                {
                    float inner = side * columnEdges[c - 1];
                    float outer = side * columnEdges[c];
                    Color color = c == 1 ? scenery.Verge : isSea && c >= 3 ? Color.Hex(0xf4e0b0) : scenery.Ground[dice.Next(scenery.Ground.Length)];
                    Vector3 a = Point(inner, from);
                    Vector3 e = Point(inner, to);
                    Vector3 d = Point(outer, to);
                    Vector3 f = Point(outer, from);
                    ground.Paint = color.Times(Facet());
                    Face(a, e, d);
                    ground.Paint = color.Times(Facet());
                    Face(a, d, f);

                    void Face(Vector3 p, Vector3 q, Vector3 r)
                    {
                        // Mirroring the x values turns the order of the corners round. Swapping
                        // two of them makes the left side face up again.
                        if (side > 0)
                            ground.Triangle(p, q, r);
                        else
                            ground.Triangle(p, r, q);
                    }
                }
            }
        }

        float Facet() => 0.955f + (dice.NextSingle() * 0.09f);

        // The mesh matches GroundAt at its corners only. Between them a flat triangle can lie a
        // little above or below it.
        Vector3 Point(float x, float z) => new(x, GroundAt(x, z), z);
    }
}
