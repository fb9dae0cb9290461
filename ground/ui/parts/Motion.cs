using System;
using System.Numerics;
using Engine;

/// <summary>How things move, so that all screens move alike. Everything runs on while game time stands still.</summary>
public static class Motion
{
    public const float PressSeconds = 0.06f;
    public const float ReleaseSeconds = 0.12f;
    public const float PopupSeconds = 0.28f;
    public const float PopupAwaySeconds = 0.16f;
    public const float CountSeconds = 1f;

    /// <summary>Lets a part swell for a moment, such as a counter whose amount has grown.</summary>
    public static void Swell(Component part, float share = 0.05f, float seconds = 0.3f) =>
        Tween.Run(part, seconds, t => Scale(part, 1f + (share * MathF.Sin(t * MathF.PI))));

    /// <summary>Lets a part pop up: it grows from 40 % to its full size, and a little beyond on the way.</summary>
    public static void Pop(Component part, float seconds = 0.18f) =>
        Tween.Run(part, seconds, t => Scale(part, 0.4f + (0.6f * t)), Ease.OutBack);

    /// <summary>Moves the pivot of a part to its middle, and scales the part.</summary>
    public static void Scale(Component part, float scale)
    {
        part.Rect.MovePivot(new Vector2(0.5f));
        part.Transform.LocalScale = new Vector3(scale, scale, 1f);
    }
}
