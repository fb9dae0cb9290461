using System;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>How cards are shown everywhere: their pictures, names, and bonuses as texts.</summary>
public static class CardLook
{
    /// <summary>The text of a bonus that the card doesn't have yet.</summary>
    private const string None = "0";

    public static Picture PictureOf(CardType type, int id) => type switch
    {
        CardType.Epic => SpriteHolder.instance.GetAscendIcon(id),
        CardType.Legendary => SpriteHolder.instance.GetSkillIcon(id),
        CardType.Mythic => SpriteHolder.instance.GetMythicCardIcon(id),
        _ => SpriteHolder.instance.GetBasicUpgradeIcon(id),
    };

    public static string NameOf(CardType type, int id) => LocalizationManager.GetText(type switch
    {
        CardType.Epic => "ascend_upgrade_title_" + Number(id),
        CardType.Legendary => "skills_skill_title_" + Number(id + 1),
        CardType.Mythic => "card_mythic_" + Number(id + 1),
        _ => "basicupgrades_upgrade_title_" + Number(id + 1),
    });

    /// <summary>The name of a rarity, such as "Rare".</summary>
    public static string RarityOf(CardType type) => LocalizationManager.GetText("card_rarity_" + Number((int)type));

    /// <summary>A level as a text, such as "Lv 3".</summary>
    public static string Level(int level) => LocalizationManager.GetText("skills_skill_lvl", NumberText.Of(level));

    /// <summary>What a legendary or mythic card does, in a sentence.</summary>
    public static string DescriptionOf(CardType type, int id) =>
        LocalizationManager.GetText((type == CardType.Mythic ? "mythic_desc_" : "skills_skill_popup_description_") + Number(id + 1));

    /// <summary>What the bonus of a card is about, in a word or two.</summary>
    public static string BonusName(CardType type, int id) => LocalizationManager.GetText(type switch
    {
        CardType.Normal => "cards_albummenu_performance_text",
        CardType.Rare => "cards_albummenu_lesscost_text",
        CardType.Mythic => $"mythic_bonus_short_{Number(id)}",
        _ => "cards_albummenu_bonuslevel_text",
    });

    /// <summary>The bonus that a card gives now, with its sign. Rare cards have a minus, because they make parts cheaper.</summary>
    public static string Bonus(CardInformations card) => Bonuses(card).Now;

    /// <summary>The bonus at the next level; "" if there is none.</summary>
    public static string NextBonus(CardInformations card) =>
        CardManager.Instance.GetNeededCardsForNextLevel(card.type, card.index) > 0 ? Bonuses(card).Next : "";

    /// <summary>A number as it is written in text ids.</summary>
    internal static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>The bonuses now and at the next level. If they would look the same, both get one more decimal.</summary>
    private static (string Now, string Next) Bonuses(CardInformations card)
    {
        float now = CardManager.Instance.GetBonus(card.type, card.index);
        float next = CardManager.Instance.GetBonusOnNextLevel(card.type, card.index);
        (string Now, string Next) texts = (Bonus(card, now, 0), Bonus(card, next, 0));
        return texts.Now != texts.Next ? texts : (Bonus(card, now, 1), Bonus(card, next, 1));
    }

    private static string Bonus(CardInformations card, float bonus, int decimals) => card.type switch
    {
        CardType.Rare => bonus > 0f ? "\u2212" + Percent(bonus, decimals) : Percent(0f, decimals),
        CardType.Normal => "+" + Percent(bonus, decimals),
        CardType.Mythic when card.index != (int)MythicBonus.tournament_add_reward => "+" + Percent(bonus, decimals),
        _ => bonus > 0f ? "+" + NumberText.Of(bonus, "0.##") : None,
    };

    /// <summary>From 1,000 percent on, the number has the short form of all large amounts.</summary>
    private static string Percent(float share, int decimals)
    {
        double percent = Math.Round(share * 100.0, share < 0.1f ? 1 : decimals);
        return PercentText.Of(percent < 1000.0 ? NumberText.Of(percent, "0.#") : new BigNumber(percent).GetAmount());
    }
}
