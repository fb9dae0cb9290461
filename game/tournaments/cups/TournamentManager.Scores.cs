using System;
using System.Collections.Generic;
using System.Text;
using System.Text.Json;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <content>The player's score, which is counted here and sent from time to time, and the standings.</content>
public sealed partial class TournamentManager
{
    // What tournaments count.
    public const string stageKey = "stage";
    public const string softKey = "soft";
    public const string cardKey = "card";

    private const string ValuesKey = "TournamentValues";

    /// <summary>Standings so young are shown again: the service does not like to be asked so soon.</summary>
    private const double FreshSeconds = 20.0;

    private static Dictionary<string, double>? tournamentValues;

    /// <summary>The scores as the last save that has arrived knows them.</summary>
    private static Dictionary<string, double> savedValues = [];

    private static Standings? standings;
    private static UserListResult? tournamentResult;

    /// <summary>How a reported value joins the one already there.</summary>
    public enum SubmitType
    {
        Last = 0,
        Max = 1,
        Add = 2,
    }

    /// <summary>The scores by tournament; they stay on this computer.</summary>
    private static Dictionary<string, double> Values => tournamentValues ??= LoadValues();

    /// <summary>Something was done that a tournament may count.</summary>
    public static void SubmitTournamentValue(double value, string key, SubmitType submitType)
    {
        // Who is offline as a cup ends hears of it later: what he does from then on is too late all the same.
        if (Current is not { Ends: { } end } joined || ServerClock.Now >= end || joined.competitionKey != key)
            return;
        // What goes on here was begun at another computer, unless its save is still to be looked at.
        Values.TryAdd(joined.name, PlayerPrefsManager.IsSettled ? joined.value : 0.0);
        SetTournamentValue(joined.name, value, submitType);
    }

    public static void SetTournamentValue(string tournamentName, double tournamentValue, SubmitType submitType)
    {
        if (!Values.TryGetValue(tournamentName, out double before))
            submitType = SubmitType.Last;
        Values[tournamentName] = submitType switch
        {
            SubmitType.Max => Math.Max(before, tournamentValue),
            SubmitType.Add => before + tournamentValue,
            _ => tournamentValue,
        };
        SaveTournamentValue();
    }

    public static void ResetTournamentValue(string tournamentName)
    {
        if (!Values.ContainsKey(tournamentName))
            return;
        Values[tournamentName] = 0.0;
        SaveTournamentValue();
    }

    /// <summary>The standings of the tournament whose prize waits, else of the present one, with the player's own score as it is now; null if they can't be had.</summary>
    public static void GetTournament(UserListResult result)
    {
        tournamentResult = result;
        if ((ToCollect ?? Current) is { } tournament && KnownOf(tournament) is { } known
            && (known.IsFinal || (ServerClock.Now - known.Arrived).TotalSeconds < FreshSeconds))
            TellStandings(known);
        else
            SendValue(SendValueForGetTournamentResult);
    }

    /// <summary>The player's score in a tournament, which the service may not have heard of yet.</summary>
    public static double OwnValue(Tournament tournament) => Math.Max(tournament.value, Values.GetValueOrDefault(tournament.name));

    /// <summary>Another computer's save goes on here, and its score. What was won here since will be won once more.</summary>
    public static void ForgetScores()
    {
        savedValues = [];
        KeepScores(static _ => false);
    }

    /// <summary>The player's own save from another computer goes on here. What the service knows of his score was won in it, also if he wins nothing here before he leaves again.</summary>
    public static void TakeScoreAlong()
    {
        if (!isRefreshing && Current is { Ends: not null } joined)
            SetTournamentValue(joined.name, joined.value, SubmitType.Last);
    }

    /// <summary>The save that is here goes on, and another computer's is dropped. What was won there will be won once more: the score here doesn't go on from it.</summary>
    public static void KeepOwnScore()
    {
        if (Current is { } joined)
            SetTournamentValue(joined.name, 0.0, SubmitType.Max);
    }

    /// <summary>The next score is the last one before the game ends or another player comes: it may be as hasty as the save that it follows.</summary>
    public static void ExpectLastScore() => PlayFabHelper.Forgive(ValueScript);

    /// <summary>Sends the score if the service knows a lower one. The answer is whether the standings may be fetched.</summary>
    /// <remarks>Only what is in a save that has arrived: a box whose save got lost is opened once more, and would count twice.</remarks>
    public static void SendValue(Action<bool>? result)
    {
        if ((Current ?? ToCollect) is not { } tournament || SavedValue(tournament.name) <= tournament.value)
        {
            result?.Invoke(true);
            return;
        }
        double value = SavedValue(tournament.name);
        PlayFabTournament.SubmitTournamentValue(
            tournament.name, value,
            () =>
            {
                tournament.value = value;
                result?.Invoke(true);
            },
            (kind, _) =>
            {
                if (kind == ErrorType.PlayerNotInTournament)
                    ResetTournamentValue(tournament.name);
                // The player's own row has his score all the same; the others hear of it a little later.
                if (kind == ErrorType.RequestRateLimitExceeded)
                    LaterCalls.Add(ValueScript, static () => SendValue(null));
                result?.Invoke(kind is ErrorType.PlayerNotInTournament or ErrorType.RequestRateLimitExceeded);
            });
    }

