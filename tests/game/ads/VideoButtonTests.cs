/*
 * Plays the four buttons that offer a rewarded video and compares what the player owns before and
 * after. Each case is a line of steps: Do carries out one step, Press opens the button's popup or
 * shop and clicks, and Owned reads the four kinds of reward. Open must come first, since it puts
 * the game online, opens the race and, through GetReady, waits for a video and sets the limits.
 * The connection is the static isOnline, which NetworkState.Ask reads whenever the game asks.
 */
using System;
using Engine;
using Quorvi.Sponsors;
using Xunit;

namespace Game.Tests;

/// <summary>A video that was watched pays what its button says. Any other video pays nothing.</summary>
public class VideoButtonTests : RaceTest
{
    /// <summary>
    /// The limit set in GetReady, from which swipeAdsLeft counts down.
    /// </summary>
    private const int SwipeAds = 10;

    /// <summary>
    /// Keeps its value from one test to the next, so Open sets it to true.
    /// </summary>
    private static bool isOnline;

    /// <summary>
    /// Combines 4 buttons with 10 ways to 40 cases. The number is how often the reward must be
    /// paid.
    /// </summary>
    public static TheoryData<string, string, int> Ways
    {
        get
        {
            var all = new TheoryData<string, string, int>();
            foreach (string button in (string[])["trophy", "welcome", "collectible", "double cash"])
            {
                all.Add(button, "ask watch", 1);
                // Two clicks before the video begins must neither show two videos nor pay twice.
                all.Add(button, "double-click watch", 1);
                all.Add(button, "ask leave", 0);
                all.Add(button, "ask back", 0);
                // Leaving pays nothing and must not spoil the next attempt. The wait gives the
                // next video time to load.
                all.Add(button, "ask leave wait ask watch", 1);
                all.Add(button, "offline ask wait", 0);
                all.Add(button, "offline ask wait online ask watch", 1);
                // A video that is already running needs no connection to be paid.
                all.Add(button, "ask offline watch", 1);
                all.Add(button, "ask watch offline wait", 1);
                // The game ends during the break, and the reward must not turn up after the
                // restart.
                all.Add(button, "ask restart wait", 0);
            }
            return all;
        }
    }

    [Theory]
    [MemberData(nameof(Ways))]
    public void AVideoPaysOnceAndOnlyWhenItWasWatched(string button, string way, int times)
    {
        Open();
        (double, double, double, double) before = Owned();
        foreach (string step in way.Split(' '))
            Do(step, button);
        (double premium, double collect, double tapCash, double hours) = Owned();
        (double, double, double, double) won = (premium - before.Item1, collect - before.Item2, tapCash - before.Item3, hours - before.Item4);
        // Each button may change only its own column. The 7 diamonds come from the reward set in
        // Press, and the 3 minutes from the 180 seconds set in Open.
        Assert.Equal(
            button switch
            {
                "trophy" => (7.0 * times, 0.0, 0.0, 0.0),
                "welcome" => (0.0, 3.0 * times, 0.0, 0.0),
                "collectible" => (0.0, 0.0, 3.0 * times, 0.0),
                _ => (0.0, 0.0, 0.0, 2.0 * times),
            },
            won);
        // Only the trophy's videos use up this limit: 10 becomes 9 after one that was watched.
        Assert.Equal(SwipeAds - (button == "trophy" ? times : 0), AdRewardController.swipeAdsLeft);
        AssertFree();
        // The next video is shown without a button, so it must not pay this button's reward again.
        isOnline = true;
        // Some ways end offline or have just used their video, so the next one may still have to
        // load.
        RunUntil(AdManager.Instance.IsRewardedVideoReady, 15);
        (double, double, double, double) after = Owned();
        AdManager.Instance.ShowRewardedVideo();
        Do("watch", button);
        Assert.Equal(after, Owned());
    }

