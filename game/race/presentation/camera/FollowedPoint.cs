using Engine;

/// <summary>A point that goes along with part of a car's way across the road.</summary>
[StepOrder(-90)]
public sealed class FollowedPoint : Component
{
    public Transform lane = null!;
    public float share = 1f;

    protected override void OnStep() => Transform.LocalPosition = Transform.LocalPosition with { X = lane.LocalPosition.X * share };
}
