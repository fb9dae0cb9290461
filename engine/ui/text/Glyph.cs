namespace Engine;

/// <summary>One shaped glyph, or an inline icon, with its measures in UI units.</summary>
internal struct Glyph
{
    public ushort Id;

    /// <summary>Null for an icon.</summary>
    public FontFace? Face;

    public float Advance;

    /// <summary>Moves the glyph against its place on the line; accents use it. y is down.</summary>
    public float X;

    public float Y;

    /// <summary>Index of the style that it belongs to.</summary>
    public int Style;

    /// <summary>The first character that it stands for.</summary>
    public int Character;

    /// <summary>Which way it runs, as <see cref="TextDirection"/> says.</summary>
    public byte Level;

    public readonly bool RunsLeft => Level % 2 != 0;
}
