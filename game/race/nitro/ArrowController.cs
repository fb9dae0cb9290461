using System.Numerics;
using Engine;

/// <summary>The needle of the nitro gauge.</summary>
public sealed class ArrowController : Component
{
    /// <summary>In each frame, the needle moves by this share of its remaining way to <see cref="nitroRotation"/>.</summary>
    private const float Swing = 0.6f;

    public Transform arrowRoot = null!;
    public Transform startRotation = null!;
    public Transform endRotation = null!;

    /// <summary>Where the needle stands during critical nitro.</summary>
    public Transform nitroRotation = null!;

    public void UpdateArrow(float nitroAmount)
    {
        if (nitroAmount < 100f)
        {
            arrowRoot.EulerAngles = new Vector3(0f, 0f, Angles.Lerp(startRotation.EulerAngles.Z, endRotation.EulerAngles.Z, nitroAmount / 100f));
            return;
        }
        arrowRoot.Rotation = Quaternion.Lerp(arrowRoot.Rotation, nitroRotation.Rotation, Swing);
    }
}
