using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>The upgrades tab: the car's parts with what the next purchase gives and costs.</summary>
public sealed partial class BasicUpgradeItemsController : MenuObject
{
    /// <summary>The player's cash changes with every overtake, but that updates the offers at most once in this many seconds.</summary>
    private const float UpdatePricesDelay = 0.2f;

    private const double GlideSeconds = 0.25;

    /// <summary>With more rows than this, the list would cover the picture of the hills.</summary>
    private const int RowsOverHills = 3;

    public TMProLocalizedLabel UpgradeMultiplierInfo = null!;
    public PremiumTopBar amounts = null!;
    public RectTransform verticalLayoutGroup = null!;
    public Template<BasicUpgradeItem> itemTemplate = null!;

    /// <summary>A row for every part, in the order of the parts.</summary>
    public readonly List<BasicUpgradeItem> BasicUpgradeItemsList = [];

    /// <summary>A picture for the empty room below a new player's few parts.</summary>
    private SceneObject hills = null!;

    private PartsToCome toCome = null!;

    private UpgradeMultiplierEnum upgradeMultiplierEnum = UpgradeMultiplierEnum.x1;
    private float updatePricesCounter = UpdatePricesDelay;
    private int rowsShown;
    private bool refreshWaits;

    /// <summary>How many rows there were when the list last scrolled to the newest part; 0 in a new run.</summary>
    private int rowsSeen;

    /// <summary>Whether the shown prices are lower because of a collectible.</summary>
    private bool isCheaper;

    public static BasicUpgradeItemsController instance => World.Need<BasicUpgradeItemsController>();

    public void Init()
    {
        foreach (BasicUpgradeType type in Enum.GetValues<BasicUpgradeType>())
        {
            BasicUpgradeItem row = itemTemplate.Create(verticalLayoutGroup);
            row.controller = this;
            BasicUpgradeParameter current = BasicUpgradeParametersDataController.GetBasicUpgradeParameter(type);
            row.Init(current, UpgradeOffer.Levels(type, (int)upgradeMultiplierEnum), BasicUpgradeItemsList.Count);
            BasicUpgradeItemsList.Add(row);
        }
        toCome.Transform.SetAsLastSibling();
        RefreshUpgradeButtons(force: true);
    }

    public override void Show()
    {
        base.Show();
        UpdateGearScoreBonus();
        RefreshUpgradeButtons(force: true);
        amounts.Show();
        ShowNewestPart();
        Unsubscribe();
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
        DisableButtonEffects();
    }

    public void SwitchUpgradeMultiplier()
    {
        upgradeMultiplierEnum = UpgradeOffer.Next(upgradeMultiplierEnum);
        UpgradeMultiplierInfo.Refresh("basicupgrades_multiplier_" + upgradeMultiplierEnum);
        ForceRefreshUpgradeButtons();
    }

    public UpgradeMultiplierEnum GetUpgradeMultiplierEnum() => upgradeMultiplierEnum;

    public BasicUpgradeItem GetBasicUpgradeItem(int index) => BasicUpgradeItemsList[index];

    public BasicUpgradeItem? GetBasicUpgradeItemByBasicUpgradeType(BasicUpgradeType type) =>
        BasicUpgradeItemsList.Find(row => row.basicUpgradeType == type);

    /// <summary>How many levels of a row's part the player's cash pays for, but at least 1.</summary>
    public int MaxLevel(BasicUpgradeItem row) => UpgradeOffer.MaxLevel(
        BasicUpgradeParametersDataController.GetBasicUpgradeParameter(row.basicUpgradeType), PlayerAmountController.Instance.SoftAmount);

    /// <summary>Buys what a row offers, then updates the offers of all rows.</summary>
    public void BuyUpgrade(BasicUpgradeItem row)
    {
        if (!UpgradeOffer.Buy(row.basicUpgradeParameterToBuy))
            return;
        row.UpdateBonuses();
        RefreshUpgradeButtons(force: true);
    }

    /// <summary>Updates all offers. If the last update was only just now, this one comes a little later.</summary>
    public void RefreshUpgradeButtons()
    {
        if (updatePricesCounter < UpdatePricesDelay)
        {
            refreshWaits = true;
            return;
        }
        refreshWaits = false;
        updatePricesCounter = 0f;
        isCheaper = TapRewardController.UpgradeCostDecreaseActive;
        UpdateBasicUpgradeCost();
        foreach (BasicUpgradeItem row in BasicUpgradeItemsList)
        {
            if (!row.Object.Active)
                break;
            row.RefreshBuyButton();
        }
    }

    /// <summary>Shows the row of a new part, if there is one, and then updates all offers.</summary>
    public void RefreshUpgradeButtons(bool force)
    {
        RevealRows();
        if (force)
            ForceRefreshUpgradeButtons();
        else
            RefreshUpgradeButtons();
    }

    public void ForceRefreshUpgradeButtons()
    {
        updatePricesCounter = UpdatePricesDelay;
        RefreshUpgradeButtons();
    }

    public void UpdateBasicUpgradeCost()
    {
        foreach (BasicUpgradeItem row in BasicUpgradeItemsList)
        {
            if (!row.Object.Active)
                break;
            BasicUpgradeParameter current = BasicUpgradeParametersDataController.GetBasicUpgradeParameter(row.basicUpgradeType);
            int levels = upgradeMultiplierEnum == UpgradeMultiplierEnum.max ? MaxLevel(row) : (int)upgradeMultiplierEnum;
            row.UpdateBasicUpgradeItem(current, UpgradeOffer.Levels(row.basicUpgradeType, levels));
        }
    }

