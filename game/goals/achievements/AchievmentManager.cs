using System;
using System.Globalization;

/// <summary>How many steps of each achievement the player has claimed. Each step makes the car a little stronger for good.</summary>
public sealed class AchievmentManager
{
    private const int LevelsOfKind = 10;

    private static AchievmentManager? instance;

    private Saved<int>[] collectedAchievments = [];

    /// <summary>Raised after every claimed step.</summary>
    public static event Action? onAchievementsChanged;

    public static AchievmentManager Instance => instance ??= new AchievmentManager();

    public void Init()
    {
        collectedAchievments = new Saved<int>[AchievmentsContainer.Instance.GetAchievmentsCount()];
        for (int i = 0; i < collectedAchievments.Length; i++)
            collectedAchievments[i] = new Saved<int>("Achievment" + i.ToString(CultureInfo.InvariantCulture), 0);
    }

    /// <summary>Claims the next step and gives the player its reward. The caller must check that the step is earned.</summary>
    public void UpgradeAchievment(int id)
    {
        int level = GetLevel(id);
        if (!Has(id) || level >= AchievmentsContainer.Instance.GetMaxLevel(id))
            return;
        PlayerAmountController.Instance.PremiumAmount += GetReward(id);
        collectedAchievments[id].Value = level + 1;
        onAchievementsChanged?.Invoke();
    }

    /// <summary>How many steps of this kind are claimed. It is also the index of the next step.</summary>
    public int GetLevel(int id) => Has(id) ? collectedAchievments[id].Value : 0;

    public BigNumber GetReward(int id) => AchievmentsContainer.Instance.GetReward(id, GetLevel(id));

    public string GetDescription(int id) => AchievmentsContainer.Instance.GetDescription(id, GetLevel(id));

    /// <summary>The value that the next step needs; 0 if all are claimed.</summary>
    public BigNumber GetAmountReq(int id) => AchievmentsContainer.Instance.GetAmountReq(id, GetLevel(id));

    public BigNumber GetAmountReq(AchievmentType ID) => GetAmountReq((int)ID);

    public BigNumber GetAmountReqForDesc(int id) => AchievmentsContainer.Instance.GetAmountReqForDesc(id, GetLevel(id));

    public int GetLevelsSum()
    {
        int sum = 0;
        foreach (Saved<int> level in collectedAchievments)
            sum += level.Value;
        return sum;
    }

    public int GetMaxLevelSum() => LevelsOfKind * collectedAchievments.Length;

    private bool Has(int id) => id >= 0 && id < collectedAchievments.Length;
}
