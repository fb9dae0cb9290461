using System;
using Engine;

/// <summary>Draws attention to a part, such as a gift or a due milestone: every 1.2 seconds it swells by 4 % and shrinks back.</summary>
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
