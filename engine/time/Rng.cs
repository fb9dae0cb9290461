using System;

namespace Engine;

/// <summary>The random numbers of the game. Tests and scripted runs seed them, so that each run is the same.</summary>
public static class Rng
{
    private static Random source = new();

    /// <summary>0 to below 1.</summary>
    public static float Value => source.NextSingle();

    public static void Seed(int seed) => source = new Random(seed);

    /// <summary>A whole number from min to below max; min if max isn't larger.</summary>
    public static int Range(int min, int maxExclusive) => maxExclusive <= min ? min : source.Next(min, maxExclusive);

    public static float Range(float min, float max) => min + ((max - min) * source.NextSingle());

    internal static void Reset() => source = new Random();
}
