using System;
using System.Collections.Generic;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Shows and pays the prizes of tournaments, with the bonuses of cards and subscriptions.</summary>
public static class TournamentPrizes
{
    /// <summary>No tournament has this many drivers. A bracket that ends here or later is for all remaining places.</summary>
    private const int Everybody = 500;

    private static TournamentCardReward Card => MythicCardsData.currentTournamentBonus;

    /// <summary>The pictures of a place's prizes, for any screen.</summary>
    public static List<ShownPrize> Show(Reward reward)
    {
        List<ShownPrize> shown = [];
        foreach (Prize prize in reward.prizes ?? [])
        {
            if (ToPayout(prize) is { } payout)
                shown.Add(payout.Show());
        }
        return shown;
    }

    /// <summary>Gives the player all prizes.</summary>
    public static void Pay(Reward reward)
    {
        foreach (Prize prize in reward.prizes ?? [])
            ToPayout(prize)?.Pay();
    }

    public static bool HasBlueprints(Reward reward) => reward.prizes?.Exists(IsBlueprints) == true;

    /// <summary>"4-10", a single place, or "51+" for all remaining places. Shown places count from 1.</summary>
    public static string Places(Reward reward)
    {
        string first = NumberText.Of(reward.placeFrom + 1);
        return reward.placeFrom == reward.placeTo ? first
            : reward.placeTo >= Everybody ? first + "+"
            : first + "-" + NumberText.Of(reward.placeTo + 1);
    }

    private static bool IsBlueprints(Prize prize) => prize.name is "b" or "blueprint";

    /// <summary>The prize with its bonus; null if this version of the game doesn't know it.</summary>
    private static Payout? ToPayout(Prize prize) => prize.name switch
    {
        _ when IsBlueprints(prize) =>
            Payout.GarageBlueprints(prize.count + Card.additionalBlueprints + SubscriptionContainer.GetActiveSubscription().additionalGarageBpTournaments),
        "p" or "premium" => Payout.Amount(UnitType.Premium, Raised(prize.count, Card.premiumBonus)),
        "c" or "collect" => Payout.Amount(UnitType.Collect, Raised(prize.count, Card.collectBonus)),
        "cc" or "cash_case" => Payout.Perks(PerkType.Soft, prize.count + Card.additionalCashCase),
        "nb" or "nitro_burst" => Payout.Perks(PerkType.CriticalNitro, prize.count + Card.additionalCashCase),
        _ => null,
    };

    private static int Raised(int count, float bonus) => count + (int)Math.Round((double)(count * bonus));
}
