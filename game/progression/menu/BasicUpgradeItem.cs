using System.Globalization;
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>One part in the upgrades tab: what it gives, what more of it gives and costs, and the button that buys it.</summary>
public sealed partial class BasicUpgradeItem : Component
{
    private const float FadedOpacity = 0.6f;
    private const float FlashSeconds = 0.4f;

    public BasicUpgradeType basicUpgradeType;
    public TMProLocalizedLabel title = null!;
    public Label gearScore = null!;
    public Label gearScoreToUpgrade = null!;
    public Label cardLevels = null!;
    public ActionButton buyButton = null!;
    public Shape face = null!;
    public IconTile icon = null!;
    public Shape flash = null!;
    public UiGroup fadeElement = null!;
    public MilestoneIconsController milestoneIconsController = null!;
    public SoundSource upgradeButtonSound = null!;
    public SoundSource milestoneButtonSound = null!;

    private BasicUpgradeItemsController controller = null!;
    private BasicUpgradeParameter offer;
    private float globalBonus = 1f;

    private int Part => (int)basicUpgradeType;

    public void Init(BasicUpgradeItemsController owner, BasicUpgradeType type)
    {
        controller = owner;
        basicUpgradeType = type;
        Object.Name = "Upgrade_" + type;
        buyButton.Object.Name = "Buy_" + type;
        title.Refresh(UpgradeTexts.TitleId(type));
        icon.SetIcon(PartKind.Of(type).Icon);
        icon.Color = PartKind.Of(type).Color;
        milestoneIconsController.Init(Part);
        buyButton.Clicked += () => BuyUpgrade(force: false);
        UpdateBonuses();
    }

    /// <summary>Works the offer out anew and shows it.</summary>
    public void Refresh(UpgradeMultiplierEnum multiplier)
    {
        BasicUpgradeParameter current = BasicUpgradeParametersDataController.GetBasicUpgradeParameter(basicUpgradeType);
        icon.Level = current.lv == 0 ? "" : current.lv.ToString(CultureInfo.CurrentCulture);
        gearScore.Text = current.lv == 0 ? "" : "PR " + (current.gearScore * globalBonus).GetAmount();
        fadeElement.Opacity = current.lv == 0 ? FadedOpacity : 1f;
        // Without a strength of its own the row begins with what it would give.
        gearScoreToUpgrade.Rect.Shift = new Vector2(current.lv == 0 ? gearScore.Rect.AnchoredPosition.X - gearScoreToUpgrade.Rect.AnchoredPosition.X : 0f, 0f);
        bool due = UpgradeOffer.IsMilestoneDue(basicUpgradeType);
        bool done = due && BasicUpgradeSkillsManager.GetBonusTypeForNextLevel(Part) == BasicUpgradeSkillBonusType.None;
        milestoneIconsController.Refresh(BasicUpgradeSkillsManager.GetLevel(Part), due && !done);
        if (done)
            ShowDone();
        else if (due)
            ShowMilestone();
        else
            ShowLevels(current, multiplier);
    }

    /// <summary>Buys what the button offers: forced in silence, otherwise with its sound and all that counts it.</summary>
    public void BuyUpgrade(bool force)
    {
        bool milestone = UpgradeOffer.IsMilestoneDue(basicUpgradeType);
        if (!UpgradeOffer.Buy(offer))
            return;
        if (milestone)
            milestoneIconsController.Unlock(BasicUpgradeSkillsManager.GetLevel(Part) - 1);
        if (!force)
            Celebrate(milestone);
        controller.RevealRows();
        UpdateBonuses();
        controller.ForceRefreshUpgradeButtons();
    }

    public void ShowInfo() => GUIController.instance.ShowUpgradeInfo(Part);

    /// <summary>The part's cards, and its own factors on what the row shows; those that lift all parts alike are left out.</summary>
    public void UpdateBonuses()
    {
        float cards = 1f + CardManager.Instance.GetBonus(CardType.Normal, Part);
        globalBonus = cards * (1f + BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.Performance, Part));
        cardLevels.Text = UpgradeTexts.CardLevels(basicUpgradeType);
    }

    private void Celebrate(bool milestone)
    {
        (milestone ? milestoneButtonSound : upgradeButtonSound).Play();
        Motion.Swell(icon, 0.2f);
        Color light = milestone ? Palette.Amber : Palette.Mint;
        Tween.Run(flash, FlashSeconds, t => flash.Color = light.Fade(0.7f * (1f - t)));
        if (milestone)
            return;
        BasicUpgradesAnalytics.CheckAnalyticsEvent(Part, BasicUpgradeParametersManager.GetUpgradeLv(basicUpgradeType));
        BasicUpgradesAnalytics.upgradeAmount = GameManager.gameModeEnum == GameModeEnum.Farming ? BasicUpgradesAnalytics.upgradeAmount + 1 : 0;
    }

    private void ShowLevels(BasicUpgradeParameter current, UpgradeMultiplierEnum multiplier)
    {
        offer = UpgradeOffer.Levels(basicUpgradeType, multiplier);
        face.Surface = current.lv == 0 ? Surfaces.LockedRow : Surfaces.Row;
        gearScoreToUpgrade.Text = "<icon=arrow-fat-up>" + ((offer.gearScore - current.gearScore) * globalBonus).GetAmount();
        int levels = offer.lv - current.lv;
        string what = (current.lv, levels) switch
        {
            (0, 1) => LocalizationManager.GetText("basicupgrades_fit_part"),
            (_, 1) => LocalizationManager.GetText("basicupgrades_level"),
            _ => LocalizationManager.GetText("basicupgrades_levels", [levels.ToString(CultureInfo.CurrentCulture)]),
        };
        ShowOffer(what, UpgradePrice.Of(current, offer), Offer.Ready);
    }

    private void ShowMilestone()
    {
        offer = BasicUpgradeParametersDataController.GetBasicUpgradeParameter(basicUpgradeType);
        face.Surface = Surfaces.MilestoneRow;
        BasicUpgradeSkillBonusType kind = BasicUpgradeSkillsManager.GetBonusTypeForNextLevel(Part);
        gearScoreToUpgrade.Text = MilestoneKind.Of(kind).Write(BasicUpgradeSkillsManager.GetBonusForNextLevel(Part))
            + " " + LocalizationManager.GetText(UpgradeTexts.MilestoneId(kind));
        ShowOffer(LocalizationManager.GetText("basicupgrades_milestone"), BasicUpgradeSkillsManager.GetCost(Part), Offer.Milestone);
    }

    private void ShowDone()
    {
        offer = BasicUpgradeParametersDataController.GetBasicUpgradeParameter(basicUpgradeType);
        face.Surface = Surfaces.Row;
        gearScoreToUpgrade.Text = "";
        buyButton.Set(Offer.Done, LocalizationManager.GetText("basicupgrades_done"));
        buyButton.Interactable = false;
    }

    /// <summary>Two lines, what and for how much; too dear, the face fills with what is saved already.</summary>
    private void ShowOffer(string what, BigNumber price, Offer ready)
    {
        BigNumber soft = PlayerAmountController.Instance.SoftAmount;
        bool affordable = UpgradePrice.Affordable(price, soft);
        float saved = affordable ? 1f : (float)(soft / price).GetValue();
        buyButton.Set(affordable ? ready : Offer.TooDear, what + "<br><icon=cash> " + price.GetAmount(), saved);
        buyButton.Interactable = true;
    }
}
