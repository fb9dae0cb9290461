using System.Collections.Generic;
using Engine;

/// <summary>Doubled cash for a video; there is no such offer yet.</summary>
public sealed class BonusCashAds : Component
{
    public static bool canShowIndicator { get; set; }

    public static void UpdateAdsToWatch()
    {
    }

    public void InitDoubleCash()
    {
    }

    public void RefreshCooldown()
    {
    }

    public IEnumerator<Wait> TimerCoroutine()
    {
        yield break;
    }
}
