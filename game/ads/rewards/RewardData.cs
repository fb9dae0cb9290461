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

    /// <summary>Reads the cells of a table.</summary>
    public RewardData(string type, float amount)
        : this(TypeOf(type), amount)
    {
    }

    /// <summary>With what the player's subscription adds.</summary>
    public float amount
    {
        get
        {
            float bonus = SubscriptionContainer.GetActiveSubscription().swipeBonus;
            return bonus > 0f ? plainAmount + (plainAmount * bonus) : plainAmount;
        }
    }

    /// <summary>The box that a <see cref="RewardType.CardPack"/> is.</summary>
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
        // Whoever has earned something gets something, also where the table is mistyped.
        _ => RewardType.Soft,
    };
}
