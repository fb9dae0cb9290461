using System;
using Engine;

/// <summary>Plays the sound of one engine. Its caller sets the engine and the revolutions.</summary>
public sealed class EngineSoundPlayer : Component
{
    private EngineSound? engine;
    private string running = "";
    private SoundSource low = null!;
    private SoundSource high = null!;

    /// <summary>0 to 1.</summary>
    public float Volume { get; set; } = 1f;

    /// <summary>Starts an engine in place of the one that runs; an empty name is silence.</summary>
    public void Play(string eventName)
    {
        if (running == eventName)
            return;
        running = eventName;
        engine = EngineSound.Find(eventName);
        if (engine == null && eventName.Length > 0)
            Log.Error($"There is no engine sound '{eventName}'.");
        Start(low, engine?.Low);
        Start(high, engine?.High);
    }

    /// <summary>Both recordings follow the revolutions; the nearer one is heard more.</summary>
    public void SetRevolutions(float revolutions)
    {
        if (engine == null)
            return;
        float share = Math.Clamp((revolutions - engine.LowRevolutions) / (engine.HighRevolutions - engine.LowRevolutions), 0f, 1f);
        low.Pitch = revolutions / engine.LowRevolutions;
        high.Pitch = revolutions / engine.HighRevolutions;
        low.Volume = Volume * MathF.Cos(share * MathF.PI / 2f);
        high.Volume = Volume * MathF.Sin(share * MathF.PI / 2f);
    }

    protected override void OnCreated()
    {
        low = Object.Add<SoundSource>();
        high = Object.Add<SoundSource>();
        low.Loop = high.Loop = true;
    }

    private static void Start(SoundSource source, SoundClip? clip)
    {
        source.Clip = clip;
        source.Play();
    }
}
