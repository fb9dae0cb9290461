/*
 * Drives the player's car forward on each step, by speed times the smoothed frame time, and writes
 * the result to the Transform cached at creation.
 */
using System.Numerics;
using Engine;
using Quorvi;

/// <summary>The player's car; it drives straight on as yet.</summary>
public sealed class PlayerCarController : CarController
{
    public Car car = null!;

    public static PlayerCarController? instance => World.One<PlayerCarController>();

    public void SpawnCar(Color color, int index)
    {
    }

    public void TrackNewOpponent(OpponentController opponent, float timeToDefeat)
    {
    }

    public bool IsTrophyOnLeft() => false;

    /// <summary>
    /// Widens the zone to take in both road edges and never narrows it: (-1, 2) with edges -3 and 1
    /// gives (-3, 2).
    /// </summary>
    public Vector2 GrowRestriction(Vector2 zone) => new(
        System.MathF.Min(zone.X, overtakeSystem.GetLeftRoadPos()),
        System.MathF.Max(zone.Y, overtakeSystem.GetRightRoadPos()));

    protected override void OnCreated() => tr = Transform;

    protected override void OnStep()
    {
        desiredPosition = MoveForward(speed * TimeSmoother.instance.SmoothDeltaTime());
        tr.LocalPosition = desiredPosition;
    }
}
