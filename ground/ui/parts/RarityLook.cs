/*
 * Turns a rarity into its light, middle or dark colour. Each lookup goes through At, so numbers
 * out of range get the nearest rarity instead of an exception.
 */
using Engine;

/// <summary>The colours of the five rarities.</summary>
public static class RarityLook
{
    private static readonly (uint Light, uint Middle, uint Dark)[] colors =
    [
        (0x9AA8D8, 0x5A6AA6, 0x33407C),
        (0x7FE3FF, 0x2F8FD8, 0x1D4C94),
        (0xC9A6FF, 0x8750EA, 0x4A2A9C),
        (0xFFE08A, 0xFF9F1C, 0x8E4A12),
        (0xFFB0A3, 0xF04E7A, 0x7E1F5C),
    ];

    /// <summary>
    /// Must equal the number of rows above: At clamps to it, and RarityFrame sizes its arrays by
    /// it.
    /// </summary>
    public const int Count = 5;

    public static Color Light(int rarity) => Color.Hex(colors[At(rarity)].Light);

    public static Color Middle(int rarity) => Color.Hex(colors[At(rarity)].Middle);

    public static Color Dark(int rarity) => Color.Hex(colors[At(rarity)].Dark);

    private static int At(int rarity) => int.Clamp(rarity, 0, Count - 1);
}
