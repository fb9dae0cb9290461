using System;
using Engine;

/// <summary>When the timed bonuses end, by the server's clock. The times are saved, so the bonuses go on after a restart.</summary>
public sealed partial class TapRewardController
{
    private const string DoubleCashKey = "TapRewardDoubleCash";
    private const string CollectorBonusKey = "CollectorBonus";
    private const string UpgradeCostDecreaseKey = "UpgradeCostDecrease";

    public static bool DoubleBonusActive => IsActive(DoubleCashKey);

    public static bool CollectorBonusActive => IsActive(CollectorBonusKey);

    public static bool UpgradeCostDecreaseActive => IsActive(UpgradeCostDecreaseKey);

    /// <summary>When the doubled cash ends. The present time if it isn't running, so that seconds can always be added.</summary>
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
