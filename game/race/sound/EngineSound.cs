using System;
using Engine;

/// <summary>A kind of engine, recorded at low and at high revolutions. <see cref="EngineSoundPlayer"/> mixes the two recordings.</summary>
public sealed record EngineSound(string Name, float LowRevolutions, float HighRevolutions)
{
    private static readonly EngineSound[] all =
    [
        new("engine_small", 1800f, 4500f),
        new("engine_big", 1500f, 4000f),
        new("engine_electric", 1800f, 4500f),
    ];

    public SoundClip Low => Sounds.Clip(Name + "_low");

    public SoundClip High => Sounds.Clip(Name + "_high");

    public static EngineSound? Find(string name) => Array.Find(all, e => e.Name == name);
}
