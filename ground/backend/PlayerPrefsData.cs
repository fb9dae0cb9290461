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

    /// <summary>Identifies the last upload: a date with random letters and digits, and when the state was last played. Empty if the copy has no mark.</summary>
    [JsonIgnore]
    public string mark = "";

    /// <summary>When this state was last played, in UTC; null if that isn't known.</summary>
    [JsonIgnore]
    public DateTime? lastPlayed;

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
                data.ReadMark(mark ?? "");
            return data;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <param name="id">The date with random letters and digits.</param>
    /// <param name="lastPlayed">When the state was last played, in UTC.</param>
    public static string WriteMark(string id, DateTime lastPlayed) => string.Create(CultureInfo.InvariantCulture, $"{id} {StoredDate.ToNumber(lastPlayed)}");

    private void ReadMark(string text)
    {
        mark = text;
        string[] parts = text.Split(' ');
        if (parts.Length > 1)
            lastPlayed = StoredDate.Read(parts[1]);
        // Older versions don't send this. Their mark begins with the local time on the device that has sent it.
        else if (DateTime.TryParseExact(mark.AsSpan(0, Math.Min(mark.Length, PlayFabAuthentication.DateForm.Length)), PlayFabAuthentication.DateForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date))
            lastPlayed = ServerClock.FromLocal(date);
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
