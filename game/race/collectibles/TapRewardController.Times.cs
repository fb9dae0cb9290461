using System;
using Engine;

/// <summary>The timed bonuses: when each ends, by the server's clock, so that they outlast a restart.</summary>
public sealed partial class TapRewardController
{
    private const string DoubleCashKey = "TapRewardDoubleCash";
    private const string CollectorBonusKey = "CollectorBonus";
    private const string UpgradeCostDecreaseKey = "UpgradeCostDecrease";

    public static bool DoubleBonusActive => IsActive(DoubleCashKey);

    public static bool CollectorBonusActive => IsActive(CollectorBonusKey);

    public static bool UpgradeCostDecreaseActive => IsActive(UpgradeCostDecreaseKey);

    /// <summary>When the doubled cash ends; now, where there is none.</summary>
    public static DateTime doubleCashTime
    {
        get => EndOf(DoubleCashKey);
        set => SetEnd(DoubleCashKey, value);
    }

    public static DateTime collectorBonusTime
    {
        get => EndOf(CollectorBonusKey);
        set => SetEnd(CollectorBonusKey, value);
    }

    public static DateTime upgradeCostDecreaseTime
    {
        get => EndOf(UpgradeCostDecreaseKey);
        set => SetEnd(UpgradeCostDecreaseKey, value);
    }

    private static DateTime Now => ServerClock.Now;

    private static bool IsActive(string key) => StoredDate.Read(Settings.GetString(key)) is { } end && end > Now && !ServerClock.RanAhead(end);

    private static DateTime EndOf(string key) => IsActive(key) ? StoredDate.Read(Settings.GetString(key))!.Value : Now;

    private static void SetEnd(string key, DateTime end)
    {
        Settings.SetString(key, StoredDate.ToText(end));
        Settings.Flush();
    }
}
