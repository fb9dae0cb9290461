namespace Engine;

/// <summary>One shaped glyph, or an inline icon, with its measures in UI units.</summary>
internal struct Glyph
{
    public ushort Id;

    /// <summary>Null for an icon.</summary>
    public FontFace? Face;

    public float Advance;

    /// <summary>X and Y are the glyph's offset from its place on the line, used for accents. Y points down.</summary>
    public float X;

    public float Y;

    /// <summary>Index of the style that it belongs to.</summary>
    public int Style;

    /// <summary>Index of the first character that it shows.</summary>
    public int Character;

    /// <summary>The level of its direction; see <see cref="TextDirection"/>.</summary>
    public byte Level;

    public readonly bool RunsLeft => Level % 2 != 0;
}
