using System.Globalization;
using Quorvi.Localization;

/// <content>How a reward looks on a screen.</content>
public sealed partial class ChallengeReward
{
    /// <param name="isStreakReward">Doubled for subscribers, as the payment is.</param>
    public Prize ToPrize(bool isStreakReward = false)
    {
        int times = isStreakReward && IsDoubled ? 2 : 1;
        BigNumber amount = GetAmount() * times;
        int whole = (int)(rewardAmount * times);
        return rewardType switch
        {
            ChallengeRewardType.hard => Prize.Of(UnitType.Premium, amount),
            ChallengeRewardType.collect => Prize.Of(UnitType.Collect, amount),
            ChallengeRewardType.firstSoft => Prize.Of(UnitType.Soft, amount),
            ChallengeRewardType.randomBlueprint => Prize.Blueprints(whole),
            ChallengeRewardType.cashpack => new Prize("cash-case", LocalizationManager.GetText("prize_cash_case"), Prize.Times(whole)),
            ChallengeRewardType.nitroburst => new Prize("skill-extreme", LocalizationManager.GetText("prize_nitro"), Prize.Times(whole)),
            >= ChallengeRewardType.cardPack1 => Prize.Box((BoxType)(rewardType - ChallengeRewardType.cardPack1), whole),
            _ => Card(rewardType - ChallengeRewardType.randomCommonCard, whole),
        };
    }

    /// <summary>Cards of a rarity.</summary>
    internal static Prize Card(int rarity, int amount)
    {
        string number = rarity.ToString(CultureInfo.InvariantCulture);
        return new Prize("card-" + number, LocalizationManager.GetText("prize_card_" + number), Prize.Times(amount));
    }
}
