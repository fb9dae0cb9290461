/*
 * Compares the shop's data, read through the game's own containers, with the limits and values set
 * in the constants here. Catalogue checks the contents and prices of packs, Offers the conditions
 * under which starter packs appear, and Rest the welcome sequence, the season's packs and the
 * subscriptions. For prices, the two WorthOf methods turn a pack's contents into diamonds, and
 * Worth compares the result with the diamonds that the same money buys.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Check;

/// <summary>Checks that the shop's tables keep what its windows promise to players, and have all rows that the windows need.</summary>
internal static class ShopRules
{
    private const int LeastDiamondPacks = 5;
    private const int LeastSequence = 8;
    private const int SeasonPacks = 5;
    private const int LeastTiers = 4;
    /// <summary>
    /// 86400 seconds: the times in the table of conditions are compared with it in seconds.
    /// </summary>
    private const int Day = 24 * 60 * 60;
    /// <summary>
    /// The sessionNumber that Offers demands, exactly, for each half of a double pack.
    /// </summary>
    private const int NeverAlone = 1000000;

    // Values in diamonds. The value of a blueprint is the price of a blueprint pack of tier 1, divided by the number of blueprints in it.
    // The other values are estimates.
    private const double Ticket = 1.0;
    private const double AscendPoint = 0.5;
    private const double Blueprint = 40.0;
    private const double EpicCard = 20.0;
    private const double LegendaryCard = 50.0;
    private const double MythicCard = 100.0;
    // How many blueprints, and how many cards of each kind, a welcome pack gives.
    private const int PackBlueprints = 5;
    private const int PackCards = 5;

    public static void Check(List<string> problems)
    {
        Catalogue(problems);
        Offers(problems);
        Rest(problems);
    }

    private static void Catalogue(List<string> problems)
    {
        IAPContainer shop = IAPContainer.Instance;
        if (shop.GetNormalIAPSCount() < LeastDiamondPacks)
            problems.Add($"assets/tables/iaps2.tsv: the shop needs {LeastDiamondPacks} packs of diamonds");
        // Compares each pack with the one before, so the rows have to rise in diamonds. After 100
        // for $1, a pack of 550 for $5 passes with 110 for each dollar, but 450 for $5 gives only
        // 90 and is reported.
        for (int i = 1; i < shop.GetNormalIAPSCount(); i++)
        {
            IAPData less = shop.GetNormalIAP(i - 1)!;
            IAPData more = shop.GetNormalIAP(i)!;
            if (more.Whole(0) <= less.Whole(0) || more.Whole(0) / more.price < less.Whole(0) / less.price)
                problems.Add($"assets/tables/iaps2.tsv: {more.iapID} must hold more diamonds than {less.iapID}, and no fewer for each dollar");
        }
        Car("starter_car_1", 3, problems);
        Car("starter_car_2", 6, problems);
        foreach (IAPData pack in shop.starterPacks.Where(static pack => IAPManager.PriceOf(pack.iapID) == null))
            problems.Add($"assets/tables/iaps2.tsv: {pack.iapID} gives nothing");
        foreach (IAPData pack in shop.starterPacks)
        {
            Worth(pack.iapID, pack.price, WorthOf(pack), problems);
            // The prices can only be compared if both halves are there. Offers checks the numbers
            // by which a pair names them.
            if (pack.Halves() is ({ } upper, { } lower))
                PairPrice(pack, upper, lower, problems);
        }
        foreach (WelcomePack offer in WelcomePackContainer.Packs)
            Worth(offer.iapId, offer.priceDollars, WorthOf(offer), problems);
    }

    /// <summary>Checks that a pack is worth at least twice its price, as most windows promise.</summary>
    private static void Worth(string pack, float price, double worth, List<string> problems)
    {
        IAPContainer shop = IAPContainer.Instance;
        // Takes the last diamond pack in the list that costs no more than this one, or the first
        // pack if all cost more.
        IAPData compared = shop.normal.LastOrDefault(diamonds => diamonds.price <= price) ?? shop.normal[0];
        // If 500 diamonds for $4 are compared with a pack for $5, the price buys 500 / 4 * 5 =
        // 625, and the pack has to be worth at least 1250.
        double buys = compared.Whole(0) / compared.price * price;
        if (worth < 2.0 * buys)
            problems.Add(FormattableString.Invariant($"{pack} for ${price} is worth {worth:0} diamonds, which is less than twice the {buys:0} that the price buys"));
    }

    private static void PairPrice(IAPData pair, IAPData upper, IAPData lower, List<string> problems)
    {
        // As decimals, because 3.99 + 7.99 isn't exactly 11.98 otherwise.
        decimal price = (decimal)pair.price, one = (decimal)upper.price, other = (decimal)lower.price;
        // With halves for 3.99 and 7.99, a pair may cost 9.99, but neither 7.99 nor 11.98.
        if (price <= Math.Max(one, other) || price >= one + other)
            problems.Add(FormattableString.Invariant($"assets/tables/iaps2.tsv: {pair.iapID} for ${price} has to cost more than each of its packs (${one} and ${other}), and less than both"));
    }

    /// <summary>
    /// The type decides what each number of a pack means: the first is diamonds in MixedCar, but
    /// ascend points in MixedAscend. There, 200 points and 300 diamonds without perks are worth 200
    /// * 0.5 + 300 = 400. A double pack is worth the sum of its halves. A type without a case here
    /// is worth 0, so Worth reports it as soon as its price buys any diamonds; a new type needs a
    /// line of its own.
    /// </summary>
    private static double WorthOf(IAPData pack) => pack.type switch
    {
        IAPType.MixedCar => pack.Whole(0) + Perks(pack.Whole(1)) + (CarContainer.Instance.GetBlueprint(pack.Whole(2)) * CarContainer.Instance.GetCar(pack.Whole(2))!.cost.GetValue()),
        IAPType.CurrencyPremiumCollect or IAPType.MixedCollect => pack.Whole(0) + (pack.Whole(1) * Ticket) + Perks(pack.Whole(2)),
        IAPType.MixedAscend => (pack.Whole(0) * AscendPoint) + pack.Whole(1) + Perks(pack.Whole(2)),
        IAPType.MythicPackCollect => (pack.Whole(0) * Ticket) + MythicCard,
        IAPType.MythicPackPremium => pack.Whole(0) + MythicCard,
        IAPType.DoublePack => pack.Halves() is ({ } upper, { } lower) ? WorthOf(upper) + WorthOf(lower) : 0.0,
        _ => 0.0,
    };

    /// <summary>
    /// An id above 0 means that the pack holds such an item. A blueprint box then adds 5 * 40 = 200
    /// diamonds, a crew member 5 * 20 = 100 and a booster 5 * 50 = 250.
    /// </summary>
    private static double WorthOf(WelcomePack offer) =>
        offer.premium.GetValue() + (offer.collect.GetValue() * Ticket) + (offer.blueprintBoxId > 0 ? PackBlueprints * Blueprint : 0.0)
        + (offer.crewMember > 0 ? PackCards * EpicCard : 0.0) + (offer.booster > 0 ? PackCards * LegendaryCard : 0.0)
        + (offer.perk > 0 ? Perk((PerkType)offer.perk, 1) : 0.0);

    /// <summary>
    /// Packs count the rows of perks from 1, GetFixedPerk from 0. No row, or an amount of 0, is
    /// worth nothing.
    /// </summary>
    private static double Perks(int row) =>
        FixedPerksContainer.Instance.GetFixedPerk(row - 1) is { amount: > 0 } perk ? Perk((PerkType)perk.perkId, perk.amount) : 0.0;

    /// <summary>
    /// A random blueprint is valued by the blueprints it gives, other perks by their cost in the
    /// game.
    /// </summary>
    private static double Perk(PerkType type, int count) =>
        count * (type == PerkType.RandomBlueprint ? IAPData.BlueprintsInPerk * Blueprint : PerkContainer.Instance.GetCost(type));

    private static void Car(string pack, int car, List<string> problems)
    {
        // A pack that doesn't exist gives null here, which differs from every car, so it is
        // reported as well.
        if (IAPContainer.Instance.GetIAP(pack)?.Whole(2) != car)
            problems.Add($"assets/tables/iaps2.tsv: {pack} has to hold car {car}");
    }

    private static void Offers(List<string> problems)
    {
        StarterPackContainer offers = StarterPackContainer.Instance;
        foreach (StarterPackData offer in offers.starterPacks)
        {
            if (offer.activeTime is <= 0 or >= Day)
                problems.Add($"assets/tables/starterpack_conditions.tsv: {offer.iapID} has to be open for less than a day");
            if (offer.timeAfterShowStarterPack < Day)
                problems.Add($"assets/tables/starterpack_conditions.tsv: {offer.iapID} may come more than once a session");
        }
        int start = offers.GetMythicPackStartIndex();
        // A negative start has to be caught first: Skip would take it for 0 and test the wrong
        // rows.
        if (start < 0 || !offers.starterPacks.Skip(start).Take(offers.GetMythicPacksCount()).All(static offer => offer.iapID.Contains("mythical", StringComparison.Ordinal)))
            problems.Add("assets/tables/starterpack_conditions.tsv: the mythic packs stand one below the other, mythical_pack_0 first");
        foreach (IAPData pack in IAPContainer.Instance.starterPacks.Where(static pack => pack.type == IAPType.DoublePack))
        {
            foreach (int half in (int[])[pack.Whole(0), pack.Whole(1)])
            {
                // The half counts from 1 and the rows of conditions from 0, so half 3 belongs to
                // GetStarterPack(2). Both tables must have the same iapID there, since the pair
                // names its halves by position only.
                StarterPackData? row = offers.GetStarterPack(half - 1);
                if (row == null || IAPContainer.Instance.GetStarterPackIAP(half)?.iapID != row.iapID)
                    problems.Add($"assets/tables/iaps2.tsv: {pack.iapID} names {half}, which has to be a pack and the row of its conditions");
                else if (row.sessionNumber != NeverAlone || row.ascendNumber != 0)
                    problems.Add($"assets/tables/starterpack_conditions.tsv: {row.iapID} is half of {pack.iapID} and must not come alone: sessionNumber {NeverAlone}, ascendNumber 0");
            }
        }
    }

    private static void Rest(List<string> problems)
    {
        if (WelcomePackConditions.Instance.packs.Count < LeastSequence)
            problems.Add($"assets/tables/welcome_starter_pack_condition.tsv: the sequence needs {LeastSequence} rows");
        // Unlike the other counts, this one has to match exactly: a row too many is a problem,
        // too.
        if (ChristmasPackData.GetPacksCount() != SeasonPacks)
            problems.Add($"assets/tables/Christmas_Pack.tsv: the season's window shows {SeasonPacks} packs");
        List<SubscriptionData> tiers = SubscriptionContainer.GetSubscriptions();
        if (tiers.Count < LeastTiers)
            problems.Add($"assets/tables/sub_1.tsv: there have to be {LeastTiers} tiers");
        for (int i = 0; i < tiers.Count; i++)
        {
            // A row with a trial needs the same subTime and no trial in the row below, so it can't
            // be the last one. The test for the last row comes first, as tiers[i + 1] would fail
            // there.
            if (tiers[i].subTrialTime > 0 && (i + 1 >= tiers.Count || tiers[i + 1].subTime != tiers[i].subTime || tiers[i + 1].subTrialTime != 0))
                problems.Add($"assets/tables/sub_1.tsv: the row below {tiers[i].iapId} has to be the same subscription without a trial");
        }
    }
}
