using System;
using System.Collections.Generic;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Keeps the list of tournaments that the service has sent, and requests it again when a tournament opens, closes or ends.</summary>
public sealed partial class TournamentManager : Component
{
    // The service's scripts that are called again later if a call fails.
    private const string ListScript = "GetAllTournamentsConfiguration";
    private const string StandingsScript = "GetTournament";
    private const string ValueScript = "SubmitTournamentValue";
    private const string CollectScript = "CollectReward";
    private const string RemoveScript = "RemoveFromTournament";

    /// <summary>Seconds until the list is requested again if it has no next tournament. Usually it has one.</summary>
    private const double IdleSeconds = 600.0;

    private static TournamentManager? instance;
    private static List<Tournament> tournaments = [];
    private static Action<bool>? initResult;
    private static string? owner;
    private static Routine? nextInit;

    /// <summary>Whether a newer list was requested and hasn't arrived yet. Until it arrives, the old list may be out of date.</summary>
    private static bool isRefreshing;

    /// <summary>
    /// Whether the player has joined a tournament since the game was started. From then on, every new race requests the list.
    /// </summary>
    private static bool justJoined;

    public static TournamentManager Instance => Life.Alive(instance) ? instance : instance = SceneObject.Surviving<TournamentManager>();

    /// <summary>Whether the list has arrived.</summary>
    public static bool Initialized { get; private set; }

    /// <summary>The tournament that can be joined, or that the player is in.</summary>
    public static Tournament? Current => tournaments.FindLast(
        static tournament => !tournament.banned && tournament.GetStatus() is TournamentStatus.Available or TournamentStatus.InTournament);

    /// <summary>The ended tournament whose prize the player can collect.</summary>
    public static Tournament? ToCollect => tournaments.FindLast(static tournament => tournament is { banned: false, rewarded: true });

    /// <summary>The tournament that starts next.</summary>
    public static Tournament? Next
    {
        get
        {
            Tournament? next = null;
            foreach (Tournament tournament in tournaments)
            {
                // A time of 0 means that the start isn't known.
                if (next == null || next.timeToNextTournament == 0f || tournament.timeToNextTournament < next.timeToNextTournament)
                    next = tournament;
            }
            return next;
        }
    }

    public static bool AnyTournamentActive => Current != null;

    public static bool RewardToCollect => ToCollect != null;

    /// <summary>Requests the list of tournaments from the service.</summary>
    /// <param name="result">Called with true when the list has arrived, or with false if the request has failed.</param>
    public static void Init(Action<bool>? result)
    {
        initResult = result;
        nextInit?.Stop();
        LaterCalls.Forget(ListScript);
        // Another account has signed in: forget the last one's tournaments.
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

        // If the player has changed accounts since, ignore the answer: signing in to the other account requests the list again.
        void TakeOwn(List<Tournament> list)
        {
            if (asker == PlayFabAuthentication.PlayFabId)
                GetAllTournamentsConfigurationSuccess(list);
        }
    }

    /// <summary>Called when another computer may have changed the player's score. Requests the list again.</summary>
    public static void TakeOver()
    {
        PlayFabHelper.Forgive(ListScript);
        Init(null);
    }

    /// <summary>
    /// Called for every new race. Requests the list if the player has joined a tournament in this session, or has ascended exactly once.
    /// </summary>
    public static void TryInit()
    {
        if (justJoined || PlayerDataController.AscendsCount == 1)
            Init(null);
    }

    public static void GetAllTournamentsConfigurationSuccess(List<Tournament> tournamentsData)
    {
        if (World.One<GUIController>() == null)
        {
            // A scene is loading: use the answer when the race is there.
            nextInit = Instance.CallLater(() => GetAllTournamentsConfigurationSuccess(tournamentsData), GUIController.Ready);
            return;
        }
        tournaments = tournamentsData;
        isRefreshing = false;
        WithoutCollected();
        // Delete the scores of tournaments that aren't in the list any more: they are over, and their prizes are paid.
        KeepScores(static name => tournaments.Exists(tournament => tournament.name == name));
        // Store the service's score on this computer, too. Otherwise the score could begin at 0 after the next start.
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

    /// <summary>Requests the list again when the present tournament closes or ends, or the next one starts.</summary>
    private static void WaitForChange()
    {
        nextInit?.Stop();
        DateTime idle = ServerClock.Now.AddSeconds(IdleSeconds);
        if (Current is { } current)
            nextInit = Instance.StartRoutine(WaitForUpdate(current.Ends ?? current.JoinEnds ?? idle));
        else if (ToCollect == null)
            nextInit = Instance.StartRoutine(WaitForUpdate(Next?.NextStarts ?? idle));
    }

    /// <summary>
    /// Requests the list at the given moment. Waits longer while a tournament popup is open, because the popup has its own countdown.
    /// </summary>
    private static IEnumerator<Wait> WaitForUpdate(DateTime moment)
    {
        // If the clock is set back meanwhile, the moment was computed with a wrong time, so stop waiting for it.
        DateTime begun = ServerClock.Now;
        while ((ServerClock.Now >= begun && ServerClock.Now < moment) || World.One<GUIController>() is not { startTournamentPopup.isActive: false, activeTournamentPopup.isActive: false })
            yield return new WaitForSeconds(1f);
        Init(null);
    }
}
