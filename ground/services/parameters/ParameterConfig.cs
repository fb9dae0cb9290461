/*
 * Reads and writes a settings table as JSON and looks values up by key. ParameterManager loads one
 * table for the current platform and answers its own queries from it.
 */
using System;
using System.Collections.Generic;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvi.ProjectPluginParameters;

/// <summary>A table of build settings: text values by key.</summary>
public sealed class ParameterConfig
{
    /// <summary>
    /// The property's name is also the key in the JSON, so renaming it would leave tables read from
    /// existing files empty.
    /// </summary>
    public Dictionary<string, string> parameters { get; set; } = [];

    /// <summary>
    /// The JSON text "null" deserializes to null, which is turned into an exception here, so
    /// callers never receive a null table.
    /// </summary>
    public static ParameterConfig FromJson(string text) =>
        JsonSerializer.Deserialize(text, ParameterConfigJson.Default.ParameterConfig) ?? throw new JsonException("The table of parameters is empty.");

    public string ToJson() => JsonSerializer.Serialize(this, ParameterConfigJson.Default.ParameterConfig);

    /// <summary>Throws if the key is missing.</summary>
    public string Get(string key) => parameters[key];

    public Dictionary<string, string> GetAll(Predicate<string>? predicate)
    {
        var found = new Dictionary<string, string>();
        // A null predicate selects nothing, not the whole table.
        if (predicate == null)
            return found;
        foreach ((string key, string value) in parameters)
        {
            if (predicate(key))
                found[key] = value;
        }
        return found;
    }

    /// <summary>
    /// Keeps the caller's dictionary itself, not a copy, so later changes to it show up in Get.
    /// </summary>
    public void SetParams(Dictionary<string, string> parameters) => this.parameters = parameters;

    public string GetDebugString()
    {
        var text = new StringBuilder();
        foreach ((string key, string value) in parameters)
            text.Append('\t').Append(key).Append(": ").Append(value).Append('\n');
        return text.ToString();
    }
}

[JsonSourceGenerationOptions(WriteIndented = true)]
[JsonSerializable(typeof(ParameterConfig))]
internal sealed partial class ParameterConfigJson : JsonSerializerContext;
