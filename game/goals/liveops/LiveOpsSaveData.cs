using System.Collections.Generic;

/// <summary>The player's saved points, claimed prizes and daily limits in an event.</summary>
public sealed class LiveOpsSaveData
{
    public int progress;
    public List<bool> rewardClaimed = [];
    public int currentAdLimit;
    public int currentDailyLimit;

    /// <summary>The day of the year that both limits count for.</summary>
    public int currentLimitsDay;
    public int bonusRewardsClaimed;

    /// <summary>Makes room for prizes that the event got later, and resets both limits on a new day.</summary>
    public void Fit(int prizes, int dayOfYear)
    {
        rewardClaimed ??= [];
        while (rewardClaimed.Count < prizes)
            rewardClaimed.Add(false);
        if (currentLimitsDay == dayOfYear)
            return;
        (currentAdLimit, currentDailyLimit, currentLimitsDay) = (0, 0, dayOfYear);
    }
}
