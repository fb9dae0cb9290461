using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Named values for the whole picture. The weather and the quality setting write them, the sky reads them.</summary>
public static class ShaderGlobals
{
    private static readonly Dictionary<string, Vector4> values = [];
    private static readonly Dictionary<string, Picture?> pictures = [];

    /// <summary>The most detail that is drawn: the number of a <see cref="Quality"/>.</summary>
    public static int MaximumDetail { get; set; } = (int)Quality.High;

    public static float GetFloat(string name, float otherwise = 0f) => values.TryGetValue(name, out Vector4 value) ? value.X : otherwise;

    public static void Set(string name, float value) => values[name] = new Vector4(value, 0f, 0f, 0f);

    public static void Set(string name, Vector4 value) => values[name] = value;

    public static Picture? GetPicture(string name) => pictures.GetValueOrDefault(name);

    public static void Set(string name, Picture? picture) => pictures[name] = picture;
}
