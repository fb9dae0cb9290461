using System;
using System.Collections.Generic;
using Engine;

/// <summary>The shop: its shelves, and a view with the subscriptions.</summary>
/// <remarks>The countdowns go on while the shop is closed.</remarks>
public sealed partial class PremiumShopController : FullScreenMenu
{
    private const int SubscriptionsView = 1;
    private const float ClockSeconds = 1f;
    private const float ConditionsSeconds = 5f;
    private const string ClosingsKey = "premiumClose";

    private static readonly Saved<DateTime> freeBlueprint = new("freeBlueprintUnlocksTime", default);
    private static float? blueprintPause;

    /// <summary>Called when the shop opens.</summary>
    public static Action? ShowAction;

    public SubscriptionController subscriptionController = null!;
    public WelcomePackPopup welcomePackPopup = null!;
    public SpecialDealsController specialDeals = null!;

    public PremiumTopBar premiumTopBar = null!;
    public List<PremiumShopGroup> premiumShopGroups = [];

    /// <summary>Lets the player watch a video to double their cash. Null while the shop is being built.</summary>
    public BonusCashAds? cashMultiplier;

    public PackInfoPopup infoPopup = null!;

    /// <summary>Opens boxes of blueprints, also those that don't come from the shop.</summary>
    public CardBoxController? blueprintPackBoxAnimation;

    private ScrollView shelves = null!;
    private BudgetStrip budget = null!;
    private float timeSpentInShop;

    public static PremiumShopController? instance => World.One<PremiumShopController>();

    /// <summary>When the player can take the next free pack of blueprints, in ticks. For the first pack they needn't wait.</summary>
    public static long freeBlueprintUnlocksTime
    {
        get
        {
            if (freeBlueprint.Value == default)
                freeBlueprint.Value = ServerClock.Now;
            return freeBlueprint.Value.Ticks;
        }
        set => freeBlueprint.Value = new DateTime(value);
    }

    public static bool freeBlueprintUnlocked => freeBlueprintUnlocksTime < ServerClock.Now.Ticks && ConnectivityManager.Instance.IsInternetConnected();

    /// <summary>Seconds between two free packs of blueprints.</summary>
    public static float freeBlueprintTimeToAdd =>
        blueprintPause ??= RemoteConfig.TryGetDouble("FreeBlueprintCooldown", out double seconds) ? (float)seconds : 0f;

    public bool isShow => isActive;

    /// <summary>How often the shop was closed since the player last wanted to buy diamonds.</summary>
    public int premiumClose
    {
        get => Settings.GetInt(ClosingsKey);
        set => Settings.SetInt(ClosingsKey, value);
    }

    /// <summary>Whether the player has wanted to buy diamonds since the shop was last closed. Only the first time is logged.</summary>
    public bool premiumBuy { get; set; }

    /// <summary>Shows the offer at the start of the game, if there is one.</summary>
    public static void ShowWelcomePackPopOnGameStart() => instance?.welcomePackPopup.ShowPopupOnGameStart();

    public static void ShowWelcomePackPopup() => instance?.welcomePackPopup.Show();

    public override void Show()
    {
        if (isActive)
            return;
        Arrange(showTabs: FirebaseRemoteHelper.subConfig is { SubscriptionActive: true });
        if (cashMultiplier != null)
            BonusCashAds.canShowIndicator = false;
        timeSpentInShop = 0f;
        Events.Log("shop_entry", isOneTimeEvent: false);
        GUIController.instance.starterPackButton.ActiveParticles(false);
        GUIController.instance.tournamentButton?.SetParticleActive(false);
        base.Show();
        premiumTopBar.Show();
        ShowAction?.Invoke();
        Refresh();
        RunClocks();
        shelves.VerticalPosition = 1f;
    }

    public override void Close() => Close(true);

    /// <param name="removeFromBackQueue">Has no effect: a closed window always leaves the back key's queue.</param>
    public void Close(bool removeFromBackQueue)
    {
        if (!Leave())
            return;
        GUIController.instance.starterPackButton.ActiveParticles(true);
        GUIController.instance.tournamentButton?.SetParticleActive(true);
        premiumTopBar.Close();
        premiumBuy = false;
        premiumClose++;
        if (timeSpentInShop >= 1f)
            Events.Log("shop_time", "shop_time", (double)timeSpentInShop, isOneTimeEvent: false);
        timeSpentInShop = 0f;
    }

    public void OpenSubscriptionsShop()
    {
        if (!isActive)
        {
            GUIController.instance.CloseAllWindows();
            Show();
        }
        SwitchTab(SubscriptionsView);
    }

    /// <summary>Whether the shop has a shelf of this kind.</summary>
    public bool Has(Shelf shelf)
    {
        foreach (PremiumShopGroup group in premiumShopGroups)
        {
            if (group.Shelf == shelf)
                return true;
        }
        return false;
    }

    /// <summary>Scrolls just as far as needed to show the whole row in which a button stands.</summary>
    public void ScrollTo(RectTransform button) => shelves.Show((RectTransform)button.Parent!);

    public void Refresh()
    {
        foreach (PremiumShopGroup group in premiumShopGroups)
            group.Refresh();
    }

    protected override void OnStart()
    {
        IAPManager.instance.Init();
        cashMultiplier?.InitDoubleCash();
        if (cashMultiplier != null)
            StartRoutine(cashMultiplier.TimerCoroutine());
        RunClocks();
        CallEvery(ClockSeconds, RunClocks);
        CheckConditions();
        CallEvery(ConditionsSeconds, CheckConditions);
    }

    protected override void OnStep()
    {
        if (isActive)
            timeSpentInShop += Time.deltaTime;
    }

    protected override void OnDestroyed() => SubscriptionController.subscriptionRefreshAction = null;

    private void RunClocks()
    {
        foreach (PremiumShopGroup group in premiumShopGroups)
            group.UpdateTimer();
        cashMultiplier?.RefreshCooldown();
        (InAppStore.Current as BudgetStore)?.Plan.Check();
    }

    private void CheckConditions()
    {
        foreach (PremiumShopGroup group in premiumShopGroups)
            group.CheckConditions();
    }
}
