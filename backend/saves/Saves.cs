using System.Collections.Generic;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>The cloud copy of what a player owns: texts under names, and the device that wrote last.</summary>
internal static class Saves
{
    private const int UpdateLimitExceeded = 34;
    private const int MostInCall = 10;
    private const int Most = 100;
    private const int MostCharacters = 500_000;
    private const int LongestKey = 100;
    private const int LongestValue = 100_000;
    private const long TimeToMove = 10 * 60 * 1000;

    /// <summary>Uploads come once a minute while somebody plays.</summary>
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
        foreach ((string name, string value) in values)
        {
            await call.Work.Do(
                "INSERT INTO saves (player, name, value) VALUES (@player, @name, @value) ON CONFLICT (player, name) DO UPDATE SET value = excluded.value",
                ("player", call.Player), ("name", name), ("value", value));
        }
        foreach (string name in gone)
            await call.Work.Do("DELETE FROM saves WHERE player = @player AND name = @name", ("player", call.Player), ("name", name));
        Row size = (await call.Work.First("SELECT COUNT(*) AS names, SUM(LENGTH(value)) AS characters FROM saves WHERE player = @player", ("player", call.Player)))!;
        if (size.Long("names") > Most || size.Long("characters") > MostCharacters)
            throw new Refusal(UpdateLimitExceeded);
        await call.Work.Do(
            """
            UPDATE players SET device = s.device, model = s.model, saved_at = @now, minutes = minutes + CASE WHEN saved_at <= @pause THEN 1 ELSE 0 END
            FROM sessions s WHERE players.id = @id AND s.hash = @session
            """,
            ("now", call.Now), ("pause", call.Now - Minute), ("id", call.Player), ("session", call.Session));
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

    /// <summary>There is no second game: its record of the player is empty.</summary>
    private static Task<JsonNode?> GetSecondTitle(Call call)
    {
        CheckOwn(call);
        return Task.FromResult<JsonNode?>(new JsonObject { ["playfabID"] = call.Player }.ToJsonString(Service.Writing));
    }

    /// <summary>Copies entries of the account from which the caller has just got an identity; of no other.</summary>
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
                INSERT INTO saves (player, name, value) SELECT @player, name, value FROM saves WHERE player = @other AND name = @name
                ON CONFLICT (player, name) DO UPDATE SET value = excluded.value
                """,
                ("player", call.Player), ("other", other), ("name", key));
        }
    }

    private static void CheckOwn(Call call)
    {
        if (call.Text("User", LongestKey) != call.Player)
            throw new Refusal(Refusal.InvalidParameters, "This is another account");
    }

    private static async Task<JsonObject> Read(Work work, string player)
    {
        JsonObject values = [];
        foreach (Row row in await work.Rows("SELECT name, value FROM saves WHERE player = @player ORDER BY name", ("player", player)))
            values[row.Text("name")] = row.Text("value");
        return values;
    }
}
