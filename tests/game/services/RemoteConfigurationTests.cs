/*
 * Checks which values the game ends up with when its remote configuration is served, late, damaged
 * or out of reach. A test replaces RemoteConfig.Source, mostly through Serve, and then calls
 * Fetch, which runs the download as a start of the game does and returns how long it took. The
 * results are read from the static fields of FirebaseRemoteHelper, which outlive a fetch. The
 * tests about stored values also open a temporary data folder and start the engine anew over it,
 * so that only the saved file links one start with the next.
 */
using System.IO;
using System.Threading.Tasks;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

public class RemoteConfigurationTests : GameTest
{
    [Fact]
    public void WithoutFetchedValuesTheBuiltInOnesAreUsed()
    {
        // The task has already failed, so the built-in values are used without any waiting. The
        // reason must still reach the log.
        RemoteConfig.Source = () => Task.FromException<string>(new IOException("offline"));
        string told = "";
        Log.Written += (_, line) => told += line;
        Fetch();
        Assert.Contains("offline", told);
        Assert.False(FirebaseRemoteHelper.christmasPackActive);
        Assert.Equal((4, 10), (FirebaseRemoteHelper.dailyCount, FirebaseRemoteHelper.specialDailyCount));
        Assert.Equal((60, 5, 10, 50, 600), (FirebaseRemoteHelper.resetOneDailyTimer, FirebaseRemoteHelper.doubleCashAdLimit,
            FirebaseRemoteHelper.swipeAdLimit, FirebaseRemoteHelper.stageToUnlockSets, FirebaseRemoteHelper.doubleCashCooldown));
        Assert.Equal(3.0, FirebaseRemoteHelper.swipeAdCooldown);
        Assert.Equal(500, FirebaseRemoteHelper.cardsDropConfig!.lootboxes[3].price);
        Assert.Equal([0, 2, 3], FirebaseRemoteHelper.subConfig!.WelcomeSubType);
        Assert.Equal(1f, FirebaseRemoteHelper.gsMultipliersData!.multipliers[0].m);
        Assert.False(FirebaseRemoteHelper.locationPermissionConfig!.canAskForPermission);
        Assert.Equal("collector_challenge", FirebaseRemoteHelper.challengeChances!.DailyCategories[0].categoryName);
        Assert.Contains("viralSteps", FirebaseRemoteHelper.ViralConfig);
        // These values are read by key and have no field, so this shows that the built-in ones
        // also answer direct questions.
        Assert.Equal("config_a", RemoteConfig.GetString("challengeConfigType"));
        Assert.True(RemoteConfig.GetBoolean("tapRewardsInstant"));
        Assert.Equal(360, RemoteConfig.GetLong("FreeBlueprintCooldown"));
    }

    [Fact]
    public void TheServedDocumentSwitchesTheGameOn()
    {
        // Nothing is served here by the test itself, so the source that is already set up answers.
        // It turns off tapRewardsInstant, which is on in the built-in values.
        Fetch();
        Assert.True(RemoteConfig.GetBoolean("tapRewardsOn"));
        Assert.False(RemoteConfig.GetBoolean("tapRewardsInstant"));
    }

    [Fact]
    public void ServedValuesWinAndBadOnesLeaveTheFieldAsItWas()
    {
        // Each entry is a case of its own. In "x;7" the halves are read separately and give 0 and
        // 7, the number 2 doesn't count as true, "soon" isn't a number, and the subscription's
        // text is broken JSON.
        Serve("""
            {"ShopChanges":false,"ChristmasPackActive":2,"DailyStreakAmount":"x;7","DailyQuestRefresh":"soon","typewriterOn":true,
             "Time":2.5,"PacksPopup":{"StarterPackShow":true},"SubscriptionConfig":"{broken","SwipeAdLimit":21}
            """);
        // The built-in value is 60, so finding 33 afterwards proves that neither the defaults nor
        // the unreadable text wrote to the field.
        FirebaseRemoteHelper.resetOneDailyTimer = 33;
        Fetch();
        Assert.Equal(0, FirebaseRemoteHelper.doubleCashCooldown);
        Assert.False(FirebaseRemoteHelper.christmasPackActive);
        Assert.Equal((0, 7), (FirebaseRemoteHelper.dailyCount, FirebaseRemoteHelper.specialDailyCount));
        Assert.Equal(33, FirebaseRemoteHelper.resetOneDailyTimer);
        Assert.True(FirebaseRemoteHelper.writeTutorialTextEnabled);
        Assert.Equal(2.5, FirebaseRemoteHelper.swipeAdCooldown);
        Assert.True(FirebaseRemoteHelper.packsPopupConfig!.StarterPackShow);
        Assert.Equal(25, FirebaseRemoteHelper.subConfig!.SubStageCount);
        Assert.Equal(21, FirebaseRemoteHelper.swipeAdLimit);
    }

