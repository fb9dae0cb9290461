using System;

/// <summary>Play money for the shop. The amount grows with time, up to a limit.</summary>
public static class PlayBudget
{
    private const double Week = 7.0;

    /// <summary>A new player's money. With much more, they could skip the first hour of the game.</summary>
    private const double First = 2.0;

    private static readonly Saved<float> saved = new("PlayBudget", -1f);
    private static readonly Saved<DateTime?> countedAt = new("PlayBudgetTime", null);

    /// <summary>In dollars, to the cent.</summary>
    public static decimal Amount => AmountIn(TimeSpan.Zero);

    /// <summary>Weeks since the money was last counted; 0 if the clock was turned back.</summary>
    private static double Weeks
    {
        get
        {
            double days = countedAt.Value is { } time ? (Now - time).TotalDays : 0.0;
            return Math.Max(days, 0.0) / Week;
        }
    }

    private static DateTime Now => ServerClock.Now;

    /// <summary>The amount that the player will have after this time if they buy nothing.</summary>
    public static decimal AmountIn(TimeSpan time)
    {
        double weekly = FirebaseRemoteHelper.playBudgetWeekly;
        double had = saved.Value < 0f ? First : saved.Value;
        double all = Math.Min(had + ((Weeks + (time.TotalDays / Week)) * weekly), Math.Max(FirebaseRemoteHelper.playBudgetLimit, had));
        // Add a hundredth of a cent, or a rounding error could leave the player one cent short of a price.
        return Math.Floor(((decimal)all * 100m) + 0.01m) / 100m;
    }

    /// <summary>How long it takes to save up for a price; null if that is impossible.</summary>
    public static TimeSpan? TimeUntil(decimal price) =>
        FirebaseRemoteHelper.playBudgetWeekly > 0 && price <= FirebaseRemoteHelper.playBudgetLimit
            ? TimeSpan.FromDays((double)Math.Max(price - Amount, 0m) / FirebaseRemoteHelper.playBudgetWeekly * Week)
            : null;

    /// <summary>Makes a new player's money grow from now on.</summary>
    public static void Init()
    {
        // A wrong clock may have dated the last count far ahead. Then count again now, or the money wouldn't grow until that date.
        if (countedAt.Value is { } time && time <= Now.AddDays(Week))
            return;
        saved.Value = (float)Amount;
        countedAt.Value = Now;
    }

    /// <returns>False if the budget is too small; then nothing is spent.</returns>
    public static bool Spend(decimal price)
    {
        decimal amount = Amount;
        if (price > amount)
            return false;
        saved.Value = (float)(amount - price);
        // If the clock was turned back, keep the later date: the player already has the money for the time before it.
        if (countedAt.Value is not { } time || time < Now)
            countedAt.Value = Now;
        return true;
    }
}
