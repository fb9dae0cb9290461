/*
 * Compares the cash and tickets that the game pays with the amounts it shows or promises. Most
 * tests open the real race with OpenRace and steer it with SetStrength: a huge strength makes the
 * player pass cars, a tiny one keeps the same car in front. Payments are then measured as the
 * difference between two balances, because the start balance doesn't matter. Saved values that the
 * race needs from its start, such as the ticket balance or the level for cash trucks, are set
 * before OpenRace.
 */
using System;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

public class RewardTests : RaceTest
{
    [Fact]
    public void AnOpponentPaysWhatTheDisplayPromised()
    {
        OpenRace();
        SetStrength(1e6);
        // The order matters: nothing removes the bonus for double cash again, so the round without
        // it must come first.
        foreach (bool doubled in new[] { false, true })
        {
            if (doubled)
                PlayerPrefsController.SetString("CashMultiplerTime", StoredDate.ToText(ServerClock.Now.AddHours(1)));
            Headless.Frames(2);
            Race.InitReward(1);
            double promised = (Race.reward * Race.CashMultiplier).FloorRoundedValue();
            BigNumber before = PlayerAmountController.Instance.SoftAmount;
            // The car and the balance are noted before time goes on. A different car in front then
            // means that this one was passed and paid for.
            OpponentController car = Race.currentOpponent!;
            RunUntil(() => Race.currentOpponent != car, 5);
            Assert.Equal(promised, (PlayerAmountController.Instance.SoftAmount - before).GetValue(), 6);
            Assert.Equal(doubled ? 2 : 1, Race.CashMultiplier);
        }
    }

    /// <summary>The shown reward must also change when a bonus begins or ends while a car is in front.</summary>
    [Fact]
    public void TheShownPriceCountsTheBonusesThatRun()
    {
        OpenRace();
        SetStrength(1e-6);
        // The bonus has a minute left at the restart and must still double the price afterwards.
        // The 61 seconds that follow let it run out.
        AdRewardController.doubleCashEnd = ServerClock.Now.AddMinutes(1);
        RestartApp();
        AssertPrice(2);
        Headless.Run(61);
        AssertPrice(1);
        // This is the second source of double cash, and here it begins while the race is running.
        // The 1.1 seconds give the display time to follow.
        TapRewardController.doubleCashTime = ServerClock.Now.AddHours(1);
        Headless.Run(1.1);
        AssertPrice(2);

        // The expected price is calculated from the car in front at that moment. The leading space
        // makes the whole number count: a shown "112" would otherwise pass for an expected "12".
        static void AssertPrice(int times) =>
            Assert.EndsWith(" " + (GameManager.WithCashBonuses(GameManager.RewardForOpponent(InFront)) * times).GetAmount(), ProgressBarController.instance.reward.Text, StringComparison.Ordinal);
    }

    /// <summary>Between a boss and the next stage there is no opponent on the road.</summary>
    [Fact]
    public void AQuestWithARewardInOpponentsPaysAlsoWhileTheRoadIsEmpty()
    {
        OpenRace();
        Assert.Null(StagesManager.GetLastDefeatedOpponent());
        Queue.Clear();
        // With an empty road and no beaten opponent there is nothing to calculate from, so the
        // reward must be 0 and not an exception.
        Assert.Equal(0.0, new ChallengeReward(ChallengeRewardType.firstSoft, 3f).GetAmount().GetValue());
        Opponent beaten = StagesDataController.LoadOpponent(4);
        StagesManager.OpponentDefeted(beaten);
        Assert.Equal(PerkRewards.RewardForOpponent(beaten).GetValue() * 3, new ChallengeReward(ChallengeRewardType.firstSoft, 3f).GetAmount().GetValue(), 6);
    }

    /// <summary>
    /// The rows come in pairs around a step: stage 9 pays 1 but stage 10 pays 2, and stage 249 pays
    /// 1 but stage 250 pays 4.
    /// </summary>
    [Theory]
    [InlineData(9, 9, 1f)]
    [InlineData(10, 10, 2f)]
    [InlineData(249, 249, 1f)]
    [InlineData(250, 250, 4f)]
    public void EveryFifthBossPaysDoubleAndLaterOnesMore(int bossStage, int stage, float points)
    {
        Assert.Equal(points, GameManager.CollectForBoss(bossStage, stage));
        // The bonus is added after the multiplication. Stage 250 pays 4 + 3 = 7, not (1 + 3) * 4 =
        // 16.
        BonusController.Instance.AddCollectBonus(3);
        Assert.Equal(points + 3, GameManager.CollectForBoss(bossStage, stage));
    }

