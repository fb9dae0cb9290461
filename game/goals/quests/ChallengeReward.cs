/// <summary>The reward of a quest, a streak or the week, and how it is paid. A streak is several quests done in one day.</summary>
public sealed partial class ChallengeReward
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

    /// <summary>Pays the reward. Some subscriptions double the rewards of streaks and of the week, but none doubles those of quests.</summary>
    public void ClaimReward(bool isStreakReward)
    {
        int times = isStreakReward && IsDoubled ? 2 : 1;
        int whole = (int)(rewardAmount * times);
        PlayerAmountController wallet = PlayerAmountController.Instance;
        switch (rewardType)
        {
            case ChallengeRewardType.cashpack:
                PerkManager.Instance.Add(PerkType.Soft, whole);
                break;
            case ChallengeRewardType.nitroburst:
                PerkManager.Instance.Add(PerkType.CriticalNitro, whole);
                break;
            case ChallengeRewardType.hard:
                wallet.PremiumAmount += GetAmount() * times;
                break;
            case ChallengeRewardType.firstSoft:
                wallet.SoftAmount += GetAmount() * times;
                break;
            case ChallengeRewardType.collect:
                wallet.CollectAmount += GetAmount() * times;
                break;
            case ChallengeRewardType.randomBlueprint:
                GiveBlueprints(whole);
                break;
            case >= ChallengeRewardType.cardPack1:
                GameController.Instance.RotateCarsds((BoxType)(rewardType - ChallengeRewardType.cardPack1), true, whole);
                break;
            default:
                GameController.Instance.AddCardsFromDaily((BoxType)(rewardType - ChallengeRewardType.randomCommonCard), whole);
                break;
        }
    }

    private static void GiveBlueprints(int count)
    {
        if (FirebaseRemoteHelper.shopChangesActive)
            BlueprintsPacksController.blueprintsToCollect += count;
        else
            CarBlueprintsController.Instance.AddCarBlueprints(0, count);
    }
}
