using System;
using Engine;

/// <summary>Makes an element grow and shrink a little, to draw the player's attention.</summary>
public sealed class Pulse : Component
{
    private const double Seconds = 1.2;
    private const float Share = 0.04f;

    protected override void OnStep()
    {
        double phase = Clock.UnscaledTimeAsDouble % Seconds / Seconds;
        Motion.Scale(this, 1f + (Share * 0.5f * (1f - MathF.Cos((float)phase * MathF.Tau))));
    }

    protected override void OnDisabled() => Motion.Scale(this, 1f);
}
