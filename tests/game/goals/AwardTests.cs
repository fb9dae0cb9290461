using Engine;
using Xunit;

namespace Game.Tests;

public class AwardTests : RaceTest
{
    /// <summary>A statistic beyond three needs pays three awards, however they are claimed.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EveryAwardPaysOnce(bool atOnce)
    {
        PlayerDataController.tapCount.Value = 15_000;
        OpenRace();
        AchievmentPaneController pane = GUIController.instance.achievmentsPane;
        AchievmentItem taps = pane.items[(int)AchievmentType.Tap];
        BigNumber before = PlayerAmountController.Instance.PremiumAmount;
        Assert.Equal(30, taps.achieType.Waiting());
        for (int i = 0; i < 5; i++)
        {
            if (atOnce)
                pane.CollectAll();
            else
                taps.Click();
        }
        Assert.Equal(before + 30, PlayerAmountController.Instance.PremiumAmount);
        Assert.Equal(3, AchievmentManager.Instance.GetLevelsSum());
        Assert.False(taps.achieType.CanUpgrade());
        RestartApp(crash: true);
        Assert.Equal(3, AchievmentManager.Instance.GetLevelsSum());
    }

    [Fact]
    public void AwardsMakeTheCarStronger()
    {
        PlayerDataController.tapCount.Value = 1_000;
        OpenRace();
        SetStrength(1000);
        BigNumber before = PlayerGearScoreController.GetTotalGearScore();
        GUIController.instance.achievmentsPane.CollectAll();
        Assert.Equal(before.GetValue() * 1.01, PlayerGearScoreController.GetTotalGearScore().GetValue(), 3);
    }

    /// <summary>Nitro is kept in seconds and asked for in minutes; leagues count from the first completed one.</summary>
    [Fact]
    public void NeedsAreInTheUnitThatTheTextNames()
    {
        OpenRace();
        var nitro = new NitroAchievment();
        PlayerDataController.NitroTimeCount = 60f;
        Assert.Equal(0.5f, nitro.GetProgress());
        PlayerDataController.NitroTimeCount = 120f;
        Assert.True(nitro.CanUpgrade());

        var leagues = new GrandPrixAchievment();
        StagesDataController.SaveCurrentStageNumber(50);
        Assert.Equal(0f, leagues.GetProgress());
        StagesDataController.SaveCurrentStageNumber(51);
        Assert.Equal(1f, leagues.GetProgress());
        StagesDataController.SaveCurrentStageNumber(1);
        Assert.Equal(1f, leagues.GetProgress());
    }

    /// <summary>Cash is there to be spent, and an ascend takes the parts: neither takes an award that was earned.</summary>
    [Fact]
    public void WhatWasEarnedWaitsToBeClaimed()
    {
        OpenRace();
        PlayerAmountController.Instance.SoftAmount = 1.2e7;
        SetStrength(2e5);
        Headless.Frames(2);
        PlayerAmountController.Instance.SoftAmount = 300;
        SetStrength(10);
        RestartApp();
        AchievmentPaneController pane = GUIController.instance.achievmentsPane;
        BigNumber before = PlayerAmountController.Instance.PremiumAmount;
        pane.items[(int)AchievmentType.CollectSoft].Click();
        pane.items[(int)AchievmentType.Performance].Click();
        Assert.Equal(before + 10, PlayerAmountController.Instance.PremiumAmount);
        // Every row can be won.
        Assert.Equal((13, 130), (pane.items.Count, AchievmentManager.Instance.GetMaxLevelSum()));
    }
}
