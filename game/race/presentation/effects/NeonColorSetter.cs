using Engine;

/// <summary>Gives a car's neon one of the colours of the night.</summary>
public sealed class NeonColorSetter : Component
{
    public Color neonColor = Color.White;
    public Material? neonMaterial;

    public void SetRandomColor()
    {
        if (CarHolder.instance is { neonColors.Length: > 0 } cars)
            SetNeonColor(cars.neonColors[Rng.Range(0, cars.neonColors.Length)]);
    }

    public void SetNeonColor(Color color)
    {
        neonColor = color;
        neonMaterial?.Color = color;
    }
}
