using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The player's place in a guild, which is also the name of its chat.</summary>
public readonly record struct PlayerGuildStatus(string? name, GuildStatus status, List<string>? requests)
{
    /// <summary>The service calls the status "type".</summary>
    internal static PlayerGuildStatus Read(JsonElement json) => new(
        json.Text("name"),
        (GuildStatus)json.Int(json.TryGetProperty("type", out _) ? "type" : "status"),
        json.List("requests", static item => item.GetString()!));
}
