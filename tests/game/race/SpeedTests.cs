/*
 * Checks that the player's car is beside an opponent's at the moment of overtaking, and that
 * extreme strengths or times give no unusable speeds. The race tests open a race first, set a
 * strength and let game time run until Race.currentOpponent changes, which is taken as the moment
 * of overtaking. Places are compared along Z, so a difference near 0 means that the cars are
 * level.
 */
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The speeds of the cars, which must make an overtake look real.</summary>
public class SpeedTests : RaceTest
{
    [Fact]
    public void ThePlayerIsLevelWithEachOpponentAtTheMomentOfOvertaking()
    {
        OpenRace();
        SetStrength(3);
        for (int overtake = 0; overtake < 15; overtake++)
        {
            // Keep the car before time runs, because Race.currentOpponent is already the next one
            // when the places are compared.
            OpponentController car = Race.currentOpponent!;
            RunUntil(() => Race.currentOpponent != car, 20);
            Assert.InRange(car.tr.Position.Z - Race.playerCar!.tr.Position.Z, -1.5f, 1.5f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterQuickOvertakesThePlayerIsLevelWithAStrongerOpponentToo(bool isBossCalled)
    {
        OpenRace();
        for (int level = 0; level < 10; level++)
            CardManager.Instance.AddMythicLevel(MythicBonus.enemy_time);
        if (isBossCalled)
            ProgressBarController.instance.QuitBossBattle();
        SetStrength(1e9);
        for (int overtake = 0; overtake < 5; overtake++)
        {
            OpponentController beaten = Race.currentOpponent!;
            RunUntil(() => Race.currentOpponent != beaten, 20);
        }
        // The speeds are still changing from those of the last overtake to those of the next.
        Headless.Run(0.1);
        if (isBossCalled)
            ProgressBarController.instance.InitBossBattle();
        // The player now has a third of the strength of the car in front, so the slow overtake
        // starts from the speeds of the quick ones.
        SetStrength(InFront.gearScore / 3);

        OpponentController car = Race.currentOpponent!;
        RunUntil(() => Race.currentOpponent != car, 20);

        Assert.Equal(isBossCalled, car.opponent.IsBoss);
        Assert.InRange(car.tr.Position.Z - Race.playerCar!.tr.Position.Z, -1.5f, 1.5f);
        Assert.Equal(Race.carsSpeed, Race.playerCar.speed);
    }

    /// <summary>
    /// The speeds differ by gap / seconds: 15 / 3 = 5 gives 35 against 40. For 0.25 seconds the
    /// difference is 60, and as the opponent gets no less than 10 here, the player gets 70. Zero,
    /// negative and NaN times give a difference of 1000, an infinite time gives none.
    /// </summary>
    [Theory]
    [InlineData(15f, 3f, 35f, 40f)]
    [InlineData(15f, 0.25f, 10f, 70f)]
    [InlineData(15f, 0f, 10f, 1010f)]
    [InlineData(15f, -1f, 10f, 1010f)]
    [InlineData(15f, float.NaN, 10f, 1010f)]
    [InlineData(15f, float.PositiveInfinity, 40f, 40f)]
    public void SpeedsAreNeverInfinite(float gap, float seconds, float opponent, float player) =>
        Assert.Equal((opponent, player), GameController.SpeedsToClose(gap, seconds, 40f));

    [Fact]
    public void AnOpponentWithoutStrengthCausesNoWrongSpeeds()
    {
        OpenRace();
        foreach (double strength in new[] { 0.0, -5.0 })
        {
            Race.currentOpponent!._gearScore = strength;
            Race.UpdateSpeed(force: true);
            Race.CalculateSpeedDiff();
            Headless.Run(2);
            // NaN fails this check too, since .NET orders it below 0.
            foreach (OpponentController car in Queue)
                Assert.InRange(car.speed, 0f, 100f);
            Assert.InRange(Race.playerCar!.speed, 0f, 100f);
        }
    }

    [Fact]
    public void MovingTheWorldBackChangesNoDistance()
    {
        OpenRace();
        SetStrength(1e6);
        RunUntil(() => OpponentsController.Instance.coasting.Count > 0, 10);
        OpponentController rollingOut = OpponentsController.Instance.coasting[0];
        float player = Race.playerCar!.tr.Position.Z;
        float toFirst = Queue[0].tr.Position.Z - player;
        float toLast = rollingOut.tr.Position.Z - player;
        Race.Reset(300f);
        // The cars drive on during this frame, hence the tolerance of 1.
        Headless.Frames(1);
        player = Race.playerCar.tr.Position.Z;
        Assert.InRange(Queue[0].tr.Position.Z - player, toFirst - 1f, toFirst + 1f);
        Assert.InRange(rollingOut.tr.Position.Z - player, toLast - 1f, toLast + 1f);
    }
}
