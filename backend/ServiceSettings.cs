using System;
using System.Globalization;

namespace Backend;

/// <summary>The settings of a service, from the program that runs it.</summary>
public sealed record ServiceSettings
{
    public const string HurryName = "PASSING_LANE_HURRY";

    /// <summary>With this value a day takes one second. If days were shorter, no player could join a tournament.</summary>
    public const double MostHurry = 86_400.0;

    public required Database Database { get; init; }

    /// <summary>The text of an asset, such as "service/guilds.tsv".</summary>
    public required Func<string, string> Files { get; init; }

    /// <summary>Signs the tokens of script calls: 24 letters and digits that game and service share.</summary>
    public required string Secret { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The speed of tournaments and invented drivers; 1 is normal. Guild time and weekly counters always run at normal speed.</summary>
    public double Hurry { get; init; } = 1.0;

    /// <summary>Whether the service runs inside a game. Then there is only one player, who can be trusted.</summary>
    public bool IsEmbedded { get; init; }

    public Action<string>? Log { get; init; }

    /// <summary>Called with the service's error messages. If it is null, they go to <see cref="Log"/>.</summary>
    public Action<string>? LogError { get; init; }

    /// <summary>Reads the value of <see cref="HurryName"/>. Returns null if it isn't valid.</summary>
    public static double? ReadHurry(string? text) =>
        string.IsNullOrEmpty(text) ? 1.0
        : double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double hurry) && hurry is >= 1.0 and <= MostHurry ? hurry
        : null;
}
