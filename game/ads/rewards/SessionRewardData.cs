using System.Collections.Generic;

/// <summary>The first rewards that the game offers for videos in one session, in order.</summary>
public sealed class SessionRewardData(int session)
{
    public readonly int session = session;
    public readonly List<RewardData> rewardsList = [];
}
