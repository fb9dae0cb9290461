using System;

/// <summary>When the free pack of blueprints is full again.</summary>
public static class FreePackTimer
{
    private static DateTime Now => ServerClock.Now;

    private static TimeSpan Pause => TimeSpan.FromSeconds(PremiumShopController.freeBlueprintTimeToAdd);

    /// <summary>The time until the free pack is full again. It is never longer than one pause, even if the clock was wrong before.</summary>
    public static TimeSpan Left
    {
        get
        {
            if (PremiumShopController.freeBlueprintUnlocksTime > (Now + Pause).Ticks)
                Restart();
            return TimeSpan.FromTicks(Math.Max(0, PremiumShopController.freeBlueprintUnlocksTime - Now.Ticks));
        }
    }

    public static void Restart() => PremiumShopController.freeBlueprintUnlocksTime = (Now + Pause).Ticks;
}
