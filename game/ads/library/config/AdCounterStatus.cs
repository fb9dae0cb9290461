/*
 * Keeps ad counters in a dictionary by name, and turns them into JSON and back. The methods that
 * read, set or change a value go through GetCounter, which adds an unknown name with value 0 and
 * sessionOnly false. A counter that has to restart with each session must therefore be declared
 * with EnsureCounterCreated before its first use. ResetAllSessionCounters then sets those counters
 * to 0 and keeps their entries.
 */
using System;
using System.Collections.Generic;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvi.Ads.Internal;

/// <summary>Counters with names. All parts of the ad configuration that use the same name share the counter.</summary>
public sealed partial class AdCounterStatus
{
    /// <summary>
    /// The setter lets the serializer fill the property. As the JSON context respects nullable
    /// annotations, a null here in the saved text raises JsonException.
    /// </summary>
    public Dictionary<string, AdCounter> counters { get; set; } = [];

    /// <summary>Reads saved counters. Returns null if the text is empty.</summary>
    /// <exception cref="JsonException">The text is damaged.</exception>
    public static AdCounterStatus? FromJson(string? text) =>
        string.IsNullOrEmpty(text) ? null : JsonSerializer.Deserialize(text, AdCounterStatusJson.Default.AdCounterStatus);

    public string ToJson() => JsonSerializer.Serialize(this, AdCounterStatusJson.Default.AdCounterStatus);

    public bool CounterExists(string name) => counters.ContainsKey(name);

    public AdCounter? GetCounter(string name, bool createNewIfNotFound)
    {
        // On a miss, TryGetValue sets counter to null. Without createNewIfNotFound, that null is
        // returned and the dictionary stays unchanged.
        if (!counters.TryGetValue(name, out AdCounter? counter) && createNewIfNotFound)
            counters[name] = counter = new AdCounter { name = name };
        return counter;
    }

    /// <exception cref="InvalidOperationException">The counter exists with another <paramref name="sessionOnly"/>.</exception>
    public void EnsureCounterCreated(string name, bool sessionOnly)
    {
        // TryAdd leaves an existing counter as it is, so without this check a different
        // sessionOnly would be ignored silently.
        if (!CounterExistsOrCanBeCreated(name, sessionOnly))
            throw new InvalidOperationException($"Ad config exception! Attempting to change scope of a counter: {name} from {!sessionOnly} to {sessionOnly}");
        counters.TryAdd(name, new AdCounter { name = name, sessionOnly = sessionOnly });
    }

    public bool CounterExistsOrCanBeCreated(string name, bool sessionOnly) => GetCounter(name, false) is not { } counter || counter.sessionOnly == sessionOnly;

    /// <summary>
    /// Reading an unknown name adds it, so it also appears in the saved JSON.
    /// </summary>
    public int GetCounterValue(string name) => GetCounter(name, true)!.value;

    public void SetCounterValue(string name, int value) => GetCounter(name, true)!.value = value;

    public void IncrementCounter(string name, int amount) => GetCounter(name, true)!.value += amount;

    /// <summary>
    /// There is no lower limit: taking 5 from a counter of 3 leaves -2.
    /// </summary>
    public void DecrementCounter(string name, int amount) => IncrementCounter(name, -amount);

    public void ResetCounter(string name) => SetCounterValue(name, 0);

    public void ResetAllSessionCounters()
    {
        // Changes the counter objects and not the dictionary, so the loop stays valid.
        foreach (AdCounter counter in counters.Values)
        {
            if (counter.sessionOnly)
                counter.value = 0;
        }
    }

    public string GetDebugString()
    {
        var text = new StringBuilder();
        foreach (AdCounter counter in counters.Values)
            text.Append(counter).Append('\n');
        return text.ToString();
    }

    /// <summary>One counter. It counts for ever, or is set to 0 at the start of each session.</summary>
    public sealed class AdCounter
    {
        public string name { get; set; } = "";

        public int value { get; set; }

        public bool sessionOnly { get; set; }

        public override string ToString() => $"[AdCounter: name={name}, value={value}, sessionOnly={sessionOnly}]";
    }
}

[JsonSourceGenerationOptions(RespectNullableAnnotations = true)]
[JsonSerializable(typeof(AdCounterStatus))]
internal sealed partial class AdCounterStatusJson : JsonSerializerContext;
