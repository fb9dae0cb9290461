using System;
using System.Collections.Generic;

/// <summary>The milestones that the player has bought, and what they add up to.</summary>
public static class BasicUpgradeSkillsManager
{
    private const string SavedCount = "BasicUpgradeSkill";

    /// <summary>How many milestones of each part are bought.</summary>
    private static readonly Dictionary<int, int> ownedSkills = [];

    static BasicUpgradeSkillsManager() => PlayerPrefsController.Replaced += LoadOwnedSkills;

    public static event Action? onSkillChanged;

    private static BasicUpgradeSkillsContainer Table => BasicUpgradeSkillsContainer.Instance;

    public static void Init()
    {
        Table.Load();
        LoadOwnedSkills();
    }

    public static void LoadOwnedSkills()
    {
        ownedSkills.Clear();
        for (int part = 0; part < Table.GetSkillsCount(); part++)
            ownedSkills[part] = PlayerPrefsController.GetInt(Key(part), 0);
    }

    public static int GetLevel(int part) => ownedSkills.GetValueOrDefault(part);

    /// <summary>The price of the next milestone.</summary>
    public static BigNumber GetCost(int part) => Table.GetCost(part, GetLevel(part) + 1);

    /// <summary>The part level at which the next milestone is due; 0 when all are bought.</summary>
    public static int GetReqLevel(int part) => ownedSkills.ContainsKey(part) ? Table.GetReqLevel(part, GetLevel(part) + 1) : 0;

    /// <summary>The part level at which milestone k - 1 is due: pass 2 for the first milestone.</summary>
    public static int GetReqLevelForLevel(int part, int k) => Table.GetReqLevel(part, k - 1);

    /// <summary>The bonus of the milestone bought last.</summary>
    public static float GetBonus(int part) => GetBonus(part, GetLevel(part));

    public static float GetBonus(int part, int milestone) =>
        ownedSkills.ContainsKey(part) ? Table.GetBonus(part, milestone) : 0f;

    /// <summary>The kind of the milestone bought last.</summary>
    public static BasicUpgradeSkillBonusType GetBonusType(int part) => Table.GetBonusType(part, GetLevel(part));

    public static BasicUpgradeSkillBonusType GetBonusType(int part, int milestone) => Table.GetBonusType(part, milestone);

    public static BasicUpgradeSkillBonusType GetBonusTypeForNextLevel(int part) => Table.GetBonusType(part, GetLevel(part) + 1);

    public static float GetBonusForNextLevel(int part) => GetBonus(part, GetLevel(part) + 1);

    /// <summary>True for each part in the table, even if none of its milestones is bought.</summary>
    public static bool BasicUpgradeSkillIsBought(int part) => ownedSkills.ContainsKey(part);

    public static bool BasicUpgradeSkillIsBought(int part, int milestone) => GetLevel(part) >= milestone;

    /// <summary>The sum of one kind of bonus over the part's bought milestones.</summary>
    public static float GetAllBonus(BasicUpgradeSkillBonusType kind, int part)
    {
        float sum = 0f;
        int owned = GetLevel(part);
        for (int milestone = 1; milestone <= owned; milestone++)
        {
            if (Table.GetBonusType(part, milestone) == kind)
                sum += Table.GetBonus(part, milestone);
        }
        return sum;
    }

    /// <summary>The sum of one kind of bonus over the bought milestones of all parts.</summary>
    public static float GetAllBonus(BasicUpgradeSkillBonusType kind)
    {
        float sum = 0f;
        for (int part = 0; part < Table.GetSkillsCount(); part++)
            sum += GetAllBonus(kind, part);
        return sum;
    }

    /// <summary>Whether there is a next milestone that the player can pay for.</summary>
    public static bool CanBuyBasicUpgradeSkill(int part) =>
        GetBonusTypeForNextLevel(part) != BasicUpgradeSkillBonusType.None
        && UpgradePrice.Affordable(GetCost(part), PlayerAmountController.Instance.SoftAmount);

    /// <summary>Buys the next milestone, if the player can pay for it. The caller must check that the part's level allows it.</summary>
    public static bool BuyBasicUpgradeSkill(int part)
    {
        if (!CanBuyBasicUpgradeSkill(part))
            return false;
        DailyChallengeController.AddProgress(ChallengeType.part_milestone, 1);
        UpgradePrice.Pay(GetCost(part));
        SetLevel(part, GetLevel(part) + 1);
        onSkillChanged?.Invoke();
        return true;
    }

    public static void AscendReset()
    {
        foreach (BasicUpgradeType type in Enum.GetValues<BasicUpgradeType>())
            SetLevel((int)type, 0);
        onSkillChanged?.Invoke();
    }

    private static void SetLevel(int part, int count)
    {
        ownedSkills[part] = count;
        PlayerPrefsController.SetInt(Key(part), count);
    }

    private static string Key(int part) => SavedCount + (BasicUpgradeType)part;
}
