using System;
using System.Threading.Tasks;

namespace Backend;

/// <summary>Checks passwords, and limits the wrong tries for each name.</summary>
/// <remarks>The limit for all addresses together is much higher than for one address. Otherwise a stranger could lock out a name's owner.</remarks>
internal sealed class Guesses(ServiceSettings settings, Passwords passwords)
{
    private const int MostFromOneAddress = 10;
    private const int Most = 1000;
    private const long Hour = 3600 * 1000;

    /// <summary>The address under which the tries from all addresses are counted.</summary>
    private const string Anywhere = "";

    /// <summary>Refuses a wrong password, and every password after too many wrong ones.</summary>
    /// <param name="kept">The stored hash of the right password; empty if no player has the name.</param>
    public async Task Check(string name, string address, string password, string kept, long now)
    {
        // An embedded service can be reached only by the game that contains it, so it needs no limit.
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

    /// <summary>Counts a try in a single statement, so that simultaneous tries can't get around the limit. Throwing here undoes the count.</summary>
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
