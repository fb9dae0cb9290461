using Quorvi.Localization;

/// <summary>The prize of one day.</summary>
public sealed record DailyData(DailyRewardType rewardType, float reward)
{
    /// <summary>How it looks on a screen.</summary>
    public ShownPrize ToPrize() => rewardType switch
    {
        DailyRewardType.FirstSoft => ShownPrize.Of(UnitType.Soft, PerkRewards.OpponentReward() * reward),
        DailyRewardType.Soft => ShownPrize.Of(UnitType.Soft, reward),
        DailyRewardType.Hard => ShownPrize.Of(UnitType.Premium, reward),
        DailyRewardType.RandomBlueprint => ShownPrize.Blueprints((int)reward),
        DailyRewardType.CardPack1 => ShownPrize.Box(BoxType.Iron),
        DailyRewardType.CardPack2 => ShownPrize.Box(BoxType.Steel),
        DailyRewardType.CardPack3 => ShownPrize.Box(BoxType.Golden),
        DailyRewardType.CardPack4 => ShownPrize.Box(BoxType.Diamond),
        _ => new ShownPrize("gift-box", LocalizationManager.GetText("prize_none")),
    };
}
