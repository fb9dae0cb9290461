using System;
using System.Collections.Generic;

/// <summary>One level of a skill.</summary>
/// <param name="cost">What reaching this level costs; 0 for a level that can't be bought.</param>
/// <param name="duration">In seconds, without bonuses.</param>
/// <param name="cooldown">In seconds, without bonuses.</param>
public readonly record struct SkillLevelData(BigNumber cost, float bonus, float duration, float cooldown);

/// <summary>The levels of one skill.</summary>
public sealed class SkillData
{
    public List<SkillLevelData> skillData = [];

    /// <summary>The highest level that can be bought. Cards can raise a skill above it.</summary>
    public int maxLevel;

    public SkillLevelData GetLevel(int index) => index >= 0 && index < skillData.Count ? skillData[index] : default;
}

/// <summary>The table of the race skills: prices, bonuses and times, a row for each level.</summary>
public sealed class SkillsDataContainer : ContentContainer
{
    private const int FirstCell = 2;
    private const int CellsOfSkill = 4;

    private static SkillsDataContainer? instance;

    public SkillData[] skills = [];

    private SkillsDataContainer()
    {
        contentName = "skills_parameters";
        titleLines = 2;
    }

    public static SkillsDataContainer Instance => Loaded(instance ??= new SkillsDataContainer());

    public int GetSkillsCount() => skills.Length;

    /// <summary>The highest level that can be bought. It is taken from the first skill, because it is the same for all.</summary>
    public int GetMaxUpgradeLv() => skills.Length > 0 ? skills[0].maxLevel : 0;

    public SkillData[] GetData() => skills;

    /// <summary>Index 0 is level 1. A skill or level that doesn't exist gives the default value.</summary>
    public SkillLevelData GetLevel(int skillId, int index) => skillId >= 0 && skillId < skills.Length ? skills[skillId].GetLevel(index) : default;

    public BigNumber GetSkillCost(int skillId, int upgradelv) => GetLevel(skillId, upgradelv).cost;

    public float GetSkillDuration(int skillId, int upgradelv) => GetLevel(skillId, upgradelv).duration;

    public float GetSkillCooldown(int skillId, int upgradelv) => GetLevel(skillId, upgradelv).cooldown;

    public float GetSkillBonus(int skillId, int upgradelv) => GetLevel(skillId, upgradelv).bonus;

    /// <summary>Reads the levels of all skills.</summary>
    /// <param name="count">The names of the skills, from the table's first line. Skills that the game doesn't have are left out.</param>
    /// <param name="lines">All lines of the table.</param>
    protected override void LoadContent(string[] count, string[] lines)
    {
        skills = new SkillData[Math.Min(count.Length, Enum.GetValues<SkillID>().Length)];
        for (int i = 0; i < skills.Length; i++)
            skills[i] = new SkillData();
        base.LoadContent(count, lines);
    }

    protected override void ReadRow(Cells row)
    {
        var levels = new SkillLevelData[skills.Length];
        for (int i = 0; i < levels.Length; i++)
        {
            int cell = FirstCell + (i * CellsOfSkill);
            levels[i] = new SkillLevelData(row.Big(cell), row.Float(cell + 1), row.Float(cell + 2), row.Float(cell + 3));
        }
        for (int i = 0; i < levels.Length; i++)
        {
            skills[i].skillData.Add(levels[i]);
            if (row.Has(FirstCell + (i * CellsOfSkill)))
                skills[i].maxLevel++;
        }
    }
}
