using System;
using System.Numerics;
using Engine;
using SkiaSharp;

/// <summary>Confetti for something that was won. It bursts out of the middle of its element, tumbles and falls.</summary>
public sealed class Confetti : Graphic
{
    /// <summary>The colours of all confetti in the game.</summary>
    public static readonly Color[] Colors =
        [Color.Hex(0xFF3F5F), Color.Hex(0xFFC21A), Color.Hex(0x2F9BFF), Color.Hex(0x2ED6A1), Color.Hex(0xB05CFF), Color.Hex(0xFFF2DC)];

    private const int Count = 90;
    private const float Seconds = 2.2f;
    private const float Drag = 2.6f;

    private static readonly float fall = Look.Px(230f);
    private static readonly float size = Look.Px(11f);

    /// <summary>Direction and speed of each piece, in UI units a second; z is how fast it tumbles.</summary>
    private readonly Vector3[] pieces = new Vector3[Count];
    private double started = double.MinValue;

    public static Confetti Create(Transform parent) => SceneObject.Ui("Confetti", parent).Add<Confetti>();

    public void Burst()
    {
        started = Clock.UnscaledTimeAsDouble;
        for (int i = 0; i < Count; i++)
        {
            (float sin, float cos) = MathF.SinCos(Rng.Range(0f, MathF.Tau));
            float speed = Look.Px(Rng.Range(160f, 1500f));
            pieces[i] = new Vector3(cos * speed, (sin * speed) + Look.Px(260f), Rng.Range(4f, 11f));
        }
    }

    protected override void Draw(UiCanvas canvas)
    {
        float t = (float)(Clock.UnscaledTimeAsDouble - started);
        if (t >= Seconds)
            return;
        // The air stops each piece soon; then it only sinks.
        float way = (1f - MathF.Exp(-Drag * t)) / Drag;
        float sunk = fall * t * MathF.Min(t, 1f);
        float opacity = MathF.Min(1f, (Seconds - t) * 2f);
        SKCanvas skia = canvas.Skia;
        for (int i = 0; i < Count; i++)
        {
            Vector3 piece = pieces[i];
            int saved = skia.Save();
            skia.Translate((canvas.Size.X / 2f) + (piece.X * way), (canvas.Size.Y / 2f) - (piece.Y * way) + sunk);
            skia.RotateRadians(piece.Z * t);
            float seen = size * (0.25f + (0.75f * MathF.Abs(MathF.Cos(piece.Z * t * 1.7f))));
            skia.DrawRect(-size / 2f, -seen / 2f, size, seen, canvas.TintPaint(Colors[i % Colors.Length].Fade(opacity), colored: true));
            skia.RestoreToCount(saved);
        }
    }
}
