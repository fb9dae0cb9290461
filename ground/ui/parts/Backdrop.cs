using Engine;
using SkiaSharp;

/// <summary>What lies behind a popup: the game as it was when the popup opened, blurred once, under a veil of navy.</summary>
public sealed class Backdrop : Graphic
{
    private const float Blur = 11f;

    /// <summary>The backdrop whose popup or wait has ended last. It may still be fading.</summary>
    private static Backdrop? left;

    private SKImage? blurred;
    private Cover cover = null!;

    /// <summary>How much the veil darkens the picture, from 0 to 1.</summary>
    public float Veil { get; set; } = 0.42f;

    public static Backdrop Create(Transform parent, string name = "Backdrop")
    {
        Backdrop backdrop = SceneObject.Ui(name, parent).Add<Backdrop>();
        backdrop.Rect.Fill();
        backdrop.CatchesTaps = true;
        backdrop.cover = backdrop.Object.Add<Cover>();
        backdrop.cover.Enabled = false;
        return backdrop;
    }

    /// <summary>Takes the present picture of the game.</summary>
    public void Take()
    {
        Drop();
        blurred = Renderer.TakeBlurredBackdrop(Look.Px(Blur) * Screen.PixelsPerUnit);
        cover.Enabled = blurred != null;
    }

    /// <summary>
    /// Takes the present picture of the game, still transparent. If another backdrop is fading, takes over its picture and its opacity instead:
    /// a new picture would still contain what was in front of it.
    /// </summary>
    public void Follow()
    {
        if (left is { Object: { IsDestroyed: false, ActiveInTree: true } })
        {
            Color = left.Color;
            TakeFrom(left);
        }
        else
        {
            Take();
            Color = Color.White.Fade(0f);
        }
        left = null;
    }

    /// <summary>Lets the next backdrop take over this one's picture, as long as this one fades.</summary>
    public void Leave() => left = this;

    /// <summary>Takes over the picture of another backdrop that doesn't need it any more.</summary>
    public void TakeFrom(Backdrop other)
    {
        if (other == this)
            return;
        Drop();
        (blurred, other.blurred) = (other.blurred, null);
        cover.Enabled = blurred != null;
        other.cover.Enabled = false;
    }

    public void Drop()
    {
        blurred?.Dispose();
        blurred = null;
        cover.Enabled = false;
    }

    protected override void Draw(UiCanvas canvas)
    {
        if (blurred == null)
            return;
        var all = new SKRect(0f, 0f, canvas.Size.X, canvas.Size.Y);
        canvas.Skia.DrawImage(blurred, all, UiCanvas.Smooth, canvas.TintPaint(Color, colored: false));
        canvas.Skia.DrawRect(all, canvas.TintPaint(Palette.Navy.Fade(Veil * Color.A), colored: true));
    }

    protected override void OnDestroyed() => Drop();
}
