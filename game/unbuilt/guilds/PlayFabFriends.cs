using System.Collections.Generic;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The player's friends and what they share; there are none yet.</summary>
public static class PlayFabFriends
{
    /// <summary>Begins to fetch the friends every few minutes, with the named entries of their saved state.</summary>
    public static void Init(float updateInterval, List<string> leaderboards, List<string> dataKeys)
    {
    }

    public static void ForceUpdate()
    {
    }
}
