using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>What the crew changes in the race itself.</summary>
public class CrewAtWorkTests : RaceTest
{
    [Fact]
    public void AMemberWhoBuysTimeDoesSoOnceForEachBoss()
    {
        AscendManager.Init();
        AscendManager.AddAscend(AscendType.BossTime);
        SeeBoss(31f);
        SeeBoss(31f);
    }

    [Fact]
    public void AMemberWhoShortensStagesLeavesTheBossAndTheWayThatWasDriven()
    {
        AscendManager.Init();
        AscendManager.AddAscend(AscendType.LessStages);
        int left = Stage.Size + (int)AscendManager.GetAscendBonus(AscendType.LessStages);
        Assert.InRange(left, 7, Stage.Size - 1);
        OpenRace();
        Assert.Equal((left, true), (Queue.Count + (Race.maxOpponents - Race.spawnedOpponent), StagesManager.LoadCurrentStage().opponents[^1].IsBoss));
        SetStrength(1e6);
        RunUntil(static () => InFront.numberInStage == 6, 20);
        SetStrength(1e-6);
        Headless.Run(2);
        RestartApp();
        Assert.Equal(6, InFront.numberInStage);
        SetStrength(1e6);
        RunUntil(static () => StageNumber == 2, 40);
        Assert.Equal("", Log.LastError);
    }

    /// <summary>He may come aboard when more of the stage is driven than he leaves: nobody starts the game in the middle of a boss fight.</summary>
    [Fact]
    public void AStageThatHasBecomeTooShortBeginsBeforeItsBoss()
    {
        OpenRace();
        SetStrength(1e6);
        RunUntil(static () => InFront.numberInStage == 19, 40);
        SetStrength(1e-6);
        AscendManager.AddAscend(AscendType.LessStages);
        RestartApp();
        Assert.Equal((GameModeEnum.Farming, false), (GameManager.gameModeEnum, InFront.IsBoss));
    }

    private static void SeeBoss(float seconds)
    {
        if (World.One<GameController>() == null)
            OpenRace();
        OpponentsController.Instance.ClearOpponents();
        GameManager.BossBattle();
        Headless.Frames(2);
        Assert.True(InFront.IsBoss);
        Assert.Equal(seconds, InFront.timeLimit, 0.01f);
    }
}
