using System;
using System.Collections.Generic;

/// <summary>What was lately spent of one currency; offers look at it.</summary>
internal sealed class SpendingHistory
{
    private const double MinutesKept = 20.0;

    private readonly List<TimeAmount> entries = [];

    /// <summary>Notes a change and lets the oldest one go if it is out of date.</summary>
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
