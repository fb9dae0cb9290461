/*
 * Plays cups from the join to the claim and checks scores, prizes, windows and removals while
 * answers get lost or late, the game crashes or the player changes computers. A test switches on a
 * Computer that is connected to the shared TestService, calls Begin to get a cup and Join to enter
 * it, then submits scores and moves the clock past the end. The service's lists Lost, Slow and
 * Unheard disturb single scripts by name, Release lets held answers through, and Asked tells which
 * scripts were called. The game's state is static, so the helpers act on whichever computer was
 * switched on last.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using System.Threading.Tasks;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>Whole tournaments against the real service: whatever happens on the way, the prize comes exactly once.</summary>
public class TournamentTests : RaceTest
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no cup, score or account
    /// passes from one case to the next. Computers within one test share this service, which is how
    /// a player can move between them.
    /// </summary>
    private readonly TestService service = new();

    private static Tournament? Current => TournamentManager.Current;

    private static GUIController Gui => GUIController.instance;

    /// <summary>
    /// These four amounts belong to the prize codes p, c, b and cc, which APrizeComesExactlyOnce
    /// adds up. A cup that paid in another code would need another amount here.
    /// </summary>
    private static (double Diamonds, double Tickets, int Blueprints, int Cases) Owned => (
        PlayerAmountController.Instance.PremiumAmount.GetValue(), PlayerAmountController.Instance.CollectAmount.GetValue(),
        GarageManager.Instance.GrageBlueprints, PerkManager.Instance.GetCount(PerkType.Soft));

    /// <summary>A way is a list of steps. "first" and "other" are two computers of the same player. The place counts from 0.</summary>
    [Theory]
    [InlineData("join score look end claim", 900, 0)]
    [InlineData("join score look look end claim claim restart claim", 900, 0)]
    [InlineData("join end claim", 0, 50)]
    [InlineData("join score end restart claim", 900, 0)]
    [InlineData("join score offline end restart online claim", 900, 0)]
    [InlineData("join score end lostcollect claim heard wait", 900, 0)]
    [InlineData("join score end slowcollect claim crash heard wait", 900, 0)]
    [InlineData("join score end slowcollect claim crash heard wait claim", 900, 0)]
    [InlineData("join score look quit other end claim", 900, 0)]
    [InlineData("join score look quit other end claim quit first claim", 900, 0)]
    [InlineData("join score end claim other", 900, 0)]
    public void APrizeComesExactlyOnce(string way, double score, int place)
    {
        var computers = new Dictionary<string, Computer> { ["first"] = new(service), ["other"] = new(service) };
        // Both computers exist from the start, but only the first is on. The other one begins
        // without a save when a way names it.
        Computer here = computers["first"];
        here.SwitchOn();
        Begin();
        (double Diamonds, double Tickets, int Blueprints, int Cases) before = default;
        List<Reward> brackets = [];
        foreach (string step in way.Split(' '))
        {
            switch (step)
            {
                case "join":
                    Join();
                    // The brackets are read while the cup is still there, because after a claim it
                    // may be gone. The amounts are also taken only now, since joining starts a new
                    // run and only the prize may change them afterwards.
                    brackets = Current!.GetRewards(0f);
                    before = Owned;
                    break;
                case "score":
                    // With SubmitType.Last the value replaces the score, so 900 is the final score
                    // however often the way goes on. It leads to place 0, while the way without a
                    // score ends at place 50.
                    TournamentManager.SetTournamentValue(Current!.name, score, TournamentManager.SubmitType.Last);
                    break;
                case "look":
                    SeeStandings();
                    break;
                case "end":
                    // A joined cup lasts a day, so 25 hours are enough to end it. The three
                    // seconds let the game notice that.
                    Clock.SetDate(Clock.UtcNow.AddHours(25));
                    Headless.Run(3);
                    break;
                case "claim":
                    // A way may claim again after the prize was paid. Then there is nothing to
                    // collect, and the step must do nothing instead of opening a window without a
                    // cup.
                    if (TournamentManager.ToCollect == null)
                        break;
                    TournamentManager.OpenTournamentPopup();
                    Gui.activeTournamentPopup.FinishTournament();
                    Headless.Run(45);
                    // The button is pressed a second time after 45 seconds. If the first answer
                    // was lost or is still held back, this is the player's new attempt; otherwise
                    // it must not pay again.
                    Gui.activeTournamentPopup.FinishTournament();
                    Headless.Run(2);
                    break;
                case "wait":
                    Headless.Run(60);
                    break;
                case "lostcollect":
                    service.Lost.Add("CollectReward");
                    break;
                case "slowcollect":
                    service.Slow.Add("CollectReward");
                    break;
                case "heard":
                    service.Lost.Clear();
                    service.Release();
                    break;
                case "offline" or "online":
                    // Only the game's view of the network changes. The service keeps running, and
                    // a way that goes offline must come online again before its claim.
                    NetworkState.Ask = step == "online" ? static () => true : static () => false;
                    break;
                case "quit":
                    // First wait until the save is in the cloud.
                    Headless.Run(70);
                    here.SwitchOff();
                    break;
                case "crash" or "restart":
                    // A restart closes the game properly first, while a crash switches the
                    // computer on again without SwitchOff, so only what was already saved
                    // survives.
                    if (step == "restart")
                        here.SwitchOff();
                    here.SwitchOn();
                    OpenRace();
                    Headless.Run(3);
                    break;
                default:
                    // Any other word must be the name of a computer; a misspelt step fails here,
                    // because the dictionary has no such key. GoOnAt carries the account over, and
                    // the claims after it run on that computer.
                    here = computers[step];
                    GoOnAt(here);
                    break;
            }
        }
        (double diamonds, double tickets, int blueprints, int cases) = Owned;
        Reward won = brackets.Find(bracket => bracket.Holds(place));
        // A bracket may lack a code, which gives 0, or contain it several times, which gives the
        // sum.
        int Count(string code) => won.prizes.Where(prize => prize.name == code).Sum(static prize => prize.count);
        // Comparing exact amounts catches both errors: a prize that never came and one that came
        // twice.
        Assert.Equal((before.Diamonds + Count("p"), before.Tickets + Count("c"), before.Blueprints + Count("b"), before.Cases + Count("cc")), (diamonds, tickets, blueprints, cases));
        // A prize that was paid but is still offered would invite another claim.
        Assert.Null(TournamentManager.ToCollect);
    }

    /// <summary>The first place of this cup wins three of everything that cups can have.</summary>
    [Fact]
    public void EachKindOfPrizeArrives()
    {
        new Computer(service).SwitchOn();
        Begin();
        Join();
        TournamentManager.SetTournamentValue(Current!.name, 900, TournamentManager.SubmitType.Last);
        Clock.SetDate(Clock.UtcNow.AddHours(25));
        Headless.Run(3);
        // The codes come from the game's own prize table, so a new kind of prize is tested without
        // a change here. The pattern takes the letters before a count: "b 5" gives "b".
        string[] codes = [.. Regex.Matches(Assets.Text("service/prizes.tsv"), "([a-z]+) [0-9]").Select(static prize => prize.Groups[1].Value).Distinct()];
        // One range and one bracket, both from 0 to 99, replace the cup's own, so the player's
        // place can't matter. This must happen after the end, when ToCollect is set, and before
        // the window opens.
        TournamentManager.ToCollect!.ranges = [new(0, 99, [new(0, 99, [.. codes.Select(static code => new Prize(code, 3))])])];
        TournamentManager.OpenTournamentPopup();
        Headless.Run(1);
        // The amounts are counted just before the claim, so that nothing the player got earlier is
        // taken for a prize.
        double[] before = Count();
        Gui.activeTournamentPopup.FinishTournament();
        Headless.Run(2);
        Assert.Equal(before.Select(static had => had + 3), Count());

        double[] Count() => Array.ConvertAll(codes, PrizeTable.Count);
    }

    /// <summary>The player collects ten cards at one computer, and five at the other.</summary>
    [Fact]
    public void AScoreGoesOnAtAnotherComputer()
    {
        var first = new Computer(service);
        first.SwitchOn();
        Begin();
        Join();
        Collect(10);
        // The proper end sends the save and the score. The account can still be read afterwards,
        // because the settings change only when GoOnAt switches the next computer on.
        first.SwitchOff();
        GoOnAt(new Computer(service));
        // Two additions make sure that the second computer continues from the ten and then from
        // its own result: 10 + 4 + 1 = 15.
        Collect(4);
        Collect(1);
        Assert.Equal(15.0, TournamentManager.OwnValue(Current!));
    }

    /// <summary>
    /// At another computer the player has won more cards and reached a score of 20. If they keep this computer's save, those cards don't count,
    /// because the player can win them again.
    /// </summary>
    [Theory]
    [InlineData(5, 1, "CloudKeep", 35)]
    [InlineData(5, 1, "CloudKeep", 35, true)]
    [InlineData(5, 1, "DeviceKeep", 31)]
    [InlineData(0, 1, "DeviceKeep", 26)]
    [InlineData(0, 0, "DeviceKeep", 25)]
    public void AScoreGoesOnAlthoughNoGameWasClosed(int here, int whileAsked, string kept, double sum, bool isListLate = false)
    {
        new Computer(service).SwitchOn();
        Begin();
        Join();
        Collect(10);
        // A bit more than a minute is enough for the save and then the score to reach the service.
        // Without this wait the next computer would find nothing to continue.
        Headless.Run(65);
        GoOnAt(new Computer(service));
        Collect(here);
        Headless.Run(65);
        // The starting point of all cases: the service must know the ten cards and those collected
        // here before the other computer takes over.
        Assert.Equal(10.0 + here, Sent());

        GoOnElsewhere();
        // Puts the other computer's progress straight into the service. For the cases with five
        // cards here the score rises from 15 to 20, for those without from 10 to 20.
        service.Query(static work => work.Do("UPDATE entries SET value = 20"));
        RunUntil(static () => Gui.wrongSessionTicketPopup!.isActive, 100);
        Headless.Run(1);
        // The late list isn't released before the choice is made, so the score must also survive
        // if the cup becomes known only after the save.
        if (isListLate)
            service.Slow.Add("GetAllTournamentsConfiguration");
        Finger.TapOn("OtherDeviceTake");
        RunUntil(static () => Gui.playerPrefsConflictPopup!.isActive, 10);
        Headless.Run(1);
        // A card that is won while the question is open belongs to this computer's save. It counts
        // with DeviceKeep and is dropped with CloudKeep.
        Collect(whileAsked);
        Finger.TapOn(kept);
        service.Release();
        Headless.Run(120);
        SeeStandings();
        // The standings show the service's score as long as it is higher than this computer's.
        Assert.Equal(20.0, TournamentManager.OwnValue(Current!));
        // With CloudKeep the sum is 20 + 15 = 35. With DeviceKeep it goes on from this computer's
        // own cards, not from the 20 in the standings: 10 + 5 + 1 + 15 = 31, or 10 + 0 + 1 + 15 =
        // 26.
        Collect(15);
        Headless.Run(65);
        Assert.Equal(sum, Sent());
    }

    /// <summary>The player has reached a score of 20 at another computer. That score must survive a cancelled sign-in here.</summary>
    [Fact]
    public void AScoreGoesOnAfterASignInThatLeadsToAnotherAccount()
    {
        new Computer(service).SwitchOn();
        // Gives Mia an account of her own at the first computer. The cup is then played at a
        // second computer with a different account, so the later sign-in as Mia meets a conflict.
        SignIn("Mia");
        new Computer(service).SwitchOn();
        Begin();
        Join();
        Collect(10);
        Headless.Run(65);
        GoOnElsewhere();
        service.Query(static work => work.Do("UPDATE entries SET value = 20"));
        SignIn("Mia", isNew: false);
        // Closing the question cancels the change of account. The game must then return to the
        // first account, whose session was taken over by GoOnElsewhere, so it asks which save goes
        // on.
        Gui.facebookConflictPopup!.Close();
        RunUntil(static () => Gui.playerPrefsConflictPopup!.isActive, 10);
        Gui.playerPrefsConflictPopup!.ServerPlayerPrefs();
        Headless.Run(10);
        Collect(5);
        Headless.Run(65);
        // The save from the cloud goes on with the service's score, so 20 + 5 are expected and not
        // 10 + 5.
        Assert.Equal(25.0, Sent());
    }

    /// <summary>At the second computer the list of cups arrives late. At the next start there, the save from the cloud arrives late.</summary>
    [Fact]
    public void AScoreFromAnotherComputerIsKnownAtTheNextStart()
    {
        var first = new Computer(service);
        first.SwitchOn();
        Begin();
        Join();
        Collect(10);
        first.SwitchOff();
        var second = new Computer(service);
        service.Slow.Add("GetAllTournamentsConfiguration");
        GoOnAt(second);
        // The list is released only after GoOnAt has finished, so the second computer learns late
        // that the player is in a cup with ten points. It must keep that score for its next start.
        service.Release();
        Headless.Run(5);
        second.SwitchOff();
        service.Slow.Add("GetAllPlayerPrefs");
        second.SwitchOn();
        OpenRace();
        RunUntil(static () => Current != null, 10);
        // The five cards are won before the cloud's save arrives. The late save must not erase
        // them, nor may they replace the ten from the first computer: 10 + 5 = 15.
        Collect(5);
        service.Release();
        Headless.Run(70);
        Assert.Equal(15.0, Sent());
    }

    /// <summary>A score is sent only after the save that contains its cards. Otherwise a lost save could make cards count twice.</summary>
    [Theory]
    [InlineData("3 minute", 3)]
    [InlineData("3 minimise", 3)]
    [InlineData("3 haste quit", 3)]
    [InlineData("3 end", 3)]
    [InlineData("lost 3 minute look minimise quit", 0)]
    [InlineData("slow 3 minute 4 heard", 3)]
    public void AScoreFollowsItsSave(string way, double sent)
    {
        new Computer(service).SwitchOn();
        Begin();
        Join();
        // First the saves that the join caused must be gone. Otherwise a step such as "lost" or
        // "slow" could hit one of them instead of the save with the cards.
        Headless.Run(65);
        foreach (string step in way.Split(' '))
        {
            switch (step)
            {
                case "minute":
                    Headless.Run(65);
                    break;
                case "minimise":
                    // A minimised game runs no frames, and the player may go on at another computer.
                    Loop.SetPaused(true);
                    // Idle lets the loop work without a frame, so the save and the score after it
                    // must leave the computer here, not in a later Headless.Run.
                    Loop.Idle();
                    break;
                case "end":
                    Clock.SetDate(Clock.UtcNow.AddHours(25));
                    Headless.Run(3);
                    break;
                case "haste":
                    for (int i = 0; i < 5; i++)
                        PlayFabTournament.SubmitTournamentValue(Current!.name, 0, null, null);
                    break;
                case "look":
                    SeeStandings();
                    break;
                case "quit":
                    Loop.Quit();
                    break;
                case "lost":
                    // The save never arrives, so the score must stay at 0, even though the way
                    // waits, opens the standings, minimises and quits.
                    service.Lost.Add("UpdateUserData");
                    break;
                case "slow":
                    service.Slow.Add("UpdateUserData");
                    break;
                case "heard":
                    // In "slow 3 minute 4 heard" the answer belongs to the save with three cards.
                    // The four cards came later and aren't in it, so the service may learn of 3,
                    // but not yet of 7.
                    service.Release();
                    Headless.Run(1);
                    break;
                default:
                    // A number is a count of cards. An unknown word ends here too and fails in
                    // int.Parse, so a misspelt step can't pass unnoticed.
                    Collect(int.Parse(step, System.Globalization.CultureInfo.InvariantCulture));
                    break;
            }
        }
        Assert.Equal(sent, Sent());
    }

    /// <summary>The player needn't wait for an end that was computed with the wrong date.</summary>
    [Fact]
    public void ACupThatWasJoinedWhileTheClockWasAheadIsOver()
    {
        new Computer(service).SwitchOn();
        Clock.SetDate(Clock.UtcNow.AddDays(10));
        Begin();
        Join();
        // The end was computed about eleven days ahead of the date that now holds. The prize must
        // be offered within five seconds, not after those days.
        Clock.SetDate(Clock.UtcNow.AddDays(-10));
        RunUntil(static () => TournamentManager.RewardToCollect, 5);
    }

    /// <summary>The game is still open here, but the player has gone on at another computer.</summary>
    [Fact]
    public void ClaimingAPrizeWhilePlayingElsewhereAsksWhereToGoOn()
    {
        new Computer(service).SwitchOn();
        Begin();
        Join();
        Clock.SetDate(Clock.UtcNow.AddHours(25));
        RunUntil(static () => Gui.activeTournamentPopup.isActive, 10);
        Headless.Run(1);
        // The prize window is already open when the session changes, so the claim button can still
        // be tapped although the player has moved on.
        GoOnElsewhere();
        Headless.Run(65);
        Finger.TapOn("ClaimTournament");
        // The question replaces the prize window, and the claim isn't sent. This computer's save
        // may not be the one that goes on, and a prize paid into it could be lost with it.
        Assert.Equal((true, false), (Gui.wrongSessionTicketPopup!.isActive, Gui.activeTournamentPopup.isActive));
        Assert.DoesNotContain("CollectReward", service.Asked);
        Headless.Run(1);
        Finger.TapOn("OtherDeviceTake");
        Headless.Run(5);
        Assert.False(Gui.wrongSessionTicketPopup.isActive, "The notice is still open, although the player has chosen this device.");
    }

    /// <summary>Before the first ascend, a player can't join.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void OnlyPlayersWhoCanJoinACupAreRemindedOfIt(int ascends, bool isReminded)
    {
        new Computer(service).SwitchOn();
        Begin();
        // This overrides the 1 that Begin has set, so the case with 0 has a cup in sight but no
        // right to join it.
        PlayerDataController.AscendsCount = ascends;
        // The reminders are scheduled when the game is paused, so they can be read from the list
        // at once, without waiting for their time.
        Loop.SetPaused(true);
        string title = LocalizationManager.GetText("notifications_title_tournament_closing", "1h");
        Assert.Equal(isReminded, DesktopNotifications.Scheduled.Any(reminder => reminder.Title == title));
    }

    [Fact]
    public void WithoutAListOfCupsTheirButtonOpensAMessage()
    {
        // The request must be lost from the first start on, so the line stands before SwitchOn.
        // Begin can't be used here, because it waits for a cup that never comes.
        service.Lost.Add("GetAllTournamentsConfiguration");
        new Computer(service).SwitchOn();
        OpenRace();
        Gui.OpenTournament();
        Assert.True(Gui.failPopup.isActive);
    }

    /// <summary>The player's row has their latest score, and the prize of an ended cup can be claimed at once.</summary>
    [Fact]
    public void TheStandingsAreUpToDateWheneverTheyAreOpened()
    {
        new Computer(service).SwitchOn();
        Begin();
        Join();
        ActiveTournamentPopup window = Gui.activeTournamentPopup;
        // Twelve openings in quick succession, each with a score that is one higher, so a row from
        // an earlier answer would show a wrong number.
        for (int stage = 100; stage < 112; stage++)
        {
            TournamentManager.SetTournamentValue(Current!.name, stage, TournamentManager.SubmitType.Last);
            Look();
        }
        // Even if the service's list doesn't contain the player, they have a row in the standings.
        BackendClient.Line = new Altered(service, "GetTournament", static answer => answer.Replace(PlayFabAuthentication.PlayFabId!, "somebody", StringComparison.Ordinal));
        // The pause lets the game ask for the standings anew. That answer has another id in place
        // of the player's, so the row must come from the game's own score.
        Headless.Run(21.0);
        Look();
        BackendClient.Line = service;
        // The race goes on behind the open window.
        TournamentManager.OpenTournamentPopup();
        Headless.Run(1.0);
        TournamentManager.SetTournamentValue(Current!.name, 150, TournamentManager.SubmitType.Last);
        // The window was opened before the score rose to 150, so it has to update itself while it
        // is open.
        Headless.Run(2.5);
        Assert.Equal("150", OwnScore());
        window.Close();
        Clock.SetDate(Clock.UtcNow.AddHours(25));
        Headless.Run(3);
        // After the end the same checks run on the cup in ToCollect, again several times in a row,
        // and now the claim button must be there each time.
        for (int i = 0; i < 8; i++)
            Look();

        // Opens the standings, compares the player's row with the score that the game knows, and
        // checks that the claim button can be used exactly when a prize waits. It closes the
        // window again, so that the next call starts afresh.
        void Look()
        {
            TournamentManager.OpenTournamentPopup();
            Headless.Run(1.0);
            Assert.Equal(TournamentManager.OwnValue((TournamentManager.ToCollect ?? Current)!).ToString("0", System.Globalization.CultureInfo.InvariantCulture), OwnScore());
            Assert.Equal(TournamentManager.RewardToCollect, World.All<ActionButton>().Any(static button => button is { Object: { Name: "ClaimTournament", ActiveInTree: true }, Interactable: true }));
            window.Close();
            Headless.Run(1.0);
        }

        // Finds the player's row by its surface, not by an id. Single throws if there is no such
        // row or more than one, so a missing or doubled player fails the test too.
        static string OwnScore() => World.All<CupRow>().Where(static row => row.Object.ActiveInTree && row.Get<Shape>()!.Surface == Surfaces.OwnRow)
            .Select(static row => row.Transform.Find("Score")!.Object.Need<Label>().Text).Single();
    }

    [Fact]
    public void TheResultShowsByItselfOnce()
    {
        new Computer(service).SwitchOn();
        Begin();
        Join();
        Clock.SetDate(Clock.UtcNow.AddHours(25));
        Headless.Run(10);
        Assert.True(Gui.activeTournamentPopup.isActive);
        Gui.activeTournamentPopup.Close();
        // Fetching the list again makes the game see the ended cup a second time. The window must
        // stay closed, but the prize must remain available.
        TournamentManager.Init(null);
        Headless.Run(10);
        Assert.False(Gui.activeTournamentPopup.isActive);
        Assert.True(TournamentManager.RewardToCollect);
    }

    /// <summary>A window must show the name of the cup also when it opens for the first time.</summary>
    [Theory]
    [InlineData(TournamentType.Regular, "World cup")]
    [InlineData(TournamentType.Regional, "Regional cup")]
    [InlineData(TournamentType.Premium, "Masters cup")]
    public void EveryWindowOfACupShowsItsName(TournamentType type, string name)
    {
        OpenRace();
        // The windows get a cup that never came from the service. Nothing has been shown before,
        // so a title that is set only from the second opening on would fail.
        var cup = new Tournament { type = type, competitionKey = TournamentManager.stageKey };
        Gui.activeTournamentPopup.Show(cup);
        Gui.startTournamentPopup.Show(cup, isOpen: false);
        Gui.finishTournamentPopup.Show(cup, 0, 0, 1, []);
        Headless.Frames(3);
        Assert.Equal([name, name, name], new Popup[] { Gui.activeTournamentPopup, Gui.startTournamentPopup, Gui.finishTournamentPopup }.Select(static popup => popup.frame.Title.Text));
    }

    /// <summary>
    /// Places count from 0, so 2 is the third place and still on the podium, while 3 is the fourth.
    /// </summary>
    [Theory]
    [InlineData(2, "podium")]
    [InlineData(3, "place")]
    public void ThePlacesOnThePodiumHaveTheirOwnFanfare(int position, string sound)
    {
        OpenRace();
        Gui.finishTournamentPopup.Show(new Tournament(), position, 0, 10, []);
        Assert.Contains(World.All<SoundSource>(), source => source.Playing?.Name == $"sounds/{sound}.ogg");
    }

    /// <summary>The game ends between the claim and its answer. At the next start the player sees what they have won.</summary>
    [Fact]
    public void APrizeThatIsPaidAfterARestartIsShown()
    {
        var computer = new Computer(service);
        computer.SwitchOn();
        Begin();
        Join();
        TournamentManager.SetTournamentValue(Current!.name, 900, TournamentManager.SubmitType.Last);
        Clock.SetDate(Clock.UtcNow.AddHours(25));
        Headless.Run(3);
        TournamentManager.OpenTournamentPopup();
        Headless.Run(1);
        // The service pays the claim, but the game never hears of it. After the start it must
        // learn from elsewhere that the prize is settled.
        service.Unheard.Add("CollectReward");
        Gui.activeTournamentPopup.FinishTournament();
        Headless.Run(1);
        Assert.Contains("CollectReward", service.Asked);
        service.Unheard.Clear();

        // There is no SwitchOff before this, so the game gets no chance to save anything more
        // about the claim.
        computer.SwitchOn();
        OpenRace();
        // Other windows open first.
        Headless.Run(5);
        Gui.CloseAllWindows();
        RunUntil(static () => Gui.finishTournamentPopup.isActive, 30);
        // The result must appear without a new claim window, since the service wouldn't give the
        // prize a second time.
        Assert.False(Gui.activeTournamentPopup.isActive);
        // A score of 900 reaches place 0, which the window shows as 1.
        Assert.Contains(World.All<Label>(), static label => label is { Text: "1", Object: { Name: "Place", ActiveInTree: true } });
        Assert.NotEmpty(World.All<PrizeTile>());
    }

    /// <summary>The service gives a prize only once, so the prize must be noted on the disk before the request.</summary>
    [Fact]
    public void APrizeIsNotRequestedWhileTheDiskIsFull()
    {
        var disk = new FullDisk();
        new Computer(service, disk).SwitchOn();
        Begin();
        Join();
        Clock.SetDate(Clock.UtcNow.AddHours(25));
        Headless.Run(3);
        // The call goes straight to the manager, without a window. While the disk reports nothing
        // as kept, the request must wait.
        TournamentManager.CollectReward(0, null);
        Headless.Run(3);
        Assert.DoesNotContain("CollectReward", service.Asked);
        // The stored callbacks run now, so the note counts as kept, the request goes out, and the
        // prize is no longer offered.
        disk.MakeRoom();
        Headless.Run(3);
        Assert.Contains("CollectReward", service.Asked);
        Assert.Null(TournamentManager.ToCollect);
    }

    /// <summary>Ben signs in on Ann's computer while her claim waits. He has his own prize in the same cup.</summary>
    [Fact]
    public void AClaimThatWaitsForTheDiskTakesNothingFromTheNextPlayer()
    {
        var bens = new Computer(service);
        bens.SwitchOn();
        Begin();
        Join();
        // The id must be read while Ben's computer is on, because Ann's start replaces the
        // settings.
        string ben = Settings.GetString("PF_CustomID");
        bens.SwitchOff();
        var disk = new FullDisk();
        new Computer(service, disk).SwitchOn();
        Begin();
        Join();
        TournamentManager.SetTournamentValue(Current!.name, 900, TournamentManager.SubmitType.Last);
        Clock.SetDate(Clock.UtcNow.AddHours(25));
        Headless.Run(3);
        TournamentManager.CollectReward(0, null);
        // Changes the account under the running game while Ann's claim is still waiting for the
        // disk. The ten seconds after LogIn let Ben's data arrive before the callback comes.
        Settings.SetString("PF_CustomID", ben);
        PlayfabManager.Instance.LogIn();
        Headless.Run(10);
        disk.MakeRoom();
        Headless.Run(10);
        Assert.DoesNotContain("CollectReward", service.Asked);
        // Ben never scored, so 0 proves that the waiting prize is his own and not Ann's with 900.
        // It must also still be there, or Ann's claim would have used it up.
        Assert.Equal(0.0, TournamentManager.OwnValue(TournamentManager.ToCollect!));
    }

    [Fact]
    public void JoiningBeginsANewRunAndARefusalLeavesTheOldOneAlone()
    {
        new Computer(service).SwitchOn();
        Begin();
        PlayerPrefsController.SetInt("CurrentStageNumber", 30);
        // The refused join comes first: it must show a message and leave stage 30 as it is,
        // because the old run may end only when the service has accepted the player.
        service.Lost.Add("JoinTournament");
        TournamentManager.StartTournament();
        Headless.Run(2);
        Assert.True(Gui.failPopup.isActive);
        Assert.Equal(30, StageNumber);
        Gui.failPopup.Close();
        service.Lost.Clear();
        Headless.Run(8);
        // The failure must not reset this value, or the second attempt would join without
        // beginning a new run.
        Assert.True(TournamentManager.AscendAfterJoin);
        Join();
        Assert.Equal(1, StageNumber);
        Assert.NotNull(Current!.Ends);
        // A player whose old run is still going would be removed from the cup. Half a minute later
        // this one must still be in it.
        Headless.Run(30);
        Assert.NotNull(Current!.Ends);
    }

    /// <summary>While the game asks whether to join a cup, a new list of cups may arrive.</summary>
    [Theory]
    [InlineData("the same", true)]
    [InlineData("another one", false)]
    [InlineData("none", false)]
    public void ThePlayerJoinsTheCupThatTheyAgreedToOrNone(string open, bool joins)
    {
        new Computer(service).SwitchOn();
        Begin();
        TournamentManager.OpenTournamentPopup();
        // This only opens the question. The cup can therefore change between this call and the
        // player's yes.
        Gui.startTournamentPopup.StartTournament();
        string name = open == "the same" ? Current!.name : "premium-9";
        // The answer of the service is replaced by calling its handler directly. Even in the case
        // "the same" the cup is a new object, so it must be recognised by its name.
        TournamentManager.GetAllTournamentsConfigurationSuccess(open == "none" ? [] : [new Tournament { name = name, timeToJoinEnd = 500f }]);
        Gui.yesNoPopup.YesButtonAction();
        Headless.Frames(5);
        // Exactly one of two things must happen: a join request or a message. An accepted join
        // loads the race anew, when there may be no GUI; the pattern then gives false instead of
        // failing on null.
        Assert.Equal((joins, !joins), (service.Asked.Contains("JoinTournament"), World.One<GUIController>() is { failPopup.isActive: true }));
    }

    /// <summary>Nothing in the game calls the tested methods yet.</summary>
    [Fact]
    public void TheTimeToJoinCountsDownFirstAndThenTheTimeToTheEnd()
    {
        new Computer(service).SwitchOn();
        Begin();
        Assert.True(TournamentManager.TournamentActive(Current!));
        // Before the join the second time runs and the status is 1. After it the first time runs
        // and the status is 0.
        Assert.Equal((1, "010"), (TournamentManager.GetTournamentStatus(), Counting()));
        Join();
        Assert.Equal((0, "100"), (TournamentManager.GetTournamentStatus(), Counting()));
        // The two ends are kept in different ways, so they are compared in universal time, with
        // two seconds of tolerance for the moment at which each was computed.
        Assert.Equal(Current!.Ends!.Value, Current.endDate!.Value.ToUniversalTime(), TimeSpan.FromSeconds(2));
        // At least a second has passed since the join, so a cup of 24 hours shows 23:59 and some
        // seconds.
        Assert.StartsWith("23:59:", TournamentManager.GetActualTournamentTime());
        NetworkState.Ask = static () => false;
        Assert.Equal("000", Counting());

        // Turns the times into digits, 1 for a time that is still running and 0 for the others, so
        // "010" means that only the second one runs.
        static string Counting() => string.Concat(TournamentManager.GetTimes().Select(static time => time > 0f ? 1 : 0));
    }

    /// <summary>
    /// Places count from 0 and are shown from 1: 3 to 9 becomes "4-10". A single place with a medal
    /// of its own, such as 1, needs no text.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "b 5", "medal-silver", "", "x5")]
    [InlineData(3, 9, "cc 1 ? 2", "medal-diamond", "4-10", "x1 x2")]
    public void ThePrizesOfAPlaceAreShownWithoutExtrasFromCardsAndRoadPasses(int from, int to, string codes, string medal, string places, string texts)
    {
        OpenRace();
        string[] words = codes.Split(' ');
        Transform parent = SceneObject.Ui("Prizes").Transform;
        // The view is put together by hand from bare labels and icons. They begin empty or as
        // "cash", so a slot without a prize keeps that state.
        NextRewardView view = parent.Object.Add<NextRewardView>();
        view.rewardText = [Texts.Add(parent, "", Look.Body), Texts.Add(parent, "", Look.Body)];
        view.rewardIcon = [Pictures.Icon(parent, "cash"), Pictures.Icon(parent, "cash")];
        view.positionIcon = Pictures.Icon(parent, "cash");
        view.positionText = Texts.Add(parent, "", Look.Body);
        // The words are taken in pairs: "cc 1 ? 2" becomes one prize of code cc and two of the
        // unknown code "?".
        view.SetReward(new Reward(from, to, [.. words.Chunk(2).Select(static prize => new Prize(prize[0], int.Parse(prize[1], System.Globalization.CultureInfo.InvariantCulture)))]));
        Assert.Equal(medal, ((Icon)view.positionIcon.Picture!).Name);
        Assert.Equal(places, view.positionText.Object.Active ? view.positionText.Text : "");
        Assert.Equal(texts, string.Join(' ', view.rewardText.Select(static label => label.Text)).Trim());
        // The second icon is "cash" in both cases: in the first because only one prize exists, in
        // the second because the code is unknown. An unknown prize must not break the view.
        Assert.Equal((words[0] == "b" ? "goal-garage" : "cash-case", "cash"), (((Icon)view.rewardIcon[0].Picture!).Name, ((Icon)view.rewardIcon[1].Picture!).Name));
    }

    /// <summary>The game was killed between the join and the ascend. An old run must not compete with new runs.</summary>
    [Fact]
    public void APlayerWhoHasNotAscendedIsRemovedFromTheCup()
    {
        var computer = new Computer(service);
        computer.SwitchOn();
        Begin();
        TournamentManager.AscendAfterJoin = false;
        // The value must be saved here, because the next SwitchOn comes without a SwitchOff and
        // would otherwise find the one from Begin.
        PlayerPrefsController.SaveAll();
        // Goes past TournamentManager, so the service accepts the player but the game doesn't
        // ascend. That is the state after a kill between the two steps.
        PlayFabTournament.JoinTournament(Current!.name, 0f, null, null);
        Headless.Run(1);
        computer.SwitchOn();
        OpenRace();
        Headless.Run(30);
        Assert.Null(Current?.Ends);
        Assert.Contains("RemoveFromTournament", service.Asked);
        // The note about the removal must be gone as well, or the game could remove the player
        // again after a later join.
        Assert.Equal("", PlayerPrefsController.GetString("removeFromTournamentData", ""));
    }

    /// <summary>The service has accepted the join, but the game doesn't hear it.</summary>
    [Theory]
    [InlineData("wait")]
    [InlineData("try again")]
    [InlineData("close")]
    [InlineData("crash")]
    public void AfterAJoinWithoutAnAnswerTheOldRunDoesNotCompete(string then)
    {
        var computer = new Computer(service);
        computer.SwitchOn();
        Begin();
        PlayerPrefsController.SetInt("CurrentStageNumber", 30);
        (then == "crash" ? service.Slow : service.Unheard).Add("JoinTournament");
        // Only "try again" starts at 0 and sends two joins; the other cases send one.
        for (int i = then == "try again" ? 0 : 1; i < 2; i++)
        {
            TournamentManager.StartTournament();
            Headless.Run(2);
        }
        if (then == "close")
            computer.SwitchOff();
        // "close" ends the game properly before this start, "crash" doesn't. In the cases "wait"
        // and "try again" the same game simply runs on.
        if (then is "close" or "crash")
        {
            computer.SwitchOn();
            OpenRace();
        }
        // From here on the service answers normally, so the removal and the new join can succeed.
        // The held answer of the crashed game is never released.
        service.Unheard.Clear();
        service.Slow.Clear();
        // First the game must take the player out, and only then may the button offer the cup
        // again. Stage 30 shows that the old run has survived all of this.
        RunUntil(() => service.Asked.Contains("RemoveFromTournament"), 40);
        RunUntil(static () => TournamentManager.GetButtonState() == TournamentButtonState.JoinToTournament, 40);
        Assert.Equal(30, StageNumber);
        Join();
        Headless.Run(30);
        // The proper join begins a new run at stage 1. After half a minute the player is still in,
        // so the earlier removal isn't repeated.
        Assert.Equal((1, true), (StageNumber, Current!.Ends != null));
    }

    /// <summary>The list of cups already contains the player, but the answer to their join is late.</summary>
    [Fact]
    public void NobodyIsRemovedFromACupWhileTheyJoinIt()
    {
        new Computer(service).SwitchOn();
        Begin();
        service.Slow.Add("JoinTournament");
        TournamentManager.StartTournament();
        // Fetches the list while the join is unanswered. It shows the player in the cup although
        // their old run is still going, which looks just like the state that leads to a removal.
        TournamentManager.Init(null);
        Headless.Run(10);
        Assert.NotNull(Current!.Ends);
        service.Release();
        Headless.Run(30);
        Assert.NotNull(Current!.Ends);
        Assert.DoesNotContain("RemoveFromTournament", service.Asked);
    }

    /// <summary>Ben's sign-in ends while Ann's join still waits for its answer.</summary>
    [Fact]
    public void AJoinEndsNoRunOfTheNextPlayer()
    {
        var bens = new Computer(service);
        bens.SwitchOn();
        Begin();
        PlayerPrefsController.SetInt("CurrentStageNumber", 30);
        string ben = Settings.GetString("PF_CustomID");
        // Ben's stage 30 must be in the cloud before he leaves, because he comes back on Ann's
        // computer, which has no save of his.
        Headless.Run(65);
        bens.SwitchOff();
        new Computer(service).SwitchOn();
        Begin();
        service.Slow.Add("JoinTournament");
        TournamentManager.StartTournament();
        Settings.SetString("PF_CustomID", ben);
        PlayfabManager.Instance.LogIn();
        Headless.Run(10);
        // Ann's join is answered while Ben plays. Its answer would normally begin a new run, which
        // here would throw Ben back from stage 30 to stage 1.
        service.Release();
        Headless.Run(10);
        Assert.Equal(30, StageNumber);
    }

    /// <summary>The service decides for each cup whether the button hides the cup while the player is being removed from it.</summary>
    [Theory]
    [InlineData(false, TournamentButtonState.InTournament)]
    [InlineData(true, TournamentButtonState.TournamentInactive)]
    public void ACupCanBeHiddenWhileThePlayerIsRemovedFromIt(bool kicks, TournamentButtonState shown)
    {
        new Computer(service).SwitchOn();
        OpenRace();
        PlayerDataController.AscendsCount = 1;
        service.Slow.Add("RemoveFromTournament");
        // A cup with a time to its end counts as joined, but this player hasn't ascended for it,
        // so the game asks for the removal. The slow answer keeps it in that state while the
        // button is checked.
        TournamentManager.GetAllTournamentsConfigurationSuccess([new Tournament { name = "cup", timeToEnd = 500f, kickEnable = kicks }]);
        Headless.Run(5);
        Assert.Contains("RemoveFromTournament", service.Asked);
        Assert.Equal(shown, TournamentManager.GetButtonState());
    }

    /// <summary>If the list of cups can't be fetched, it is requested again. Then the button shows the cup.</summary>
    [Theory]
    [InlineData("lost")]
    [InlineData("offline")]
    [InlineData("hasty")]
    public void TheListOfCupsArrivesAfterAFailure(string trouble)
    {
        new Computer(service).SwitchOn();
        OpenRace();
        PlayerDataController.AscendsCount = 1;
        if (trouble == "lost")
            service.Lost.Add("GetAllTournamentsConfiguration");
        if (trouble == "offline")
            NetworkState.Ask = static () => false;
        // Eight requests in a row stand for a game that asks too often. The other cases ask once
        // and fail through the service or the network.
        for (int i = 0; i < (trouble == "hasty" ? 8 : 1); i++)
            TournamentManager.Init(null);
        // The trouble lasts eight seconds before it ends, so the list must come from a later
        // attempt of the game itself; the test doesn't ask again.
        Headless.Run(8);
        service.Lost.Clear();
        NetworkState.Ask = static () => true;
        RunUntil(() => TournamentManager.GetButtonState() == TournamentButtonState.JoinToTournament, 50);
        Assert.True(TournamentManager.Initialized);
    }

    /// <summary>The service may leave out a value or send null.</summary>
    [Theory]
    [InlineData("GetAllTournamentsConfiguration", """{"type":null,"name":null,"durationOpen":null,"rangeValue":null,"timeToEnd":null,"nextTournamentDate":null,"rewarded":null,"value":null}""")]
    [InlineData("GetAllTournamentsConfiguration", """{"dates":[{"dayOfWeek":null}],"ranges":[{"valueFrom":null,"rewards":[{"placeTo":null,"prizes":[{"name":null,"count":null}]}]}]}""")]
    [InlineData("GetTournament", """{"playFabId":null,"displayName":null,"value":null,"position":null}""")]
    [InlineData("GetTournament", "{}")]
    public void MissingValuesHideNoCupAndNoDriver(string script, string unknown)
    {
        new Computer(service).SwitchOn();
        // The real answer is dropped and replaced by two entries, the doubtful one and one with
        // the value 7. If the first made the reading fail, the second would be missing as well.
        BackendClient.Line = new Altered(service, script, _ => """{"data":{"result":{"ResultType":0,"Value":[""" + unknown + """,{"value":7}]}}}""");
        double[] values = [];
        if (script == "GetTournament")
            PlayFabTournament.GetTournament("any", rows => values = [.. rows!.Select(static row => row.value)], (kind, message) => Assert.Fail($"{kind} {message}"));
        else
            PlayFabTournament.GetAllTournamentsConfiguration(cups => values = [.. cups.Select(static cup => cup.value)], (kind, message) => Assert.Fail($"{kind} {message}"));
        Headless.Run(1.0);
        // A value that is null or left out is read as 0, and the entry stays in the list.
        Assert.Equal([0.0, 7.0], values);
    }

    /// <summary>
    /// The star marks the player. In "100 50 50 50* 40" three drivers share place 1, so the next
    /// one gets 4, and the player moves up to index 1, the first of the equals. In "90 80 95*" the
    /// player's score is ahead of the list's order and moves them to the top.
    /// </summary>
    [Theory]
    [InlineData("100 50 50 50* 40", "0 1 1 1 4", 1)]
    [InlineData("100* 50", "0 1", 0)]
    [InlineData("100 90 80* 70", "0 1 2 3", 2)]
    [InlineData("90 80 95*", "0 1 2", 0)]
    public void DriversWithTheSameScoreShareAPlaceAndThePlayerIsListedFirst(string scores, string places, int at)
    {
        string[] all = scores.Split(' ');
        List<UserLeaderboardData> rows = [.. all.Select(score => new UserLeaderboardData(score.EndsWith('*') ? "me" : "", "", double.Parse(score.TrimEnd((char)42), System.Globalization.CultureInfo.InvariantCulture), 0, ""))];
        // The index of the player's row is passed in from before the sorting; afterwards the row
        // is found by its id.
        TournamentManager.SortUserList(rows, Array.FindIndex(all, static score => score.EndsWith('*')));
        Assert.Equal(places, string.Join(' ', rows.Select(static row => row.position)));
        Assert.Equal(at, rows.FindIndex(static row => row.playFabId == "me"));
    }

    /// <summary>Only progress of the kind that the tournament counts changes the score, and only between joining and the end.</summary>
    [Fact]
    public void OnlyWhatTheTournamentCountsChangesTheScore()
    {
        new Computer(service).SwitchOn();
        Begin();
        TournamentManager.SubmitTournamentValue(40, TournamentManager.stageKey, TournamentManager.SubmitType.Max);
        Join();
        // The name is kept because Current may no longer be this cup after its end, when the saved
        // values are searched for it.
        string name = Current!.name;
        // With SubmitType.Max the 6 after the 7 changes nothing. Neither do the 40 before the
        // join, the 1000 of another kind and the 90 after the end, so 7 remains.
        foreach (int stage in (int[])[5, 7, 6])
            TournamentManager.SubmitTournamentValue(stage, TournamentManager.stageKey, TournamentManager.SubmitType.Max);
        TournamentManager.SubmitTournamentValue(1000, TournamentManager.softKey, TournamentManager.SubmitType.Add);
        Clock.SetDate(Clock.UtcNow.AddHours(25));
        TournamentManager.SubmitTournamentValue(90, TournamentManager.stageKey, TournamentManager.SubmitType.Max);
        Assert.Contains($"\"{name}\":7", Settings.GetString("TournamentValues"));
        // The score is sent when the game ends, so that another computer finds it.
        Loop.Quit();
        Assert.Contains("SubmitTournamentValue", service.Asked);
    }

    /// <summary>Goes on at another computer with the same account.</summary>
    private static void GoOnAt(Computer computer)
    {
        // The id must be read before SwitchOn, which exchanges the settings. That start doesn't
        // log in, since the computer would otherwise get an account of its own before the id is in
        // place.
        string account = Settings.GetString("PF_CustomID");
        computer.SwitchOn(logsIn: false);
        Settings.SetString("PF_CustomID", account);
        PlayfabManager.Instance.LogIn();
        Headless.Run(1);
        OpenRace();
        Headless.Run(3);
        // If the game asks which save goes on, choose the one from the cloud.
        if (Gui.playerPrefsConflictPopup is { isActive: true } question)
            question.ServerPlayerPrefs();
        Headless.Run(5);
    }

    /// <summary>
    /// Makes the service believe that the player has saved at another computer. The game here notices that when it sends the changed value.
    /// </summary>
    private void GoOnElsewhere()
    {
        // With another session and device in the player's row, the service treats this game as the
        // older one.
        service.Query(static work => work.Do("UPDATE players SET session = 'of the other one', device = 'the other one'"));
        // Without a changed value the game would have nothing to send and wouldn't notice the
        // other computer.
        PlayerPrefsController.SetInt("Any", 1);
    }

    /// <summary>The player's score as the service knows it.</summary>
    private double Sent() => service.Query(static work => work.First("SELECT value FROM entries"))!.Double("value");

    /// <summary>
    /// Adds cards to the score of the current cup, which must exist unless the count is 0. Zero
    /// returns early, so that a case can leave the step out completely.
    /// </summary>
    private static void Collect(int cards)
    {
        if (cards == 0)
            return;
        // The service chooses what a cup counts, so it is set to cards here. This happens at each
        // call because Current may be a new object after a fresh list or a restart.
        Current!.competitionKey = TournamentManager.cardKey;
        TournamentManager.SubmitTournamentValue(cards, TournamentManager.cardKey, TournamentManager.SubmitType.Add);
    }

    /// <summary>
    /// Shows the standings for a second, long enough for the answer of the service to arrive, and
    /// closes them so that later taps don't meet this window.
    /// </summary>
    private static void SeeStandings()
    {
        Gui.activeTournamentPopup.Show(Current!);
        Headless.Run(1);
        Gui.activeTournamentPopup.Close();
    }

    /// <summary>
    /// Opens a race in which a cup can be joined, and needs a computer that is already on. It sets
    /// the ascend count to 1, because a player without an ascend can't join, and lets a join begin
    /// a new run. It returns once the list has brought a cup.
    /// </summary>
    private static void Begin()
    {
        NetworkState.Ask = static () => true;
        OpenRace();
        PlayerDataController.AscendsCount = 1;
        TournamentManager.AscendAfterJoin = true;
        RunUntil(static () => Current != null, 30);
    }

    private static void Join()
    {
        TournamentManager.StartTournament();
        // Joining ascends and builds the race anew, so the end date alone isn't enough: the GUI
        // must be back before a test uses it.
        RunUntil(static () => Current?.Ends != null && World.One<GUIController>() != null, 40);
        Headless.Run(1);
    }

    /// <summary>
    /// Reports nothing as kept until MakeRoom is called, so everything that waits for the disk
    /// stays undone.
    /// </summary>
    private sealed class FullDisk : SettingsStore
    {
        private readonly List<Action> waiting = [];

        public override void WhenKept(Action then) => waiting.Add(then);

        /// <summary>
        /// The callbacks are posted to the loop, not run here, so a test must let the game run
        /// before it sees their effect.
        /// </summary>
        public void MakeRoom() => waiting.ForEach(Loop.Post);
    }

    /// <summary>Passes all calls on, but changes the answers of one script.</summary>
    private sealed class Altered(ILine line, string script, Func<string, string> alter) : ILine
    {
        public async Task<byte[]> Answer(string request, string? session, ReadOnlyMemory<byte> body)
        {
            // The real service gets the call in any case, so it is noted in Asked and has its
            // effect; only the answer can differ. The script is recognised by its quoted name in
            // the request, so GetTournament doesn't match longer names.
            byte[] answer = await line.Answer(request, session, body);
            return Encoding.UTF8.GetString(body.Span).Contains($"\"{script}\"", StringComparison.Ordinal)
                ? Encoding.UTF8.GetBytes(alter(Encoding.UTF8.GetString(answer)))
                : answer;
        }
    }
}
