/*
 * Draws the half disc of the gauge, its rim and one arc for each gear. NitroGauge sets the
 * borders, the gear in use and the hot state, and Draw turns them into angles and colours each
 * time.
 */
using System;
using System.Collections.Generic;
using Engine;
using SkiaSharp;

/// <summary>The face of the nitro gauge with the band of its gears.</summary>
public sealed class NitroPlate : Graphic
{
    private const float Gap = 3f;
    private const double FlashSeconds = 0.1;

    /// <summary>
    /// Item i is the percentage at which gear i begins, counted from 0; it is also where the gear
    /// before it ends.
    /// </summary>
    private readonly float[] borders = new float[CarGear.Count];
    private readonly SKShader calm = Shader(0xF22E3B7A, 0xF21A2350);
    private readonly SKShader burning = Shader(0xF2343F86, 0xF21E2658);
    private readonly SKPaint body = new() { IsAntialias = true };
    /// <summary>
    /// Before the first Flash the time passed is infinite, so no gear appears white.
    /// </summary>
    private double flashedAt = double.NegativeInfinity;

    /// <summary>The gear in use, counted from 1.</summary>
    public int Gear { get; set; }

    public bool IsHot { get; set; }

    /// <summary>Shows the new gear in white for a moment.</summary>
    public void Flash() => flashedAt = Clock.UnscaledTimeAsDouble;

    public void SetBorders(List<CarGear> gears)
    {
        for (int i = 0; i < CarGear.Count && i < gears.Count; i++)
            borders[i] = Math.Clamp(gears[i].percentRequire, 0f, 100f);
    }

    protected override void Draw(UiCanvas canvas)
    {
        int saved = Dial.Enter(canvas);
        body.Shader = IsHot ? burning : calm;
        // A whole circle is enough, because Dial.Enter clips everything below the hub.
        canvas.Skia.DrawCircle(0f, 0f, Dial.Body, body);
        Dial.Arc(canvas, Dial.Body, Look.Px(2f), 180f, 0f, IsHot ? Palette.Amber : Palette.Edge);
        canvas.Skia.DrawRect(-Dial.Body, -Look.Px(2f), Dial.Body * 2f, Look.Px(2f), canvas.TintPaint(IsHot ? Palette.Amber : Palette.Edge, colored: true));
        for (int gear = 0; gear < CarGear.Count; gear++)
            DrawGear(canvas, gear);
        canvas.Skia.RestoreToCount(saved);
    }

    protected override void OnDestroyed()
    {
        body.Dispose();
        calm.Dispose();
        burning.Dispose();
    }

    private static SKShader Shader(uint upper, uint lower) => SKShader.CreateLinearGradient(
        new SKPoint(0f, -Dial.Body), new SKPoint(0f, 0f), [new SKColor(upper), new SKColor(lower)], SKShaderTileMode.Clamp);

    /// <summary>
    /// Maps 0 to 100 percent onto 173 down to 30 degrees; 50 percent gives 101.5.
    /// </summary>
    private static float AngleOf(float percent) => Dial.Empty + ((Dial.Full - Dial.Empty) * percent / 100f);

    private static Color ColorOf(int gear) => gear switch
    {
        5 => Palette.AmberText,
        6 => Color.Hex(0xFF7A5D),
        _ => Palette.Ice,
    };

    private void DrawGear(UiCanvas canvas, int gear)
    {
        // The last gear is critical nitro, with a fixed place from 30 to 7 degrees whatever its
        // percentage.
        bool last = gear == CarGear.Count - 1;
        float from = last ? Dial.Full : AngleOf(borders[gear]);
        float to = last ? Dial.End : AngleOf(gear == CarGear.Count - 2 ? 100f : borders[gear + 1]);
        // Nothing would remain after taking off the gap. A gear of 2 percent spans 2.86 degrees
        // and is skipped.
        if (from - to <= Gap)
            return;
        Color color = IsHot ? Dial.HotColor(gear) : gear < Gear ? ColorOf(gear) : Color.Hex(0x35437F);
        // Gear counts from 1 and the index from 0, so gear 3 flashes item 2, and gear 0 matches
        // none.
        if (gear == Gear - 1 && Clock.UnscaledTimeAsDouble - flashedAt < FlashSeconds)
            color = Color.White;
        Dial.Arc(canvas, Dial.Gears, Dial.GearWidth, from - (Gap / 2f), to + (Gap / 2f), color);
    }
}
