using System;
using Engine;
using Quorvi;

/// <summary>The point that the camera follows. In a boss fight this point moves towards the boss, so that both cars are in the picture.</summary>
[StepOrder(-90)]
public sealed class FollowedPoint : Component
{
    private const float BossShare = 0.28f;

    /// <summary>How fast the point moves towards the boss, in metres per second for each metre that is still left.</summary>
    private const float LeanRate = 2f;

    /// <summary>The share of the picture at either side that the boss should stay out of.</summary>
    private const float Margin = 0.12f;

    /// <summary>How fast the point follows a boss who gets into the <see cref="Margin"/>, in metres per second for each picture width.</summary>
    private const float PushRate = 40f;

    public Transform lane = null!;
    public float share = 1f;

    private float lean;

    protected override void OnStep()
    {
        float own = lane.LocalPosition.X;
        OpponentController? boss = GameController.isBossBattle ? PlayerCarController.instance.currentOpponent : null;
        float wanted = Life.Alive(boss) && !boss.lose ? (boss.GetRoadPosition().X - own) * BossShare : 0f;
        float seconds = TimeSmoother.instance.SmoothDeltaTime();
        // When the boss's car comes close to the camera, it could slide out of the picture.
        float outside = Life.Alive(boss) && !boss.lose ? Outside(boss) : 0f;
        if (outside * wanted > 0f)
            lean += outside * seconds * PushRate;
        else if (MathF.Abs(wanted) >= MathF.Abs(lean) || wanted * lean <= 0f)
            lean += (wanted - lean) * MathF.Min(seconds * LeanRate, 1f);
        Transform.LocalPosition = Transform.LocalPosition with { X = (own * share) + lean };
    }

    private static float Outside(OpponentController boss)
    {
        if (MainCam.GetCamera() is not { } camera || boss.carParent is not { } car)
            return 0f;
        float x = camera.WorldToScreen(car.Position).X / Screen.Width;
        return x - Math.Clamp(x, Margin, 1f - Margin);
    }
}
