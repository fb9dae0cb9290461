using System.Globalization;

/// <summary>How parts and milestones are named and their numbers written.</summary>
public static class UpgradeTexts
{
    public static string TitleId(BasicUpgradeType part) =>
        "basicupgrades_upgrade_title_" + ((int)part + 1).ToString(CultureInfo.InvariantCulture);

    /// <summary>The name of a kind of milestone in a row.</summary>
    public static string MilestoneId(BasicUpgradeSkillBonusType kind) => "basicupgrades_milestones_name_" + Ordinal(kind);

    /// <summary>Its name in the info popup, where there is room for more words; none for no kind.</summary>
    public static string PopupMilestoneId(BasicUpgradeSkillBonusType kind) =>
        kind == BasicUpgradeSkillBonusType.None ? "" : "basicupgrades_milestones_name_popup_" + Ordinal(kind);

    /// <summary>A milestone's gain in percent, but for critical nitro, which counts in points.</summary>
    public static string Bonus(BasicUpgradeSkillBonusType kind, float bonus) => kind switch
    {
        BasicUpgradeSkillBonusType.CriticalNitroBonus => "+" + Number(bonus),
        BasicUpgradeSkillBonusType.CriticalNitroChance => "+" + Number(bonus) + "%",
        _ => "+" + Number(bonus * 100f) + "%",
    };

    public static string Number(float value) => value.ToString("G7", CultureInfo.CurrentCulture);

    private static string Ordinal(BasicUpgradeSkillBonusType kind) => kind switch
    {
        BasicUpgradeSkillBonusType.AllPerformance => "2",
        BasicUpgradeSkillBonusType.GoldDropped => "3",
        BasicUpgradeSkillBonusType.CriticalNitroChance => "4",
        BasicUpgradeSkillBonusType.CriticalNitroBonus => "5",
        _ => "1",
    };
}
