/*
 * Checks how a stage number becomes a league, a division and a place in it, and what the game does
 * at those borders: prizes, reports, the ladder window and the texts on the road. The tests that
 * need a running game open a race first, because the ladder hangs on its GUI, and mostly write the
 * stage number straight into the saved values instead of driving there. Then they let the game run
 * for some frames or seconds, so that it can react before the assertions.
 */
using System;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The ladder of leagues: the league of each stage, the prizes, and the reports to the statistics.</summary>
public class LeagueTests : RaceTest
{
    private static CompetitionController Ladder => GUIController.instance.competition!;

    private static double Diamonds => PlayerAmountController.Instance.PremiumAmount.GetValue();

    /// <summary>
    /// A league has 50 stages, in ten divisions of five, and stages count from 1. So stage 50 is 49
    /// steps in: league 0, division 9, stage 4. Stage 0 is treated like stage 1. At 1001 the index
    /// goes on to 20, but the title stays that of the twentieth league.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, "main_league1_title")]
    [InlineData(1, 0, 0, 0, "main_league1_title")]
    [InlineData(6, 0, 1, 0, "main_league1_title")]
    [InlineData(50, 0, 9, 4, "main_league1_title")]
    [InlineData(51, 1, 0, 0, "main_league2_title")]
    [InlineData(1000, 19, 9, 4, "main_league20_title")]
    [InlineData(1001, 20, 0, 0, "main_league20_title")]
    public void AStageHasItsPlace(int stage, int league, int division, int stageInDivision, string title)
    {
        var place = League.Of(stage);
        Assert.Equal((league, division, stageInDivision, title), (place.Index, place.Division, place.StageInDivision, place.TitleId));
    }

    /// <summary>A league is passed once the player has reached the next league. An ascend doesn't change that.</summary>
    [Theory]
    [InlineData(50, 0, false)]
    [InlineData(51, 0, true)]
    [InlineData(1, 51, true)]
    [InlineData(1, 50, false)]
    public void APassedLeaguePaysOnce(int stage, int best, bool pays)
    {
        OpenRace();
        PlayerPrefsController.SetInt("CurrentStageNumber", stage);
        PlayerPrefsController.SetInt("Best_stage", best);
        double before = Diamonds;
        double prize = pays ? LeagueReward.Instance.GetLeaguedata(0)!.amount : 0;
        Ladder.Show();
        Assert.Equal(pays, Ladder.leagueList[0].HasPrize);
        Assert.Equal(pays, Button.Find("CollectLeague0")?.Click() == true);
        // Neither repeated collecting nor league 1, which no case has passed, may add diamonds.
        for (int i = 0; i < 3; i++)
            Ladder.leagueList[0].CollectReward();
        Ladder.leagueList[1].CollectReward();
        Assert.Equal(before + prize, Diamonds);
        // After a crash only saved values are left, so both the payment and the mark that league 0
        // has paid must have been kept.
        RestartApp(crash: true);
        Ladder.Show();
        Ladder.leagueList[0].CollectReward();
        Assert.Equal(before + prize, Diamonds);
        Headless.Run(2);
        Assert.Equal("", Log.LastError);
    }

    /// <summary>
    /// The key holds the ascend count, the division from 1 to 10 and the league from 0. Stage 51
    /// has just completed division 10 of league 0, hence 2_10_0, and stage 56 has completed
    /// division 1 of league 1, hence 0_1_1.
    /// </summary>
    [Theory]
    [InlineData(6, 2, "tournament_1_bronze_V_complete", "tournamentAnalytics_2_1_0")]
    [InlineData(51, 2, "tournament_10_bronze_V_complete", "tournamentAnalytics_2_10_0")]
    [InlineData(56, 0, "tournament_1_bronze_IV_complete", "tournamentAnalytics_0_1_1")]
    [InlineData(1001, 0, "tournament_10_diamond_I_complete", "tournamentAnalytics_0_10_19")]
    public void ACompletedDivisionIsReportedOnceBetweenTwoAscends(int stage, int ascends, string name, string key)
    {
        OpenRace();
        AnalyticsCounters.instance.ascendCount = ascends;
        PlayerPrefsController.SetInt("CurrentStageNumber", stage);
        Assert.Equal(name, TournamentsAnalytics.EventName(TournamentsAnalytics.CalculateTournamentIndex()));
        // The first entry belongs to ascend 99 and must go. The second belongs to the current
        // ascend and must stay.
        string[] others = ["tournamentAnalytics_99_1_0", $"tournamentAnalytics_{ascends}_7_19"];
        foreach (string other in others)
            Settings.SetInt(other, 1);
        TournamentsAnalytics.TrySendAnalytics();
        Assert.Equal(1, Settings.GetInt(key));
        // Entries of other ascends are deleted, or the settings would grow with each ascend.
        Assert.Equal([false, true], others.Select(Settings.Has));
    }

