using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

public sealed partial class MeshBuilder
{
    /// <summary>An upright box around its centre.</summary>
    public void Box(Vector3 centre, Vector3 size)
    {
        Vector3 h = size * 0.5f;
        Hull(centre, h, h, Vector3.Zero);
    }

    /// <summary>A box whose twelve edges are cut off.</summary>
    public void BevelledBox(Vector3 centre, Vector3 size, float bevel)
    {
        Vector3 h = size * 0.5f;
        float b = MathF.Min(bevel, MathF.Min(h.X, MathF.Min(h.Y, h.Z)) * 0.98f);
        Vector3 i = h - new Vector3(b);
        Vector3 P(float x, float y, float z) => centre + new Vector3(x, y, z);
        for (int s = -1; s <= 1; s += 2)
        {
            Quad(s, P(s * h.X, -i.Y, -i.Z), P(s * h.X, i.Y, -i.Z), P(s * h.X, i.Y, i.Z), P(s * h.X, -i.Y, i.Z));
            Quad(s, P(-i.X, s * h.Y, -i.Z), P(-i.X, s * h.Y, i.Z), P(i.X, s * h.Y, i.Z), P(i.X, s * h.Y, -i.Z));
            Quad(-s, P(-i.X, -i.Y, s * h.Z), P(-i.X, i.Y, s * h.Z), P(i.X, i.Y, s * h.Z), P(i.X, -i.Y, s * h.Z));
            for (int t = -1; t <= 1; t += 2)
            {
                int st = s * t;
                Quad(st, P(s * h.X, t * i.Y, -i.Z), P(s * i.X, t * h.Y, -i.Z), P(s * i.X, t * h.Y, i.Z), P(s * h.X, t * i.Y, i.Z));
                Quad(-st, P(s * h.X, -i.Y, t * i.Z), P(s * i.X, -i.Y, t * h.Z), P(s * i.X, i.Y, t * h.Z), P(s * h.X, i.Y, t * i.Z));
                Quad(st, P(-i.X, s * h.Y, t * i.Z), P(-i.X, s * i.Y, t * h.Z), P(i.X, s * i.Y, t * h.Z), P(i.X, s * h.Y, t * i.Z));
                for (int u = -1; u <= 1; u += 2)
                {
                    Vector3 a = P(s * h.X, t * i.Y, u * i.Z);
                    Vector3 c = P(s * i.X, t * h.Y, u * i.Z);
                    Vector3 d = P(s * i.X, t * i.Y, u * h.Z);
                    if (st * u > 0)
                        Triangle(a, c, d);
                    else
                        Triangle(a, d, c);
                }
            }
        }
    }

    /// <summary>A block whose top can be smaller, larger or shifted: roofs, wedges, boats.</summary>
    public void Hull(Vector3 centre, Vector3 halfBelow, Vector3 halfAbove, Vector3 shiftAbove)
    {
        Span<Vector3> p = stackalloc Vector3[8];
        for (int i = 0; i < 8; i++)
        {
            bool above = i >= 4;
            Vector3 h = above ? halfAbove : halfBelow;
            float x = (i & 3) is 1 or 2 ? h.X : -h.X;
            float z = (i & 3) >= 2 ? h.Z : -h.Z;
            p[i] = centre + new Vector3(x, above ? halfAbove.Y : -halfBelow.Y, z) + (above ? shiftAbove : Vector3.Zero);
        }
        Quad(p[0], p[4], p[5], p[1]);
        Quad(p[1], p[5], p[6], p[2]);
        Quad(p[2], p[6], p[7], p[3]);
        Quad(p[3], p[7], p[4], p[0]);
        Quad(p[4], p[7], p[6], p[5]);
        Quad(p[0], p[1], p[2], p[3]);
    }