    /// <summary>The connection is lost in the half second between the press and the video.</summary>
    [Fact]
    public void AVideoThatCouldNotBeginIsNotPaidWithTheNextOne()
    {
        Open();
        Press("double cash");
        // Stops between the press and the start of the video, so the connection is lost when the
        // reward is already planned but nothing is shown.
        Headless.Run(0.1);
        isOnline = false;
        Headless.Run(1);
        isOnline = true;
        double hours = Owned().Hours;
        GUIController.instance.tapRewardAdPopup!.Close();
        Do("ask", "collectible");
        Do("watch", "collectible");
        // The collectible pays its 3 minutes. The hours must be unchanged, or the reward of the
        // failed video would have been paid along with it.
        Assert.Equal((3.0, hours), (Owned().TapCash, Owned().Hours));
        AssertFree();
    }

    /// <summary>All rewards of the trophy share one popup. It must not show the previous reward.</summary>
    [Theory]
    [InlineData("randomCard", 1f, "Any card")]
    [InlineData("cardPack", 1f, "Steel box")]
    [InlineData("multipler", 4f, "Double cash")]
    public void TheTrophysPopupSaysWhatItsVideoPays(string type, float amount, string text)
    {
        OpenRace();
        AdPopup popup = GUIController.instance.adPopup!;
        // Shows the popup with diamonds first, so that it has an old picture to replace.
        AdRewardController.Instance.currentReward = new RewardData(RewardType.Hard, 7f);
        popup.Show();
        Picture? before = popup.rewardIcon!.Picture;
        popup.Close();
        AdRewardController.Instance.currentReward = new RewardData(type, amount);
        popup.Show();
        Assert.Equal(text, popup.rewardText.Text);
        Assert.NotEqual(before, popup.rewardIcon.Picture);
    }

    /// <param name="isKept">Whether blueprints wait in the shop's free pack. The remote configuration decides that.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EachKindOfPrizeBringsWhatTheTrophysPopupNames(bool isKept)
    {
        OpenRace();
        SetStrength(1e-6);
        FirebaseRemoteHelper.shopChangesActive = isKept;
        // Needs no variable, because End, which finishes a video below, is static.
        _ = new FakeVideos();
        AdPopup popup = GUIController.instance.adPopup!;
        double blueprints = PrizeTable.Count(PerkType.RandomBlueprint);
        // Goes through the enum itself, so a new kind of reward is tested without a change here.
        foreach (global::RewardType kind in Enum.GetValues<global::RewardType>())
        {
            AdRewardController.Instance.currentReward = new RewardData(kind, 3f);
            popup.Show();
            // Takes the text that the popup shows and an action that earns the prize, so that the
            // promise can be compared with what arrives.
            PrizeTable.Take(kind, popup.rewardText.Text, () =>
            {
                popup.ShowAd();
                // Passes the half second between the press and the video. Before that, there is no
                // video to end.
                Headless.Run(1);
                FakeVideos.End(rewarded: true);
            });
        }
        // Every few videos, a blueprint comes as well.
        Assert.Equal(blueprints + (Enum.GetValues<global::RewardType>().Length / VideoBlueprints.Needed), PrizeTable.Count(PerkType.RandomBlueprint));
    }

    [Fact]
    public void TheRaceStandsStillDuringABreak()
    {
        Open();
        Race.StartGame();
        Headless.Run(1);
        AdManager.Instance.ShowRewardedVideo();
        // Lets the break begin before the position and the money are noted.
        Headless.Frames(1);
        (float at, BigNumber soft) = (PlayerCarController.instance.Transform.Position.Z, PlayerAmountController.Instance.SoftAmount);
        // Five seconds lie within the break. The four after it bring the total to 9, when the
        // break is over and the car drives again.
        Headless.Run(5);
        Assert.Equal((at, soft), (PlayerCarController.instance.Transform.Position.Z, PlayerAmountController.Instance.SoftAmount));
        Headless.Run(4);
        Assert.False(SponsorBreak.IsOn);
        Assert.True(PlayerCarController.instance.Transform.Position.Z > at);
    }

    private static void Open()
    {
        isOnline = true;
        NetworkState.Ask = static () => isOnline;
        // In seconds: 180 are the 3 minutes that the collectible pays.
        TapRewardContainer.Instance.AdDoubleCashTimeToAdd = 180f;
        OpenRace();
        GetReady();
    }

