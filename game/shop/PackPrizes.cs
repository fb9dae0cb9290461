/*
 * Translates a product id or its data into a list of prizes to display, without giving anything to
 * the player. The public entry finds the kind of product and hands it to the matching overload of
 * Of, which builds the prizes from small helpers such as Perk, Cards and Car. Some results depend
 * on what the player owns at that moment, so the list must be made before the goods are given, as
 * IAPManager.Deliver does.
 */
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>Lists what the products of the shop contain, to show it to the player before and after buying.</summary>
public static class PackPrizes
{
    /// <summary>
    /// The first table that knows the id wins. An unknown id gives an empty list, not null.
    /// </summary>
    public static List<ShownPrize> Of(string productId)
    {
        if (ChristmasPackData.Packs.Find(pack => pack.iapId == productId) is { } season)
            return Of(season);
        if (SubscriptionContainer.GetSubscriptions().Find(tier => tier.iapId == productId) is { } tier)
            return Of(tier);
        if (WelcomePackContainer.GetPack(productId) is { } offer)
            return Of(offer);
        return IAPContainer.Instance.GetIAP(productId) is { } pack ? Of(pack) : [];
    }

    /// <summary>
    /// The type decides what each number of the pack means, so the same position can be a car, an
    /// amount or a row of the perk table. A type without a case gives an empty list.
    /// </summary>
    public static List<ShownPrize> Of(IAPData pack)
    {
        var prizes = new List<ShownPrize>();
        switch (pack.type)
        {
            case IAPType.CurrencyPremium:
                prizes.Add(ShownPrize.Of(UnitType.Premium, pack.Whole(0)));
                break;
            case IAPType.MixedCar:
                // Here the car is at position 2, the diamonds at 0 and the perk row at 1, while
                // the next case has its perk row at 2.
                prizes.Add(Car(pack.Whole(2)));
                prizes.Add(ShownPrize.Of(UnitType.Premium, pack.Whole(0)));
                AddPerk(prizes, pack.Whole(1));
                break;
            case IAPType.CurrencyPremiumCollect or IAPType.MixedCollect:
                prizes.Add(ShownPrize.Of(UnitType.Premium, pack.Whole(0)));
                prizes.Add(ShownPrize.Of(UnitType.Collect, pack.Whole(1)));
                AddPerk(prizes, pack.Whole(2));
                break;
            case IAPType.MixedAscend:
                prizes.Add(ShownPrize.Of(UnitType.Ascend, pack.Whole(0)));
                prizes.Add(ShownPrize.Of(UnitType.Premium, pack.Whole(1)));
                AddPerk(prizes, pack.Whole(2));
                break;
            case IAPType.MythicPackCollect or IAPType.MythicPackPremium:
                // Position 1 picks the card's picture, position 0 is the amount of currency.
                prizes.Add(MythicCard(pack.Whole(1)));
                prizes.Add(ShownPrize.Of(pack.type == IAPType.MythicPackCollect ? UnitType.Collect : UnitType.Premium, pack.Whole(0)));
                break;
            case IAPType.DoublePack:
                (IAPData? upper, IAPData? lower) = pack.Halves();
                // Each half is a pack of its own and is listed by the same method, upper half
                // first. A missing half is skipped.
                if (upper != null)
                    prizes.AddRange(Of(upper));
                if (lower != null)
                    prizes.AddRange(Of(lower));
                break;
        }
        return prizes;
    }

    public static List<ShownPrize> Of(WelcomePack offer) => offer.rewards.ConvertAll(Of);

    /// <summary>
    /// The number is an amount for premium and collect, but an index for crew members, boosters and
    /// perks. Crew indexes start at 0 while pictures start at 1, so number 0 shows "crew-1". Types
    /// not named here count as perks, also shifted by one.
    /// </summary>
    public static ShownPrize Of(WelcomePack.Reward reward) => reward.rewardType switch
    {
        WelcomePack.RewardType.blueprintBox => ShownPrize.Blueprints(WelcomePackConditions.blueprintsInPack),
        WelcomePack.RewardType.crewMember => Cards("crew-" + Text(reward.number + 1), CardLook.NameOf(CardType.Epic, reward.number + 1)),
        WelcomePack.RewardType.booster => Cards(SpriteHolder.skillIcons.NameOf(int.Clamp(reward.number, 0, SpriteHolder.skillIcons.Count - 1)), CardLook.NameOf(CardType.Legendary, reward.number)),
        WelcomePack.RewardType.premium => ShownPrize.Of(UnitType.Premium, reward.number),
        WelcomePack.RewardType.collect => ShownPrize.Of(UnitType.Collect, reward.number),
        _ => Perk((PerkType)(reward.number + 1), 1),
    };

