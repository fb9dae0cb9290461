/*
 * Ready-made surfaces, set up once and then assigned to shapes by the parts that need them.
 * Lengths go through Look.Px at that moment, and some colours come from Palette. OnOffSwitch takes
 * three of them: the knob, and the two tracks it swaps when its state changes.
 */
using Engine;

/// <summary>Surfaces that only a few parts need.</summary>
internal static class PartSurfaces
{
    /// <summary>
    /// Sets no fill, only a line and a glow around it.
    /// </summary>
    public static readonly Surface ChipGlow = new()
    {
        Corner = Surface.Round,
        Line = Palette.AmberText,
        LineWidth = Look.Px(2f),
        Glow = Palette.Amber.Fade(0.9f),
        GlowBlur = Look.Px(14f),
    };

    public static readonly Surface PlusDisc = new()
    {
        Fill = [Color.Hex(0x7BF0CB), Color.Hex(0x1DBB8A)],
        Corner = Surface.Round,
        Light = Color.Hex(0xC4FBE7),
        LightWidth = Look.Px(1.5f),
    };

    /// <summary>The knob of sliders and switches.</summary>
    public static readonly Surface Knob = new()
    {
        Fill = [Color.White, Color.Hex(0xCBD4F4)],
        Corner = Surface.Round,
        Lip = Color.Hex(0x8E9BCB),
        LipHeight = Look.Px(2f),
        Shadow = Color.Hex(0x080B26, 0.4f),
        ShadowDrop = Look.Px(4f),
        ShadowBlur = Look.Px(6f),
    };

    /// <summary>
    /// Has the same corner and line width as SwitchOff. Keep them equal, or the outline of the
    /// track jumps when the switch changes.
    /// </summary>
    public static readonly Surface SwitchOn = new()
    {
        Fill = [Color.Hex(0x1A9E76), Color.Hex(0x3BD9A8)],
        Corner = Surface.Round,
        Line = Color.Hex(0x0D7556, 0.5f),
        LineWidth = Look.Px(1.5f),
    };

    /// <summary>
    /// Also the surface a new switch is created with, before its state is first shown.
    /// </summary>
    public static readonly Surface SwitchOff = new()
    {
        Fill = [Color.Hex(0x2E3A70), Palette.Off],
        Corner = Surface.Round,
        Line = Palette.Stroke,
        LineWidth = Look.Px(1.5f),
    };

    /// <summary>The small bar at the upper edge of a panel that slides up.</summary>
    public static readonly Surface Grip = new() { Fill = [Palette.Edge], Corner = Surface.Round };
}