    /// <summary>A car's bonus brings 1.25 tickets for each boss. The player sees how many whole ones that makes.</summary>
    [Theory]
    [InlineData(176.36, "176", "1", "177")]
    [InlineData(176.86, "176", "2", "178")]
    [InlineData(1234567, "1.23M", "1", "1.23M")]
    public void TicketsAreShownAsWholeOnes(double has, string before, string pay, string after)
    {
        // The payment shown is the difference between the whole numbers before and after. 176.36 +
        // 1.25 = 177.61 goes from 176 to 177 and shows 1, while 176.86 + 1.25 = 178.11 goes from
        // 176 to 178 and shows 2.
        PlayerAmountController.Instance.CollectAmount = has;
        OpenRace();
        // The bonus goes into the second place because SetStrength overwrites the first one.
        CarContainer.Instance.GetBonus(0)[1] = new CarData.BonusData(CarBonusType.BonusCollectCurrency, 1.25f);
        SetStrength(1e6);
        AmountChip counter = GUIController.instance.cashBarController.collectMoney;
        RunUntil(static () => InFront.IsBoss, 60);
        Assert.Equal(before, counter.Text);
        Assert.EndsWith(" " + pay, ProgressBarController.instance.reward.Text, StringComparison.Ordinal);
        RunUntil(static () => StageNumber == 2, 10);
        Assert.EndsWith(" +" + pay, BossResult.instance.Transform.Find("Pay")!.Object.Need<Label>().Text, StringComparison.Ordinal);
        RunUntil(() => counter.Text == after, 2);
        // Only the display is in whole tickets. The balance keeps the fraction, or the quarters
        // would be lost with each boss.
        Assert.Equal(has + 1.25, PlayerAmountController.Instance.CollectAmount.GetValue(), 6);
    }

    [Fact]
    public void TheLastingBonusesSurviveARestartAndADamagedSave()
    {
        PlayerPrefsController.Init();
        BonusController.Instance.AddPerformanceBonus(5);
        BonusController.Instance.AddPerformanceBonus(10);
        // Destroying the object makes the next use of Instance read the save again, as after a
        // restart. 5 and 10 percent must come back as 0.15.
        BonusController.Instance.Object.Destroy();
        Assert.Equal(0.15f, BonusController.Instance.GetPerformanceBonus(), 1e-6f);
        BonusController.Instance.Object.Destroy();
        // The text is damaged while no controller exists, so the next one has to read it. It must
        // begin without bonuses and log an error that names the key.
        PlayerPrefsController.SetString("currentBonusJson", "{broken");
        Assert.Equal(0f, BonusController.Instance.GetPerformanceBonus());
        Assert.Contains("currentBonusJson", Log.TakeError());
    }

    [Fact]
    public void ATruckPaysDoubleAndIsUnloadedOnce()
    {
        PassTutorials();
        StartParametersManager.Init();
        StagesManager.Init();
        // One in twenty of 2000 rolls would be 100 trucks, and the bosses lower that a little. The
        // range at the end leaves room for chance.
        int trucks = 0;
        for (int i = 0; i < 2000; i++)
        {
            Opponent opponent = StagesManager.LoadStage(1).opponents[i % 20];
            // This is read before the roll, because Roll doubles the reward in the opponent
            // itself.
            double usual = opponent.rewardSoft.GetValue();
            CashTruck.Roll(opponent);
            Assert.False(opponent.IsBoss && opponent.bonusOpponent);
            Assert.Equal(opponent.bonusOpponent ? 2 * usual : usual, opponent.rewardSoft.GetValue(), 9);
            trucks += opponent.bonusOpponent ? 1 : 0;
            CashTruck.Unload(opponent);
            // The second call must change nothing. Halving again would leave half of the usual
            // reward.
            CashTruck.Unload(opponent);
            Assert.Equal(usual, opponent.rewardSoft.GetValue(), 9);
        }
        // One opponent in twenty is a truck. Bosses never are.
        Assert.InRange(trucks, 60, 130);
    }

