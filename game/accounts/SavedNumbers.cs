using System.Collections.Generic;
using System.Text.Json;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The whole numbers and the amounts in a saved state that is not the running game's.</summary>
public readonly struct SavedNumbers
{
    private readonly JsonElement numbers;

    /// <summary>Amounts are saved as texts.</summary>
    private readonly JsonElement texts;

    private SavedNumbers(JsonElement numbers, JsonElement texts = default) => (this.numbers, this.texts) = (numbers, texts);

    /// <summary>Holds none where the state has none, or where they are damaged.</summary>
    public static SavedNumbers Read(PlayerPrefsData? state)
    {
        return new SavedNumbers(Table(PlayerPrefsController.IntKey), Table(PlayerPrefsController.TextKey));

        JsonElement Table(string name) => Parse(state?.playerPrefs.GetValueOrDefault(name) ?? "");
    }

    /// <param name="text">The table of whole numbers.</param>
    public static SavedNumbers Read(string text) => new(Parse(text));

    public int Get(string key) => Find(numbers, key) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out int number) ? number : 0;

    /// <summary>Null for one that was never saved.</summary>
    public BigNumber? GetAmount(string key) => Find(texts, key) is { ValueKind: JsonValueKind.String } value ? new BigNumber(value.GetString()) : null;

    private static JsonElement Parse(string text)
    {
        try
        {
            using JsonDocument json = JsonDocument.Parse(text);
            return json.RootElement.Clone();
        }
        catch (JsonException)
        {
            return default;
        }
    }

    private static JsonElement Find(JsonElement table, string key) =>
        table.ValueKind == JsonValueKind.Object && table.TryGetProperty(PrefsDictionary.Instance.GetKey(key), out JsonElement value) ? value : default;
}
