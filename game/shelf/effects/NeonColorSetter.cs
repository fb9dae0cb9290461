using Engine;

/// <summary>Sets the colour of a car's neon light, for example to a random one.</summary>
public sealed class NeonColorSetter : Component
{
    public Color neonColor = Color.White;
    public Material? neonMaterial;

    public void SetRandomColor()
    {
        if (CarHolder.instance.neonColors is { Length: > 0 } colors)
            SetNeonColor(colors[Rng.Range(0, colors.Length)]);
    }

    public void SetNeonColor(Color color)
    {
        neonColor = color;
        neonMaterial?.Color = color;
    }
}
