/*
 * Drives collectibles through their whole life: they appear ahead of the car, are tapped or
 * passed, pay a prize at once or offer one for a video, and return to the controller for further
 * use. Tests about hitting use OpenWithCollectibles, WaitForOneAhead and Tap, which go through
 * real touches. Tests about prizes activate TapRewards[0] and call Controller.Collect directly,
 * which saves the wait. FakeVideos stands in for the video ads, and its IsLoaded decides whether a
 * prize may ask for one. Remote settings, skill levels and chances are set before the race opens.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Collectibles beside the road: where they stand, how they are hit and what they give.</summary>
public class CollectibleTests : RaceTest
{
    /// <summary>
    /// Looked up at each use, so it gives the controller that exists at that moment. It may be used
    /// only after a race has been opened.
    /// </summary>
    private static TapRewardController Controller => TapRewardController.instance!;

    private static Camera RaceCamera => PlayerCarController.instance.mainCamera;

    [Fact]
    public void ATapHitsACollectibleWhereTheBentRoadShowsItAndOnlyOnce()
    {
        OpenWithCollectibles();
        TapReward reward = WaitForOneAhead(60f);
        // Another collectible may stand behind this one, so take the others away.
        Array.ForEach(Array.FindAll(Controller.TapRewards, r => r != reward), r => r.Deactivate());
        // No new collectible may come during the test, and with the game stopped the distance to
        // the car stays as it is set below.
        Controller.TimeToSpawnReward = 1000f;
        Race.StopGame();
        // Far enough to be seen beside its straight place, and not so far that its box reaches the middle of the road.
        reward.Transform.Position = PlayerCarController.instance.Transform.Position + new Vector3(10f, 0f, 50f);
        ModuleTrackController.instance!.worldController!.bendY = 1.9f;
        Headless.Frames(1);
        // The same point, 3 above the collectible's base, is projected without and with the bend
        // of the road. They must be over 20 pixels apart, or a hit couldn't tell which of the two
        // the game uses.
        Vector3 straight = RaceCamera.WorldToScreen(reward.Transform.Position + new Vector3(0f, 3f, 0f), bent: false);
        Vector3 seen = RaceCamera.WorldToScreen(reward.Transform.Position + new Vector3(0f, 3f, 0f));
        Assert.True(MathF.Abs(seen.X - straight.X) > 20f);
        // The right height but the middle of the road: this tap must miss.
        Tap(new Vector2(Screen.Width / 2f, seen.Y));
        Assert.False(reward.IsTapped);
        // Project again, because the missed tap ran three frames and a tap can move the camera.
        seen = RaceCamera.WorldToScreen(reward.Transform.Position + new Vector3(0f, 3f, 0f));
        string before = Owned();
        Tap(new Vector2(seen.X, seen.Y));
        Assert.True(reward.IsTapped);
        string after = Owned();
        Assert.NotEqual(before, after);
        // Collecting a second time, past the touch handling, must pay nothing either.
        Controller.Collect(reward);
        Assert.Equal(after, Owned());
        RunUntil(() => !reward.IsActive, 3);
        // A hidden collectible can't be tapped any more, neither where it was seen nor where it waits to be used again.
        Vector3 resting = RaceCamera.WorldToScreen(reward.Transform.Position + new Vector3(0f, 3f, 0f));
        Tap(new Vector2(seen.X, seen.Y));
        Tap(new Vector2(resting.X, resting.Y));
        Assert.Equal(after, Owned());
    }

    [Fact]
    public void APassedCollectibleIsUsedAgainAndCannotBeTappedThroughAWindow()
    {
        OpenWithCollectibles();
        TapReward reward = WaitForOneAhead(50f);
        GUIController.instance.infoPopup.Show("popup_ok", null);
        Vector3 seen = RaceCamera.WorldToScreen(reward.Transform.Position + new Vector3(0f, 3f, 0f));
        // The window lies over the road, so a touch at the collectible's place on the screen must
        // not reach it.
        Tap(new Vector2(seen.X, seen.Y));
        Assert.False(reward.IsTapped);
        RunUntil(() => !reward.IsActive, 5);
        Assert.False(reward.Object.ActiveInTree);
        // A passed collectible goes back under the controller, from where it is taken again. The
        // wait below proves that the same object returns.
        Assert.Equal(Controller.Transform, reward.Transform.Parent);
        RunUntil(() => reward.IsActive, 10);
        Assert.Equal("", Log.LastError);
    }

    [Fact]
    public void TheLastCollectibleStaysOnTheScreenUntilItsTimeIsOver()
    {
        OpenWithCollectibles();
        TapReward last = Controller.TapRewards[^1];
        RunUntil(() => last.Object.ActiveInTree, 20);
        // With the next one 1000 seconds away, nothing can take the place of the last collectible
        // or use it again while its time runs.
        Controller.minTimeToSpawnReward = Controller.maxTimeToSpawnReward = Controller.TimeToSpawnReward = 1000f;
        // One second before the end it must still be there; two seconds later, one after the end,
        // it must be gone.
        Headless.Run(Controller.RewardTimer - 1f);
        Assert.True(last.Object.ActiveInTree);
        Headless.Run(2);
        Assert.False(last.Object.ActiveInTree);
    }

    /// <summary>One prize in five is paid only for a video. If no video is loaded, no prize needs one.</summary>
    [Theory]
    [InlineData(false, 400, 400)]
    [InlineData(true, 290, 350)]
    public void MostPrizesNeedNoVideo(bool video, int least, int most)
    {
        // The chance is a percentage. It is set before the race opens, so that it holds from the
        // first prize.
        TapRewardContainer.Instance.InstantRewardChance = 80f;
        OpenRace();
        new FakeVideos().IsLoaded = video;
        int instant = 0;
        // The set holds objects because two enums go into it. Boxed values of different enum types
        // are never equal, so doubled cash paid at once and doubled cash for a video count as two
        // kinds.
        var kinds = new HashSet<object>();
        TapRewardController.InstantRewardType[] small = Enum.GetValues<TapRewardController.InstantRewardType>();
        for (int i = 0; i < 400; i++)
        {
            Controller.TapRewards[0].SetActive(Controller.Transform, true);
            double[] before = Array.ConvertAll(small, static kind => PrizeTable.Count(kind));
            Controller.Collect(Controller.TapRewards[0]);
            bool paid = Controller.rewardType == TapRewardController.RewardType.Instant;
            // The cast uses the kind as an index into the counts, which works only while the
            // enum's values run from 0 without gaps. The check is skipped for video prizes, which
            // have paid nothing yet.
            Assert.True(!paid || PrizeTable.Count(Controller.instantRewardType) > before[(int)Controller.instantRewardType], $"{Controller.instantRewardType} brings nothing.");
            instant += paid ? 1 : 0;
            kinds.Add(paid ? Controller.instantRewardType : Controller.adRewardType);
            // A prize for a video opens this window, so it is closed before the next draw.
            GUIController.instance.tapRewardAdPopup!.Close();
        }
        Assert.InRange(instant, least, most);
        // Paid at once: cash, doubled cash and diamonds. For a video: cheaper parts or doubled cash.
        Assert.Equal(video ? 5 : 3, kinds.Count);
    }

    [Fact]
    public void ASkillIsAPrizeUnlessItRunsForAVideo()
    {
        SkillsManager.SetSkillLv(0, 1);
        OpenRace();
        // Without a video each prize is paid at once, so the draws below are instant prizes.
        new FakeVideos().IsLoaded = false;
        Race.skills[0].AdRun();
        var prizes = new HashSet<TapRewardController.InstantRewardType>();
        for (int i = 0; i < 50; i++)
        {
            Controller.TapRewards[0].SetActive(Controller.Transform, true);
            Controller.Collect(Controller.TapRewards[0]);
            prizes.Add(Controller.instantRewardType);
        }
        // Cash, doubled cash and diamonds are left. Fifty draws are enough to meet the three of
        // them.
        Assert.Equal(3, prizes.Count);
        Assert.DoesNotContain(TapRewardController.InstantRewardType.Skill, prizes);

        // End the skill's run, after which it may be drawn again.
        Race.skills[0].ResetDuration();
        RunUntil(static () => !Race.skills[0].IsRunning, 1);
        // The condition itself collects a prize each time it is checked, until a skill comes up.
        RunUntil(
            static () =>
            {
                Controller.TapRewards[0].SetActive(Controller.Transform, true);
                Controller.Collect(Controller.TapRewards[0]);
                return Controller.instantRewardType == TapRewardController.InstantRewardType.Skill;
            },
            5);
        Assert.True(Race.skills[0].IsRunning);
    }

    [Fact]
    public void DoubledCashAddsUpSurvivesARestartAndADamagedDateEndsIt()
    {
        OpenRace();
        DateTime start = ServerClock.Now;
        Assert.False(TapRewardController.DoubleBonusActive);
        // The second minute is added to the end of the first and not to the present time: 60 + 60
        // = 120 seconds from the start, with some room for the time that the test takes.
        for (int i = 0; i < 2; i++)
            TapRewardController.doubleCashTime = TapRewardController.doubleCashTime.AddSeconds(60);
        Assert.InRange((TapRewardController.doubleCashTime - start).TotalSeconds, 118.0, 121.0);
        Assert.Equal(2, Race.CashMultiplier);
        // The crash gives the game no orderly exit, so the end date must already be in the save.
        RestartApp(crash: true);
        Assert.True(TapRewardController.DoubleBonusActive);
        // A text that isn't a valid date must count as no bonus: the multiplier falls to 1, and no
        // error is logged.
        Settings.SetString("TapRewardDoubleCash", "2.3.2026 noon");
        Assert.Equal(1, Race.CashMultiplier);
        Headless.Run(5);
        Assert.Equal("", Log.LastError);
    }

    /// <summary>
    /// The words of a way are steps in order. In the last one the video ends without a reward, and
    /// a reward reported afterwards must pay nothing, because the offer's own video is already
    /// over.
    /// </summary>
    [Theory]
    [InlineData("skip", 0)]
    [InlineData("watch reward", 180)]
    [InlineData("watch miss reward", 0)]
    public void AnOfferPaysForItsOwnVideoOnly(string way, int seconds)
    {
        TapRewardContainer.Instance.AdDoubleCashTimeToAdd = 180f;
        OpenRace();
        _ = new FakeVideos();
        TapRewardAdPopup popup = GUIController.instance.tapRewardAdPopup!;
        Controller.adRewardType = TapRewardController.AdRewardType.DoubleCashAd;
        popup.Show();
        foreach (string step in way.Split(' '))
        {
            if (step == "skip")
                popup.CloseButton();
            else if (step == "watch")
                popup.ShowAd();
            else
                FakeVideos.End(step == "reward");
            // A window that opens during the video must stay in the queue of the back key.
            if (step == "watch")
                GUIController.instance.infoPopup.Show("popup_ok", null);
            Headless.Run(1);
        }
        Assert.Equal(seconds > 0, TapRewardController.DoubleBonusActive);
        // Game time goes on for one second after each step, at most three in all, so the rest may
        // be up to 4 seconds below the full value.
        Assert.InRange((TapRewardController.doubleCashTime - ServerClock.Now).TotalSeconds, seconds - 4, seconds);
        // Only the notice opened during the video is left in the queue; the offer has removed
        // itself and nothing else. After a skip no such notice was opened.
        Assert.Equal(way == "skip" ? 0 : 1, GUIController.instance.GetBackQueue().Count);
        Assert.False(GUIController.instance.blockBackButton);
    }

    /// <summary>One kind is left out: it is never offered, and has no text.</summary>
    [Fact]
    public void EachOfferBringsWhatItNames()
    {
        SkillsManager.SetSkillLv(0, 1);
        OpenRace();
        _ = new FakeVideos();
        TapRewardAdPopup popup = GUIController.instance.tapRewardAdPopup!;
        foreach (TapRewardController.AdRewardType kind in Enum.GetValues<TapRewardController.AdRewardType>()[1..])
        {
            Controller.adRewardType = kind;
            Controller.SkillToReset = 0;
            // A long cooldown makes it visible when the prize resets the skill.
            Race.skills[0].cooldown = 100f;
            popup.Show();
            // The parameter's text is read after Show and before the video starts, so it is what
            // the window offers. PrizeTable.Take gets the steps that earn the prize as an action.
            PrizeTable.Take(kind, $"{Controller.AdRewardParameter}", () =>
            {
                popup.ShowAd();
                Headless.Run(1);
                FakeVideos.End(rewarded: true);
            });
        }
    }

    [Fact]
    public void EveryAnswerToAnOfferIsReported()
    {
        OpenRace();
        int skipped = 0;
        // Only entries for one receiver are counted, so that the same event written for another
        // doesn't count twice.
        AnalyticsLog.Written += (to, name, _) => skipped += to == "engine" && name == "tap_reward_skip" ? 1 : 0;
        // The window is shown a second time to prove that a later answer is reported too, not just
        // the first.
        for (int i = 0; i < 2; i++)
        {
            GUIController.instance.tapRewardAdPopup!.Show();
            GUIController.instance.tapRewardAdPopup.CloseButton();
            Headless.Run(1);
        }
        Assert.Equal(2, skipped);
    }

    [Fact]
    public void WithoutAVideoTheNoticeStaysAloneAndCloses()
    {
        OpenRace();
        new FakeVideos().IsLoaded = false;
        TapRewardAdPopup popup = GUIController.instance.tapRewardAdPopup!;
        popup.Show();
        popup.ShowAd();
        // After 5.5 seconds the notice must be there without the offer behind it, and the queue of
        // the back key must be empty.
        Headless.Run(5.5);
        Assert.True(popup.adNotLoadedPopup.Object.ActiveInTree && !popup.Object.ActiveInTree);
        Assert.Empty(GUIController.instance.GetBackQueue());
        popup.adNotLoadedPopup.Close();
        Headless.Run(1);
        Assert.False(popup.adNotLoadedPopup.Object.ActiveInTree);
    }

    /// <summary>Between two lessons the time away isn't paid yet. Collectibles must still come.</summary>
    [Fact]
    public void CollectiblesComeEvenIfThePlayerReturnsBetweenTwoLessons()
    {
        PassTutorials();
        // The tutorials count as passed except this one, which puts the player between two
        // lessons. This and the record of an hour away are saved before the race opens.
        PlayerPrefsController.SetBool("CardTutorialFinish", false);
        new AwayRecord(Clock.Now.AddHours(-1), 10, 100).Save();
        OpenWithCollectibles(isNew: true);
        Headless.Run(3);
        // Rounding to whole minutes hides the seconds that the test itself takes: 3603 / 60 is
        // 60.05, which rounds to 60 and gives 3600. The time is known, but the window that pays it
        // stays closed.
        Assert.Equal((3600f, false), (MathF.Round(AddSoftFromOff.GetTimeSinceExit() / 60f) * 60f, GUIController.instance.adOffPopup!.isActive));
        WaitForOneAhead(60f);
    }

    private static void OpenWithCollectibles(bool isNew = false)
    {
        RemoteConfig.SetDefaults(new Dictionary<string, object> { ["tapRewardsOn"] = true, ["tapRewardsInstant"] = true });
        OpenRace(isNew);
        // Equal limits take chance out of the pause between collectibles, and the running
        // countdown is set as well, so the first comes after 3 seconds too.
        Controller.minTimeToSpawnReward = Controller.maxTimeToSpawnReward = Controller.TimeToSpawnReward = 3f;
    }

    /// <summary>
    /// Lets time run until an active collectible is ahead of the car by less than the distance.
    /// With 60, one at 45 is taken, while one at 80 or one already passed, at -5, isn't. The result
    /// is used as not null, so this relies on RunUntil not returning normally when the 60 seconds
    /// run out.
    /// </summary>
    private static TapReward WaitForOneAhead(float distance)
    {
        TapReward? found = null;
        RunUntil(
            () =>
            {
                found = Array.Find(Controller.TapRewards, r => r.IsActive
                    && r.Transform.Position.Z - PlayerCarController.instance.Transform.Position.Z is > 0f and float ahead && ahead < distance);
                return found != null;
            },
            60);
        return found!;
    }

    /// <summary>
    /// Cash, diamonds and the double bonus in one text, so that a single comparison shows whether a
    /// prize was paid. Other prizes, such as a skill, aren't in it.
    /// </summary>
    private static string Owned() =>
        $"{PlayerAmountController.Instance.SoftAmount} {PlayerAmountController.Instance.PremiumAmount} {TapRewardController.DoubleBonusActive}";

    /// <summary>
    /// Touches the screen at a pixel as a finger would, so the game itself decides what is hit. The
    /// press and the release fall into different frames, and a call runs three frames in all,
    /// during which the world moves on unless the game is stopped.
    /// </summary>
    private static void Tap(Vector2 pixel)
    {
        InputFeed.Touch(0, TouchPhase.Began, pixel);
        Headless.Frames(1);
        InputFeed.Touch(0, TouchPhase.Ended, pixel);
        Headless.Frames(2);
    }
}
