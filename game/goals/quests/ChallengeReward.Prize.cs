using System.Globalization;

/// <content>How a reward looks on a screen.</content>
public sealed partial class ChallengeReward
{
    /// <param name="isStreakReward">Whether it is the reward of a streak or of the week, which some subscriptions double.</param>
    public ShownPrize ToPrize(bool isStreakReward = false)
    {
        int times = isStreakReward && IsDoubled ? 2 : 1;
        BigNumber amount = GetAmount() * times;
        int whole = (int)(rewardAmount * times);
        return rewardType switch
        {
            ChallengeRewardType.hard => ShownPrize.Of(UnitType.Premium, amount),
            ChallengeRewardType.collect => ShownPrize.Of(UnitType.Collect, amount),
            ChallengeRewardType.firstSoft => ShownPrize.Of(UnitType.Soft, amount),
            ChallengeRewardType.randomBlueprint => ShownPrize.Blueprints(whole),
            ChallengeRewardType.cashpack => PackPrizes.Perk(PerkType.Soft, whole),
            ChallengeRewardType.nitroburst => PackPrizes.Perk(PerkType.CriticalNitro, whole),
            >= ChallengeRewardType.cardPack1 => ShownPrize.Box((BoxType)(rewardType - ChallengeRewardType.cardPack1), whole),
            _ => Card((CardType)(rewardType - ChallengeRewardType.randomCommonCard), whole),
        };
    }

    /// <summary>Cards of a rarity.</summary>
    internal static ShownPrize Card(CardType rarity, int amount)
    {
        string number = ((int)rarity).ToString(CultureInfo.InvariantCulture);
        return ShownPrize.Things("card-" + number, "prize_card_" + number, amount);
    }
}
