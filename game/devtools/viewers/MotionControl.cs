/*
 * Connects three sliders and a switch to the public fields of a MotionBlur component, which reads
 * them in OnAfterStep, so a new value takes effect with the next step and needs no rebuild.
 */
using System.Globalization;
using Engine;

/// <summary>Switches and tunes the camera's motion blur.</summary>
public sealed class MotionControl : Component
{
    /// <summary>The motion blur of the main camera.</summary>
    public MotionBlur motion = null!;
    public Label buttonText = null!;
    public Slider shutterSlider = null!;
    public Slider strengthSlider = null!;
    public Slider sampleCountSlider = null!;
    public Label shutterValue = null!;
    public Label strengthValue = null!;
    public Label sampleCountValue = null!;

    public void EnableMotion()
    {
        motion.Enabled = !motion.Enabled;
        buttonText.Text = motion.Enabled ? "MOTION ON" : "MOTION OFF";
    }

    public void ShutterChange()
    {
        motion.shutterAngle = shutterSlider.Value;
        shutterValue.Text = "SHUTTER: " + shutterSlider.Value.ToString(CultureInfo.InvariantCulture);
    }

    public void StrengthChange()
    {
        motion.frameBlending = strengthSlider.Value;
        strengthValue.Text = "STRENGTH: " + strengthSlider.Value.ToString(CultureInfo.InvariantCulture);
    }

    public void SampleChange()
    {
        // The cast drops the fraction, so 6.9 becomes 6. The label reads the stored number and so
        // shows the count in use. MotionBlur itself limits the number of shown pictures to 1 to
        // 12.
        motion.sampleCount = (int)sampleCountSlider.Value;
        sampleCountValue.Text = "SAMPLE: " + motion.sampleCount.ToString(CultureInfo.InvariantCulture);
    }
}
