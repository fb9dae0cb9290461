using System.Numerics;
using Engine;

/// <summary>Moves an effect with the race camera: 9 metres in front of it and at the height of the road, plus an offset.</summary>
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
