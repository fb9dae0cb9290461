using Engine;

/// <summary>Gives the garage's camera a square picture, as wide as the place that shows it.</summary>
public sealed class SetRenderTextureSize : Component
{
    public RenderTarget? newGarageRenderTexture;
    public RenderPicture? thisImage;
    public float screenWidth;
    public Camera garageCamera = null!;

    protected override void OnCreated()
    {
        screenWidth = Rect.Size.X * Screen.PixelsPerUnit;
        newGarageRenderTexture = new RenderTarget("garage", (int)screenWidth, (int)screenWidth);
        garageCamera.Target = newGarageRenderTexture;
        thisImage?.Target = newGarageRenderTexture;
    }

    protected override void OnDestroyed() => newGarageRenderTexture?.Dispose();
}
