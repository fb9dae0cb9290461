// Nothing in the game calls these yet.
using System.Collections.Generic;

namespace Quorvi.Ads.Internal;

public sealed partial class AdCounterStatus
{
    public int GetCounterCount() => counters.Count;

    public List<string> GetAllCounterNames() => [.. counters.Keys];

    public bool HasAnyCounters() => counters.Count > 0;

    /// <summary>The same counters without those that begin anew with each session; a change here is one there.</summary>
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

    /// <summary>Takes over how far the other's counters are, not how long they live.</summary>
    public void SetValuesFrom(AdCounterStatus other)
    {
        foreach ((string name, AdCounter counter) in other.counters)
            SetCounterValue(name, counter.value);
    }
}
