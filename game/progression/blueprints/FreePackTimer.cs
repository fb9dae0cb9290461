using System;

/// <summary>When the player gets the next free pack of blueprints.</summary>
public static class FreePackTimer
{
    private static DateTime Now => ServerClock.Now;

    private static TimeSpan Pause => TimeSpan.FromSeconds(PremiumShopController.freeBlueprintTimeToAdd);

    /// <summary>The time until the next free pack. It is never longer than one pause, even if the clock was wrong before.</summary>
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
