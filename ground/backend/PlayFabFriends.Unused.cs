// The game doesn't use these yet. Some of them are called, but only by other unused methods.
using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

public static partial class PlayFabFriends
{
    public static int FirendCount => friendList.Count;

    /// <summary>The friend at an index, or an empty record if there is none.</summary>
    public static FriendData GetFriend(int index) => index >= 0 && index < friendList.Count ? friendList[index] : new FriendData();

    /// <summary>Sorts the friends. The order is lost when they are fetched again.</summary>
    public static void SortByName(NameSortType type, bool ascending) => Sort(
        (x, y) => string.Compare(NameOf(x, type), NameOf(y, type), StringComparison.CurrentCulture), ascending);

    /// <summary>In ascending order, friends who are not on the leaderboard come first.</summary>
    public static void SortByLeaderboard(string leaderboardName, bool ascending) => Sort(
        (x, y) => Nullable.Compare(ValueOf(x, leaderboardName), ValueOf(y, leaderboardName)), ascending);

    public static void SortByData(Comparison<FriendData>? comparison)
    {
        if (comparison != null)
            friendList.Sort(comparison);
    }

    public static void ConfirmInvitation(string deviceId, string hostId, EmptyResult? OnSuccess, Error? OnFail) =>
        Call("ConfirmInvitation", new() { ["DeviceId"] = deviceId, ["HostId"] = hostId }, _ => OnSuccess?.Invoke(), OnFail);

    /// <summary>Answers with the players who have accepted an invitation.</summary>
    public static void GetSucceedInvitation(Action<List<InvitationData>>? OnSuccess, Error? OnFail) => Call(
        "GetSucceedInvitation", [], value => OnSuccess?.Invoke(ScriptGroup.Read(value, static all => Replies.All(all, InvitationData.Read))), OnFail);

    public static void ClaimRewardForInvitation(List<string> invitedPlayersId, EmptyResult? OnSuccess, Error? OnFail) =>
        Call("ClaimRewardForInvitation", new() { ["InvitedPlayersId"] = invitedPlayersId }, _ => OnSuccess?.Invoke(), OnFail);

    private static void Sort(Comparison<FriendData> comparison, bool ascending) =>
        friendList.Sort(ascending ? comparison : (x, y) => comparison(y, x));

    private static string? NameOf(FriendData friend, NameSortType type) => type switch
    {
        NameSortType.Username => friend.username,
        NameSortType.DisplayName => friend.displayName,
        _ => friend.facebookData?.fullName,
    };

    private static int? ValueOf(FriendData friend, string leaderboard) => friend.leaderboards?.TryGetValue(leaderboard, out int value) == true ? value : null;

    private static void Call(string name, Dictionary<string, object?> parameters, Action<JsonElement> onValue, Error? OnFail)
    {
        if (!PlayFabHelper.IsRefused(OnFail))
            scripts.Run(name, ScriptType.PlayFabFriends, parameters, onValue, OnFail);
    }
}

/// <summary>The name by which friends are sorted.</summary>
public enum NameSortType
{
    Username = 0,
    DisplayName = 1,
    FacebookFullName = 2,
}

/// <summary>A player who has accepted an invitation from this player.</summary>
public sealed record InvitationData(string playfabId, string playerName)
{
    internal static InvitationData Read(JsonElement json) => new(json.Text("playfabId") ?? "", json.Text("playerName") ?? "");
}
