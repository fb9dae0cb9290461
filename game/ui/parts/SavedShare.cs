using Engine;
using SkiaSharp;

/// <summary>Fills a grey button as far as its price is saved, up to a bright edge.</summary>
public sealed class SavedShare : Graphic
{
    private static readonly float corner = Look.Px(14f);
    private static readonly float edge = Look.Px(2f);

    /// <summary>0 to 1.</summary>
    public float Amount { get; set; }

    protected override void Draw(UiCanvas canvas)
    {
        if (Amount <= 0f)
            return;
        float width = canvas.Size.X * float.Min(Amount, 1f);
        int saved = canvas.Skia.Save();
        canvas.Skia.ClipRect(new SKRect(0f, 0f, width, canvas.Size.Y), SKClipOperation.Intersect, antialias: false);
        canvas.Skia.DrawRoundRect(0f, 0f, canvas.Size.X, canvas.Size.Y, corner, corner, canvas.TintPaint(Color.Hex(0x4A5792), colored: true));
        canvas.Skia.RestoreToCount(saved);
        // In the round of a corner there is no room for the bright edge.
        if (width > corner && width < canvas.Size.X - corner)
            canvas.Skia.DrawRect(width - (edge / 2f), 0f, edge, canvas.Size.Y, canvas.TintPaint(Color.Hex(0x8C9CE6), colored: true));
    }
}
