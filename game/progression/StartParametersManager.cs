/// <summary>The tuning numbers, including the current bonuses of crew, skills and card sets.</summary>
public sealed class StartParametersManager : StartParametersContainer
{
    /// <summary>
    /// Keeps other classes from creating a second set of numbers; the static methods here go
    /// through GetInstance.
    /// </summary>
    private StartParametersManager()
    {
    }

    public static void Init() => GetInstance().Load();

    public static BigNumber GetStartSoftCurrency() => GetInstance().GetStartSoftCurrencyData();

    public static BigNumber GetStartPremiumCurrency() => GetInstance().GetStartPremiumCurrencyData();

    public static BigNumber GetStartAscendCurrency() => GetInstance().GetStartAscendCurrencyData();

    public static BigNumber GetStartCollectCurrency() => GetInstance().GetStartCollectCurrencyData();

    /// <summary>
    /// The ascend bonus is a share and the base is in percent, hence the factor 100: a bonus of
    /// 0.05 adds 5.
    /// </summary>
    public static float GetGearChangeUpPerTap() =>
        GetInstance().GetGearChangeUpPerTapData() + (AscendManager.GetAscendBonusByType(AscendType.FasterGearChange) * 100f);

    /// <summary>
    /// Here the bonus is in the same unit as the base and is taken off unscaled: 10 with a bonus of
    /// 2 gives 8.
    /// </summary>
    public static float GetGearChangeDownPerSecond() =>
        GetInstance().GetGearChangeDownPerSecondData() - AscendManager.GetAscendBonusByType(AscendType.LongerGearDowngrade);

    /// <summary>
    /// The chance in percent. The ascend bonus is a share and is scaled, while the skill's bonus is
    /// added as it is, and only while the skill runs: 5 + 0.02 * 100 + 10 = 17.
    /// </summary>
    public static float GetCriticalNitroChance()
    {
        float chance = GetInstance().CriticalNitroChance() + (AscendManager.GetAscendBonusByType(AscendType.CritChance) * 100f);
        return SkillsManager.IsRunning(SkillID.Skill_3) ? chance + SkillsManager.GetSkillBonus(SkillID.Skill_3) : chance;
    }

    public static float GetCriticalNitroValue() => GetInstance().GetCriticalNitroValueData();

    public static float GetCriticalNitroValueMax() => GetInstance().GetCriticalNitroValueMaxData();

    public static float GetCriticalNitroValueLossPerSecond() =>
        GetInstance().GetCriticalNitroValueLossPerSecondData() - AscendManager.GetAscendBonusByType(AscendType.SlowerCritNitroLoss);

    public static float ChanceForGoldForOpponentMultiplier() =>
        GetInstance().ChanceForGoldForOpponentMultiplierData() + (CardSetsData.GetSetBonus(SetReward.cashtruck_chance) * 100f);

    /// <summary>
    /// Weighs the divisions passed in the unfinished league, as GrandPrixAscendMultiplier weighs
    /// the finished leagues. With 0.5 and 2, three leagues and two divisions give 6 + 1 = 7, which
    /// the ascend reward multiplies by the stages won.
    /// </summary>
    public static float TournamentAscendMultiplier() => GetInstance().TournamentAscendMultiplierData();

    public static float GrandPrixAscendMultiplier() => GetInstance().GrandPrixAscendMultiplierData();

    public static float GetGearPercentRequire(int gear) => CarGearsContainer.GetInstance().GetGearPercentRequaire(gear);

    public static float GetGearSpeedMultiplier(int gear) => CarGearsContainer.GetInstance().GetGearSpeedMultiplier(gear);
}
