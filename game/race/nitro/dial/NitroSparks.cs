using System;
using Engine;

/// <summary>Embers that fly up from a burning gauge.</summary>
public sealed class NitroSparks : Graphic
{
    private const int Count = 14;

    public NitroFire Fire { get; set; } = null!;

    protected override void Draw(UiCanvas canvas)
    {
        if (Fire.Height <= 0f)
            return;
        int saved = Dial.Enter(canvas);
        double now = Clock.UnscaledTimeAsDouble;
        for (int i = 0; i < Count; i++)
        {
            // The embers differ in place, speed and start. When one has gone out, it begins again at another place.
            double flights = (now / (0.9 + (0.13 * (i % 5)))) + (i * 0.37);
            float flown = (float)(flights % 1.0);
            float angle = MathF.PI * (0.12f + (0.76f * (float)(((Math.Floor(flights) * 0.618) + (i * 0.29)) % 1.0)));
            float away = Dial.Body * (1.05f + (0.55f * flown));
            float drift = Look.Px(5f) * MathF.Sin((flown * 7f) + i);
            Color color = Color.Lerp(Color.Hex(0xFFF0B8), Color.Hex(0xF0603A), flown).Fade(Fire.Height * (1f - flown));
            canvas.Skia.DrawCircle(
                (away * MathF.Cos(angle)) + drift, -away * MathF.Sin(angle), Look.Px(2.4f - (1.4f * flown)), canvas.TintPaint(color, colored: true));
        }
        canvas.Skia.RestoreToCount(saved);
    }
}
