using Engine;
using SkiaSharp;

/// <summary>Fills a grey button to show how much of the price the player has saved.</summary>
public sealed class SavedShare : Graphic
{
    /// <summary>A smaller share isn't drawn, because it would look like a splinter at the edge.</summary>
    private const float Least = 0.08f;

    private static readonly float corner = Look.Px(14f);
    private static readonly float edge = Look.Px(2f);
    private static readonly SKRoundRect face = new();

    /// <summary>0 to 1.</summary>
    public float Amount { get; set; }

    protected override void Draw(UiCanvas canvas)
    {
        if (Amount < Least)
            return;
        float width = canvas.Size.X * float.Min(Amount, 1f);
        int saved = canvas.Skia.Save();
        face.SetRect(new SKRect(0f, 0f, canvas.Size.X, canvas.Size.Y), corner, corner);
        canvas.Skia.ClipRoundRect(face, SKClipOperation.Intersect, antialias: true);
        canvas.Skia.DrawRect(0f, 0f, width, canvas.Size.Y, canvas.TintPaint(Color.Hex(0x4A5792, 0.75f), colored: true));
        if (Amount < 1f)
            canvas.Skia.DrawRect(width - edge, 0f, edge, canvas.Size.Y, canvas.TintPaint(Color.Hex(0x8C9CE6, 0.35f), colored: true));
        canvas.Skia.RestoreToCount(saved);
    }
}
