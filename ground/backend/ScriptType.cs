namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The group of a server-side script: each has a revision of its own, and a word in the log.</summary>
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
