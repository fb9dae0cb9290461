/*
 * Sells products for play money and keeps a receipt for each sale until the game confirms it.
 * Purchase opens the popup, and the player's consent runs Pay, which spends the budget, begins a
 * subscription if the product is one, saves the receipt and raises Paid. The game can then read
 * Undelivered and call Confirm for each receipt. Renewals go through BudgetSubscription, which
 * spends the budget itself and makes no receipt.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>A store that takes play money. Its receipts are saved together with the goods.</summary>
public sealed class BudgetStore : IStore
{
    /// <summary>
    /// Entries look like "1:productA|2:productB", so a product id must contain neither separator.
    /// </summary>
    private static readonly Saved<string> undelivered = new("StoreReceipts", "");
    private static readonly Saved<int> lastReceipt = new("StoreReceiptNumber", 0);

    private readonly BudgetSubscription subscription;

    public BudgetStore() => subscription = new BudgetSubscription(this);

    public event Action? Paid;

    public event Action? SubscriptionChanged
    {
        add => subscription.Changed += value;
        remove => subscription.Changed -= value;
    }

    public bool IsReady => true;

    public bool NeedsSignIn => false;

    public IReadOnlyList<Receipt> Undelivered
    {
        get
        {
            // The list is built anew on each read, so Confirm can be called while looping over it.
            var receipts = new List<Receipt>();
            foreach (string line in undelivered.Value.Split('|', StringSplitOptions.RemoveEmptyEntries))
            {
                if (line.Split(':') is [{ } id, { } product])
                    receipts.Add(new Receipt(id, product));
            }
            return receipts;
        }
    }

    public string? Subscription => subscription.Product;

    /// <summary>The running subscription: when it is renewed or ends, and how to cancel it.</summary>
    public BudgetSubscription Plan => subscription;

    public StoreProduct? Find(string productId) => IAPManager.PriceOf(productId) is { } price ? new StoreProduct(productId, price, "USD") : null;

    public void Purchase(string productId)
    {
        if (Find(productId) is { } product)
            GUIController.instance.purchasePopup.Show(product, HasFreeTrial(productId), subscription.RestFor(productId), () => Pay(product));
        else
            Log.Warn($"The store has no product '{productId}'.");
    }

    public void Confirm(string receiptId)
    {
        var left = new List<string>();
        foreach (Receipt receipt in Undelivered)
        {
            if (receipt.Id != receiptId)
                left.Add($"{receipt.Id}:{receipt.Product}");
        }
        undelivered.Value = string.Join('|', left);
    }

    public bool HasFreeTrial(string productId) => subscription.HasFreeTrial(productId);

    /// <summary>Takes the money, and lets the game deliver the goods. Returns false if the budget is too small.</summary>
    internal bool Pay(StoreProduct product)
    {
        // Read this before Begin, which marks the trial as used.
        bool isFree = HasFreeTrial(product.Id);
        if (!isFree && !PlayBudget.Spend(product.Price))
            return false;
        if (SubscriptionContainer.IsSubscription(product.Id))
            subscription.Begin(product.Id, isFree);
        // The counter is saved apart from the receipts, so a number isn't used again after
        // Confirm: the first receipt is "1", the next "2".
        string id = (++lastReceipt.Value).ToString(CultureInfo.InvariantCulture);
        undelivered.Value += $"{(undelivered.Value.Length > 0 ? "|" : "")}{id}:{product.Id}";
        // Raised last, so that handlers already find the receipt and the new subscription.
        Paid?.Invoke();
        return true;
    }
}
