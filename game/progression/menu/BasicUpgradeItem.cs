using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>One part in the upgrades tab: what it gives, what more of it gives and costs, and the button that buys it.</summary>
public sealed partial class BasicUpgradeItem : Component, IGuiControl
{
    private const float FadedOpacity = 0.6f;
    private const float FlashSeconds = 0.4f;

    /// <summary>A closing menu sinks for so long; until then its milestones go on shining.</summary>
    private const float HideSeconds = 0.5f;

    /// <summary>The part's number, which is the row's, too.</summary>
    public int id;
    public BasicUpgradeType basicUpgradeType;
    public BasicUpgradeItemsController controller = null!;
    public TMProLocalizedLabel title = null!;
    public Label gearScore = null!;
    public Label gearScoreToUpgrade = null!;
    public Label commonLevel = null!;
    public Label rareLevel = null!;
    public ActionButton buyButton = null!;
    public Shape face = null!;
    public IconTile icon = null!;
    public Shape upgradeAnimation = null!;
    public UiGroup fadeElement = null!;
    public MilestoneIconsController milestoneIconsController = null!;
    public SoundSource upgradeButtonSound = null!;
    public SoundSource milestoneButtonSound = null!;

    private float bonusFromCards = 1f;
    private float bonusPerformance = 1f;
    private float globalBonus = 1f;
    private Routine? hiding;

    /// <summary>The part as the row shows it.</summary>
    public BasicUpgradeParameter basicUpgradeParameter { get; private set; }

    /// <summary>The part as the button would make it.</summary>
    public BasicUpgradeParameter basicUpgradeParameterToBuy { get; private set; }

    private static BigNumber Soft => PlayerAmountController.Instance.SoftAmount;

    private bool IsMilestoneDue => UpgradeOffer.IsMilestoneDue(basicUpgradeType);

    private BasicUpgradeSkillBonusType NextMilestone => BasicUpgradeSkillsManager.GetBonusTypeForNextLevel(id);

    private int howManyLevels => basicUpgradeParameterToBuy.lv - basicUpgradeParameter.lv;

    public void Init(BasicUpgradeParameter current, BasicUpgradeParameter toBuy, int index)
    {
        id = index;
        basicUpgradeType = current.basicUpgradeType;
        Object.Name = "Upgrade_" + basicUpgradeType;
        buyButton.Object.Name = "Buy_" + basicUpgradeType;
        title.Refresh(UpgradeTexts.TitleId(basicUpgradeType));
        icon.SetIcon(SpriteHolder.instance.GetBasicUpgradeIcon(id));
        icon.Color = PartKind.Of(basicUpgradeType).Color;
        milestoneIconsController.Init(BasicUpgradeSkillsContainer.Instance.GetSkill(id));
        buyButton.Clicked += () => BuyUpgrade(force: false);
        UpdateBonuses();
        UpdateBasicUpgradeItem(current, toBuy);
    }

    /// <summary>Shows the part at its level, and what the next purchase would make of it.</summary>
    public void UpdateBasicUpgradeItem(BasicUpgradeParameter current, BasicUpgradeParameter toBuy)
    {
        basicUpgradeParameter = current;
        icon.Level = current.lv == 0 ? "" : NumberText.Of(current.lv);
        fadeElement.Opacity = current.lv == 0 ? FadedOpacity : 1f;
        // Without a strength of its own the row begins with what it would give.
        gearScoreToUpgrade.Rect.Shift = new Vector2(current.lv == 0 ? gearScore.Rect.AnchoredPosition.X - gearScoreToUpgrade.Rect.AnchoredPosition.X : 0f, 0f);
        UpdateValues(toBuy);
        RefreshMilestoneIcons();
    }

