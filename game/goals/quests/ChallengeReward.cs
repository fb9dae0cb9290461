/// <summary>The reward of a quest, a streak or the week, and how it is paid. A streak is several quests done in one day.</summary>
public sealed class ChallengeReward
{
    /// <summary>The diamonds that a streak or the week pays if the table has no reward for it.</summary>
    private const float SpareDiamonds = 5f;

    public ChallengeReward(ChallengeRewardType type, float amount, ChallengeConfigType configType = ChallengeConfigType.empty)
    {
        rewardType = type;
        rewardAmount = amount;
        this.configType = configType;
    }

    /// <summary>Reads kind and amount from two neighbouring cells.</summary>
    internal ChallengeReward(Cells row, int column, ChallengeConfigType configType = ChallengeConfigType.empty)
        : this(row.Word<ChallengeRewardType>(column), row.Float(column + 1), configType)
    {
        // The reward is a single box, whatever amount the table has.
        if (rewardType >= ChallengeRewardType.cardPack1)
            rewardAmount = 1f;
    }

    public ChallengeRewardType rewardType { get; }

    public float rewardAmount { get; }

    public ChallengeConfigType configType { get; }

    public static ChallengeReward Spare => new(ChallengeRewardType.hard, SpareDiamonds);

    public static bool IsDoubled => SubscriptionContainer.GetActiveSubscription().doubleRewardStreaks;

    /// <summary>The reward as it is paid for a streak: doubled if the player's subscription includes that.</summary>
    public ChallengeReward ForStreak() => new(rewardType, rewardAmount * (IsDoubled ? 2 : 1));

    /// <summary>For cash, <see cref="rewardAmount"/> is a multiple of what an opponent pays.</summary>
    public BigNumber GetAmount()
    {
        if (rewardType != ChallengeRewardType.firstSoft)
            return rewardAmount;
        PlayerAmountController.Instance.forceUpdate = true;
        return PerkRewards.OpponentReward() * rewardAmount;
    }

    /// <summary>How the reward looks on a screen.</summary>
    /// <param name="isStreakReward">Whether it is the reward of a streak or of the week, which some subscriptions double.</param>
    public ShownPrize ToPrize(bool isStreakReward = false) => ToPayout(isStreakReward).Show();

    /// <summary>Pays the reward. Some subscriptions double the rewards of streaks and of the week, but none doubles those of quests.</summary>
    public void ClaimReward(bool isStreakReward) => ToPayout(isStreakReward).Pay();

    private static Payout Cards(int rarity, int count) =>
        new(() => PackPrizes.Cards((CardType)rarity, count), () => GameController.Instance.AddCardsFromDaily((BoxType)rarity, count));

    private static void GiveBlueprints(int count)
    {
        if (FirebaseRemoteHelper.shopChangesActive)
            BlueprintsPacksController.blueprintsToCollect += count;
        else
            CarBlueprintsController.Instance.AddCarBlueprints(0, count);
    }

    private Payout ToPayout(bool isStreakReward)
    {
        int times = isStreakReward && IsDoubled ? 2 : 1;
        int whole = (int)(rewardAmount * times);
        return rewardType switch
        {
            ChallengeRewardType.hard => Payout.Amount(UnitType.Premium, GetAmount() * times),
            ChallengeRewardType.collect => Payout.Amount(UnitType.Collect, GetAmount() * times),
            ChallengeRewardType.firstSoft => Payout.Amount(UnitType.Soft, GetAmount() * times),
            ChallengeRewardType.randomBlueprint => new(() => ShownPrize.Blueprints(whole), () => GiveBlueprints(whole)),
            ChallengeRewardType.cashpack => Payout.Perks(PerkType.Soft, whole),
            ChallengeRewardType.nitroburst => Payout.Perks(PerkType.CriticalNitro, whole),
            >= ChallengeRewardType.cardPack1 => Payout.Boxes((BoxType)(rewardType - ChallengeRewardType.cardPack1), whole),
            _ => Cards(rewardType - ChallengeRewardType.randomCommonCard, whole),
        };
    }
}
