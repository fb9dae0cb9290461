using System;

/// <summary>
/// The money that the shop's prices are paid with. It is nobody's real money: some comes in every week, and up to a limit
/// it can be saved, so that choosing means something.
/// </summary>
public static class PlayBudget
{
    private const double Week = 7.0;

    /// <summary>Enough for one small thing; a whole week's money at once would carry a new player past the first hour.</summary>
    private const double First = 2.0;

    private static readonly Saved<float> saved = new("PlayBudget", -1f);
    private static readonly Saved<DateTime?> countedAt = new("PlayBudgetTime", null);

    /// <summary>In dollars, to the cent.</summary>
    public static decimal Amount => AmountIn(TimeSpan.Zero);

    /// <summary>A clock that was turned back brings nothing twice, and one that was years ahead keeps nobody waiting.</summary>
    private static double Weeks
    {
        get
        {
            double days = countedAt.Value is { } time ? (Now - time).TotalDays : 0.0;
            return Math.Max(days, 0.0) / Week;
        }
    }

    private static DateTime Now => ServerClock.Now;

    /// <summary>What there will be after a while in which nothing is bought.</summary>
    public static decimal AmountIn(TimeSpan time)
    {
        double weekly = FirebaseRemoteHelper.playBudgetWeekly;
        double had = saved.Value < 0f ? First : saved.Value;
        double all = Math.Min(had + ((Weeks + (time.TotalDays / Week)) * weekly), Math.Max(FirebaseRemoteHelper.playBudgetLimit, had));
        // A price that was saved for to the cent must not fail by a rounding.
        return Math.Floor(((decimal)all * 100m) + 0.01m) / 100m;
    }

    /// <summary>How long it takes to save up for a price; null for one that nobody can save for.</summary>
    public static TimeSpan? TimeUntil(decimal price) =>
        FirebaseRemoteHelper.playBudgetWeekly > 0 && price <= FirebaseRemoteHelper.playBudgetLimit
            ? TimeSpan.FromDays((double)Math.Max(price - Amount, 0m) / FirebaseRemoteHelper.playBudgetWeekly * Week)
            : null;

    /// <summary>Begins to count; to be called at every start.</summary>
    public static void Init()
    {
        if (countedAt.Value is { } time && time <= Now.AddDays(Week))
            return;
        saved.Value = (float)Amount;
        countedAt.Value = Now;
    }

    /// <returns>False where it doesn't suffice; then nothing is spent.</returns>
    public static bool Spend(decimal price)
    {
        decimal amount = Amount;
        if (price > amount)
            return false;
        saved.Value = (float)(amount - price);
        if (countedAt.Value is not { } time || time < Now)
            countedAt.Value = Now;
        return true;
    }
}
