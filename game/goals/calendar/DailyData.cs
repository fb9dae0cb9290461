/*
 * Joins a day's prize type and number to a Payout, which knows both how the prize looks and how it
 * is paid. ToPrize and Pay both start from ToPayout, so a new type needs only one new case there.
 * Pay doesn't save; DailyManager.CollectDaily does that after it.
 */
using System;
using Quorvi.Localization;

/// <summary>The prize of one day.</summary>
public sealed record DailyData(DailyRewardType rewardType, float reward)
{
    /// <summary>How it looks on a screen.</summary>
    public ShownPrize ToPrize() => ToPayout().Show();

    public void Pay() => ToPayout().Pay();

    /// <summary>
    /// The card packs ignore the reward and give one box. Blueprints cut off its fraction, so 2.9
    /// gives 2.
    /// </summary>
    private Payout ToPayout() => rewardType switch
    {
        DailyRewardType.FirstSoft => new(() => ShownPrize.Of(UnitType.Soft, PerkRewards.OpponentReward() * reward), PayOpponents),
        DailyRewardType.Soft => Payout.Amount(UnitType.Soft, reward),
        DailyRewardType.Hard => Payout.Amount(UnitType.Premium, reward),
        DailyRewardType.RandomBlueprint => new(() => ShownPrize.Blueprints((int)reward), () => CarBlueprintsController.Instance.Draw(0, (int)reward)),
        DailyRewardType.CardPack1 => Payout.Boxes(BoxType.Iron, 1),
        DailyRewardType.CardPack2 => Payout.Boxes(BoxType.Steel, 1),
        DailyRewardType.CardPack3 => Payout.Boxes(BoxType.Golden, 1),
        DailyRewardType.CardPack4 => Payout.Boxes(BoxType.Diamond, 1),
        _ => new(static () => new ShownPrize("gift-box", LocalizationManager.GetText("prize_none")), static () => { }),
    };

    /// <summary>Here the reward is a multiple of what an opponent pays.</summary>
    private void PayOpponents()
    {
        // The float is rounded to four places as a double, so 1.1f counts as 1.1 and not as
        // 1.10000002.
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.forceUpdate = true;
        wallet.SoftAmount += (PerkRewards.OpponentReward() * Math.Round(reward, 4)).FloorRoundedValue();
    }
}
