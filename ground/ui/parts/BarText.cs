using Engine;
using SkiaSharp;

/// <summary>The number on a <see cref="Bar"/>: dark on a bright fill, white beside it. The edge may run through a letter.</summary>
internal sealed class BarText : Label
{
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
        // The text may be a little larger than its bar, so only the edge of the fill cuts it.
        float width = canvas.Size.X;
        DrawBetween(-width, FillEnd, Palette.Navy, canvas);
        DrawBetween(FillEnd, width * 2f, Palette.Text, canvas);
    }

    private void DrawBetween(float from, float to, Color color, UiCanvas canvas)
    {
        int saved = canvas.Skia.Save();
        canvas.Skia.ClipRect(new SKRect(from, -canvas.Size.Y, to, canvas.Size.Y * 2f), SKClipOperation.Intersect, antialias: false);
        Color = color;
        base.Draw(canvas);
        canvas.Skia.RestoreToCount(saved);
    }
}
