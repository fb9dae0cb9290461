using Engine;

/// <summary>Gives one camera's picture stronger colours than the world's light has.</summary>
public sealed class ColorGrading : Component
{
    public Camera camera = null!;
    public float exposure = 1.15f;
    public float saturation = 1.35f;

    protected override void OnAfterStep()
    {
        Daylight light = Lighting.Now;
        camera.Light = light with { Exposure = light.Exposure * exposure, Saturation = light.Saturation * saturation };
    }

    protected override void OnDisabled() => camera.Light = null;
}
