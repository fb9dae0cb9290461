using System;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The pay for the time away: the player gets all of it, and only once.</summary>
public class WelcomeBackTests : RaceTest
{
    private const string Record = "ApplicationOffData";

    private static AdOffPopup Popup => GUIController.instance.adOffPopup!;

    private static double Soft => PlayerAmountController.Instance.SoftAmount.GetValue();

    [Theory]
    [InlineData(3600, 5, null, 180_000)]
    [InlineData(3600, 20, null, 360_000)]
    [InlineData(1000, 20, -400, 160_000)]
    [InlineData(1000, 20, -1000, 100_000)]
    [InlineData(1000, 20, 60, 200_000)]
    [InlineData(3600, 0, null, 0)]
    public void TheTimeAwayPaysWholeOpponentsAndDoubledCashItsShare(int seconds, double strength, int? doubleCashEnds, double pay)
    {
        OpenRace();
        SetStrength(strength);
        DateTime now = ServerClock.Now;
        new AwayRecord(now.AddSeconds(-seconds), 10, 100).Save();
        if (doubleCashEnds is { } ends)
            PlayerPrefsController.SetString("CashMultiplerTime", StoredDate.ToText(now.AddSeconds(ends)));
        // The record has whole seconds, so the pay can be a little higher.
        Assert.InRange(AddSoftFromOff.GetOfflineSoft().GetValue(), pay, pay * 1.002);
    }

    [Theory]
    [InlineData(590, false)]
    [InlineData(601, true)]
    [InlineData(-7200, false)]
    public void OnlyALongAbsenceOpensTheWindow(int seconds, bool welcomed)
    {
        OpenRace();
        Return(seconds);
        Assert.Equal(welcomed, Popup.isActive);
    }

    /// <summary>The window doesn't wait for a quieter moment, because a strong player passes a car or a boss every second.</summary>
    [Fact]
    public void TheWindowOpensBeforeTheFirstCarIsPassed()
    {
        OpenRace();
        Headless.Run(5);
        Loop.Quit();
        Clock.SetDate(Clock.UtcNow.AddHours(2));
        RestartApp(crash: true);
        GameController.isBossBattle = true;
        Opponent first = InFront;
        RunUntil(static () => Popup.isActive, 0.2);
        Assert.Same(first, InFront);
    }

    /// <summary>Players minimise the game often. Short absences are paid at the same rate as long ones, and only once.</summary>
    [Fact]
    public void AShortAbsencePaysAtOnceAndWithoutAWindow()
    {
        OpenRace();
        SetStrength(100);
        Race.StopGame();
        Loop.SetPaused(true);
        Clock.SetDate(Clock.UtcNow.AddMinutes(5));
        double soft = Soft + AddSoftFromOff.GetOfflineSoft().GetValue();
        Assert.True(soft > Soft);
        Loop.SetPaused(false);
        Assert.Equal(soft, Soft);
        Headless.Run(50);
        Return(0, crash: true);
        Assert.False(Popup.isActive);
        // The race has run for a second since the start, which may have earned something.
        Assert.InRange(Soft, soft, soft + 100);
    }

    /// <summary>The race is stopped while the game asks for the player's name, or asks a new player whether to leave.</summary>
    [Theory]
    [InlineData(false, 10, false)]
    [InlineData(false, 90, true)]
    [InlineData(true, 90, true)]
    public void ALongWaitInAStoppedRaceIsPaidWithTheNextTap(bool isLeaving, int seconds, bool isPaid)
    {
        OpenRace();
        SetStrength(100);
        if (isLeaving)
            GUIController.instance.exitPopup.Show();
        else
            TutorialGUIControllsr.instance.ShowNicknamePopup(null);
        Headless.Frames(seconds, seconds: 1);
        double soft = Soft;
        double earned = AddSoftFromOff.GetOfflineSoft().GetValue();
        Assert.True(earned > 0);
        Finger.TapRoad();
        Finger.TapRoad();
        Assert.Equal(isPaid ? soft + earned : soft, Soft);
    }

    /// <summary>Until the lesson about skills is finished, the race stands still while the window is open. Here it is open for an hour.</summary>
    [Fact]
    public void TheTimeWhileTheWindowIsOpenIsPaidWithIt()
    {
        OpenRace();
        PlayerPrefsController.SetBool("TutorialSkip", false);
        Return(7200);
        Assert.True(Popup.isActive && Quorvi.TimeSmoother.instance.Stop);
        Headless.Frames(3630, seconds: 1);
        (double soft, double pay) = (Soft, AddSoftFromOff.GetOfflineSoft().GetValue());
        Assert.Equal(3 * 3600f, AddSoftFromOff.GetTimeSinceExit(), 5f);
        Finger.TapOn("Decline");
        Assert.Equal(soft + pay, Soft);
        Assert.Equal(0f, AddSoftFromOff.GetTimeSinceExit(), 1f);
    }

