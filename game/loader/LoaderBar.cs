using System;
using Engine;
using SkiaSharp;

/// <summary>Shows how far the start has come. During a long step, the bar still moves on a little.</summary>
public sealed class LoaderBar : Graphic
{
    /// <summary>Where on the bar each part of the start ends.</summary>
    public const float Platform = 0.05f;
    public const float Configuration = 0.1f;
    public const float Track = 0.4f;

    /// <summary>From here to <see cref="Race"/>, the bar shows how much of the race's scene is built.</summary>
    public const float Road = 0.6f;

    /// <summary>After this, only the race's first picture is missing.</summary>
    public const float Race = 0.8f;

    private const float CatchUpPerSecond = 7f;
    private const float FinishPerSecond = 20f;
    private const float CreepPerSecond = 0.8f;

    /// <summary>How far the bar may move on, beyond the reported progress, while nothing new is reported.</summary>
    private const float CreepRoom = 0.25f;

    private readonly BarPaint fill = new();
    private float reached;

    /// <summary>The percentage, above the bar's right end.</summary>
    public Label percent = null!;

    /// <summary>The share of the bar that is filled now, 0 to 1.</summary>
    public float Shown { get; private set; }

    /// <summary>Reports the progress of one part of the start, 0 to 1.</summary>
    /// <param name="from">Where this part begins on the bar, 0 to 1.</param>
    /// <param name="to">Where it ends.</param>
    public void Reach(float from, float to, float progress) => Reach(from + ((to - from) * Math.Clamp(progress, 0f, 1f)));

    public void Reach(float share) => reached = MathF.Max(reached, share);

    protected override void OnStep()
    {
        float seconds = Clock.UnscaledDeltaTime;
        float eased = Shown + ((reached - Shown) * (1f - MathF.Exp(-(reached < 1f ? CatchUpPerSecond : FinishPerSecond) * seconds)));
        float ahead = MathF.Min(reached + CreepRoom, 0.99f);
        float crept = Shown + ((ahead - Shown) * (1f - MathF.Exp(-CreepPerSecond * seconds)));
        Shown = MathF.Max(Shown, MathF.Max(eased, crept));
        percent.Text = PercentText.Of(Shown * 100f, "0");
    }

    protected override void Draw(UiCanvas canvas)
    {
        fill.DrawShare(canvas, BarFill.Amber, Shown, 1f);
        DrawMarks(canvas);
    }

    protected override void OnDestroyed() => fill.Dispose();

    /// <summary>Two slanted marks behind the head of the fill, once there is room for them.</summary>
    private void DrawMarks(UiCanvas canvas)
    {
        float height = canvas.Size.Y;
        float head = canvas.Size.X * Shown;
        float there = Math.Clamp((head / height) - 2f, 0f, 1f);
        SKPaint paint = canvas.TintPaint(Color.Hex(0xFFF1BE).Fade(there), colored: true);
        int saved = canvas.Skia.Save();
        canvas.Skia.Skew(-0.3f, 0f);
        for (int i = 0; i < 2; i++)
            canvas.Skia.DrawRect(head - (height * (0.7f + (0.4f * i))), height * 0.08f, height * 0.24f, height * 0.84f, paint);
        canvas.Skia.RestoreToCount(saved);
    }
}
