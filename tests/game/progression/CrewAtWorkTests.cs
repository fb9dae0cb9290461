/*
 * Plays whole pieces of a race with crew members in it: boss fights, a new run, shortened stages
 * and restarts of the app. SetStrength steers the tests: a huge value wins quickly up to a wanted
 * car, then a tiny one holds that place while something is checked or restarted. Whether a member
 * joins before or after OpenRace matters, because some tests need a stage that is short from the
 * start and others one that shrinks while it is driven.
 */
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>What the crew changes in the race itself.</summary>
public class CrewAtWorkTests : RaceTest
{
    [Fact]
    public void AMemberWhoAddsTimeForBossesAddsItOncePerBoss()
    {
        AscendManager.Init();
        AscendManager.AddAscend(AscendType.BossTime);
        OpenRace();
        // The loaded stage has the boss's time without the crew's seconds, so they are added here.
        float seconds = StagesManager.LoadCurrentStage().opponents[^1].timeLimit + AscendUpgradeContainer.Instance.GetUpgradeBonusValue((int)AscendType.BossTime, 1);
        SeeBoss(seconds);
        // The second fight must have the same limit. With 30 seconds and a bonus of 5, that is 35
        // again and not 40.
        SeeBoss(seconds);
    }

    [Fact]
    public void AMemberAddsToTheFirstCashAndTicketsOfTheNextRun()
    {
        OpenRace();
        // Level 1 gets easy numbers. The new run must start with exactly 3 more cash and tickets;
        // the 0.6 of extra cash must not raise the first cash, and the premium currency stays as
        // it is.
        AscendUpgradeContainer.Instance.GetUpgrades()[(int)AscendType.maxCritNitro - 1].levelData[0] = new AscendUpgradeLevelData(upgradeCost: 0, bonusValue: 3f, bonusGold: 0.6f);
        AscendManager.AddAscend(AscendType.maxCritNitro);
        AscendManager.ASCEND_RESET();
        PlayerAmountController wallet = PlayerAmountController.Instance;
        StartParametersContainer start = StartParametersContainer.GetInstance();
        Assert.Equal((start.GetStartSoftCurrencyData() + 3, start.GetStartCollectCurrencyData() + 3, start.GetStartPremiumCurrencyData()), (wallet.SoftAmount, wallet.CollectAmount, wallet.PremiumAmount));
    }

    [Fact]
    public void AMemberWhoShortensStagesKeepsTheBossAndThePlaceInTheStage()
    {
        AscendManager.Init();
        AscendManager.AddAscend(AscendType.LessStages);
        // The bonus is negative, so adding it shortens the stage. The cast drops parts of a car.
        int left = Stage.Size + (int)AscendManager.GetAscendBonus(AscendType.LessStages);
        // At least 7 cars are needed, because the test stops at car 6, which must come before the
        // boss.
        Assert.InRange(left, 7, Stage.Size - 1);
        OpenRace();
        // Cars on the road plus those still to be spawned make up the whole stage.
        Assert.Equal((left, true), (Queue.Count + (Race.maxOpponents - Race.spawnedOpponent), StagesManager.LoadCurrentStage().opponents[^1].IsBoss));
        Assert.Equal(left, ProgressBarController.instance.stageProgress.Count);
        SetStrength(1e6);
        RunUntil(static () => InFront.numberInStage == 6, 20);
        SetStrength(1e-6);
        Headless.Run(2);
        RestartApp();
        Assert.Equal(6, InFront.numberInStage);
        SetStrength(1e6);
        RunUntil(static () => StageNumber == 2, 40);
        SetStrength(1e-6);
        Headless.Run(2);
        // The second stage must be shortened as well, not just the one that was loaded at the
        // start.
        Assert.Equal(left, ProgressBarController.instance.stageProgress.Count);
        Assert.Equal("", Log.LastError);
    }

    /// <summary>The player has already passed the end of the shortened stage. The next start must not begin in a boss fight.</summary>
    [Fact]
    public void AStageThatHasBecomeTooShortBeginsBeforeItsBoss()
    {
        OpenRace();
        SetStrength(1e6);
        RunUntil(static () => InFront.numberInStage == 19, 40);
        SetStrength(1e-6);
        // Joins at car 19, when the full stage is nearly over. With one car less, number 19 would
        // already be the boss.
        AscendManager.AddAscend(AscendType.LessStages);
        RestartApp();
        Assert.Equal((GameModeEnum.Farming, false), (GameManager.gameModeEnum, InFront.IsBoss));
    }

    /// <summary>While a boss is too strong, the player may train the crew member who shortens stages.</summary>
    [Fact]
    public void ALostBossCanStillBeFoughtAfterItsStageHasBecomeShorter()
    {
        AscendManager.Init();
        AscendManager.AddAscend(AscendType.LessStages);
        int before = (int)AscendManager.GetAscendBonus(AscendType.LessStages);
        // Finds the first level that takes off one whole car more, for example -2 after -1. The
        // casts matter, since levels between them may change just the fraction. The range covers
        // level 2 up to the top.
        int level = Enumerable.Range(2, AscendManager.GetMaxLevel((int)AscendType.LessStages) - 1).First(higher => (int)AscendManager.GetAscendBonus((int)AscendType.LessStages, higher) == before - 1);
        OpenRace();
        SetStrength(1e6);
        RunUntil(static () => InFront.IsBoss, 40);
        ProgressBarController.instance.QuitBossBattle();
        AscendManager.SetAscendUpgradeLv((int)AscendType.LessStages, level);
        SetStrength(1e-6);
        RestartApp();
        // The second round shows that the fight can be chosen again after it was quit, not just
        // once after the restart.
        for (int fight = 0; fight < 2; fight++)
        {
            Headless.Run(2);
            Assert.Equal((GameModeEnum.Farming, false), (GameManager.gameModeEnum, GameController.isBossBattle));
            Finger.TapOn("BossBattle");
            Headless.Run(2);
            Assert.True(InFront.IsBoss);
            Finger.TapOn("QuitBoss");
        }
    }

    private static void SeeBoss(float seconds)
    {
        // The road is cleared first, so that the car in front afterwards is the new boss and not
        // one left from before.
        OpponentsController.Instance.ClearOpponents();
        GameManager.BossBattle();
        Headless.Frames(2);
        Assert.True(InFront.IsBoss);
        Assert.Equal(seconds, InFront.timeLimit, 0.01f);
    }
}
