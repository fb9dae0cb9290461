/*
 * Builds its surfaces once, when the class is initialised, and hands out the same objects from
 * then on. Make turns a colour into a surface, the array keeps the results, and Of only looks one
 * up.
 */
using System;
using Engine;

/// <summary>The surfaces of icon tiles, and of the small pills and padlocks on them.</summary>
public static class TileSurfaces
{
    public static readonly Surface LevelPill = new()
    {
        Fill = [Palette.Navy],
        Corner = Surface.Round,
        Line = Palette.Stroke,
        LineWidth = Look.Px(1.5f),
    };

    /// <summary>
    /// Has to stay below LevelPill: static fields are set in the order of the text, and this one
    /// copies that surface.
    /// </summary>
    public static readonly Surface LockDisc = LevelPill with { Line = Palette.Text2 };

    /// <summary>
    /// GetValues sorts by value and Of takes the value as the index, so the values of TileColor
    /// have to run from 0 without gaps.
    /// </summary>
    private static readonly Surface[] faces = Array.ConvertAll(Enum.GetValues<TileColor>(), Make);

    public static Surface Of(TileColor color) => faces[(int)color];

    /// <summary>
    /// A colour without an arm of its own gets the last set of shades instead of an exception.
    /// </summary>
    private static Surface Make(TileColor color)
    {
        (uint upper, uint lower, uint light, uint lip) = color switch
        {
            TileColor.Amber => (0xFFD76Bu, 0xFF9F1Cu, 0xFFEFB8u, 0xC77A12u),
            TileColor.Coral => (0xFF9A90u, 0xF04E57u, 0xFFD0C8u, 0xB83444u),
            TileColor.Violet => (0xB98AFFu, 0x7F48E0u, 0xDCC6FFu, 0x5F32B4u),
            TileColor.Mint => (0x7BF0CBu, 0x1DBB8Au, 0xC4FBE7u, 0x0F8A66u),
            TileColor.Ice => (0xC4F4FFu, 0x4CC4F0u, 0xEBFBFFu, 0x2C8FC0u),
            TileColor.Silver => (0xE4E9FAu, 0x9FAEDCu, 0xFFFFFFu, 0x7080B8u),
            TileColor.Dim => (0x3A4680u, 0x2E3A70u, 0x5A68A8u, 0x222C5Au),
            _ => (0x8EA2F4u, 0x5567C8u, 0xC2CEFFu, 0x3D4D9Cu),
        };
        return new Surface
        {
            Fill = [Color.Hex(upper), Color.Hex(lower)],
            Corner = Look.Px(13f),
            Light = Color.Hex(light),
            LightWidth = Look.Px(1.5f),
            Lip = Color.Hex(lip),
            LipHeight = Look.Px(2f),
        };
    }
}
