using System;

/// <summary>How many videos the trophy may still offer, and when there are new ones.</summary>
public sealed partial class AdRewardController
{
    private const string SwipeAdsLeftKey = "swipeAdsLeft";

    private static readonly Saved<DateTime> availableTime = new("swipeAvailableTime", default);

    /// <summary>Whether the next offer of a video comes from the trophy.</summary>
    public static bool isSwipeAd;

    public static int swipeAdsLeft
    {
        get => ClampToLimit(PlayerPrefsController.GetInt(SwipeAdsLeftKey, FirebaseRemoteHelper.swipeAdLimit));
        set
        {
            int left = ClampToLimit(value);
            PlayerPrefsController.SetInt(SwipeAdsLeftKey, left);
            PlayerPrefsController.SaveAll();
            if (left < 1)
                SetSwipeCooldown();
        }
    }

    public static bool AreSwipeAdsLeft => swipeAdsLeft > 0;

    /// <summary>The moment, in ticks of the server's clock, from which on the quota is full again.</summary>
    public static long swipeAvailableTime
    {
        get => availableTime.Value.Ticks;
        set
        {
            availableTime.Value = new DateTime(value);
            PlayerPrefsController.SaveAll();
        }
    }

    private static long Now => ServerClock.Now.Ticks;

    private static TimeSpan Pause => TimeSpan.FromHours(FirebaseRemoteHelper.swipeAdCooldown);

    public static void SetSwipeCooldown() => swipeAvailableTime = Now + Pause.Ticks;

    public static void CheckSwipeCooldown()
    {
        if (!AreSwipeAdsLeft && (swipeAvailableTime < Now || ServerClock.RanAhead(availableTime.Value, Pause)))
            ResetSwipeCooldown();
    }

    public static void ResetSwipeCooldown() => swipeAdsLeft = FirebaseRemoteHelper.swipeAdLimit;

    private static int ClampToLimit(int value) => Math.Clamp(value, 0, Math.Max(FirebaseRemoteHelper.swipeAdLimit, 0));
}
