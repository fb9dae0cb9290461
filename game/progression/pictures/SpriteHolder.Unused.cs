// Nothing in the game calls these yet.
using System.Collections.Generic;
using System.Linq;
using Engine;

public sealed partial class SpriteHolder
{
    /// <summary>The backgrounds of cards, by rarity.</summary>
    private readonly PictureTable cardBackground = new("card-0", "card-1", "card-2", "card-3", "card-4");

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
