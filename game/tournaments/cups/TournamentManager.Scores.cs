using System;
using System.Collections.Generic;
using System.Text;
using System.Text.Json;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <content>The player's score, which is counted here and sent from time to time, and the standings.</content>
public sealed partial class TournamentManager
{
    // What a tournament can count: the highest stage, the cash spent on upgrades, or the cards won.
    public const string stageKey = "stage";
    public const string softKey = "soft";
    public const string cardKey = "card";

    private const string ValuesKey = "TournamentValues";

    /// <summary>Standings younger than this are shown again, because calls that follow too soon are refused.</summary>
    private const double FreshSeconds = 20.0;

    private static Dictionary<string, double>? tournamentValues;

    /// <summary>The scores at the time of the last save that has reached the service.</summary>
    private static Dictionary<string, double> savedValues = [];

    private static Standings? standings;
    private static UserListResult? tournamentResult;

    /// <summary>How a new value changes the score.</summary>
    public enum SubmitType
    {
        Last = 0,
        Max = 1,
        Add = 2,
    }

    /// <summary>The scores by tournament. They aren't part of the saved game.</summary>
    private static Dictionary<string, double> Values => tournamentValues ??= LoadValues();

    /// <summary>Reports something that the player has done, in case the tournament counts it.</summary>
    public static void SubmitTournamentValue(double value, string key, SubmitType submitType)
    {
        // A player who is offline learns later that the tournament has ended. What they do after the end doesn't count.
        if (Current is not { Ends: { } end } joined || ServerClock.Now >= end || joined.competitionKey != key)
            return;
        // If this computer has no score yet, take the service's score, but only after the saved games were compared.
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

    /// <summary>Gets the standings of the current tournament, or of an ended one whose prize waits. The result can be null.</summary>
    public static void GetTournament(UserListResult result)
    {
        tournamentResult = result;
        if ((ToCollect ?? Current) is { } tournament && KnownOf(tournament) is { } known
            && (known.IsFinal || (ServerClock.Now - known.Arrived).TotalSeconds < FreshSeconds))
            TellStandings(known);
        else
            SendValue(SendValueForGetTournamentResult);
    }

    /// <summary>The player's latest score in a tournament. The service may not know it yet.</summary>
    public static double OwnValue(Tournament tournament) => Math.Max(tournament.value, Values.GetValueOrDefault(tournament.name));

    /// <summary>Deletes this computer's scores. Called when the game goes on with another save or another account.</summary>
    public static void ForgetScores()
    {
        savedValues = [];
        KeepScores(static _ => false);
    }

    /// <summary>Called when the player continues with the save from the cloud. Stores the service's score on this computer.</summary>
    public static void TakeScoreAlong()
    {
        // Don't wait for the player's next point: if KeepOwnScore is called before it, a missing score becomes 0.
        if (!isRefreshing && Current is { Ends: not null } joined)
            SetTournamentValue(joined.name, joined.value, SubmitType.Last);
    }

    /// <summary>Called when the player drops the save from the cloud. A score that is missing on this computer becomes 0.</summary>
    public static void KeepOwnScore()
    {
        // Don't begin with the service's score: it may contain points from the dropped save.
        if (Current is { } joined)
            SetTournamentValue(joined.name, 0.0, SubmitType.Max);
    }

    /// <summary>Allows the last score to be sent at once. Called before the game ends or signs in to another account.</summary>
    public static void ExpectLastScore() => PlayFabHelper.Forgive(ValueScript);

    /// <summary>Sends the score if the service's score is lower. The result tells whether the standings may be fetched.</summary>
    /// <remarks>Only scores whose save has reached the service are sent. Otherwise the points of a lost save could count twice.</remarks>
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
                // The player sees their own score anyway, and the others see it a little later.
                if (kind == ErrorType.RequestRateLimitExceeded)
                    LaterCalls.Add(ValueScript, static () => SendValue(null));
                result?.Invoke(kind is ErrorType.PlayerNotInTournament or ErrorType.RequestRateLimitExceeded);
            });
    }

    /// <summary>Moves the player above all drivers whose score isn't higher. Drivers with the same score share a place.</summary>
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

    /// <summary>Copies the scores when a save is sent. The returned action sends the copy after the save has arrived.</summary>
    private static Action NoteScores()
    {
        var scores = new Dictionary<string, double>(Values);
        return () =>
        {
            savedValues = scores;
            SendValue(null);
        };
    }

    /// <summary>The score that may be sent. Joining a tournament resets the current score, but not the saved one.</summary>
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

    /// <summary>
    /// The standings that were fetched before. For an ended tournament they are valid only if they were fetched after its end.
    /// </summary>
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
            // The player is in the tournament, so they get a row even if the service has sent none.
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
        /// <summary>They were fetched after the end, so they aren't fetched again.</summary>
        public bool IsFinal { get; } = Tournament.rewarded;
    }
}
