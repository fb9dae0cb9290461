using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Reads records from a script's answer. A member of the wrong type makes the whole answer unreadable.</summary>
internal static class Replies
{
    public static string? Text(this JsonElement json, string name) => json.Find(name, static value => value.GetString());

    public static int Int(this JsonElement json, string name) => json.Find(name, static value => value.GetInt32());

    public static float Float(this JsonElement json, string name) => json.Find(name, Float);

    public static double Double(this JsonElement json, string name) => json.Find(name, Double);

    public static float Float(this JsonElement value) => (float)value.Double();

    /// <summary>Scripts may write a number as a text.</summary>
    public static double Double(this JsonElement value) =>
        value.ValueKind == JsonValueKind.String ? PlayFabAuthentication.ImportString(value.GetString()!) : value.GetDouble();

    public static bool Flag(this JsonElement json, string name) => json.Find(name, static value => value.GetBoolean());

    /// <summary>A date with a time zone is converted to local time. One without a zone is left as it is.</summary>
    public static DateTime Date(this JsonElement json, string name) =>
        json.Find(name, static value => DateTime.Parse(value.GetString()!, CultureInfo.InvariantCulture, DateTimeStyles.None));

    public static List<T>? List<T>(this JsonElement json, string name, Func<JsonElement, T> read) => json.Find(name, value => All(value, read));

    public static List<T> All<T>(JsonElement array, Func<JsonElement, T> read)
    {
        var all = new List<T>(array.GetArrayLength());
        foreach (JsonElement item in array.EnumerateArray())
            all.Add(read(item));
        return all;
    }

    public static Dictionary<string, T>? Map<T>(this JsonElement json, string name, Func<JsonElement, T> read) => json.Find(name, value =>
    {
        var map = new Dictionary<string, T>();
        foreach (JsonProperty member in value.EnumerateObject())
        {
            if (member.Value.ValueKind != JsonValueKind.Null)
                map[member.Name] = read(member.Value);
        }
        return map;
    });

    /// <summary>Reads a member. Gives the default value if it is missing or null.</summary>
    public static T? Find<T>(this JsonElement json, string name, Func<JsonElement, T> read) =>
        json.TryGetProperty(name, out JsonElement value) && value.ValueKind != JsonValueKind.Null ? read(value) : default;

    /// <summary>Scripts may return their JSON inside a text. Then that text is parsed.</summary>
    public static JsonElement Open(JsonElement value)
    {
        if (value.ValueKind != JsonValueKind.String)
            return value;
        using JsonDocument json = JsonDocument.Parse(value.GetString()!);
        return json.RootElement.Clone();
    }
}
