namespace Backend;

/// <summary>
/// The "ResultType" in the answer of a script. The game's <c>ErrorType</c> has the same names with other numbers. Games that players already have know
/// these numbers, so they must stay as they are.
/// </summary>
public enum ResultType
{
    /// <summary>The script has succeeded.</summary>
    None = 0,
    WrongLeaderboardID = 1,

    /// <summary>"Value" contains the reason as text.</summary>
    ServerScript = 2,
    ValueNotHigher = 3,
    PreviousIterationDoesntExist = 4,
    UserNotInLeaderboard = 5,

    /// <summary>The game sends the call again after a moment.</summary>
    RequestRateLimitExceeded = 6,

    /// <summary>Another device uses the account now.</summary>
    WrongSessionTicket = 7,
    TournamentConfiguration = 8,
    PlayerAlreadyInTournament = 9,
    TournamentNotOpened = 10,
    PlayerFinishTournament = 11,
    PlayerNotInTournament = 12,
    TournamentNotExist = 13,
    TournamentJoinClosed = 14,
    GuildNameOwned = 15,
    PlayerAlreadyInGuild = 16,
    InvalidGuildConfiguration = 17,
    GuildNotExist = 18,
    GuildMaxMemberCount = 19,
    PlayerNotInGuild = 20,
    PlayerNotLeader = 21,
    PlayerNotRequested = 22,
    LeaderCantLeave = 23,
    InvalidMultiplayerConfiguration = 24,
    UserDoesntFinishTournament = 25,
    PlayersAlreadySaved = 26,
    PlayerBanned = 27,
    InvalidToken = 28,
    CreateChatDisabled = 29,
    ChatNameOwned = 30,
    ToLongMessage = 31,
    ChatNotExist = 32,
    GuildDisabled = 33,
    UpdateLimitExceeded = 34,
    NoRewardToCollect = 35,
    RewardToCollect = 36,
    ScoreExceededMaximum = 37,
}
