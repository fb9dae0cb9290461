using System.Collections.Generic;
using System.Text.Json;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The whole numbers in a saved state that is not the running game's.</summary>
public readonly struct SavedNumbers
{
    private readonly JsonElement numbers;

    private SavedNumbers(JsonElement numbers) => this.numbers = numbers;

    /// <summary>Holds none where the state has none, or where they are damaged.</summary>
    public static SavedNumbers Read(PlayerPrefsData? state) => Read(state?.playerPrefs.GetValueOrDefault(PlayerPrefsController.IntKey) ?? "");

    /// <param name="text">The table of whole numbers.</param>
    public static SavedNumbers Read(string text)
    {
        try
        {
            using JsonDocument json = JsonDocument.Parse(text);
            return new SavedNumbers(json.RootElement.Clone());
        }
        catch (JsonException)
        {
            return default;
        }
    }

    public int Get(string key) =>
        numbers.ValueKind == JsonValueKind.Object && numbers.TryGetProperty(PrefsDictionary.Instance.GetKey(key), out JsonElement value)
            && value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out int number)
            ? number
            : 0;
}
