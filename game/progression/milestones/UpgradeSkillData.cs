using System;
using System.Collections.Generic;
using System.Globalization;

/// <summary>The milestones of one part, in the order in which they are bought.</summary>
public sealed class UpgradeSkillData
{
    private const int FirstLine = 2;

    public List<BasicUpgradeSkillData> skills = [];

    /// <summary>Reads the columns of one part; all parts share the column of required levels.</summary>
    public void Load(int part, string[] lines)
    {
        skills.Clear();
        for (int i = FirstLine; i < lines.Length; i++)
        {
            string[] cells = lines[i].Split('\t', StringSplitOptions.RemoveEmptyEntries);
            int column = 3 * part + 2;
            skills.Add(new BasicUpgradeSkillData(
                int.Parse(cells[1], CultureInfo.InvariantCulture),
                new BigNumber(cells[column]),
                float.Parse(cells[column + 1], CultureInfo.InvariantCulture),
                MilestoneKind.Of(cells[column + 2]).Type));
        }
    }

    public BigNumber GetCost(int index) => Holds(index) ? skills[index].cost : 0;

    public float GetBonus(int index) => Holds(index) ? skills[index].bonus : 0f;

    public int GetReqLevel(int index) => Holds(index) ? skills[index].reqLevel : 0;

    public BasicUpgradeSkillBonusType GetBonusType(int index) =>
        Holds(index) ? skills[index].type : BasicUpgradeSkillBonusType.None;

    private bool Holds(int index) => index >= 0 && index < skills.Count;
}
