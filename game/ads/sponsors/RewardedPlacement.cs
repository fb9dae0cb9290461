using System;

namespace Quorvi.Sponsors;

/// <summary>The one place for breaks that earn something when they are watched to the end.</summary>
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
