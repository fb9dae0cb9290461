using System;
using System.Threading.Tasks;

namespace Backend;

/// <summary>Looks at passwords, and at how often they were wrong: each try is counted before it is made, for all servers together.</summary>
/// <remarks>
/// Ten an hour for a name from one address. The name alone has a far higher number, or a stranger could keep its owner out. What is
/// refused unseen doesn't count: or it were enough to keep everybody waiting.
/// </remarks>
internal sealed class Guesses(ServiceSettings settings, Passwords passwords)
{
    private const int MostFromOneAddress = 10;
    private const int Most = 1000;
    private const long Hour = 3600 * 1000;

    /// <summary>Stands for all addresses.</summary>
    private const string Anywhere = "";

    /// <summary>Refuses a password that doesn't fit, and any where there were too many wrong ones.</summary>
    /// <param name="kept">What is stored of the right one; empty for a name that nobody has.</param>
    public async Task Check(string name, string address, string password, string kept, long now)
    {
        // A game's own service is open to nobody's guesses.
        Func<Task>? count = settings.IsEmbedded ? null : () => settings.Database.Run(async work =>
        {
            await Count(work, name, address, MostFromOneAddress, now);
            await Count(work, name, Anywhere, Most, now);
        });
        if (!await passwords.Fits(password, kept, count))
            throw new Refusal(Refusal.WrongCredential, "Name and password don't fit");
        if (!settings.IsEmbedded)
        {
            await settings.Database.Run(async work =>
            {
                await work.Do("DELETE FROM guesses WHERE name = @name AND address = @address", ("name", name), ("address", address));
                await work.Do("UPDATE guesses SET tries = tries - 1 WHERE name = @name AND address = @anywhere", ("name", name), ("anywhere", Anywhere));
            });
        }
    }

    /// <summary>
    /// Counts in one step, so that a hundred at once are no more than ten one after the other. What is refused doesn't count, nor what
    /// a clock has counted that was ahead.
    /// </summary>
    private static async Task Count(Work work, string name, string address, int most, long now)
    {
        Row row = (await work.First(
            """
            INSERT INTO guesses (name, address, since, tries) VALUES (@name, @address, @now, 1)
            ON CONFLICT (name, address) DO UPDATE SET
                tries = CASE WHEN guesses.since BETWEEN @old AND @ahead THEN guesses.tries + 1 ELSE 1 END,
                since = CASE WHEN guesses.since BETWEEN @old AND @ahead THEN guesses.since ELSE @now END
            RETURNING tries
            """,
            ("name", name), ("address", address), ("now", now), ("old", now - Hour), ("ahead", now + Hour)))!;
        if (row.Long("tries") > most)
            throw new Refusal(Refusal.TooManyRequests, "Too many wrong passwords; try again in an hour");
        if (row.Long("tries") == 1)
            await work.Do("DELETE FROM guesses WHERE since < @old", ("old", now - Hour));
    }
}
