using System;
using static BasicUpgradeSkillBonusType;

/// <summary>How a kind of milestone is written in the table and shown to the player.</summary>
/// <remarks>
/// A new kind needs a value of <see cref="BasicUpgradeSkillBonusType"/>, a row here, two texts in each language, and a call of
/// <see cref="BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType)"/> in the rule that it improves.
/// </remarks>
/// <param name="InTable">Its name in the table of milestones.</param>
/// <param name="Text">The end of its text ids.</param>
/// <param name="IsShare">Shares are shown in percent.</param>
public sealed record MilestoneKind(BasicUpgradeSkillBonusType Type, string InTable, string Text, string Icon, float Factor = 100f, bool IsShare = true)
{
    private static readonly MilestoneKind[] all =
    [
        new(Performance, "Performance", "1", "speedometer"),
        new(AllPerformance, "All Performance", "2", "stack"),
        new(GoldDropped, "Gold Dropped", "3", "coins"),
        new(CriticalNitroChance, "Critical Nitro Chance", "4", "target", Factor: 1f),
        new(CriticalNitroBonus, "Critical Nitro Bonus", "5", "fire", Factor: 1f, IsShare: false),
    ];

    public static MilestoneKind[] All => all;

    /// <summary>The row of a kind, or the first row for None.</summary>
    public static MilestoneKind Of(BasicUpgradeSkillBonusType type) => Array.Find(all, kind => kind.Type == type) ?? all[0];

    /// <summary>The kind of that name in the table; an unknown name counts as Performance.</summary>
    public static MilestoneKind Of(string inTable) => Array.Find(all, kind => kind.InTable == inTable) ?? all[0];

    /// <summary>A bonus as the player reads it: +10%.</summary>
    public string Write(float bonus)
    {
        string number = "+" + NumberText.Of(bonus * Factor, "G7");
        return IsShare ? PercentText.Of(number) : number;
    }
}
