using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Reads the records of guilds and chats from what a script returned. What is missing stays empty; what has the wrong kind makes the whole reply unreadable.</summary>
internal static class Replies
{
    public static string? Text(this JsonElement json, string name) => Find(json, name) is { } value ? value.GetString() : null;

    public static int Int(this JsonElement json, string name) => json.TryGetProperty(name, out JsonElement value) ? value.GetInt32() : 0;

    public static float Float(this JsonElement json, string name) => json.TryGetProperty(name, out JsonElement value) ? value.Float() : 0f;

    public static float Float(this JsonElement value) => (float)value.Double();

    /// <summary>Scripts may write a number as a text.</summary>
    public static double Double(this JsonElement value) =>
        value.ValueKind == JsonValueKind.String ? PlayFabAuthentication.ImportString(value.GetString()!) : value.GetDouble();

    public static bool Flag(this JsonElement json, string name) => json.TryGetProperty(name, out JsonElement value) && value.GetBoolean();

    /// <summary>With a zone the moment in local time, without one the clock time that stands there.</summary>
    public static DateTime Date(this JsonElement json, string name) =>
        json.TryGetProperty(name, out JsonElement value) ? DateTime.Parse(value.GetString()!, CultureInfo.InvariantCulture, DateTimeStyles.None) : default;

    public static List<T>? List<T>(this JsonElement json, string name, Func<JsonElement, T> read) => Find(json, name) is { } value ? All(value, read) : null;

    public static List<T> All<T>(JsonElement array, Func<JsonElement, T> read)
    {
        var all = new List<T>(array.GetArrayLength());
        foreach (JsonElement item in array.EnumerateArray())
            all.Add(read(item));
        return all;
    }

    public static Dictionary<string, T>? Map<T>(this JsonElement json, string name, Func<JsonElement, T> read)
    {
        if (Find(json, name) is not { } value)
            return null;
        var map = new Dictionary<string, T>();
        foreach (JsonProperty member in value.EnumerateObject())
            map[member.Name] = read(member.Value);
        return map;
    }

    /// <summary>A text is read as it is: scripts may return their JSON inside one.</summary>
    public static JsonElement Open(JsonElement value)
    {
        if (value.ValueKind != JsonValueKind.String)
            return value;
        using JsonDocument json = JsonDocument.Parse(value.GetString()!);
        return json.RootElement.Clone();
    }

    private static JsonElement? Find(JsonElement json, string name) =>
        json.TryGetProperty(name, out JsonElement value) && value.ValueKind != JsonValueKind.Null ? value : null;
}
