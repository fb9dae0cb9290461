/*
 * Adds the sights of a coast and a canyon to the meshes of a road piece: sea, umbrellas, a sailing
 * boat, a lighthouse, mesas and a rock arch. The sea goes into ground, the solid things into b. A
 * piece is composed twice, near and far, and Compose seeds a thing's Random alike both times, so
 * the draws that decide positions must not depend on isFar, or the distant copy would stand
 * elsewhere. Smoothing, TwoSided and the pushed transform are state of the shared b, so methods
 * restore them before the next thing is built.
 */
using System;
using System.Numerics;
using Engine;

/// <content>Sea shore and canyon.</content>
public sealed partial class RoadsidePiece
{
    private void AddSea()
    {
        ReadOnlySpan<float> away = [17.6f, 20f, 24f, 32f, 46f, 70f, 110f, 230f];
        ReadOnlySpan<uint> colors = [0xa8f0e0, 0x6fe8d8, 0x4fdcd4, 0x36c4cc, 0x2aa8c8, 0x2494c8, 0x1f86c8, 0x1f86c8];
        float step = Length / RoadSurface.Steps;
        for (int i = 0; i < RoadSurface.Steps; i++)
        {
            // A band joins two neighbouring distances, so eight distances give seven bands, and c
            // starts at 1 because c - 1 is the near edge. A new distance needs a colour at the
            // same index.
            for (int c = 1; c < away.Length; c++)
            {
                Paint near = new(Color.Hex(colors[c - 1]), 0.5f);
                Paint far = new(Color.Hex(colors[c]), 0.6f);
                ground.Quad(Sea(away[c], i), Sea(away[c], i + 1), Sea(away[c - 1], i + 1), Sea(away[c - 1], i), far, far, near, near);
            }
            ground.Paint = new Paint(Color.Hex(0xf8fffa), 0.2f, 0.1f);
            Foam(i, 17.9f, 0.55f, 0f);
            Foam(i, 20.6f, 0.25f, 2f);
        }

        // Draws a strip from the wave line to "wide" beyond it, 0.05 above the sea so that the two
        // surfaces don't coincide. The wave swings by 0.5, so the strip at 17.9 begins between
        // 17.4 and 18.4.
        void Foam(int i, float at, float wide, float shift)
        {
            float a = at + Wave(i, shift);
            float c = at + Wave(i + 1, shift);
            Vector3 lift = new(0f, 0.05f, 0f);
            ground.Quad(Sea(a + wide, i) + lift, Sea(c + wide, i + 1) + lift, Sea(c, i + 1) + lift, Sea(a, i) + lift);
        }

        // The wave is the same at both ends of a piece, so that the shore continues on the next one.
        static float Wave(int i, float shift) => 0.5f * MathF.Sin((2f * MathF.PI * (i % RoadSurface.Steps) * 3f / RoadSurface.Steps) + shift);

        // Takes a distance from the middle of the road and negates it, because the sea is on the
        // side of negative x. Rows 0 and Steps lie exactly on the two ends of the piece.
        Vector3 Sea(float x, int i) => new(-x, -3.3f, i * step);
    }

    private void AddUmbrellas(Random own)
    {
        uint[] colors = [0xe8443c, 0x2f7fd8, 0xf2b42c, 0x2fa89c];
        int sides = isFar ? 5 : 8;
        for (int i = 0; i < 7; i++)
        {
            float x = -15.4f - (own.NextSingle() * 1.4f);
            // Umbrella i stays between 0.2 and 0.8 of its own seventh of the piece, so neighbours
            // are at least 0.4 of a seventh apart.
            float z = (i + 0.2f + (own.NextSingle() * 0.6f)) * Length / 7f;
            b.Push(new Vector3(x, ShoreAt(-x), z), own.NextSingle() * 90f, roll: -8f + (own.NextSingle() * 16f));
            b.Paint = 0xf4f0e6;
            b.Rod(Vector3.Zero, new Vector3(0f, 2.3f, 0f), 0.04f, 3);
            uint color = colors[own.Next(colors.Length)];
            for (int s = 0; s < sides; s++)
            {
                b.Paint = s % 2 == 0 ? color : 0xfaf6ecu;
                Vector3 P(int k) => new(MathF.Cos(2f * MathF.PI * k / sides) * 1.35f, 1.95f, MathF.Sin(2f * MathF.PI * k / sides) * 1.35f);
                b.TwoSided = true;
                b.Triangle(P(s), new Vector3(0f, 2.55f, 0f), P(s + 1));
                b.TwoSided = false;
            }
            // The distant copy can leave this out without moving later umbrellas, because nothing
            // here draws from "own".
            if (!isFar)
            {
                b.Paint = colors[(i + 1) % colors.Length];
                b.Box(new Vector3(1.2f, 0.12f, 0f), new Vector3(0.8f, 0.06f, 1.9f));
            }
            b.Pop();
        }
    }

