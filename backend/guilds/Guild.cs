using System.Collections.Generic;
using System.Text.Json;
using System.Threading.Tasks;

namespace Backend;

/// <summary>A guild as it is stored, or as the table of the first ones has it as long as no player has touched it.</summary>
/// <param name="Leader">A player's or a driver's id; empty for the driver who came first.</param>
/// <param name="Exp">What players have earned; that of the drivers is computed.</param>
/// <param name="Origin">The key under which it was founded, if an operator has renamed it since: its drivers follow from that one, and stay.</param>
/// <param name="BoostEnds">When the guild time runs out, by what happened up to <paramref name="BoostAt"/>.</param>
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
