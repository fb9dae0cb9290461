using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>Who invited whom. Callers read and write whole records; of what they write into another's, only their own invitation counts.</summary>
internal sealed class Invitations(ServiceSettings settings, Sessions sessions)
{
    private const string Users = "Users";
    private const string Devices = "Devices";
    private const int LongestRecord = 20_000;
    private const int MostFriends = 500;

    /// <summary>The text at a path, or nothing.</summary>
    public Task<JsonNode?> Read(Parameters parameters, string? session, long now) => settings.Database.Run<JsonNode?>(async work =>
    {
        (string kind, string id) = Split(parameters);
        await sessions.Need(work, session, now);
        if (kind == Devices)
            return await work.First("SELECT player FROM devices WHERE device = @id", ("id", id)) == null ? null : """{"used":true}""";
        Row? row = await work.First("SELECT name, stage, car, decal, referer, claimed, invited FROM records WHERE player = @id", ("id", id));
        if (row == null)
            return null;
        List<Row> friends = await work.Rows("SELECT friend FROM friends WHERE player = @id ORDER BY friend", ("id", id));
        return new JsonObject
        {
            ["userName"] = row.Text("name"),
            ["refererId"] = row.Text("referer"),
            ["isClaimed"] = row.Is("claimed"),
            ["friendList"] = new JsonArray([.. friends.Select(friend => (JsonNode)friend.Text("friend"))]),
            ["invitedUsersCount"] = row.Long("invited"),
            ["maxStage"] = row.Long("stage"),
            ["carId"] = row.Long("car"),
            ["decalId"] = row.Long("decal"),
        }.ToJsonString(Service.Writing);
    });

    public Task Write(Parameters parameters, string? session, long now) => settings.Database.Run(async work =>
    {
        (string kind, string id) = Split(parameters);
        Parameters record = Record(parameters.Text("text", LongestRecord));
        Session caller = await sessions.Need(work, session, now);
        if (kind == Devices)
            await MarkDevice(work, caller, id);
        else if (id == caller.Player)
            await WriteOwn(work, id, record);
        else
            await WriteOther(work, caller, id, record);
    });

    private static async Task MarkDevice(Work work, Session caller, string device)
    {
        if (device != caller.Device)
            throw new Refusal(Refusal.InvalidParameters, "This is another device");
        await work.Do("INSERT INTO devices (device, player) VALUES (@device, @player) ON CONFLICT (device) DO NOTHING", ("device", device), ("player", caller.Player));
    }

    private static async Task WriteOwn(Work work, string player, Parameters record)
    {
        string referer = record.TextOr("refererId", 40);
        await work.Do(
            """
            INSERT INTO records (player, name, stage, car, decal, referer, claimed, paid, invited) VALUES (@player, @name, @stage, @car, @decal, @referer, @claimed, 0, 0)
            ON CONFLICT (player) DO UPDATE SET name = excluded.name, stage = excluded.stage, car = excluded.car, decal = excluded.decal,
                referer = CASE WHEN records.referer = '' THEN excluded.referer ELSE records.referer END,
                claimed = CASE WHEN records.claimed = 1 THEN 1 ELSE excluded.claimed END
            """,
            ("player", player), ("name", record.TextOr("userName", 100)), ("stage", record.Int("maxStage")), ("car", record.Int("carId")), ("decal", record.Int("decalId")),
            ("referer", referer == player ? "" : referer), ("claimed", record.FlagOr("isClaimed", false)));
        foreach (string friend in record.Texts("friendList", MostFriends, 40).Where(friend => friend != player))
            await Befriend(work, player, friend);
    }

    /// <summary>The caller becomes a friend. The other is paid for him once: if it was this other who invited him, and nobody was paid for his device before.</summary>
    private static async Task WriteOther(Work work, Session caller, string other, Parameters record)
    {
        if (!record.Texts("friendList", MostFriends, 40).Contains(caller.Player))
            return;
        // Both records, in the order of their ids: two friends may invite each other at the same moment.
        List<Row> rows = await work.Rows(
            "SELECT r.player, r.referer, r.claimed, r.paid, r.invited FROM records r WHERE r.player = @caller OR r.player = @other ORDER BY r.player" + work.Lock("r"),
            ("caller", caller.Player), ("other", other));
        Row? own = rows.Find(row => row.Text("player") == caller.Player);
        Row? theirs = rows.Find(row => row.Text("player") == other);
        if (own == null || theirs == null)
            throw new Refusal(Refusal.UserNotFound, "There is no such player");
        await Befriend(work, other, caller.Player);
        Row? device = await work.First("SELECT player FROM devices WHERE device = @device", ("device", caller.Device));
        bool isPaid = record.Int("invitedUsersCount") > theirs.Long("invited") && own.Text("referer") == other && own.Is("claimed") && !own.Is("paid")
            && device?.Text("player") == caller.Player;
        if (!isPaid)
            return;
        await work.Do("UPDATE records SET invited = invited + 1 WHERE player = @other", ("other", other));
        await work.Do("UPDATE records SET paid = 1 WHERE player = @caller", ("caller", caller.Player));
    }

    private static Task Befriend(Work work, string player, string friend) =>
        work.Do("INSERT INTO friends (player, friend) VALUES (@player, @friend) ON CONFLICT (player, friend) DO NOTHING", ("player", player), ("friend", friend));

    private static (string Kind, string Id) Split(Parameters parameters)
    {
        string[] parts = parameters.Text("path", 300).Split('/');
        return parts is [Users or Devices, { Length: > 0 } id] && id.All(char.IsAsciiLetterOrDigit) ? (parts[0], id) : throw new Refusal(Refusal.InvalidParameters, "There is no such path");
    }

    private static Parameters Record(string text)
    {
        try
        {
            return new Parameters(JsonNode.Parse(text, null, new JsonDocumentOptions { AllowDuplicateProperties = false }) as JsonObject ?? []);
        }
        catch (JsonException)
        {
            throw new Refusal(Refusal.InvalidParameters, "The record isn't JSON");
        }
    }
}
