using System;
using System.Collections.Generic;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>How often a leaderboard begins anew.</summary>
public enum IntervalType
{
    Hour = 0,
    Day = 1,
    Week = 2,
    Month = 3,
}

/// <summary>The current round of a leaderboard, and when the next one begins.</summary>
public sealed record LeaderboardData(int currentIteration, IntervalType intervalType, DateTime nextResetDate, DateTime nextResetLocalDate);

/// <summary>What a player has reached in one round of a leaderboard.</summary>
public sealed record PlayerLeaderboard(ErrorType errorType, int position, int score, int iteration);

/// <summary>The standings at the end of a round.</summary>
public sealed record IterationArchive(ErrorType errorType, int leaderboardeIteration, string playerID)
{
    public List<UserLeaderboardData> userList { get; } = [];
}

/// <summary>The rounds of a leaderboard that are over.</summary>
public sealed record LeaderboardArchive(string leaderboardId, bool unique)
{
    public List<IterationArchive> iterationList { get; } = [];
}

public delegate void LeaderboardDataResult(LeaderboardData leaderboardData);

public delegate void LeaderboardArchiveResult(LeaderboardArchive leaderboardData);

public delegate void IterationArchiveResult(IterationArchive iterationArchiveList);

public delegate void IterationArchiveListResult(List<IterationArchive> iterationArchiveList, object? customData);

public delegate void PlayerLeaderboardListResult(List<PlayerLeaderboard> playerLeaderboardList);