    /// <summary>The ladder must also work in the last leagues, and for a player who has finished all of them.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(18)]
    [InlineData(19)]
    [InlineData(20)]
    [InlineData(21)]
    public void EveryNewLeagueIsShown(int finished)
    {
        OpenRace();
        PlayerPrefsController.SetInt("CurrentStageNumber", (finished * 50) + 1);
        Race.NewLeagueInit(finished);
        Race.SetTournamentAndGP((finished * 50) + 1, tournamentAnim: true);
        Headless.Run(3);
        Assert.True(Ladder.isActive);
        // An index above 10 means that the ten divisions of a league are done. With 21 finished
        // leagues the stage is 1051, but the ladder has only 20 leagues to count.
        Assert.Equal(Math.Min(finished, 20), Ladder.leagueList.Count(static league => league.CalculateTournamentIndex() > 10));
        Assert.Equal("", Log.LastError);
    }

    /// <summary>A strong player may finish the new league's first stage before a window can open.</summary>
    [Theory]
    [InlineData(51, true)]
    [InlineData(52, false)]
    public void ANewLeagueIsShownInItsFirstStageOrNotAtAll(int stageAtTheNextGap, bool isShown)
    {
        OpenRace();
        // The boss battle holds the window back until the stage number below is set.
        GameController.isBossBattle = true;
        Race.NewLeagueInit(1);
        Headless.Frames(5);
        PlayerPrefsController.SetInt("CurrentStageNumber", stageAtTheNextGap);
        GameController.isBossBattle = false;
        Headless.Run(3);
        Assert.Equal(isShown, Ladder.isActive);
    }

    /// <summary>
    /// Five stages make a division, so stage 6 follows division 1. At 51 and 951 a league begins,
    /// and its name replaces the message. At 1001 no further league exists, so the tenth division
    /// is reported instead.
    /// </summary>
    [Theory]
    [InlineData(6, "Division 1 done!")]
    [InlineData(46, "Division 9 done!")]
    [InlineData(51, "Bronze IV")]
    [InlineData(951, "Diamond I")]
    [InlineData(1001, "Division 10 done!")]
    public void TheRoadTellsWhichDivisionIsDoneOrWhichLeagueBegins(int stage, string text)
    {
        StagesDataController.SaveCurrentStageNumber(stage - 1);
        OpenRace();
        StagesDataController.SaveCurrentStageNumber(stage);
        TournamentProgress lamps = GUIController.instance.tournamentProgress!;
        lamps.SetProgress(0);
        RunUntil(() => lamps.praise!.Label.Text != "", 3);
        Assert.Equal(text, lamps.praise!.Label.Text);
    }

    /// <summary>The race goes on behind the open list, from one league to the next.</summary>
    [Fact]
    public void TheOpenListFollowsEachStageAndItsCarNeverDrivesBackwards()
    {
        StagesManager.Init();
        StagesManager.Reset(45, 15);
        PlayerDataController.maxRace.Value = 60;
        OpenRace();
        SetStrength(1e30);
        Ladder.Show();
        RectTransform car = World.Need<LeagueTrack>().Transform.Find("Car")!.Object.Rect;
        float start = car.AnchoredPosition.X;
        (int League, float X) last = default;
        while (StageNumber < 57)
        {
            // Checking after each frame catches even a short jump backwards. Only a change of
            // league may lower the position, and then the car must stand exactly at its start.
            Headless.Frames(1);
            var now = League.Of(StageNumber);
            float x = car.AnchoredPosition.X;
            Assert.True(x >= last.X || (now.Index > last.League && x == start), $"Stage {StageNumber}: from {last.X} to {x}");
            Assert.Equal(now.Index, Ladder.leagueList.FindIndex(static league => league.TrackPlace.Object.Active));
            last = (now.Index, x);
        }
        Assert.True(last.X > start);
        Assert.True(Ladder.leagueList[0].HasPrize && Button.Find("CollectLeague0")!.Click());
    }
}
