using System;
using System.Numerics;

namespace Engine;

/// <summary>
/// Shows text. With markup on it knows &lt;color=#RRGGBB&gt;, &lt;size=N&gt;, &lt;b&gt;, &lt;br&gt; and the inline icons &lt;sprite=N&gt;.
/// </summary>
public class Label : Graphic
{
    public string Text { get; set; } = "";

    /// <summary>Font size in UI units.</summary>
    public float FontSize { get; set; } = 21f;

    /// <summary>Factor on the size, by which a language makes its longer texts fit.</summary>
    public float SizeMod { get; set; } = 1f;

    /// <summary>Black instead of ExtraBold.</summary>
    public bool Bold { get; set; }

    /// <summary>Null: the game's own font.</summary>
    public Font? Font { get; set; }

    /// <summary>Off for all text that players typed: it is drawn letter by letter.</summary>
    public bool Markup { get; set; } = true;

    public Align Align { get; set; } = Align.Left;

    public bool Wraps { get; set; }

    /// <summary>Cuts what does not fit and ends it with three dots.</summary>
    public bool Ellipsis { get; set; }

    /// <summary>Makes the text smaller until it fits, down to <see cref="MinSize"/>.</summary>
    public bool AutoSize { get; set; }

    public float MinSize { get; set; } = 12f;

    public float LineHeight { get; set; } = 1.2f;

    /// <summary>Width of the outline around the letters; 0 for none.</summary>
    public float Outline { get; set; }

    public Color OutlineColor { get; set; } = Color.Hex(0x101735, 0.92f);

    /// <summary>Makes the element as large as its text.</summary>
    public LabelFit Fit { get; set; }

    /// <summary>The size that the text takes, as it is set now.</summary>
    public Vector2 TextSize => default;

    /// <summary>The font size after <see cref="SizeMod"/> and shrinking.</summary>
    public float ShownSize => FontSize * SizeMod;

    /// <summary>Takes a text from a buffer; equal to the shown one it costs nothing and makes no garbage.</summary>
    public void SetText(ReadOnlySpan<char> text)
    {
        if (!text.SequenceEqual(Text))
            Text = text.ToString();
    }

    protected internal override void Draw(UiCanvas canvas)
    {
    }
}

/// <summary>Which sides of an element follow its text.</summary>
public enum LabelFit
{
    None,
    Width,
    Height,
    Both,
}
