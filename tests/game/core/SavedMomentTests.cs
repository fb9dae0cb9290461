/*
 * Checks times that the game saves and compares later: ends of bonuses, and the daily renewal at
 * noon. The tests choose the player's time zone with Clock.HandZone and move the clock with
 * Clock.SetDate, which takes UTC. Then they restart the app or let it run, and compare the time
 * left or what the player sees. A moment must survive a change of zone, while noon follows the
 * zone the player is in.
 */
using System;
using System.Globalization;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Saved times stay right in another time zone, and when the clocks change.</summary>
public class SavedMomentTests : RaceTest
{
    [Theory]
    [InlineData(9)]
    [InlineData(-1)]
    public void ARunningBonusKeepsItsTimeInAnotherTimeZone(int hours)
    {
        Clock.HandZone = TimeSpan.FromHours(hours);
        OpenRace();
        // Five of the eight ends that Left reads are set to this moment. The test does not assign
        // the others itself.
        DateTime soon = ServerClock.Now.AddMinutes(50);
        AdRewardController.Instance.AddReward(AdRewardController.Instance.CashMutiplerReward(), 1);
        Assert.True(((BudgetStore)InAppStore.Current).Pay(InAppStore.Current.Find("sub_week_trial")!.Value));
        TapRewardController.doubleCashTime = TapRewardController.collectorBonusTime = soon;
        BonusCashAds.activateDoubleCashTime = PremiumShopController.freeBlueprintUnlocksTime = AdRewardController.swipeAvailableTime = soon.Ticks;
        // Each end must lie ahead here. One that was never set would be far in the past both
        // before and after, and the comparison would show nothing.
        double[] before = Left();
        Assert.All(before, static minutes => Assert.True(minutes > 10.0));
        // After the restart the time zone is UTC again.
        RestartApp();
        // Compared by index, with 0.3 minutes for the time the restart takes. A mistaken zone
        // would shift an end by 540 or 60 minutes.
        double[] after = Left();
        for (int i = 0; i < before.Length; i++)
            Assert.Equal(before[i], after[i], 0.3);
    }

    /// <summary>Earlier versions saved local times, as a text or as ticks.</summary>
    [Fact]
    public void AnOlderSaveIsReadAsTheTimeHere()
    {
        Clock.HandZone = TimeSpan.FromHours(-8);
        DateTime local = Clock.Now.AddHours(1.5);
        // The text has neither a zone nor fractions of a second. The lost fraction is below 0.0003
        // hours, within the tolerance of 0.001.
        PlayerPrefsController.SetString("text", local.ToString("MM'/'dd'/'yyyy HH':'mm':'ss", CultureInfo.InvariantCulture));
        PlayerPrefsController.SetLong("ticks", local.Ticks);
        var text = new Saved<DateTime?>("text", null);
        var ticks = new Saved<DateTime>("ticks", default);
        Assert.Equal(1.5, (text.Value!.Value - ServerClock.Now).TotalHours, 0.001);
        Assert.Equal(1.5, (ticks.Value - ServerClock.Now).TotalHours, 0.001);
        // Once a saved time was read, it is the same moment in every time zone.
        Clock.HandZone = TimeSpan.FromHours(14);
        // Reading the local time again in this zone would move it by 22 hours, to 20.5 hours ago.
        Assert.Equal(1.5, (text.Value!.Value - ServerClock.Now).TotalHours, 0.001);
        Assert.Equal(1.5, (ticks.Value - ServerClock.Now).TotalHours, 0.001);
        // More ticks than a DateTime can hold, and below a text that is no date. Both values fall
        // back to the defaults given above.
        PlayerPrefsController.SetLong("ticks", long.MaxValue);
        PlayerPrefsController.SetString("text", "soon");
        Assert.Equal((null, default), (text.Value, ticks.Value));
    }