    /// <summary>Moves the player above all who have no more than he has. Whoever has the same score shares a place.</summary>
    internal static void SortUserList(List<UserLeaderboardData> userList, int userIndex)
    {
        UserLeaderboardData own = userList[userIndex];
        int to = userIndex;
        while (to > 0 && userList[to - 1].value <= own.value)
            to--;
        userList.RemoveAt(userIndex);
        userList.Insert(to, own);
        for (int i = 0; i < userList.Count; i++)
            userList[i] = userList[i] with { position = i > 0 && userList[i].value == userList[i - 1].value ? userList[i - 1].position : i };
    }

    /// <summary>A save leaves: once it has arrived the service may hear of the scores of this moment.</summary>
    private static Action NoteScores()
    {
        var scores = new Dictionary<string, double>(Values);
        return () =>
        {
            savedValues = scores;
            SendValue(null);
        };
    }

    /// <summary>Whoever has joined anew, or goes on from another save, has less than the last one knew.</summary>
    private static double SavedValue(string tournamentName) => Math.Min(savedValues.GetValueOrDefault(tournamentName), Values.GetValueOrDefault(tournamentName));

    private static void SendValueForGetTournamentResult(bool isReady)
    {
        if ((ToCollect ?? Current) is not { } tournament)
            TellStandings(null);
        else if (isReady)
            PlayFabTournament.GetTournament(tournament.name, rows => GetTournamentSuccess(tournament, rows!), (kind, _) => GetTournamentFail(tournament, kind));
        else
            TellStandings(KnownOf(tournament));
    }

    private static void GetTournamentSuccess(Tournament tournament, List<UserLeaderboardData> rows)
    {
        standings = new Standings(tournament, ServerClock.Now, rows);
        TellStandings(standings);
    }

    private static void GetTournamentFail(Tournament tournament, ErrorType errorType)
    {
        if (KnownOf(tournament) is { } known)
            TellStandings(known);
        else if (errorType == ErrorType.RequestRateLimitExceeded)
            LaterCalls.Add(StandingsScript, AskIfWanted);
        else
            TellStandings(null);
    }

    private static void AskIfWanted()
    {
        if (tournamentResult != null)
            SendValueForGetTournamentResult(true);
    }

    /// <summary>What was fetched before. Of an ended tournament only the last standings count: they tell who has won what, and change no more.</summary>
    private static Standings? KnownOf(Tournament tournament) =>
        standings is { } known && known.Tournament.name == tournament.name && (known.IsFinal || !tournament.rewarded) ? known : null;

    private static void TellStandings(Standings? known)
    {
        UserListResult? result = Once.Take(ref tournamentResult);
        if (result == null || known == null)
        {
            result?.Invoke(null);
            return;
        }
        List<UserLeaderboardData> rows = [.. known.Rows];
        int own = rows.FindIndex(static row => row.playFabId == PlayFabAuthentication.PlayFabId);
        if (own < 0)
        {
            // Whoever is in the tournament has a place in it, also if the service has left him out.
            own = rows.Count;
            rows.Add(new UserLeaderboardData(PlayFabAuthentication.PlayFabId ?? "", Nickname.Value, 0.0, own, ""));
        }
        rows[own] = rows[own] with { value = Math.Max(rows[own].value, OwnValue(known.Tournament)) };
        SortUserList(rows, own);
        result(rows);
    }

    private static void KeepScores(Predicate<string> isWanted)
    {
        foreach (string name in Values.Keys)
        {
            if (!isWanted(name))
                Values.Remove(name);
        }
        SaveTournamentValue();
    }

    private static void SaveTournamentValue()
    {
        var all = new Dictionary<string, object?>();
        foreach ((string name, double value) in Values)
            all[name] = value;
        Settings.SetString(ValuesKey, Encoding.UTF8.GetString(JsonValues.ToUtf8(all)));
    }

    private static Dictionary<string, double> LoadValues()
    {
        var values = new Dictionary<string, double>();
        string text = Settings.GetString(ValuesKey);
        if (text.Length == 0)
            return values;
        try
        {
            using JsonDocument json = JsonDocument.Parse(text);
            foreach (JsonProperty score in json.RootElement.EnumerateObject())
                values[score.Name] = score.Value.GetDouble();
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)
        {
            Log.Warn("The scores of tournaments are unreadable: " + e.Message);
        }
        return values;
    }

    private sealed record Standings(Tournament Tournament, DateTime Arrived, List<UserLeaderboardData> Rows)
    {
        /// <summary>They came after the end.</summary>
        public bool IsFinal { get; } = Tournament.rewarded;
    }
}
