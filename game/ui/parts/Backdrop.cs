using Engine;
using SkiaSharp;

/// <summary>What lies behind a popup: the game as it was when the popup opened, blurred once, under a veil of navy.</summary>
public sealed class Backdrop : Graphic
{
    private const float Veil = 0.42f;
    private const float Blur = 11f;

    private SKImage? blurred;
    private float veil = Veil;

    public static Backdrop Create(Transform parent, string name = "Backdrop")
    {
        Backdrop backdrop = SceneObject.Ui(name, parent).Add<Backdrop>();
        backdrop.Rect.Fill();
        backdrop.CatchesTaps = true;
        return backdrop;
    }

    /// <summary>Takes the present picture of the game, or only of its world, which then gets no veil.</summary>
    public void Take(bool withUi = true)
    {
        Drop();
        veil = withUi ? Veil : 0f;
        blurred = Renderer.TakeBlurredBackdrop(Look.Px(Blur) * Screen.PixelsPerUnit, withUi);
    }

    public void Drop()
    {
        blurred?.Dispose();
        blurred = null;
    }

    protected override void Draw(UiCanvas canvas)
    {
        var all = new SKRect(0f, 0f, canvas.Size.X, canvas.Size.Y);
        if (blurred != null)
            canvas.Skia.DrawImage(blurred, all, UiCanvas.Smooth, canvas.TintPaint(Color, colored: false));
        canvas.Skia.DrawRect(all, canvas.TintPaint(Palette.Navy.Fade(veil * Color.A), colored: true));
    }

    protected override void OnDestroyed() => Drop();
}
