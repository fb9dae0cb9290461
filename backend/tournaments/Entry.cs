using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;

namespace Backend;

/// <summary>A player's participation in a tournament.</summary>
/// <param name="Minutes">The minutes played before joining; once the tournament is over, the minutes played during it.</param>
internal sealed record Entry(
    string Tournament, string Goal, long Bucket, long Team, double Level, double Range, double Value, long Minutes, long Joined, long Ends, EntryState State, string Device)
{
    private const string Columns = "tournament, goal, bucket, team, level, range, value, minutes, joined, ends, state, device";

    /// <summary>In milliseconds. A join date more than a day in the future comes from a wrong clock.</summary>
    private const long Day = 24 * 3_600_000;

    private static readonly string closing =
        $"""
        UPDATE entries SET state = {(int)EntryState.Over}, minutes = (SELECT p.minutes FROM players p WHERE p.id = entries.player) - minutes
        WHERE player = @player AND state = {(int)EntryState.Running} AND
        """;

    /// <summary>The caller's tournaments, oldest first. Closes those that have ended.</summary>
    /// <remarks>A tournament with a join date from a wrong clock is closed, too, and counts as the oldest.</remarks>
    public static async Task<List<Entry>> Read(Call call)
    {
        // If the current date is before the schedule begins, the clock is wrong now, not the join dates.
        long tomorrow = call.Now < Schedule.Start ? long.MaxValue : call.Now + Day;
        List<Row> rows = await call.Work.Rows(
            $"{closing} (ends <= @now OR joined > @tomorrow); SELECT {Columns} FROM entries WHERE player = @player ORDER BY joined > @tomorrow DESC, joined",
            ("player", call.Player), ("now", call.Now), ("tomorrow", tomorrow));
        return [.. rows.Select(row => new Entry(
            row.Text("tournament"), row.Text("goal"), row.Long("bucket"), row.Long("team"), row.Double("level"), row.Double("range"), row.Double("value"),
            row.Long("minutes"), row.Long("joined"), row.Long("ends"), (EntryState)row.Long("state"), row.Text("device")))];
    }

    public static Task Close(Call call, string tournament) => call.Work.Do(closing + " tournament = @tournament", ("player", call.Player), ("tournament", tournament));

    public Task Add(Call call) => call.Work.Do(
        $"""
        INSERT INTO entries (player, {Columns})
        VALUES (@player, @tournament, @goal, @bucket, @team, @level, @range, 0, (SELECT minutes FROM players WHERE id = @player), @joined, @ends, 0, @device)
        """,
        ("player", call.Player), ("tournament", Tournament), ("goal", Goal), ("bucket", Bucket), ("team", Team), ("level", Level), ("range", Range),
        ("joined", Joined), ("ends", Ends), ("device", Device));
}

internal enum EntryState
{
    Running,

    /// <summary>The tournament has ended, and the prize isn't collected yet.</summary>
    Over,
    Collected,
}
