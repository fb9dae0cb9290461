using System;
using System.Globalization;
using Quorvi.Localization;

/// <summary>The ids of the texts about skills, and the texts of their bonuses.</summary>
internal static class SkillTexts
{
    public static string TitleId(int skill) => Id("skills_skill_title_", skill);

    /// <summary>The text that says in a few words what the skill does.</summary>
    public static string BonusId(int skill) => Id("skills_skill_bonus_title_", skill);

    public static string DescriptionId(int skill) => Id("skills_skill_popup_description_", skill);

    /// <summary>The name of what the skill gives, such as power or taps.</summary>
    public static string BoostId(int skill) => Id("skills_skill_popup_boost_title_", skill);

    public static string Bonus(int skill, float value) => (SkillID)skill switch
    {
        SkillID.Skill_1 or SkillID.Skill_5 => PercentText.Of(Number(value * 100f)),
        SkillID.Skill_3 => PercentText.Of("+" + Number(value)),
        SkillID.Skill_2 => LocalizationManager.GetText("skills_taps", Number(value)),
        _ => "+" + Number(value),
    };

    /// <summary>At most two decimals, which hides small rounding errors.</summary>
    public static string Number(float value) => NumberText.Of(MathF.Round(value, 2), "0.##");

    public static string Seconds(float seconds) => LocalizationManager.GetText("time_seconds", NumberText.Of(MathF.Round(seconds, 1), "0.#"));

    private static string Id(string text, int skill) => text + (skill + 1).ToString(CultureInfo.InvariantCulture);
}
