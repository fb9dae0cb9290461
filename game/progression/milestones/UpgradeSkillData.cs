using System.Collections.Generic;

/// <summary>The milestones of one part, in the order in which they are bought.</summary>
public sealed class UpgradeSkillData
{
    public List<BasicUpgradeSkillData> skills = [];

    public BigNumber GetCost(int index) => Holds(index) ? skills[index].cost : 0;

    public float GetBonus(int index) => Holds(index) ? skills[index].bonus : 0f;

    public int GetReqLevel(int index) => Holds(index) ? skills[index].reqLevel : 0;

    public BasicUpgradeSkillBonusType GetBonusType(int index) =>
        Holds(index) ? skills[index].type : BasicUpgradeSkillBonusType.None;

    private bool Holds(int index) => index >= 0 && index < skills.Count;
}
