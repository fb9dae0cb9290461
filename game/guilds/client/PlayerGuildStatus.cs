using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The player's place in a guild, which is also the name of its chat.</summary>
public readonly record struct PlayerGuildStatus(string? name, GuildStatus status, List<string>? requests)
{
    /// <summary>The service calls the status "type". Of a number with a fraction the whole part counts.</summary>
    internal static PlayerGuildStatus Read(JsonElement json) => new(
        json.Text("name"),
        (GuildStatus)json.Find(json.TryGetProperty("type", out _) ? "type" : "status", static value => (int)value.GetDouble()),
        json.List("requests", static item => item.GetString()!));
}
