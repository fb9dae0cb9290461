using Engine;

/// <content>The pictures of prizes, offers and tasks. The comment of each list explains the order of its entries.</content>
public sealed partial class SpriteHolder
{
    /// <summary>The race skills, from the super fuel to the sponsor.</summary>
    public static readonly PictureTable skillIcons = new("skill-fuel", "skill-autodrive", "skill-risky", "skill-extreme", "skill-sponsor");

    /// <summary>Quests, by <see cref="ChallengeCategory"/>.</summary>
    public readonly PictureTable challengeIcons = new(
        "goal-collect", "goal-skill", "goal-nitro", "part-engine", "goal-tap", "goal-race", "cash", "goal-video", "goal-star", "goal-paint", "goal-friends");

    /// <summary>Boosts: cash, critical nitro, any car's blueprint, a key to change the car, two amounts of tickets.</summary>
    public readonly PictureTable perksIcons = new("cash-case", "skill-extreme", "blueprint", "car-key", "ticket", "ticket");

    /// <summary>Packs of blueprints by the tier of their cars; the first one is free.</summary>
    public static readonly PictureTable blueprintPacksIcons = new("blueprint", "blueprints-1", "blueprints-2", "blueprints-3", "blueprints-4");

    /// <summary>Mythic cards, by <see cref="MythicBonus"/>.</summary>
    public static readonly PictureTable mythicCardsIcons = new("mythic-cup", "mythic-second", "mythic-touch");

    /// <summary>The rewards of tutorial tasks, by <see cref="TaskRewardType"/>. The first entry belongs to type 1.</summary>
    private readonly PictureTable tutorialRewards = new("blueprint", "cash", "box-iron", "goal-cards", "lock-simple", "ascend");

    public Picture perkCash => perksIcons[0];

    public Picture perkKey => perksIcons[3];

    public Picture blueprintSprite => Icons.Get("blueprint");

    public Picture randomBlueprintSprite => perksIcons[2];

    public Picture GetMythicCardIcon(int id) => mythicCardsIcons[id];

    /// <summary>The picture of a subscription: the car that comes with it, or a crown if none does.</summary>
    public Picture GetSubscriptionIcon(SubscriptionData tier) => tier.carId > 0 ? GetCarIcon(tier.carId) : Icons.Get(SubscriptionItem.Crown(tier));

    /// <summary>Null for a task without a reward.</summary>
    public Picture? GetTutorialRewardSprite(TaskRewardType type) => type == TaskRewardType.None ? null : tutorialRewards[(int)type - 1];
}
