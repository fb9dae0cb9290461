using System.Collections.Generic;

/// <summary>A tier of subscription. A new object with no values from the table stands for "no subscription".</summary>
public sealed class SubscriptionData
{
    public int id;

    /// <summary>How many days it runs; 0 means no subscription. The code compares tiers by this number.</summary>
    public int subTime;

    /// <summary>Days of the free trial, or 0. In the table, a tier with a trial is followed by the same tier without one.</summary>
    public int subTrialTime;

    public string iapId = "";
    public string description = "";
    public string title = "";
    public string titleTranslationId = "";
    public string popupTitleTranslationId = "";

    /// <summary>The car whose blueprints come with the first purchase; 0 for none.</summary>
    public int carId;

    public int additionalBpFreePack;
    public int additionalBpPremiumPack;
    public int additionalGarageBpTournaments;

    /// <summary>How many fewer videos the player has to watch for a blueprint.</summary>
    public int lessAdsForBlueprint;

    /// <summary>Additional tickets for each beaten boss.</summary>
    public float collectorBonus;

    public float softBonus;

    /// <summary>The bonus on the rewards of the trophy; 0.5 adds half.</summary>
    public float swipeBonus;

    /// <summary>The bonus on the pay of an ascend; 0.5 adds half.</summary>
    public float ascendMultiplier;

    /// <summary>Streaks of quests pay double.</summary>
    public bool doubleRewardStreaks;

    /// <summary>The player can double their cash for a while without watching a video.</summary>
    public bool doubleCash;

    /// <summary>The earnings of the time away count twice.</summary>
    public bool doubleOfflineCash;

    /// <summary>The trophy's popup and the welcome-back popup ask for a video.</summary>
    public bool swipeAdsEnabled = true;

    public string androidBundle = "";
    public string iosBundle = "";

    /// <summary>The table's price in dollars.</summary>
    public decimal price;

    private string shownPrice = "";
    private bool subPriceSet;

    /// <summary>The store's price, or the table's price until the store is ready.</summary>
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

    /// <summary>
    /// Who would get the blueprints of the first purchase now: the tier's car, or another one or the garage if the car needs no more. Empty without a car.
    /// </summary>
    public List<(int Car, int Count)> CarBlueprints => CarManager.Instance.Shares(carId, CarContainer.Instance.GetBlueprint(carId));

    public string bundle => androidBundle;
}
