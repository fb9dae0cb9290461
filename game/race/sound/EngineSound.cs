using System;
using Engine;

/// <summary>A kind of engine: two recordings at known revolutions, between which the sound of all others is blended.</summary>
public sealed record EngineSound(string Name, float LowRevolutions, float HighRevolutions)
{
    private static readonly EngineSound[] all =
    [
        new("engine_small", 1800f, 4500f),
        new("engine_big", 1500f, 4000f),
        new("engine_electric", 1800f, 4500f),
    ];

    /// <summary>The engines of the player's cars, by their number.</summary>
    private static readonly string[] ofCars =
    [
        "engine_small", "engine_small", "engine_small", "engine_small", "engine_small",
        "engine_big", "engine_small", "engine_big", "engine_big", "engine_small",
        "engine_small", "engine_big", "engine_electric", "engine_big", "engine_electric",
    ];

    public SoundClip Low => Sounds.Clip(Name + "_low");

    public SoundClip High => Sounds.Clip(Name + "_high");

    public static string NameOfCar(int car) => ofCars[Math.Clamp(car, 0, ofCars.Length - 1)];

    public static EngineSound? Find(string name) => Array.Find(all, e => e.Name == name);
}
