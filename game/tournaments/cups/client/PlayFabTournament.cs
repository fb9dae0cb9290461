/*
 * Sends tournament requests to the service's scripts and hands the replies to the caller's
 * callbacks. Each public method goes through one of three private paths: Tell ignores what the
 * script replies, Fetch turns the reply into a typed value with a read function, and Date parses a
 * text itself. Ask and Seconds are narrower forms of Fetch for scripts that need only a tournament
 * ID. Every path checks PlayFabHelper.IsRefused before it runs a script, and all share one
 * ScriptGroup. No tournament is kept here, so callers hold the results.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

public delegate void TournamentResult(Tournament tournament);

public delegate void TournamentListResult(List<Tournament> tournaments);

/// <summary>
/// Receivers must be ready for null. ActiveTournamentPopup, for example, reports a failure for it
/// only while no standings have arrived, and otherwise keeps the rows it already shows.
/// </summary>
public delegate void UserListResult(List<UserLeaderboardData>? userList);

/// <summary>Calls the service's scripts for tournaments. If a call isn't allowed now, OnFail is invoked before the method returns.</summary>
public static class PlayFabTournament
{
    private const ScriptType Group = ScriptType.PlayFabTournament;

    private static readonly ScriptGroup scripts = new(Group);

    /// <summary>
    /// The first text is the log line and the second is the script's name; here they are equal
    /// because there is no tournament ID to log.
    /// </summary>
    public static void GetAllTournamentsConfiguration(TournamentListResult? OnSuccess, Error? OnFail) => Fetch(
        "GetAllTournamentsConfiguration", "GetAllTournamentsConfiguration", [], static value => Replies.All(value, Tournament.Read), list => OnSuccess?.Invoke(list), OnFail);

    /// <param name="tournamentID">The name of the tournament.</param>
    /// <param name="rangeValue">The best league that the player has reached, from 0. It decides their prizes.</param>
    public static void JoinTournament(string tournamentID, float rangeValue, EmptyResult? OnSuccess, Error? OnFail) => Tell(
        string.Create(CultureInfo.InvariantCulture, $"JoinTournament: tournamentID - {tournamentID}, rangeValue - {rangeValue}"),
        "JoinTournament", new() { ["TournamentID"] = tournamentID, ["RangeValue"] = rangeValue }, OnSuccess, OnFail);

    public static void RemoveFromTournament(string tournamentID, Dictionary<string, string> eventData, EmptyResult? OnSuccess, Error? OnFail) => Tell(
        "RemoveFromTournament: tournamentID - " + tournamentID,
        "RemoveFromTournament", new() { ["TournamentID"] = tournamentID, ["EventData"] = eventData }, OnSuccess, OnFail);

    /// <summary>
    /// The invariant culture affects only the log line, so 1.5 is written with a point on every
    /// device. The script receives the double itself, not this text.
    /// </summary>
    public static void SubmitTournamentValue(string tournamentID, double value, EmptyResult? OnSuccess, Error? OnFail) => Tell(
        string.Create(CultureInfo.InvariantCulture, $"SubmitTournamentValue: tournamentID - {tournamentID}, value - {value}"),
        "SubmitTournamentValue", new() { ["TournamentID"] = tournamentID, ["Value"] = value }, OnSuccess, OnFail);

    /// <summary>The standings, best first.</summary>
    public static void GetTournament(string tournamentID, UserListResult? OnSuccess, Error? OnFail) => Fetch(
        "GetTournamentScores: tournamentID - " + tournamentID,
        "GetTournament", new() { ["TournamentID"] = tournamentID }, static value => Replies.All(value, UserLeaderboardData.Read), list => OnSuccess?.Invoke(list), OnFail);

    public static void FinishTournament(string tournamentID, EmptyResult? OnSuccess, Error? OnFail) =>
        Tell("FinishTournament: tournamentID - " + tournamentID, "FinishTournament", new() { ["TournamentID"] = tournamentID }, OnSuccess, OnFail);

    public static void CollectReward(string tournamentID, EmptyResult? OnSuccess, Error? OnFail) =>
        Tell("CollectReward: tournamentID - " + tournamentID, "CollectReward", new() { ["TournamentID"] = tournamentID }, OnSuccess, OnFail);

    public static void GetTournamentConfiguration(string tournamentID, TournamentResult? OnSuccess, Error? OnFail) =>
        Ask("GetTournamentConfiguration", tournamentID, Tournament.Read, found => OnSuccess?.Invoke(found), OnFail);

    /// <summary>
    /// GetBoolean accepts only JSON true and false and throws on anything else, null included, so
    /// this script has to answer with a plain boolean.
    /// </summary>
    public static void RewardToCollect(string tournamentID, BoolResult? OnSuccess, Error? OnFail) =>
        Ask("RewardToCollect", tournamentID, static value => value.GetBoolean(), answer => OnSuccess?.Invoke(answer), OnFail);

    public static void GetTimeToJoinEnd(string tournamentID, FloatResult? OnSuccess, Error? OnFail) => Seconds("GetTimeToJoinEnd", tournamentID, OnSuccess, OnFail);

    public static void GetTimeToEnd(string tournamentID, FloatResult? OnSuccess, Error? OnFail) => Seconds("GetTimeToEnd", tournamentID, OnSuccess, OnFail);

    public static void GetTimeToNextTournament(string tournamentID, FloatResult? OnSuccess, Error? OnFail) =>
        Seconds("GetTimeToNextTournament", tournamentID, OnSuccess, OnFail);

    public static void GetJoinEndDate(string tournamentID, DateTimeResult? OnSuccess, Error? OnFail) => Date("GetJoinEndDate", tournamentID, OnSuccess, OnFail);

    public static void GetEndDate(string tournamentID, DateTimeResult? OnSuccess, Error? OnFail) => Date("GetEndDate", tournamentID, OnSuccess, OnFail);

    public static void GetNextTournamentDate(string tournamentID, DateTimeResult? OnSuccess, Error? OnFail) => Date("GetNextTournamentDate", tournamentID, OnSuccess, OnFail);

    /// <summary>
    /// OnSuccess may be null, so it is wrapped in a lambda that tests it when the reply arrives.
    /// </summary>
    private static void Seconds(string name, string tournamentID, FloatResult? OnSuccess, Error? OnFail) =>
        Ask(name, tournamentID, static value => value.Float(), seconds => OnSuccess?.Invoke(seconds), OnFail);

    /// <summary>Fetches a date in universal time. If there is none, the result is the earliest possible date.</summary>
    private static void Date(string name, string tournamentID, DateTimeResult? OnSuccess, Error? OnFail)
    {
        // This check comes before the log line, so a refused date request leaves no trace in the
        // log, unlike requests through Tell and Fetch.
        if (PlayFabHelper.IsRefused(OnFail))
            return;
        scripts.Log($"{name}: tournamentID - {tournamentID}");
        // AdjustToUniversal converts a text that carries an offset: 12:00+02:00 becomes 10:00. A
        // text without a zone keeps its clock time, and its Kind is Unspecified. A reply that
        // can't be parsed still counts as success and yields default, so callers must test for
        // that value rather than wait for OnFail.
        scripts.Run(
            name, Group, new() { ["TournamentID"] = tournamentID },
            value => OnSuccess?.Invoke(DateTime.TryParse(value.ToString(), CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out DateTime date) ? date : default),
            OnFail);
    }

    /// <summary>
    /// Uses the script's name for the log line as well, and sends the tournament ID as the only
    /// parameter.
    /// </summary>
    private static void Ask<T>(string name, string tournamentID, Func<JsonElement, T> read, Action<T>? OnSuccess, Error? OnFail) =>
        Fetch($"{name}: tournamentID - {tournamentID}", name, new() { ["TournamentID"] = tournamentID }, read, OnSuccess, OnFail);

    /// <summary>
    /// Runs a script for its effect. The reply is dropped, so OnSuccess tells that the call
    /// succeeded but nothing about what the script answered.
    /// </summary>
    private static void Tell(string line, string name, Dictionary<string, object?> parameters, EmptyResult? OnSuccess, Error? OnFail)
    {
        scripts.Log(line);
        // The check reports a refusal through OnFail itself; calling OnFail here too would report
        // it twice.
        if (!PlayFabHelper.IsRefused(OnFail))
            scripts.Run(name, Group, parameters, _ => OnSuccess?.Invoke(), OnFail);
    }

    /// <summary>
    /// The caller's read function decides the result type T, and OnSuccess gets the finished value,
    /// never the raw JSON.
    /// </summary>
    private static void Fetch<T>(string line, string name, Dictionary<string, object?> parameters, Func<JsonElement, T> read, Action<T>? OnSuccess, Error? OnFail)
    {
        scripts.Log(line);
        if (PlayFabHelper.IsRefused(OnFail))
            return;
        scripts.Run(
            name, Group, parameters,
            value =>
            {
                // Reading comes before the callback, so if it throws, OnSuccess isn't invoked with
                // a half-read record.
                T record = ScriptGroup.Read(value, read);
                OnSuccess?.Invoke(record);
            },
            OnFail);
    }
}
