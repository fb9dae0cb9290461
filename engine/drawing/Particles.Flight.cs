/*
 * Simulates an emitter's particles and turns them into quads. Advance hands the frame's time to
 * Fly, which ages, removes and moves the living ones and then has Spawn add new ones at the
 * emitter's rate; AddQuads afterwards reads the result for one view. Emit and Skip come in through
 * Spawn and Fly as well. They share one packed array, in which just the first Count entries are
 * alive.
 */
using System;
using System.Numerics;

namespace Engine;

/// <content>How particles are born, fly and are drawn.</content>
public sealed partial class Particles
{
    /// <summary>
    /// Grows to Capacity when a birth needs it. Entries from Count on are leftovers that later
    /// births overwrite, and deaths change the order.
    /// </summary>
    private Particle[] living = [];
    private float owed;

    // Particles have their own random numbers: what is only decoration must not change the next random number of the game.
    private uint dice;

    /// <summary>Called once in each frame, before the cameras draw.</summary>
    internal void Advance() => Fly(IsUnscaled ? Clock.UnscaledDeltaTime : Clock.DeltaTime);

    internal void AddQuads(QuadList into, in QuadView view)
    {
        Matrix4x4 place = Transform.WorldMatrix;
        for (int i = 0; i < Count; i++)
        {
            ref readonly Particle p = ref living[i];
            float t = p.Age / p.Life;
            Color over = At(ColorOverLife, t);
            var color = new Color(p.Color.R * over.R, p.Color.G * over.G, p.Color.B * over.B, p.Color.A * over.A);
            float half = p.Size * At(SizeOverLife, t) * 0.5f;
            Vector3 centre = IsLocal ? Vector3.Transform(p.Position, place) : p.Position;
            Vector3 right;
            Vector3 up;
            if (Stretch > 1f)
            {
                Vector3 way = IsLocal ? Vector3.TransformNormal(p.Velocity, place) : p.Velocity;
                float speed = way.Length();
                // A particle that hardly moves has no usable direction, so it points up in the
                // view.
                up = speed > 1e-4f ? way / speed : view.Up;
                right = view.Across(centre, up) * half;
                up *= half * Stretch;
            }
            else
            {
                (float sin, float cos) = MathF.SinCos(p.Angle);
                right = ((view.Right * cos) + (view.Up * sin)) * half;
                up = ((view.Up * cos) - (view.Right * sin)) * half;
            }
            into.Add() = new Quad
            {
                Centre = centre,
                Right = right,
                Up = up,
                Color = color.Packed(),
                Shape = (byte)(IsSoft ? SpriteShape.Glow : SpriteShape.Solid),
                Bends = Bends ? (byte)1 : (byte)0,
                IsLit = IsAdditive ? (byte)0 : (byte)1,
            };
        }
    }

    private static float At(float[] steps, float t)
    {
        if (steps.Length == 1)
            return steps[0];
        // With three steps, t = 0.75 gives at = 1.5, halfway between steps 1 and 2. At t = 1 the
        // limit on i keeps i + 1 inside the array. The array needs at least one entry.
        float at = Math.Clamp(t, 0f, 1f) * (steps.Length - 1);
        int i = Math.Min((int)at, steps.Length - 2);
        return steps[i] + ((steps[i + 1] - steps[i]) * (at - i));
    }

    private static Color At(Color[] steps, float t)
    {
        if (steps.Length == 1)
            return steps[0];
        float at = Math.Clamp(t, 0f, 1f) * (steps.Length - 1);
        int i = Math.Min((int)at, steps.Length - 2);
        return Color.Lerp(steps[i], steps[i + 1], at - i);
    }

