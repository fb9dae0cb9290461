// Nothing in the game calls these yet.
using System.Collections.Generic;

namespace Quorvi.Ads.Internal;

public sealed partial class AdCounterStatus
{
    public int GetCounterCount() => counters.Count;

    public List<string> GetAllCounterNames() => [.. counters.Keys];

    public bool HasAnyCounters() => counters.Count > 0;

    /// <summary>Returns the counters that aren't reset with each session. They aren't copied, so a change affects both objects.</summary>
    public AdCounterStatus GetCloneWithLifetimeValues()
    {
        var clone = new AdCounterStatus();
        foreach ((string name, AdCounter counter) in counters)
        {
            if (!counter.sessionOnly)
                clone.counters.Add(name, counter);
        }
        return clone;
    }

    /// <summary>Copies the values of the counters, but not <see cref="AdCounter.sessionOnly"/>.</summary>
    public void SetValuesFrom(AdCounterStatus other)
    {
        foreach ((string name, AdCounter counter) in other.counters)
            SetCounterValue(name, counter.value);
    }
}