    /// <summary>Here every opponent is a truck. A warm-up repeats the last one, and would pay far too much with seven trucks.</summary>
    [Fact]
    public void AWarmUpBeginsWithOrdinaryCars()
    {
        // This is set before the race opens, so that the first cars in the queue are already
        // trucks.
        PlayerPrefsController.SetInt("SetLevel_7", 10_000);
        OpenRace();
        SetStrength(1e-6);
        Assert.True(InFront.bonusOpponent);
        ProgressBarController.instance.QuitBossBattle();
        Headless.Run(1);
        Assert.Equal(GameModeEnum.Farming, GameManager.gameModeEnum);
        Assert.DoesNotContain(Queue, static car => car.opponent.bonusOpponent);
    }

    /// <summary>The race goes on behind a window, so by the time of the payment another car may be in front.</summary>
    [Fact]
    public void CashIsPaidAsShownEvenIfAnotherCarIsInFrontByThen()
    {
        OpenRace();
        _ = new FakeVideos();
        SetStrength(1e-6);
        AdPopup trophy = GUIController.instance.adPopup!;
        AdRewardController.Instance.currentReward = new RewardData(RewardType.Soft, 50f);
        trophy.Show();
        // A reward seven times as high stands for another car in front, without having to move the
        // race on.
        InFront.rewardSoft *= 7.0;
        // C# evaluates arguments from left to right, so the promised text is read before the video
        // starts and the payment is made.
        Assert.Equal(trophy.rewardText.Text, Won(() =>
        {
            trophy.ShowAd();
            Headless.Run(1);
            FakeVideos.End(rewarded: true);
        }));

        PremiumShopController.instance!.Show();
        PerkViewController shelf = World.All<PerkViewController>().First(static view => view.perkType == PerkType.Soft);
        Headless.Frames(2);
        InFront.rewardSoft *= 7.0;
        Headless.Frames(2);
        // Here the payment comes first and the shelf's text is read after it. The amount paid must
        // appear in that text.
        Assert.Contains(Won(static () => PerkManager.Instance.PerkReward(PerkType.Soft)), shelf.description.Text, StringComparison.Ordinal);

        // Returns the gain as the game writes it, so it can be compared with a label at the
        // precision the player sees.
        static string Won(Action act)
        {
            BigNumber before = PlayerAmountController.Instance.SoftAmount;
            act();
            return (PlayerAmountController.Instance.SoftAmount - before).GetAmount();
        }
    }

    /// <summary>A cash truck or a boss in front must not change rewards that are based on an ordinary opponent's cash.</summary>
    [Fact]
    public void RewardsInOpponentsAreCalculatedWithOrdinaryCars()
    {
        PlayerPrefsController.SetInt("SetLevel_7", 10_000);
        OpenRace();
        Assert.True(StartParametersManager.ChanceForGoldForOpponentMultiplier() >= 100f);
        SetStrength(1e6);
        // Car 19 is the last one before the boss, so the same run can check a truck first and then
        // a boss.
        RunUntil(static () => InFront.numberInStage == 19, 40);
        SetStrength(1e-6);
        Assert.True(InFront.bonusOpponent);
        // The car in front is a truck and carries double cash. Half of it is the ordinary reward
        // that the game has to use.
        string[] expected = Counted(InFront.rewardSoft / 2.0);
        SetStrength(1e6);
        Assert.Equal(expected, Counted());
        RunUntil(static () => InFront.IsBoss, 10);
        Assert.Equal(expected, Counted());

        // With a reward, this builds the expected texts from it. Without one, it asks the game in
        // three ways. Ten seconds offline must bring as much as ten ordinary opponents.
        static string[] Counted(BigNumber? reward = null) =>
        [
            (reward ?? PerkRewards.RewardForOpponent(InFront)).GetAmount(),
            (reward ?? PerkRewards.OpponentReward()).GetAmount(),
            reward is { } one ? (one * 10).GetAmount() : AddSoftFromOff.GetOfflineSoftAfterSecounds(10),
        ];
    }
}
