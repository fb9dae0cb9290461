using System.Globalization;

/// <summary>How parts and milestones are named.</summary>
public static class UpgradeTexts
{
    public static string TitleId(BasicUpgradeType part) =>
        "basicupgrades_upgrade_title_" + ((int)part + 1).ToString(CultureInfo.InvariantCulture);

    /// <summary>The levels of the part's two cards, one diamond for the common and two for the rare one; nothing while the player has neither.</summary>
    public static string CardLevels(BasicUpgradeType part)
    {
        int normal = CardManager.Instance.GetLevel(CardType.Normal, (int)part);
        int rare = CardManager.Instance.GetLevel(CardType.Rare, (int)part);
        return normal + rare == 0
            ? ""
            : string.Create(CultureInfo.CurrentCulture, $"<icon=diamond-flat>{normal} <icon=diamond-flat><icon=diamond-flat>{rare}");
    }

    /// <summary>The name of a kind of milestone in a row.</summary>
    public static string MilestoneId(BasicUpgradeSkillBonusType kind) => "basicupgrades_milestones_name_" + MilestoneKind.Of(kind).Text;

    /// <summary>Its name in the info popup, where there is room for more words; none for no kind.</summary>
    public static string PopupMilestoneId(BasicUpgradeSkillBonusType kind) =>
        kind == BasicUpgradeSkillBonusType.None ? "" : "basicupgrades_milestones_name_popup_" + MilestoneKind.Of(kind).Text;
}