    [Fact]
    public void AStartWaitsForASlowAnswerNoLongerThanThreeSeconds()
    {
        // This task never completes. Fetch itself would give up only after ten seconds, so a
        // result of three shows the limit of the download.
        RemoteConfig.Source = () => new TaskCompletionSource<string>().Task;
        Assert.Equal(3.0, Fetch(), 0.05);
        Assert.Equal(60, FirebaseRemoteHelper.resetOneDailyTimer);
        Serve("{}");
        // An answer that is there at once must not cost the start any time.
        Assert.Equal(0.0, Fetch(), 0.05);
    }

    [Fact]
    public void WhileTheServiceIsDownTheLastFetchedValuesAreUsed()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        Serve("""{"DailyQuestRefresh":5}""");
        Fetch();

        // The engine starts again over the same folder, as when the player opens the game a second
        // time. The answer is now a page that isn't JSON, so the 5 can only come from the file.
        Headless.Start(typeof(GameController).Assembly);
        DataFolder.Open(folder.Path);
        Serve("<html>captive portal</html>");
        Fetch();
        Assert.Equal(5, FirebaseRemoteHelper.resetOneDailyTimer);

        // With the saved file cut off in the middle and no connection, only the built-in value is
        // left.
        File.WriteAllText(folder["RemoteConfig.json"], "{\"DailyQuestRefresh\":");
        Headless.Start(typeof(GameController).Assembly);
        DataFolder.Open(folder.Path);
        RemoteConfig.Source = () => Task.FromException<string>(new IOException("offline"));
        Fetch();
        Assert.Equal(60, FirebaseRemoteHelper.resetOneDailyTimer);
    }

    [Theory]
    [InlineData("""{"multipliers":[null]}""")]
    [InlineData("""{"multipliers":null}""")]
    [InlineData("""{"multipliers":[{"f":1,"t":20,"m":0}]}""")]
    [InlineData("""{"multipliers":[{"f":1,"t":20,"m":0.00004}]}""")]
    public void AValueThatWouldStopTheRaceDoesNotReplaceTheLastValidOne(string record)
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        // The bad value is served twice. After the first time the good one could still come from
        // the file, but if the bad one had been saved along with it, the second start would have
        // lost the 3.
        foreach (string served in new[] { """{"multipliers":[{"f":1,"t":20,"m":3}]}""", record, record })
        {
            Headless.Start(typeof(GameController).Assembly);
            DataFolder.Open(folder.Path);
            Serve($$"""{"opponentsGsMultiplier":{{served}},"DailyQuestRefresh":7}""");
            Fetch();
        }
        // Only the bad entry is held back; the 7 from the same document is used.
        Assert.Equal((3f, 7), (FirebaseRemoteHelper.gsMultipliersData!.multipliers[0].m, FirebaseRemoteHelper.resetOneDailyTimer));
    }

    private static void Serve(string document) => RemoteConfig.Source = () => Task.FromResult(document);

    /// <summary>Fetches the configuration as a start does. Returns the seconds until its values were read.</summary>
    private static double Fetch()
    {
        FirebaseRemoteHelper.LoadDefaults();
        // This field serves as the sign that the values were read, so it must be empty before the
        // coroutine starts. A value left from an earlier fetch would end the wait at once.
        FirebaseRemoteHelper.ViralConfig = null;
        double start = Clock.TimeAsDouble;
        StaticCoroutineAnchor.StartCoro(FirebaseRemoteHelper.DownloadAndSetFirebaseConfig());
        // Time passes only while the engine runs. If the field is never filled, the loop ends
        // after ten seconds and the result shows it.
        Headless.Run(10, until: () => FirebaseRemoteHelper.ViralConfig != null);
        return Clock.TimeAsDouble - start;
    }
}
