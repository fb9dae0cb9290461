using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;

namespace Backend;

/// <summary>What a player is to a guild.</summary>
internal enum MemberStatus
{
    Member,
    Request,
    Removed,
    None,
}

/// <summary>A player's place in a guild, also one asked for or lost. A driver has one only when a leader has sent him away.</summary>
/// <param name="Week">The week to which <paramref name="Exp"/> and <paramref name="Time"/> belong.</param>
internal sealed record Member(
    string Player, string Guild, MemberStatus Status, long Since, string Name, string Data, long Week, long Exp, long Time, long AdAt, long ExpAt)
{
    private const string Select =
        """
        SELECT m.player, m.guild, m.status, m.since, p.name, m.data, m.week, m.exp, m.time, m.ad_at, m.exp_at
        FROM members m LEFT JOIN players p ON p.id = m.player
        """;

    /// <summary>Everybody who has to do with a guild, in the order in which they came.</summary>
    public static async Task<List<Member>> Of(Work work, string guild) =>
        [.. (await work.Rows(Select + " WHERE m.guild = @guild ORDER BY m.since, m.player", ("guild", guild))).Select(Read)];

    /// <summary>The player's own place; there is one at most.</summary>
    public static async Task<Member?> Find(Work work, string player)
    {
        Row? row = await work.First(Select + " WHERE m.player = @player", ("player", player));
        return row == null ? null : Read(row);
    }

    public static Task Put(Work work, string player, string guild, MemberStatus status, long now, string data = "") => work.Do(
        """
        INSERT INTO members (player, guild, status, since, data, week, exp, time, ad_at, exp_at) VALUES (@player, @guild, @status, @now, @data, 0, 0, 0, 0, @now)
        ON CONFLICT (player, guild) DO UPDATE SET status = excluded.status, since = excluded.since
        """,
        ("player", player), ("guild", guild), ("status", (int)status), ("now", now), ("data", data));

    public static Task Delete(Work work, string player) => work.Do("DELETE FROM members WHERE player = @player", ("player", player));

    private static Member Read(Row row) => new(
        row.Text("player"), row.Text("guild"), (MemberStatus)row.Long("status"), row.Long("since"), Names.Of(row.Text("name"), row.Text("player")),
        row.Text("data"), row.Long("week"), row.Long("exp"), row.Long("time"), row.Long("ad_at"), row.Long("exp_at"));
}
