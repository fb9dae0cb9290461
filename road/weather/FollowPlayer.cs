using System.Numerics;
using Engine;

/// <summary>Keeps an effect in front of the race camera. The effect doesn't follow the camera's height.</summary>
[StepOrder(-45)]
public sealed class FollowPlayer : Component
{
    public Vector3 offset;

    protected override void OnStep()
    {
        if (MainCam.GetCameraTransform() is { } camera)
            Transform.Position = new Vector3(camera.Position.X, 0f, camera.Position.Z + 9f) + offset;
    }
}
