using System;
using Engine;

/// <summary>Lets a shown amount run to its new value within a second instead of jumping.</summary>
public class BigNumberAnimator : Component
{
    private const float RunSeconds = 1f;

    public BigNumber desiredValue;
    public BigNumber currentValue;
    public BigNumber startValue;
    public Label? text;

    /// <summary>
    /// From time to progress, both from 0 to 1. Late in the game, several payments a second begin the run anew, so most of the way must lie in the
    /// first moments.
    /// </summary>
    public Func<float, float> animCurve = static time => 1f - MathF.Pow(1f - time, 8f);

    public string prefix = "";

    /// <summary>False if other code calls <see cref="ComputedValueString"/> in each frame and shows the text itself.</summary>
    public bool canChangeValue = true;

    private bool animate;
    private float timer;

    public static BigNumber LerpBN(BigNumber a, BigNumber b, float t) => a + ((b - a) * Math.Clamp(t, 0f, 1f));

    /// <summary>Jumps to a value and returns its text.</summary>
    public string SetValue(BigNumber number)
    {
        animate = false;
        currentValue = number;
        startValue = number;
        return number.GetAmount();
    }

    public void SetDesiredNumber(BigNumber val)
    {
        desiredValue = val;
        startValue = currentValue;
        if (val.Equals(currentValue))
            return;
        timer = 0f;
        animate = true;
    }

    public bool IsAnimating() => animate;

    /// <summary>Moves on by one frame, and returns the amount to show.</summary>
    public BigNumber ComputeValue()
    {
        timer += Time.deltaTime;
        if (timer < RunSeconds)
            return LerpBN(startValue, desiredValue, animCurve(timer));
        animate = false;
        // The sum of start and difference can miss the target by its last digit.
        return desiredValue;
    }

    public string ComputedValueString()
    {
        currentValue = ComputeValue();
        return currentValue.GetAmount();
    }

    public void StopAnimation()
    {
        animate = false;
        currentValue = desiredValue;
    }

    public void SetText()
    {
        if (text != null)
            text.Text = prefix + currentValue.GetAmount();
    }

    protected override void OnStep()
    {
        if (!animate || !canChangeValue)
            return;
        currentValue = ComputeValue();
        SetText();
    }
}