    /// <summary>New quests, the calendar's next gift, more videos and the pack of the Sunday come at noon.</summary>
    [Theory]
    [InlineData(9)]
    [InlineData(-8)]
    public void WhatComesEveryDayComesAtNoonInThePlayersTimeZone(int hours)
    {
        Clock.HandZone = TimeSpan.FromHours(hours);
        // 11:30 on a Sunday on the player's clock: 02:30 UTC for +9 and 19:30 UTC for -8.
        Clock.SetDate(new DateTime(2026, 3, 8, 11, 30, 0, DateTimeKind.Utc) - Clock.HandZone);
        OpenRace();
        FirebaseRemoteHelper.doubleCashAdLimit = 5;
        BonusCashAds.adsToWatch = 1;
        DailyManager.Instance.CollectDaily();
        Assert.Equal(30.0, TimeSpan.FromTicks(DailyChallengeController.TimeToNextDaily()).TotalMinutes, 0.5);
        Assert.Equal(30.0, DailyManager.Instance.TimeLeft().TotalMinutes, 0.5);
        Assert.Equal((false, 1, false), Come());
        // 12:01 for the player, just past the noon.
        Clock.SetDate(Clock.UtcNow.AddMinutes(31));
        Assert.Equal((true, 5, true), Come());
        Assert.True(DailyChallengeController.CanResetDaily());

        static (bool, int, bool) Come()
        {
            // Must run before the count is read below, because it is what fills the videos up to
            // the limit.
            BonusCashAds.UpdateAdsToWatch();
            return (DailyManager.Instance.CanCollectDaily(), BonusCashAds.adsToWatch, BlueprintSpecialPackContainer.Packs.Any(static pack => pack.CheckDayCondition()));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NewVideosForDoubledCashComeWhileTheGameRuns(bool isShopOpen)
    {
        Clock.SetDate(new DateTime(2026, 3, 8, 11, 59, 0, DateTimeKind.Utc));
        OpenRace();
        FirebaseRemoteHelper.doubleCashAdLimit = 5;
        BonusCashAds.adsToWatch = 0;
        if (isShopOpen)
            GUIController.instance.PremiumShopButton();
        // Still before noon, at about 11:59:03. The test never asks for an update itself, so the
        // running game must notice the noon on its own.
        Headless.Run(3);
        Assert.Equal((0, false), (BonusCashAds.adsToWatch, World.Need<BonusCashAds>().button.Interactable));
        Clock.SetDate(Clock.UtcNow.AddMinutes(2));
        Headless.Run(3);
        Assert.Equal((5, true, true), (BonusCashAds.adsToWatch, World.Need<BonusCashAds>().button.Interactable, BonusCashAds.canShowIndicator));
    }

    /// <summary>The player watches the last video, closes the game, and looks into the shop later. Times are local, with their zone.</summary>
    [Theory]
    [InlineData("2026-03-07 08:00 +0", "2026-03-08 08:00 +0", "5 of 5 videos left today")]
    [InlineData("2026-03-01 20:00 +0", "2026-03-08 08:00 +0", "5 of 5 videos left today")]
    [InlineData("2026-03-08 11:30 +0", "2026-03-08 12:00 +0", "5 of 5 videos left today")]
    [InlineData("2026-03-08 08:00 +0", "2026-03-08 08:29 +0", "New videos in 3h 30m")]
    [InlineData("2026-03-07 12:00 +0", "2026-03-08 11:29 +0", "New videos in 30m")]
    [InlineData("2026-03-08 13:00 +1", "2026-03-08 07:29 -5", "New videos in 1d 4h")]
    [InlineData("2026-03-08 08:00 +9", "2026-03-07 19:59 -8", "New videos in 16h")]
    [InlineData("2027-03-08 08:00 +0", "2026-03-08 08:00 +0", "5 of 5 videos left today")]
    public void NewVideosForDoubledCashComeOnceANoonHasPassed(string last, string later, string shown)
    {
        GoTo(last);
        OpenRace();
        // Makes the video shown next the last one, whose time decides which noon counts.
        BonusCashAds.adsToWatch = 1;
        World.Need<BonusCashAds>().ShowTutorialAd();
        GoTo(later);
        RestartApp();
        // The restart has put the zone back to UTC, so place and time are set a second time.
        GoTo(later);
        FirebaseRemoteHelper.doubleCashAdLimit = 5;
        GUIController.instance.PremiumShopButton();
        Headless.Run(1);
        // The noon after the last video counts, by the date and hour where it was watched. Watched
        // on the 8th at 13:00, the next noon is on the 9th: from 07:29 on the 8th that is 28h 31m,
        // shown as "1d 4h". Some seconds have passed since GoTo, so 31 minutes are shown as 30m.
        Assert.Equal(shown, World.Need<BonusCashAds>().adsLeft.Get<Label>()!.Text.Replace('\u00A0', ' '));

        static void GoTo(string time)
        {
            // "2026-03-08 07:29 -5" gives the zone -5 and the clock 12:29 UTC.
            DateTimeOffset at = DateTimeOffset.ParseExact(time, "yyyy-MM-dd HH:mm z", CultureInfo.InvariantCulture);
            Clock.HandZone = at.Offset;
            Clock.SetDate(at.UtcDateTime);
        }
    }

    private static double[] Left()
    {
        // Read once, so that all ends are measured from the same moment. The subtraction ignores
        // the kind of a DateTime, so ends made from ticks can stand beside the others.
        DateTime now = ServerClock.Now;
        return Array.ConvertAll(
            (DateTime[])[
                AdRewardController.doubleCashEnd,
                ((BudgetStore)InAppStore.Current).Plan.End,
                TapRewardController.doubleCashTime,
                TapRewardController.collectorBonusTime,
                new DateTime(BonusCashAds.activateDoubleCashTime),
                new DateTime(PremiumShopController.freeBlueprintUnlocksTime),
                new DateTime(AdRewardController.swipeAvailableTime),
                new DateTime(WelcomePackConditions.packFinishTime),
            ],
            end => (end - now).TotalMinutes);
    }
}
