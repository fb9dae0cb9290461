using System;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>An sRGB colour with opacity, each part 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1f)
{
    public static readonly Color White = new(1f, 1f, 1f);
    public static readonly Color Clear = new(0f, 0f, 0f, 0f);

    /// <summary>From 0xRRGGBB.</summary>
    public static Color Hex(uint rgb, float a = 1f) =>
        new(((rgb >> 16) & 255) / 255f, ((rgb >> 8) & 255) / 255f, (rgb & 255) / 255f, a);

    /// <summary>From a text of six or eight digits, with or without "#".</summary>
    public static Color Parse(string text)
    {
        ReadOnlySpan<char> digits = text.AsSpan().TrimStart('#');
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value))
            throw new FormatException($"'{text}' is no colour, such as FFC24A");
        return digits.Length == 8 ? Hex(value >> 8, (value & 255) / 255f) : Hex(value);
    }

    /// <summary>Eight digits: red, green, blue, opacity.</summary>
    public string ToHex() => string.Create(CultureInfo.InvariantCulture, $"{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}");

    public static Color Lerp(Color a, Color b, float t)
    {
        t = Math.Clamp(t, 0f, 1f);
        return new Color(a.R + ((b.R - a.R) * t), a.G + ((b.G - a.G) * t), a.B + ((b.B - a.B) * t), a.A + ((b.A - a.A) * t));
    }

    public Color Fade(float a) => this with { A = a };

    /// <summary>Brighter above 1, darker below.</summary>
    public Color Times(float factor) => new(Math.Min(R * factor, 1f), Math.Min(G * factor, 1f), Math.Min(B * factor, 1f), A);

    /// <summary>This colour under a coloured light.</summary>
    public Color Times(Color tint) => new(R * tint.R, G * tint.G, B * tint.B, A * tint.A);

    /// <summary>The colour as light, for the shaders.</summary>
    public Vector3 Linear() => new(MathF.Pow(R, 2.2f), MathF.Pow(G, 2.2f), MathF.Pow(B, 2.2f));

    /// <summary>Packed as bytes in the order red, green, blue, opacity.</summary>
    public uint Packed() => Byte(R) | (Byte(G) << 8) | (Byte(B) << 16) | (Byte(A) << 24);

    /// <summary>Reads a colour from the result of <see cref="Packed"/>.</summary>
    public static Color Unpack(uint packed) =>
        new((packed & 255) / 255f, ((packed >> 8) & 255) / 255f, ((packed >> 16) & 255) / 255f, (packed >> 24) / 255f);

    private static uint Byte(float part) => (uint)Math.Clamp((int)((part * 255f) + 0.5f), 0, 255);
}
