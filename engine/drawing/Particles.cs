using System;
using System.Numerics;

namespace Engine;

/// <summary>Sends out small quads that live for a moment: sparks, smoke, rain, confetti, coins.</summary>
public sealed partial class Particles : Component
{
    private bool playing;
    private double playingSince;

    /// <summary>Particles a second while playing.</summary>
    public float Rate { get; set; }

    /// <summary>How many particles each <see cref="Play"/> sends out at once.</summary>
    public int Burst { get; set; }

    /// <summary>How many can live at once.</summary>
    public int Capacity { get; set; } = 100;

    /// <summary>For how many seconds <see cref="Play"/> sends particles; 0: until <see cref="Stop"/>.</summary>
    public float Duration { get; set; }

    public bool PlaysAtStart { get; set; } = true;

    /// <summary>Seconds that each one lives.</summary>
    public Span Life { get; set; } = 1f;

    /// <summary>Metres a second at birth.</summary>
    public Span Speed { get; set; } = 1f;

    public Span Size { get; set; } = 0.2f;

    /// <summary>Length in the direction of flight, as a factor of the size; 1 is a square that faces the camera.</summary>
    public float Stretch { get; set; } = 1f;

    /// <summary>Degrees a second around the line of sight; each particle turns left or right at random.</summary>
    public Span Spin { get; set; } = 0f;

    /// <summary>The box around the emitter in which particles start, in its own space.</summary>
    public Vector3 Area { get; set; }

    /// <summary>The way they fly, in the emitter's own space.</summary>
    public Vector3 Direction { get; set; } = Vector3.UnitY;

    /// <summary>Degrees by which a particle's direction may differ from <see cref="Direction"/>; 180 allows all directions.</summary>
    public float Spread { get; set; } = 25f;

    /// <summary>Metres a second squared, in the emitter's space if <see cref="IsLocal"/>, otherwise in the world. A negative y points down.</summary>
    public Vector3 Gravity { get; set; }

    /// <summary>Each particle gets one of these colours, which <see cref="ColorOverLife"/> then multiplies.</summary>
    public Color[] Colors { get; set; } = [Color.White];

    /// <summary>Factors at even steps from birth to death.</summary>
    public Color[] ColorOverLife { get; set; } = [Color.White, Color.White.Fade(0f)];

    public float[] SizeOverLife { get; set; } = [1f];

    public float[] SpeedOverLife { get; set; } = [1f];

    /// <summary>True: the particles shine by themselves. False: the world lights them, like paper.</summary>
    public bool IsAdditive { get; set; } = true;

    /// <summary>Soft towards the edge; false: a hard quad, such as confetti.</summary>
    public bool IsSoft { get; set; } = true;

    /// <summary>Particles move along with the emitter; false: they stay in the world.</summary>
    public bool IsLocal { get; set; }

    public bool Bends { get; set; } = true;

    /// <summary>Whether the particles also move while game time stands still.</summary>
    public bool IsUnscaled { get; set; }

    /// <summary>Whether the emitter still sends particles. This is also correct when nothing is drawn.</summary>
    public bool IsPlaying => playing && (Duration <= 0f || Now - playingSince < Duration);

    /// <summary>How many particles live now; always 0 if nothing is drawn.</summary>
    public int Count { get; private set; }

    private double Now => IsUnscaled ? Clock.UnscaledTimeAsDouble : Clock.TimeAsDouble;

    /// <summary>Moves all particles that aren't local, for when the road jumps back to its beginning.</summary>
    public static void ShiftWorld(Vector3 by)
    {
        for (int i = 0; i < DrawList.Particles.Count; i++)
            DrawList.Particles[i].Shift(by);
    }

    /// <summary>Starts to send particles. If the emitter is already playing, it starts again from the beginning.</summary>
    public void Play()
    {
        playing = true;
        playingSince = Now;
        owed = 0f;
        Emit(Burst);
    }

    /// <summary>Sends no more particles; those that exist fly on to their end.</summary>
    public void Stop() => playing = false;

    /// <summary>Stops and takes all particles away.</summary>
    public void Clear()
    {
        playing = false;
        Count = 0;
    }

    /// <summary>Sends some particles at once, even if the emitter isn't playing.</summary>
    public void Emit(int count)
    {
        if (!Renderer.IsDrawing)
            return;
        for (int i = 0; i < count; i++)
            Spawn(0f);
    }

    /// <summary>Simulates some seconds at once, so that rain doesn't begin with a single drop.</summary>
    public void Skip(float seconds)
    {
        if (!Renderer.IsDrawing)
            return;
        for (float left = seconds; left > 0f; left -= 0.1f)
            Fly(MathF.Min(left, 0.1f));
    }

    protected internal override void OnEnabled()
    {
        DrawList.Particles.Add(this);
        if (PlaysAtStart)
            Play();
    }

    protected internal override void OnDisabled()
    {
        DrawList.Particles.Remove(this);
        Clear();
    }
}
