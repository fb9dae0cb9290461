using System;
using Engine;

/// <summary>Lets a button shake from side to side if it is pressed but has nothing to offer yet.</summary>
public sealed class Headshake : Component
{
    private const float Seconds = 0.3f;
    private const int Shakes = 3;

    private static readonly float width = Look.Px(5f);

    private Tween? shake;

    /// <summary>Whether the last press of the button was refused.</summary>
    public bool HasRefused { get; private set; }

    /// <summary>Called for each press before anything else happens, because a purchase may leave the button with nothing more to offer.</summary>
    public void Answer(bool refuses)
    {
        HasRefused = refuses;
        if (refuses)
            Refuse();
    }

    public void Refuse()
    {
        SharedSounds.Refuse();
        shake?.Stop();
        shake = Tween.Run(this, Seconds, t => Rect.Shift = new(width * (1f - t) * MathF.Sin(t * Shakes * MathF.Tau), 0f));
    }
}
