using Engine;
using SkiaSharp;

/// <summary>The measures of the nitro gauge. Angles are in degrees: 0 is on the right, 90 at the top.</summary>
internal static class Dial
{
    /// <summary>Where the needle of an empty gauge rests.</summary>
    public const float Empty = 173f;

    /// <summary>The farthest angle to which ordinary taps move the needle. Critical nitro moves it further.</summary>
    public const float Full = 30f;

    public const float End = 7f;
    public const float CriticalNeedle = 18f;

    public static readonly float Body = Look.Px(114f);
    public static readonly float Gears = Look.Px(84f);
    public static readonly float GearWidth = Look.Px(20f);

    /// <summary>Moves the origin to the middle of the lower edge, below which nothing is drawn. Returns the state to restore afterwards.</summary>
    public static int Enter(UiCanvas canvas)
    {
        int saved = canvas.Skia.Save();
        canvas.Skia.ClipRect(new SKRect(-Body, -Body * 2f, canvas.Size.X + Body, canvas.Size.Y));
        canvas.Skia.Translate(canvas.Size.X / 2f, canvas.Size.Y);
        return saved;
    }

    public static void Arc(UiCanvas canvas, float radius, float width, float from, float to, Color color)
    {
        SKPaint paint = canvas.TintPaint(color, colored: true);
        paint.IsStroke = true;
        paint.StrokeWidth = width;
        paint.StrokeCap = SKStrokeCap.Butt;
        canvas.Skia.DrawArc(new SKRect(-radius, -radius, radius, radius), -from, from - to, false, paint);
        paint.IsStroke = false;
    }

    /// <summary>The colour of a gear, counted from 0, during critical nitro: pale yellow for the first, coral for the last.</summary>
    public static Color HotColor(float gear) => gear < 3f
        ? Color.Lerp(Color.Hex(0xFFE9A6), Palette.Amber, gear / 3f)
        : Color.Lerp(Palette.Amber, Palette.Coral, (gear - 3f) / 3f);
}
