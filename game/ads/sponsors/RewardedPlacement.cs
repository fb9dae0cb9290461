using System;

namespace Quorvi.Sponsors;

/// <summary>The placement for ads that pay a reward if the player watches them to the end. There is only one.</summary>
public sealed class RewardedPlacement : SponsorPlacement
{
    private static RewardedPlacement? instance;

    private RewardedPlacement()
    {
    }

    public event Action? Rewarded;

    public static RewardedPlacement Instance => instance ??= new RewardedPlacement();

    protected override bool IsRewarded => true;

    protected override void End(bool watched)
    {
        if (watched)
            TellReward();
        base.End(watched);
    }

    internal void TellReward() => Rewarded?.Invoke();
}
