using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>Gives the player what they have paid for in the store, exactly once. It also returns the prices of all products.</summary>
public sealed partial class IAPManager
{
    /// <summary>The end of the keys that mark bought products. It is misspelt, but saves already contain it.</summary>
    public const string BoughtMark = "_bougth";

    /// <summary>
    /// How many delivered receipts are remembered. Old ones aren't needed: the store only repeats a receipt until it is confirmed.
    /// </summary>
    private const int Remembered = 100;

    private static readonly Saved<string> delivered = new("DeliveredReceipts", "");

    private static IAPManager? single;

    /// <summary>The store whose Paid event calls Deliver.</summary>
    private IStore? store;

    private IAPManager()
    {
    }

    public static IAPManager instance => single ??= new IAPManager();

    /// <summary>The price of a product in dollars; null if it isn't for sale, for example because it would give nothing.</summary>
    public static decimal? PriceOf(string id)
    {
        if (IAPContainer.Instance.GetIAP(id) is { type: not (IAPType.None or IAPType.MixedGuild) } pack)
            return Dollars(pack.price);
        if (SubscriptionContainer.GetSubscriptions().Find(tier => tier.iapId == id) is { } tier)
            return tier.price;
        if (WelcomePackContainer.GetPack(id) is { } offer)
            return Dollars(offer.priceDollars);
        return ChristmasPackData.Packs.Find(season => season.iapId == id) is { } gift && !ChristmasPackData.PackReceived(gift.id) ? SeasonPrice(gift) : null;
    }

    /// <summary>Delivers everything that was paid for but not delivered yet. From then on, each purchase is delivered at once.</summary>
    public void Init()
    {
        PlayBudget.Init();
        if (store != InAppStore.Current)
        {
            store = InAppStore.Current;
            store.Paid += Deliver;
        }
        Deliver();
    }

    /// <summary>The price as buttons show it; empty if the store isn't ready or doesn't sell the product.</summary>
    public string GetPrice(string iapID)
    {
        if (GetProduct(iapID) is not { } product)
            return "";
        if (product.Currency == "KRW")
            return product.Price.ToString("C", CultureInfo.GetCultureInfo("ko-KR"));
        return string.Format(CultureInfo.CurrentCulture, "{0} {1}", product.Price, product.Currency);
    }

    public decimal GetPriceDecimal(string iapID) => GetProduct(iapID)?.Price ?? 0m;

    public string GetCurrencyCode(string iapID) => GetProduct(iapID)?.Currency ?? "";

    public StoreProduct? GetProduct(string iapID) => InAppStore.IsReady ? InAppStore.Current.Find(iapID) : null;

    /// <summary>Gives the player what a product contains. Doesn't check whether it was paid for.</summary>
    /// <returns>False if the product is unknown.</returns>
    public bool AddReward(string id)
    {
        PlayerDataController.purchaseTime = ServerClock.Now;
        if (ChristmasPackData.CanAddReward(id))
            ChristmasPackData.AddPackReward(id);
        else if (SubscriptionContainer.IsSubscription(id))
            AddSubscription(id);
        else if (WelcomePackContainer.GetPack(id) is { } offer)
            AddWelcomePack(id, offer);
        else if (IAPContainer.Instance.GetIAP(id) is { } pack)
            AddPack(id, pack);
        else
            return false;
        return true;
    }

    private static decimal Dollars(float price) => Math.Round((decimal)price, 2);

    private static decimal? SeasonPrice(ChristmasPack pack) => pack.price > 0f ? Dollars(pack.price) : null;

    private static void AddSubscription(string id)
    {
        if (!SubscriptionContainer.IsSubscriptionBought(id))
        {
            if (SubscriptionContainer.GetSubscriptions().Find(tier => tier.iapId == id) is { carId: > 0 and int car })
                CarManager.Instance.AddBlueprints(car, CarContainer.Instance.GetBlueprint(car));
            PerkManager.Instance.Add(PerkType.CarChange, 1);
            SubscriptionContainer.SetSubscriptionBought(id);
        }
        SubscriptionContainer.RefreshCurrentSubscription(id);
    }

    private void AddWelcomePack(string id, WelcomePack offer)
    {
        if (World.One<WelcomePackPopup>() is { isActive: true } popup)
            popup.Close();
        FirstPurchaseAnalytics(id, (float)GetPriceDecimal(id));
        SendAnalytics(id);
        offer.AddReward();
    }

    private void AddPack(string id, IAPData pack)
    {
        FirstPurchaseAnalytics(pack.iapID, pack.price);
        pack.AddReward();
        string holder = IAPContainer.Instance.GetIapIdIfDoublePack(pack.iapID);
        PlayerPrefsController.SetBool((holder.Length > 0 ? holder : id) + BoughtMark, true);
        if (!IAPContainer.Instance.IsStarterPack(id))
        {
            PremiumAnalytics(id);
            // The player has more diamonds now: lead them back to what they wanted to buy.
            if (World.One<BuyDiamondsPopup>() is { isActive: true } shortage)
                shortage.Close();
            return;
        }
        SendAnalytics(id);
        PlayerDataController.starterPackPurchaseTime = ServerClock.Now;
        StarterPackManager.BuyStarterPack(id);
        if (World.One<StarterPackControler>() is { } offers)
            offers.CloseWindows();
        World.One<StarterpackButton>()?.Hide();
    }

    /// <summary>Delivers each receipt only once, even if the store reports it again. Goods and confirmation are saved together.</summary>
    private void Deliver()
    {
        foreach (Receipt receipt in InAppStore.Current.Undelivered)
        {
            try
            {
                Deliver(receipt);
            }
            catch (Exception e)
            {
                Log.Error($"Receipt {receipt.Id} for {receipt.Product}", e);
            }
        }
    }

    private void Deliver(Receipt receipt)
    {
        var known = new List<string>(delivered.Value.Split('|', StringSplitOptions.RemoveEmptyEntries));
        if (!known.Contains(receipt.Id))
        {
            string before = delivered.Value;
            List<ShownPrize> prizes = PackPrizes.Of(receipt.Product);
            // Mark it as delivered first. If giving the goods fails half-way, a later start must not give the first half again.
            known.Add(receipt.Id);
            delivered.Value = string.Join('|', known.GetRange(Math.Max(known.Count - Remembered, 0), Math.Min(known.Count, Remembered)));
            if (!AddReward(receipt.Product))
            {
                // Keep the receipt, because a newer version of the game may know the product.
                delivered.Value = before;
                Log.Warn($"The product '{receipt.Product}' is unknown; receipt {receipt.Id} is kept for later.");
                return;
            }
            // The window about the purchase already shows the blueprints, so don't announce them a second time.
            BlueprintAnimationContainer.Forget();
            PurchaseShow.Add(() => GUIController.instance.boughtPopup.Show(prizes));
        }
        InAppStore.Current.Confirm(receipt.Id);
        PlayerPrefsController.SaveAll();
    }
}
