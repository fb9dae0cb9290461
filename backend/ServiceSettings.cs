using System;

namespace Backend;

/// <summary>What a service needs from whoever runs it.</summary>
public sealed record ServiceSettings
{
    public required Database Database { get; init; }

    /// <summary>The text of an asset, such as "service/guilds.tsv".</summary>
    public required Func<string, string> Files { get; init; }

    /// <summary>Signs the tokens of script calls: 24 letters and digits that game and service share.</summary>
    public required string Secret { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Divides all durations of tournaments and of the guilds' life, for testers.</summary>
    public double Hurry { get; init; } = 1.0;

    /// <summary>True inside a game: it belongs to its one player, who may be trusted.</summary>
    public bool IsEmbedded { get; init; }

    public Action<string>? Log { get; init; }

    /// <summary>For what went wrong inside the service; without it that goes to <see cref="Log"/>, too.</summary>
    public Action<string>? LogError { get; init; }
}
