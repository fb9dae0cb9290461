using System;
using System.Collections.Generic;

/// <summary>A product as the store sells it.</summary>
public readonly record struct StoreProduct(string Id, decimal Price, string Currency);

/// <summary>The store's confirmation that the player has paid for a product.</summary>
public readonly record struct Receipt(string Id, string Product);

/// <summary>What the game needs of a store that sells its products.</summary>
public interface IStore
{
    /// <summary>Raised when the player has paid: there are new receipts, whose goods the game has to deliver.</summary>
    event Action? Paid;

    /// <summary>
    /// Raised when the subscription was renewed, cancelled or resumed, or has ended. If the player buys one, only <see cref="Paid"/> is raised.
    /// </summary>
    event Action? SubscriptionChanged;

    bool IsReady { get; }

    /// <summary>Buyers have to be signed in to the platform's game services.</summary>
    bool NeedsSignIn { get; }

    /// <summary>The receipts that the game hasn't confirmed yet, oldest first.</summary>
    IReadOnlyList<Receipt> Undelivered { get; }

    /// <summary>The product of the running subscription, or null.</summary>
    string? Subscription { get; }

    /// <summary>Null for a product that isn't sold here.</summary>
    StoreProduct? Find(string productId);

    /// <summary>Asks the player to pay. <see cref="Paid"/> follows if they do.</summary>
    void Purchase(string productId);

    /// <summary>Tells the store that the player has got the goods of a receipt. The receipt is then removed from <see cref="Undelivered"/>.</summary>
    void Confirm(string receiptId);

    bool HasFreeTrial(string productId);
}
