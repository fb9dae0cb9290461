using System;
using Engine;

/// <summary>Chooses colours, models and decals for cars, but no car is drawn with them.</summary>
public sealed class OpponentCarContainer
{
    private static OpponentCarContainer? instance;

    private static readonly int[] carModels = [0, 1, 2, 3, 4, 5, 6];
    private static readonly int[] carDecals = [0];

    private readonly Color[] colors =
    [
        new(0f, 0f, 0f),
        new(0f, 0f, 1f),
        new(0f, 1f, 1f),
        new(0.5f, 0.5f, 0.5f),
        new(0f, 1f, 0f),
        new(1f, 0f, 1f),
        new(1f, 0f, 0f),
        new(1f, 1f, 1f),
        new(1f, 0.9215686f, 0.0156863f),
    ];

    public static OpponentCarContainer Instance => instance ??= new OpponentCarContainer();

    /// <summary>A colour by number; the last one for numbers past the end.</summary>
    public Color GetCarColor(int index) => colors[Math.Min(index, colors.Length - 1)];

    public Color GetCarColor() => colors[Rng.Range(0, colors.Length)];

    public int GetCarModelIndex() => carModels[Rng.Range(0, carModels.Length)];

    public int GetCarDecalIndex() => carDecals[Rng.Range(0, carDecals.Length)];
}
