using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>Turns what the store has been paid for into goods, exactly once, and knows the prices.</summary>
public sealed partial class IAPManager
{
    /// <summary>Ends the keys of what was bought; misspelt, but saved that way.</summary>
    public const string BoughtMark = "_bougth";

    /// <summary>So many receipts are remembered: the store repeats one only until it was confirmed.</summary>
    private const int Remembered = 100;

    private static readonly Saved<string> delivered = new("DeliveredReceipts", "");

    private static IAPManager? single;

    /// <summary>The one that it listens to.</summary>
    private IStore? store;

    private IAPManager()
    {
    }

    public static IAPManager instance => single ??= new IAPManager();

    /// <summary>What a product costs, in dollars; null for one that gives nothing, which therefore isn't for sale.</summary>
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

    /// <summary>Hands over what was paid for and not yet delivered, also in an earlier run, and listens for more.</summary>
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

    /// <summary>The price as buttons show it; empty until the store is ready.</summary>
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

    /// <summary>Gives what a product holds. Whether it was paid for is another question.</summary>
    /// <returns>False for a product that nobody knows.</returns>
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
            // Back to what the diamonds were missing for.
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

    /// <summary>
    /// Each receipt counts once, whatever the store reports: its goods, the note that they were handed over and the confirmation
    /// reach the disk in one write.
    /// </summary>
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
            // Noted first: should a grant ever fail half-way, no later start repeats its first half.
            known.Add(receipt.Id);
            delivered.Value = string.Join('|', known.GetRange(Math.Max(known.Count - Remembered, 0), Math.Min(known.Count, Remembered)));
            if (!AddReward(receipt.Product))
            {
                // A newer version of the game may know it.
                delivered.Value = before;
                Log.Warn($"Nobody knows what '{receipt.Product}' holds; receipt {receipt.Id} waits.");
                return;
            }
            // The show tells of the blueprints, too.
            BlueprintAnimationContainer.Forget();
            PurchaseShow.Add(() => GUIController.instance.boughtPopup.Show(prizes));
        }
        InAppStore.Current.Confirm(receipt.Id);
        PlayerPrefsController.SaveAll();
    }
}
