using System.Collections.Generic;
using System.Text.Json;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Reads whole numbers, amounts and texts from a saved state other than the running game's.</summary>
public readonly struct SavedValues
{
    private readonly JsonElement numbers;

    /// <summary>Amounts are saved as texts.</summary>
    private readonly JsonElement texts;

    private SavedValues(JsonElement numbers, JsonElement texts = default) => (this.numbers, this.texts) = (numbers, texts);

    /// <summary>If the state has no numbers or they are damaged, the result has none.</summary>
    public static SavedValues Read(PlayerPrefsData? state)
    {
        return new SavedValues(Table(PlayerPrefsController.IntKey), Table(PlayerPrefsController.TextKey));

        JsonElement Table(string name) => Parse(state?.playerPrefs.GetValueOrDefault(name) ?? "");
    }

    /// <param name="text">The table of whole numbers.</param>
    public static SavedValues Read(string text) => new(Parse(text));

    public int Get(string key) => Find(numbers, key) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out int number) ? number : 0;

    /// <summary>Null if the amount was never saved.</summary>
    public BigNumber? GetAmount(string key) => Find(texts, key) is { ValueKind: JsonValueKind.String } value ? new BigNumber(value.GetString()) : null;

    /// <summary>Empty if the text was never saved.</summary>
    public string GetString(string key) => Find(texts, key) is { ValueKind: JsonValueKind.String } value ? value.GetString()! : "";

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
