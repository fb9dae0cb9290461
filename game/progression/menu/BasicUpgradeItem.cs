using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>A row of the upgrades tab: a part, and the button that buys its levels and milestones.</summary>
public sealed partial class BasicUpgradeItem : Component, IGuiControl
{
    private const float FadedOpacity = 0.6f;
    private const float FlashSeconds = 0.4f;

    /// <summary>The closing menu is still visible for this long. Until then, its buttons may pulse.</summary>
    private const float HideSeconds = 0.5f;

    /// <summary>The number of the part, and so of the row.</summary>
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

    /// <summary>Whether the button last offered a milestone and not levels.</summary>
    private bool offersMilestone;

    /// <summary>The part at its current level.</summary>
    public BasicUpgradeParameter basicUpgradeParameter { get; private set; }

    /// <summary>The part with the levels that the button offers. While a milestone is due, the button sells the milestone instead.</summary>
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

    /// <summary>Shows the part's current level, and the strength or bonus that the next purchase would add.</summary>
    public void UpdateBasicUpgradeItem(BasicUpgradeParameter current, BasicUpgradeParameter toBuy)
    {
        basicUpgradeParameter = current;
        icon.Level = current.lv == 0 ? "" : NumberText.Of(current.lv);
        fadeElement.Opacity = current.lv == 0 ? FadedOpacity : 1f;
        // A part that isn't fitted has no strength to show, so the strength that it would add moves to that place.
        gearScoreToUpgrade.Rect.Shift = new Vector2(current.lv == 0 ? gearScore.Rect.AnchoredPosition.X - gearScoreToUpgrade.Rect.AnchoredPosition.X : 0f, 0f);
        UpdateValues(toBuy);
        RefreshMilestoneIcons();
    }

    /// <summary>Takes a new offer and shows the strength that it adds, or, if a milestone is due, its bonus.</summary>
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

    /// <summary>Whether the offer <paramref name="toBuy"/> is valid, and this much cash is enough for it.</summary>
    public bool CanBuyLevel(BigNumber soft, BasicUpgradeParameter toBuy) =>
        toBuy.valid && UpgradePrice.Affordable(UpgradePrice.Of(basicUpgradeParameter, toBuy), soft);

    /// <summary>Buys what the button offers. If forced, it does so without the sound, the flash of the row and the statistics.</summary>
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

    /// <summary>Updates the part's own bonuses. The row shows the strength without the bonuses that all parts share.</summary>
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

    /// <summary>Allows the buy button to pulse.</summary>
    public void OnShow()
    {
        hiding?.Stop();
        hiding = null;
        buyButton.IsStill = false;
    }

    /// <summary>The menu closes: stop the animations as soon as it is out of sight.</summary>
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
