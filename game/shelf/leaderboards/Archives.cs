namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Where the standings of a round are kept.</summary>
public sealed record ArchiveUrl(int iteration, string url);

public sealed record ArchiveUrls(ArchiveUrl[] urls);

/// <summary>A player in archived standings.</summary>
public sealed record ArchivePlayer(int Value, string PlayerId);

public sealed record ArchivePlayers(ArchivePlayer[] players);

/// <summary>The player's own score in a round.</summary>
public sealed record ArchiveIterationData(int StatisticIteration, int Iteration, int Score, bool HasScore);

public sealed record ArchiveLeaderboardsData(string StatisticID, string LeaderboardID, bool Unique, ArchiveIterationData[] IterationData);

/// <summary>What a web script outside the service does with leaderboards.</summary>
public enum PhpActionType
{
    ArchiveLeaderboards = 0,
    ArchiveLeaderboardsWebGl = 1,
    LeaderboardData = 2,
}

/// <summary>The result of a web script for leaderboards.</summary>
public enum PhpResultType
{
    Success = 0,
    SecretKeyNotFound = 1,
    GetContentFail = 2,
    InternalError = 3,
    Playfab = 4,
    ConnectionFailed = 5,
}

public sealed record PhpResult(PhpResultType resultType, string data);

public delegate void RunPhpScriptResult(PhpResult phpResult, object? customData);
