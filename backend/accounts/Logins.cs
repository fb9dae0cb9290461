using System.Collections.Generic;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>Opens a session for a valid credential, and creates the account of a new player.</summary>
internal sealed class Logins(ServiceSettings settings, Credentials credentials, Sessions sessions, TitleData titleData)
{
    public async Task<JsonNode?> Login(Parameters parameters, string address, long now)
    {
        AccountKind kind = Credentials.Kind(parameters);
        Parameters device = parameters.Object("device");
        long clockOffset = (parameters.Date("clock")?.ToUnixTimeMilliseconds() ?? now) - now;
        await credentials.CheckPassword(kind, parameters, address, now);
        JsonNode? answer = await settings.Database.Run(async work =>
        {
            Identity identity = await credentials.Read(work, kind, parameters, now);
            string player = await Owner(work, kind, identity.Subject);
            if (player.Length == 0 && parameters.FlagOr("isLost"))
                player = await FindLost(work, identity);
            bool isNew = player.Length == 0;
            if (isNew)
            {
                if (!parameters.FlagOr("create") || kind == AccountKind.PlayFab)
                    return null;
                player = Keys.NewId();
                isNew = await Links.Add(work, identity, player);
                if (isNew)
                    await Create(work, player, parameters, now);
                else
                    // Two calls came with the same login, and the other call has created the account.
                    player = await Owner(work, kind, identity.Subject);
            }
            string customId = await CustomId(work, player, kind, parameters);
            string ticket = await sessions.Begin(work, player, device.TextOr("id", 200), device.TextOr("model", 200), customId, clockOffset, now);
            JsonObject about = await Describe(work, player);
            about["session"] = ticket;
            about["isNew"] = isNew;
            about["customId"] = customId;
            about["titleData"] = titleData.All();
            return about;
        });
        // Refuse after the transaction. An exception inside it would undo its changes, and a one-time code could be used again.
        return answer ?? throw new Refusal(Refusal.UserNotFound, "There is no account for this login");
    }

    /// <summary>The names of an account, and its linked identities.</summary>
    public static async Task<JsonObject> Describe(Work work, string player)
    {
        Row row = (await work.First("SELECT name FROM players WHERE id = @player", ("player", player)))!;
        (string Id, string Name)? own = await Links.Find(work, player, AccountKind.PlayFab);
        (string Id, string Name)? social = await Links.Find(work, player, AccountKind.Facebook);
        (string Id, string Name)? games = await Links.Find(work, player, AccountKind.GoogleAccount);
        return new JsonObject
        {
            ["playerId"] = player,
            ["userName"] = own?.Name,
            ["displayName"] = Names.Visible(row.Text("name")),
            ["social"] = social == null ? null : new JsonObject { ["id"] = social.Value.Id, ["name"] = social.Value.Name },
            ["games"] = games == null ? null : new JsonObject { ["id"] = games.Value.Id, ["mail"] = games.Value.Name },
        };
    }

    /// <summary>The player that an identity belongs to, or "" if it is free.</summary>
    private static async Task<string> Owner(Work work, AccountKind kind, string subject) =>
        (await work.First("SELECT player FROM credentials WHERE kind = @kind AND subject = @subject", ("kind", (int)kind), ("subject", subject)))?.Text("player") ?? "";

    /// <summary>Finds the account of a game that has lost its custom id. Returns "" if the right account isn't certain.</summary>
    private async Task<string> FindLost(Work work, Identity identity)
    {
        List<Row> players = settings.IsEmbedded ? await work.Rows("SELECT id FROM players LIMIT 2") : [];
        if (players is not [Row only])
            return "";
        await Links.Add(work, identity, only.Text("id"));
        return only.Text("id");
    }

    private static Task Create(Work work, string player, Parameters parameters, long now) => work.Do(
        "INSERT INTO players (id, region, minutes, saved_at, created) VALUES (@id, @region, 0, 0, @now)",
        ("id", player), ("region", parameters.TextOr("region", 10)), ("now", now));

    /// <summary>The custom id that the device shall keep.</summary>
    private static async Task<string> CustomId(Work work, string player, AccountKind kind, Parameters parameters)
    {
        if (kind == AccountKind.CustomId)
            return parameters.Text("credential", 200);
        string held = parameters.TextOr("customId", 200);
        if (await Owner(work, AccountKind.CustomId, Keys.Hash(held)) == player)
            return held;
        // The account's older ids can't be sent to the device, because the service stores only their hashes.
        string made = Keys.New();
        await Links.Add(work, new Identity(AccountKind.CustomId, Keys.Hash(made), ""), player);
        return made;
    }
}
