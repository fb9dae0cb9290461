using Engine;
using SkiaSharp;

/// <summary>The number on a <see cref="Bar"/>: dark on a bright fill, white beside it. The edge may run through a letter.</summary>
internal sealed class BarText : Label
{
    private static readonly SKRoundRect fill = new();

    /// <summary>The x at which the bright fill ends; 0 if there is none.</summary>
    public float FillEnd { get; set; }

    protected override void Draw(UiCanvas canvas)
    {
        if (FillEnd <= 0f)
        {
            Color = Palette.Text;
            base.Draw(canvas);
            return;
        }
        // The fill has a round end. A straight cut would leave dark pieces of a letter on the dark groove beside it.
        fill.SetRect(new SKRect(-canvas.Size.X, 0f, FillEnd, canvas.Size.Y), canvas.Size.Y / 2f, canvas.Size.Y / 2f);
        DrawPart(SKClipOperation.Intersect, Palette.Navy, canvas);
        DrawPart(SKClipOperation.Difference, Palette.Text, canvas);
    }

    private void DrawPart(SKClipOperation side, Color color, UiCanvas canvas)
    {
        int saved = canvas.Skia.Save();
        canvas.Skia.ClipRoundRect(fill, side, antialias: true);
        Color = color;
        base.Draw(canvas);
        canvas.Skia.RestoreToCount(saved);
    }
}
