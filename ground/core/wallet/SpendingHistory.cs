using System;
using System.Collections.Generic;

/// <summary>What was recently spent of one currency. Offers depend on it.</summary>
internal sealed class SpendingHistory
{
    private const double MinutesKept = 20.0;

    private readonly List<TimeAmount> entries = [];

    /// <summary>Adds an entry, and removes the oldest one if it is out of date.</summary>
    public void Add(DateTime now, BigNumber cash)
    {
        entries.Add(new TimeAmount(now, cash));
        if (entries[0].time < now.AddMinutes(-MinutesKept))
            entries.RemoveAt(0);
    }

    public BigNumber Sum(DateTime now)
    {
        DateTime since = now.AddMinutes(-MinutesKept);
        BigNumber sum = 0;
        foreach (TimeAmount entry in entries)
        {
            if (entry.time >= since)
                sum += entry.cash;
        }
        return sum;
    }

    public void Clear() => entries.Clear();
}
