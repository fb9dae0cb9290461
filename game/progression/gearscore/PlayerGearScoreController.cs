using System;
using Engine;

/// <summary>The player's total gear score. The race subtracts it from the opponent's gear score each second, up to a limit.</summary>
public static class PlayerGearScoreController
{
    private const string BonusB1Key = "b1";

    private static readonly Saved<BigNumber> gearScoreAmount = new("GearScoreeNotationAmount", 1);
    private static readonly Saved<BigNumber> gearScoreAmountMax = new("MaxGS", 0);

    private static BigNumber cachedTotalGearScore;
    private static bool isTotalGearScoreDirty;
    private static bool subscribed;

    /// <summary>Raised with the new total after each recomputation.</summary>
    public static event Action<BigNumber>? OnTotalGearScoreChanged;

    /// <summary>The gear score that the player has without any parts.</summary>
    public static BigNumber GearScoreAmount
    {
        get => gearScoreAmount.Value;
        set
        {
            gearScoreAmount.Value = value;
            if (value > GearScoreAmountMax)
                GearScoreAmountMax = value;
        }
    }

    /// <summary>The highest total ever reached.</summary>
    public static BigNumber GearScoreAmountMax
    {
        get => gearScoreAmountMax.Value;
        set
        {
            if (value > GearScoreAmountMax)
                gearScoreAmountMax.Value = value;
        }
    }

    /// <summary>Subscribes to events that change the total. The events outlive the race scene, so subscribe only once.</summary>
    public static void Init()
    {
        if (subscribed)
            return;
        subscribed = true;
        SkillsManager.ActivateSkillAction += SetGearScoreDirty;
        CarManager.OnCarBonusChanged += SetGearScoreDirty;
        NitroPanel.OnNitroMultChanged += SetGearScoreDirty;
        AchievmentManager.onAchievementsChanged += SetGearScoreDirty;
        PlayerPrefsController.Replaced += SetGearScoreDirty;
    }

    /// <summary>Code that changes the total must call this, unless it raises one of the events in <see cref="Init"/>.</summary>
    public static void SetGearScoreDirty() => isTotalGearScoreDirty = true;

    /// <summary>Computes the total again if something has changed it, and so updates everything that shows it.</summary>
    public static void KeepUpToDate()
    {
        if (isTotalGearScoreDirty)
            RefreshTotalGearScore();
    }

    public static BigNumber GetTotalGearScore()
    {
        KeepUpToDate();
        return cachedTotalGearScore;
    }

    public static BigNumber GetForcedTotalGearScore()
    {
        RefreshTotalGearScore();
        return cachedTotalGearScore;
    }

    /// <summary>The total that counts while the player is away: without nitro and Super fuel, which only last for seconds.</summary>
    public static BigNumber GetLastingGearScore()
    {
        BigNumber total = GetForcedTotalGearScore() / NitroPanel.instance.GetCachedMult();
        return SkillsManager.IsRunning(SkillID.Skill_1) ? total / SkillsManager.GetSkillBonus(SkillID.Skill_1) : total;
    }

    /// <summary>The total as it counts against an opponent. The clamp value is the opponent's own gear score.</summary>
    public static BigNumber GetTotalGearScoreClamped(BigNumber clampValue) =>
        Clamp(GetTotalGearScore(), clampValue, MythicCardsData.overtakeReduction);

    public static void RefreshTotalGearScore()
    {
        BigNumber total = GearScoreAmount + BasicUpgradeParametersManager.GetTotalGearScoreFromUpgrades();
        if (SkillsManager.IsRunning(SkillID.Skill_1))
            total *= SkillsManager.GetSkillBonus(SkillID.Skill_1);
        total *= (World.One<NitroPanel>()?.GetCachedMult() ?? 1f) * MythicCardsData.nitroMultiplierBonus;
        total *= CarAndGuild(
            CarManager.Instance.GetBonus(CarBonusType.Performance),
            GuildManager.MyGuildData is { IsMember: true } ? GuildManager.GetBonus(BonusB1Key) : 0f);

        total = Raise(total, StartParametersContainer.GetInstance().AchievementPreformancebonus() * AchievmentManager.Instance.GetLevelsSum());
        total = Raise(total, CardSetsData.GetSetBonus(SetReward.performance));
        total = Raise(total, CardSetsData.GetSetBonus(SetReward.performance_achievement));
        total = Raise(total, BonusController.Instance.GetPerformanceBonus());

        cachedTotalGearScore = total;
        isTotalGearScoreDirty = false;
        if (total > GearScoreAmountMax)
            GearScoreAmountMax = total;
        OnTotalGearScoreChanged?.Invoke(total);
        DailyChallengeController.SetProgress(ChallengeType.beat_performance, total);
    }

    /// <summary>By what share a guild's bonus makes the player stronger. A stronger car makes this share smaller.</summary>
    public static float GuildGain(float guild)
    {
        float car = CarManager.Instance.GetBonus(CarBonusType.Performance);
        return (CarAndGuild(car, guild) / CarAndGuild(car, 0f)) - 1f;
    }

    /// <summary>
    /// Limits the total to the opponent's gear score, so that overtaking takes at least a second. Only mythic cards raise this limit.
    /// </summary>
    internal static BigNumber Clamp(BigNumber total, BigNumber opponent, float reduction)
    {
        if (!(total > opponent))
            return total;
        BigNumber excess = total - opponent;
        BigNumber counted = opponent * reduction;
        return opponent + (excess < counted ? excess : counted);
    }

    /// <summary>The factor for the total: the car's bonus plus the guild's. A car without the bonus counts as 1.</summary>
    internal static float CarAndGuild(float car, float guild) => (car > 0f ? car : 1f) + guild;

    private static BigNumber Raise(BigNumber total, float share) => total + total * share;
}
