/*
 * Logs three purchase events and keeps the saved state they depend on. AddWelcomePack and AddPack
 * call these methods while they give out goods. The first purchase is logged once, guarded by a
 * saved flag, while the other two events are logged at every call.
 */
using System;
using System.Globalization;
using Engine;

/// <content>Logs purchases for the studio's statistics.</content>
public sealed partial class IAPManager
{
    private const string FirstPurchaseKey = "firstPurchaseDone";

    /// <summary>Logs the player's first purchase. Subscriptions and packs of the season don't count.</summary>
    public void FirstPurchaseAnalytics(string iapID, float price)
    {
        if (Settings.GetBool(FirstPurchaseKey))
            return;
        AnalyticsCounters counters = AnalyticsCounters.instance;
        Events.Log("first_purchase", LogTo.Both,
        [
            new("first_purchase_id", iapID),
            new("purchase_USD", price),
            new("time_since_first_start", counters.timeSinceFirstStart),
            new("stages_since_first_start", counters.stagesSinceFirstStart),
        ]);
        Settings.SetBool(FirstPurchaseKey, true);
    }

    /// <summary>Logs the purchase of a special offer, then resets the logged time and count.</summary>
    public void SendAnalytics(string id)
    {
        // Never negative: if the clock is behind the moment of the first show, the time counts as
        // 0.
        TimeSpan open = TimeSpan.FromTicks(Math.Max(ServerClock.Now.Ticks - StarterpackButton.FirstShownTicks, 0));
        Events.Log("special_offer_buy", LogTo.Both,
        [
            new("special_offer_buy_id", id),
            new("special_offer_buy_open", (long)Settings.GetInt(StarterPackWindowController.ClosedKey)),
            new("special_offer_buy_time", string.Create(CultureInfo.InvariantCulture, $"{open.Hours:D2}:{open.Minutes:D2}:{open.Seconds:D2}")),
        ]);
        // Both resets must stay below the event, which reads the values they clear. The next offer
        // then starts counting afresh.
        StarterpackButton.ForgetShow();
        Settings.SetInt(StarterPackWindowController.ClosedKey, 0);
    }

    /// <summary>
    /// AddPack calls this after giving the pack's reward, so the amount logged is the one after the
    /// purchase.
    /// </summary>
    public void PremiumAnalytics(string iapID) => Events.Log("diamond_buy", LogTo.Both,
    [
        new("hard_amount", PlayerAmountController.Instance.PremiumAmount.GetValue()),
        new("diamond_pack_id", iapID),
    ]);
}
