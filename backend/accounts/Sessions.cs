using System.Threading.Tasks;

namespace Backend;

/// <summary>A live session: whose it is, and on which device.</summary>
/// <param name="ClockOffset">Milliseconds by which the device's clock was ahead at the login.</param>
internal sealed record Session(string Hash, string Player, string Device, string Model, long ClockOffset);

/// <summary>Who is signed in. Several sessions of a player live side by side; one of them is registered as the one that may call scripts.</summary>
internal sealed class Sessions
{
    private const long Lifetime = 30L * 24 * 3600 * 1000;
    private const long Hour = 3600 * 1000;

    /// <summary>Answers the ticket, which is stored nowhere.</summary>
    public async Task<string> Begin(Work work, string player, string device, string model, long clockOffset, long now)
    {
        string ticket = Keys.New();
        await work.Do("DELETE FROM sessions WHERE player = @player AND used < @old", ("player", player), ("old", now - Lifetime));
        await work.Do(
            "INSERT INTO sessions (hash, player, device, model, clock_offset, created, used) VALUES (@hash, @player, @device, @model, @offset, @now, @now)",
            ("hash", Keys.Hash(ticket)), ("player", player), ("device", device), ("model", model), ("offset", clockOffset), ("now", now));
        return ticket;
    }

    /// <summary>None for a ticket that was never given out, or not used for 30 days.</summary>
    public async Task<Session?> Find(Work work, string? ticket, long now)
    {
        if (string.IsNullOrEmpty(ticket))
            return null;
        string hash = Keys.Hash(ticket);
        Row? row = await work.First("SELECT player, device, model, clock_offset, used FROM sessions WHERE hash = @hash", ("hash", hash));
        if (row == null || row.Long("used") < now - Lifetime)
            return null;
        if (row.Long("used") < now - Hour)
            await work.Do("UPDATE sessions SET used = @now WHERE hash = @hash", ("now", now), ("hash", hash));
        return new Session(hash, row.Text("player"), row.Text("device"), row.Text("model"), row.Long("clock_offset"));
    }

    public async Task<Session> Need(Work work, string? ticket, long now) =>
        await Find(work, ticket, now) ?? throw new Refusal(Refusal.NotSignedIn, "Nobody is signed in with this session");
}
