/*
 * Compares the names in AscendType with the tables, texts and icons that belong to them. A crew
 * member is known by position: the name at index i has number i + 1, and that number ends the ids
 * of his texts and portrait and picks his Epic card. Check reports what is missing and leaves the
 * bonus icons to CheckIcons.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Engine;

namespace Check;

/// <summary>Checks that each crew member has levels, texts, a portrait and a card.</summary>
internal static class CrewRules
{
    private const string Levels = "ascend_upgrades_parameters";

    private static readonly string[] texts = ["ascend_upgrade_title_", "ascend_popup_description_", "ascend_upgrade_bonus1_title_", "ascend_upgrade_bonus1_number_"];

    public static void Check(Repository files, List<Table> tables, List<string> problems)
    {
        // GetNames sorts by the enum's values, so changing a value can give crew members other
        // numbers.
        string[] kinds = Enum.GetNames<AscendType>();
        (string place, string[] named) = tables.Find(static table => table.Name == Levels)?.Heading ?? ($"assets/tables/{Levels}.tsv", []);
        for (int i = 0; i < Math.Max(kinds.Length, named.Length); i++)
        {
            string? kind = kinds.ElementAtOrDefault(i);
            if (named.ElementAtOrDefault(i) == kind)
                continue;
            // Only the first difference is reported, because one missing column shifts all that
            // follow. With A, B, C in the enum and A, C in the table, member 2 is C here and B
            // there. A missing table has no headings, so member 1 is reported as missing.
            problems.Add($"{place}: crew member {i + 1} is {named.ElementAtOrDefault(i) ?? "missing"} here and {kind ?? "missing"} in AscendType");
            break;
        }
        CheckIcons(kinds, CrewTexts.BonusIcons, problems);
        string[] cards = [.. tables.Column("card_id", "rarity").Zip(tables.Column("card_id", "number")).Where(static card => card.First.Text == "Epic").Select(static card => card.Second.Text)];
        for (int i = 0; i < kinds.Length; i++)
        {
            string number = (i + 1).ToString(CultureInfo.InvariantCulture);
            foreach (string text in texts)
            {
                if (!files.TextIds.Contains(text + number))
                    problems.Add($"AscendType.{kinds[i]}: {Language.Missing(text + number)}");
            }
            if (!Icons.Has("crew-" + number))
                problems.Add($"AscendType.{kinds[i]}: his portrait crew-{number} is not in assets/icons");
            // Numbers are compared as text, so a card written as 01 wouldn't count as card 1.
            if (!cards.Contains(number))
                problems.Add($"AscendType.{kinds[i]}: assets/tables/card_id.tsv has no Epic card {number} for him");
        }
    }

    /// <summary>Checks that each crew member's bonus has an icon.</summary>
    internal static void CheckIcons(string[] kinds, string[] icons, List<string> problems)
    {
        for (int i = 0; i < kinds.Length; i++)
        {
            // The length is tested first, so a list of icons that is too short gives a problem for
            // each member beyond its end instead of an exception.
            if (i >= icons.Length || !Icons.Has(icons[i]))
                problems.Add($"AscendType.{kinds[i]}: game/progression/crew/menu/CrewTexts.cs has no icon for his bonus");
        }
    }
}
