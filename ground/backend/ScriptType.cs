namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The groups of server-side scripts. Each group can use its own script revision, and log lines show the group's name.</summary>
public enum ScriptType
{
    PlayFabAuthentication = 0,
    PlayFabLeaderboards = 1,
    RegionHelper = 2,
    Helper = 3,
    ArchiveFileManager = 4,
    PlayerPrefsData = 5,
    PlayerPrefsManager = 6,
    PlayFabFriends = 7,
    PlayFabTournament = 8,
    PlayFabGuild_1 = 10,
    PlayFabGuild_2 = 11,
    PlayFabGuild_3 = 12,
    PlayFabMultiplayer_v1 = 13,
    PlayFabChat = 14,
    PlayfabPrizeLeaderboard = 15,
    None = 16,
}
