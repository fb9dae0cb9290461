using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>A saved state as the cloud keeps it.</summary>
public sealed class PlayerPrefsData
{
    /// <summary>Goes along with the entries, and is none of them.</summary>
    public const string MarkKey = "Mark";

    public RevisionData revisionData = new();
    public Dictionary<string, string> playerPrefs = [];

    /// <summary>What the last upload was marked with: its date, and letters that no other has. Empty from before there were marks.</summary>
    [JsonIgnore]
    public string mark = "";

    /// <summary>When it was saved, by the clock of the device that did so; null if nobody has noted it.</summary>
    [JsonIgnore]
    public DateTime? SavedAt =>
        DateTime.TryParseExact(mark.AsSpan(0, Math.Min(mark.Length, PlayFabAuthentication.DateForm.Length)), PlayFabAuthentication.DateForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date)
            ? date
            : null;

    /// <summary>Null for a text that is none.</summary>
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

/// <summary>The device that wrote a saved state last; both empty if none has.</summary>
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
