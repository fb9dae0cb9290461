using System.Collections.Generic;

namespace Balance;

/// <summary>How somebody's days look: when the game is opened, and for how long.</summary>
/// <param name="Name">Names the rows of the table.</param>
/// <param name="Hours">The hours of the day at which the game is opened.</param>
/// <param name="Minutes">How long it stays open each time.</param>
/// <param name="Habits">How this person plays meanwhile.</param>
public sealed record Lifestyle(string Name, IReadOnlyList<double> Hours, double Minutes, Habits Habits)
{
    /// <summary>No opponent falls within less than a second. Frames that share it out evenly lose nothing, however few they are.</summary>
    private const double Opponent = 1.02;

    /// <summary>Short enough for taps, and for later weeks: there an opponent falls within a fifth of a second, and takes whole frames.</summary>
    public const double LongFrame = Opponent / 15;

    /// <summary>The player by whom later runs are measured.</summary>
    public bool IsMeasure { get; init; }

    /// <summary>Up to which week something new must come. After it such a player has everything there is, and is as strong as anybody can be.</summary>
    public int LastNewWeek { get; init; } = int.MaxValue;

    public static IReadOnlyList<Lifestyle> All { get; } =
    [
        new("10 min a day", [8, 20], 5, Habits.Active with { FrameSeconds = LongFrame, MinutesBeforeAscend = 1.5 }),
        new("45 min a day", [8, 13, 20], 15, Habits.Active with { FrameSeconds = LongFrame }) { IsMeasure = true },
        new("14 h in the background", [8], 14 * 60, Habits.Background with { FrameSeconds = Opponent }) { LastNewWeek = 10 },
    ];
}
