// Nothing in the game calls these yet.
using System.Collections.Generic;
using System.Linq;
using Engine;

public sealed partial class SpriteHolder
{
    /// <summary>The backgrounds of cards, by rarity.</summary>
    private readonly PictureTable cardBackground = new("card-0", "card-1", "card-2", "card-3", "card-4");

    /// <summary>Packs of diamonds in the shop, the smallest first.</summary>
    public readonly PictureTable diamondPackIcons = new("diamond", "diamonds-four", "piggy-bank", "suitcase", "treasure-chest");

    /// <summary>Prizes of the login calendar: cash, diamonds, box, blueprint, more cash.</summary>
    public readonly PictureTable dailyIcons = new("cash", "diamond", "box-iron", "blueprint", "coins");

    /// <summary>Prizes of quests: cash case, diamonds, blueprint, cash, tickets, cards of four rarities, nitro, four boxes.</summary>
    public readonly PictureTable dailyChallengeRewards = new(
        "cash-case", "diamond", "blueprint", "cash", "ticket", "card-0", "card-1", "card-2", "card-3", "skill-extreme", "box-iron", "box-silver", "box-gold", "box-diamond");

    // Welcome packs use the same pictures as everything else.
    public PictureTable skillCardIcons => skillIcons;

    public PictureTable packBlueprints => blueprintPacksIcons;

    public PictureTable packPerks => perksIcons;

    public Picture welcomePackPremium => iconPremium;

    public Picture welcomePackCollect => iconCollect;

    public Picture iconCash => Icons.Get("cash");

    public Picture iconPremium => Icons.Get("diamond");

    public Picture iconCollect => Icons.Get("ticket");

    public Picture iconAscend => Icons.Get("ascend");

    public Picture checkWheel => Icons.Get("check-circle");

    public Picture starGold => Icons.Get("star");

    public Picture starGray => Icons.Get("star-outline");

    /// <summary>The cars that come with the packs of a season.</summary>
    public IEnumerable<ChristmasCar> christmasCars =>
        ChristmasPackData.Packs.SelectMany(static pack => pack.carIds).Distinct().Select(id => new ChristmasCar(id, GetCarIcon(id)));

    /// <summary>The pictures of all subscriptions, by their id.</summary>
    public SubscriptionSprites[] subscriptionSprites => [.. SubscriptionContainer.GetSubscriptions().Select(
        tier => new SubscriptionSprites(GetSubscriptionIcon(tier), Icons.Get(SubscriptionItem.Crown(tier)), Icons.Get("crown")))];

    public Picture GetCardBackground(int rarity) => cardBackground[rarity];

    /// <summary>An empty record if no season's pack has the car.</summary>
    public ChristmasCar GetChristmasCar(int carId) => christmasCars.FirstOrDefault(car => car.carId == carId) ?? new ChristmasCar(0, null);
}

/// <summary>A car from the pack of a season, with its picture.</summary>
public sealed record ChristmasCar(int carId, Picture? carIcon);

/// <summary>The pictures of a subscription.</summary>
/// <param name="mainPanelMainIcon">Its large picture in the shop.</param>
/// <param name="crownIcon">Its crown, in its colour.</param>
/// <param name="nextSubInfoIcon">Marks things that would be free with this subscription.</param>
public sealed record SubscriptionSprites(Picture mainPanelMainIcon, Picture crownIcon, Picture nextSubInfoIcon);
