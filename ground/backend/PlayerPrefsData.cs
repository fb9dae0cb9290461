using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>A saved state as the cloud keeps it.</summary>
public sealed class PlayerPrefsData
{
    public RevisionData revisionData = new();
    public Dictionary<string, string> playerPrefs = [];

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
internal sealed partial class PlayerPrefsJson : JsonSerializerContext;
