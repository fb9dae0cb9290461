/*
 * Shows the details of one skill in a popup that all rows of the skills tab share. Build lays out
 * the empty popup once. A row then calls Init, which fills in every text and the icon for its
 * skill, and after that Show, which only opens the window. Nothing here follows later changes, so
 * Init has to run again before each opening.
 */
using Engine;
using Quorvi.Localization;

/// <summary>All about one skill: its level, bonus, duration, cooldown and card.</summary>
public sealed class SkillInfoPane : Popup
{
    public IconTile icon = null!;
    public TMProLocalizedLabel skillName = null!;
    public TMProLocalizedLabel description = null!;
    public Label levelValue = null!;
    public FactRow bonus = null!;
    public FactRow duration = null!;
    public FactRow cooldown = null!;
    public FactRow card = null!;

    protected override WindowHolds Holds => WindowHolds.Popup | WindowHolds.Padlocks;

    public static SkillInfoPane Build(Transform parent)
    {
        var popup = Make<SkillInfoPane>(parent, "", 440f, 396f);
        Transform inside = popup.frame.Frame.Transform;
        popup.skillName = popup.frame.Title.Localize("");
        popup.icon = IconTile.Create(inside, "skill-fuel").At(22f, 46f, 72f, 72f);
        popup.levelValue = Texts.Add(inside, "", Look.Section).At(110f, 46f, 300f, 26f);
        popup.description = Texts.Add(inside, "", Look.Body, Palette.Text2, Align.TopLeft).At(110f, 74f, 308f, 50f).Wrapped().Localize("");
        popup.bonus = FactRow.Create(inside, "star", 140f);
        popup.duration = FactRow.Create(inside, "timer", 182f);
        popup.cooldown = FactRow.Create(inside, "hourglass", 224f);
        popup.card = FactRow.Create(inside, "cards", 266f);
        popup.AddButton("SkillInfoOk", "popup_ok", popup.Close);
        return popup;
    }

    public void Show() => Open();

    public void Init(int skillId)
    {
        // This level includes the levels from the card, so it can be higher than what the player
        // bought.
        int level = SkillsManager.GetSkillLv(skillId);
        SkillBase skill = GameController.Instance.skills[skillId];
        skillName.Refresh(SkillTexts.TitleId(skillId));
        description.Refresh(SkillTexts.DescriptionId(skillId));
        icon.SetIcon(SpriteHolder.instance.GetSkillIcon(skillId));
        icon.Color = SkillsWiring.ColorOf(skillId);
        levelValue.Text = LocalizationManager.GetText("basicupgrades_upgrade_lvl", NumberText.Of(level));
        // A bonus of 0 means that the table has no row for the next level. At level 3 the current
        // bonus comes from index 2 and the next from index 3; if index 3 is missing, the text for
        // the maximum is shown.
        float next = SkillsManager.GetSkillBonusForNextLevel(skillId);
        bonus.Set(
            LocalizationManager.GetText(SkillTexts.BoostId(skillId)),
            SkillTexts.Bonus(skillId, SkillsManager.GetSkillBonus(skillId)),
            next == 0f ? LocalizationManager.GetText("skills_max") : SkillTexts.Bonus(skillId, next));
        // Each skill has two ascend bonuses in a row, first cooldown, then duration: skill 0 uses
        // 1 and 2, skill 4 uses 9 and 10. The order of AscendType must keep to this.
        duration.Set(
            LocalizationManager.GetText("skills_runs"),
            SkillTexts.Seconds(skill.GetMaxDurationTime()) + Crew(AscendManager.GetAscendBonus((AscendType)((2 * skillId) + 2))));
        cooldown.Set(
            LocalizationManager.GetText("skills_rests"),
            SkillTexts.Seconds(skill.GetMaxCooldownTime()) + Crew(AscendManager.GetAscendBonus((AscendType)((2 * skillId) + 1))));
        // The card's own level, not the number of skill levels that it adds.
        card.Set(LocalizationManager.GetText("skills_card"), NumberText.Of(CardManager.Instance.GetLevel(CardType.Legendary, skillId)));
    }

    /// <summary>The seconds that the crew adds or takes away, in brackets; "" if there are none.</summary>
    private static string Crew(float seconds) => seconds == 0f ? "" : " " + $"[{(seconds > 0f ? "+" : "")}{SkillTexts.Number(seconds)}]".In(Palette.MintText);
}