    /// <summary>Takes a new offer and shows the strength that it adds, or what the milestone gives that is due.</summary>
    public void UpdateValues(BasicUpgradeParameter toBuy)
    {
        basicUpgradeParameterToBuy = toBuy;
        gearScore.Text = basicUpgradeParameter.lv == 0 ? "" : "PR " + (basicUpgradeParameter.gearScore * globalBonus).GetAmount();
        gearScoreToUpgrade.Text = NextMilestone switch
        {
            _ when !IsMilestoneDue => "<icon=arrow-fat-up>" + ((toBuy.gearScore - basicUpgradeParameter.gearScore) * globalBonus).GetAmount(),
            BasicUpgradeSkillBonusType.None => "",
            var kind => MilestoneKind.Of(kind).Write(BasicUpgradeSkillsManager.GetBonusForNextLevel(id))
                + " " + LocalizationManager.GetText(UpgradeTexts.MilestoneId(kind)),
        };
    }

    public void RefreshMilestoneIcons() => milestoneIconsController.Refresh(
        BasicUpgradeSkillsManager.GetLevel(id), IsMilestoneDue && NextMilestone != BasicUpgradeSkillBonusType.None);

    /// <summary>Whether an amount pays for taking the part to another level.</summary>
    public bool CanBuyLevel(BigNumber soft, BasicUpgradeParameter toBuy) =>
        toBuy.valid && UpgradePrice.Affordable(UpgradePrice.Of(basicUpgradeParameter, toBuy), soft);

    /// <summary>Buys what the button offers: forced in silence, otherwise with its sound and all that counts it.</summary>
    public void BuyUpgrade(bool force)
    {
        bool milestone = IsMilestoneDue;
        if (!(milestone ? BasicUpgradeSkillsManager.CanBuyBasicUpgradeSkill(id) : CanBuyLevel(Soft, basicUpgradeParameterToBuy)))
            return;
        if (milestone)
            milestoneIconsController.Unlock(basicUpgradeType);
        ForceUpgrade();
        if (!force)
            Celebrate(milestone);
    }

    public void ForceUpgrade() => controller.BuyUpgrade(this);

    public void ShowInfo() => GUIController.instance.ShowUpgradeInfo(id);

    /// <summary>The part's own factors on what the row shows; those that lift all parts alike are left out.</summary>
    public void UpdateBonuses()
    {
        UpdateCardBonuses();
        bonusPerformance = 1f + BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.Performance, id);
        globalBonus = bonusPerformance * bonusFromCards;
    }

    public void UpdateCardBonuses()
    {
        bonusFromCards = 1f + CardManager.Instance.GetBonus(CardType.Normal, id);
        commonLevel.Text = UpgradeTexts.CardLevel(CardType.Normal, basicUpgradeType);
        rareLevel.Text = UpgradeTexts.CardLevel(CardType.Rare, basicUpgradeType);
    }

    /// <summary>The menu is open: a milestone that waits may shine.</summary>
    public void OnShow()
    {
        hiding?.Stop();
        hiding = null;
        buyButton.IsStill = false;
    }

    /// <summary>The menu closes: as soon as it is out of sight, nothing moves any more.</summary>
    public void OnHide() => hiding ??= CallLater(CancelAnimations, HideSeconds);

    private void CancelAnimations()
    {
        hiding = null;
        buyButton.IsStill = true;
    }

    private void Celebrate(bool milestone)
    {
        (milestone ? milestoneButtonSound : upgradeButtonSound).Play();
        Motion.Swell(icon, 0.2f);
        Color light = milestone ? Palette.Amber : Palette.Mint;
        Tween.Run(upgradeAnimation, FlashSeconds, t => upgradeAnimation.Color = light.Fade(0.7f * (1f - t)));
        if (milestone)
            return;
        BasicUpgradesAnalytics.CheckAnalyticsEvent(id, BasicUpgradeParametersManager.GetUpgradeLv(basicUpgradeType));
        BasicUpgradesAnalytics.upgradeAmount = GameManager.gameModeEnum == GameModeEnum.Farming ? BasicUpgradesAnalytics.upgradeAmount + 1 : 0;
    }
}
