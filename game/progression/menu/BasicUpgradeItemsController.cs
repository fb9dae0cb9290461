using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The upgrades tab: the car's parts with what the next purchase gives and costs.</summary>
public sealed partial class BasicUpgradeItemsController : MenuObject
{
    /// <summary>Amounts change with every overtake; prices follow this often at the most.</summary>
    private const float UpdatePricesDelay = 0.2f;

    private const double GlideSeconds = 0.25;

    /// <summary>With more rows the list reaches the hills.</summary>
    private const int RowsOverHills = 4;

    public TMProLocalizedLabel UpgradeMultiplierInfo = null!;
    public PremiumTopBar amounts = null!;
    public RectTransform verticalLayoutGroup = null!;
    public Template<BasicUpgradeItem> itemTemplate = null!;

    /// <summary>Fills the room that a new player's few parts leave.</summary>
    private SceneObject hills = null!;

    private readonly List<BasicUpgradeItem> basicUpgradeItemsList = [];
    private UpgradeMultiplierEnum upgradeMultiplierEnum = UpgradeMultiplierEnum.x1;
    private float updatePricesCounter = UpdatePricesDelay;
    private int rowsShown;
    private bool refreshWaits;
    private bool subscribed;

    public static BasicUpgradeItemsController instance => World.Need<BasicUpgradeItemsController>();

    public void Init()
    {
        foreach (BasicUpgradeType type in Enum.GetValues<BasicUpgradeType>())
        {
            BasicUpgradeItem row = itemTemplate.Create(verticalLayoutGroup);
            row.Init(this, type);
            basicUpgradeItemsList.Add(row);
        }
        RevealRows();
        ForceRefreshUpgradeButtons();
    }

    public override void Show()
    {
        base.Show();
        RevealRows();
        UpdateGearScoreBonus();
        ForceRefreshUpgradeButtons();
        amounts.Show();
        if (subscribed)
            return;
        subscribed = true;
        PlayerAmountController.Instance.SoftAction += RefreshUpgradeButtons;
        BasicUpgradeSkillsManager.onSkillChanged += UpdateGearScoreBonus;
        AchievmentManager.onAchievementsChanged += UpdateGearScoreBonus;
        CardManager.RefreshAction += OnCardRefresh;
    }

    public override void Close()
    {
        base.Close();
        Unsubscribe();
        amounts.Close();
    }

    public void SwitchUpgradeMultiplier()
    {
        upgradeMultiplierEnum = UpgradeOffer.Next(upgradeMultiplierEnum);
        UpgradeMultiplierInfo.Refresh("basicupgrades_multiplier_" + upgradeMultiplierEnum);
        ForceRefreshUpgradeButtons();
    }

    public UpgradeMultiplierEnum GetUpgradeMultiplierEnum() => upgradeMultiplierEnum;

    public BasicUpgradeItem GetBasicUpgradeItem(int index) => basicUpgradeItemsList[index];

    public BasicUpgradeItem? GetBasicUpgradeItemByBasicUpgradeType(BasicUpgradeType type) =>
        basicUpgradeItemsList.Find(row => row.basicUpgradeType == type);

    /// <summary>Works all offers out anew, at once or as soon as the last time is long enough ago.</summary>
    public void RefreshUpgradeButtons()
    {
        if (updatePricesCounter < UpdatePricesDelay)
        {
            refreshWaits = true;
            return;
        }
        refreshWaits = false;
        updatePricesCounter = 0f;
        UpdateBasicUpgradeCost();
    }

    public void ForceRefreshUpgradeButtons()
    {
        updatePricesCounter = UpdatePricesDelay;
        RefreshUpgradeButtons();
    }

    public void UpdateBasicUpgradeCost()
    {
        foreach (BasicUpgradeItem row in basicUpgradeItemsList)
        {
            if (!row.Object.Active)
                break;
            row.Refresh(upgradeMultiplierEnum);
        }
    }

    /// <summary>
    /// Shows every bought part and the first that is not: one new thing to want at a time. The list moves to where it appears.
    /// </summary>
    public void RevealRows()
    {
        bool shown = true;
        int rows = 0;
        foreach (BasicUpgradeItem row in basicUpgradeItemsList)
        {
            row.Object.Active = shown;
            rows += shown ? 1 : 0;
            shown &= BasicUpgradeParametersManager.GetUpgradeLv(row.basicUpgradeType) > 0;
        }
        hills.Active = rows <= RowsOverHills;
        // With every part bought there is nothing new to see.
        if (rows > rowsShown && !shown)
            GlideToEnd();
        rowsShown = rows;
    }

    public void UpdateGearScoreBonus()
    {
        foreach (BasicUpgradeItem row in basicUpgradeItemsList)
            row.UpdateBonuses();
    }

    protected override void OnStep()
    {
        if (updatePricesCounter < UpdatePricesDelay)
            updatePricesCounter += Time.deltaTime;
        else if (refreshWaits)
            RefreshUpgradeButtons();
    }

    protected override void OnDestroyed() => Unsubscribe();

    private void GlideToEnd()
    {
        float from = scrollRect!.VerticalPosition;
        Tween.Run(scrollRect, GlideSeconds, t => scrollRect.VerticalPosition = from * (1f - t), Ease.OutCubic);
    }

    private void OnCardRefresh(bool changed)
    {
        UpdateGearScoreBonus();
        ForceRefreshUpgradeButtons();
    }

    private void Unsubscribe()
    {
        if (!subscribed)
            return;
        subscribed = false;
        PlayerAmountController.Instance.SoftAction -= RefreshUpgradeButtons;
        BasicUpgradeSkillsManager.onSkillChanged -= UpdateGearScoreBonus;
        AchievmentManager.onAchievementsChanged -= UpdateGearScoreBonus;
        CardManager.RefreshAction -= OnCardRefresh;
    }
}
