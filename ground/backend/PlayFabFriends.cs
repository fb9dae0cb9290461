using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>A friend of a social network who plays, too.</summary>
public sealed record FriendData(string playfabID, string displayName);

/// <summary>Friends whom the player has in a social network. None is connected, so the list stays empty; it is asked for all the same.</summary>
public static class PlayFabFriends
{
    private static readonly ScriptGroup scripts = new(ScriptType.PlayFabFriends);
    private static List<FriendData> friendList = [];
    private static Engine.Routine? updates;
    private static bool forceUpdate;

    public static int FirendCount => friendList.Count;

    /// <summary>Null for a number that nobody has.</summary>
    public static FriendData? GetFriend(int index) => index >= 0 && index < friendList.Count ? friendList[index] : null;

    /// <summary>Begins to fetch the friends every few minutes, with the named entries of their saved state.</summary>
    public static void Init(float updateInterval, List<string> leaderboards, List<string> dataKeys)
    {
        updates?.Stop();
        updates = PlayFabHelper.PlayFabController.StartRoutine(UpdateFriends(updateInterval * 60f, leaderboards, dataKeys));
    }

    public static void ForceUpdate() => forceUpdate = true;

    public static void ConfirmInvitation(string deviceId, string hostId, EmptyResult? OnSuccess, Error? OnFail) =>
        Call("ConfirmInvitation", new() { ["DeviceId"] = deviceId, ["HostId"] = hostId }, _ => OnSuccess?.Invoke(), OnFail);

    /// <summary>Answers with the ids of those who came.</summary>
    public static void GetSucceedInvitation(StringListResult? OnSuccess, Error? OnFail) => Call(
        "GetSucceedInvitation", [], value => OnSuccess?.Invoke(ScriptGroup.Read(value, static all => Replies.All(all, static one => one.Text("playfabId") ?? ""))), OnFail);

    public static void ClaimRewardForInvitation(List<string> invitedPlayersId, EmptyResult? OnSuccess, Error? OnFail) =>
        Call("ClaimRewardForInvitation", new() { ["InvitedPlayersId"] = invitedPlayersId }, _ => OnSuccess?.Invoke(), OnFail);

    private static IEnumerator<Engine.Wait> UpdateFriends(float interval, List<string> leaderboards, List<string> dataKeys)
    {
        while (true)
        {
            var parameters = new Dictionary<string, object?>();
            if (leaderboards.Count > 0)
                parameters["Leaderboards"] = leaderboards;
            if (dataKeys.Count > 0)
                parameters["DataKeys"] = dataKeys;
            scripts.Run("GetFacebookFriends", ScriptType.PlayFabFriends, parameters, value => friendList = ScriptGroup.Read(value, ReadFriends), null);
            forceUpdate = false;
            for (float left = interval; left > 0f && !forceUpdate; left -= Time.deltaTime)
                yield return null;
        }
    }

    private static List<FriendData> ReadFriends(JsonElement result) =>
        result.List("friendList", static friend => new FriendData(friend.Text("playfabID") ?? "", friend.Text("displayName") ?? "")) ?? [];

    private static void Call(string name, Dictionary<string, object?> parameters, Action<JsonElement> onValue, Error? OnFail)
    {
        if (!PlayFabHelper.IsRefused(OnFail))
            scripts.Run(name, ScriptType.PlayFabFriends, parameters, onValue, OnFail);
    }
}
