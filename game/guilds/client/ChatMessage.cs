using System;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>A message as the service sends it; a notice of the guild itself has no sender.</summary>
public sealed record ChatMessage(string? sender, string? message, string? playfabId, DateTime date)
{
    internal static ChatMessage Read(JsonElement json) => new(json.Text("sender"), json.Text("message"), json.Text("playfabId"), json.Date("date"));
}