    /// <summary>The player leaves a lesson open for half an hour, and may then be away for another hour.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("minimised")]
    [InlineData("asleep")]
    [InlineData("closed")]
    [InlineData("killed")]
    public void AStoppedRaceAndWhatFollowsCountAsOneAbsence(string then)
    {
        OpenRace(isNew: true);
        RunUntil(static () => Quorvi.TimeSmoother.instance.Stop, 10);
        Headless.Frames(1830, seconds: 1);
        DateTime left = Clock.UtcNow;
        if (then == "minimised")
            Loop.SetPaused(true);
        if (then.Length > 0)
            Clock.SetDate(left.AddHours(1));
        if (then == "minimised")
            Loop.SetPaused(false);
        else if (then == "asleep")
            Loop.WakeUp(left);
        else if (then.Length > 0)
            RestartApp(crash: then == "killed");
        Finger.TapRoad();
        Assert.Equal(then.Length > 0 ? 5400f : 1800f, AddSoftFromOff.GetTimeSinceExit(), 5f);
        // The absence is still unpaid. GetTimeSinceExit may also count the 20 seconds since the first tap.
        Headless.Frames(20, seconds: 1);
        Finger.TapRoad();
        Assert.Equal(then.Length > 0 ? 5400f : 1800f, AddSoftFromOff.GetTimeSinceExit(), 25f);
    }

    [Fact]
    public void NitroAndSuperFuelDoNotRaiseThePayForAnAbsence()
    {
        OpenRace();
        // Only whole opponents pay. With a strength of exactly 1, the last one would depend on a rounding error.
        SetStrength(1.001);
        SkillsManager.SetSkillLv(0, 1);
        SkillsManager.LoadOwnedSkills();
        new AwayRecord(ServerClock.Now.AddHours(-1), 1000, 100).Save();
        (string Pay, string Reminder) calm = Earned();
        BigNumber strength = PlayerGearScoreController.GetTotalGearScore();
        NitroPanel.instance.FillUp();
        Race.skills[0].AdRun();
        Headless.Run(0.1);
        Assert.True(PlayerGearScoreController.GetTotalGearScore() > strength * 2.0);
        Assert.Equal(calm, Earned());

        static (string Pay, string Reminder) Earned() =>
            (AddSoftFromOff.GetOfflineSoft().GetAmount(), AddSoftFromOff.GetOfflineSoftAfterSecounds(36000));
    }

    /// <summary>After an ascend or a change of the language the race is loaded again, and the player goes away meanwhile.</summary>
    [Theory]
    [InlineData("language", "old race", 300)]
    [InlineData("language", "old race", 3600)]
    [InlineData("language", "no race", 300)]
    [InlineData("language", "new race", 3600)]
    [InlineData("ascend", "no race", 300)]
    [InlineData("ascend", "no race", 3600)]
    [InlineData("ascend", "new race", 300)]
    [InlineData("ascend", "no race", 3600, "close")]
    [InlineData("ascend", "no race", 3600, "kill")]
    [InlineData("language", "no race", 3600, "minimise and close")]
    [InlineData("language", "no race", 3600, "minimise, return and close")]
    public void AnAbsenceThatBeginsWhileTheRaceIsLoadedAgainIsPaidOnce(string reason, string moment, int seconds, string way = "minimise")
    {
        OpenRace();
        Scenes.BackgroundBudget = 1e-9;
        GameController before = Race;
        if (reason == "ascend")
            AscendManager.ASCEND_RESET();
        else
            GUIController.instance.optionsPane.SwitchLanguage();
        RunUntil(() => AscendManager.ascendFlag && moment == (World.One<GameController>() is not { } race ? "no race" : race == before ? "old race" : "new race"), 60);
        double soft = Soft;
        if (way.StartsWith("minimise", StringComparison.Ordinal))
            Loop.SetPaused(true);
        if (way == "close")
            Loop.Quit();
        Clock.SetDate(Clock.UtcNow.AddSeconds(seconds));
        if (way == "minimise, return and close")
            Loop.SetPaused(false);
        if (way.EndsWith("and close", StringComparison.Ordinal))
            Loop.Quit();
        if (way == "minimise")
            Loop.SetPaused(false);
        else
            RestartApp(crash: true);
        RunUntil(() => World.One<GameController>() is { } race && race != before && !AscendManager.ascendFlag, 60);
        bool isLong = seconds > AddSoftFromOff.timeSinceQuit;
        Assert.Equal((isLong, isLong ? seconds : 0f), (AddSoftFromOff.IsOwed, MathF.Round(AddSoftFromOff.GetTimeSinceExit() / 60f) * 60f));
        double paid = Soft - soft;
        (AwayRecord.Load()! with { Time = ServerClock.Now.AddSeconds(-seconds) }).Save();
        double pay = AddSoftFromOff.GetOfflineSoft().GetValue();
        Assert.True(pay > 0);
        Assert.Equal(isLong ? 0 : pay, paid, pay * 0.1);
        AscendManager.waitingReward.Value = 0f;
        Headless.Run(3);
        Assert.Equal(isLong, Popup.isActive);
    }

