/*
 * Runs the ad library in the headless game, from single parts up to whole videos. Tests of the
 * configuration build an AdConfig, which HandlerOf stores as JSON in the settings before it
 * creates an AdConfigHandler from it. Tests of the whole library set NetworkState.Ask and any
 * stored document first, then call AdManager.Init and let simulated time pass until a video is
 * ready. Tests of the wrapper and the queue use real threads, because the sponsor's events arrive
 * on a thread other than the game's. Many classes here are singletons or have static state, so a
 * test has to set the values on which it depends.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using System.Threading;
using Engine;
using Quorvi.Ads;
using Quorvi.Ads.Internal;
using Quorvi.Ads.Wrappers;
using Quorvi.Networking;
using Quorvi.Sponsors;
using Xunit;

namespace Game.Tests;

/// <summary>
/// The ad library that the video buttons use: its start, its documents, its counters, and its events from other threads.
/// </summary>
public class AdLibraryTests : GameTest
{
    /// <summary>A document that would cause errors later is refused as a whole, and the previous one stays in use.</summary>
    [Theory]
    [InlineData("{}", true)]
    [InlineData("""{"countryGroups":[{}],"REMOTETIMEOUT":9,"new":1}""", true)]
    [InlineData("""{"countryGroups":[{"defaultConfig":null,"subconfigs":[{"counters":[{"name":"a"}]}]}]}""", true)]
    [InlineData("""{"countryGroups":null}""", false)]
    [InlineData("""{"countryGroups":[{"countries":null}]}""", false)]
    [InlineData("""{"countryGroups":[{"countries":["all",null]}]}""", false)]
    [InlineData("""{"countryGroups":[{"subconfigs":[{"showTriggers":null}]}]}""", false)]
    [InlineData("""{"countryGroups":[{"subconfigs":[null]}]}""", false)]
    [InlineData("""{"countryGroups":[{"defaultConfig":{"counters":[{"value":1}]}}]}""", false)]
    [InlineData("""{"countryGroups":[{"defaultConfig":{"counters":[{"name":"session","sessionOnly":true}]}}]}""", false)]
    [InlineData("""{"snrTimeout":"long"}""", false)]
    [InlineData("nothing", false)]
    public void ADocumentIsValidOrRefusedAsAWhole(string text, bool isSound)
    {
        // A refused document gives no AdConfig, so there is nothing more to check after the
        // exception.
        if (!isSound)
        {
            Assert.Throws<JsonException>(() => AdConfig.FromJson(text));
            return;
        }
        AdConfig config = AdConfig.FromJson(text);
        // The valid documents leave these values at their defaults. Names are matched with their
        // case: "REMOTETIMEOUT":9 doesn't change remoteTimeout, which stays 5, and the unknown
        // "new" is ignored.
        Assert.Equal((5, 5, 60, false), (config.remoteTimeout, config.snrTimeout, config.customPrefsTimeout, config.HasConfigUrl()));
        // Writing and reading again must lose nothing, and the indented form must hold the same
        // data as the compact one.
        Assert.Equal(config.ToJson(pretty: false), AdConfig.FromJson(config.ToJson(pretty: true)).ToJson(pretty: false));
    }

    /// <summary>
    /// An exact locale wins wherever it stands in the list. Without one, the first group that fits
    /// wins: for nl-NL, "all en-NL" gives all, but "en-NL all" gives en-NL, which shares only the
    /// country. The form nl_NL, with an underscore, matches neither nl-NL nor its country, and
    /// falls back to all.
    /// </summary>
    [Theory]
    [InlineData("nl-NL", "nl-NL all", "nl-NL")]
    [InlineData("nl-NL", "all en-NL", "all")]
    [InlineData("nl-NL", "en-NL all", "en-NL")]
    [InlineData("nl_NL", "nl-NL all", "all")]
    [InlineData("fr-FR", "de-DE", "")]
    public void AGroupForTheLocaleComesBeforeOneForItsCountryOrForAll(string locale, string groups, string chosen)
    {
        // Each word becomes a group of its own with one country, so the order of the words is the
        // order of the groups.
        var config = new AdConfig { countryGroups = groups.Split(' ').Select(country => new AdConfig.CountryGroup { countries = [country] }).ToList() };
        AdConfigHandler handler = HandlerOf(config);
        handler.currentLocale = locale;
        // The locale was changed after the handler was created, so the group has to be chosen
        // again.
        handler.RefreshSubConfig();
        Assert.Equal(chosen.Length > 0, handler.IsConfigReady());
        Assert.Contains(chosen.Length > 0 ? $"Subconfig locale: {chosen}\n" : "", handler.GetDebugString(), StringComparison.Ordinal);
    }

    /// <summary>
    /// Follows the counter "wins" through two starts of the game. It allows an interstitial at 2
    /// for the first time and at 3 after that, and a rewarded video lowers it by 1.
    /// </summary>
    [Fact]
    public void CountersAllowInterstitialsAndSomeLastOnlyForASession()
    {
        var config = new AdConfig
        {
            countryGroups =
            [
                new()
                {
                    // This subconfig requires a session counter of 2. It therefore has no effect
                    // during the first start, and switches the entry interstitial on during the
                    // second.
                    subconfigs = [new() { requiredCounters = [new() { counterName = "session", value = 2 }], entryEnabled = true }],
                    defaultConfig = new()
                    {
                        showTriggers = ["win"],
                        counters = [new() { name = "wins", triggers = ["win"], firstCounter = 2, counter = 3, resetOnShow = true, decrementedByRewardedVideo = true }, new() { name = "now", triggers = ["win"], sessionOnly = true }],
                    },
                },
            ],
        };
        AdConfigHandler handler = HandlerOf(config);
        handler.LoadAdPrefs();
        handler.IncrementSessionCounter();
        handler.IncrementSessionCounter();
        handler.DecrementCountersOnVideoShow();
        // The session counter is 1 after two increments, because a handler counts its session only
        // once. The video lowered "wins" from 0 to -1, so a counter may fall below zero.
        Assert.Equal((1, -1), (handler.GetCounterValue("session"), handler.GetCounterValue("wins")));
        // -1 + 2 = 1 is still below firstCounter, which is 2. The next increment reaches it.
        handler.IncrementCountersForTrigger("win", 2);
        Assert.False(handler.CanShowIngameInterstitial("win"));
        handler.IncrementCountersForTrigger("win", 1);
        Assert.True(handler.CanShowIngameInterstitial("win"));
        // "lose" is not among the showTriggers, so it allows nothing, whatever the counters say.
        Assert.False(handler.CanShowIngameInterstitial("lose"));
        // Once the first interstitial has been shown, counter applies in place of firstCounter.
        // "wins" is still 2 and now needs 3.
        handler.firstGameInterstitialShown = true;
        Assert.False(handler.CanShowIngameInterstitial("win"));

        // The next start: the counter for one session begins at 0 again.
        handler = HandlerOf(config);
        handler.LoadAdPrefs();
        // "wins" comes back with the 2 it had reached, although nothing here saves it explicitly:
        // the handler stores its counters as they change.
        Assert.Equal((2, 0), (handler.GetCounterValue("wins"), handler.GetCounterValue("now")));
        // The stored session counter is 1 until this start is counted. Then it is 2, and the
        // subconfig's requirement is met.
        Assert.False(handler.IsEntryInterstitialEnabled());
        handler.IncrementSessionCounter();
        Assert.True(handler.IsEntryInterstitialEnabled());
    }

    /// <summary>
    /// Covers both directions: the clone leaves out counters for one session, while SetValuesFrom
    /// takes them over and creates those that are missing.
    /// </summary>
    [Fact]
    public void ACloneHasOnlyLastingCountersAndCopiedValuesBecomeLasting()
    {
        var counts = new AdCounterStatus();
        counts.EnsureCounterCreated("wins", sessionOnly: false);
        counts.EnsureCounterCreated("now", sessionOnly: true);
        counts.SetCounterValue("now", 3);
        AdCounterStatus lasting = counts.GetCloneWithLifetimeValues();
        Assert.Equal("wins", Assert.Single(lasting.GetAllCounterNames()));
        lasting.SetValuesFrom(counts);
        // "now" was missing in the clone. It arrives with its value 3, but as a lasting counter,
        // although its source is marked sessionOnly.
        Assert.Equal((2, 3, false), (lasting.GetCounterCount(), lasting.GetCounterValue("now"), lasting.GetCounter("now", false)!.sessionOnly));
    }

    [Fact]
    public void ARestartOfTheAppWaitsForASecond()
    {
        AdManager.Instance.HardRestartApp();
        // 0.9 seconds are too short and 0.9 + 0.2 = 1.1 are enough, so the delay may differ from
        // one second by only a tenth.
        Headless.Run(0.9);
        Assert.False(Loop.IsQuitting);
        Headless.Run(0.2);
        Assert.True(Loop.IsQuitting);
    }

    [Fact]
    public void TheGameCanStoreTheCountersItself()
    {
        // Stands for the game's own storage. It outlives both handlers, so the second one can find
        // only what the first one wrote here.
        var kept = new Dictionary<string, string>();
        AdConfigHandler handler = Start();
        handler.IncrementSessionCounter();
        Assert.Equal(("", 1), (Settings.GetString("AdM_Counters"), kept.Count));
        handler = Start();
        Assert.Equal(1, handler.GetCounterValue("session"));

        AdConfigHandler Start()
        {
            AdConfigHandler started = HandlerOf(new AdConfig { countryGroups = [new() { countries = ["all"], defaultConfig = new() }] });
            // The two methods and the ready flag must be set before LoadAdPrefs, which would
            // otherwise not read from this dictionary.
            started.SetCustomPrefsMethods((key, text) => kept[key] = text, key => kept.GetValueOrDefault(key, ""));
            started.prefsReady = true;
            started.LoadAdPrefs();
            return started;
        }
    }

    /// <summary>The two events come on another thread, in any order, and may be some frames apart.</summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0, 3, true)]
    [InlineData(3, 0, true)]
    [InlineData(0, -1, false)]
    public void RewardAndCloseAreReportedAsOneEvent(int closeFrame, int rewardFrame, bool earned)
    {
        // The wrapper puts its callbacks into this queue, and the loop below runs them on the
        // test's thread, as the game does once a frame.
        var queue = new BlockingQueue<Action>();
        var wrapper = new RewardedVideoWrapper();
        wrapper.Create("a", queue);
        List<bool> news = [];
        wrapper.AdClosedEvent += (_, rewarded) => news.Add(rewarded);
        // The placement needs a loaded video, or TryShow could not succeed.
        RewardedPlacement.Instance.Load(new SponsorRequest());
        Assert.True(wrapper.TryShow());
        // A frame number of -1 never comes up, so that event is not sent. Twelve frames leave room
        // for the wrapper to stop waiting for a reward and report the close alone, as false.
        for (int frame = 0; frame < 12; frame++)
        {
            // If both events fall into the same frame, the reward is told first. The case (0, 3)
            // has the opposite order: the close must be held back for three frames, or it would be
            // reported without its reward.
            if (frame == rewardFrame)
                FromAnotherThread(RewardedPlacement.Instance.TellReward);
            if (frame == closeFrame)
                FromAnotherThread(RewardedPlacement.Instance.TellClose);
            while (queue.DequeueNonBlocking() is { } action)
                action();
            // Has to run in every frame, even without new events, because a close without a reward
            // is reported only after some frames have passed.
            wrapper.JoinEvents();
        }
        // Exactly one entry is allowed. Reporting the close at once and the reward later would
        // give two.
        Assert.Equal([earned], news);
    }

    [Fact]
    public void TheQueueKeepsItsOrderAndReleasesWaitingThreadsAtItsShutdown()
    {
        var queue = new BlockingQueue<string>();
        queue.Enqueue("a");
        queue.Enqueue("b");
        // The tuple is evaluated from left to right, so the three calls take "a", then "b", and
        // then find the queue empty. Only the last form is called on an empty queue, where it
        // returns null at once.
        Assert.Equal(("a", "b", null), (queue.Dequeue(), queue.Dequeue(0), queue.DequeueNonBlocking()));
        using var shutdown = new ManualResetEvent(false);
        queue.SetShutdownWaitHandle(shutdown);
        string? taken = "";
        // The first call gets "c". The second finds nothing and waits until the shutdown releases
        // it with null, which adds nothing to the text.
        var taker = new Thread(() => taken = queue.Dequeue() + queue.Dequeue());
        taker.Start();
        queue.Enqueue("c");
        // The thread may not have run yet when this is set. The result must still be "c", so
        // entries that are already queued are handed out before the shutdown counts.
        shutdown.Set();
        // The limit turns a thread that is never released into a failed test instead of one that
        // hangs.
        Assert.True(taker.Join(TimeSpan.FromSeconds(10)));
        Assert.Equal("c", taken);
        queue.Close();
        Assert.Throws<ObjectDisposedException>(() => queue.Enqueue("d"));
    }

    /// <summary>
    /// A request is made only if no banner is loading and none exists.
    /// </summary>
    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void NoSecondBannerIsRequested(bool loads, bool isThere, bool asks)
    {
        (AdHelper.bannerIsLoading, AdHelper.bannerInitialized) = (loads, isThere);
        // IsBannerVisible shows here whether LoadBanner made a request. It does not follow
        // bannerInitialized: it stays false in the case where that flag is set.
        AdMobManager.Instance.Init("", "", "", "", "banner");
        AdMobManager.Instance.LoadBanner();
        Assert.Equal(asks, AdMobManager.Instance.IsBannerVisible());
    }

    /// <summary>If the server never answers, the videos are ready about 5 seconds after the race has loaded.</summary>
    [Fact]
    public void VideosAreReadyEvenIfTheServerNeverAnswers()
    {
        NetworkState.Ask = static () => true;
        using var silent = new SilentServer();
        // Has to be stored before Init, which reads the address of the server from it.
        Settings.SetString("AdConfig", $$"""{"remoteConfigUrl":"{{silent.Address}}","countryGroups":[{}]}""");
        AdManager.Instance.Init();
        Headless.Run(3);
        // The time before the race has loaded doesn't count. If it did, 3 + 4.5 = 7.5 seconds
        // would be past the limit, and the second check would fail.
        Assert.False(AdManager.Instance.IsRewardedVideoReady());
        AdManager.Instance.MarkSceneLoaded();
        Headless.Run(4.5);
        Assert.False(AdManager.Instance.IsRewardedVideoReady());
        // The wait may end between 4.5 and 6.5 seconds after the race has loaded.
        Assert.True(Headless.Run(2, AdManager.Instance.IsRewardedVideoReady));
    }

    [Fact]
    public void StartingTheLibraryAgainDoublesNoEventsAndNoCounters()
    {
        NetworkState.Ask = static () => true;
        int watched = 0;
        int closed = 0;
        AdManager.RewardedVideoWatched += () => watched++;
        AdManager.RewardedVideoDismissedEvent += () => closed++;
        AdManager.Instance.Init();
        // The second call must neither create a second listener or handler nor subscribe to the
        // sponsor's events again. The counts below would then grow by two in each round.
        AdManager.Instance.Init();
        AdManager.Instance.MarkSceneLoaded();
        for (int i = 1; i <= 3; i++)
        {
            Assert.True(Headless.Run(10, AdManager.Instance.IsRewardedVideoReady));
            // Starts the library again while a video is ready. That video must still be there for
            // the next line to show.
            AdManager.Instance.ForceReinit();
            AdManager.Instance.ShowRewardedVideo();
            // Long enough for the break to end and for both events to arrive.
            Headless.Run(9);
            Assert.Equal((i, i), (watched, closed));
        }
        Assert.Single(World.All<AdsListener>());
        AdConfigHandler counts = Assert.Single(World.All<AdConfigHandler>());
        // There is only one session, and its time includes everything that was played since the start.
        Assert.Equal(1, counts.GetCounterValue(AdConfigHandler.SessionCounter));
        // The three rounds play 3 × 9 = 27 seconds at least. The waits for a video add up to 3 ×
        // 10, which makes 57 at most.
        Assert.InRange(counts.GetCounterValue(AdConfigHandler.SessionTimeCounter), 27, 60);
        int played = counts.GetCounterValue(AdConfigHandler.SessionTimeCounter);
        Headless.Run(5);
        // Five seconds add about 5. A second timer left over from one of the restarts would add
        // about 10.
        Assert.InRange(counts.GetCounterValue(AdConfigHandler.SessionTimeCounter) - played, 4, 6);
        AdManager.SetTestMode(true);
        Assert.True(AdManager.IsConnected());
        Assert.Equal("desktop", AdParameters.current.appId);
        Assert.Equal("", Log.LastError);
    }

    [Fact]
    public void AVersionThatIsListedAsWithoutAdsHasNone()
    {
        NetworkState.Ask = static () => true;
        // Lists the version that is running. The document is otherwise as plain as one that allows
        // ads.
        Settings.SetString("AdConfig", $$"""{"appVersionNoAds":[{{AppInfo.VersionCode}}],"countryGroups":[{}]}""");
        AdManager.Instance.Init();
        // Waits longer than other tests here need for their first video, so that a late one would
        // be noticed.
        Headless.Run(10);
        Assert.False(AdManager.Instance.AdsEnabled || AdManager.Instance.IsRewardedVideoReady());
    }

    /// <summary>With the developers' tools on, a window offers the two outcomes of a video, and no sponsor's break is shown.</summary>
    [Theory]
    [InlineData(0.2f, 1)]
    [InlineData(0.8f, 0)]
    public void TheMockWindowAnswersInPlaceOfABreak(float x, int rewards)
    {
        DevGui.Enabled = true;
        NetworkState.Ask = static () => true;
        int watched = 0;
        AdManager.RewardedVideoWatched += () => watched++;
        AdManager.Instance.Init();
        Assert.True(Headless.Run(5, AdManager.Instance.IsRewardedVideoReady));
        AdManager.Instance.ShowRewardedVideo();
        Headless.Frames(2);
        // The touch begins and ends in different frames, so that the window sees a press and then
        // its release at the same place. The left part, at 0.2, gives the reward, and the right
        // part, at 0.8, refuses it.
        InputFeed.Touch(0, TouchPhase.Began, new(Screen.Width * x, Screen.Height * 0.9f));
        Headless.Frames(2);
        InputFeed.Touch(0, TouchPhase.Ended, new(Screen.Width * x, Screen.Height * 0.9f));
        Headless.Frames(3);
        Assert.Null(World.One<MockAd>());
        Assert.Equal(rewards, watched);
        // Either answer uses the video up.
        Assert.False(AdManager.Instance.IsRewardedVideoReady());
    }

    /// <summary>
    /// The scenarios decide whether the player's age or the game's rating sets the limit. At 12
    /// with M17+, the age is lower and gives T. At 30 with T, the age is higher, so the rating
    /// gives T.
    /// </summary>
    [Theory]
    [InlineData(10, "E10+", AdHelper.AdContentFiltering.PG)]
    [InlineData(30, "T", AdHelper.AdContentFiltering.T)]
    [InlineData(5, "E", AdHelper.AdContentFiltering.G)]
    [InlineData(12, "M17+", AdHelper.AdContentFiltering.T)]
    public void TheAgeLimitsTheAds(int age, string rating, AdHelper.AdContentFiltering limit)
    {
        // The replacement has to respect case: "RATING" is the placeholder, while the "Rating" in
        // a scenario's name must stay. The names and values vary in their case on purpose, and
        // must be understood all the same.
        AgeTagManager.Take(
            """{"SystemEnabled":true,"TagForChildDirectedTreatment":13,"tag_for_under_age_of_consent":-1,"esrb":"RATING","Scenarios":{"Age<Rating":"user_age","age=rating":"User_Age","age>rating":"content_rating"}}"""
                .Replace("RATING", rating.ToLowerInvariant(), StringComparison.Ordinal));
        AdParameters.current = AdParameters.current with { applicationContentRating = AgeTagManager.currentConfig!.ESRB };
        AdHelper.SetAgeFilter(Clock.Now.Date.AddYears(-age));
        Assert.Equal(limit, AdHelper.AdContentFilteringVal);
        // With 13 as the limit, the ages 5, 10 and 12 are tagged as children and 30 is not. The -1
        // for the other tag leaves it without a value.
        Assert.Equal((age <= 13, null), (AdHelper.GetTagForChildDirectedTreatmentVal(), AdHelper.Gettag_for_under_age_of_consentVal()));
        // Somebody whose birthday is tomorrow is still a year younger. With a birthday today, the
        // new age already counts.
        Assert.Equal(age - 1, AdHelper.DateToAge(Clock.Now.Date.AddYears(-age).AddDays(1)));
    }

    /// <summary>
    /// Passes the configuration through the settings as JSON, the way a stored document reaches the
    /// handler. Calling it again with the same configuration acts as the next start of the game,
    /// because the stored counters are left alone.
    /// </summary>
    private static AdConfigHandler HandlerOf(AdConfig config)
    {
        Settings.SetString("AdConfig", config.ToJson(pretty: false));
        return AdConfigHandler.Create(null);
    }

    /// <summary>
    /// Waits for the thread to end, so the event comes from outside but still falls into the
    /// intended frame.
    /// </summary>
    private static void FromAnotherThread(Action news)
    {
        var thread = new Thread(news.Invoke);
        thread.Start();
        thread.Join();
    }

    /// <summary>Lets clients connect, and never answers.</summary>
    private sealed class SilentServer : IDisposable
    {
        /// <summary>
        /// Port 0 lets the system choose a free one. Connections are completed by the system
        /// although nothing here accepts them, so a client connects and then waits.
        /// </summary>
        private readonly System.Net.Sockets.TcpListener listener = new(System.Net.IPAddress.Loopback, 0);

        public SilentServer() => listener.Start();

        /// <summary>
        /// Valid only after Start, when the listener has its real port.
        /// </summary>
        public string Address => $"http://127.0.0.1:{((System.Net.IPEndPoint)listener.LocalEndpoint).Port}/";

        public void Dispose() => listener.Dispose();
    }
}
