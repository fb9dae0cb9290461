using System;
using System.Globalization;

/// <summary>The running subscription. The play budget pays for renewals until the player cancels or the budget is too small.</summary>
public sealed class BudgetSubscription(BudgetStore store)
{
    private static readonly Saved<string> product = new("StoreSubscription", "");
    private static readonly Saved<DateTime?> endsAt = new("StoreSubscriptionEnd", null);
    private static readonly Saved<bool> cancelled = new("StoreSubscriptionCancelled", false);

    /// <summary>When the last renewed term was due to begin. It began later if the player was away then.</summary>
    private static readonly Saved<DateTime?> dueAt = new("StoreSubscriptionDue", null);

    /// <summary>The end of the last renewed term. If <see cref="endsAt"/> is another time, the player has bought a new term since.</summary>
    private static readonly Saved<DateTime?> renewedTo = new("StoreSubscriptionRenewedTo", null);

    /// <summary>The subscription has ended. It goes on if the clock is set back to a time before the end.</summary>
    private static readonly Saved<bool> ended = new("StoreSubscriptionEnded", false);

    /// <summary>The player still has to be told that the subscription has ended.</summary>
    private static readonly Saved<bool> isNews = new("StoreSubscriptionEndNews", false);

    /// <summary>The lengths in days of the tiers whose free trial was used, such as ";7;30;".</summary>
    private static readonly Saved<string> tried = new("StoreTrials", ";");

    public event Action? Changed;

    public string? Product => product.Value.Length == 0 || (ended.Value && End <= Now) ? null : product.Value;

    /// <summary>The moment at which the subscription is renewed, or ends if it was cancelled.</summary>
    public DateTime End => (Due is { } due && due > Now ? due + Length : null) ?? endsAt.Value ?? DateTime.MinValue;

    public bool IsCancelled => cancelled.Value;

    private static DateTime Now => ServerClock.Now;

    /// <summary>When the running term was due to begin; null if it was bought. If that is still to come, the clock was wrong or is wrong now.</summary>
    private static DateTime? Due => renewedTo.Value == endsAt.Value ? dueAt.Value : null;

    private static TimeSpan? Length => Tier(product.Value) is { subTime: > 0 } tier ? TimeSpan.FromDays(tier.subTime) : null;

    public bool HasFreeTrial(string productId) => Tier(productId) is { subTrialTime: > 0 } tier && !tried.Value.Contains(Mark(tier), StringComparison.Ordinal);

    /// <summary>Stops the renewal. The subscription runs on until the end of the time that was paid for.</summary>
    public void Cancel()
    {
        cancelled.Value = true;
        PlayerPrefsController.SaveAll();
        Changed?.Invoke();
    }

    /// <summary>Undoes <see cref="Cancel"/> while the subscription still runs.</summary>
    public void Resume()
    {
        cancelled.Value = false;
        PlayerPrefsController.SaveAll();
        Changed?.Invoke();
    }

    /// <summary>Renews or ends the subscription if its time is over.</summary>
    public void Check()
    {
        bool changed = ended.Value && Product != null;
        if (changed)
            ended.Value = false;
        changed |= BeginEarlier();
        if (Product is { } running && End <= Now)
        {
            changed = true;
            ended.Value = IsCancelled || !Renew(running);
        }
        if (changed)
        {
            isNews.Value = Product == null;
            PlayerPrefsController.SaveAll();
            Changed?.Invoke();
        }
        // Ring at each check, because a new race begins with an empty Doorbell.
        if (isNews.Value)
            Doorbell.Ring(Visitor.Subscription, TellEnd, static () => isNews.Value);
    }

    /// <summary>How much time of another subscription costs as much as the rest of the running one.</summary>
    internal TimeSpan RestFor(string productId) =>
        Product is { } running && End > Now && Tier(running) is { subTime: > 0 } old && Tier(productId) is { subTime: > 0, price: > 0m } next
            ? (End - Now) * (double)(old.price / old.subTime / (next.price / next.subTime))
            : TimeSpan.Zero;

    internal void Begin(string productId, bool isFree)
    {
        if (Tier(productId) is not { } tier)
            return;
        DateTime end = Now.AddDays(isFree ? tier.subTrialTime : tier.subTime) + RestFor(productId);
        product.Value = productId;
        cancelled.Value = ended.Value = isNews.Value = false;
        endsAt.Value = end;
        if (isFree)
            tried.Value += Mark(tier)[1..];
    }

    /// <summary>Pays for a term that begins now, so that the time away costs nothing. Returns false if the budget is too small.</summary>
    private bool Renew(string productId)
    {
        if (Length is not { } length || store.Find(productId) is not { } sold || !PlayBudget.Spend(sold.Price))
            return false;
        dueAt.Value = End;
        endsAt.Value = renewedTo.Value = Now + length;
        return true;
    }

    /// <summary>If the clock ran ahead when the running term was renewed, lets the term begin now.</summary>
    private bool BeginEarlier()
    {
        if (Due is not { } due || due > Now || Length is not { } length || !ServerClock.RanAhead(End, length))
            return false;
        endsAt.Value = renewedTo.Value = Now + length;
        return true;
    }

    private static void TellEnd()
    {
        isNews.Value = false;
        GUIController.instance.ShowInfoPopup("sub_ended");
    }

    private static SubscriptionData? Tier(string productId) => SubscriptionContainer.GetSubscriptions().Find(tier => tier.iapId == productId);

    private static string Mark(SubscriptionData tier) => ";" + tier.subTime.ToString(CultureInfo.InvariantCulture) + ";";
}
