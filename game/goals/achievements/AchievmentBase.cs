using Quorvi.Localization;

/// <summary>What an achievement measures, and how far that is from the next step.</summary>
public abstract class AchievmentBase(AchievmentType type)
{
    /// <summary>The value that counts for the achievement, in the unit of the table's amounts.</summary>
    protected abstract BigNumber Have { get; }

    private BigNumber Need => AchievmentManager.Instance.GetAmountReq(type);

    public bool CanUpgrade() => IsReached(Need);

    /// <summary>The diamonds of all steps that are earned but not claimed.</summary>
    public BigNumber Waiting()
    {
        BigNumber sum = 0;
        int id = (int)type;
        for (int level = AchievmentManager.Instance.GetLevel(id); IsReached(AchievmentsContainer.Instance.GetAmountReq(id, level)); level++)
            sum += AchievmentsContainer.Instance.GetReward(id, level);
        return sum;
    }

    /// <summary>Whether the player has earned a step that isn't reported to the outside game services yet.</summary>
    public bool CanUpgradeExternal() => IsReached(ExternalAchievementsManager.Instance.GetAmountReq(type));

    /// <summary>0 to 1, or more if the step is exceeded. 1 if every step is claimed.</summary>
    public float GetProgress()
    {
        Measure();
        return Need > 0 ? (float)(Have / Need) : 1f;
    }

    public string GetProgressText() =>
        Have >= Need ? LocalizationManager.GetText("achievments_progresbar_completed") : Have.GetAmount() + " / " + Need.GetAmount();

    /// <summary>Updates the best value, for achievements whose current value can fall.</summary>
    protected virtual void Measure()
    {
    }

    private bool IsReached(BigNumber need) => need > 0 && Have >= need;
}
