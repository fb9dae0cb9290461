/*
 * Redirects the garage's camera into a render target that a panel displays. The first Show creates
 * the target and later ones reuse it; Hide gives the camera back the target it had before, if
 * there was one. The target is disposed with this component.
 */
using Engine;

/// <summary>Shows the picture of the garage's camera in a panel.</summary>
public sealed class SetRenderTexture : Component
{
    public RenderTarget? newGarageRenderTexture;
    public RenderTarget? previousOnGarageCam;
    public RectTransform? panelParent;
    public RenderPicture? thisImage;
    public Camera garageCamera = null!;
    public bool renderTextureCreated;

    public void Show()
    {
        if (!renderTextureCreated)
            Create();
        // Must be read before the next line replaces it, or Hide would have nothing to restore.
        previousOnGarageCam = garageCamera.Target;
        garageCamera.Target = newGarageRenderTexture;
        thisImage?.Target = newGarageRenderTexture;
    }

    public void Hide()
    {
        if (previousOnGarageCam != null)
            garageCamera.Target = previousOnGarageCam;
    }

    protected override void OnDestroyed() => newGarageRenderTexture?.Dispose();

    private void Create()
    {
        float width = (panelParent ?? Rect).Size.X;
        Rect.Size = new System.Numerics.Vector2(width);
        thisImage ??= Get<RenderPicture>();
        // Converts layout units to pixels: a width of 300 at 2 pixels per unit gives a 600 by 600
        // target.
        int pixels = (int)(width * Screen.PixelsPerUnit);
        newGarageRenderTexture = new RenderTarget("garage", pixels, pixels);
        renderTextureCreated = true;
    }
}
