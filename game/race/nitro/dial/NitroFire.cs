using System;
using Engine;
using SkiaSharp;

/// <summary>The flames around a burning nitro gauge. They are thin, and neighbours flicker at different moments.</summary>
public sealed class NitroFire : Graphic
{
    private const int Tongues = 15;

    /// <summary>How long the flames take to rise and to die.</summary>
    private const float Seconds = 0.2f;

    private readonly SKPath tongue = Tongue();

    public bool Burns { get; set; }

    /// <summary>1 for flames at their full height.</summary>
    public float Height { get; private set; }

    protected override void OnStep() =>
        Height = Math.Clamp(Height + (Clock.UnscaledDeltaTime / Seconds * (Burns ? 1f : -1f)), 0f, 1f);

    protected override void Draw(UiCanvas canvas)
    {
        // The first flames take longer to draw, so draw some while the loader hides the race.
        if (Height <= 0f && !Curtain.HidesRace)
            return;
        float height = MathF.Max(Height, 0.05f);
        SKCanvas c = canvas.Skia;
        int saved = Dial.Enter(canvas);
        for (int i = 0; i < Tongues; i++)
        {
            // The flames have different lengths, and neighbours never flicker at the same moment.
            float length = 0.58f + (0.34f * MathF.Abs(MathF.Sin(i * 2.4f)));
            float beat = MathF.Sin((float)(Clock.UnscaledTimeAsDouble % 600.0) * 9f + (i * 2.1f));
            c.Save();
            c.RotateDegrees(-90f + ((i - ((Tongues - 1) / 2f)) * 180f / (Tongues - 0.4f)));
            c.Translate(Dial.Body * 0.985f, 0f);
            DrawTongue(canvas, Color.Hex(0xF0603A), height * (length + (0.07f * beat)), 1f);
            DrawTongue(canvas, Palette.Amber, height * ((length * 0.84f) + (0.05f * beat)), 0.76f);
            DrawTongue(canvas, Color.Hex(0xFFF0B8), height * length * 0.5f, 0.55f);
            c.Restore();
        }
        c.RestoreToCount(saved);
    }

    protected override void OnDestroyed() => tongue.Dispose();

    /// <summary>One flame that points to the right, bent like a thorn.</summary>
    private static SKPath Tongue()
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(0f, -0.072f);
        builder.QuadTo(0.1f, -0.03f, 0.29f, 0.035f);
        builder.QuadTo(0.12f, 0.05f, 0f, 0.085f);
        builder.Close();
        return builder.Detach();
    }

    private void DrawTongue(UiCanvas canvas, Color color, float length, float width)
    {
        canvas.Skia.Save();
        canvas.Skia.Scale(Dial.Body * length, Dial.Body * width);
        canvas.Skia.DrawPath(tongue, canvas.TintPaint(color, colored: true));
        canvas.Skia.Restore();
    }
}
