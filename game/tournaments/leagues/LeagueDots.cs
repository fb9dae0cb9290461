using Engine;
using SkiaSharp;

/// <summary>The ten divisions of a league: mint if completed, amber if completed in an earlier run, brown where a better earlier run ended.</summary>
public sealed class LeagueDots : Graphic
{
    public const int Count = 10;

    private static readonly Color ring = Color.Hex(0x4759AE);

    /// <summary>Divisions completed in this run.</summary>
    public int Done { get; set; }

    /// <summary>Divisions completed in the best earlier run.</summary>
    public int Before { get; set; }

    /// <summary>
    /// The division in which the best earlier run ended, from 0. It is -1 if that run ended in another league or wasn't better than this run.
    /// </summary>
    public int Best { get; set; } = -1;

    protected override void Draw(UiCanvas canvas)
    {
        float radius = canvas.Size.Y * 0.4f;
        float step = (canvas.Size.X - (radius * 2.4f)) / (Count - 1);
        for (int i = 0; i < Count; i++)
        {
            float x = (radius * 1.2f) + (i * step);
            float y = canvas.Size.Y / 2f;
            bool done = i < Done;
            bool before = i < Before;
            Color edge = done ? Palette.MintText : before ? Palette.AmberText.Fade(0.6f) : i == Best ? Palette.AmberText : ring;
            canvas.Skia.DrawCircle(x, y, radius, canvas.TintPaint(edge, colored: true));
            canvas.Skia.DrawCircle(x, y, radius * 0.76f, canvas.TintPaint(done ? Palette.Mint : i == Best ? Color.Hex(0x7A4A12) : Palette.Well, colored: true));
            if (done)
                Tick(canvas, x, y, radius * 0.42f, Palette.OnMint);
            else if (before)
                Tick(canvas, x, y, radius * 0.42f, Palette.AmberText);
        }
    }

    private static void Tick(UiCanvas canvas, float x, float y, float size, Color color)
    {
        SKPaint paint = canvas.TintPaint(color, colored: true);
        paint.IsStroke = true;
        paint.StrokeWidth = size * 0.42f;
        paint.StrokeCap = SKStrokeCap.Round;
        canvas.Skia.DrawLine(x - size, y + (size * 0.05f), x - (size * 0.3f), y + (size * 0.7f), paint);
        canvas.Skia.DrawLine(x - (size * 0.3f), y + (size * 0.7f), x + size, y - (size * 0.65f), paint);
        paint.IsStroke = false;
    }
}
