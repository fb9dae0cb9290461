using System;

/// <summary>One reward of the trophy or a video.</summary>
public sealed class RewardData
{
    public readonly RewardType type;

    private readonly float plainAmount;

    public RewardData(RewardType type, float amount)
    {
        this.type = type;
        plainAmount = amount;
    }

    /// <summary>Makes a reward from the cells of a table.</summary>
    public RewardData(string type, float amount)
        : this(TypeOf(type), amount)
    {
    }

    /// <summary>The amount, with the bonus of the player's subscription.</summary>
    public float amount
    {
        get
        {
            float bonus = SubscriptionContainer.GetActiveSubscription().swipeBonus;
            return bonus > 0f ? plainAmount + (plainAmount * bonus) : plainAmount;
        }
    }

    /// <summary>The kind of box that a <see cref="RewardType.CardPack"/> gives.</summary>
    public BoxType Box => (BoxType)Math.Clamp((int)amount, 0, (int)BoxType.Diamond);

    private static RewardType TypeOf(string text) => text switch
    {
        "soft" => RewardType.Soft,
        "hard" => RewardType.Hard,
        "randomCard" => RewardType.RandomCard,
        "collect" => RewardType.Collect,
        "cardPack" => RewardType.CardPack,
        "skill5" => RewardType.Skill5,
        "skill1" => RewardType.Skill1,
        "multipler" => RewardType.CashMultipler,
        // The player gets a reward even if the table has a typing error.
        _ => RewardType.Soft,
    };
}
