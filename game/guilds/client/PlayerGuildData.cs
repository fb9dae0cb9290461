using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>A member of a guild, or a player who asks to join it.</summary>
public readonly record struct PlayerGuildData(string? playfabID, string? name, Dictionary<string, string>? data, Dictionary<string, object>? resettableData)
{
    /// <summary>A number from the member's data; 0 if there is none.</summary>
    public float Number(string key) =>
        data?.GetValueOrDefault(key) is { } text && float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0f;

    /// <summary>One of the counters that begin again each week.</summary>
    public int Counter(string key) => resettableData?.GetValueOrDefault(key) switch
    {
        long whole => int.CreateSaturating(whole),
        double number => (int)number,
        string text when int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) => number,
        _ => 0,
    };

    internal static PlayerGuildData Read(JsonElement json) => new(
        json.Text("playfabID"), json.Text("name"), json.Map("data", static value => value.GetString()!), json.Map("resettableData", ReadScalar));

    private static object ReadScalar(JsonElement value) => value.ValueKind switch
    {
        // Without the cast a whole number would become a double, too.
        JsonValueKind.Number => value.TryGetInt64(out long whole) ? (object)whole : value.GetDouble(),
        JsonValueKind.True or JsonValueKind.False => value.GetBoolean(),
        JsonValueKind.String => value.GetString()!,
        _ => throw new FormatException("A counter is no single value."),
    };
}
