using System;
using System.Numerics;
using Engine;

/// <summary>A bar in a dark groove. When its value falls, a paler trail follows more slowly.</summary>
public sealed class Bar : Graphic
{
    private const float MoveSeconds = 0.25f;
    private const float TrailSeconds = 0.4f;
    private const float TrailOpacity = 0.45f;

    private readonly SurfaceDrawing well = new();
    private readonly BarPaint fill = new();
    private readonly BarPaint nextFill = new();
    private BarFill next;
    private float nextShare;
    private BarText? label;
    private float shown;
    private float left;

    /// <summary>From 0 to 1. The bar moves there by itself.</summary>
    public float Value
    {
        get;
        set => field = Math.Clamp(float.IsNaN(value) ? 0f : value, 0f, 1f);
    }

    public BarFill Fill { get; set; }

    /// <summary>The number in the middle.</summary>
    public string Text
    {
        get => label?.Text ?? "";
        set
        {
            if (label == null && value.Length > 0)
                label = MakeLabel();
            if (label != null)
                label.Text = value;
        }
    }

    /// <summary>Font size of the number; made to fit the height if not set.</summary>
    public float TextSize { get; set; }

    /// <summary>Sets the number from a buffer. If it is the same as before, nothing is allocated.</summary>
    public void SetText(ReadOnlySpan<char> text)
    {
        if (label == null)
            Text = text.ToString();
        else
            label.SetText(text);
    }

    public static Bar Create(Transform parent, BarFill fill = BarFill.Mint, float value = 0f, string text = "")
    {
        Bar bar = SceneObject.Ui("Bar", parent).Add<Bar>();
        bar.Fill = fill;
        bar.Text = text;
        bar.Set(value);
        return bar;
    }

    /// <summary>Shows a value at once.</summary>
    public void Set(float value)
    {
        Value = value;
        shown = left = Value;
    }

    /// <summary>Mixes the colours of two fills: a share of 0 shows only the first, 1 only the second.</summary>
    public void Mix(BarFill from, BarFill to, float share)
    {
        Fill = from;
        next = to;
        nextShare = Math.Clamp(share, 0f, 1f);
    }

    protected override void OnStep()
    {
        if (shown == Value && left == Value)
            return;
        float seconds = Clock.UnscaledDeltaTime;
        shown = Approach(shown, Value, seconds / MoveSeconds);
        left = Value > left ? shown : Approach(left, Value, seconds / TrailSeconds);
    }

    protected override void Draw(UiCanvas canvas)
    {
        well.Draw(canvas, Surfaces.Well, Vector2.Zero, canvas.Size, Color);
        if (left > shown + 0.002f)
            DrawPart(canvas, left, Color with { A = Color.A * TrailOpacity });
        if (shown > 0f)
            DrawPart(canvas, shown, Color);
        if (label == null)
            return;
        label.FontSize = TextSize > 0f ? TextSize : Math.Clamp(canvas.Size.Y * 0.66f, Look.Caption, Look.Section);
        bool isBright = Fill is BarFill.Amber or BarFill.Ice or BarFill.Mint;
        label.Outline = isBright ? 0f : Look.BarOutline;
        label.FillEnd = isBright && shown > 0f ? BarPaint.EndOf(canvas.Size, shown) : 0f;
    }

    protected override void OnDestroyed()
    {
        well.Forget();
        fill.Dispose();
        nextFill.Dispose();
    }

    /// <summary>Moves a value towards another. The share is the time of this frame, divided by the time of the whole move.</summary>
    private static float Approach(float from, float to, float share)
    {
        float next = from + ((to - from) * (1f - MathF.Exp(-share * 3.5f)));
        return MathF.Abs(next - to) < 0.0008f ? to : next;
    }

    private void DrawPart(UiCanvas canvas, float share, Color tint)
    {
        fill.DrawShare(canvas, Fill, share, tint.A);
        if (nextShare > 0f)
            nextFill.DrawShare(canvas, next, share, tint.A * nextShare);
    }

    private BarText MakeLabel()
    {
        BarText made = SceneObject.Ui("Text", Transform).Add<BarText>();
        made.Align = Align.Center;
        made.Bold = true;
        made.Rect.Fill();
        return made;
    }
}
