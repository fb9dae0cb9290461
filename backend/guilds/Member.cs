using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;

namespace Backend;

/// <summary>The relation of a player to a guild.</summary>
internal enum MemberStatus
{
    Member,
    Request,
    Removed,
    None,
}

/// <summary>A player's record in a guild. Invented drivers only have a record after a leader has removed them.</summary>
/// <param name="Week">The week to which <paramref name="Exp"/> and <paramref name="Time"/> belong.</param>
internal sealed record Member(
    string Player, string Guild, MemberStatus Status, long Since, string Name, string Data, long Week, long Exp, long Time, long AdAt, long ExpAt)
{
    /// <summary>The pause between two videos for guild time, in milliseconds.</summary>
    private const long AdPause = 600_000;

    private const string Select =
        """
        SELECT m.player, m.guild, m.status, m.since, p.name, m.data, m.week, m.exp, m.time, m.ad_at, m.exp_at
        FROM members m LEFT JOIN players p ON p.id = m.player
        """;

    /// <summary>
    /// The milliseconds until the player can watch the next video for guild time. A date far in the future comes from a wrong clock and is ignored.
    /// </summary>
    public long TimeToAd(long now) => Math.Abs(now - AdAt) < AdPause ? AdAt + AdPause - now : 0;

    /// <summary>All records of a guild, in the order in which they began.</summary>
    public static async Task<List<Member>> Of(Work work, string guild) =>
        [.. (await work.Rows(Select + " WHERE m.guild = @guild ORDER BY m.since, m.player", ("guild", guild))).Select(Read)];

    /// <summary>The player's record; null if there is none. A player has one at most.</summary>
    public static async Task<Member?> Find(Work work, string player)
    {
        Row? row = await work.First(Select + " WHERE m.player = @player", ("player", player));
        return row == null ? null : Read(row);
    }

    /// <summary>Adds a record of the caller to a guild, in place of an older request or removal.</summary>
    /// <returns>False if the caller is already a member of a guild.</returns>
    public static async Task<bool> Enter(Call call, string guild, MemberStatus status, string data)
    {
        await call.Work.Do("DELETE FROM members WHERE player = @player AND status <> @member", ("player", call.Player), ("member", (int)MemberStatus.Member));
        return await Add(call, call.Player, guild, status, data);
    }

    public static Task Delete(Call call) => call.Work.Do("DELETE FROM members WHERE player = @player", ("player", call.Player));

    /// <summary>Removes an invented driver from a guild, by adding a record with the status <see cref="MemberStatus.Removed"/>.</summary>
    public static Task SendAway(Call call, string driver, string guild) => Add(call, driver, guild, MemberStatus.Removed, "");

    /// <summary>Changes a player's status in a guild. Returns false if the status is no longer <paramref name="from"/>.</summary>
    public static async Task<bool> Change(Call call, string player, string guild, MemberStatus from, MemberStatus to) => await call.Work.Do(
        "UPDATE members SET status = @to, since = @now WHERE player = @player AND guild = @guild AND status = @from",
        ("player", player), ("guild", guild), ("from", (int)from), ("to", (int)to), ("now", call.Now)) > 0;

    private static async Task<bool> Add(Call call, string player, string guild, MemberStatus status, string data) => await call.Work.Do(
        """
        INSERT INTO members (player, guild, status, since, data, week, exp, time, ad_at, exp_at) VALUES (@player, @guild, @status, @now, @data, 0, 0, 0, 0, @now)
        ON CONFLICT (player) DO NOTHING
        """,
        ("player", player), ("guild", guild), ("status", (int)status), ("now", call.Now), ("data", data)) > 0;

    private static Member Read(Row row) => new(
        row.Text("player"), row.Text("guild"), (MemberStatus)row.Long("status"), row.Long("since"), Names.Of(row.Text("name"), row.Text("player")),
        row.Text("data"), row.Long("week"), row.Long("exp"), row.Long("time"), row.Long("ad_at"), row.Long("exp_at"));
}
