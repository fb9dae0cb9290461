using System;
using System.Collections.Generic;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Knows the tournaments as the service last described them, and asks again when something about them changes.</summary>
public sealed partial class TournamentManager : Component
{
    // Scripts that are called again later.
    private const string ListScript = "GetAllTournamentsConfiguration";
    private const string StandingsScript = "GetTournament";
    private const string ValueScript = "SubmitTournamentValue";
    private const string CollectScript = "CollectReward";
    private const string RemoveScript = "RemoveFromTournament";

    /// <summary>The service always names a next one; should it not, it is asked again after a while.</summary>
    private const double IdleSeconds = 600.0;

    private static TournamentManager? instance;
    private static List<Tournament> tournaments = [];
    private static Action<bool>? initResult;
    private static string? owner;
    private static Routine? nextInit;

    /// <summary>What is known of the cups may be out of date: a newer list is on its way.</summary>
    private static bool isRefreshing;

    /// <summary>A join has begun the race anew: the list is fetched with every new race from then on.</summary>
    private static bool justJoined;

    public static TournamentManager Instance => Life.Alive(instance) ? instance : instance = SceneObject.Surviving<TournamentManager>();

    /// <summary>The list is known.</summary>
    public static bool Initialized { get; private set; }

    /// <summary>The one that can be joined, or that the player is in.</summary>
    public static Tournament? Current => tournaments.FindLast(
        static tournament => !tournament.banned && tournament.GetStatus() is TournamentStatus.Available or TournamentStatus.InTournament);

    /// <summary>The ended one whose prize waits.</summary>
    public static Tournament? ToCollect => tournaments.FindLast(static tournament => tournament is { banned: false, rewarded: true });

    /// <summary>The one that starts soonest. One whose time is 0 has none yet: whichever follows it in the list takes its place.</summary>
    public static Tournament? Next
    {
        get
        {
            Tournament? next = null;
            foreach (Tournament tournament in tournaments)
            {
                if (next == null || next.timeToNextTournament == 0f || tournament.timeToNextTournament < next.timeToNextTournament)
                    next = tournament;
            }
            return next;
        }
    }

    public static bool AnyTournamentActive => Current != null;

    public static bool RewardToCollect => ToCollect != null;

    /// <summary>Asks the service how things stand.</summary>
    /// <param name="result">Told true when the answer has been taken.</param>
    public static void Init(Action<bool>? result)
    {
        initResult = result;
        nextInit?.Stop();
        LaterCalls.Forget(ListScript);
        // What another account saw is none of this one's business.
        if (owner != PlayFabAuthentication.PlayFabId)
        {
            if (owner != null)
                ForgetScores();
            owner = PlayFabAuthentication.PlayFabId;
            tournaments = [];
            standings = null;
            collected = null;
            Initialized = false;
        }
        isRefreshing = true;
        string? asker = owner;
        PlayFabTournament.GetAllTournamentsConfiguration(TakeOwn, GetAllTournamentsConfigurationFail);

        // The player may have changed accounts since: the login there asks anew.
        void TakeOwn(List<Tournament> list)
        {
            if (asker == PlayFabAuthentication.PlayFabId)
                GetAllTournamentsConfigurationSuccess(list);
        }
    }

    /// <summary>The player is back from another computer. Each score that is won here adds to what he has brought along, so that has to be known at once.</summary>
    public static void TakeOver()
    {
        PlayFabHelper.Forgive(ListScript);
        Init(null);
    }

    /// <summary>With every new race: one that began with a join or the first ascend has tournaments to see.</summary>
    public static void TryInit()
    {
        if (justJoined || PlayerDataController.AscendsCount == 1)
            Init(null);
    }

    public static void GetAllTournamentsConfigurationSuccess(List<Tournament> tournamentsData)
    {
        if (World.One<GUIController>() == null)
        {
            // A scene is loading: the answer keeps until the race is there.
            nextInit = Instance.CallLater(() => GetAllTournamentsConfigurationSuccess(tournamentsData), GUIController.Ready);
            return;
        }
        tournaments = tournamentsData;
        isRefreshing = false;
        WithoutCollected();
        // What is over and paid for is asked for no more.
        KeepScores(static name => tournaments.Exists(tournament => tournament.name == name));
        // The service's score was won in the save that goes on here. After the next start a card may be won before the saves are compared: it adds to this score.
        if (PlayerPrefsManager.IsSettled && Current is { Ends: not null } joined && !Values.ContainsKey(joined.name))
            SetTournamentValue(joined.name, joined.value, SubmitType.Last);
        Initialized = true;
        foreach (Tournament tournament in tournaments)
        {
            if (tournament.banned)
                continue;
            if (tournament.rewarded)
                NoteFinish(tournament);
            bool isOpen = tournament.GetStatus() == TournamentStatus.Available;
            if (isOpen || tournament.GetStatus() == TournamentStatus.InTournament)
                Report(tournament.type, isOpen);
        }
        if (Current != null)
            Settings.Delete(FinishAnalyticsKey);
        AnnounceEnd();
        WaitForChange();
        FinishCollecting();
        RemoveWhoHasNotAscended();
        FireResult(true);
    }

    public static void GetAllTournamentsConfigurationFail(ErrorType errorType, string msg)
    {
        LaterCalls.Add(ListScript, static () => Init(initResult));
        FireResult(false);
    }

    protected override void OnCreated() => PlayerPrefsManager.Follower = NoteScores;

    protected override void OnQuit() => ExpectLastScore();

    private static void FireResult(bool value) => Once.Take(ref initResult)?.Invoke(value);

    private static void Report(TournamentType type, bool isOpen)
    {
        if (type == TournamentType.Regular)
            TournamentsAnalytics.worldTournamentNotJoin = isOpen;
        else if (type == TournamentType.Regional)
            TournamentsAnalytics.regionalTournamentNotJoin = isOpen;
        else
            TournamentsAnalytics.vipTournamentNotJoin = isOpen;
    }

    /// <summary>The picture holds until the present tournament closes or ends, or the next one starts.</summary>
    private static void WaitForChange()
    {
        nextInit?.Stop();
        DateTime idle = ServerClock.Now.AddSeconds(IdleSeconds);
        if (Current is { } current)
            nextInit = Instance.StartRoutine(WaitForUpdate(current.Ends ?? current.JoinEnds ?? idle));
        else if (ToCollect == null)
            nextInit = Instance.StartRoutine(WaitForUpdate(Next?.NextStarts ?? idle));
    }

    /// <summary>An open popup counts by itself, and asks when its time is over.</summary>
    private static IEnumerator<Wait> WaitForUpdate(DateTime moment)
    {
        // Where the clock is put right meanwhile, all that was counted by the wrong one is void.
        DateTime begun = ServerClock.Now;
        while ((ServerClock.Now >= begun && ServerClock.Now < moment) || World.One<GUIController>() is not { startTournamentPopup.isActive: false, activeTournamentPopup.isActive: false })
            yield return new WaitForSeconds(1f);
        Init(null);
    }
}
