/*
 * Shows one skill in the tab and sells its next level. Build creates the parts, and Init then ties
 * the row to a skill, after which UpdateValues redraws the whole row and Refresh only the buy
 * button. A tap on the button goes to BuySkill, which leaves the checks and the payment to
 * SkillsManager and then plays one of two effects: a long one for an unlock, which blocks further
 * buying, and a short one for an upgrade. A tap on the rest of the row opens the shared details
 * popup.
 */
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>A row of the skills tab: a skill, and the button that buys its next level.</summary>
public sealed class SkillItem : Component
{
    public const float RowHeight = 78f;

    /// <summary>
    /// Kept free at the right for the buy button, which takes 126 plus a margin of 13.
    /// </summary>
    private const float ButtonRoom = 150f;
    private const float DimOpacity = 0.6f;
    /// <summary>
    /// Times both the flash of an unlock and the block on buying, so that they end together.
    /// </summary>
    private const float UnlockSeconds = 1.3f;
    /// <summary>
    /// The new values appear this long after an upgrade, while the flash of 0.4 seconds is still
    /// fading.
    /// </summary>
    private const float UpgradeSeconds = 0.25f;

    public int skillId;

    /// <summary>Whether the animation of the unlocked skill is still running. Until it ends, no level can be bought.</summary>
    public bool animBlock;

    public IconTile skillImage = null!;
    public TMProLocalizedLabel skillName = null!;
    public Label bonusName = null!;
    public Label bonusValue = null!;
    public Label cardLevelText = null!;
    public ActionButton buyButton = null!;
    public UiGroup fadeGroup = null!;
    public SkillInfoPane skillInfo = null!;
    public SoundSource upgradeSound = null!;
    public SoundSource unlockSound = null!;

    private Shape face = null!;
    private Shape flash = null!;

    /// <summary>
    /// Counts levels from cards too, so a card alone can unlock the row.
    /// </summary>
    private int Level => SkillsManager.GetSkillLv(skillId);

    public static SkillItem Build(Transform list)
    {
        SceneObject o = SceneObject.Ui("Skill", list);
        var row = o.Add<SkillItem>().Sized(514f, RowHeight);
        row.face = o.Add<Shape>();
        row.flash = Pictures.Surface(o.Transform, new Surface { Fill = [Color.White], Corner = Surfaces.Row.Corner }, "Flash").Filling();
        row.flash.Color = Color.Clear;
        SceneObject what = SceneObject.Ui("What", o.Transform).Filling(right: ButtonRoom);
        row.fadeGroup = what.Add<UiGroup>();
        row.fadeGroup.FadesAsOne = false;
        row.skillImage = IconTile.Create(what.Transform, "skill-fuel").At(13f, 9f, 56f, 56f);
        row.skillName = Texts.Add(what.Transform, "", Look.Name).At(82f, 8f, 240f, 22f).Localize("");
        row.bonusName = Texts.Add(what.Transform, "", Look.Second, Palette.Text2).At(82f, 30f, 276f, 18f);
        row.bonusValue = Texts.Add(what.Transform, "", Look.Second).At(82f, 49f, 200f, 18f).Heavy();
        row.cardLevelText = Texts.Add(what.Transform, "", Look.Caption, Palette.Text2, Align.Right).At(290f, 50f, 66f, 16f);
        row.buyButton = ActionButton.Create(o.Transform, "Buy", "", ButtonKind.Step).Held(Align.Right, 13f, 0f, 126f, 52f);
        // (78 - 52) / 2 = 13 above and below the button, which makes up the full height of the
        // row.
        TapRoom.Around(row.buyButton, 12f, (RowHeight - 52f) / 2f);
        row.upgradeSound = Sounds.Add(o, "upgrade", GameMixer.Instance.Interface);
        row.unlockSound = Sounds.Add(o, "unlock", GameMixer.Instance.Interface);
        what.Add<Button>().Clicked += row.ShowInfo;
        row.buyButton.Clicked += row.BuySkill;
        return row;
    }

    public void Init(int skill)
    {
        skillId = skill;
        string number = (skill + 1).ToString(CultureInfo.InvariantCulture);
        Object.Name = "SkillRow_" + number;
        buyButton.Object.Name = "BuySkill_" + number;
        skillImage.SetIcon(SpriteHolder.instance.GetSkillIcon(skill));
        UpdateValues();
    }

