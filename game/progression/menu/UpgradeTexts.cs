using System.Globalization;

/// <summary>How parts and milestones are named.</summary>
public static class UpgradeTexts
{
    public static string TitleId(BasicUpgradeType part) =>
        "basicupgrades_upgrade_title_" + ((int)part + 1).ToString(CultureInfo.InvariantCulture);

    /// <summary>The rarity sign and the level of a part's card; "" if the player doesn't have the card.</summary>
    public static string CardLevel(CardType rarity, BasicUpgradeType part)
    {
        int level = CardManager.Instance.GetLevel(rarity, (int)part);
        return level == 0 ? "" : Diamonds(rarity) + NumberText.Of(level);
    }

    /// <summary>The sign of a card's rarity, as on the card itself: one small diamond for a common card, two for a rare card.</summary>
    public static string Diamonds(CardType rarity) => rarity == CardType.Normal ? "<icon=diamond-flat>" : "<icon=diamond-flat><icon=diamond-flat>";

    /// <summary>The id of the text that names a kind of milestone in a row of the upgrades tab.</summary>
    public static string MilestoneId(BasicUpgradeSkillBonusType kind) => "basicupgrades_milestones_name_" + MilestoneKind.Of(kind).Text;

    /// <summary>The id of a milestone's longer name, which the info popup shows; "" if there is no milestone.</summary>
    public static string PopupMilestoneId(BasicUpgradeSkillBonusType kind) =>
        kind == BasicUpgradeSkillBonusType.None ? "" : "basicupgrades_milestones_name_popup_" + MilestoneKind.Of(kind).Text;
}
