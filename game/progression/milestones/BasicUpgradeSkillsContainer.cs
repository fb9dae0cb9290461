using System.Collections.Generic;

/// <summary>The table of milestones, with one list for each part. Milestones are numbered from 1.</summary>
public sealed class BasicUpgradeSkillsContainer : ContentContainer
{
    private static readonly UpgradeSkillData none = new();

    private static BasicUpgradeSkillsContainer? instance;

    public List<UpgradeSkillData> skills = [];

    private BasicUpgradeSkillsContainer()
    {
        contentName = "basic_upgrades_skills";
        titleLines = 2;
    }

    public static BasicUpgradeSkillsContainer Instance => Loaded(instance ??= new BasicUpgradeSkillsContainer());

    public int GetSkillsCount() => skills.Count;

    /// <summary>A part that the table doesn't know has no milestones.</summary>
    public UpgradeSkillData GetSkill(int part) => part < skills.Count ? skills[part] : none;

    public BigNumber GetCost(int part, int milestone) => GetSkill(part).GetCost(milestone - 1);

    public float GetBonus(int part, int milestone) => GetSkill(part).GetBonus(milestone - 1);

    public int GetReqLevel(int part, int milestone) => GetSkill(part).GetReqLevel(milestone - 1);

    public BasicUpgradeSkillBonusType GetBonusType(int part, int milestone) => GetSkill(part).GetBonusType(milestone - 1);

    /// <summary>The first line names the parts.</summary>
    protected override void LoadContent(string[] count, string[] lines)
    {
        foreach (string _ in count)
            skills.Add(new UpgradeSkillData());
        base.LoadContent(count, lines);
    }

    /// <summary>One milestone of every part: all share the column of required levels.</summary>
    protected override void ReadRow(Cells row)
    {
        var milestones = new BasicUpgradeSkillData[skills.Count];
        for (int part = 0; part < milestones.Length; part++)
        {
            int column = 3 * part + 2;
            milestones[part] = new BasicUpgradeSkillData(row.Int(1), row.Big(column), row.Float(column + 1), MilestoneKind.Of(row.Text(column + 2)).Type);
        }
        for (int part = 0; part < milestones.Length; part++)
            skills[part].skills.Add(milestones[part]);
    }
}
