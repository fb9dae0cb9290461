using Engine;

/// <content>The pictures of prizes, offers and tasks. The comment of each list explains the order of its entries.</content>
public sealed partial class SpriteHolder
{
    /// <summary>The race skills, from the super fuel to the sponsor.</summary>
    public static readonly PictureTable skillIcons = new("skill-fuel", "skill-autodrive", "skill-risky", "skill-extreme", "skill-sponsor");

    /// <summary>Packs of diamonds in the shop, the smallest first.</summary>
    public readonly PictureTable diamondPackIcons = new("diamond", "diamonds-four", "piggy-bank", "suitcase", "treasure-chest");

    /// <summary>Prizes of the login calendar: cash, diamonds, box, blueprint, more cash.</summary>
    public readonly PictureTable dailyIcons = new("cash", "diamond", "box-iron", "blueprint", "coins");

    /// <summary>Quests, by <see cref="ChallengeCategory"/>.</summary>
    public readonly PictureTable challengeIcons = new(
        "goal-collect", "goal-skill", "goal-nitro", "part-engine", "goal-tap", "goal-race", "cash", "goal-video", "goal-star", "goal-paint", "goal-friends");

    /// <summary>Prizes of quests: cash case, diamonds, blueprint, cash, tickets, cards of four rarities, nitro, four boxes.</summary>
    public readonly PictureTable dailyChallengeRewards = new(
        "cash-case", "diamond", "blueprint", "cash", "ticket", "card-0", "card-1", "card-2", "card-3", "skill-extreme", "box-iron", "box-silver", "box-gold", "box-diamond");

    /// <summary>Boosts: cash, critical nitro, any car's blueprint, a key to change the car, two amounts of tickets.</summary>
    public readonly PictureTable perksIcons = new("cash-case", "skill-extreme", "blueprint", "car-key", "ticket", "ticket");

    /// <summary>Packs of blueprints by the tier of their cars; the first one is free.</summary>
    public static readonly PictureTable blueprintPacksIcons = new("blueprint", "blueprints-1", "blueprints-2", "blueprints-3", "blueprints-4");

    /// <summary>Mythic cards, by <see cref="MythicBonus"/>.</summary>
    public static readonly PictureTable mythicCardsIcons = new("mythic-cup", "mythic-second", "mythic-touch");

    /// <summary>The rewards of tutorial tasks, by <see cref="TaskRewardType"/>. The first entry belongs to type 1.</summary>
    private readonly PictureTable tutorialRewards = new("blueprint", "cash", "box-iron", "goal-cards", "lock-simple", "ascend");

    // Welcome packs use the same pictures as everything else.
    public PictureTable skillCardIcons => skillIcons;

    public PictureTable packBlueprints => blueprintPacksIcons;

    public PictureTable packPerks => perksIcons;

    public Picture welcomePackPremium => iconPremium;

    public Picture welcomePackCollect => iconCollect;

    public Picture iconCash => Icons.Get("cash");

    public Picture iconPremium => Icons.Get("diamond");

    public Picture iconAscend => Icons.Get("ascend");

    public Picture iconCollect => Icons.Get("ticket");

    public Picture perkCash => perksIcons[0];

    public Picture perkKey => perksIcons[3];

    public Picture blueprintSprite => Icons.Get("blueprint");

    public Picture randomBlueprintSprite => perksIcons[2];

    public Picture checkWheel => Icons.Get("check-circle");

    public Picture starGold => Icons.Get("star");

    public Picture starGray => Icons.Get("star-outline");

    public Picture GetMythicCardIcon(int id) => mythicCardsIcons[id];

    /// <summary>The picture of a subscription: the car that comes with it, or a crown if none does.</summary>
    public Picture GetSubscriptionIcon(SubscriptionData tier) => tier.carId > 0 ? GetCarIcon(tier.carId) : Icons.Get(SubscriptionItem.Crown(tier));

    /// <summary>Null for a task without a reward.</summary>
    public Picture? GetTutorialRewardSprite(TaskRewardType type) => type == TaskRewardType.None ? null : tutorialRewards[(int)type - 1];
}