    /// <summary>A convex outline in the x-y plane, extended along z. Its points run clockwise when you look along +z.</summary>
    public void Prism(ReadOnlySpan<Vector2> outline, float from, float to)
    {
        Span<Vector3> cap = stackalloc Vector3[outline.Length];
        for (int i = 0; i < outline.Length; i++)
            cap[i] = new Vector3(outline[i], from);
        Polygon(cap);
        for (int i = 0; i < outline.Length; i++)
            cap[i] = new Vector3(outline[outline.Length - 1 - i], to);
        Polygon(cap);
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 a = outline[i];
            Vector2 b = outline[(i + 1) % outline.Length];
            Quad(new Vector3(a, from), new Vector3(a, to), new Vector3(b, to), new Vector3(b, from));
        }
    }

    /// <summary>
    /// A surface over sections with equally many points. The points run clockwise when you look from the first section to the last.
    /// <paramref name="closed"/> makes each section a ring; <paramref name="caps"/> closes both ends.
    /// </summary>
    public void Skin(IReadOnlyList<Vector3[]> sections, bool closed = false, bool caps = false)
    {
        int count = sections[0].Length;
        int edges = closed ? count : count - 1;
        for (int s = 1; s < sections.Count; s++)
        {
            Vector3[] tail = sections[s - 1];
            Vector3[] nose = sections[s];
            for (int i = 0; i < edges; i++)
            {
                int j = (i + 1) % count;
                Quad(tail[i], nose[i], nose[j], tail[j]);
            }
        }
        if (!caps)
            return;
        Polygon(sections[0]);
        Vector3[] last = (Vector3[])sections[^1].Clone();
        Array.Reverse(last);
        Polygon(last);
    }

    /// <summary>A round shape around the y axis. Each point of the profile is a radius and a height, from bottom to top.</summary>
    public void Turned(ReadOnlySpan<Vector2> profile, int sides)
    {
        for (int i = 0; i < sides; i++)
        {
            Vector2 a = Round(i, sides);
            Vector2 b = Round(i + 1, sides);
            for (int k = 1; k < profile.Length; k++)
            {
                Vector2 low = profile[k - 1];
                Vector2 high = profile[k];
                Quad(On(a, low), On(a, high), On(b, high), On(b, low));
            }
        }
        static Vector3 On(Vector2 direction, Vector2 point) => new(direction.X * point.X, point.Y, direction.Y * point.X);
    }

    /// <summary>An upright drum or, if the radii differ, a cone; closed at both ends.</summary>
    public void Cylinder(Vector3 foot, float radiusBelow, float radiusAbove, float height, int sides)
    {
        Push(Matrix4x4.CreateTranslation(foot));
        Turned([Vector2.Zero, new Vector2(radiusBelow, 0f), new Vector2(radiusAbove, height), new Vector2(0f, height)], sides);
        Pop();
    }

    /// <summary>An upright ball, squashed by its radii.</summary>
    public void Ball(Vector3 centre, Vector3 radii, int sides = 7, int rings = 5, Func<Vector3, Vector3>? shape = null)
    {
        Vector3 Point(int ring, int side)
        {
            float up = MathF.PI * ring / rings;
            Vector2 around = ring == 0 || ring == rings ? Vector2.Zero : Round(side, sides) * MathF.Sin(up);
            var unit = new Vector3(around.X, -MathF.Cos(up), around.Y);
            return centre + ((shape == null ? unit : shape(unit)) * radii);
        }
        for (int r = 0; r < rings; r++)
        {
            for (int s = 0; s < sides; s++)
                Quad(Point(r, s), Point(r + 1, s), Point(r + 1, s + 1), Point(r, s + 1));
        }
    }

    /// <summary>A pipe along points; its ends are closed.</summary>
    public void Tube(ReadOnlySpan<Vector3> path, float radius, int sides = 6)
    {
        var sections = new List<Vector3[]>(path.Length);
        Vector3 side = Vector3.Zero;
        for (int i = 0; i < path.Length; i++)
        {
            Vector3 along = Vector3.Normalize(path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)]);
            // Starting from the previous section's side keeps the pipe from twisting.
            Vector3 hint = i > 0 ? side : MathF.Abs(along.Y) < 0.9f ? Vector3.Cross(Vector3.UnitY, along) : Vector3.UnitX;
            side = Vector3.Normalize(hint - (along * Vector3.Dot(hint, along)));
            Vector3 up = Vector3.Cross(along, side);
            var section = new Vector3[sides];
            for (int s = 0; s < sides; s++)
            {
                Vector2 around = Round(s, sides) * radius;
                section[s] = path[i] + (side * around.X) - (up * around.Y);
            }
            sections.Add(section);
        }
        Skin(sections, closed: true, caps: true);
    }

    /// <summary>A straight pipe between two points.</summary>
    public void Rod(Vector3 from, Vector3 to, float radius, int sides = 5) => Tube([from, to], radius, sides);

    private static Vector2 Round(int side, int sides)
    {
        // The last side must end exactly where the first begins, to the last bit.
        float angle = 2f * MathF.PI * (side % sides) / sides;
        return new Vector2(MathF.Cos(angle), MathF.Sin(angle));
    }

    private void Quad(int facing, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        if (facing > 0)
            Quad(a, b, c, d);
        else
            Quad(d, c, b, a);
    }
}
