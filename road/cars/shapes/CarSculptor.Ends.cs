/*
 * Models nose and tail with the builder b. AddEnds sets the order and leaves out the small parts
 * when isFar is set; the other methods take their place from the body's own measures, such as
 * Belt, Floor, HalfWidth and EndAt, so that the parts follow its shape. An end is given as -1 for
 * the tail and 1 for the nose. Parts at positive x are doubled while b.Mirrored is on, and where
 * parts overlap, the one that stands out further covers the other.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <content>Nose and tail: lights, bumpers, plate, grille, exhausts.</content>
public sealed partial class CarSculptor
{
    /// <summary>
    /// AddExhaust appends the position of each pipe's mouth, in the car's coordinates and not in
    /// the pipe's own.
    /// </summary>
    private readonly List<Vector3> exhausts = [];

    /// <summary>
    /// A shape without a bumper entry gets body paint. An entry must hold a number, since the first
    /// is read without a fallback, and the cast drops fractions: 2.9 counts as 2, while 0 or 4
    /// gives Gold.
    /// </summary>
    private Paint Bumper => shape.Find("bumper") is not { } bumper ? Body
        : (int)bumper.Numbers[0] switch { 1 => Chrome, 2 => Dark, 3 => Upper, _ => Gold };

    private void AddEnds()
    {
        if (shape.Has("bare"))
            return;
        // The diffuser, which the extras table adds, takes the rear bumper's place.
        if (!shape.Has("diffuser"))
            AddBumper(-1);
        AddBumper(1);
        AddTailLights();
        AddHeadLights();
        if (isFar)
            return;
        AddPlate();
        AddGrille();
        AddExhausts();
    }

    /// <summary>
    /// Bends half a bumper along three points, the middle, the corner and a spot 0.3 back along the
    /// side, and lets mirroring add the other half. Each of the two stretches gets an outer face, a
    /// top and a bottom, but no back.
    /// </summary>
    private void AddBumper(int end)
    {
        float z = end * shape.HalfLength;
        float y = Floor(z) + (end < 0 ? 0.1f : 0.12f);
        float w = HalfWidth(z);
        float half = isFar ? 0.08f : 0.075f;
        float wrap = end * 0.3f;
        float side = HalfWidth(z - wrap) + 0.02f;
        b.Paint = Bumper;
        // The bumper is bent around the corners, so that it is visible from the side, too.
        Vector3[] path =
        [
            new(0f, y, EndAt(y, end) + (end * 0.07f)),
            new(w - 0.03f, y, EndAt(y, end) + (end * 0.07f)),
            new(side, y, EndAt(y, end) - wrap + (end * 0.04f)),
        ];
        b.Mirrored = true;
        for (int i = 1; i < path.Length; i++)
        {
            Vector3 a = path[i - 1];
            Vector3 c = path[i];
            Vector3 up = new(0f, half, 0f);
            // Both stretches step inward by the same 0.1 in x and z at the corner, so their top
            // and bottom faces meet there without a gap.
            Vector3 inA = new(i == 1 ? 0f : -0.1f, 0f, -end * 0.1f);
            Vector3 inC = new(-0.1f, 0f, i == 1 ? -end * 0.1f : 0f);
            Outer(a - up, a + up, c + up, c - up);
            Outer(a + up, a + up + inA, c + up + inC, c + up);
            Outer(a - up + inA, a - up, c - up, c - up + inC);
        }
        b.Mirrored = false;

        void Outer(Vector3 p, Vector3 q, Vector3 r, Vector3 s)
        {
            // Nose and tail are mirror images along z, which reverses the order of a quad's
            // corners. Without the swap, the faces at one end would point inward.
            if (end < 0)
                b.Quad(p, q, r, s);
            else
                b.Quad(s, r, q, p);
        }
    }

    private void AddTailLights()
    {
        float y = shape.TailLightHeight;
        float w = HalfWidth(-shape.HalfLength) - 0.03f;
        b.Mirrored = true;
        b.Paint = Brake;
        switch (shape.TailLights)
        {
            case "tall":
                // Red, amber and white meet without gaps, from 0.5 down to -0.48 of this height
                // around y. With 0.5 between floor and belt it is 0.21, and the red part is 0.105
                // tall.
                float tall = MathF.Min(0.3f, (Belt(-shape.HalfLength) - Floor(-shape.HalfLength)) * 0.42f);
                Bar(w - 0.055f, y + (tall * 0.25f), 0.12f, tall * 0.5f, Brake);
                Bar(w - 0.055f, y - (tall * 0.12f), 0.12f, tall * 0.24f, Amber);
                Bar(w - 0.055f, y - (tall * 0.36f), 0.12f, tall * 0.24f, Fixed(0xf6f1e6, 0.5f, 0.2f));
                break;
            case "block":
                Bar(w - 0.17f, y, 0.24f, 0.14f, Brake);
                Bar(w - 0.33f, y, 0.08f, 0.14f, Amber);
                break;
            case "triple":
                for (int i = 0; i < 3; i++)
                    Bar(w - 0.1f - (i * 0.17f), y, 0.15f, 0.15f, Brake);
                break;
            case "slash":
                b.Paint = Brake;
                OnEnd(-1, [new(w - 0.42f, y - 0.005f), new(w - 0.42f, y + 0.045f), new(w - 0.01f, y + 0.12f), new(w - 0.01f, y + 0.03f)], 0.025f);
                OnEnd(-1, [new(w - 0.3f, y - 0.08f), new(w - 0.3f, y - 0.035f), new(w - 0.01f, y + 0.005f), new(w - 0.01f, y - 0.05f)], 0.025f);
                break;
            case "ring":
                Ring(w - 0.13f, 0.1f);
                Ring(w - 0.36f, 0.1f);
                break;
            case "round":
                b.Paint = Chrome;
                // The smaller discs stand out further, 0.045 and 0.055 against 0.03 here, or this
                // one would hide them.
                DiscOnEnd(-1, w - 0.12f, y, 0.1f, 0.03f, isFar ? 6 : 14);
                b.Paint = Brake;
                DiscOnEnd(-1, w - 0.12f, y, 0.078f, 0.045f, isFar ? 6 : 14);
                if (!isFar)
                {
                    b.Paint = Amber;
                    DiscOnEnd(-1, w - 0.12f, y, 0.028f, 0.055f, 8);
                }
                break;
            case "bar":
                b.Paint = Dark;
                OnEnd(-1, (w / 2f) + 0.01f, y, w + 0.02f, 0.1f, 0.015f);
                b.Paint = Brake;
                // Centre w / 2 and width w make the strip run from 0 to w, so its mirrored half
                // joins it in the middle.
                OnEnd(-1, w / 2f, y, w, 0.045f, 0.03f);
                break;
        }
        if (!isFar && shape.TailLights is "tall" or "round" or "block" or "triple")
            Bar(w - 0.2f, Floor(-shape.HalfLength) + 0.19f, 0.17f, 0.05f, Brake, 0.03f);
        b.Mirrored = false;

        void Bar(float x, float at, float width, float height, Paint paint, float proud = 0.03f)
        {
            b.Paint = paint;
            OnEnd(-1, x, at, width, height, proud);
        }

        void Ring(float x, float radius)
        {
            b.Paint = Brake;
            DiscOnEnd(-1, x, y, radius, 0.03f, isFar ? 6 : 14);
            if (isFar)
                return;
            b.Paint = Fixed(0x3a0d12, 0.6f);
            DiscOnEnd(-1, x, y, radius * 0.55f, 0.036f);
        }
    }

    private void AddHeadLights()
    {
        float z = shape.HalfLength;
        // On a low nose the lamps stay 0.1 below the belt: with the belt at 0.8 and the floor at
        // 0.25, y is 0.7 and not 0.75.
        float y = MathF.Min(Belt(z) - 0.1f, Floor(z) + 0.5f);
        float w = HalfWidth(z) - 0.02f;
        b.Mirrored = true;
        switch (shape.HeadLights)
        {
            case "round":
                Lamp(w - 0.13f, 0.13f);
                break;
            case "double":
                Lamp(w - 0.1f, 0.085f);
                Lamp(w - 0.29f, 0.085f);
                break;
            case "slash":
                b.Paint = Dark;
                OnEnd(1, [new(w - 0.46f, y - 0.05f), new(w - 0.46f, y + 0.01f), new(w, y + 0.09f), new(w, y - 0.01f)], 0.02f);
                b.Paint = Beam;
                OnEnd(1, [new(w - 0.42f, y - 0.03f), new(w - 0.42f, y), new(w - 0.02f, y + 0.07f), new(w - 0.02f, y + 0.01f)], 0.03f);
                break;
            case "bar":
                b.Paint = Beam;
                OnEnd(1, w / 2f, y + 0.02f, w, 0.05f, 0.03f);
                break;
            case "block":
                b.Paint = Dark;
                OnEnd(1, w - 0.2f, y, 0.38f, 0.15f, 0.02f);
                b.Paint = Beam;
                OnEnd(1, w - 0.2f, y, 0.34f, 0.11f, 0.035f);
                break;
        }
        b.Mirrored = false;

        void Lamp(float x, float radius)
        {
            float out1 = EndAt(y, 1);
            b.Paint = shape.Has("pods") ? Chrome : Body;
            if (isFar)
            {
                b.Paint = Beam;
                DiscOnEnd(1, x, y, radius, 0.04f, 6);
                return;
            }
            // A quarter turn points the cylinders' axis forward. The housing starts 0.16 behind
            // the body's end and is 0.2 long, so it stands out by 0.04; the glass reaches 0.08.
            b.Push(Matrix4x4.CreateRotationX(MathF.PI / 2f) * Matrix4x4.CreateTranslation(x, y, out1 - 0.16f));
            b.Cylinder(Vector3.Zero, radius * 1.12f, radius * 1.12f, 0.2f, 14);
            b.Paint = Chrome;
            b.Cylinder(new Vector3(0f, 0.19f, 0f), radius * 1.05f, radius, 0.025f, 14);
            b.Paint = Beam;
            b.Cylinder(new Vector3(0f, 0.2f, 0f), radius * 0.9f, radius * 0.6f, 0.04f, 14);
            b.Pop();
        }
    }

    private void AddPlate()
    {
        float z = -shape.HalfLength;
        float y = shape.Find("plate")?.Numbers[0] ?? Floor(z) + 0.29f;
        b.Paint = Fixed(0xf4f1e8, 0.3f, 0.12f);
        OnEnd(-1, 0f, y, 0.54f, 0.13f, 0.025f);
        b.Paint = Fixed(0x1f66d8, 0.3f);
        OnEnd(-1, -0.25f, y, 0.04f, 0.13f, 0.03f);
        b.Paint = Fixed(0x1b2238);
        // Six blocks stand for the characters, with an extra gap of 0.025 after the third: their
        // centres run from -0.17 to -0.026, then from 0.071 to 0.215.
        for (int i = 0; i < 6; i++)
            OnEnd(-1, -0.17f + (i * 0.072f) + (i > 2 ? 0.025f : 0f), y, 0.045f, 0.075f, 0.03f);
        if (!shape.Has("no-badge"))
        {
            b.Paint = Chrome;
            DiscOnEnd(-1, 0f, y + 0.14f, 0.045f, 0.025f, 10);
        }
    }

    private void AddGrille()
    {
        float z = shape.HalfLength;
        if (shape.Find("grille") is not { } grille)
            return;
        float y = MathF.Min(Belt(z) - 0.12f, Floor(z) + 0.46f);
        float half = grille.Number(0, 0.3f);
        float height = grille.Number(1, 0.12f);
        b.Paint = Dark;
        OnEnd(1, 0f, y, half * 2f, height, 0.02f);
        b.Paint = Chrome;
        for (int i = 0; i < 3; i++)
            OnEnd(1, 0f, y + ((i - 1) * height * 0.3f), half * 1.9f, height * 0.1f, 0.035f);
    }

    private void AddExhausts()
    {
        if (shape.Find("exhausts") is { } pipes)
        {
            // Each number is the x of one pipe, sign included, as nothing is mirrored here. An
            // entry without numbers gives no pipes at all, not the single one below.
            foreach (float x in pipes.Numbers)
                AddExhaust(x, Floor(-shape.HalfLength) + 0.01f);
        }
        else
        {
            AddExhaust(shape.Size.X * 0.26f, Floor(-shape.HalfLength) + 0.01f);
        }
    }

    private void AddExhaust(float x, float y)
    {
        const float Radius = 0.055f;
        // The turned axis points into the car: the mouth lies 0.1 behind the tail, and the pipe
        // runs 0.28 forward from there.
        float z = EndAt(y + 0.1f, -1) - 0.1f;
        b.Push(Matrix4x4.CreateRotationX(MathF.PI / 2f) * Matrix4x4.CreateTranslation(x, y, z));
        b.Paint = Chrome;
        b.Turned([new(Radius * 0.8f, 0.02f), new(Radius * 0.85f, 0f), new(Radius, 0f), new(Radius, 0.28f)], 10);
        b.Paint = Fixed(0x0b0c10, 0f);
        b.Turned([new(0f, 0.03f), new(Radius * 0.82f, 0.02f)], 10);
        b.Pop();
        exhausts.Add(new Vector3(x, y, z));
    }
}
