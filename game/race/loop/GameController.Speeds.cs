using System;
using System.Collections.Generic;
using Quorvi;

/// <summary>The speeds of the cars. They are chosen so that the player reaches each opponent when it has no strength left.</summary>
public sealed partial class GameController
{
    /// <summary>The most seconds that a beaten car rolls on. It is removed sooner if it stands still.</summary>
    private const float RollOutTime = 4f;

    /// <summary>How fast the cars change to their new speeds after an overtake. The change takes 1 second divided by this number.</summary>
    private const float DiffFading = 1.5f;

    /// <summary>The highest speed at which a gap closes, however little time there is.</summary>
    private const float FastestClosing = 1000f;

    public float opponentCarSpeed;
    public float playerCarSpeed;

    private float maxPlayerSpeed;
    private float distanceToPlayerReal;
    private BigNumber lastClampedGS;
    private float startSpeedDiff;
    private float newSpeedDiff;
    private float smoothDiffChangeTimer;

    public float GetMaxPlayerSpeed() => maxPlayerSpeed;

    public void UpdateOpponents()
    {
        if (currentOpponent == null)
            return;
        UpdateSpeed(force: false);
        RefreshCarsSpeed();
    }

    /// <summary>Computes the speeds again if the player's strength has changed, or in any case if forced.</summary>
    public void UpdateSpeed(bool force)
    {
        BigNumber strength = PlayerGearScoreController.GetTotalGearScoreClamped(currentOpponent!.opponent.gearScore);
        if (strength.Equals(lastClampedGS) && !force)
            return;
        lastClampedGS = strength;
        timeToDefeat = (float)(currentOpponent._gearScore / strength);
        distanceToPlayerReal = currentOpponent.DistanceToPlayer;
        // The gap must take at least a frame to close. Otherwise the whole queue would jump behind the player.
        (opponentCarSpeed, playerCarSpeed) = SpeedsToClose(distanceToPlayerReal, MathF.Max(timeToDefeat, TimeSmoother.UsualFrame), carsSpeed);
        // A change that is still going on leads to the old speeds, so begin it again.
        if (smoothDiffChangeTimer > 0f)
            BeginChange(playerCarSpeed);
    }

    /// <summary>Sets the speeds of the cars. All opponents of the queue are equally fast.</summary>
    public void RefreshCarsSpeed()
    {
        float passed = TimeSmoother.instance.SmoothDeltaTime();
        if (smoothDiffChangeTimer > 0f)
            newSpeedDiff = startSpeedDiff * Math.Clamp(diffCurve.Evaluate(smoothDiffChangeTimer), 0f, 1f);
        List<OpponentController> cars = OpponentsController.Instance.opponents;
        if (cars.Count > 0)
        {
            float wanted = playerCarSpeed + newSpeedDiff;
            if (playerCar != null && wanted <= maxPlayerSpeed && distanceToPlayerReal > playerCar.speed * passed)
                playerCar.speed = wanted;
            cars[0].speed = opponentCarSpeed + newSpeedDiff;
        }
        for (int i = 1; i < cars.Count; i++)
            cars[i].speed = cars[i - 1].speed;
        if (smoothDiffChangeTimer <= 0f)
            return;
        smoothDiffChangeTimer -= DiffFading * passed;
        if (smoothDiffChangeTimer < 0f)
            newSpeedDiff = smoothDiffChangeTimer = 0f;
    }

    /// <summary>Starts the gradual change to the speeds for the new opponent.</summary>
    public void CalculateSpeedDiff()
    {
        if (playerCar == null)
            return;
        BigNumber strength = PlayerGearScoreController.GetTotalGearScoreClamped(currentOpponent!.opponent.gearScore);
        (_, float target) = SpeedsToClose(
            currentOpponent.DistanceToPlayer, (float)(currentOpponent._gearScore / strength), carsSpeed);
        BeginChange(target);
    }

    /// <summary>
    /// The speeds at which a gap closes in this time. The player gets faster only if the opponent is already at
    /// <see cref="minimalOpponentSpeed"/>.
    /// </summary>
    internal static (float Opponent, float Player) SpeedsToClose(float gap, float seconds, float carsSpeed)
    {
        float closing = seconds > 0f ? MathF.Min(gap / seconds, FastestClosing) : FastestClosing;
        float opponent = carsSpeed - closing;
        return opponent >= minimalOpponentSpeed
            ? (opponent, carsSpeed)
            : (minimalOpponentSpeed, carsSpeed + minimalOpponentSpeed - opponent);
    }

    private void BeginChange(float target)
    {
        smoothDiffChangeTimer = 1f;
        startSpeedDiff = newSpeedDiff = playerCar!.speed - target;
    }
}