    public static List<ShownPrize> Of(ChristmasPack pack)
    {
        var prizes = new List<ShownPrize>();
        // Car 0 is valid; a negative number means there is no car to show.
        if (pack.GetCarToCollect() is >= 0 and int car)
            prizes.Add(Car(car));
        if (pack.hardAmount > 0)
            prizes.Add(ShownPrize.Of(UnitType.Premium, pack.hardAmount));
        if (pack.collectAmount > 0)
            prizes.Add(ShownPrize.Of(UnitType.Collect, pack.collectAmount));
        // Once the player owns all of these upgrades, no crew member is listed.
        if (pack.randomCrewMemberAmount > 0 && AscendManager.GetNotOwnedAscendUpgradesIds().Count > 0)
            prizes.Add(new ShownPrize("card-2", LocalizationManager.GetText("prize_crew")));
        // Random cards and cards of each kind are added into one prize, the latter counting five
        // times: 2 random and 1 of each show as 7.
        if (pack.randomLegendaryCardAmount + (5 * pack.eachLegendaryCardAmount) is > 0 and int legendary)
            prizes.Add(Cards(CardType.Legendary, legendary));
        // The same sum with a factor of three: 1 random and 2 of each show as 7.
        if (pack.randomMythicCardAmount + (3 * pack.eachMythicCardAmount) is > 0 and int mythic)
            prizes.Add(Cards(CardType.Mythic, mythic));
        // Shows single blueprints, not packs: 2 packs of 30 would show as 60.
        if (pack.BlueprintPacks is > 0 and int packs)
            prizes.Add(ShownPrize.Blueprints(packs * BlueprintPacksContainer.Instance.GetPack(pack.bpPackTier).blueprintCount));
        return prizes;
    }

    /// <summary>How boosts are shown as a prize, in the shop and elsewhere.</summary>
    public static ShownPrize Perk(PerkType type, int count)
    {
        // This perk is shown as blueprints, so its count is multiplied by the blueprints in one
        // perk. Perk types without their own line below get the key.
        if (type == PerkType.RandomBlueprint)
            return ShownPrize.Blueprints(count * IAPData.BlueprintsInPerk);
        (string icon, string textId) = type switch
        {
            PerkType.Soft => ("cash-case", "prize_cash_case"),
            PerkType.CriticalNitro => ("skill-extreme", "prize_nitro"),
            _ => ("car-key", "prize_key"),
        };
        return ShownPrize.Things(icon, textId, count);
    }

    /// <summary>How cards of a rarity are shown as a prize, in the shop and elsewhere.</summary>
    public static ShownPrize Cards(CardType rarity, int amount) => ShownPrize.Things("card-" + Text((int)rarity), "prize_card_" + Text((int)rarity), amount);

    /// <summary>
    /// Without a SpriteHolder in the world the portrait stays null, and only the icon is set.
    /// </summary>
    public static ShownPrize Car(int car) => new("car-profile", CarName(car)) { Portrait = World.One<SpriteHolder>()?.GetCarIcon(car) };

    /// <summary>The car's name, as in the garage.</summary>
    public static string CarName(int car) => CarContainer.Instance.TitleOf(car);

    /// <summary>An offer's cards for one crew member or skill, with the name, because the picture alone isn't clear enough.</summary>
    private static ShownPrize Cards(string icon, string whose) =>
        new(icon, whose, LocalizationManager.GetText("cards_premium_shop", NumberText.Of(WelcomePackConditions.cardsInPack)));

    /// <summary>
    /// The index is limited to the existing icons, so one beyond the end shows the last picture.
    /// </summary>
    private static ShownPrize MythicCard(int index) =>
        Cards(CardType.Mythic, 1) with { Icon = SpriteHolder.mythicCardsIcons.NameOf(int.Clamp(index, 0, SpriteHolder.mythicCardsIcons.Count - 1)) };

    /// <summary>
    /// The crown always comes first. Blueprints and the key are listed only before the first
    /// purchase, because AddSubscription gives them once; a renewal shows the crown alone.
    /// </summary>
    private static List<ShownPrize> Of(SubscriptionData tier)
    {
        List<ShownPrize> prizes = [new ShownPrize(SubscriptionItem.Crown(tier), LocalizationManager.GetText(tier.titleTranslationId))];
        if (!SubscriptionContainer.IsSubscriptionBought(tier.iapId))
        {
            prizes.AddRange(tier.CarBlueprints.ConvertAll(static share => Blueprints(share.Car, share.Count)));
            prizes.Add(Perk(PerkType.CarChange, 1));
        }
        return prizes;
    }

    /// <summary>Blueprints for a car or for the garage, as a prize. If they unlock the car, the prize is the car.</summary>
    private static ShownPrize Blueprints(int car, int count)
    {
        // This must be tested first, because the value stands for the garage and not for a car
        // that can be owned.
        if (car == CarManager.ToGarage)
            return ShownPrize.GarageBlueprints(count);
        if (CarManager.Instance.Owns(car))
            return ShownPrize.StarBlueprints(count, CarName(car));
        // If 30 blueprints are missing, a prize of 30 shows the car and a prize of 20 shows
        // blueprints.
        return count >= CarManager.Instance.GetMissingBlueprints(car) ? Car(car) : ShownPrize.Blueprints(count, CarName(car));
    }

    /// <summary>
    /// Rows count from 1 in the packs but from 0 in the table. Row 0 therefore looks up -1, which
    /// gives an amount of 0 and adds no prize.
    /// </summary>
    private static void AddPerk(List<ShownPrize> prizes, int row)
    {
        FixedPerkData perk = FixedPerksContainer.Instance.GetFixedPerk(row - 1);
        if (perk.amount > 0)
            prizes.Add(Perk((PerkType)perk.perkId, perk.amount));
    }

    /// <summary>
    /// The result becomes part of icon names and text ids, so it must not vary with the player's
    /// culture.
    /// </summary>
    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
