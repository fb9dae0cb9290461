using System;
using static BasicUpgradeSkillBonusType;

namespace Balance;

/// <summary>One row of a part's milestone list.</summary>
public readonly record struct Milestone(int Level, double Price, double Bonus, BasicUpgradeSkillBonusType Kind)
{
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

    /// <summary>The part's strength is multiplied by 1 plus the sum of these bonuses, so 1, 2, 4, 8 ... doubles it each time.</summary>
    private static double Doubling(string letters, int index) =>
        Math.Pow(2, letters.AsSpan(0, index).Count('P'));
}
