using System;

namespace Engine;

/// <summary>Easing functions for tweens. Time and result are 0 at the start and 1 at the end.</summary>
public static class Ease
{
    public static float Linear(float t) => t;

    public static float InQuad(float t) => t * t;

    public static float OutQuad(float t) => t * (2f - t);

    public static float OutCubic(float t) => 1f - ((1f - t) * (1f - t) * (1f - t));

    public static float InOutSine(float t) => 0.5f - (0.5f * MathF.Cos(t * MathF.PI));

    /// <summary>Overshoots by about three percent before it settles.</summary>
    public static float OutBack(float t)
    {
        const float Strength = 0.95f;
        float u = t - 1f;
        return 1f + ((Strength + 1f) * u * u * u) + (Strength * u * u);
    }
}
