using System;
using System.Collections.Generic;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Shows and pays the prizes of tournaments, with the bonuses of cards and subscriptions.</summary>
public static class TournamentPrizes
{
    /// <summary>No tournament has this many drivers. A bracket that ends here or later is for all remaining places.</summary>
    private const int Everybody = 500;

    private enum Kind
    {
        None,
        Blueprints,
        Diamonds,
        Tickets,
        CashCases,
        NitroBursts,
    }

    private static TournamentCardReward Card => MythicCardsData.currentTournamentBonus;

    /// <summary>The pictures of a place's prizes, for any screen.</summary>
    public static List<ShownPrize> Show(Reward reward)
    {
        List<ShownPrize> shown = [];
        foreach (Prize prize in reward.prizes ?? [])
        {
            int count = CountOf(prize);
            ShownPrize? picture = KindOf(prize) switch
            {
                Kind.Blueprints => ShownPrize.GarageBlueprints(count),
                Kind.Diamonds => ShownPrize.Of(UnitType.Premium, count),
                Kind.Tickets => ShownPrize.Of(UnitType.Collect, count),
                Kind.CashCases => PackPrizes.Perk(PerkType.Soft, count),
                Kind.NitroBursts => PackPrizes.Perk(PerkType.CriticalNitro, count),
                _ => null,
            };
            if (picture != null)
                shown.Add(picture);
        }
        return shown;
    }

    /// <summary>Gives the player all prizes.</summary>
    public static void Pay(Reward reward)
    {
        foreach (Prize prize in reward.prizes ?? [])
        {
            int count = CountOf(prize);
            switch (KindOf(prize))
            {
                case Kind.Blueprints:
                    GarageManager.Instance.AddBlueprints(count);
                    break;
                case Kind.Diamonds:
                    PlayerAmountController.Instance.PremiumAmount += count;
                    break;
                case Kind.Tickets:
                    PlayerAmountController.Instance.CollectAmount += count;
                    break;
                case Kind.CashCases:
                    PerkManager.Instance.Add(PerkType.Soft, count);
                    break;
                case Kind.NitroBursts:
                    PerkManager.Instance.Add(PerkType.CriticalNitro, count);
                    break;
            }
        }
    }

    public static bool HasBlueprints(Reward reward) => reward.prizes?.Exists(static prize => KindOf(prize) == Kind.Blueprints) == true;

    /// <summary>"4-10", a single place, or "51+" for all remaining places. Shown places count from 1.</summary>
    public static string Places(Reward reward)
    {
        string first = NumberText.Of(reward.placeFrom + 1);
        return reward.placeFrom == reward.placeTo ? first
            : reward.placeTo >= Everybody ? first + "+"
            : first + "-" + NumberText.Of(reward.placeTo + 1);
    }

    private static Kind KindOf(Prize prize) => prize.name switch
    {
        "b" or "blueprint" => Kind.Blueprints,
        "p" or "premium" => Kind.Diamonds,
        "c" or "collect" => Kind.Tickets,
        "cc" or "cash_case" => Kind.CashCases,
        "nb" or "nitro_burst" => Kind.NitroBursts,
        _ => Kind.None,
    };

    private static int CountOf(Prize prize) => prize.count + KindOf(prize) switch
    {
        Kind.Blueprints => Card.additionalBlueprints + SubscriptionContainer.GetActiveSubscription().additionalGarageBpTournaments,
        Kind.Diamonds => (int)Math.Round((double)(prize.count * Card.premiumBonus)),
        Kind.Tickets => (int)Math.Round((double)(prize.count * Card.collectBonus)),
        Kind.CashCases or Kind.NitroBursts => Card.additionalCashCase,
        _ => 0,
    };
}
