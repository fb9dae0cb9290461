using Engine;
using SkiaSharp;

/// <summary>One to five small diamonds, so that a rarity can be recognised without its colour.</summary>
public sealed class RarityDiamonds : Graphic
{
    /// <summary>0 for common to 4 for mythic.</summary>
    public int Rarity { get; set; }

    /// <summary>Whether the diamonds have the colour of this element instead of the colour of the rarity.</summary>
    public bool HasOwnColor { get; set; }

    public Align Align { get; set; } = Align.Center;

    public static RarityDiamonds Create(Transform parent, int rarity)
    {
        RarityDiamonds diamonds = SceneObject.Ui("Rarity", parent).Add<RarityDiamonds>();
        diamonds.Rarity = rarity;
        return diamonds;
    }

    protected override void Draw(UiCanvas canvas)
    {
        float side = canvas.Size.Y;
        float step = side * 1.25f;
        float width = (Rarity * step) + side;
        float x = (canvas.Size.X - width) * ((int)Align % 3) / 2f;
        Color color = HasOwnColor ? Color : RarityLook.Light(Rarity) with { A = Color.A };
        SKPaint paint = canvas.TintPaint(color, colored: true);
        float half = side / 2f;
        float edge = side * 0.72f;
        for (int i = 0; i <= Rarity; i++)
        {
            int saved = canvas.Skia.Save();
            canvas.Skia.Translate(x + (i * step) + half, half);
            canvas.Skia.RotateDegrees(45f);
            canvas.Skia.DrawRoundRect(-edge / 2f, -edge / 2f, edge, edge, edge * 0.15f, edge * 0.15f, paint);
            canvas.Skia.RestoreToCount(saved);
        }
    }
}
