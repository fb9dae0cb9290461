using System;
using Engine;

/// <summary>Lets a button shake from side to side if it is pressed but has nothing to offer yet.</summary>
public sealed class Headshake : Component
{
    private const float Seconds = 0.3f;
    private const int Shakes = 3;

    private static readonly float width = Look.Px(5f);

    private Tween? shake;

    public void Refuse()
    {
        SharedSounds.Refuse();
        shake?.Stop();
        shake = Tween.Run(this, Seconds, t => Rect.Shift = new(width * (1f - t) * MathF.Sin(t * Shakes * MathF.Tau), 0f));
    }
}
