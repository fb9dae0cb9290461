// Nothing in the game calls these yet.
using System.Collections.Generic;

namespace Quorvi.PlayFabPhotonPlugin;

public sealed partial record UserLeaderboardData
{
    /// <summary>The same data without a country.</summary>
    public static UserLeaderboardData Copy(UserLeaderboardData data) => data with { region = "" };
}

/// <summary>Sorts the best scores first. A score that isn't a number (NaN) counts as equal to all others.</summary>
public sealed class UserLeaderboardDataComparer : IComparer<UserLeaderboardData>
{
    public int Compare(UserLeaderboardData? x, UserLeaderboardData? y) => x?.value > y?.value ? -1 : x?.value < y?.value ? 1 : 0;
}
