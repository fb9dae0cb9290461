using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The chats that a player belongs to, those that they have asked to join, and those that have refused them.</summary>
public sealed class PlayerChats
{
    public List<string>? chats = [];
    public List<string>? requests = [];
    public List<string>? rejected = [];

    internal static PlayerChats Read(JsonElement json) => new()
    {
        chats = Names(json, "chats"),
        requests = Names(json, "requests"),
        rejected = Names(json, "rejected"),
    };

    private static List<string>? Names(JsonElement json, string name) =>
        json.TryGetProperty(name, out _) ? json.List(name, static item => item.GetString()!) : [];
}

/// <summary>A player who asks to join a chat.</summary>
public sealed record PlayerChatData(string? playfabId, string? name, Dictionary<string, string>? data)
{
    internal static PlayerChatData Read(JsonElement json) => new(json.Text("playfabId"), json.Text("name"), json.Map("data", static value => value.GetString()!));
}