    /// <summary>
    /// Also needed after a restart, which is why it is separate from Open. It leaves the race
    /// stopped, so a test that wants the car to move has to start it.
    /// </summary>
    private static void GetReady()
    {
        AdManager.Instance.Init();
        RunUntil(AdManager.Instance.IsRewardedVideoReady, 5);
        FirebaseRemoteHelper.doubleCashAdLimit = 5;
        FirebaseRemoteHelper.swipeAdLimit = SwipeAds;
        Race.StopGame();
        Headless.Frames(2);
    }

    private static void Do(string step, string button)
    {
        switch (step)
        {
            case "ask":
                Press(button);
                // Longer than the half second between the press and the video, so the break is on
                // when the step ends.
                Headless.Run(0.7);
                break;
            case "double-click":
                Press(button, clicks: 2);
                Headless.Run(0.7);
                break;
            case "watch":
                // Without this check, a video that never began would look like one that paid
                // nothing.
                Assert.True(SponsorBreak.IsOn);
                Headless.Run(8);
                break;
            case "leave":
                World.Need<SponsorBreak>().Leave();
                Headless.Run(1);
                break;
            case "back":
                InputFeed.Press(Key.Back);
                Headless.Run(1);
                break;
            case "wait":
                Headless.Run(6);
                break;
            case "restart":
                Assert.True(SponsorBreak.IsOn);
                RestartApp(crash: true);
                // Has to be set before GetReady, which waits for a video and so depends on the
                // connection.
                NetworkState.Ask = static () => isOnline;
                GetReady();
                break;
            default:
                // Takes "online" and "offline". Any other word ends up here too and counts as
                // offline, so a new step needs its own case.
                isOnline = step == "online";
                break;
        }
    }

    private static void Press(string button, int clicks = 1)
    {
        GUIController gui = GUIController.instance;
        // Only the trophy has a reward that is set from outside. Null for the others makes sure
        // that none is left over from an earlier press.
        AdRewardController.Instance.currentReward = button == "trophy" ? new RewardData(RewardType.Hard, 7f) : null;
        Action click;
        switch (button)
        {
            case "trophy":
                AdRewardController.isSwipeAd = true;
                gui.adPopup!.Show();
                click = gui.adPopup.ShowAd;
                break;
            case "welcome":
                gui.adOffPopup!.Show();
                click = gui.adOffPopup.ShowAd;
                break;
            case "collectible":
                TapRewardController.instance!.adRewardType = TapRewardController.AdRewardType.DoubleCashAd;
                gui.tapRewardAdPopup!.Show();
                click = gui.tapRewardAdPopup.ShowAd;
                break;
            default:
                PremiumShopController.instance!.Show();
                click = World.Need<BonusCashAds>().ShowAd;
                break;
        }
        // The clicks follow each other without a frame between them, so the second comes before
        // the game could close or lock the button.
        for (int i = 0; i < clicks; i++)
            click();
    }

    /// <summary>Diamonds, tickets, minutes of double cash from a collectible, and hours of double cash from the shop.</summary>
    private static (double Premium, double Collect, double TapCash, double Hours) Owned()
    {
        // Read once, so that both remaining times refer to the same moment.
        DateTime now = ServerClock.Now;
        double tapCash = (TapRewardController.doubleCashTime - now).TotalMinutes;
        double hours = StoredDate.Read(PlayerPrefsController.GetString("CashMultiplerTime", "")) is { } end ? (end - now).TotalHours : 0.0;
        PlayerAmountController wallet = PlayerAmountController.Instance;
        // Rounding up hides the seconds that pass during a test: 3 minutes less 8 seconds are
        // 2.87, which counts as 3. A time that has run out is negative and counts as 0.
        return (wallet.PremiumAmount.GetValue(), wallet.CollectAmount.GetValue(), Math.Max(0.0, Math.Ceiling(tapCash)), Math.Max(0.0, Math.Ceiling(hours)));
    }

    /// <summary>
    /// Whatever happened to the video, it must leave nothing behind: no break, no locked back
    /// button, no stopped clock and no error.
    /// </summary>
    private static void AssertFree()
    {
        Assert.False(SponsorBreak.IsOn);
        Assert.False(GUIController.instance.blockBackButton);
        Assert.Equal(1f, Clock.TimeScale);
        Assert.Equal("", Log.LastError);
    }
}