    /// <summary>If the player closes the lid of a laptop, the game isn't minimised or closed.</summary>
    [Fact]
    public void ASleepOfTheComputerCountsAsAnAbsence()
    {
        OpenRace();
        Headless.Run(60);
        DateTime evening = Clock.UtcNow;
        int session = AdRewardController.Instance.GetSessionNumber();
        Clock.SetDate(evening.AddHours(8));
        Loop.WakeUp(evening);
        Headless.Run(1);
        Assert.True(Popup.isActive);
        Assert.Equal(8 * 3600f, AddSoftFromOff.GetTimeSinceExit(), 3f);
        Assert.Equal(session + 1, AdRewardController.Instance.GetSessionNumber());
    }

    [Theory]
    [InlineData("")]
    [InlineData("yesterday|10|100")]
    [InlineData("03/02/2020 12:00:00|10")]
    public void ADamagedRecordIsIgnored(string record)
    {
        OpenRace();
        Settings.SetString(Record, record);
        Assert.Equal((0f, 0.0), (AddSoftFromOff.GetTimeSinceExit(), AddSoftFromOff.GetOfflineSoft().GetValue()));
        RestartApp(crash: true);
        Assert.False(Popup.isActive);
        Assert.NotNull(AwayRecord.Load());
    }

    [Fact]
    public void WithoutANetworkTheDevicesClockPays()
    {
        OpenRace();
        NetworkState.Ask = static () => false;
        new AwayRecord(ServerClock.Now.AddHours(-8), 10, 100).Save();
        AddSoftFromOff.AddOfflineSoft(canShowWelcomePack: false);
        Headless.Run(1);
        Assert.True(Popup.isActive);
    }

    [Fact]
    public void AfterAKillNoHoursArePaidThatWerePlayedOrPaidBefore()
    {
        OpenRace();
        Headless.Frames(3700, seconds: 1);
        Return(0, crash: true);
        Assert.False(Popup.isActive);

        Return(7200);
        double before = Soft;
        Popup.Collect();
        Assert.True(Soft > before);
        Return(0, crash: true);
        Assert.False(Popup.isActive);
    }

    [Fact]
    public void IfAMinimisedGameIsClosedTheAbsenceBeginsWithTheMinimising()
    {
        OpenRace();
        Headless.Run(5);
        Loop.SetPaused(true);
        Clock.SetDate(Clock.Now.AddHours(8));
        Return(0);
        Assert.True(Popup.isActive);
        Assert.Equal(8 * 3600f, AddSoftFromOff.GetTimeSinceExit(), 5f);
    }

    /// <summary>
    /// The clock changes by <paramref name="turn"/> days before the first return, and by <paramref name="turnBack"/> days before the second.
    /// </summary>
    [Theory]
    [InlineData(-365, 0, 365, 1)]
    [InlineData(365, 8760, -365, 0)]
    [InlineData(-9000, 0, 0, 1)]
    public void AfterAClockChangeNoHourIsPaidTwiceAndLaterOnesArePaid(int turn, int hours, int turnBack, int hoursThen)
    {
        OpenRace();
        Headless.Run(60);
        Assert.Equal(hours, ReturnAndCollect(turn * 86400.0));
        Assert.Equal(hoursThen, ReturnAndCollect((turnBack * 86400.0) + 3600));
        Assert.Equal(1, ReturnAndCollect(3600));

        static int ReturnAndCollect(double seconds)
        {
            Return(seconds);
            int away = (int)Math.Round(AddSoftFromOff.GetTimeSinceExit() / 3600);
            Assert.Equal(away > 0, Popup.isActive);
            Popup.Collect();
            return away;
        }
    }

