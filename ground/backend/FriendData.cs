using System.Collections.Generic;
using System.Text.Json;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>A friend of a social network who plays, too. What the service doesn't tell is null.</summary>
/// <param name="leaderboards">His values, by the leaderboards' names.</param>
/// <param name="data">Entries of his saved state.</param>
/// <param name="avatar">His picture in the social network.</param>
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

    /// <summary>Who he is in the social network.</summary>
    public sealed record FacebookData(string? facebookID, string? fullName);
}
