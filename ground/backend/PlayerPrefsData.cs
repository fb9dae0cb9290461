using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>A saved state as the cloud keeps it.</summary>
public sealed class PlayerPrefsData
{
    /// <summary>Key of the <see cref="mark"/>, which is sent and stored among the saved values but isn't one of them.</summary>
    public const string MarkKey = "Mark";

    public RevisionData revisionData = new();
    public Dictionary<string, string> playerPrefs = [];

    /// <summary>Identifies the last upload: a date, followed by random letters and digits. Empty if the copy has no mark.</summary>
    [JsonIgnore]
    public string mark = "";

    /// <summary>The date from the <see cref="mark"/>, by the clock of the device that sent it; null if there is no mark.</summary>
    [JsonIgnore]
    public DateTime? SavedAt =>
        DateTime.TryParseExact(mark.AsSpan(0, Math.Min(mark.Length, PlayFabAuthentication.DateForm.Length)), PlayFabAuthentication.DateForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date)
            ? date
            : null;

    /// <summary>Returns null if the text holds no saved state.</summary>
    public static PlayerPrefsData? Read(string text)
    {
        try
        {
            PlayerPrefsData? data = JsonSerializer.Deserialize(text, PlayerPrefsJson.Default.PlayerPrefsData);
            if (data == null)
                return null;
            data.revisionData ??= new RevisionData();
            data.playerPrefs ??= [];
            if (data.playerPrefs.Remove(MarkKey, out string? mark))
                data.mark = mark ?? "";
            return data;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

/// <summary>The device that wrote a saved state last. Both texts are empty if no device has written it yet.</summary>
public sealed class RevisionData
{
    public string deviceId = "";
    public string deviceModel = "";
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(PlayerPrefsData))]
[JsonSerializable(typeof(List<string>))]
[JsonSerializable(typeof(Dictionary<string, string>))]
internal sealed partial class PlayerPrefsJson : JsonSerializerContext;
