// Nothing in the game calls these yet.
using System.Collections.Generic;

namespace Quorvi.PlayFabPhotonPlugin;

public sealed partial record UserLeaderboardData
{
    /// <summary>The same driver without his flag.</summary>
    public static UserLeaderboardData Copy(UserLeaderboardData data) => data with { region = "" };
}

/// <summary>The best first. What is no number stands beside any.</summary>
public sealed class UserLeaderboardDataComparer : IComparer<UserLeaderboardData>
{
    public int Compare(UserLeaderboardData? x, UserLeaderboardData? y) => x?.value > y?.value ? -1 : x?.value < y?.value ? 1 : 0;
}
