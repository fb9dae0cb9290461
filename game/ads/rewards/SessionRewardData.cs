using System.Collections.Generic;

/// <summary>What the first videos of one session pay, in their order.</summary>
public sealed class SessionRewardData(int session)
{
    public readonly int session = session;
    public readonly List<RewardData> rewardsList = [];
}
