using System.Collections.Concurrent;
using System.Threading.Tasks;

namespace Backend;

/// <summary>A valid session, with its player and device.</summary>
/// <param name="ClockOffset">Milliseconds by which the device's clock was ahead at the login.</param>
/// <param name="CustomId">The hash of the device's custom id. Empty if an older version of the service opened the session.</param>
/// <param name="Registered">The hash of the session that may call scripts for the player.</param>
internal sealed record Session(string Hash, string Player, string Device, string Model, long ClockOffset, string CustomId, string Registered);

/// <summary>The open sessions. A player can have several, but nearly all scripts need the registered one.</summary>
internal sealed class Sessions
{
    private const long Lifetime = 30L * 24 * 3600 * 1000;
    private const long Hour = 3600 * 1000;

    /// <summary>How many unused sessions of one custom id are kept. A game uses only its newest.</summary>
    private const int MostOfCustomId = 20;

    private ConcurrentDictionary<string, bool> seen = new();
    private ConcurrentDictionary<string, bool> seenBefore = new();
    private long seenSince;

    /// <summary>Opens a session and returns its ticket. Only the hash of the ticket is stored.</summary>
    public async Task<string> Begin(Work work, string player, string device, string model, string customId, long clockOffset, long now)
    {
        await Migrations.Check(work);
        string ticket = Keys.New();
        await work.Do(
            """
            INSERT INTO sessions (hash, player, device, model, custom_id, clock_offset, created, used)
            VALUES (@hash, @player, @device, @model, @custom, @offset, @now, @now)
            """,
            ("hash", Keys.Hash(ticket)), ("player", player), ("device", device), ("model", model), ("custom", Keys.Hash(customId)), ("offset", clockOffset), ("now", now));
        // A game without the right secret logs in again every 21 seconds, because it can't register any of its sessions. Registered ones stay: the
        // player may have copied the game's folder to another computer, and both games have the same custom id.
        await work.Do(
            """
            DELETE FROM sessions WHERE player = @player AND (used < @old OR (
                created < (SELECT created FROM sessions WHERE player = @player AND custom_id = @custom ORDER BY created DESC LIMIT 1 OFFSET @most)
                AND custom_id = @custom AND used = created AND hash NOT IN (@hash, COALESCE((SELECT session FROM players WHERE id = @player), ''))))
            """,
            ("player", player), ("old", now - Lifetime), ("custom", Keys.Hash(customId)), ("most", MostOfCustomId - 1), ("hash", Keys.Hash(ticket)));
        return ticket;
    }

    /// <summary>Finds the session of a ticket. Returns null if the ticket isn't valid.</summary>
    /// <param name="isHeld">Whether to lock the player until the transaction ends.</param>
    public async Task<Session?> Find(Work work, string? ticket, long now, bool isHeld = false)
    {
        if (string.IsNullOrEmpty(ticket))
            return null;
        string hash = Keys.Hash(ticket);
        Row? row = await work.First(
            """
            SELECT s.player, s.device, s.model, s.clock_offset, s.custom_id, s.used, p.session, (SELECT number FROM schema) AS steps
            FROM sessions s JOIN players p ON p.id = s.player WHERE s.hash = @hash
            """ + (isHeld ? work.Lock("p") : ""),
            ("hash", hash));
        if (row == null || row.Long("used") < now - Lifetime)
            return null;
        Migrations.Check(row.Long("steps"));
        if (row.Long("used") < now - Hour)
            await work.Do("UPDATE sessions SET used = @now WHERE hash = @hash", ("now", now), ("hash", hash));
        Remember(hash, now);
        return new Session(hash, row.Text("player"), row.Text("device"), row.Text("model"), row.Long("clock_offset"), row.Text("custom_id"), row.Text("session"));
    }

    public async Task<Session> Need(Work work, string? ticket, long now, bool isHeld = false) =>
        await Find(work, ticket, now, isHeld) ?? throw new Refusal(Refusal.NotSignedIn, "Nobody is signed in with this session");

    /// <summary>Whether this process has found the ticket lately. It doesn't query the database.</summary>
    public bool HasSeen(string ticket)
    {
        string hash = Keys.Hash(ticket);
        return seen.ContainsKey(hash) || seenBefore.ContainsKey(hash);
    }

    private void Remember(string hash, long now)
    {
        if (now - seenSince > Hour)
        {
            seenSince = now;
            seenBefore = seen;
            seen = new ConcurrentDictionary<string, bool>();
        }
        seen.TryAdd(hash, true);
    }
}
