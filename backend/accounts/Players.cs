using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>Calls of a player about their own account. One of them registers the session that may call scripts.</summary>
internal sealed class Players(ServiceSettings settings, Sessions sessions)
{
    public void AddTo(Scripts scripts)
    {
        scripts.Add("SetSessionTicket", Register);
        scripts.AddIdle("CheckSessionTicket");
    }

    /// <summary>Refuses callers without a valid session.</summary>
    public Task Need(string? session, long now) => settings.Database.Run(work => sessions.Need(work, session, now));

    public Task<JsonNode?> Account(string? session, long now) => settings.Database.Run<JsonNode?>(async work =>
    {
        string player = (await sessions.Need(work, session, now)).Player;
        JsonObject account = await Logins.Describe(work, player);
        account["identities"] = await Links.List(work, player);
        return account;
    });

    public Task<JsonNode?> Rename(string wish, string? session, long now) => settings.Database.Run<JsonNode?>(async work =>
    {
        string player = (await sessions.Need(work, session, now)).Player;
        string name = Names.Checked(wish);
        string key = Names.Key(name);
        if (await work.First("SELECT id FROM players WHERE name_key = @key AND id <> @id", ("key", key), ("id", player)) != null)
            throw new Refusal(Refusal.NameNotAvailable, "Somebody else has this name");
        await work.Do("UPDATE players SET name = @name, name_key = @key WHERE id = @id", ("name", name), ("key", key), ("id", player));
        return new JsonObject { ["displayName"] = name };
    });

    private static async Task Register(Call call)
    {
        await call.Work.Do("UPDATE players SET session = @session WHERE id = @id", ("session", call.Session), ("id", call.Player));
        // Logins delete only unused sessions. Adding 1 marks this one as used, even in the millisecond in which it was opened.
        await call.Work.Do("UPDATE sessions SET used = used + 1 WHERE hash = @session", ("session", call.Session));
    }
}
