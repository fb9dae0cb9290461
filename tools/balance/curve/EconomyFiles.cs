/*
 * Turns an Economy into three tables of tab-separated text and stores them below an assets folder.
 * Texts builds the tables in memory, and Write puts each into its file. The figures come from the
 * formulas in Economy and from Milestone.Of; here they are only summed up, ordered and formatted.
 * Each table's header and rows are built by separate statements, so a change of columns must be
 * made in both.
 */
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Text;

namespace Balance;

/// <summary>The texts of the data files that make up the economy, by their path below the assets folder.</summary>
public static class EconomyFiles
{
    /// <summary>
    /// Program also uses this path to read the stages back before and after writing.
    /// </summary>
    public const string Stages = "ScriptableObjects/StagesSO.tsv";
    public const string Parts = "ScriptableObjects/BasicUpgradeDataSO.tsv";
    public const string Milestones = "tables/basic_upgrades_skills.tsv";

    public static IReadOnlyDictionary<string, string> Texts(Economy economy) => new Dictionary<string, string>
    {
        [Stages] = StagesText(economy),
        [Parts] = PartsText(economy),
        [Milestones] = MilestonesText(economy),
    };

    /// <summary>
    /// All texts are complete before the first file is touched, so an exception in a formula, such
    /// as for an unknown milestone letter, leaves the old files as they were.
    /// </summary>
    public static void Write(Economy economy, string assets)
    {
        foreach (var (path, text) in Texts(economy))
        {
            string file = Path.Combine(assets, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
    }

    /// <summary>One line for each opponent; the boss is the last in its stage.</summary>
    private static string StagesText(Economy economy)
    {
        var text = new StringBuilder("stage\tnumber\ttype\tgearScore\trewardSoft\ttimeLimit\n");
        for (int stage = 1; stage <= economy.Stages; stage++)
        {
            for (int number = 1; number <= Economy.OpponentsInStage; number++)
            {
                bool boss = number == Economy.OpponentsInStage;
                // For the boss of stage 1, with the default numbers, the rise is 1 + 0.02 * 19 =
                // 1.38. That gives strength 7.5 * 1.38 * 8 = 82.8, reward 40 * 1.38 * 3 = 165.6,
                // rounded to 166, and 30 seconds. Normal opponents get 0 as their time.
                Line(text, stage, number, boss ? "Boss" : "Normal",
                    economy.Strength(stage, number), economy.Reward(stage, number), boss ? economy.TimeLimit(stage) : 0);
            }
        }
        return text.ToString();
    }

    /// <summary>One line for each level, with the total price and power of each part up to this level.</summary>
    private static string PartsText(Economy economy)
    {
        var text = new StringBuilder("level");
        foreach (var part in economy.Parts)
            text.Append($"\t{part.Type}.totalCost\t{part.Type}.gearScore");
        text.Append('\n');

        // Running totals, one for each part, which carry over from level to level.
        var costs = new double[economy.Parts.Count];
        for (int level = 1; level <= economy.PartLevels; level++)
        {
            text.Append(level);
            for (int part = 0; part < costs.Length; part++)
            {
                // The steering wheel's first two levels cost 50 and 54 (53.75 rounded), so the row
                // of level 2 holds 104. Its power is simply 2 * 0.25 = 0.5, as every level gives
                // the same. The sum keeps full precision; only its text is shortened.
                costs[part] += economy.LevelPrice(part, level);
                text.Append('\t').Append(Text(costs[part])).Append('\t').Append(Text(economy.LevelPower(part) * level));
            }
            text.Append('\n');
        }
        return text.ToString();
    }

    /// <summary>One line for each milestone number: the level at which it is due, then price, bonus and kind for each part.</summary>
    private static string MilestonesText(Economy economy)
    {
        var text = new StringBuilder();
        // The names of the parts stand in a line of their own, above the line with the column
        // titles.
        text.AppendJoin('\t', Names(economy)).Append('\n');
        text.Append("milestone\treqLevel");
        foreach (string name in Names(economy))
            text.Append($"\t{name}.cost\t{name}.bonus\t{name}.type");
        text.Append('\n');

        for (int index = 0; index < economy.MilestoneLevels.Count; index++)
        {
            // Milestones are numbered from 1 in the table, but from 0 in MilestoneLevels and in
            // each part's letters.
            text.Append(index + 1).Append('\t').Append(economy.MilestoneLevels[index]);
            for (int part = 0; part < economy.Parts.Count; part++)
            {
                // Every part needs a letter for each milestone level, or this throws. The steering
                // wheel's first milestone is due at level 10, which costs 96, so its price is 960
                // and its bonus 1.
                var milestone = Milestone.Of(economy, part, index);
                text.Append('\t').Append(Text(milestone.Price)).Append('\t').Append(Text(milestone.Bonus)).Append('\t').Append(MilestoneKind.Of(milestone.Kind).InTable);
            }
            text.Append('\n');
        }
        return text.ToString();
    }

    private static IEnumerable<string> Names(Economy economy)
    {
        foreach (var part in economy.Parts)
            yield return part.Type.ToString();
    }

    /// <summary>
    /// The order of the fields must match the header in StagesText.
    /// </summary>
    private static void Line(StringBuilder text, int stage, int number, string type, double strength, double reward, double seconds) =>
        text.Append(stage).Append('\t').Append(number).Append('\t').Append(type).Append('\t')
            .Append(Text(strength)).Append('\t').Append(Text(reward)).Append('\t').Append(Text(seconds)).Append('\n');

    /// <summary>Seven digits, as amounts are saved.</summary>
    private static string Text(double value) => value.ToString("G7", CultureInfo.InvariantCulture);
}
