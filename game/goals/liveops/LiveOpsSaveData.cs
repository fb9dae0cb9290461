using System.Collections.Generic;

/// <summary>The player's saved points, claimed prizes and daily limits in an event.</summary>
public sealed class LiveOpsSaveData
{
    public int progress;
    public List<bool> rewardClaimed = [];
    public int currentAdLimit;
    public int currentDailyLimit;

    /// <summary>The day of the year for which <see cref="currentAdLimit"/> and <see cref="currentDailyLimit"/> count.</summary>
    public int currentLimitsDay;
    public int bonusRewardsClaimed;

    /// <summary>Makes the list of claimed prizes long enough, and sets both daily counts to 0 on a new day.</summary>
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
