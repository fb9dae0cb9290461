/// <summary>How bright the weather leaves a kind of thing: houses, or the background.</summary>
public sealed class WeatherMaterial
{
    public float LightmapMult { get; set; } = 1f;

    public float Brightness { get; set; } = 1f;
}
