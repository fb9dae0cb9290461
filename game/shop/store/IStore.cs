using System;
using System.Collections.Generic;

/// <summary>A product as the store sells it.</summary>
public readonly record struct StoreProduct(string Id, decimal Price, string Currency);

/// <summary>The store's word that somebody has paid for a product.</summary>
public readonly record struct Receipt(string Id, string Product);

/// <summary>What the game needs of a store that sells its products.</summary>
public interface IStore
{
    /// <summary>The store has paid receipts for the game to deliver.</summary>
    event Action? Paid;

    /// <summary>Another subscription runs now, or none any more.</summary>
    event Action? SubscriptionChanged;

    bool IsReady { get; }

    /// <summary>Buyers have to be signed in to the platform's game services.</summary>
    bool NeedsSignIn { get; }

    /// <summary>What was paid for and not confirmed yet, oldest first.</summary>
    IReadOnlyList<Receipt> Undelivered { get; }

    /// <summary>The product of the running subscription; null without one.</summary>
    string? Subscription { get; }

    /// <summary>Null for a product that isn't sold here.</summary>
    StoreProduct? Find(string productId);

    /// <summary>Asks the player for the money; <see cref="Paid"/> follows if all goes well.</summary>
    void Purchase(string productId);

    /// <summary>The goods of a receipt have been handed over: it won't come again.</summary>
    void Confirm(string receiptId);

    bool HasFreeTrial(string productId);
}
