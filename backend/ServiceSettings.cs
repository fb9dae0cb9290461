using System;
using System.Globalization;

namespace Backend;

/// <summary>What a service needs from whoever runs it.</summary>
public sealed record ServiceSettings
{
    public const string HurryName = "PASSING_LANE_HURRY";

    /// <summary>A day takes a second: in less nobody joins a tournament.</summary>
    public const double MostHurry = 86_400.0;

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

    /// <summary>What <see cref="HurryName"/> means; nothing for a value that makes no sense.</summary>
    public static double? ReadHurry(string? text) =>
        string.IsNullOrEmpty(text) ? 1.0
        : double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double hurry) && hurry is >= 1.0 and <= MostHurry ? hurry
        : null;
}