    /// <summary>The restart resets the time zone to UTC, as if the player had travelled or summer time had ended.</summary>
    [Theory]
    [InlineData(17)]
    [InlineData(-14)]
    [InlineData(1)]
    public void AChangeOfTheTimeZoneDoesNotChangeTheAbsence(int hours)
    {
        Clock.HandZone = TimeSpan.FromHours(hours);
        OpenRace();
        Headless.Run(60);
        Return(12 * 3600);
        Assert.True(Popup.isActive);
        Assert.Equal(12 * 3600f, AddSoftFromOff.GetTimeSinceExit(), 5f);
    }

    [Fact]
    public void AnUnansweredOfferIsKeptAndDoesNotGrowWhileTheRaceRuns()
    {
        OpenRace();
        SetStrength(2e-3);
        Return(7200);
        Headless.Frames(1800, seconds: 1);
        Return(600, crash: true);
        Assert.True(Popup.isActive);
        Assert.InRange(AddSoftFromOff.GetTimeSinceExit(), 7800f, 7870f);
        Popup.Close();
        Popup.Close();
        Assert.Equal(0f, AddSoftFromOff.GetTimeSinceExit(), 1f);
    }

    /// <summary>The game is minimised while the window is open. The window must show and pay the sum of both absences.</summary>
    [Theory]
    [InlineData(1e-6, false)]
    [InlineData(1, true)]
    public void OneWindowPaysForTwoAbsencesAndNoneOpensIfThereIsNothingToPay(double strength, bool isOffered)
    {
        OpenRace();
        SetStrength(strength);
        Return(7200);
        Assert.Equal(isOffered, Popup.isActive);
        Race.StopGame();
        Loop.SetPaused(true);
        Clock.SetDate(Clock.Now.AddHours(1));
        Loop.SetPaused(false);
        Headless.Run(2);
        Assert.Equal((isOffered, 3 * 3600f), (Popup.isActive, MathF.Round(AddSoftFromOff.GetTimeSinceExit() / 60f) * 60f));
        (double soft, double pay) = (Soft, AddSoftFromOff.GetOfflineSoft().GetValue());
        Popup.Close();
        Assert.Equal(soft + pay, Soft);
        Headless.Run(5);
        Assert.False(Popup.isActive);
    }

    /// <summary>Each way through the popup pays once: the plain amount, or twice that for a video.</summary>
    [Theory]
    [InlineData("collect", 1, 0)]
    [InlineData("watch reward", 2, 3)]
    [InlineData("watch watch reward", 2, 3)]
    [InlineData("watch skip collect", 1, 0)]
    [InlineData("watch skip watch reward", 2, 3)]
    [InlineData("watch collect reward", 1, 0)]
    [InlineData("collect collect reward", 1, 0)]
    public void OneVideoOrOneCollectNeverBoth(string way, double times, double collect)
    {
        OpenRace();
        Return(7200);
        _ = new FakeVideos();
        Race.StopGame();
        double pay = AddSoftFromOff.GetOfflineSoft().GetValue();
        Assert.True(pay > 0);
        double soft = Soft;
        double points = PlayerAmountController.Instance.CollectAmount.GetValue();
        foreach (string step in way.Split(' '))
        {
            if (step == "collect")
                Popup.Collect();
            else if (step == "watch")
                Popup.ShowAd();
            else
                FakeVideos.End(step == "reward");
            Headless.Run(1);
        }
        Assert.Equal((soft + (pay * times), points + collect), (Soft, PlayerAmountController.Instance.CollectAmount.GetValue()));
        Assert.False(Popup.isActive);
        Assert.False(GUIController.instance.blockBackButton);
        // A later video is for something else, and must not pay for the time away again.
        FakeVideos.End(rewarded: true);
        Assert.Equal(soft + (pay * times), Soft);
    }

    [Fact]
    public void WithoutAVideoThePopupStaysAndStillPays()
    {
        OpenRace();
        Return(7200);
        new FakeVideos().IsLoaded = false;
        Popup.ShowAd();
        Assert.True(GUIController.instance.blockBackButton);
        Headless.Run(5.5);
        Assert.True(Popup.isActive && Popup.adNotLoadedPopup.isActive);
        Assert.False(GUIController.instance.blockBackButton);
        double soft = Soft;
        Popup.Collect();
        Assert.True(Soft > soft);
    }

    private static void Return(double secondsAway, bool crash = false)
    {
        if (!crash)
            Loop.Quit();
        Clock.SetDate(Clock.UtcNow.AddSeconds(secondsAway));
        RestartApp(crash: true);
        Headless.Run(1);
    }
}
