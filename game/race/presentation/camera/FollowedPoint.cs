using System;
using Engine;
using Quorvi;

/// <summary>A point that goes along with part of the player's way across the road, and leans to the boss in a fight, so that both are in the picture.</summary>
[StepOrder(-90)]
public sealed class FollowedPoint : Component
{
    private const float BossShare = 0.28f;

    /// <summary>How much of its way the lean makes in a second.</summary>
    private const float LeanRate = 2f;

    public Transform lane = null!;
    public float share = 1f;

    private float lean;

    protected override void OnStep()
    {
        float own = lane.LocalPosition.X;
        OpponentController? boss = GameController.isBossBattle ? PlayerCarController.instance.currentOpponent : null;
        float wanted = Life.Alive(boss) && !boss.lose ? (boss.GetRoadPosition().X - own) * BossShare : 0f;
        lean += (wanted - lean) * MathF.Min(TimeSmoother.instance.SmoothDeltaTime() * LeanRate, 1f);
        Transform.LocalPosition = Transform.LocalPosition with { X = (own * share) + lean };
    }
}
