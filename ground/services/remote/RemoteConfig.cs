using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Threading.Tasks;
using Engine;

/// <summary>Values that tune the game without a new version. They come from the service.</summary>
/// <remarks>Fetched values are used only after <see cref="ActivateFetched"/>.</remarks>
public static class RemoteConfig
{
    private const string Document = "RemoteConfig";
    private const string KeptFile = "RemoteConfig.json";

    /// <summary>The most characters that a document may have.</summary>
    private const int Largest = 1_000_000;

    private static Dictionary<string, string>? fetched;
    private static Dictionary<string, string> active = [];
    private static IReadOnlyDictionary<string, object> defaults = new Dictionary<string, object>();

    /// <summary>Where the values come from.</summary>
    public static Func<Task<string>> Source { get; set; } = static () => BackendClient.Document(Document);

    /// <summary>Whether a fetched value can be used. If not, the last usable one is kept. Called on any thread.</summary>
    public static Func<string, string, bool> IsSound { get; set; } = static (_, _) => true;

    public static async Task FetchAsync()
    {
        string text = await Source().ConfigureAwait(false);
        if (text.Length > Largest)
            throw new InvalidDataException("The document is too long.");
        Dictionary<string, string> values = Parse(text);
        KeepSound(values);
        // Saved at once: if the answer comes too late for this start, the next start uses it.
        Keep(values);
        fetched = values;
    }

    public static void SetDefaults(IReadOnlyDictionary<string, object> values) => defaults = values;

    /// <summary>Uses the latest fetched values from now on, even if they are from an earlier start.</summary>
    public static void ActivateFetched() => active = fetched ?? ReadKept();

    public static bool GetBoolean(string key) => TryGetBoolean(key, out bool value) ? value : defaults.GetValueOrDefault(key) is true;

    public static long GetLong(string key) => TryGetLong(key, out long value) ? value : defaults.GetValueOrDefault(key) as int? ?? 0;

    /// <summary>Empty for an unknown key.</summary>
    public static string GetString(string key) =>
        active.TryGetValue(key, out string? value) ? value : Convert.ToString(defaults.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";

    public static bool TryGetBoolean(string key, out bool value) => bool.TryParse(GetString(key), out value);

    public static bool TryGetLong(string key, out long value) =>
        long.TryParse(GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    public static bool TryGetDouble(string key, out double value) =>
        double.TryParse(GetString(key), NumberStyles.Float, CultureInfo.InvariantCulture, out value) && double.IsFinite(value);

    private static Dictionary<string, string> Parse(string text)
    {
        var values = new Dictionary<string, string>();
        using JsonDocument json = JsonDocument.Parse(text);
        foreach (JsonProperty property in json.RootElement.EnumerateObject())
            values[property.Name] = property.Value.ToString();
        return values;
    }

    private static void KeepSound(Dictionary<string, string> values)
    {
        Dictionary<string, string>? last = null;
        foreach ((string key, string value) in values)
        {
            if (IsSound(key, value))
                continue;
            last ??= ReadKept();
            if (last.TryGetValue(key, out string? old))
                values[key] = old;
            else
                values.Remove(key);
        }
    }

    private static void Keep(Dictionary<string, string> values) =>
        DataFolder.KeepText(KeptFile, JsonSerializer.Serialize(values, RemoteConfigJson.Default.DictionaryStringString));

    private static Dictionary<string, string> ReadKept()
    {
        string text = DataFolder.ReadText(KeptFile);
        if (text.Length == 0)
            return [];
        try
        {
            return Parse(text);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            Log.Warn("The kept remote configuration is unreadable: " + e.Message);
            return [];
        }
    }
}

/// <summary>Used to write the kept values to the disk without reflection.</summary>
[JsonSerializable(typeof(Dictionary<string, string>))]
internal sealed partial class RemoteConfigJson : JsonSerializerContext;
