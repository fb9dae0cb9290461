using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>What players see of a guild when they search for one.</summary>
public readonly record struct GuildShortdData(int lv, int count, int maxCount, string? name, bool isOpen, Dictionary<string, string>? data)
{
    internal static GuildShortdData Read(JsonElement json) => new(
        json.Int("lv"), json.Int("count"), json.Int("maxCount"), json.Text("name"), json.Flag("isOpen"), json.Map("data", static value => value.GetString()!));
}
