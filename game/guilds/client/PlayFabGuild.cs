/*
 * Sends the player's guild actions to the service as named scripts and turns the JSON answers into
 * guild records for the callbacks. Methods that need no data back go through Tell, those that do
 * go through Fetch, and CreateGuild, JoinGuild and RemovePlayer call Run themselves because their
 * answers need extra steps. When a player gets into a guild, a further request clears their open
 * requests to join; nobody waits for its outcome. No guild data are kept here, so callers must
 * store what they receive.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Calls the service's scripts for guilds. Without a network or a login, nothing is sent and no callback is called.</summary>
public static class PlayFabGuild
{
    /// <summary>
    /// The script type is part of each call. Moving a method to another constant sends its script's
    /// name to a different type.
    /// </summary>
    private const ScriptType Membership = ScriptType.PlayFabGuild_1;
    private const ScriptType Life = ScriptType.PlayFabGuild_2;

    /// <summary>
    /// One object serves the calls of all three script types, since each Run names the type that it
    /// needs.
    /// </summary>
    private static readonly ScriptGroup scripts = new(Membership);

    /// <inheritdoc cref="ScriptGroup.Forget"/>
    public static void Forget() => scripts.Forget();

    public static void CreateGuild(
        string guildName, bool isOpen, Dictionary<string, string> guildData, Dictionary<string, string> playerData, MyGuildDataResult? OnSuccess, Error? OnFail)
    {
        scripts.Log($"CreateGuild: guildName - {guildName}, isOpen - {isOpen}");
        scripts.Run(
            "CreateGuild",
            Membership,
            new() { ["GuildName"] = guildName, ["IsOpen"] = isOpen, ["GuildData"] = guildData, ["PlayerData"] = playerData },
            value =>
            {
                // A founder is a member at once, so open requests to other guilds have no more
                // use. This is sent without callbacks, and OnSuccess doesn't wait for its answer.
                ClearRequests(PlayFabAuthentication.PlayFabId);
                MyGuildData mine = ScriptGroup.Read(value, MyGuildData.Read);
                OnSuccess?.Invoke(mine);
            },
            OnFail);
    }

    /// <summary>Joins an open guild. For a closed guild, this only asks to join, and the result is null.</summary>
    public static void JoinGuild(string guildName, Dictionary<string, string> playerData, MyGuildDataResult? OnSuccess, Error? OnFail)
    {
        scripts.Log("JoinGuild: guildName - " + guildName);
        scripts.Run(
            "JoinGuild",
            Membership,
            new() { ["GuildName"] = guildName, ["PlayerData"] = playerData },
            value =>
            {
                // No value in the answer means that the guild is closed and the player has only
                // asked. Undefined is the kind of a default JsonElement, and Null that of a JSON
                // null, so both must be checked before reading.
                bool isIn = value.ValueKind is not (JsonValueKind.Undefined or JsonValueKind.Null);
                MyGuildData? mine = isIn ? ScriptGroup.Read(value, MyGuildData.Read) : null;
                // A new member's open requests are cleared. A player who only asked still needs
                // theirs, so the list is updated instead.
                if (isIn)
                    ClearRequests(PlayFabAuthentication.PlayFabId);
                else
                    UpdateRequests();
                // Called in both cases: with the guild after joining, with null after asking.
                // Callers must not take success alone for membership.
                OnSuccess?.Invoke(mine);
            },
            OnFail);
    }

    /// <summary>
    /// Only reports success. A caller that holds the old guild's data has to replace them itself.
    /// </summary>
    public static void LeaveGuild(EmptyResult? OnSuccess, Error? OnFail) => Tell("LeaveGuild", "LeaveGuild", Membership, [], OnSuccess, OnFail);

    public static void RemovePlayer(string playerID, GuildDataResult? OnSuccess, Error? OnFail)
    {
        scripts.Log("RemovePlayer: playerID - " + playerID);
        scripts.Run(
            "RemovePlayer",
            Membership,
            new() { ["PlayerID"] = playerID },
            value =>
            {
                // An answer without data becomes an empty guild, because GuildDataResult promises
                // a value that isn't null. Its playerList is null and its Count is 0, so a caller
                // can't take it for the real list of members.
                GuildData guild = value.ValueKind is JsonValueKind.Undefined or JsonValueKind.Null ? new GuildData() : ScriptGroup.Read(value, GuildData.Read);
                OnSuccess?.Invoke(guild);
            },
            OnFail);
    }

    public static void AcceptRequest(string playerID, bool isAccepted, EmptyResult? OnSuccess, Error? OnFail) => Tell(
        $"AcceptRequest: playerID - {playerID}, isAccepted - {isAccepted}",
        "AcceptRequest",
        Membership,
        new() { ["PlayerID"] = playerID, ["IsAccepted"] = isAccepted },
        () =>
        {
            // Only an accepted player has become a member. After a refusal, their requests to
            // other guilds must stay. The id is that of the player who asked, not of the one who
            // answers.
            if (isAccepted)
                ClearRequests(playerID);
            OnSuccess?.Invoke();
        },
        OnFail);

    public static void ChangeLeader(string playerID, EmptyResult? OnSuccess, Error? OnFail) =>
        Tell("ChangeLeader: playerID - " + playerID, "ChangeLeader", Life, new() { ["PlayerID"] = playerID }, OnSuccess, OnFail);

    public static void SetIsOpen(bool isOpen, EmptyResult? OnSuccess, Error? OnFail) =>
        Tell("SetIsOpen: isOpen - " + isOpen, "SetIsOpen", Life, new() { ["IsOpen"] = isOpen }, OnSuccess, OnFail);

    public static void SetMessage(string message, EmptyResult? OnSuccess, Error? OnFail) =>
        Tell("SetMessage: message - " + message, "SetMessage", Life, new() { ["Message"] = message }, OnSuccess, OnFail);

    /// <summary>Adds to the guild's experience.</summary>
    /// <param name="mark">Use the same mark for a repeated call, so that the experience counts only once.</param>
    public static void UpdateExp(int value, string mark, EmptyResult? OnSuccess, Error? OnFail) => Tell(
        string.Create(CultureInfo.InvariantCulture, $"UpdateExp: value - {value}"), "UpdateExp", Life, new() { ["Value"] = value, ["Mark"] = mark }, OnSuccess, OnFail);

    public static void UpdateGuildData(Dictionary<string, string> data, List<string> keysToRemove, EmptyResult? OnSuccess, Error? OnFail) =>
        Change("UpdateGuildData", data, keysToRemove, OnSuccess, OnFail);

    /// <summary>Changes the player's record in the guild.</summary>
    public static void UpdatePlayerdData(Dictionary<string, string> data, List<string> keysToRemove, EmptyResult? OnSuccess, Error? OnFail) =>
        Change("UpdatePlayerdData", data, keysToRemove, OnSuccess, OnFail);

    /// <summary>Adds seconds of guild time. The result is the new total.</summary>
    /// <param name="mark">Use the same mark for a repeated call, so that the time counts only once.</param>
    public static void AddGuildTime(float time, bool isAd, string mark, FloatResult? OnSuccess, Error? OnFail)
    {
        // The invariant culture writes 1.5 with a point on every device. The time is in seconds,
        // while the times in GuildParameters are in minutes: a reward of 30 there has to arrive
        // here as 1800.
        scripts.Log(string.Create(CultureInfo.InvariantCulture, $"AddGuildTime: time - {time}"));
        // Inside the last lambda, time is the new total from the answer and hides the parameter,
        // which is the time to add. The total is passed on as read; the limits of
        // GuildData.Seconds apply once it is assigned to guildTime.
        Fetch("AddGuildTime", Life, new() { ["Time"] = time, ["IsAd"] = isAd, ["Mark"] = mark }, static value => value.Float(), time => OnSuccess?.Invoke(time), OnFail);
    }

    public static void GetGuildTime(FloatResult? OnSuccess, Error? OnFail)
    {
        scripts.Log("GetGuildTime");
        // Gives the bare number. It doesn't count down by itself as GuildData.TimeLeft does, so it
        // is only right for the moment of the answer.
        Fetch("GetGuildTime", Life, [], static value => value.Float(), time => OnSuccess?.Invoke(time), OnFail);
    }

    public static void GetMyGuildData(MyGuildDataResult? OnSuccess, Error? OnFail)
    {
        scripts.Log("GetMyGuildData");
        // The only call that uses this third script type. The result is an object even for a
        // player without a guild, so check IsMember before using guildData.
        Fetch("GetMyGuildData", ScriptType.PlayFabGuild_3, [], MyGuildData.Read, mine => OnSuccess?.Invoke(mine), OnFail);
    }

    public static void GetAllGuildData(Action<AllGuildData>? OnSuccess, Error? OnFail)
    {
        scripts.Log("GetAllGuildData");
        // Brings the rules and the player's guild together, which saves a second request. Either
        // part of the result can be null.
        Fetch("GetAllGuildData", Life, [], AllGuildData.Read, OnSuccess, OnFail);
    }

    public static void GetGuildShortdData(string guildName, GuilShortdDataResult? OnSuccess, Error? OnFail)
    {
        scripts.Log("GetGuildShortdData: guildName - " + guildName);
        Fetch("GetGuildShortdData", Life, new() { ["GuildName"] = guildName }, GuildShortdData.Read, guild => OnSuccess?.Invoke(guild), OnFail);
    }

    public static void GetLatestGuilds(int startIndex, int count, GuilShortdDataListResult? OnSuccess, Error? OnFail)
    {
        scripts.Log("GetLatestGuilds");
        // Sends the same parameters as GetGuilds and shares its word; only the script's name tells
        // the two apart.
        List("GetLatestGuilds", "GetGuilds", startIndex, count, OnSuccess, OnFail);
    }

    public static void GetGuilds(int startIndex, int count, GuilShortdDataListResult? OnSuccess, Error? OnFail)
    {
        scripts.Log(string.Create(CultureInfo.InvariantCulture, $"GetGuildData: startIndex - {startIndex}, count - {count}"));
        List("GetGuilds", "GetGuilds", startIndex, count, OnSuccess, OnFail);
    }

    /// <summary>Deletes a new member's requests to join guilds. The game's own service doesn't need this call.</summary>
    public static void ClearRequests(string? playfabId) =>
        Tell("ClearRequests: playfabId - " + playfabId, "ClearRequests", Membership, new() { ["PlayfabId"] = playfabId }, null, null);

    /// <summary>
    /// JoinGuild calls this after a player has asked to join a closed guild. Having no callbacks,
    /// it tells nobody whether it worked.
    /// </summary>
    public static void UpdateRequests() => Tell("UpdateRequests", "UpdateRequests", Membership, [], null, null);

    /// <summary>
    /// Shared by the changes to the guild's and the player's data; the name selects the script and
    /// also begins the log line. Both collections must not be null, because string.Join would throw
    /// before anything is sent. Pass an empty list to remove nothing. A pair such as lv and 3 is
    /// logged as [lv, 3].
    /// </summary>
    private static void Change(string name, Dictionary<string, string> data, List<string> keysToRemove, EmptyResult? OnSuccess, Error? OnFail) => Tell(
        $"{name}: data - {string.Join(", ", data)}, keysToRemove - {string.Join(", ", keysToRemove)}",
        name,
        Life,
        new() { ["Data"] = data, ["KeysToRemove"] = keysToRemove },
        OnSuccess,
        OnFail);

    /// <summary>
    /// Reads a page of guilds: a start of 20 and a count of 10 go out unchanged as StartIndex and
    /// Count. No range is checked here.
    /// </summary>
    private static void List(string name, string word, int startIndex, int count, GuilShortdDataListResult? OnSuccess, Error? OnFail) => Fetch(
        name,
        Life,
        new() { ["StartIndex"] = startIndex, ["Count"] = count },
        static value => Replies.All(value, GuildShortdData.Read),
        guilds => OnSuccess?.Invoke(guilds),
        OnFail,
        word);

    /// <summary>Runs a script that returns no data.</summary>
    private static void Tell(string line, string name, ScriptType group, Dictionary<string, object?> parameters, EmptyResult? OnSuccess, Error? OnFail)
    {
        scripts.Log(line);
        // The answer's value is dropped. ClearRequests and UpdateRequests pass null for both
        // callbacks, so OnSuccess must stay optional.
        scripts.Run(name, group, parameters, _ => OnSuccess?.Invoke(), OnFail);
    }

    private static void Fetch<T>(
        string name, ScriptType group, Dictionary<string, object?> parameters, Func<JsonElement, T> read, Action<T>? OnSuccess, Error? OnFail, string? word = null) => scripts.Run(
        name,
        group,
        parameters,
        value =>
        {
            // The answer is turned into a record first, whether or not there is a callback, so the
            // caller's code never handles JSON.
            T record = ScriptGroup.Read(value, read);
            OnSuccess?.Invoke(record);
        },
        OnFail,
        word);
}
