using System;
using System.Globalization;
using Engine;

/// <summary>Shows on its label how many frames a second the game draws. The number is measured anew every half second.</summary>
public sealed class FPSMeter : Component
{
    private const float UpdatePeriod = 0.5f;

    private Label? text;
    private float cycleStartTime;
    private int cycleStartFrame;

    protected override void OnStep()
    {
        float elapsed = Time.unscaledTime - cycleStartTime;
        if (elapsed < UpdatePeriod)
            return;
        text ??= Object.Need<Label>();
        text.Text = MathF.Round((Time.frameCount - cycleStartFrame) / elapsed).ToString(CultureInfo.InvariantCulture) + " fps";
        cycleStartTime = Time.unscaledTime;
        cycleStartFrame = Time.frameCount;
    }
}
