/// <summary>The brightness of one kind of object in the present weather: of houses, or of the background.</summary>
public sealed class WeatherMaterial
{
    public float LightmapMult { get; set; } = 1f;

    public float Brightness { get; set; } = 1f;
}
