using System.Collections.Generic;

/// <summary>The table of milestones, one list a part. Milestones are numbered from 1.</summary>
public sealed class BasicUpgradeSkillsContainer : ContentContainer
{
    private static readonly UpgradeSkillData none = new();

    private static BasicUpgradeSkillsContainer? instance;

    public List<UpgradeSkillData> skills = [];

    private BasicUpgradeSkillsContainer() => contentName = "basic_upgrades_skills";

    public static BasicUpgradeSkillsContainer Instance => instance ??= new BasicUpgradeSkillsContainer();

    protected override void LoadContent(string[] count, string[] lines)
    {
        skills.Clear();
        for (int part = 0; part < count.Length; part++)
        {
            var milestones = new UpgradeSkillData();
            milestones.Load(part, lines);
            skills.Add(milestones);
        }
    }

    public int GetSkillsCount() => skills.Count;

    /// <summary>A part that the table doesn't know has no milestones.</summary>
    public UpgradeSkillData GetSkill(int part) => part < skills.Count ? skills[part] : none;

    public BigNumber GetCost(int part, int milestone) => GetSkill(part).GetCost(milestone - 1);

    public float GetBonus(int part, int milestone) => GetSkill(part).GetBonus(milestone - 1);

    public int GetReqLevel(int part, int milestone) => GetSkill(part).GetReqLevel(milestone - 1);

    public BasicUpgradeSkillBonusType GetBonusType(int part, int milestone) => GetSkill(part).GetBonusType(milestone - 1);
}
