using System;
using System.Globalization;
using Quorvi.Localization;

/// <summary>The names of crew members, and the texts of their bonuses.</summary>
internal static class CrewTexts
{
    /// <summary>An icon for the bonus of each kind of member, from kind 1 on.</summary>
    internal static readonly string[] BonusIcons =
    [
        "gas-can", "gas-can", "steering-wheel", "steering-wheel", "drop-half", "drop-half", "fire", "fire", "hand-coins", "hand-coins",
        "coins", "truck", "skull", "car-profile", "tag", "target", "hourglass", "trend-up", "timer", "gauge", "gauge", "moon-stars", "fire",
    ];

    public static string Icon(int id) => BonusIcons[id - 1];

    public static string NameId(int id) => Id("ascend_upgrade_title_", id);

    public static string DescriptionId(int id) => Id("ascend_popup_description_", id);

    /// <summary>The name of what a member improves. If that is a skill, it contains the skill's name.</summary>
    public static string Title(int id) =>
        LocalizationManager.GetText(Id("ascend_upgrade_bonus1_title_", id), id <= 10 ? [LocalizationManager.GetText(SkillTexts.TitleId((id - 1) / 2))] : []);

    /// <param name="exact">Whether the bonus for cash while away keeps its decimals. All other bonuses ignore it.</param>
    public static string Bonus(int id, float value, bool exact = false) =>
        LocalizationManager.GetText(Id("ascend_upgrade_bonus1_number_", id), Value((AscendType)id, value, exact));

    /// <summary>From 100,000 percent on, the number has the short form of all large amounts.</summary>
    public static string Cash(float share) => PercentText.Of("+" + (share < 1000f ? Whole(share) : new BigNumber(share * 100.0).GetAmount()));

    public static string Level(int id)
    {
        int level = AscendManager.GetAscendUpgradeLv(id);
        int card = CardManager.Instance.GetLevel(CardType.Epic, id);
        return LocalizationManager.GetText("ascend_level", NumberText.Of(level + card));
    }

    private static string Value(AscendType type, float value, bool exact) => type switch
    {
        AscendType.CritChance or AscendType.FasterGearChange => PercentText.Of("+" + SkillTexts.Number(value * 100f)),
        AscendType.BonusWhenIdle when exact => PercentText.Of("+" + SkillTexts.Number(value * 100f)),
        AscendType.SoftForOpponent or AscendType.SoftForBoss or AscendType.MoreAscendResource or AscendType.BonusWhenIdle => PercentText.Of("+" + Whole(value)),
        AscendType.LessUpgradeCost => PercentText.Of("−" + SkillTexts.Number(value * 100f)),
        AscendType.SoftForOpponentMultiplier => PercentText.Of(SkillTexts.Number(value * 100f)),
        // These two bonuses make a loss smaller. Show by how many percent.
        AscendType.SlowerCritNitroLoss => PercentText.Of("−" + SkillTexts.Number(100f * value / StartParametersContainer.GetInstance().GetCriticalNitroValueLossPerSecondData())),
        AscendType.LongerGearDowngrade => PercentText.Of("−" + SkillTexts.Number(100f * value / StartParametersContainer.GetInstance().GetGearChangeDownPerSecondData())),
        _ when value > 0f => "+" + SkillTexts.Number(value),
        _ => SkillTexts.Number(value).Replace('-', '−'),
    };

    private static string Whole(float share) => NumberText.Of(MathF.Round(share * 100f));

    private static string Id(string text, int id) => text + id.ToString(CultureInfo.InvariantCulture);
}
