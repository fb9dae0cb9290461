using System;
using System.IO;
using System.Linq;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

/// <summary>A new player's first evening and the next start of the game, played with taps only and saved on disk.</summary>
public sealed class WholeGameTests : RaceTest
{
    private static bool IsFarming => GameManager.gameModeEnum == GameModeEnum.Farming;

    private static double Cash => PlayerAmountController.Instance.SoftAmount.GetValue();

    private static double PartsStrength => BasicUpgradeParametersManager.GetTotalGearScoreFromUpgrades().GetValue();

    [Fact]
    public void APlayerStartsRacesBuysLosesFarmsWinsMinimisesLeavesAndComesBack()
    {
        using var folder = new TempFolder();
        StartApp(folder.Path, isNew: true);
        Assert.Equal((1, 1, 0.0), (StageNumber, InFront.id, PartsStrength));

        PlayUntil(static () => StageNumber == 3, 300, buys: true);
        Assert.True(PartsStrength > 0);

        // Without new parts the player loses to a boss sooner or later, and then earns cash in the warm-up before it.
        PlayUntil(static () => IsFarming, 3600, buys: false);
        int stage = StageNumber;
        double cash = Cash;
        Watch(60);
        Assert.Equal((true, stage), (IsFarming, StageNumber));
        Assert.True(Cash > cash);
        PlayUntil(() => StageNumber > stage, 3600, buys: true);

        Loop.SetPaused(true);
        Clock.SetDate(Clock.UtcNow.AddHours(1));
        Headless.Frames(60);
        Loop.SetPaused(false);
        Headless.Run(4);
        cash = Cash;
        Finger.TapOn("Decline");
        Headless.Run(0.5);
        Assert.True(Cash > cash + 100, "An hour away earned too little.");
        PlayUntil(static () => InFront.numberInStage == 5, 600, buys: false);

        (int Stage, int Opponent, double Parts) left = (StageNumber, InFront.id, PartsStrength);
        cash = Cash;
        // The five seconds away and the seconds that the start takes earn a little: one opponent a second at most.
        double earned = AddSoftFromOff.GetBonusCash(8f, 1f, InFront.rewardSoft).GetValue();
        DateTime date = Clock.UtcNow;
        Loop.Quit();
        StartApp(folder.Path, date.AddSeconds(5), isNew: true);
        Assert.Equal(left, (StageNumber, InFront.id, PartsStrength));
        // Amounts are saved with seven digits.
        Assert.InRange(Cash, cash * 0.999999, (cash * 1.000001) + earned);
        PlayUntil(() => StageNumber > left.Stage, 3600, buys: true);
    }

    /// <summary>The saved game is from an old build of 26 December 2026, after two minutes of play.</summary>
    [Fact]
    public void APlayerOfTheFirstDaysFindsEverythingAgain()
    {
        using var folder = new TempFolder();
        File.Copy(Path.Combine(AppContext.BaseDirectory, "whole/oldsave", SettingsFile.Name), folder[SettingsFile.Name]);
        StartApp(folder.Path, new DateTime(2026, 12, 26, 8, 0, 0, DateTimeKind.Utc), isNew: true);
        Assert.Equal((3, true, "Player58553"), (StageNumber, IsFarming, GameController.playerNickname));
        Assert.Equal([10, 9, 0], new[] { BasicUpgradeType.SteeringWheel, BasicUpgradeType.Engine, BasicUpgradeType.Gears }.Select(BasicUpgradeParametersDataController.GetCurrentUpgradeLv));
        // The player had won no diamonds yet.
        Assert.Equal((416.0, StartParametersManager.GetStartPremiumCurrency().GetValue(), 335), (Cash, PlayerAmountController.Instance.PremiumAmount.GetValue(), PlayerDataController.tapCount.Value));
        Headless.Run(3);
        Assert.True(GUIController.instance.adOffPopup!.isActive, "Three hours away earned nothing.");
        Assert.Equal("", Log.LastError);
    }

    /// <summary>Follows lessons, and does nothing else.</summary>
    private static void Watch(int seconds)
    {
        var pupil = new Pupil();
        for (int second = 0; second < seconds; second++)
        {
            while (pupil.Listen())
                Headless.Run(0.1);
            Headless.Run(1);
        }
    }

    /// <summary>Taps several times a second. With <paramref name="buys"/>, also buys parts now and then, and fights lost bosses again.</summary>
    private static void PlayUntil(Func<bool> condition, int seconds, bool buys)
    {
        var pupil = new Pupil();
        double end = Clock.UnscaledTimeAsDouble + seconds;
        for (int second = 0; !condition(); second++)
        {
            Assert.True(Clock.UnscaledTimeAsDouble < end, $"The condition did not become true within {seconds} s. {Log.LastError}");
            while (pupil.Listen())
                Headless.Run(0.1);
            // On the next day the calendar opens by itself.
            Finger.TryTap("ChallengeWindowControllerClose");
            if (buys && second % 10 == 0 && TutorialController.GetUpgradeTutorialFinish() && !TutorialController.IsRunning)
                BuyParts();
            if (buys && IsFarming)
                Finger.TryTap("BossBattle");
            for (int tap = 0; tap < 5; tap++)
            {
                Finger.TapRoad();
                Headless.Run(0.15);
            }
            Assert.Equal("", Log.LastError);
        }
    }

    private static void BuyParts()
    {
        Finger.TapOn("TabUpgrades");
        Headless.Run(0.6);
        double before;
        do
        {
            before = Cash;
            Finger.TryTap("Buy_");
        }
        while (Cash < before);
        Finger.TapOn("MenuClose");
        Headless.Run(0.6);
    }
}
