using System.Collections.Generic;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>Links identities to an account, unlinks them and lists them.</summary>
internal sealed class Links(ServiceSettings settings, Sessions sessions, Credentials credentials, Profiles profiles, Passwords passwords)
{
    public async Task Link(Parameters parameters, string? session, long now)
    {
        AccountKind kind = Credentials.Kind(parameters);
        string secret = kind == AccountKind.PlayFab ? await Secret(parameters, session, now) : "";
        Refusal? refusal = await settings.Database.Run(async work =>
        {
            Session caller = await sessions.Need(work, session, now, isHeld: true);
            string player = caller.Player;
            Identity identity = await credentials.Read(work, kind, parameters, now);
            Row? known = await work.First(
                "SELECT player, secret FROM credentials WHERE kind = @kind AND subject = @subject" + work.Lock("credentials"), ("kind", (int)kind), ("subject", identity.Subject));
            if (known?.Text("player") == player)
            {
                if (known.Text("secret") != secret)
                    await ChangePassword(work, identity, caller, secret);
                return null;
            }
            // Check this before AlreadyLinked. Otherwise the game would unlink the player's old identity, although it can't link the new one.
            if (known != null && known.Has("player"))
                return new Refusal(Refusal.LinkedElsewhere, "The identity belongs to another account");
            // Throw, don't return: this undoes the transaction, so that the game can use the one-time code again.
            if (kind != AccountKind.CustomId && await Find(work, player, kind) != null)
                throw new Refusal(Refusal.AlreadyLinked, "This account has an identity of the kind");
            return await Add(work, identity, player, secret) ? null : new Refusal(Refusal.LinkedElsewhere, "The identity belongs to another account");
        });
        if (refusal != null)
            throw refusal;
    }

    public Task Unlink(Parameters parameters, string? session, long now) => settings.Database.Run(async work =>
    {
        AccountKind kind = Credentials.Kind(parameters);
        string player = (await sessions.Need(work, session, now, isHeld: true)).Player;
        if (kind == AccountKind.PlayFab)
        {
            // Delete the whole record: another player may take this name, and must not be connected with its last owner.
            await work.Do("DELETE FROM credentials WHERE kind = @kind AND player = @player", ("kind", (int)kind), ("player", player));
            return;
        }
        // Remember the account that loses the identity: the next owner may copy data from that account only.
        const string Leave = "UPDATE credentials SET player = NULL, left_player = @player, moved_at = @now WHERE kind = @kind AND player = @player";
        if (kind == AccountKind.CustomId)
            await work.Do(Leave + " AND subject = @subject", ("player", player), ("now", now), ("kind", (int)kind), ("subject", Keys.Hash(parameters.Text("credential", 200))));
        else
            await work.Do(Leave, ("player", player), ("now", now), ("kind", (int)kind));
    });

    /// <summary>Links a free identity to an account, without changing left_player.</summary>
    /// <returns>False if the identity is no longer free.</returns>
    public static async Task<bool> Add(Work work, Identity identity, string player, string secret = "") => await work.Do(
        """
        INSERT INTO credentials (kind, subject, player, secret) VALUES (@kind, @subject, @player, @secret)
        ON CONFLICT (kind, subject) DO UPDATE SET player = excluded.player, secret = excluded.secret WHERE credentials.player IS NULL
        """,
        ("kind", (int)identity.Kind), ("subject", identity.Subject), ("player", player), ("secret", secret)) > 0;

    /// <summary>The account's identity of a kind, and its visible name; null if there is none.</summary>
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

    /// <summary>The hash to store for a password. An unchanged password keeps its stored hash.</summary>
    private async Task<string> Secret(Parameters parameters, string? session, long now)
    {
        Parameters credential = parameters.Object("credential");
        string password = credential.TextOr("password", 200);
        profiles.CheckStrength(password);
        Row? own = await settings.Database.Run(async work => await work.First(
            "SELECT secret FROM credentials WHERE kind = @kind AND subject = @key AND player = @player",
            ("kind", (int)AccountKind.PlayFab), ("key", Names.Key(credential.Text("userName", 25))), ("player", (await sessions.Need(work, session, now)).Player)));
        return own != null && await passwords.Fits(password, own.Text("secret")) ? own.Text("secret") : await passwords.Keep(password);
    }

    /// <summary>Stores a new password and signs out all other devices, because another person may know the old one.</summary>
    private static async Task ChangePassword(Work work, Identity identity, Session caller, string secret)
    {
        await work.Do("UPDATE credentials SET secret = @secret WHERE kind = @kind AND subject = @subject", ("secret", secret), ("kind", (int)identity.Kind), ("subject", identity.Subject));
        await work.Do("DELETE FROM sessions WHERE player = @player AND hash <> @hash", ("player", caller.Player), ("hash", caller.Hash));
        if (caller.CustomId.Length > 0)
        {
            await work.Do(
                "DELETE FROM credentials WHERE player = @player AND kind = @kind AND subject <> @own",
                ("player", caller.Player), ("kind", (int)AccountKind.CustomId), ("own", caller.CustomId));
        }
    }
}
