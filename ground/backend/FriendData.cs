using System.Collections.Generic;
using System.Text.Json;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>A friend from a social network who also plays this game. Values that the service doesn't send are null.</summary>
/// <param name="leaderboards">The friend's scores, by leaderboard name.</param>
/// <param name="data">Entries of the friend's saved state.</param>
/// <param name="avatar">The friend's picture in the social network.</param>
public sealed record FriendData(
    string? playfabID = null,
    string? username = null,
    string? displayName = null,
    string? steamId = null,
    FriendData.FacebookData? facebookData = null,
    Dictionary<string, int>? leaderboards = null,
    Dictionary<string, string>? data = null,
    Picture? avatar = null)
{
    internal static FriendData Read(JsonElement json) => new(
        json.Text("playfabID"),
        json.Text("username"),
        json.Text("displayName"),
        json.Text("steamId"),
        json.Find("facebookData", static known => new FacebookData(known.Text("facebookID"), known.Text("fullName"))),
        json.Map("leaderboards", static value => value.GetInt32()),
        json.Map("data", static value => value.GetString()!));

    /// <summary>The friend's id and name in the social network.</summary>
    public sealed record FacebookData(string? facebookID, string? fullName);
}
