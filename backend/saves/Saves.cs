using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>The cloud copies of saved games: texts with names, and the device that has uploaded last.</summary>
internal static class Saves
{
    private const int MostInCall = 10;
    private const int Most = 100;
    private const int MostCharacters = 500_000;
    private const int LongestKey = 100;
    private const int LongestValue = 100_000;
    private const long TimeToMove = 10 * 60 * 1000;

    /// <summary>
    /// The game uploads once a minute. An upload counts as a minute of play if the last upload is at least this many milliseconds old.
    /// </summary>
    private const long Minute = 45_000;

    public static void AddTo(Scripts scripts)
    {
        scripts.Add("GetAllPlayerPrefs", GetAll);
        scripts.Add("UpdateUserData", Update);
        scripts.Add("GetUserData", GetOwn);
        scripts.Add("GetSecondTitleUserData", GetSecondTitle);
        scripts.Add("OverrideFacebook", TakeOver);
    }

    private static async Task<JsonNode?> GetAll(Call call)
    {
        Row player = (await call.Work.First("SELECT device, model FROM players WHERE id = @id", ("id", call.Player)))!;
        return new JsonObject
        {
            ["revisionData"] = new JsonObject { ["deviceId"] = player.Text("device"), ["deviceModel"] = player.Text("model") },
            ["playerPrefs"] = await Read(call.Work, call.Player),
        }.ToJsonString(Service.Writing);
    }

    private static async Task Update(Call call)
    {
        Dictionary<string, string> values = call.Map("PlayerPrefsToSend", MostInCall, LongestValue);
        List<string> gone = call.Texts("KeysToRemove", MostInCall, LongestKey);
        // Uploads are most of a server's work, so there is a single command, and it only writes texts that have changed.
        StringBuilder sql = new();
        List<(string, object?)> parameters =
            [("device", call.Device), ("model", call.Model), ("now", call.Now), ("pause", call.Now - Minute), ("player", call.Player)];
        string Add(string name, object value)
        {
            string parameter = name + parameters.Count.ToString(CultureInfo.InvariantCulture);
            parameters.Add((parameter, value));
            return "@" + parameter;
        }
        if (values.Count > 0)
        {
            sql.Append("INSERT INTO saves (player, name, value, packed, length) VALUES ")
                .AppendJoin(", ", values.Select(entry => $"(@player, {Add("name", entry.Key)}, '', {Add("packed", Packed.Of(entry.Value))}, {Add("length", entry.Value.Length)})"))
                .Append(" ON CONFLICT (player, name) DO UPDATE SET value = '', packed = excluded.packed, length = excluded.length")
                .Append(" WHERE saves.packed IS NULL OR saves.packed <> excluded.packed; ");
        }
        foreach (string name in gone)
            sql.Append($"DELETE FROM saves WHERE player = @player AND name = {Add("gone", name)}; ");
        sql.Append(
            """
            UPDATE players SET device = @device, model = @model, saved_at = @now, minutes = minutes + CASE WHEN saved_at <= @pause THEN 1 ELSE 0 END WHERE id = @player
            RETURNING (SELECT COUNT(*) FROM saves WHERE player = @player) AS names, (SELECT SUM(length) FROM saves WHERE player = @player) AS characters
            """);
        Row size = (await call.Work.First(sql.ToString(), [.. parameters]))!;
        if (size.Long("names") > Most || size.Long("characters") > MostCharacters)
            throw new Refusal(ResultType.UpdateLimitExceeded);
    }

    private static async Task<JsonNode?> GetOwn(Call call)
    {
        CheckOwn(call);
        List<string> keys = call.Texts("Keys", Most, LongestKey);
        JsonObject all = await Read(call.Work, call.Player);
        JsonObject data = [];
        foreach (string key in keys)
        {
            if (all[key] is JsonNode value)
                data[key] = value.DeepClone();
        }
        return new JsonObject { ["playfabID"] = call.Player, ["data"] = data }.ToJsonString(Service.Writing);
    }

    /// <summary>The player's record of a second game. There is no second game, so the record is empty.</summary>
    private static Task<JsonNode?> GetSecondTitle(Call call)
    {
        CheckOwn(call);
        return Task.FromResult<JsonNode?>(new JsonObject { ["playfabID"] = call.Player }.ToJsonString(Service.Writing));
    }

    /// <summary>
    /// Copies saved texts from another account. Allowed for ten minutes after an identity has moved from that account to the caller's.
    /// </summary>
    private static async Task TakeOver(Call call)
    {
        string other = call.Text("PlayFabId", LongestKey);
        List<string> keys = call.Texts("Keys", Most, LongestKey);
        if (keys.Count == 0)
            return;
        Row? move = await call.Work.First(
            "SELECT subject FROM credentials WHERE player = @player AND left_player = @other AND moved_at > @since",
            ("player", call.Player), ("other", other), ("since", call.Now - TimeToMove));
        if (move == null)
            throw new Refusal(Refusal.InvalidParameters, "Nothing moved over from this account");
        foreach (string key in keys)
        {
            await call.Work.Do(
                """
                INSERT INTO saves (player, name, value, packed, length) SELECT @player, name, value, packed, length FROM saves WHERE player = @other AND name = @name
                ON CONFLICT (player, name) DO UPDATE SET value = excluded.value, packed = excluded.packed, length = excluded.length
                """,
                ("player", call.Player), ("other", other), ("name", key));
        }
    }

    private static void CheckOwn(Call call)
    {
        if (call.Text("User", LongestKey) != call.Player)
            throw new Refusal(Refusal.InvalidParameters, "This is another account");
    }

    /// <summary>All saved texts of a player, by their names.</summary>
    internal static async Task<JsonObject> Read(Work work, string player)
    {
        JsonObject values = [];
        foreach (Row row in await work.Rows("SELECT name, value, packed, length FROM saves WHERE player = @player ORDER BY name", ("player", player)))
            values[row.Text("name")] = Text(row);
        return values;
    }

    /// <summary>The text of a row with the columns value, packed and length. Rows of an older version aren't compressed.</summary>
    internal static string Text(Row row) => row.Has("packed") ? Packed.Text(row.Bytes("packed"), (int)row.Long("length")) : row.Text("value");
}
