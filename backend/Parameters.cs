using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Unicode;

namespace Backend;

/// <summary>Reads the values that a caller has sent, and refuses wrong types. Missing lists and objects count as empty.</summary>
public sealed class Parameters(JsonObject values)
{
    private static readonly JsonDocumentOptions reading = new() { AllowDuplicateProperties = false, MaxDepth = 16 };

    /// <summary>Reads a caller's JSON. An empty text counts as an object without values.</summary>
    public static Parameters Parse(ReadOnlySpan<byte> json)
    {
        try
        {
            if (Utf8.IsValid(json) && HasWholeCharacters(json))
                return new Parameters(json.IsEmpty ? [] : JsonNode.Parse(json, null, reading) as JsonObject ?? []);
        }
        catch (JsonException)
        {
            // Refused below, like all other texts that aren't JSON.
        }
        throw new Refusal(Refusal.InvalidParameters, "The request isn't JSON");
    }

    public bool Has(string name) => values[name] != null;

    public string Text(string name, int longest, int shortest = 1)
    {
        string text = Read(values[name], name, longest);
        return text.Length >= shortest ? text : throw Wrong(name);
    }

    /// <summary>Whether a value is exactly this text.</summary>
    public bool Is(string name, string? text) =>
        values[name] is JsonValue value && value.GetValueKind() == JsonValueKind.String && value.TryGetValue(out JsonElement element) && element.ValueEquals(text);

    /// <summary>A text that may be missing or empty.</summary>
    public string TextOr(string name, int longest) => Has(name) ? Text(name, longest, 0) : "";

    public double Number(string name) =>
        values[name] is JsonValue value && value.GetValueKind() == JsonValueKind.Number && value.TryGetValue(out double number) && double.IsFinite(number)
            ? number
            : throw Wrong(name);

    public int Int(string name) => Number(name) is double number and > int.MinValue and < int.MaxValue ? (int)number : throw Wrong(name);

    public bool Flag(string name) => values[name] is JsonValue value && value.TryGetValue(out bool flag) ? flag : throw Wrong(name);

    /// <summary>A flag that may be missing; then it is false.</summary>
    public bool FlagOr(string name) => Has(name) && Flag(name);

    /// <summary>An object that may be missing; then it is empty.</summary>
    public Parameters Object(string name) => new(values[name] switch
    {
        null => [],
        JsonObject found => found,
        _ => throw Wrong(name),
    });

    public List<string> Texts(string name, int most, int longest)
    {
        List<string> texts = [];
        if (values[name] is not JsonArray array)
            return Has(name) ? throw Wrong(name) : texts;
        foreach (JsonNode? node in array)
            texts.Add(Read(node, name, longest));
        return texts.Count <= most ? texts : throw Wrong(name);
    }

    /// <summary>A list of objects. They are copies, so they may be changed.</summary>
    public List<JsonObject> Objects(string name, int most)
    {
        List<JsonObject> objects = [];
        if (values[name] is not JsonArray array || array.Count > most)
            return Has(name) ? throw Wrong(name) : objects;
        foreach (JsonNode? node in array)
            objects.Add(node?.DeepClone() as JsonObject ?? throw Wrong(name));
        return objects;
    }

    public Dictionary<string, string> Map(string name, int most, int longest)
    {
        Dictionary<string, string> map = [];
        if (!Has(name))
            return map;
        if (values[name] is not JsonObject found || found.Count > most)
            throw Wrong(name);
        foreach ((string key, JsonNode? node) in found)
            map[key.Length is > 0 and <= 100 && !key.Contains('\0') ? key : throw Wrong(name)] = Read(node, name, longest);
        return map;
    }

    public DateTimeOffset? Date(string name) =>
        Has(name) && DateTimeOffset.TryParse(Text(name, 40), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out DateTimeOffset date) ? date : null;

    private static string Read(JsonNode? node, string name, int longest) =>
        node is JsonValue value && value.TryGetValue(out string? text) && text.Length <= longest && !text.Contains('\0') ? text : throw Wrong(name);

    /// <summary>False if a text contains half a surrogate pair, because reading such a text would throw.</summary>
    private static bool HasWholeCharacters(ReadOnlySpan<byte> json)
    {
        if (json.IndexOf("\\u"u8) < 0)
            return true;
        try
        {
            Utf8JsonReader reader = new(json);
            while (reader.Read())
            {
                if (reader.TokenType is JsonTokenType.String or JsonTokenType.PropertyName)
                    reader.GetString();
            }
            return true;
        }
        catch (InvalidOperationException)
        {
            return false;
        }
    }

    private static Refusal Wrong(string name) => new(Refusal.InvalidParameters, $"'{name}' is missing or of another kind");
}