    /// <summary>Shows the next row only if this row's part is bought.</summary>
    public void RefreshNextUpgradeButtonState(int id)
    {
        if (id + 1 < BasicUpgradeItemsList.Count)
            BasicUpgradeItemsList[id + 1].Object.Active = BasicUpgradeItemsList[id].Object.Active && IsBought(id);
    }

    public void UpdateGearScoreBonus()
    {
        foreach (BasicUpgradeItem row in BasicUpgradeItemsList)
            row.UpdateBonuses();
    }

    /// <summary>Stops the animations of the rows once the closing menu is out of sight.</summary>
    public void DisableButtonEffects()
    {
        foreach (BasicUpgradeItem row in BasicUpgradeItemsList)
        {
            if (!row.Object.Active)
                break;
            row.OnHide();
        }
    }

    protected override void OnStep()
    {
        if (raycaster!.Enabled && isCheaper != TapRewardController.UpgradeCostDecreaseActive)
            ForceRefreshUpgradeButtons();
        if (updatePricesCounter < UpdatePricesDelay)
            updatePricesCounter += Time.deltaTime;
        else if (refreshWaits)
            RefreshUpgradeButtons();
    }

    protected override void OnDestroyed() => Unsubscribe();

    private static bool IsReady(BasicUpgradeItem row) => row.Object.Active && row.buyButton.Offer == Offer.Ready;

    private static bool IsBought(int id) => BasicUpgradeParametersManager.GetUpgradeLv((BasicUpgradeType)id) > 0;

    /// <summary>Shows all bought parts and the first one that isn't bought. The list scrolls to a new row.</summary>
    private void RevealRows()
    {
        for (int id = 0; id < BasicUpgradeItemsList.Count; id++)
            RefreshNextUpgradeButtonState(id);
        int rows = BasicUpgradeItemsList.FindLastIndex(row => row.Object.Active) + 1;
        hills.Active = rows <= RowsOverHills;
        toCome.Show(rows);
        // Don't scroll when the list is first filled, or if the last row's part is already bought.
        if (rowsShown > 0 && rows > rowsShown && !IsBought(rows - 1))
            GlideTo(rows - 1);
        rowsShown = rows;
    }

    /// <summary>
    /// Scrolls to the newest part when the tab first opens with it. After that, the list stays where the player has left it, unless a milestone
    /// of the newest part can be bought. Milestones of older parts add little, and the player would have to scroll back from them.
    /// </summary>
    private void ShowNewestPart()
    {
        if (TutorialController.IsRunning)
        {
            // The lessons point at one of the first parts.
            scrollRect!.VerticalPosition = 1f;
            return;
        }
        BasicUpgradeItem? newest = BasicUpgradeItemsList.FindLast(static row => IsBought(row.id));
        if (rowsSeen < rowsShown || (newest?.buyButton.Offer == Offer.Milestone && !IsVisible(newest)))
            Reveal(rowsShown - 1);
        rowsSeen = rowsShown;
        if (PlayerDataController.AscendsCount > 0)
            return;
        // In the first run, older parts still count. So show the first milestone that can be bought. In a nearly square window, which shows only two
        // parts, also scroll to another offer if none of the visible ones can be bought.
        int row = BasicUpgradeItemsList.FindIndex(static row => row.Object.Active && row.buyButton.Offer == Offer.Milestone);
        if (row < 0 && MenuPanel.instance.resolution3to4 && !BasicUpgradeItemsList.Exists(row => IsReady(row) && IsVisible(row)))
            row = BasicUpgradeItemsList.FindIndex(IsReady);
        if (row >= 0)
            Reveal(row);
    }

    private bool IsVisible(BasicUpgradeItem row)
    {
        RectTransform button = row.buyButton.Rect;
        RectTransform list = scrollRect!.Rect;
        return list.ToLocal(button.ToWorld(new Vector3(button.Min, 0f))).Y >= list.Min.Y
            && list.ToLocal(button.ToWorld(new Vector3(button.Max, 0f))).Y <= list.Max.Y;
    }

    /// <summary>Scrolls to a row and to what follows it, because the tabs cover a little of the list's lower edge.</summary>
    private void Reveal(int row)
    {
        if (row + 1 < rowsShown)
            scrollRect!.Show(BasicUpgradeItemsList[row + 1].Rect);
        else if (toCome.Object.Active)
            scrollRect!.Show(toCome.Rect);
        else
            scrollRect!.VerticalPosition = 0f;
        // The row itself comes last, so that it is visible even if there is no room for what follows. Above a part that isn't fitted, there is always
        // room for the newest one that is.
        scrollRect.Show(BasicUpgradeItemsList[Math.Clamp(row, 0, Math.Max(0, rowsShown - 2))].Rect);
    }

    private void GlideTo(int row)
    {
        float from = scrollRect!.VerticalPosition;
        Tween.Run(scrollRect, GlideSeconds, t =>
        {
            scrollRect.VerticalPosition = from;
            Reveal(row);
            scrollRect.VerticalPosition = from + ((scrollRect.VerticalPosition - from) * t);
        }, Ease.OutCubic, done: () => rowsSeen = rowsShown);
    }

    private void OnCardRefresh(bool changed)
    {
        UpdateGearScoreBonus();
        ForceRefreshUpgradeButtons();
    }

    private void Unsubscribe()
    {
        PlayerAmountController.Instance.SoftAction -= RefreshUpgradeButtons;
        BasicUpgradeSkillsManager.onSkillChanged -= UpdateGearScoreBonus;
        AchievmentManager.onAchievementsChanged -= UpdateGearScoreBonus;
        CardManager.RefreshAction -= OnCardRefresh;
    }
}
