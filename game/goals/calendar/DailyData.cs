using Quorvi.Localization;

/// <summary>The prize of one day.</summary>
public sealed record DailyData(DailyRewardType rewardType, float reward)
{
    /// <summary>How it looks on a screen.</summary>
    public Prize ToPrize() => rewardType switch
    {
        DailyRewardType.FirstSoft => Prize.Of(UnitType.Soft, ChallengeReward.OpponentReward() * reward),
        DailyRewardType.Soft => Prize.Of(UnitType.Soft, reward),
        DailyRewardType.Hard => Prize.Of(UnitType.Premium, reward),
        DailyRewardType.RandomBlueprint => Prize.Blueprints((int)reward),
        DailyRewardType.CardPack1 => Prize.Box(BoxType.Iron),
        DailyRewardType.CardPack2 => Prize.Box(BoxType.Steel),
        DailyRewardType.CardPack3 => Prize.Box(BoxType.Golden),
        DailyRewardType.CardPack4 => Prize.Box(BoxType.Diamond),
        _ => new Prize("gift-box", LocalizationManager.GetText("prize_none")),
    };
}
