using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvi.Ads;

/// <summary>Whether the game asks for the player's age, and how the age limits the ads.</summary>
public sealed class AgeTagConfig
{
    [JsonPropertyName("systemenabled")]
    public bool SystemEnabled { get; set; }

    /// <summary>Whether a date is already chosen when the player is asked.</summary>
    [JsonPropertyName("autocomplete")]
    public bool AutoComplete { get; set; }

    /// <summary>Players of this age or younger count as children; -1 turns the rule off.</summary>
    [JsonPropertyName("tagforchilddirectedtreatment")]
    public int TagForChildDirectedTreatment { get; set; }

    /// <summary>Players of this age or younger can't consent; -1 turns the rule off.</summary>
    [JsonPropertyName("tag_for_under_age_of_consent")]
    public int tag_for_under_age_of_consent { get; set; }

    /// <summary>The date that is chosen at first, such as "24.05.1998".</summary>
    [JsonPropertyName("defaultdate")]
    public string DefaultDate { get; set; } = "";

    [JsonPropertyName("defaultage")]
    public int DefaultAge { get; set; }

    /// <summary>The age rating of the game itself.</summary>
    [JsonPropertyName("esrb")]
    public string ESRB { get; set; } = "";

    /// <summary>Which age the ads have to suit if the player's age is below, at or above the game's rating.</summary>
    [JsonPropertyName("scenarios")]
    public Dictionary<string, string> Scenarios { get; set; } = [];

    /// <summary>The document that is used if none was ever downloaded.</summary>
    public static AgeTagConfig BuiltIn => new()
    {
        AutoComplete = true,
        TagForChildDirectedTreatment = 13,
        tag_for_under_age_of_consent = 13,
        DefaultDate = "24.05.1998",
        DefaultAge = 21,
        ESRB = "E",
        Scenarios = new Dictionary<string, string> { ["age<rating"] = "user_age", ["age=rating"] = "user_age", ["age>rating"] = "content_rating" },
    };

    /// <summary>Reads a document in upper or lower case. Returns null if it is invalid.</summary>
    public static AgeTagConfig? Read(string text)
    {
        try
        {
            AgeTagConfig? read = JsonSerializer.Deserialize(text.ToLowerInvariant(), AgeTagConfigJson.Default.AgeTagConfig);
            read?.ESRB = read.ESRB.ToUpperInvariant();
            return read;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>The date that is chosen at first, or null if there is none.</summary>
    public DateTime? GetFirstAnswer() =>
        AutoComplete && DateTime.TryParseExact(DefaultDate, "dd.MM.yyyy", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date) ? date : null;

    public string ToDebug()
    {
        var text = new StringBuilder();
        text.Append($"SystemEnabled: {SystemEnabled}\nAutoComplete: {AutoComplete}\n");
        text.Append($"TagForChildDirectedTreatment: {TagForChildDirectedTreatment}\ntag_for_under_age_of_consent: {tag_for_under_age_of_consent}\n");
        text.Append($"DefaultDate: {DefaultDate}\nDefaultAge: {DefaultAge}\nESRB{ESRB}\n");
        foreach ((string relation, string rule) in Scenarios)
            text.Append($"{relation}={rule};");
        return text.Append('\n').ToString();
    }
}

[JsonSourceGenerationOptions(RespectNullableAnnotations = true)]
[JsonSerializable(typeof(AgeTagConfig))]
internal sealed partial class AgeTagConfigJson : JsonSerializerContext;
