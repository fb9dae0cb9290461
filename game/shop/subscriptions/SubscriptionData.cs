/// <summary>A tier of subscription; made without a row of the table it is the one without benefits.</summary>
public sealed class SubscriptionData
{
    public int id;

    /// <summary>Days that it runs; 0 without a subscription. Tiers are told apart by it.</summary>
    public int subTime;

    /// <summary>Days of the free trial; a tier with one is followed by its plain twin.</summary>
    public int subTrialTime;

    public string iapId = "";
    public string description = "";
    public string title = "";
    public string titleTranslationId = "";
    public string popupTitleTranslationId = "";

    /// <summary>The car that comes with the first purchase; 0 for none.</summary>
    public int carId;

    public int additionalBpFreePack;
    public int additionalBpPremiumPack;
    public int additionalGarageBpTournaments;

    /// <summary>How many videos fewer a blueprint needs.</summary>
    public int lessAdsForBlueprint;

    /// <summary>Collect points added for each boss.</summary>
    public float collectorBonus;

    public float softBonus;

    /// <summary>The share by which rewards of trophy and videos grow.</summary>
    public float swipeBonus;

    /// <summary>The share by which an ascend pays more.</summary>
    public float ascendMultiplier;

    /// <summary>Streaks of quests pay double.</summary>
    public bool doubleRewardStreaks;

    /// <summary>The earnings count twice without a video.</summary>
    public bool doubleCash;

    /// <summary>The earnings of the time away count twice.</summary>
    public bool doubleOfflineCash;

    /// <summary>Rewards still ask for a video.</summary>
    public bool swipeAdsEnabled = true;

    public string androidBundle = "";
    public string iosBundle = "";

    /// <summary>In dollars, as the table says.</summary>
    public decimal price;

    private string shownPrice = "";
    private bool subPriceSet;

    /// <summary>The store's price; the table's until the store is ready.</summary>
    public string subPrice
    {
        get
        {
            if (!subPriceSet && InAppStore.IsReady && IAPManager.instance.GetPrice(iapId) is { Length: > 0 } text)
            {
                shownPrice = text;
                subPriceSet = true;
            }
            return shownPrice;
        }
        set => shownPrice = value;
    }

    public string bundle => androidBundle;
}
