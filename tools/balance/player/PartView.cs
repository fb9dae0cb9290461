using static BasicUpgradeSkillBonusType;

namespace Balance;

/// <summary>A part as the upgrades tab shows it. Gains are shares of the present strength or income.</summary>
public readonly struct PartView
{
    private readonly BasicUpgradeParameter current;
    private readonly int milestones;
    private readonly double strength;
    private readonly double own;
    private readonly double all;

    public PartView(BasicUpgradeType type, double strength)
    {
        this.strength = strength;
        current = BasicUpgradeParametersDataController.GetBasicUpgradeParameter(type);
        milestones = BasicUpgradeSkillsManager.GetLevel((int)type);
        own = 1 + BasicUpgradeSkillsManager.GetAllBonus(Performance, (int)type);
        all = 1 + BasicUpgradeSkillsManager.GetAllBonus(AllPerformance);
    }

    public int Level => current.lv;

    public bool MilestoneDue => UpgradeOffer.IsMilestoneDue(current.basicUpgradeType);

    public bool HasMilestone => Kind != None;

    public double MilestonePrice => BasicUpgradeSkillsManager.GetCost(Part).GetValue();

    private int Part => (int)current.basicUpgradeType;

    private BasicUpgradeSkillBonusType Kind => BasicUpgradeSkillsManager.GetBonusTypeForNextLevel(Part);

    public double PriceTo(int level) => UpgradePrice.Of(current, At(level)).GetValue();

    public double LevelGain(int levels) =>
        (At(current.lv + levels).gearScore - current.gearScore).GetValue() * own * all / strength;

    /// <summary>What the next milestone brings once the part has reached a level.</summary>
    public double MilestoneGain(int level, double nitro)
    {
        double bonus = BasicUpgradeSkillsManager.GetBonusForNextLevel(Part);
        return Kind switch
        {
            Performance => At(level).gearScore.GetValue() * bonus * all / strength,
            AllPerformance => bonus / all,
            GoldDropped => bonus / (1 + BasicUpgradeSkillsManager.GetAllBonus(GoldDropped)),
            _ => nitro,
        };
    }

    /// <summary>The gain for each unit of cash spent on the next milestone and all levels up to it.</summary>
    public double WorthOfNextMilestone(double nitro)
    {
        int level = BasicUpgradeSkillsManager.GetReqLevel(Part);
        return (LevelGain(level - current.lv) + MilestoneGain(level, nitro)) / (PriceTo(level) + MilestonePrice);
    }

    private BasicUpgradeParameter At(int level) =>
        BasicUpgradeParametersManager.GetBasicUpgradeParameterByLv(current.basicUpgradeType, level);
}
