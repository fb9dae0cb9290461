/*
 * Keeps the records that players publish, their lists of friends, their invitations and the device
 * markers, all in database tables. Read, Friends, Code and Write each run as one unit of work and
 * need a valid session before they touch the tables. Write goes by the path: a device is marked,
 * the caller's own record is stored, or the record of another player is changed to accept that
 * player's invitation. For the inviter to be paid, the caller must first have marked the device
 * and stored a record with the inviter as referer and the claimed flag set. Only then does writing
 * to the inviter's record, with the code in the path, raise the inviter's count.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>Invitations between players, and the records that friends see of each other.</summary>
/// <remarks>An invitation needs a code besides the player's id, because everybody can see the ids.</remarks>
internal sealed class Invitations
{
    private const string Users = "Users";
    private const string Devices = "Devices";
    /// <summary>
    /// Every query that uses these columns must name the records table r. The paid column is left
    /// out, so Text can't show it to players.
    /// </summary>
    private const string Columns = "r.name, r.stage, r.car, r.decal, r.referer, r.claimed, r.invited";
    private const int LongestRecord = 20_000;
    private const int MostInRecord = 500;

    private readonly ServiceSettings settings;
    private readonly Sessions sessions;
    private readonly int mostFriends;

    public Invitations(ServiceSettings settings, Sessions sessions)
    {
        this.settings = settings;
        this.sessions = sessions;
        // Read once here, so the limit stays the same for the life of this object. It caps both
        // the lists that are read and the friends that Befriend adds.
        mostFriends = (int)JsonNode.Parse(settings.Files("documents/ViralConfigDefault.json"))!["maxFriendsCount"]!;
    }

    /// <summary>The record at a path as text; null if there is none.</summary>
    public Task<JsonNode?> Read(Parameters parameters, string? session, long now) => settings.Database.Run<JsonNode?>(async work =>
    {
        (string kind, string id, _) = Split(parameters);
        Session caller = await sessions.Need(work, session, now);
        // If the caller has marked the device themselves, it counts as unused, so that an interrupted invitation can go on.
        if (kind == Devices)
            return await work.First("SELECT player FROM devices WHERE device = @id AND player <> @caller", ("id", id), ("caller", caller.Player)) == null ? null : """{"used":true}""";
        Row? row = await work.First($"SELECT {Columns} FROM records r WHERE r.player = @id", ("id", id));
        if (row == null)
            return null;
        // The order by id makes the limit cut off the same friends on each read.
        List<Row> friends = await work.Rows("SELECT friend FROM friends WHERE player = @id ORDER BY friend LIMIT @most", ("id", id), ("most", mostFriends));
        return Text(row, friends.Select(friend => friend.Text("friend")));
    });

    /// <summary>The records of all the caller's friends.</summary>
    public Task<JsonNode?> Friends(string? session, long now) => settings.Database.Run<JsonNode?>(async work =>
    {
        List<Row> rows = await work.Rows(
            $"SELECT {Columns} FROM friends f JOIN records r ON r.player = f.friend WHERE f.player = @id ORDER BY f.friend LIMIT @most",
            ("id", (await sessions.Need(work, session, now)).Player), ("most", mostFriends));
        // These records carry empty friend lists, so only Read shows whom a player has as friends.
        // The join drops friends who have no record yet.
        return new JsonArray([.. rows.Select(row => (JsonNode)Text(row, []))]);
    });

    /// <summary>The caller's invitation, to be given to friends: the id followed by the code.</summary>
    public Task<JsonNode?> Code(string? session, long now) => settings.Database.Run<JsonNode?>(async work =>
    {
        string player = (await sessions.Need(work, session, now)).Player;
        // A second call inserts nothing, so the code is read back below instead of using the new
        // one. Invitations that were already handed out therefore stay valid.
        await work.Do("INSERT INTO invitations (player, code) VALUES (@player, @code) ON CONFLICT (player) DO NOTHING", ("player", player), ("code", Keys.NewId()));
        // Split cuts this text apart again after Keys.IdLength characters, so the id must come
        // first and have that length.
        return player + (await work.First("SELECT code FROM invitations WHERE player = @player", ("player", player)))!.Text("code");
    });

    /// <summary>
    /// The session decides whose record counts as the caller's own. A code in the path matters only
    /// for another player's record.
    /// </summary>
    public Task Write(Parameters parameters, string? session, long now) => settings.Database.Run(async work =>
    {
        (string kind, string id, string code) = Split(parameters);
        Parameters record = Parameters.Parse(Encoding.UTF8.GetBytes(parameters.Text("text", LongestRecord)));
        Session caller = await sessions.Need(work, session, now);
        if (kind == Devices)
            await MarkDevice(work, caller, id);
        else if (id == caller.Player)
            await WriteOwn(work, id, record);
        else
            await WriteOther(work, caller, id, code, record);
    });

    private static async Task MarkDevice(Work work, Session caller, string device)
    {
        if (device != caller.Device)
            throw new Refusal(Refusal.InvalidParameters, "This is another device");
        // The first player to mark a device keeps it. A later player gets no error here, but
        // WriteOther then finds a different owner and doesn't pay.
        await work.Do("INSERT INTO devices (device, player) VALUES (@device, @player) ON CONFLICT (device) DO NOTHING", ("device", device), ("player", caller.Player));
    }

    private async Task WriteOwn(Work work, string player, Parameters record)
    {
        string referer = record.TextOr("refererId", 40);
        // The first referer that isn't empty stays: after "A", a later "B" still leaves "A". A
        // claim can't be taken back either. An update leaves paid and invited alone, so players
        // can't set their own counts. This statement must come before the friends are added,
        // because it locks the record as Befriend requires.
        await work.Do(
            """
            INSERT INTO records (player, name, stage, car, decal, referer, claimed, paid, invited) VALUES (@player, @name, @stage, @car, @decal, @referer, @claimed, 0, 0)
            ON CONFLICT (player) DO UPDATE SET name = excluded.name, stage = excluded.stage, car = excluded.car, decal = excluded.decal,
                referer = CASE WHEN records.referer = '' THEN excluded.referer ELSE records.referer END,
                claimed = CASE WHEN records.claimed = 1 THEN 1 ELSE excluded.claimed END
            """,
            ("player", player), ("name", Names.Visible(record.TextOr("userName", Names.Longest))), ("stage", record.Int("maxStage")), ("car", record.Int("carId")), ("decal", record.Int("decalId")),
            ("referer", referer == player ? "" : referer), ("claimed", record.FlagOr("isClaimed")));
        // This only adds friends. Those missing from the sent list stay in the table.
        foreach (string friend in record.Texts("friendList", MostInRecord, 40).Where(friend => friend != player))
            await Befriend(work, player, friend);
    }

    /// <summary>Accepts another player's invitation. That player is paid only if the caller is the first player on this device.</summary>
    private async Task WriteOther(Work work, Session caller, string other, string code, Parameters record)
    {
        // A list without the caller accepts nothing, so the request ends without an error or a
        // change.
        if (!record.Texts("friendList", MostInRecord, 40).Contains(caller.Player))
            return;
        // Always lock the two records in the order of their ids, to avoid deadlocks.
        List<Row> rows = await work.Rows(
            "SELECT r.player, r.referer, r.claimed, r.paid, r.invited FROM records r WHERE r.player = @caller OR r.player = @other ORDER BY r.player" + work.Lock("r"),
            ("caller", caller.Player), ("other", other));
        Row? own = rows.Find(row => row.Text("player") == caller.Player);
        Row? theirs = rows.Find(row => row.Text("player") == other);
        if (own == null || theirs == null)
            throw new Refusal(Refusal.UserNotFound, "There is no such player");
        Row? invitation = await work.First("SELECT code FROM invitations WHERE player = @other", ("other", other));
        if (invitation == null || invitation.Text("code") != code)
            return;
        // This fills only the inviter's list. The caller's list gets the inviter through WriteOwn.
        // The friendship is added even if no payment follows.
        await Befriend(work, other, caller.Player);
        Row? device = await work.First("SELECT player FROM devices WHERE device = @device", ("device", caller.Device));
        // The sent count must exceed the stored one. With 3 stored, sending 4 can pay and stores
        // 4; the same request again fails, because 4 isn't above 4 and the caller is now marked as
        // paid.
        bool isPaid = record.Int("invitedUsersCount") > theirs.Long("invited") && own.Text("referer") == other && own.Is("claimed") && !own.Is("paid")
            && device?.Text("player") == caller.Player;
        if (!isPaid)
            return;
        // The count rises by one whatever number was sent.
        await work.Do("UPDATE records SET invited = invited + 1 WHERE player = @other", ("other", other));
        // The mark is on the caller, so one player can bring a payment only once.
        await work.Do("UPDATE records SET paid = 1 WHERE player = @caller", ("caller", caller.Player));
    }

    /// <summary>Adds a friend if the list isn't full. The player's record must be locked.</summary>
    private Task Befriend(Work work, string player, string friend) => work.Do(
        """
        INSERT INTO friends (player, friend) SELECT @player, @friend WHERE (SELECT COUNT(*) FROM friends WHERE player = @player) < @most
        ON CONFLICT (player, friend) DO NOTHING
        """,
        ("player", player), ("friend", friend), ("most", mostFriends));

    /// <summary>
    /// Returns the record as JSON text, not as a nested object.
    /// </summary>
    private static string Text(Row record, IEnumerable<string> friends) => new JsonObject
    {
        ["userName"] = record.Text("name"),
        ["refererId"] = record.Text("referer"),
        ["isClaimed"] = record.Is("claimed"),
        ["friendList"] = new JsonArray([.. friends.Select(friend => (JsonNode)friend)]),
        ["invitedUsersCount"] = record.Long("invited"),
        ["maxStage"] = record.Long("stage"),
        ["carId"] = record.Long("car"),
        ["decalId"] = record.Long("decal"),
    }.ToJsonString(Service.Writing);

    /// <summary>Splits a path. The path of a player may end with the code of an invitation.</summary>
    private static (string Kind, string Id, string Code) Split(Parameters parameters)
    {
        string[] parts = parameters.Text("path", 300).Split('/');
        if (parts is not [Users or Devices, { Length: > 0 } id] || !id.All(char.IsAsciiLetterOrDigit))
            throw new Refusal(Refusal.InvalidParameters, "There is no such path");
        // Only a player's path is cut. A device id stays whole, however long, and its code is
        // empty.
        return parts[0] == Users && id.Length > Keys.IdLength ? (Users, id[..Keys.IdLength], id[Keys.IdLength..]) : (parts[0], id, "");
    }
}
