using System.Collections.Generic;
using System.Text.Json;
using System.Threading.Tasks;

namespace Backend;

/// <summary>A guild from the database, or from guilds.tsv if no player has changed it yet.</summary>
/// <param name="Leader">The leader's id. It may be empty or out of date, so use <see cref="Guilds.LeaderOf"/>.</param>
/// <param name="Exp">The experience that players have earned, without that of invented drivers.</param>
/// <param name="Origin">The first key of a renamed guild: its invented drivers are still computed from this key.</param>
/// <param name="BoostEnds">When the guild time ends, without the time that invented drivers have added after <paramref name="BoostAt"/>.</param>
internal sealed record Guild(
    string Key, string Name, long Founded, string Leader, bool IsOpen, string Message, string Data, long Exp, long BoostEnds, long BoostAt, string Origin = "")
{
    public const string Columns = "name_key, name, founded, leader, open, message, data, exp, boost_ends, boost_at, origin";

    public ulong Seed => Luck.Seed(Origin.Length == 0 ? Key : Origin);

    public static Guild Read(Row row) => new(
        row.Text("name_key"), row.Text("name"), row.Long("founded"), row.Text("leader"), row.Is("open"), row.Text("message"), row.Text("data"),
        row.Long("exp"), row.Long("boost_ends"), row.Long("boost_at"), row.Text("origin"));

    public Task Add(Work work) => work.Do(
        $"INSERT INTO guilds ({Columns}) VALUES (@key, @name, @founded, @leader, @open, @message, @data, @exp, @ends, @at, @origin) ON CONFLICT (name_key) DO NOTHING",
        ("key", Key), ("name", Name), ("founded", Founded), ("leader", Leader), ("open", IsOpen), ("message", Message), ("data", Data),
        ("exp", Exp), ("ends", BoostEnds), ("at", BoostAt), ("origin", Origin.Length == 0 ? null : Origin));

    public static string Write(Dictionary<string, string> data) => JsonSerializer.Serialize(data, Service.Writing);

    public static Dictionary<string, string> ReadData(string data) => data.Length == 0 ? [] : JsonSerializer.Deserialize<Dictionary<string, string>>(data)!;
}
