using System.Collections.Generic;

namespace Balance;

/// <summary>How a player's days look: when the game is opened, and for how long.</summary>
/// <param name="Name">The name in reports.</param>
/// <param name="Hours">The hours of the day at which the game is opened.</param>
/// <param name="Minutes">How long it stays open each time.</param>
/// <param name="Habits">How the player plays while it is open.</param>
public sealed record Lifestyle(string Name, IReadOnlyList<double> Hours, double Minutes, Habits Habits)
{
    /// <summary>
    /// The seconds of the shortest overtake without mythic cards. If the frames didn't divide this time evenly, such overtakes would end too late.
    /// </summary>
    private const double Opponent = 1.02;

    /// <summary>Short enough for taps, and for later weeks, when mythic cards shorten an overtake to an eighth of a second.</summary>
    public const double LongFrame = Opponent / 16;

    /// <summary>Whether this player has to meet all of <see cref="WeekAims"/>. Other players have to meet only some.</summary>
    public bool IsMeasure { get; init; }

    public static IReadOnlyList<Lifestyle> All { get; } =
    [
        new("10 min a day", [8, 20], 5, Habits.Active with { FrameSeconds = LongFrame, MinutesBeforeAscend = 1.5 }),
        new("45 min a day", [8, 13, 20], 15, Habits.Active with { FrameSeconds = LongFrame }) { IsMeasure = true },
        new("14 h in the background", [8], 14 * 60, Habits.Background with { FrameSeconds = Opponent }),
    ];
}
