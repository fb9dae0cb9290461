using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <content>The end of a tournament: its prize, its statistics, and notifications for players who are away.</content>
public sealed partial class TournamentManager
{
    private const string FinishAnalyticsKey = "FinishAnalyticsSent";
    private const string FinishedTypeKey = "FinishedTournamentId";
    private const string FinishTimeKey = "TournamentFinishTimeTicks";
    private const string CompetitionKey = "tournamentKey";
    private const string StartSessionsKey = "tournamentStartSessions";
    private const string StartTimeKey = "startTournamentTime";

    /// <summary>The player is reminded to join this many seconds before it is too late.</summary>
    private const double LastCall = 3600.0;

    /// <summary>A prize that was requested but isn't paid yet, with its tournament. Saved in case the game ends before the payment.</summary>
    private static readonly Saved<string> collecting = new("tournamentPrize", "");

    /// <summary>What the result window shows with the requested prize: kind, goal, place, score and number of drivers.</summary>
    private static readonly Saved<string> standing = new("tournamentResult", "");

    private static BoolResult? collectRewardResult;

    /// <summary>The prize was requested, and the service hasn't answered yet.</summary>
    private static bool isCollecting;

    /// <summary>The tournament whose prize was paid last. An older list from the service may still offer the prize.</summary>
    private static string? collected;

    /// <summary>The number of drivers in the last standings.</summary>
    public static int playersAmount { get; set; }

