/*
 * Checks an event of limited duration: its schedule, the points that climb its ladder of prizes,
 * and the reading of its document. Begin opens the race, sets the clock and hands over a document
 * whose event begins at the date in start; from then on Config and Progress can be used. A restart
 * drops the document, so a test gives it again before it looks at the points. The tests of the
 * ladder's height, of dates and of faulty documents call static methods and open no race.
 */
using System;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

public class LiveEventTests : RaceTest
{
    private static readonly DateTime start = new(2026, 3, 5, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Progress and Config are looked up on each use, because a restart may bring new objects. Both
    /// need a document that the game has accepted.
    /// </summary>
    private static LiveOpsProgress Progress => LiveOpsConfigController.Instance.Progress!;

    private static LiveOpsConfig Config => LiveOpsConfigController.Instance.config!;

    [Fact]
    public void AnEventIsAnnouncedRunsAndCanBeClaimedForFiveDaysMore()
    {
        Begin(start);
        // Hours count from the start. 73 hours before is too early for the announcement, and at
        // the very start the event is neither announced nor active. It ends after 14 days, and on
        // day 19 the five days for claiming are over too.
        foreach ((double hours, bool announced, bool active, bool claimable) in ((double, bool, bool, bool)[])
            [(-73, false, false, false), (-1, true, false, false), (0, false, false, false), (1, false, true, true), (14 * 24, false, false, true), (19 * 24, false, false, false)])
        {
            Clock.SetDate(start.AddHours(hours));
            // The hours stand on both sides only so that a failure tells which row it was.
            Assert.Equal(
                (hours, announced, active, claimable),
                (hours, LiveOpsConfigController.CanShowButtonAndInactive(), LiveOpsConfigController.IsActive(), LiveOpsConfigController.CanCollectRewards()));
        }
    }

    [Fact]
    public void PointsClimbTheLadderAndEachPrizeIsPaidOnce()
    {
        Begin(start.AddDays(1));
        // Ten calls are more than the day's limit lets through, so the points stop at the limit.
        for (int i = 0; i < 10; i++)
            LiveOpsConfigController.AddProgress(LiveOpsTaskType.daily, 0);
        Assert.Equal(Config.dailyPrizeLimit * Config.pointsDaily, Progress.Points);
        // The limit is for each day, also if the game runs for days.
        Clock.SetDate(start.AddDays(2));
        LiveOpsConfigController.AddProgress(LiveOpsTaskType.daily, 0);
        Assert.Equal((Config.dailyPrizeLimit + 1) * Config.pointsDaily, Progress.Points);

        // Fills up to exactly 600, whatever the daily tasks have brought so far.
        LiveOpsConfigController.AddProgress(600 - Progress.Points);
        BigNumber before = PlayerAmountController.Instance.PremiumAmount;
        LiveOpsPrize diamonds = Config.prizes[2];
        Progress.Claim(diamonds);
        Progress.Claim(diamonds);
        Progress.Claim(Config.prizes[3]);
        // Three claims bring 40 diamonds in all: the repeated one and the one for the next step
        // add none.
        Assert.Equal(before + 40, PlayerAmountController.Instance.PremiumAmount);
        RestartApp(crash: true);
        // Given again after the restart. Points and claims don't come from the document, so they
        // must still be there.
        FirebaseRemoteHelper.LiveOpsConfig = Document(start);
        Assert.True(Progress.IsClaimed(Config.prizes[2]));
        Assert.Equal(600, Progress.Points);

        // Far more than the ladder holds: the points stop at 2500. The bonus then pays 100 once,
        // although it is claimed twice.
        LiveOpsConfigController.AddProgress(1_000_000);
        Assert.Equal(2500, Progress.Points);
        Progress.ClaimBonus();
        Progress.ClaimBonus();
        Assert.Equal(before + 40 + 100, PlayerAmountController.Instance.PremiumAmount);
    }

    /// <summary>The ladder of this event has a step for each kind of prize. Two kinds pay nothing.</summary>
    [Fact]
    public void EachKindOfPrizeBringsWhatItsStepNames()
    {
        Begin(start.AddDays(1));
        LiveOpsPrizeType[] kinds = [.. Enum.GetValues<LiveOpsPrizeType>().Except([LiveOpsPrizeType.Skill_point, LiveOpsPrizeType.decal_carId])];
        // Step i has the id i and needs i + 1 points, so one point for each kind reaches them all.
        // The third kind has id 2, needs 3 points and is claimed with the button Claim3. The menu
        // is shown only after the steps are in place.
        Config.prizes = [.. kinds.Select(static (kind, i) => new LiveOpsPrize { id = i, points = i + 1, prizeType = kind.ToString(), prizeSubId = PrizeTable.Id, prizeAmount = 3 })];
        LiveOpsConfigController.AddProgress(kinds.Length);
        LiveOpsController.instance!.liveOpsMenu.Show();
        Headless.Run(3);
        foreach (LiveOpsPrize prize in Config.prizes)
        {
            LiveOpsPrizeType kind = prize.prizeTypeEnum!.Value;
            PrizeTable.Take(kind, LiveOpsRewardsSO.ToPrize(kind, prize.prizeAmount, prize.prizeSubId).Amount, () => Button.Find($"Claim{prize.id + 1}")!.Click());
        }
    }

    /// <summary>Without a network the game uses the configuration that it fetched last. Its event may have ended long ago.</summary>
    [Fact]
    public void AStartWithoutANetworkKeepsThePoints()
    {
        Begin(start.AddDays(1));
        LiveOpsConfigController.AddProgress(300);
        RestartApp();
        // The event of this document ended long ago. Reading it must not wipe the 300 points of
        // the newer one.
        FirebaseRemoteHelper.LiveOpsConfig = Document(start.AddYears(-1));
        Assert.False(LiveOpsConfigController.IsActive());
        RestartApp();
        FirebaseRemoteHelper.LiveOpsConfig = Document(start);
        Assert.True(LiveOpsConfigController.IsActive());
        Assert.Equal(300, Progress.Points);
    }

    /// <summary>
    /// With three prizes each step is a third of the height. 175 points are halfway from 100 to
    /// 250, which gives 1/3 + 1/6 = 0.5. Below the first prize the height stays 0, and above the
    /// last it stays 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0f)]
    [InlineData(50, 0f)]
    [InlineData(100, 1f / 3f)]
    [InlineData(175, 0.5f)]
    [InlineData(500, 1f)]
    [InlineData(900, 1f)]
    public void StepsAreEquallyFarApart(int points, float height)
    {
        LiveOpsPrize[] prizes = [new() { points = 100 }, new() { points = 250 }, new() { points = 500 }];
        Assert.Equal(height, LiveOpsPopup.GetProgressPercent(prizes, points), 4);
    }

    /// <summary>
    /// The date is day, month, year, and the hour may be cut short or empty. Without a year it is
    /// 2000, and a day that doesn't exist, like 31 February, gives the first day of 2000 even if
    /// the hour is valid.
    /// </summary>
    [Theory]
    [InlineData("05032026", "123000", "2026-03-05T12:30:00")]
    [InlineData("05032026", "", "2026-03-05T00:00:00")]
    [InlineData("05032026", "18", "2026-03-05T18:00:00")]
    [InlineData("0503", "", "2000-03-05T00:00:00")]
    [InlineData("31022026", "12", "2000-01-01T00:00:00")]
    public void ADateNeedsNoHour(string date, string hour, string begins) =>
        Assert.Equal(DateTime.Parse(begins, System.Globalization.CultureInfo.InvariantCulture), LiveOpsConfig.StringToDate(date, hour));

    /// <summary>
    /// The rows are a document without prizes, a bonus step of zero points, an unknown kind of
    /// prize, a negative amount, and text that isn't JSON. Read answers each with null and a logged
    /// error instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("""{"id":"balloon_festival"}""")]
    [InlineData("""{"id":"balloon_festival","duration":14,"bonusStepPoints":0,"bonusStepReward":1,"prizes":[{"points":1,"prizeType":"Hard"}]}""")]
    [InlineData("""{"id":"balloon_festival","duration":14,"bonusStepPoints":1,"bonusStepReward":1,"bonusStepRewardType":"Hard","prizes":[{"points":1,"prizeType":"Gold"}]}""")]
    [InlineData("""{"id":"balloon_festival","duration":14,"bonusStepPoints":1,"bonusStepReward":1,"bonusStepRewardType":"Hard","prizes":[{"points":1,"prizeType":"Hard","prizeAmount":-40}]}""")]
    [InlineData("nonsense")]
    public void ADocumentWithoutValidPrizesIsIgnored(string text)
    {
        Assert.Null(LiveOpsConfig.Read(text));
        Assert.Contains("The event's document", Log.TakeError());
    }

    /// <summary>
    /// The date only moves the clock. The event itself begins at start in each test, so a test
    /// chooses with it how far the event has run.
    /// </summary>
    private static void Begin(DateTime date)
    {
        OpenRace();
        Clock.SetDate(date);
        FirebaseRemoteHelper.LiveOpsConfig = Document(start);
    }

    /// <summary>
    /// Puts the date in place of the fixed one in the document, as 05032026 for 5 March 2026. The
    /// hour stays as the document has it.
    /// </summary>
    private static string Document(DateTime from) =>
        Assets.Text("documents/LiveOps/BalloonFestival.json").Replace("01012026", from.ToString("ddMMyyyy"), StringComparison.Ordinal);
}
