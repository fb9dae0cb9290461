/*
 * Holds the subscription tiers read from a table and remembers which one runs. The first call to
 * Init loads the rows through ReadRow, then asks the store for the running product and listens for
 * later changes. AskStore follows the store, while RefreshCurrentSubscription sets the tier
 * directly; both then invoke the refresh action of SubscriptionController. Lookups for an offer
 * pass through OnOffer, which swaps a tier whose trial was used for its twin without one.
 */
using System.Collections.Generic;
using System.Globalization;

/// <summary>The tiers of subscription, and the one that runs.</summary>
public sealed class SubscriptionContainer : ContentContainer
{
    private static readonly List<SubscriptionData> subscriptions = [];

    private static SubscriptionContainer? instance;
    /// <summary>
    /// An empty SubscriptionData, not null, stands for no subscription, so callers can read subTime
    /// without a null check.
    /// </summary>
    private static SubscriptionData currentSubscription = new();

    private SubscriptionContainer()
    {
        delivered = "sub_1";
        // Without a subConfig this gives "sub_1". The config is read only once, so a later change
        // doesn't switch the tiers.
        contentName = "sub_" + (FirebaseRemoteHelper.subConfig?.SubConfigType ?? 1).ToString(CultureInfo.InvariantCulture);
        titleLines = 2;
    }

    /// <summary>Loads the tiers; further calls do nothing. The methods below call it themselves.</summary>
    public static void Init()
    {
        if (instance != null)
            return;
        // Set this before the calls below: the store may look up a tier while AskStore runs, which
        // calls Init again and must return at once. Load also has to come before AskStore, which
        // searches the list.
        instance = new SubscriptionContainer();
        instance.Load();
        InAppStore.Current.SubscriptionChanged += AskStore;
        PlayerPrefsController.Replaced += AskStore;
        AskStore();
    }

    public static SubscriptionData GetActiveSubscription()
    {
        Init();
        return currentSubscription;
    }

    public static bool AnySubscriptionActive() => GetActiveSubscription().subTime > 0;

    public static List<SubscriptionData> GetSubscriptions()
    {
        Init();
        // This is the shared list itself, so callers must not change it.
        return subscriptions;
    }

    /// <summary>The tier of a product, or the same tier without a trial if the free trial was used.</summary>
    public static SubscriptionData? GetSubscription(string iapId) => OnOffer(GetSubscriptions().Find(tier => tier.iapId == iapId));

    /// <summary>
    /// The id serves as an index, so the ids in the table have to count up from 0 in row order.
    /// </summary>
    public static SubscriptionData? GetSubscription(int id) => id >= 0 && id < GetSubscriptions().Count ? OnOffer(subscriptions[id]) : null;

    /// <summary>The tier to offer next, if any.</summary>
    public static SubscriptionData? GetNextSubscription()
    {
        SubscriptionData active = GetActiveSubscription();
        // An empty list must leave here, as Clamp throws when its upper bound is -1.
        if (GetSubscriptions().Count == 0)
            return null;
        // The configured tier comes first while it is longer than the running one. If it lasts 30
        // days, a player with 7 days is offered it, but one with 30 days gets the row after their
        // own, or null after the last row. With three tiers, a configured 5 becomes index 2.
        int shown = int.Clamp(FirebaseRemoteHelper.subConfig?.SubBonusShow ?? 0, 0, subscriptions.Count - 1);
        if (active.subTime < subscriptions[shown].subTime)
            return subscriptions[shown];
        return active.id + 1 < subscriptions.Count ? subscriptions[active.id + 1] : null;
    }

    public static bool IsSubscription(string iapID) => GetSubscriptions().Exists(tier => tier.iapId == iapID);

    /// <summary>Whether the player has got the bonus of the first purchase. Tiers of the same length share the bonus.</summary>
    public static bool IsSubscriptionBought(string iapId) => PlayerPrefsController.GetBool(BoughtKey(iapId), false);

    public static void SetSubscriptionBought(string iapId) => PlayerPrefsController.SetBool(BoughtKey(iapId), true);

    public static void RefreshCurrentSubscription(string iapId)
    {
        // A purchase raises only Paid, so AskStore doesn't run then. After a trial has begun, this
        // picks the twin without a trial if there is one, and an unknown id gives the empty tier.
        currentSubscription = GetSubscription(iapId) ?? new SubscriptionData();
        SubscriptionController.subscriptionRefreshAction?.Invoke();
    }

    protected override void ReadRow(Cells row)
    {
        string price = row.Text(2);
        // Columns are read by position, so their order in the table matters. A price that can't be
        // parsed becomes 0, and RestFor then grants no extra time towards that tier. Some cells
        // are converted: a swipeBonus of 25 becomes 0.25, an ascendMultiplier of 1.5 becomes 0.5,
        // and 0 in column 21 turns swipe ads on.
        subscriptions.Add(new SubscriptionData
        {
            id = row.Int(0),
            iapId = row.Text(1),
            subPrice = "$" + price,
            price = decimal.TryParse(price, NumberStyles.Number, CultureInfo.InvariantCulture, out decimal dollars) ? dollars : 0m,
            subTime = row.Int(3),
            subTrialTime = row.Int(4),
            description = row.Text(5),
            title = row.Text(6),
            titleTranslationId = row.Text(7),
            popupTitleTranslationId = row.Text(8),
            carId = row.Int(9),
            collectorBonus = row.Float(10),
            softBonus = row.Float(11),
            additionalBpFreePack = row.Int(12),
            additionalBpPremiumPack = row.Int(13),
            additionalGarageBpTournaments = row.Int(14),
            lessAdsForBlueprint = row.Int(15),
            swipeBonus = row.Float(16) / 100f,
            doubleRewardStreaks = row.Int(17) == 1,
            doubleCash = row.Int(18) == 1,
            doubleOfflineCash = row.Int(19) == 1,
            ascendMultiplier = row.Float(20) - 1f,
            swipeAdsEnabled = row.Int(21) == 0,
            androidBundle = row.Text(22),
            iosBundle = row.Text(23),
        });
    }

    /// <summary>
    /// The key holds the length, such as "sub_bought_30"; unknown products share "sub_bought_0".
    /// </summary>
    private static string BoughtKey(string iapId) =>
        "sub_bought_" + (GetSubscriptions().Find(tier => tier.iapId == iapId)?.subTime ?? 0).ToString(CultureInfo.InvariantCulture);

    private static SubscriptionData? OnOffer(SubscriptionData? tier)
    {
        if (tier == null || tier.subTrialTime == 0 || InAppStore.Current.HasFreeTrial(tier.iapId))
            return tier;
        // Without such a twin the tier itself is returned, with its trial days still set.
        return subscriptions.Find(twin => twin.subTime == tier.subTime && twin.subTrialTime == 0) ?? tier;
    }

    /// <summary>Asks the store which tier runs.</summary>
    private static void AskStore()
    {
        // Until the store is ready, the last known tier stays.
        if (!InAppStore.IsReady)
            return;
        string? product = InAppStore.Current.Subscription;
        currentSubscription = product == null ? new SubscriptionData() : subscriptions.Find(tier => tier.iapId == product) ?? new SubscriptionData();
        SubscriptionController.subscriptionRefreshAction?.Invoke();
    }
}
