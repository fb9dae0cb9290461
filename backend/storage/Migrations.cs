using System.IO;
using System.Threading.Tasks;

namespace Backend;

/// <summary>All changes to the tables. Only add steps at the end: each database stores how many steps it has done.</summary>
/// <remarks>Dates are milliseconds since 1970; flags are 0 or 1. The column <c>time</c> is a duration in milliseconds.</remarks>
internal static class Migrations
{
    private const string Create = "CREATE TABLE IF NOT EXISTS schema (number BIGINT NOT NULL)";

    internal static readonly string[] Steps =
    [
        """
        CREATE TABLE players (id TEXT PRIMARY KEY, name TEXT, name_key TEXT UNIQUE, region TEXT, session TEXT, device TEXT, model TEXT,
            minutes BIGINT NOT NULL, saved_at BIGINT NOT NULL, created BIGINT NOT NULL);
        CREATE TABLE credentials (kind BIGINT, subject TEXT, player TEXT, secret TEXT, left_player TEXT, moved_at BIGINT, PRIMARY KEY (kind, subject));
        CREATE INDEX credentials_player ON credentials (player);
        CREATE TABLE sessions (hash TEXT PRIMARY KEY, player TEXT NOT NULL, device TEXT, model TEXT, clock_offset BIGINT NOT NULL, created BIGINT NOT NULL, used BIGINT NOT NULL);
        CREATE INDEX sessions_player ON sessions (player);
        CREATE TABLE profiles (id TEXT PRIMARY KEY, service TEXT NOT NULL, name_key TEXT NOT NULL, name TEXT NOT NULL, password TEXT NOT NULL, UNIQUE (service, name_key));
        CREATE TABLE tokens (hash TEXT PRIMARY KEY, profile TEXT NOT NULL, once BIGINT NOT NULL, ends BIGINT NOT NULL);
        CREATE TABLE saves (player TEXT, name TEXT, value TEXT NOT NULL, PRIMARY KEY (player, name));
        """,
        """
        CREATE TABLE entries (tournament TEXT, player TEXT, goal TEXT NOT NULL, bucket BIGINT NOT NULL, team BIGINT NOT NULL,
            level DOUBLE PRECISION NOT NULL, range DOUBLE PRECISION NOT NULL, value DOUBLE PRECISION NOT NULL, minutes BIGINT NOT NULL,
            joined BIGINT NOT NULL, ends BIGINT NOT NULL, state BIGINT NOT NULL, device TEXT, PRIMARY KEY (tournament, player));
        CREATE INDEX entries_player ON entries (player);
        CREATE INDEX entries_team ON entries (tournament, bucket, team);
        CREATE TABLE guilds (name_key TEXT PRIMARY KEY, name TEXT NOT NULL, founded BIGINT NOT NULL, leader TEXT, open BIGINT NOT NULL, message TEXT,
            data TEXT, exp BIGINT NOT NULL, boost_ends BIGINT NOT NULL, boost_at BIGINT NOT NULL);
        CREATE TABLE members (player TEXT, guild TEXT, status BIGINT NOT NULL, since BIGINT NOT NULL, data TEXT, week BIGINT NOT NULL, exp BIGINT NOT NULL,
            time BIGINT NOT NULL, ad_at BIGINT NOT NULL, exp_at BIGINT NOT NULL, PRIMARY KEY (player, guild));
        CREATE INDEX members_guild ON members (guild);
        CREATE TABLE messages (guild TEXT, at BIGINT, player TEXT, sender TEXT, text TEXT NOT NULL, PRIMARY KEY (guild, at, player));
        CREATE TABLE records (player TEXT PRIMARY KEY, name TEXT, stage BIGINT NOT NULL, car BIGINT NOT NULL, decal BIGINT NOT NULL, referer TEXT,
            claimed BIGINT NOT NULL, paid BIGINT NOT NULL, invited BIGINT NOT NULL);
        CREATE TABLE friends (player TEXT, friend TEXT, PRIMARY KEY (player, friend));
        CREATE TABLE devices (device TEXT PRIMARY KEY, player TEXT NOT NULL);
        """,
        """
        CREATE TABLE guesses (name TEXT, address TEXT, since BIGINT NOT NULL, tries BIGINT NOT NULL, PRIMARY KEY (name, address));
        CREATE INDEX guesses_since ON guesses (since);
        ALTER TABLE sessions ADD COLUMN custom_id TEXT;
        CREATE TABLE invitations (player TEXT PRIMARY KEY, code TEXT NOT NULL);
        """,

        // From this step on, a player has at most one row in members.
        """
        ALTER TABLE saves ADD COLUMN length BIGINT NOT NULL DEFAULT 0;
        ALTER TABLE saves ADD COLUMN packed BYTEA;
        UPDATE saves SET length = LENGTH(value);
        DELETE FROM members WHERE EXISTS (SELECT 1 FROM members o WHERE o.player = members.player AND (o.status < members.status
            OR (o.status = members.status AND (o.since > members.since OR (o.since = members.since AND o.guild < members.guild)))));
        CREATE UNIQUE INDEX members_player ON members (player);
        CREATE INDEX guilds_founded ON guilds (founded DESC, name_key);
        CREATE INDEX players_created ON players (created);
        CREATE INDEX tokens_profile ON tokens (profile);
        CREATE TABLE teams (tournament TEXT, bucket BIGINT, team BIGINT NOT NULL, players BIGINT NOT NULL, PRIMARY KEY (tournament, bucket));
        INSERT INTO teams (tournament, bucket, team, players) SELECT tournament, bucket, MAX(team), COUNT(*) FROM entries GROUP BY tournament, bucket;
        """,
        "ALTER TABLE guilds ADD COLUMN origin TEXT;",
        "ALTER TABLE members ADD COLUMN time_mark TEXT;",
        "ALTER TABLE members ADD COLUMN exp_mark TEXT;",

        // Free places in teams that players have left.
        "CREATE TABLE places (tournament TEXT, bucket BIGINT, team BIGINT, free BIGINT NOT NULL, PRIMARY KEY (tournament, bucket, team));",
    ];

