/*
 * Draws a row of dashes across the full width, coloured by comparing each index with Done. Create
 * only adds the component; the caller sets the properties.
 */
using Engine;
using SkiaSharp;

/// <summary>The opponents of a stage as short dashes: beaten ones mint, the present one amber.</summary>
public sealed class StageProgress : Graphic
{
    public int Count { get; set; } = 20;

    /// <summary>Opponents already beaten.</summary>
    public int Done { get; set; }

    /// <summary>Whether the opponent after the beaten ones is marked.</summary>
    public bool ShowsCurrent { get; set; } = true;

    public static StageProgress Create(Transform parent) => SceneObject.Ui("Stage progress", parent).Add<StageProgress>();

    protected override void Draw(UiCanvas canvas)
    {
        if (Count <= 0)
            return;
        float gap = Look.Px(3.5f);
        // Count dashes have Count - 1 gaps between them: in a width of 200 with gaps of 3.5, 20
        // dashes share 200 - 66.5 = 133.5, so each is 6.675 wide.
        float width = (canvas.Size.X - (gap * (Count - 1))) / Count;
        float height = canvas.Size.Y * 0.58f;
        float top = (canvas.Size.Y - height) / 2f;
        for (int i = 0; i < Count; i++)
        {
            // Done is also the index of the next opponent. When it equals Count, no index matches
            // and nothing is marked.
            bool current = ShowsCurrent && i == Done;
            float x = i * (width + gap);
            Color color = i < Done ? Palette.Mint : current ? Palette.AmberText : Color.Hex(0x46569A);
            // Drawn first, so that it lies under the dash. It reaches 2.5 above and below while
            // the dash itself grows by 1, which leaves a light rim of 1.5 all round.
            if (current)
                Dash(canvas, x - Look.Px(1.5f), top - Look.Px(2.5f), width + Look.Px(3f), height + Look.Px(5f), Color.Hex(0xFFF1CC));
            Dash(canvas, x, top - (current ? Look.Px(1f) : 0f), width, height + (current ? Look.Px(2f) : 0f), color);
        }
    }

    private static void Dash(UiCanvas canvas, float x, float y, float width, float height, Color color)
    {
        SKPaint paint = canvas.TintPaint(color, colored: true);
        canvas.Skia.DrawRoundRect(x, y, width, height, height / 2f, height / 2f, paint);
    }
}
