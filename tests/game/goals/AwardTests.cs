/*
 * Checks how statistics turn into awards, and how awards are claimed and paid. A test sets a
 * statistic or a table row, lets the game notice it, and claims through the pane or its items. It
 * then compares the diamonds and the number of claimed levels. Restarts in between show what has
 * to be saved: claimed levels, and awards that were earned but not yet claimed.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

public class AwardTests : RaceTest
{
    /// <summary>
    /// A statistic that has reached the third award pays all three, whether the player claims them together or one by one.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EveryAwardPaysOnce(bool atOnce)
    {
        List<AchievmentData> cups = AchievmentsContainer.Instance.achievments[(int)AchievmentType.Tap].levels;
        double prizes = cups.Take(3).Sum(static cup => cup.reward.GetValue());
        // Exactly the amount of the third award, so the limit itself must count as reached.
        PlayerDataController.tapCount.Value = (int)cups[2].amountReq.GetValue();
        OpenRace();
        AchievmentPaneController pane = GUIController.instance.achievmentsPane;
        AchievmentItem taps = pane.items[(int)AchievmentType.Tap];
        BigNumber before = PlayerAmountController.Instance.PremiumAmount;
        Assert.Equal(prizes, taps.achieType.Waiting());
        // One CollectAll or three clicks would do. The remaining rounds must pay nothing.
        for (int i = 0; i < 5; i++)
        {
            if (atOnce)
                pane.CollectAll();
            else
                taps.Click();
        }
        Assert.Equal(before + prizes, PlayerAmountController.Instance.PremiumAmount);
        Assert.Equal(3, AchievmentManager.Instance.GetLevelsSum());
        Assert.False(taps.achieType.CanUpgrade());
        // Claimed levels have to survive a crash too, or the same awards could be claimed again.
        RestartApp(crash: true);
        Assert.Equal(3, AchievmentManager.Instance.GetLevelsSum());
    }

    [Fact]
    public void AwardsMakeTheCarStronger()
    {
        PlayerDataController.tapCount.Value = (int)AchievmentsContainer.Instance.GetAmountReq((int)AchievmentType.Tap, 0).GetValue();
        OpenRace();
        SetStrength(1000);
        BigNumber before = PlayerGearScoreController.GetTotalGearScore();
        GUIController.instance.achievmentsPane.CollectAll();
        // Just one award is claimed here, so the bonus is added once to the factor of 1.
        Assert.Equal(before.GetValue() * (1 + StartParametersContainer.GetInstance().AchievementPreformancebonus()), PlayerGearScoreController.GetTotalGearScore().GetValue(), 3);
    }

    /// <summary>Nitro is saved in seconds, but awards ask for minutes. A league counts once it is completed.</summary>
    [Fact]
    public void AwardsCountInTheUnitThatTheirTextNames()
    {
        OpenRace();
        // The rows get small fixed amounts, so that the expected progress does not depend on the
        // table: 60 seconds are 1 of 2 minutes, or 0.5.
        AchievmentsContainer.Instance.achievments[(int)AchievmentType.Nitro].levels[0] = new AchievmentData("", amountReq: 2, reward: 5);
        AchievmentsContainer.Instance.achievments[(int)AchievmentType.GrandPrix].levels[0] = new AchievmentData("", amountReq: 1, reward: 5);
        var nitro = new NitroAchievment();
        PlayerDataController.NitroTimeCount = 60f;
        Assert.Equal(0.5f, nitro.GetProgress());
        PlayerDataController.NitroTimeCount = 120f;
        Assert.True(nitro.CanUpgrade());

        var leagues = new GrandPrixAchievment();
        StagesDataController.SaveCurrentStageNumber(50);
        Assert.Equal(0f, leagues.GetProgress());
        // Stage 50 still belongs to the first league. Only reaching 51 completes it.
        StagesDataController.SaveCurrentStageNumber(51);
        Assert.Equal(1f, leagues.GetProgress());
        StagesDataController.SaveCurrentStageNumber(1);
        // Going back to stage 1 must not take away a league that was completed.
        Assert.Equal(1f, leagues.GetProgress());
    }

    /// <summary>The player spends cash, and an ascend removes the parts. An award that was earned before stays.</summary>
    [Fact]
    public void AnEarnedAwardWaitsToBeClaimed()
    {
        OpenRace();
        AchievmentsContainer table = AchievmentsContainer.Instance;
        PlayerAmountController.Instance.SoftAmount = table.GetAmountReq((int)AchievmentType.CollectSoft, 0) * 1.2;
        SetStrength(table.GetAmountReq((int)AchievmentType.Performance, 0) * 2);
        // The game needs frames to notice both amounts while they are high. Without them the
        // values would drop again unseen.
        Headless.Frames(2);
        PlayerAmountController.Instance.SoftAmount = 300;
        SetStrength(10);
        RestartApp();
        AchievmentPaneController pane = GUIController.instance.achievmentsPane;
        // Read after the restart, so that only the two claims can make the difference.
        BigNumber before = PlayerAmountController.Instance.PremiumAmount;
        pane.items[(int)AchievmentType.CollectSoft].Click();
        pane.items[(int)AchievmentType.Performance].Click();
        BigNumber prizes = table.GetReward((int)AchievmentType.CollectSoft, 0) + table.GetReward((int)AchievmentType.Performance, 0);
        // Both statistics are now far below what the awards ask for, so payment depends on the
        // earned state that was saved.
        Assert.Equal(before + prizes, PlayerAmountController.Instance.PremiumAmount);
        // The sum counts the awards of every row.
        Assert.Equal((13, 130), (pane.items.Count, AchievmentManager.Instance.GetMaxLevelSum()));
    }
}