    private void AddSails(Random own)
    {
        float x = -60f - (own.NextSingle() * 60f);
        float z = 20f + (own.NextSingle() * 60f);
        b.Push(new Vector3(x, -3.3f, z), own.NextSingle() * 80f, scale: 1.6f);
        b.Paint = 0xf8f4ea;
        b.Hull(new Vector3(0f, 0.3f, 0f), new Vector3(0.7f, 0.5f, 2.6f), new Vector3(1.1f, 0.5f, 3.4f), Vector3.Zero);
        b.TwoSided = true;
        b.Paint = own.Next(2) == 0 ? 0xfdfaf0u : 0xffe0a0u;
        b.Triangle(new Vector3(0f, 1.2f, -2.6f), new Vector3(0f, 9.4f, 0.1f), new Vector3(0f, 1.2f, 0f));
        b.Triangle(new Vector3(0f, 1.2f, 0.3f), new Vector3(0f, 8f, 0.3f), new Vector3(0f, 1.2f, 2.8f));
        b.TwoSided = false;
        b.Pop();
    }

    private void AddLighthouse(Random own)
    {
        var at = new Vector3(-52f, -3.6f, 40f + (own.NextSingle() * 30f));
        b.Push(at);
        b.Smoothing = 0f;
        b.Paint = 0xe8cc98;
        b.Ball(new Vector3(0f, 0.4f, 0f), new Vector3(15f, 5f, 11f), 9, 5);
        b.Smoothing = MeshBuilder.DefaultSmoothing;
        // Band i reaches from 4 + 2.9i to 6.9 + 2.9i. The fifth ends at 18.5, where the platform
        // starts; the lamp follows at 18.8 and the roof at 20.4. Another number of bands means
        // moving all of these, and the glow.
        for (int i = 0; i < 5; i++)
        {
            b.Paint = i % 2 == 0 ? 0xfaf6ecu : 0xe0483cu;
            b.Turned([new(2.1f - (i * 0.19f), 4f + (i * 2.9f)), new(2.1f - ((i + 1) * 0.19f), 6.9f + (i * 2.9f))], 10);
        }
        b.Paint = 0x3a3f4a;
        b.Cylinder(new Vector3(0f, 18.5f, 0f), 1.7f, 1.7f, 0.3f, 10);
        b.Paint = new Paint(Color.Hex(0xffe9a8), 0.6f, 0.6f);
        b.Cylinder(new Vector3(0f, 18.8f, 0f), 0.95f, 0.95f, 1.6f, 8);
        b.Paint = 0xe0483c;
        b.Cylinder(new Vector3(0f, 20.4f, 0f), 1.3f, 0f, 1.4f, 10);
        b.Pop();
        // The transform of b is popped by now, so "at" is added by hand. The height 19.6 is the
        // middle of the lamp, 18.8 + 1.6 / 2, and -1.2 lies outside its radius of 0.95.
        AddGlow(at + new Vector3(0f, 19.6f, -1.2f), new Vector3(7f, 0f, 0f), new Vector3(0f, 7f, 0f), Color.Hex(0xffe9a8), 0.7f);
    }