    private void Fly(float seconds)
    {
        for (int i = 0; i < Count; i++)
        {
            ref Particle p = ref living[i];
            p.Age += seconds;
            if (p.Age >= p.Life)
            {
                // The last particle fills the gap and i steps back, so that the moved one also
                // gets its turn in this frame.
                living[i--] = living[--Count];
                continue;
            }
            p.Velocity += Gravity * seconds;
            p.Position += p.Velocity * (seconds * At(SpeedOverLife, p.Age / p.Life));
            p.Angle += p.Spin * seconds;
        }
        if (!IsPlaying)
            return;
        // At 50 a second and frames of 0.016 s, owed is 0.8, then 1.6: one is born and 0.6 stays.
        // Births that Spawn refuses at Capacity are not made up later.
        owed += Rate * seconds;
        int due = (int)owed;
        owed -= due;
        for (int i = 0; i < due; i++)
            Spawn(seconds * (i + 0.5f) / due);
    }

    /// <summary>Makes a particle that has already flown for <paramref name="ago"/> seconds, so that a fast emitter leaves no gaps.</summary>
    private void Spawn(float ago)
    {
        if (Count >= Capacity)
            return;
        if (living.Length < Capacity)
            Array.Resize(ref living, Capacity);
        Vector3 position = Area * new Vector3(Roll() - 0.5f, Roll() - 0.5f, Roll() - 0.5f);
        Vector3 velocity = Scatter(Vector3.Normalize(Direction)) * Pick(Speed);
        // World particles leave the emitter's space here, once; local ones stay in it, and
        // AddQuads places them anew for each view.
        if (!IsLocal)
        {
            position = Transform.ToWorld(position);
            velocity = Vector3.Transform(velocity, Transform.Rotation);
        }
        float turn = Pick(Spin) * Angles.ToRadians;
        living[Count++] = new Particle
        {
            Position = position + (velocity * ago),
            Velocity = velocity,
            Life = MathF.Max(Pick(Life), 0.01f),
            Size = Pick(Size),
            Spin = Roll() < 0.5f ? turn : -turn,
            Angle = turn == 0f ? 0f : Roll() * MathF.Tau,
            Color = Colors[(int)(Roll() * Colors.Length)],
        };
    }

    private Vector3 Scatter(Vector3 direction)
    {
        if (Spread <= 0f)
            return direction;
        // Spread evenly over the part of the sphere that lies within the angle.
        float cos = 1f - (Roll() * (1f - MathF.Cos(Spread * Angles.ToRadians)));
        float sin = MathF.Sqrt(MathF.Max(1f - (cos * cos), 0f));
        (float s, float c) = MathF.SinCos(Roll() * MathF.Tau);
        // The helper axis must not be parallel to the direction, or the cross product would be 0
        // and normalizing it would give NaN.
        Vector3 side = Vector3.Normalize(Vector3.Cross(direction, MathF.Abs(direction.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        return (direction * cos) + (side * (sin * c)) + (Vector3.Cross(direction, side) * (sin * s));
    }

    private void Shift(Vector3 by)
    {
        if (IsLocal)
            return;
        for (int i = 0; i < Count; i++)
            living[i].Position += by;
    }

    private float Pick(Span span) => span.Min + ((span.Max - span.Min) * Roll());

    private float Roll()
    {
        // 0 means not yet seeded. The lowest bit is set because the shifts below turn 0 into 0 for
        // ever; from another value they never reach 0.
        if (dice == 0)
            dice = (uint)(Age * 2654435761) | 1;
        dice ^= dice << 13;
        dice ^= dice >> 17;
        dice ^= dice << 5;
        // 24 bits fit a float exactly, so the result is at least 0 and always below 1. Spawn
        // relies on that when it picks an index into Colors.
        return (dice >> 8) / 16777216f;
    }

    /// <summary>
    /// Position and velocity are in the emitter's space if IsLocal, otherwise in the world; Angle
    /// and Spin are in radians.
    /// </summary>
    private struct Particle
    {
        public Vector3 Position;
        public Vector3 Velocity;
        public float Age;
        public float Life;
        public float Size;
        public float Spin;
        public float Angle;
        public Color Color;
    }
}