    /// <summary>When the game first learnt from the service that the last tournament had ended.</summary>
    public static DateTime finishTime
    {
        get => new(long.TryParse(Settings.GetString(FinishTimeKey, "0"), CultureInfo.InvariantCulture, out long ticks) ? ticks : 0L);
        private set => Settings.SetString(FinishTimeKey, value.Ticks.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Called when the countdown in <see cref="ActiveTournamentPopup"/> is over.</summary>
    public static void FinishTournament()
    {
        if (Current is { timeToEnd: not null } joined)
            PlayFabTournament.FinishTournament(joined.name, static () => Init(null), static (_, _) => LaterCalls.Add(ListScript, static () => Init(null)));
    }

    /// <summary>Collects the prize of the ended tournament.</summary>
    /// <param name="position">The place, from 0.</param>
    /// <param name="result">Called with true when the prize is paid. Called with false when a try fails; another try may follow.</param>
    public static void CollectReward(int position, BoolResult? result)
    {
        if (ToCollect is not { } tournament)
        {
            result?.Invoke(false);
            return;
        }
        collectRewardResult = result;
        int bracket = tournament.GetRewardIndex((int)tournament.rangeValue, position);
        Reward reward = tournament.GetReward((int)tournament.rangeValue, position) ?? new Reward(0, 0, []);
        var text = new StringBuilder(string.Create(CultureInfo.InvariantCulture, $"{tournament.name};{bracket}"));
        foreach (Prize prize in reward.prizes)
            text.Append(CultureInfo.InvariantCulture, $";{prize.name}:{prize.count}");
        collecting.Value = text.ToString();
        standing.Value = string.Create(CultureInfo.InvariantCulture, $"{(int)tournament.type};{tournament.competitionKey};{position};{OwnValue(tournament)};{playersAmount}");
        AskForReward();
    }

    /// <summary>The time of play since the player joined.</summary>
    public static string FinishTime()
    {
        TimeSpan played = TimeSpan.FromSeconds(AnalyticsCounters.instance.timeSinceStart - Settings.GetFloat(StartTimeKey));
        return played.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
    }

    /// <summary>The name of the statistics event for a join, an end or a collected prize; null if there is none.</summary>
    /// <param name="word">"start", "finish" or "reward".</param>
    /// <param name="type">The kind of the tournament.</param>
    internal static string? EventName(string word, TournamentType type) => (type, Settings.GetInt(CompetitionKey)) switch
    {
        (TournamentType.Premium, _) => "vip_tournament_" + word,
        (TournamentType.Regional, 1) => $"regional_tournament_{word}_cash",
        (TournamentType.Regional, 0) => $"regional_tournament_{word}_races",
        (TournamentType.Regular, 1) => $"world_tournament_{word}_cash",
        (TournamentType.Regular, 0) => $"world_tournament_{word}_races",
        _ => null,
    };

    /// <summary>Remembers for the statistics when the player has joined.</summary>
    internal static void NoteStart()
    {
        Settings.SetInt(StartSessionsKey, (int)AnalyticsCounters.instance.sessionsSinceFirstStart);
        Settings.SetFloat(StartTimeKey, AnalyticsCounters.instance.timeSinceStart);
    }

    /// <summary>Remembers for the statistics what the offered tournament counts.</summary>
    internal static void NoteGoal(string competitionKey)
    {
        int key = competitionKey switch
        {
            stageKey => 0,
            softKey => 1,
            cardKey => 2,
            _ => -1,
        };
        if (key >= 0)
            Settings.SetInt(CompetitionKey, key);
    }

    internal static void SendClaimAnalytics()
    {
        if (EventName("reward", (TournamentType)Settings.GetInt(FinishedTypeKey)) is { } name)
            Events.Log(name, "reward_time", (ServerClock.Now - finishTime).ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture), isOneTimeEvent: false);
    }

    /// <summary>Plans notifications for the time away: the start of the next tournament, the last hour to join one, and the end.</summary>
    public static void SetNotifications()
    {
        if (!TournamentButtonController.IsOpen)
            return;
        if (Current is { } current)
        {
            if (current.Ends is { } end)
                Remind(end, "tournament_finish");
            else if (current.JoinEnds is { } closes)
                RemindOfClosing(closes);
        }
        else if (Next is { } next)
        {
            Remind(next.NextStarts, "tournament");
            RemindOfClosing(next.NextStarts.AddHours(next.durationOpen));
        }
    }

    private static void RemindOfClosing(DateTime closes)
    {
        if ((closes - ServerClock.Now).TotalSeconds > LastCall)
            Remind(closes.AddSeconds(-LastCall), "tournament_closing", "1h");
    }

    private static void Remind(DateTime moment, string what, params string[] values) => NotificationManager.Instance.CreateNotification(
        Clock.Now + (moment - ServerClock.Now),
        LocalizationManager.GetText("notifications_title_" + what, values),
        LocalizationManager.GetText("notifications_" + what, values),
        0);

    /// <summary>Requests a prize again if it was requested earlier and never arrived.</summary>
    private static void FinishCollecting()
    {
        if (!LaterCalls.IsWaiting(CollectScript))
            AskForReward();
    }

    private static void AskForReward()
    {
        string prize = collecting.Value;
        if (prize.Length == 0 || isCollecting)
            return;
        LaterCalls.Forget(CollectScript);
        if (!PlayerPrefsManager.IsSettled)
        {
            // The saved prize may belong to another account than the one that is logged in.
            LaterCalls.Add(CollectScript, AskForReward);
            return;
        }
        isCollecting = true;
        string? player = PlayFabAuthentication.PlayFabId;
        string name = prize.Split(';')[0];
        // The service gives a prize only once, so what it contains has to be on the disk before the request.
        Settings.Flush(() => IfStillWanted(() => PlayFabTournament.CollectReward(
            name, () => IfStillWanted(() => CollectRewardSuccess(name)), (kind, _) => IfStillWanted(() => CollectRewardFail(kind)))));

        // Another player may have signed in meanwhile, with their own prizes.
        void IfStillWanted(Action goOn)
        {
            if (player == PlayFabAuthentication.PlayFabId && prize == collecting.Value)
            {
                goOn();
                return;
            }
            isCollecting = false;
            AskForReward();
        }
    }

    private static void CollectRewardSuccess(string name)
    {
        isCollecting = false;
        collected = name;
        WithoutCollected();
        List<ShownPrize> won = PayCollected();
        if (Once.Take(ref collectRewardResult) is { } result)
            result(true);
        else
            ShowLate(won);
        Init(null);
    }

    /// <summary>Shows a prize that the player had requested before they restarted the game.</summary>
    private static void ShowLate(List<ShownPrize> won)
    {
        if (won.Count == 0 || standing.Value.Split(';') is not [var kind, var goal, var place, var score, var drivers])
            return;
        var ended = new Tournament { type = (TournamentType)Number(kind), competitionKey = goal };
        Doorbell.Ring(Visitor.CupEnd, () => GUIController.instance.finishTournamentPopup.Show(ended, (int)Number(place), Number(score), (int)Number(drivers), won));

        static double Number(string text) => double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? number : 0.0;
    }

    private static void CollectRewardFail(ErrorType errorType)
    {
        isCollecting = false;
        // With these errors another try wouldn't help: the prize can't be collected any more.
        if (errorType is ErrorType.NoRewardToCollect or ErrorType.PlayerBanned or ErrorType.TournamentNotExist or ErrorType.PlayerNotInTournament)
        {
            collecting.Value = "";
            PlayerPrefsController.SaveAll();
            Once.Take(ref collectRewardResult)?.Invoke(false);
            Init(null);
            return;
        }
        LaterCalls.Add(CollectScript, AskForReward);
        // If the call only came too soon, don't report a failure: it is repeated in a moment.
        if (errorType != ErrorType.RequestRateLimitExceeded)
            collectRewardResult?.Invoke(false);
    }

    /// <summary>Marks the prize that was paid last as collected, in case the list is older than the payment.</summary>
    private static void WithoutCollected()
    {
        if (tournaments.Find(static tournament => tournament.rewarded && tournament.name == collected) is { } paid)
            paid.rewarded = false;
    }

    /// <summary>Pays the saved prize, and deletes it in the same step.</summary>
    private static List<ShownPrize> PayCollected()
    {
        string[] parts = collecting.Value.Split(';');
        if (parts.Length < 2)
            return [];
        List<Prize> prizes = [];
        foreach (string part in parts.AsSpan(2))
        {
            int colon = part.IndexOf(':');
            if (colon > 0 && int.TryParse(part.AsSpan(colon + 1), CultureInfo.InvariantCulture, out int count))
                prizes.Add(new Prize(part[..colon], count));
        }
        collecting.Value = "";
        var reward = new Reward(0, 0, prizes);
        List<ShownPrize> paid = TournamentPrizes.Show(reward);
        TournamentPrizes.Pay(reward);
        if (int.TryParse(parts[1], CultureInfo.InvariantCulture, out int bracket) && bracket >= 0)
            LiveOpsConfigController.AddProgress(LiveOpsTaskType.tournament, bracket);
        // The service doesn't give the prize again. So send the save that contains it, in case this computer breaks.
        PlayerPrefsController.SaveAndSend();
        return paid;
    }

    /// <summary>Logs the end for the statistics, once for each tournament.</summary>
    private static void NoteFinish(Tournament tournament)
    {
        Settings.SetInt(FinishedTypeKey, (int)tournament.type);
        if (Settings.Has(FinishAnalyticsKey))
            return;
        Settings.SetInt(FinishAnalyticsKey, 1);
        finishTime = ServerClock.Now;
        Settings.Flush();
        if (EventName("finish", tournament.type) is not { } name)
            return;
        AnalyticsCounters counters = AnalyticsCounters.instance;
        Events.Log(name, LogTo.Both,
        [
            new EventParameter("tournament_players", (long)playersAmount),
            new EventParameter("tournament_session", (long)counters.sessionsSinceFirstStart - Settings.GetInt(StartSessionsKey)),
            new EventParameter("stages_since_first_start", counters.stagesSinceFirstStart),
            new EventParameter("torunament_finish_time", FinishTime()),
            new EventParameter("car_id", (long)counters.car_id),
        ]);
    }
}
