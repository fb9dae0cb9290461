using System;
using Engine;

/// <summary>The roadside collectibles and their timed bonuses; none runs yet.</summary>
public sealed class TapRewardController : Component
{
    public static TapRewardController? instance => null;

    public static bool DoubleBonusActive => false;

    /// <summary>When the doubled cash ends.</summary>
    public static DateTime doubleCashTime => default;

    public static bool CollectorBonusActive => false;

    public static bool UpgradeCostDecreaseActive => false;

    public float CostsBonusMultiplier => 0.1f;

    public int CollectorMultiplier => 2;
}