    private void AddMesas(Random own)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            for (int i = 0; i < 3; i++)
            {
                float radius = 7f + (own.NextSingle() * 9f);
                float height = 15f + (own.NextSingle() * own.NextSingle() * 29f);
                // The product of two random numbers favours small values, a quarter of the range
                // on average, so most rocks stand close to the road. The foot is wider than
                // radius: with a radius near 16 it can come to about 16 + 16 - 16 * 1.25 * 1.14 =
                // 9.2 from the middle.
                float x = side * (16f + radius + (own.NextSingle() * own.NextSingle() * 60f) + (i * 8f));
                float z = (i + 0.5f) * Length / 3f;
                // The rock gets a seed instead of "own", because its number of draws depends on
                // isFar and would otherwise shift the rocks after it.
                AddMesa(new Vector3(x, -0.8f, z), radius, height, own.Next());
                // Compose adds plants after the things, so this circle is known in time to keep
                // them out.
                Take(x, z, radius * 1.2f);
            }
        }
    }

    /// <summary>Adds a rock with steep walls in steps, each lighter than the one below.</summary>
    private void AddMesa(Vector3 foot, float radius, float height, int seed)
    {
        var own = new Random(seed);
        int sides = isFar ? 7 : 9 + own.Next(3);
        Span<float> bumps = stackalloc float[sides];
        for (int i = 0; i < sides; i++)
            bumps[i] = 0.86f + (own.NextSingle() * 0.28f);
        ReadOnlySpan<float> levels = [0f, 0.2f, 0.47f, 0.69f, 1f];
        ReadOnlySpan<uint> rock = [0xc05a34, 0xcc6a3c, 0xd97b45, 0xe08a50];
        b.Smoothing = 0f;
        float wide = 1.25f;
        // A tier narrows to 0.93 of its foot, and the next starts at 0.9 of that: 1.25, 1.1625,
        // then 1.046.
        for (int k = 1; k < levels.Length; k++)
        {
            float top = wide * 0.93f;
            for (int s = 0; s < sides; s++)
            {
                int next = (s + 1) % sides;
                // The bumps come in as a parameter because a local function can't capture a Span.
                Vector3 P(int corner, float level, float share, Span<float> r)
                {
                    float angle = 2f * MathF.PI * corner / sides;
                    return foot + new Vector3(MathF.Cos(angle) * radius * share * r[corner], height * level, MathF.Sin(angle) * radius * share * r[corner]);
                }
                b.Paint = new Paint(Color.Hex(rock[k - 1])).Times(0.94f + ((s % 3) * 0.05f));
                b.Quad(P(s, levels[k - 1], wide, bumps), P(s, levels[k], top, bumps), P(next, levels[k], top, bumps), P(next, levels[k - 1], wide, bumps));
                b.Paint = 0xf0b070;
                // The ledge runs inwards to 0.88, past the next wall's foot at 0.9, and rises
                // slightly, so no gap opens between them.
                b.Quad(P(s, levels[k], top, bumps), P(s, levels[k] + 0.012f, top * 0.88f, bumps), P(next, levels[k] + 0.012f, top * 0.88f, bumps), P(next, levels[k], top, bumps));
                if (k == levels.Length - 1)
                    b.Triangle(P(s, 1.012f, top * 0.88f, bumps), foot + new Vector3(0f, height * 1.015f, 0f), P(next, 1.012f, top * 0.88f, bumps));
            }
            wide = top * 0.9f;
        }
        b.Smoothing = MeshBuilder.DefaultSmoothing;
    }

    private void AddRockArch(Random own)
    {
        float z = 45f;
        const int Steps = 10;
        int sides = isFar ? 4 : 6;
        var bumps = new float[(Steps + 1) * sides];
        for (int i = 0; i < bumps.Length; i++)
            bumps[i] = 0.85f + (own.NextSingle() * 0.35f);
        Vector3 P(int step, int side)
        {
            // Side "sides" becomes side 0 again, with the same bump, so the ring closes without a
            // crack.
            side %= sides;
            float angle = MathF.PI * step / Steps;
            // Before the bumps, the arch is 5 thick at its feet and 2.6 at the crown. With the
            // largest bump, 1.2, the underside of the crown is still at 13.5 - 3.12 = 10.38, and
            // the feet reach in to 16 - 6 = 10 from the middle.
            float thick = (2.6f + (2.4f * MathF.Abs(MathF.Cos(angle)))) * bumps[(step * sides) + side];
            float around = 2f * MathF.PI * side / sides;
            var spine = new Vector3(-MathF.Cos(angle) * 16f, (MathF.Sin(angle) * 15.5f) - 2f, z);
            var outwards = new Vector3(-MathF.Cos(angle), MathF.Sin(angle), 0f);
            return spine + (outwards * (MathF.Cos(around) * thick)) + new Vector3(0f, 0f, MathF.Sin(around) * thick * 1.2f);
        }
        b.Smoothing = 0f;
        for (int i = 0; i < Steps; i++)
        {
            for (int s = 0; s < sides; s++)
            {
                b.Paint = Color.Lerp(Color.Hex(0xc8683c), Color.Hex(0xeca058), own.NextSingle());
                b.Quad(P(i, s), P(i, s + 1), P(i + 1, s + 1), P(i + 1, s));
            }
        }
        b.Smoothing = MeshBuilder.DefaultSmoothing;
        Take(-17f, z, 7f);
        Take(17f, z, 7f);
    }
}
