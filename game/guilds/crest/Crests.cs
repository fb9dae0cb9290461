using System.Collections.Generic;
using System.Linq;
using Engine;

/// <summary>The shapes and colours of guild crests. Guilds save the number of the shape, so add new shapes at the end.</summary>
public static class Crests
{
    public static readonly IReadOnlyList<string> Shapes =
        ["mountains", "lightning", "fire", "crown", "moon-stars", "cat", "rocket-launch", "star", "cactus", "steering-wheel", "coffee", "tree-palm"];

    /// <summary>The colour at a position of the slider: white at 0, then all hues in turn.</summary>
    public static Color ColorAt(float share)
    {
        if (share <= 0f)
            return Color.White;
        float hue = share * 6f;
        return new Color(Channel(hue), Channel(hue + 4f), Channel(hue + 2f));
    }

    public static string WriteColor(Color color) => color.ToHex();

    /// <summary>Reads red, green, blue and perhaps opacity, with one or two hexadecimal digits each. Returns null for any other text.</summary>
    public static Color? ReadColor(string? text)
    {
        if (text is not { Length: 3 or 4 or 6 or 8 } || !text.All(char.IsAsciiHexDigit))
            return null;
        return Color.Parse(text.Length > 4 ? text : string.Concat(text.Select(static digit => new string(digit, 2))));
    }

    /// <summary>How strong red is at a hue; 6 is once around the colour circle. Green and blue use a shifted hue.</summary>
    private static float Channel(float hue)
    {
        float at = hue % 6f;
        return float.Clamp(float.Abs(at - 3f) - 1f, 0f, 1f);
    }
}

/// <param name="index">The number of the shape.</param>
public readonly record struct CrestData(int index, Color color);
