using System;
using static BasicUpgradeSkillBonusType;

namespace Balance;

/// <summary>One row of a part's milestone list.</summary>
public readonly record struct Milestone(int Level, double Price, double Bonus, BasicUpgradeSkillBonusType Kind)
{
    /// <summary>The milestone of a part at a position of the common level list.</summary>
    public static Milestone Of(Economy economy, int part, int index)
    {
        int level = economy.MilestoneLevels[index];
        string letters = economy.Parts[part].Milestones;
        var (kind, bonus) = letters[index] switch
        {
            'P' => (Performance, Doubling(letters, index)),
            'A' => (AllPerformance, 0.1),
            'G' => (GoldDropped, 0.1),
            'C' => (CriticalNitroChance, 0.5),
            'N' => (CriticalNitroBonus, 5),
            var letter => throw new FormatException($"No milestone kind '{letter}' ({economy.Parts[part].Type})"),
        };
        return new Milestone(level, economy.MilestonePrice * economy.LevelPrice(part, level), bonus, kind);
    }

    /// <summary>Bonuses of a kind add up, so 1, 2, 4, 8 ... doubles the part's strength each time.</summary>
    private static double Doubling(string letters, int index) =>
        Math.Pow(2, letters.AsSpan(0, index).Count('P'));
}
