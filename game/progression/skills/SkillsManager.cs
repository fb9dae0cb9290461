using System;
using System.Collections.Generic;
using System.Globalization;

/// <summary>The player's race skills: their levels, what these give and cost, and which of them run.</summary>
public static class SkillsManager
{
    /// <summary>The states of all skills, in the order of <see cref="SkillID"/>.</summary>
    public static readonly List<OwnedSkill> ownedSkillsLevel = [];

    static SkillsManager() => PlayerPrefsController.Replaced += LoadOwnedSkills;

    /// <summary>Raised when the race starts and has read the levels, and each time after a level was bought.</summary>
    public static event Action? UpgradeAction;

    /// <summary>Raised when a skill begins or ends.</summary>
    public static event Action? ActivateSkillAction;

    private static SkillsDataContainer Table => SkillsDataContainer.Instance;

    public static void Init()
    {
        Table.Load();
        LoadOwnedSkills();
        UpgradeAction?.Invoke();
    }

    public static void LoadOwnedSkills()
    {
        ownedSkillsLevel.Clear();
        for (int id = 0; id < Table.GetSkillsCount(); id++)
            ownedSkillsLevel.Add(new OwnedSkill(SavedLevel(id).Value, false, false, true));
    }

    /// <summary>The bought levels of a skill and those that its card adds; 0 means that the skill is locked.</summary>
    public static int GetSkillLv(int id) =>
        IsSkill(id) ? ownedSkillsLevel[id].level + (int)CardManager.Instance.GetBonus(CardType.Legendary, id) : 0;

    public static void SetSkillLv(int id, int lv) => SavedLevel(id).Value = lv;

    public static bool GetSkillCanRun(int id) => IsSkill(id) && ownedSkillsLevel[id].canRun;

    public static bool GetSkillActive(int id) => IsSkill(id) && ownedSkillsLevel[id].isActive;

    public static bool GetSkillActive(SkillID id) => GetSkillActive((int)id);

    public static bool GetSkillAdActive(int id) => IsSkill(id) && ownedSkillsLevel[id].isAdActive;

    public static bool GetSkillAdActive(SkillID id) => GetSkillAdActive((int)id);

    /// <summary>Whether the skill runs, no matter whether its button, a collectible or a video started it.</summary>
    public static bool IsRunning(SkillID id) => GetSkillActive(id) || GetSkillAdActive(id);

    public static void ActiveSkill(int id, bool active, bool canRun) => Change(id, ownedSkillsLevel[id] with { isActive = active, canRun = canRun });

    public static void ActiveAdSkill(int id, bool active) => Change(id, ownedSkillsLevel[id] with { isAdActive = active });

    public static BigNumber GetSkillCost(int id, int lv) => Table.GetSkillCost(id, lv - 1);

    public static float GetSkillDuration(int id) => GetSkillDuration(id, GetSkillLv(id));

    public static float GetSkillDuration(int id, int lv) => Table.GetSkillDuration(id, lv - 1);

    public static float GetSkillCooldown(int id) => GetSkillCooldown(id, GetSkillLv(id));

    public static float GetSkillCooldown(int id, int lv) => Table.GetSkillCooldown(id, lv - 1);

    public static float GetSkillBonus(int id) => GetSkillBonus(id, GetSkillLv(id));

    public static float GetSkillBonus(SkillID id) => GetSkillBonus((int)id);

    public static float GetSkillBonus(int id, int level) => Table.GetSkillBonus(id, level - 1);

    public static float GetSkillBonusForNextLevel(int id) => GetSkillBonus(id, GetSkillLv(id) + 1);

    /// <summary>What the next level adds to the bonus.</summary>
    public static float Skill_BoostValueUpgradeIncrease(int id)
    {
        float next = GetSkillBonusForNextLevel(id);
        return next == 0f ? 0f : next - GetSkillBonus(id);
    }

    /// <summary>The price of the next level. Levels from cards don't raise it.</summary>
    public static BigNumber GetSkillUpgradeCost(int id)
    {
        BigNumber cost = Table.GetSkillCost(id, BoughtLevel(id));
        return cost * (1f - Math.Clamp(CardSetsData.GetSetBonus(SetReward.skill_upgrade_cost), 0f, 1f));
    }

    public static bool CanUpgradeSkillBySoft(int id) => PlayerAmountController.Instance.SoftAmount >= GetSkillUpgradeCost(id);

    /// <summary>Whether there is a next level to buy.</summary>
    public static bool CanUpgradeSkillBecauseOfSkillLv(int id) => IsSkill(id) && BoughtLevel(id) < Table.GetMaxUpgradeLv();

    /// <summary>Buys a level, if there is one and the player can pay for it.</summary>
    public static bool UpgradeSkill(int id)
    {
        if (!CanUpgradeSkillBecauseOfSkillLv(id) || !CanUpgradeSkillBySoft(id))
            return false;
        DailyChallengeController.AddProgress(ChallengeType.skill_upgrade_super_fuel + id, 1);
        BigNumber price = GetSkillUpgradeCost(id);
        ownedSkillsLevel[id] = ownedSkillsLevel[id] with { level = BoughtLevel(id) + 1 };
        SetSkillLv(id, BoughtLevel(id));
        UpgradePrice.Pay(price);
        UpgradeAction?.Invoke();
        TaskTutorialController.instance?.SetTaskProgress(TaskProgressType.BuySkill);
        return true;
    }

    /// <summary>Sets all bought levels in the save to 0. The race that begins after an ascend reads them from there.</summary>
    public static void ResetSkills()
    {
        for (int id = 0; id < Table.GetSkillsCount(); id++)
            SetSkillLv(id, 0);
    }

    private static bool IsSkill(int id) => id >= 0 && id < ownedSkillsLevel.Count;

    private static int BoughtLevel(int id) => IsSkill(id) ? ownedSkillsLevel[id].level : 0;

    private static void Change(int id, OwnedSkill skill)
    {
        ownedSkillsLevel[id] = skill;
        ActivateSkillAction?.Invoke();
    }

    private static Saved<int> SavedLevel(int id) => new(string.Create(CultureInfo.InvariantCulture, $"Skill_{id}_lv"), 0);
}