    public void UpdateValues()
    {
        int level = Level;
        bool isLocked = level < 1;
        face.Surface = isLocked ? Surfaces.LockedRow : Surfaces.Row;
        fadeGroup.Opacity = isLocked ? DimOpacity : 1f;
        skillImage.Color = isLocked ? TileColor.Dim : SkillsWiring.ColorOf(skillId);
        skillImage.IsLocked = isLocked;
        skillImage.Level = isLocked ? "" : NumberText.Of(level);
        skillName.Refresh(SkillTexts.TitleId(skillId));
        // A locked skill shows the values of level 1, which is what the player would buy; level 0
        // has no row in the table and would give 0.
        bonusName.Text = LocalizationManager.GetText(SkillTexts.BonusId(skillId))
            + " · " + SkillTexts.Seconds(GameController.Instance.skills[skillId].GetMaxDurationTime(isLocked ? 1 : level));
        string now = SkillTexts.Bonus(skillId, SkillsManager.GetSkillBonus(skillId, isLocked ? 1 : level));
        // The limit counts bought levels only, while the bonus counts cards as well: with 3 bought
        // and 2 from a card, the next bonus is that of level 6. At the limit no next value is
        // shown, even if the table has higher rows for cards.
        float next = isLocked || !SkillsManager.CanUpgradeSkillBecauseOfSkillLv(skillId) ? 0f : SkillsManager.GetSkillBonusForNextLevel(skillId);
        bonusValue.Text = NextText.Of(now, next == 0f ? "" : SkillTexts.Bonus(skillId, next));
        int card = CardManager.Instance.GetLevel(CardType.Legendary, skillId);
        cardLevelText.Text = card > 0 ? "<icon=cards> " + NumberText.Of(card) : "";
        Refresh();
    }

    /// <summary>Updates what the button offers.</summary>
    public void Refresh()
    {
        if (!SkillsManager.CanUpgradeSkillBecauseOfSkillLv(skillId))
        {
            buyButton.Set(Offer.Done, LocalizationManager.GetText("skills_max"));
            buyButton.Interactable = false;
            return;
        }
        BigNumber price = SkillsManager.GetSkillUpgradeCost(skillId);
        bool affordable = SkillsManager.CanUpgradeSkillBySoft(skillId);
        string text = "<icon=cash> " + price.GetAmount();
        if (Level < 1)
            text = LocalizationManager.GetText("skills_button_unlock") + "<br>" + text;
        // The button can be tapped even when the price is too high; UpgradeSkill then refuses and
        // nothing happens.
        buyButton.Interactable = true;
        // The last value is the part of the price that the player already has, such as 30 of 120 =
        // 0.25. The division runs only if the price is above the amount.
        buyButton.Set(affordable ? Offer.Ready : Offer.TooDear, text, affordable ? 1f : (float)(PlayerAmountController.Instance.SoftAmount / price).GetValue());
    }

    public void BuySkill()
    {
        // The block is tested first, because UpgradeSkill already takes the money and raises the
        // level when it returns true.
        if (animBlock || !SkillsManager.UpgradeSkill(skillId))
            return;
        PlayerPrefsController.SaveAll();
        // Level is read after the purchase, so 1 means that it was 0 before. If a card had already
        // opened the skill, the first bought level gives at least 2 and counts as an upgrade.
        bool unlocked = Level == 1;
        (unlocked ? unlockSound : upgradeSound).Play();
        Motion.Swell(skillImage, unlocked ? 0.35f : 0.2f, unlocked ? 0.6f : 0.3f);
        Color light = unlocked ? Palette.Amber : Palette.Mint;
        // The light starts at 0.6 and fades evenly to 0, so it is at 0.3 halfway.
        Tween.Run(flash, unlocked ? UnlockSeconds : 0.4f, t => flash.Color = light.Fade(0.6f * (1f - t)));
        if (unlocked)
            StartRoutine(Unlock());
        else
            CallLater(UpdateValues, UpgradeSeconds);
    }

    /// <summary>Opens the details, unless the skill is still locked.</summary>
    public void ShowInfo()
    {
        // Without this, the popup would show the level 0 values, which are all defaults.
        if (Level < 1)
            return;
        skillInfo.Init(skillId);
        skillInfo.Show();
    }

    private IEnumerator<Wait> Unlock()
    {
        // Set before the first wait, so that a quick second tap can't buy level 2 during the
        // effect. The row itself changes at once, unlike after an upgrade.
        animBlock = true;
        UpdateValues();
        yield return new WaitForSeconds(UnlockSeconds);
        animBlock = false;
    }
}
