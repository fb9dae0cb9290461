namespace Engine;

/// <summary>What a surface is made of: its colour, its gloss (0 dull, 1 polished, 2 glass), and how strongly it shines by itself.</summary>
public readonly record struct Paint(Color Color, float Gloss = 0f, float Glow = 0f)
{
    /// <summary>A dull surface of a colour 0xRRGGBB.</summary>
    public static implicit operator Paint(uint rgb) => new(Engine.Color.Hex(rgb));

    public static implicit operator Paint(Color color) => new(color);

    /// <summary>The same paint, brighter above 1, darker below.</summary>
    public Paint Times(float factor) => this with { Color = Color.Times(factor) };
}
