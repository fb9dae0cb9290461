namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Where the standings of a round are kept.</summary>
public sealed record ArchiveUrl(int iteration, string url);

public sealed record ArchiveUrls(ArchiveUrl[] urls);

/// <summary>A player in standings that are kept.</summary>
public sealed record ArchivePlayer(int Value, string PlayerId);

public sealed record ArchivePlayers(ArchivePlayer[] players);

/// <summary>What the player himself had in a round.</summary>
public sealed record ArchiveIterationData(int StatisticIteration, int Iteration, int Score, bool HasScore);

public sealed record ArchiveLeaderboardsData(string StatisticID, string LeaderboardID, bool Unique, ArchiveIterationData[] IterationData);

/// <summary>What a web script outside the service does with leaderboards.</summary>
public enum PhpActionType
{
    ArchiveLeaderboards = 0,
    ArchiveLeaderboardsWebGl = 1,
    LeaderboardData = 2,
}

/// <summary>How such a script has ended.</summary>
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
