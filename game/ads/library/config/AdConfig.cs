using System.Collections.Generic;
using System.IO;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvi.Ads.Internal;

/// <summary>The document that says where, when and how often ads may come.</summary>
public sealed class AdConfig
{
    public string? id { get; set; }

    /// <summary>The address of a newer document; empty if this one is to be used.</summary>
    public string? remoteConfigUrl { get; set; }

    /// <summary>The ad network: "admob" or "heyzap". Any other text leaves the network as it is.</summary>
    public string? mediationSwitch { get; set; }

    /// <summary>The versions of the game that show no ads.</summary>
    public int[] appVersionNoAds { get; set; } = [];

    public string? maxAdContentRating { get; set; }

    /// <summary>Once the race is loaded, the library waits at most this many seconds for the download.</summary>
    public int remoteTimeout { get; set; } = 5;

    /// <summary>Seconds after which the library counts as started even without the first interstitial.</summary>
    public int snrTimeout { get; set; } = 5;

    /// <summary>Seconds after which the library counts as started even if the game can't read the saved counters yet.</summary>
    public int customPrefsTimeout { get; set; } = 60;

    public List<CountryGroup> countryGroups { get; set; } = [];

    /// <summary>Reads a document, and refuses values that would cause errors later.</summary>
    /// <exception cref="JsonException">The text isn't a valid document.</exception>
    public static AdConfig FromJson(string text)
    {
        AdConfig config = JsonSerializer.Deserialize(text, AdConfigJson.Default.AdConfig) ?? throw new JsonException("The document is empty.");
        foreach (CountryGroup? group in config.countryGroups)
        {
            if (group == null || group.countries.Contains(null!) || group.subconfigs.Contains(null!))
                throw new JsonException("A list has an empty place.");
            group.subconfigs.ForEach(Check);
            if (group.defaultConfig != null)
                Check(group.defaultConfig);
        }
        return config;
    }

    public string ToJson(bool pretty)
    {
        using var text = new MemoryStream();
        using (var writer = new Utf8JsonWriter(text, new JsonWriterOptions { Indented = pretty }))
            JsonSerializer.Serialize(writer, this, AdConfigJson.Default.AdConfig);
        return Encoding.UTF8.GetString(text.ToArray());
    }

    public bool HasConfigUrl() => !string.IsNullOrEmpty(remoteConfigUrl);

    private static void Check(SubConfig config)
    {
        if (config.requiredCounters.Contains(null!))
            throw new JsonException("A condition is empty.");
        foreach (Counter? counter in config.counters)
        {
            if (counter == null || string.IsNullOrEmpty(counter.name))
                throw new JsonException("A counter has no name.");
            // The library counts sessions over the whole life of the game.
            if (counter is { name: AdConfigHandler.SessionCounter, sessionOnly: true })
                throw new JsonException("The count of sessions can't begin anew with each session.");
        }
    }

    /// <summary>The rules for some countries.</summary>
    public sealed class CountryGroup
    {
        /// <summary>Such as "de-AT"; "all" means every country.</summary>
        public List<string> countries { get; set; } = [AdConfigHandler.defaultCountryGroupLocale];

        /// <summary>The first one whose conditions are met is used.</summary>
        public List<SubConfig> subconfigs { get; set; } = [];

        public SubConfig? defaultConfig { get; set; } = new();
    }

    /// <summary>At which moments interstitials may be shown, and what has to be counted before.</summary>
    public sealed class SubConfig
    {
        public List<SubConfigCondition> requiredCounters { get; set; } = [];

        /// <summary>Whether an interstitial may be shown when the game starts.</summary>
        public bool entryEnabled { get; set; }

        /// <summary>The moments of the game at which an interstitial may be shown.</summary>
        public string[] showTriggers { get; set; } = [];

        public List<Counter> counters { get; set; } = [];
    }

    /// <summary>A condition that compares a counter with a number.</summary>
    public sealed class SubConfigCondition
    {
        public string counterName { get; set; } = "new";

        public int value { get; set; }

        public string? condition { get; set; } = ">=";

        public override string ToString() => counterName + condition + value;
    }

    /// <summary>Something that is counted, and how much of it an interstitial needs.</summary>
    public sealed class Counter
    {
        public bool enabled { get; set; } = true;

        public string name { get; set; } = "";

        /// <summary>The moments of the game that this counter counts.</summary>
        public string[] triggers { get; set; } = [];

        /// <summary>The number that a session's first ingame interstitial needs.</summary>
        public int firstCounter { get; set; }

        /// <summary>The number that all later ingame interstitials need.</summary>
        public int counter { get; set; }

        public bool resetOnShow { get; set; }

        public bool resetOnEntryShow { get; set; }

        public bool sessionOnly { get; set; }

        public string? comparison { get; set; } = ">=";

        public bool decrementedByRewardedVideo { get; set; }
    }
}

[JsonSourceGenerationOptions(RespectNullableAnnotations = true)]
[JsonSerializable(typeof(AdConfig))]
internal sealed partial class AdConfigJson : JsonSerializerContext;
