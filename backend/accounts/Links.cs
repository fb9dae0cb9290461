using System.Collections.Generic;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>The identities by which an account is found: given to it, taken away, listed.</summary>
internal sealed class Links(ServiceSettings settings, Sessions sessions, Credentials credentials, Profiles profiles)
{
    public async Task Link(Parameters parameters, string? session, long now)
    {
        AccountKind kind = Credentials.Kind(parameters);
        string secret = "";
        if (kind == AccountKind.PlayFab)
        {
            string password = parameters.Object("credential").TextOr("password", 200);
            profiles.CheckStrength(password);
            secret = Passwords.Keep(password);
        }
        Refusal? refusal = await settings.Database.Run(async work =>
        {
            string player = (await sessions.Need(work, session, now)).Player;
            Identity identity = await credentials.Read(work, kind, parameters, now);
            Row? known = await work.First(
                "SELECT player FROM credentials WHERE kind = @kind AND subject = @subject" + work.Lock("credentials"), ("kind", (int)kind), ("subject", identity.Subject));
            if (known?.Text("player") == player)
                return null;
            // First: who hears that there is an old identity takes it off, and nobody may lose his for one that can't be had anyway.
            if (known != null && known.Has("player"))
                return new Refusal(Refusal.LinkedElsewhere, "The identity belongs to another account");
            // Thrown, so that the code stays good: the caller unlinks the old identity and comes back with it.
            if (kind != AccountKind.CustomId && await Find(work, player, kind) != null)
                throw new Refusal(Refusal.AlreadyLinked, "This account has an identity of the kind");
            await Add(work, identity, player, secret);
            return null;
        });
        if (refusal != null)
            throw refusal;
    }

    public Task Unlink(Parameters parameters, string? session, long now) => settings.Database.Run(async work =>
    {
        AccountKind kind = Credentials.Kind(parameters);
        string player = (await sessions.Need(work, session, now)).Player;
        // Remembers who lost it: only from that account may the new owner copy something.
        const string Leave = "UPDATE credentials SET player = NULL, left_player = @player, moved_at = @now WHERE kind = @kind AND player = @player";
        if (kind == AccountKind.CustomId)
            await work.Do(Leave + " AND subject = @subject", ("player", player), ("now", now), ("kind", (int)kind), ("subject", Keys.Hash(parameters.Text("credential", 200))));
        else
            await work.Do(Leave, ("player", player), ("now", now), ("kind", (int)kind));
    });

    /// <summary>Gives an identity to an account. Who made the last move stays readable.</summary>
    public static Task Add(Work work, Identity identity, string player, string secret = "") => work.Do(
        """
        INSERT INTO credentials (kind, subject, player, secret) VALUES (@kind, @subject, @player, @secret)
        ON CONFLICT (kind, subject) DO UPDATE SET player = excluded.player, secret = excluded.secret
        """,
        ("kind", (int)identity.Kind), ("subject", identity.Subject), ("player", player), ("secret", secret));

    /// <summary>The account's identity of a kind, with the name that people know it by.</summary>
    public static async Task<(string Id, string Name)?> Find(Work work, string player, AccountKind kind)
    {
        Row? row = await work.First(
            "SELECT c.subject, p.name FROM credentials c LEFT JOIN profiles p ON p.id = c.subject WHERE c.player = @player AND c.kind = @kind",
            ("player", player), ("kind", (int)kind));
        return row == null ? null : (row.Text("subject"), row.Has("name") ? row.Text("name") : row.Text("subject"));
    }

    public static async Task<JsonArray> List(Work work, string player)
    {
        JsonArray list = [];
        List<Row> rows = await work.Rows(
            "SELECT c.kind, c.subject, p.name FROM credentials c LEFT JOIN profiles p ON p.id = c.subject WHERE c.player = @player ORDER BY c.kind", ("player", player));
        foreach (Row row in rows)
        {
            bool isSecret = row.Long("kind") == (int)AccountKind.CustomId;
            string id = isSecret ? "" : row.Text("subject");
            list.Add((JsonNode)new JsonObject { ["kind"] = row.Long("kind"), ["id"] = id, ["name"] = row.Has("name") ? row.Text("name") : id });
        }
        return list;
    }
}
