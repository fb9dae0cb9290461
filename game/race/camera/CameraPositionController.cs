using System;
using System.Numerics;
using Engine;

namespace Quorvi;

/// <summary>Keeps the camera behind the car. The car's speed decides how much the camera follows <see cref="CameraController.targetFast"/>.</summary>
public sealed class CameraPositionController : CameraController
{
    /// <summary>The way from the followed point to the camera. Its z also contains how far taps have pulled the camera back.</summary>
    public Vector3 distance;
    public Vector3 distanceDamping;
    public PlayerCarController? carController;
    public Vector3 targetPos;

    /// <summary>0 at the usual speed, 1 at <see cref="GameController.GetMaxPlayerSpeed"/>. Smoothed.</summary>
    public float speedNormalized;
    public float damp = 0.2f;

    public override void Interpolate()
    {
        if (!Life.Alive(target))
            return;
        UpdateSpeed();
        targetPos = Vector3.Lerp(target.Position, (targetFast ?? target).Position, Math.Clamp(speedNormalized, 0f, 1f));
        float passed = TimeSmoother.instance.SmoothDeltaTime();
        Vector3 from = Mount.Position;
        Vector3 to = targetPos + distance;
        Mount.Position = new Vector3(
            Follow(from.X, to.X, distanceDamping.X * passed, distanceDamping.X),
            Follow(from.Y, to.Y, distanceDamping.Y * passed, distanceDamping.Y),
            Follow(from.Z, to.Z, distanceDamping.Z * passed, distanceDamping.Z));
    }

    public void ForceChange()
    {
        if (Life.Alive(target))
            Mount.Position = new Vector3(target.Position.X + distance.X, targetPos.Y + distance.Y, targetPos.Z + distance.Z);
    }

    private static float Follow(float from, float to, float share, float damping) =>
        damping == 0f ? to : from + ((to - from) * Math.Clamp(share, 0f, 1f));

    private void UpdateSpeed()
    {
        GameController race = GameController.Instance;
        float span = race.GetMaxPlayerSpeed() - race.carsSpeed;
        if (!Life.Alive(carController) || span == 0f)
            return;
        speedNormalized += (((carController.speed - race.carsSpeed) / span) - speedNormalized) * damp;
    }
}