    /// <summary>Whether a database has done all steps.</summary>
    public static async Task<bool> AreDone(Work work)
    {
        await work.Do(Create);
        return await Check(work) == Steps.Length;
    }

    /// <summary>Throws if a newer version has changed the tables.</summary>
    /// <returns>The number of steps that the database has done.</returns>
    public static async Task<long> Check(Work work)
    {
        long done = (await work.First("SELECT number FROM schema"))?.Long("number") ?? 0;
        Check(done);
        return done;
    }

    /// <summary>Throws if the database has done more steps than this version knows. Saves could be lost otherwise.</summary>
    public static void Check(long done)
    {
        if (done > Steps.Length)
            throw new InvalidDataException("The database belongs to a newer version of this program, which must be started in the place of this one");
    }

    /// <summary>Runs all steps that a database hasn't done yet.</summary>
    public static Task<int> Run(Work work) => Run(work, Steps);

    /// <summary>Runs those of the given steps that a database hasn't done yet. Tests pass the steps of other versions.</summary>
    internal static async Task<int> Run(Work work, string[] steps)
    {
        await work.Do(Create);
        // Wait for saves that a server with an older version is storing right now. This works because each of them first reads this table.
        await work.Hold("schema");
        Row? row = await work.First("SELECT number FROM schema");
        int done = row == null ? 0 : (int)row.Long("number");
        for (int i = done; i < steps.Length; i++)
            await work.Do(steps[i]);
        if (done < steps.Length)
        {
            // Free space in each page lets PostgreSQL change a row without changing an index.
            await work.LayOut("saves", "fillfactor = 45, toast_tuple_target = 4080");
            await work.LayOut("players", "fillfactor = 80");
        }
        if (row == null)
            await work.Do("INSERT INTO schema (number) VALUES (@number)", ("number", steps.Length));
        else if (done < steps.Length)
            await work.Do("UPDATE schema SET number = @number", ("number", steps.Length));
        return steps.Length;
    }
}
