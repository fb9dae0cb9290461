/*
 * Checks how opponents are numbered over the stages, which bosses appear, and how the place in the
 * race is saved and read back. Stages have 20 opponents, and one id counts through them, so the
 * tests move between an id and a pair of stage and number. The constructor prepares the saved
 * settings before the stages, and no race is opened.
 */
using System.Linq;
using Xunit;

namespace Game.Tests;

public class StagesTests : GameTest
{
    public StagesTests()
    {
        PlayerPrefsController.Init();
        StagesManager.Init();
    }

    /// <summary>
    /// The id is (stage - 1) * 20 + number: 40 is number 20 of stage 2, its boss, and 41 starts
    /// stage 3.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1, OpponentType.Normal)]
    [InlineData(40, 2, 20, OpponentType.Boss)]
    [InlineData(41, 3, 1, OpponentType.Normal)]
    public void OpponentsAreNumberedOverAllStages(int id, int stage, int number, OpponentType type)
    {
        Opponent opponent = StagesDataController.LoadOpponent(id);
        Assert.Equal((id, stage, number, type), (opponent.id, opponent.stageNumber, opponent.numberInStage, opponent.type));
    }

    /// <summary>A boss car that isn't used in any stage would never appear in the game.</summary>
    [Fact]
    public void AllBossCarsAppearAndARepeatedOneHasAnotherPaint()
    {
        CarShape[] cars = CarShapes.Of("boss");
        (string Car, int Paint)[] met = [.. Enumerable.Range(0, StagesDataController.GetStagesCount()).Select(BossCarContainer.GetInstance().GetBoss).Select(boss =>
            (cars[boss.modelIndex].Name, boss.colorIndex % cars[boss.modelIndex].Paints.Length))];
        Assert.Equal(cars.Length, met.DistinctBy(static boss => boss.Car).Count());
        // GroupBy keeps the order of the stages, and Skip(1).Zip pairs each meeting with the one
        // before it. So only neighbouring meetings with the same car must differ in paint; the
        // first and the third may be alike.
        Assert.All(met.GroupBy(static boss => boss.Car), static car => Assert.All(car.Skip(1).Zip(car), static pair => Assert.NotEqual(pair.First.Paint, pair.Second.Paint)));
    }

    /// <summary>A damaged save may hold any number.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(int.MinValue)]
    public void ANumberBelowTheFirstStageLeadsToTheFirstStage(int saved)
    {
        StagesManager.SetStageNumber(saved);
        StagesDataController.SaveCurrentOpponentID(saved);
        Assert.Equal((1, 1), (StagesManager.LoadCurrentStage().stageNumber, StagesManager.LoadCurrentOpponent().id));
    }

    [Fact]
    public void BeyondTheLastStageTheRaceRepeatsIt()
    {
        int last = StagesDataController.GetStagesCount();
        Assert.Equal(last, StagesManager.LoadStage(last + 1).stageNumber);
        // An id 30 past the end leads to number 19 of the last stage, the one before its boss.
        Assert.Equal((last * 20) - 1, StagesDataController.LoadOpponent((last * 20) + 30).id);
    }

    [Fact]
    public void ReadersGetCopiesWithTheStrengthThatTheRemoteConfigurationGives()
    {
        BigNumber strength = StagesManager.LoadStage(1).opponents[4].gearScore;
        // Write into one loaded stage and load it again: the change must not reach the next
        // reader.
        StagesManager.LoadStage(1).opponents[4].gearScore = 1;
        Assert.Equal(strength, StagesManager.LoadStage(1).opponents[4].gearScore);
        FirebaseRemoteHelper.gsMultipliersData = new GsMultipliersData
        {
            multipliers = [new() { f = 5, t = 6, m = 2f }, new() { f = 6, t = 9, m = 3f }],
        };
        double[] factors = [.. StagesManager.LoadStage(1).opponents
            .Zip(StagesDataController.stagesData!.stages[0].opponents, (now, written) => (now.gearScore / written.gearScore).GetValue())];
        // The slice holds numbers 4 to 10. Both ends of a range count, and number 6, which is in
        // both ranges, gets the factor 2 of the first one, neither 3 nor 6.
        Assert.Equal([1, 2, 2, 3, 3, 3, 1], factors[3..10].Select(f => System.Math.Round(f, 6)));
    }

    [Fact]
    public void TheSaveHasThePlaceInTheStageAndTheProgressOfBossesOnly()
    {
        Assert.Null(StagesManager.GetLastDefeatedOpponent());
        Opponent before = StagesDataController.LoadOpponent(19);
        Opponent boss = StagesDataController.LoadOpponent(20);
        StagesManager.SaveOpponentProgress(before, 0.4f);
        StagesManager.SaveOpponentProgress(boss, 0.4f);
        // An ordinary opponent's 0.4 isn't kept and reads as the full 1.
        Assert.Equal((1f, 0.4f), (StagesManager.LoadOpponentProgress(before), StagesManager.LoadOpponentProgress(boss)));
        StagesManager.OpponentDefeted(before);
        // The number in the stage is 0 for the boss here, as 20 % 20 is 0, while
        // Opponent.numberInStage is 20.
        Assert.Equal((20, 0), (StagesDataController.LoadCurrentOpponentID(), StagesDataController.LoadCurrentOpponentNumber()));
        StagesManager.OpponentDefeted(boss);
        Assert.Equal((21, 1, 1f), (StagesDataController.LoadCurrentOpponentID(), StagesDataController.LoadCurrentOpponentNumber(), StagesManager.LoadOpponentProgress(boss)));
        Assert.Equal(20, StagesManager.GetLastDefeatedOpponent()!.id);
        StagesManager.Reset(3, 5);
        // Stage 3 and number 5 make the id 2 * 20 + 5 = 45.
        Assert.Equal((3, 45), (StagesDataController.LoadCurrentStageNumber(), StagesDataController.LoadCurrentOpponentID()));
    }
}
