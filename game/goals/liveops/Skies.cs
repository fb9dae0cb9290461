/*
 * Turns an event's sky name into a surface filled with five colours; names other than "night" and
 * "dawn" get the third palette.
 */
using Engine;

/// <summary>The skies behind the events.</summary>
internal static class Skies
{
    public static Surface Of(string name) => name switch
    {
        "night" => Made(0x0C1038, 0x2A2378, 0x7A3FA8, 0xE0559E, 0x24184E),
        "dawn" => Made(0x24438C, 0x5F93D8, 0xA9CDF2, 0xF3DCE4, 0x8FB2DA),
        _ => Made(0x232A6E, 0x5D74DC, 0xB884D2, 0xF2A08C, 0xE39A48),
    };

    private static Surface Made(params uint[] colors) => new() { Fill = System.Array.ConvertAll(colors, static color => Color.Hex(color)) };
}
