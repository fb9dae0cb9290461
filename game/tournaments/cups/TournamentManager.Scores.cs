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
        if (Current is { timeToEnd: not null } joined && joined.competitionKey == key)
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

    /// <summary>The standings of the tournament whose prize waits, else of the present one; null if they can't be had.</summary>
    public static void GetTournament(UserListResult result)
    {
        tournamentResult = result;
        Tournament? tournament = ToCollect ?? Current;
        // Only the last standings of an ended tournament tell who has won what.
        if (tournament is { rewarded: false } && standings is { } known && known.Tournament == tournament.name
            && (PlayfabManager.Instance.ServerTime - known.Arrived).TotalSeconds < FreshSeconds)
            TellStandings(known.Rows);
        else
            SendValue(SendValueForGetTournamentResult);
    }

    /// <summary>Sends the score if the service knows another one. The answer is whether the standings may be fetched.</summary>
    public static void SendValue(Action<bool>? result)
    {
        if ((Current ?? ToCollect) is not { } tournament || !Values.TryGetValue(tournament.name, out double value) || value == tournament.value)
        {
            result?.Invoke(true);
            return;
        }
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
                // Standings with an older score are better than none; but the last ones must have the last score.
                if (kind == ErrorType.RequestRateLimitExceeded && tournament.rewarded && result != null)
                    Instance.StartRoutine(SendAgain(result));
                else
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

    private static void SendValueForGetTournamentResult(bool isReady)
    {
        if (!isReady || (ToCollect ?? Current) is not { } tournament)
        {
            TellStandings(null);
            return;
        }
        PlayFabTournament.GetTournament(tournament.name, rows => GetTournamentSuccess(tournament, rows!), (kind, _) => GetTournamentFail(tournament, kind));
    }

    private static void GetTournamentSuccess(Tournament tournament, List<UserLeaderboardData> rows)
    {
        int own = rows.FindIndex(static row => row.playFabId == PlayFabAuthentication.PlayFabId);
        if (own >= 0)
            SortUserList(rows, own);
        standings = new Standings(tournament.name, PlayfabManager.Instance.ServerTime, rows);
        TellStandings(rows);
    }

    private static void GetTournamentFail(Tournament tournament, ErrorType errorType)
    {
        if (errorType == ErrorType.RequestRateLimitExceeded && tournament.rewarded)
            Instance.StartRoutine(AskAgain());
        else
            TellStandings(standings?.Tournament == tournament.name && !tournament.rewarded ? standings.Rows : null);
    }

    private static IEnumerator<Wait> SendAgain(Action<bool> result)
    {
        yield return new WaitForSeconds(PlayFabHelper.PatienceAfterRefusal);
        SendValue(result);
    }

    private static IEnumerator<Wait> AskAgain()
    {
        yield return new WaitForSeconds(PlayFabHelper.PatienceAfterRefusal);
        if (tournamentResult != null)
            SendValueForGetTournamentResult(true);
    }

    private static void TellStandings(List<UserLeaderboardData>? rows)
    {
        UserListResult? result = tournamentResult;
        tournamentResult = null;
        result?.Invoke(rows);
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

    private sealed record Standings(string Tournament, DateTime Arrived, List<UserLeaderboardData> Rows);
}
