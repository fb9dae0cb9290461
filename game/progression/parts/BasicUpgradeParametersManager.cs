/// <summary>Sells part levels and adds up the strength that all parts give.</summary>
public abstract class BasicUpgradeParametersManager : BasicUpgradeParametersDataController
{
    private static BigNumber? totalGearScoreFromUpgrades;

    static BasicUpgradeParametersManager() => PlayerPrefsController.Replaced += static () =>
    {
        Load();
        // Compute the sum again only when it is needed: by then the milestones have been read, too.
        totalGearScoreFromUpgrades = null;
    };

    public static void Init() => Initialize();

    public static int GetUpgradeLv(BasicUpgradeType type) => GetCurrentUpgradeLv(type);

    public static BasicUpgradeParameter GetBasicUpgradeParameterByLv(BasicUpgradeType type, int level) =>
        GetBasicUpgradeParameter(type, level);

    public static void SetUpgradeLv(BasicUpgradeType type, int level)
    {
        SetCurrentUpgradeLv(type, level);
        TaskTutorialController.instance?.SetTaskProgress(TaskProgressType.UpgradeCarPart);
    }

    /// <summary>Buys the levels up to the given one, if the player can pay for them.</summary>
    /// <returns>How many levels were bought.</returns>
    public static int BuyUpgrade(BasicUpgradeParameter toBuy)
    {
        BasicUpgradeParameter current = GetBasicUpgradeParameter(toBuy.basicUpgradeType);
        BigNumber price = UpgradePrice.Of(current, toBuy);
        int bought = 0;
        if (UpgradePrice.Affordable(price, PlayerAmountController.Instance.SoftAmount))
        {
            UpgradePrice.Pay(price);
            SetUpgradeLv(toBuy.basicUpgradeType, toBuy.lv);
            bought = toBuy.lv - current.lv;
        }
        UpdateTotalGearScoreFromUpgrades();
        return bought;
    }

    public static BigNumber GetTotalGearScoreFromUpgrades()
    {
        if (totalGearScoreFromUpgrades == null)
            UpdateTotalGearScoreFromUpgrades();
        return totalGearScoreFromUpgrades!.Value;
    }

    public static void UpdateTotalGearScoreFromUpgrades()
    {
        float all = 1f + BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.AllPerformance);
        BigNumber sum = 0;
        foreach (BasicUpgradeType type in types)
        {
            float card = 1f + CardManager.Instance.GetBonus(CardType.Normal, (int)type);
            float own = 1f + BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.Performance, (int)type);
            sum += GetBasicUpgradeParameter(type).gearScore * (card * own * all);
        }
        totalGearScoreFromUpgrades = sum;
        PlayerGearScoreController.SetGearScoreDirty();
    }

    /// <summary>Takes all parts back to level 0, as each ascend does.</summary>
    public static void ResetBasicUpgradeParameters()
    {
        foreach (BasicUpgradeType type in types)
            SetCurrentUpgradeLv(type, 0);
        UpdateTotalGearScoreFromUpgrades();
    }
}
