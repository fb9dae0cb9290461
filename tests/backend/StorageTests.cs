/*
 * Checks how the service stores its data, on SQLite and PostgreSQL databases made for each test.
 * Some tests run Migrations.Steps by hand, stopping early or adding a step, and then let a World
 * or a second Database meet the resulting tables. One watches the SQL that calls cause and asks
 * the database for its query plans. The others cut commands out of operators.md, put test values
 * in place of the page's examples and run them, so the wording and order of that page are under
 * test too. A World is disposed before the folder with its SQLite file is deleted.
 */
using System;
using System.Collections.Generic;
using System.Data.Common;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Threading.Tasks;
using Microsoft.Data.Sqlite;
using Npgsql;
using Server;
using Xunit;

namespace Backend.Tests;

[Collection(Databases.Name)]
public sealed partial class StorageTests(PostgresServer postgres)
{
    /// <summary>
    /// Tables are built with the first steps only, filled by plain SQL and then handed to a World,
    /// which has to bring them up to date before the device can sign in and read its data.
    /// </summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task ADatabaseOfTheFirstVersionOpensWithAllItsData(Store store)
    {
        string folder = Directory.CreateTempSubdirectory("service-").FullName;
        // Holds a connection string on PostgreSQL but a file path on SQLite. The constructors of
        // PostgresDatabase and SqliteDatabase each take their own form.
        string place = store == Store.Postgres ? postgres.NewDatabase() : Path.Combine(folder, "service.db");
        // Without pooling, disposing the SQLite connection really closes the file, so nothing
        // holds it when the World opens it or the folder is deleted.
        await using (DbConnection connection = store == Store.Postgres ? new NpgsqlConnection(place) : new SqliteConnection($"Data Source={place};Pooling=false"))
        {
            await connection.OpenAsync();
            await using DbTransaction transaction = await connection.BeginTransactionAsync();
            Work work = new(connection, transaction, store == Store.Postgres);
            // Later steps are left out on purpose, so that they meet rows that already exist when
            // the World opens the database.
            await Migrations.Run(work, Migrations.Steps[..2]);
            await work.Do("INSERT INTO players (id, name, name_key, minutes, saved_at, created) VALUES ('ANNA', 'Anna', 'ANNA', 5, 0, 1000)");
            // The device below signs in with "her key". It becomes ANNA only if the login still
            // looks for the same hash under the same kind.
            await work.Do("INSERT INTO credentials (kind, subject, player) VALUES (1, @subject, 'ANNA')", ("subject", Keys.Hash("her key")));
            // The Polish letters and the emoji, which takes two UTF-16 units, show whether text
            // survives the change of tables unharmed.
            await work.Do("INSERT INTO saves (player, name, value) VALUES ('ANNA', 'texts', 'zażółć 🏎'), ('ANNA', 'ints', '{}')");
            // In the first version, two calls at the same time could put a player into two guilds.
            await work.Do(
                """
                INSERT INTO guilds (name_key, name, founded, leader, open, message, data, exp, boost_ends, boost_at)
                VALUES ('ONE', 'One', 2000, 'BERTA', 1, '', '{}', 0, 0, 0), ('TWO', 'Two', 2000, 'BERTA', 1, '', '{}', 0, 0, 0)
                """);
            // The two memberships differ in guild and since, 3000 for ONE and 4000 for TWO. The
            // last assertion expects guild Two, so the later one has to win.
            await work.Do(
                """
                INSERT INTO members (player, guild, status, since, data, week, exp, time, ad_at, exp_at)
                VALUES ('ANNA', 'ONE', 0, 3000, '', 0, 0, 0, 0, 0), ('ANNA', 'TWO', 0, 4000, '', 0, 0, 0, 0, 0)
                """);
            // Disposing a transaction that isn't committed rolls it back, and the World would find
            // an empty database.
            await transaction.CommitAsync();
        }
        using (World world = new(store == Store.Postgres ? new PostgresDatabase(place) : new SqliteDatabase(place)))
        {
            Device anna = new(world, "her key");
            await anna.Login();
            Assert.Equal("ANNA", anna.Player);
            // The rows went in as texts, then ints, and are expected back as ints, then texts.
            Assert.Equal("ints {} texts zażółć 🏎", await Texts(anna));
            // A save under an existing name has to replace the value: the next line still expects
            // two entries, not three.
            Assert.Equal(ResultType.None, await anna.Save("ints", """{"a":1}"""));
            Assert.Equal("""ints {"a":1} texts zażółć 🏎""", await Texts(anna));
            Assert.Equal("Two", (string)(await anna.Value("GetMyGuildData"))!["playerGuildStatus"]!["name"]!);
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Two servers share a database, and one of them is replaced by a newer version.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task OnceANewerVersionHasChangedTheTablesAnOlderOneLeavesThemAlone(Store store)
    {
        string folder = Directory.CreateTempSubdirectory("service-").FullName;
        string place = store == Store.Postgres ? postgres.NewDatabase() : Path.Combine(folder, "service.db");
        // Each call makes a separate Database on the same place, which is how two servers come to
        // share it.
        Database Open() => store == Store.Postgres ? new PostgresDatabase(place) : new SqliteDatabase(place);
        using (World world = new(Open()))
        using (Database newer = Open())
        {
            Device anna = await world.Join("Anna");
            Assert.Equal(ResultType.None, await anna.Save("texts", "hers"));
            // Saves arrive while the newer version changes the tables. Each is either stored before the change, or refused.
            Task<int>[] saves = [.. Enumerable.Range(0, 20).Select(i => Task.Run(() => anna.Refused("script", anna.Signed("UpdateUserData", New("number" + i)))))];
            // The change and the list of names share one transaction, so kept holds exactly the
            // saves that were stored before the tables changed.
            List<Row> kept = await newer.Run(async work =>
            {
                // One step more than this version knows makes the tables newer than the World's
                // own code.
                await Migrations.Run(work, [.. Migrations.Steps, "ALTER TABLE saves ADD COLUMN newer TEXT"]);
                return await work.Rows("SELECT name FROM saves ORDER BY name");
            });
            int[] codes = await Task.WhenAll(saves);
            // The one subtracted is "texts", saved before the race. If 7 of the 20 saves come
            // first, kept has 8 rows, 7 codes are 0 and the other 13 calls are refused. A save
            // that was accepted but lost, or refused but stored, would upset the count.
            Assert.Equal(kept.Count - 1, codes.Count(code => code == 0));
            // Once the tables are newer, writing, reading and signing up are each refused, not
            // just the calls that would change something.
            Assert.Equal(Refusal.Internal, await anna.Refused("script", anna.Signed("UpdateUserData", New("late"))));
            Assert.Equal(Refusal.Internal, await anna.Refused("script", anna.Signed("GetAllPlayerPrefs")));
            Assert.Equal(Refusal.Internal, await anna.Refused("login", new JsonObject { ["kind"] = 1, ["credential"] = "somebody new", ["create"] = true }));
            // Many calls have been refused by now, yet the log may hold only one entry about it,
            // and that must be a single line without a stack trace.
            Assert.Contains("newer version", Assert.Single(world.Log), StringComparison.Ordinal);
            Assert.DoesNotContain('\n', world.Log[0]);
            // A database opened only now has no earlier success to rely on and must notice the
            // newer tables in its first Run.
            using (Database again = Open())
                Assert.Contains("newer version", (await Assert.ThrowsAsync<InvalidDataException>(() => again.Run(work => work.First("SELECT 1 AS one")))).Message, StringComparison.Ordinal);

            // With the old version number the tables count as current again, and all saves are there.
            await newer.Run(work => work.Do("UPDATE schema SET number = number - 1"));
            // This is the same World that refused calls a moment ago, so the refusal must end
            // without a restart when the number fits again.
            Assert.Equal(kept.Count, (await anna.Saved())["playerPrefs"]!.AsObject().Count);
        }
        Directory.Delete(folder, recursive: true);

        static JsonObject New(string name) => new() { ["PlayerPrefsToSend"] = new JsonObject { [name] = "x" } };
    }

    /// <summary>A call that reads a whole table gets slower with every player.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task EveryCallFindsItsRowsByAnIndex(Store store)
    {
        using World world = new(store, postgres);
        // Each SQL text is explained the first time it turns up and skipped afterwards, which
        // keeps repeated calls cheap.
        HashSet<string> seen = [];
        List<string> scans = [];
        // The watcher is set before the first device joins, so the statements of signing up are
        // examined as well.
        world.Settings.Database.Watcher = async (work, sql, values) =>
        {
            if (!seen.Add(sql))
                return;
            // PostgreSQL reads small tables whole even if there is an index, unless that is forbidden.
            if (store == Store.Postgres)
                await work.Do("SET LOCAL enable_seqscan = off");
            // EXPLAIN takes one statement at a time, so a text with several is cut at its
            // semicolons. This needs SQL without semicolons inside its literals.
            foreach (string statement in sql.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            {
                List<Row> plan = await work.Rows((store == Store.Postgres ? "EXPLAIN " : "EXPLAIN QUERY PLAN ") + statement, [.. values.Where(value => statement.Contains('@' + value.Name))]);
                // SQLite puts the plan in the column detail, where "SCAN saves" counts as a scan
                // and "SEARCH saves USING INDEX" doesn't. PostgreSQL indents its lines, as in "->
                // Seq Scan on saves", which is why only the SQLite half of the pattern is tied to
                // the start of the line.
                scans.AddRange(plan.Select(row => row.Text(store == Store.Postgres ? "QUERY PLAN" : "detail")).Where(line => Scan().IsMatch(line)).Select(line => line.Trim() + "\n  " + statement));
            }
        };
        Device anna = await world.Join("Anna");
        Device berta = await world.Join("Berta");
        // Guards against a watcher that is never called: scans would stay empty then, and the test
        // would pass without having looked at anything.
        Assert.Contains(seen, sql => sql.Contains("FROM players", StringComparison.Ordinal));
        string token = (string)(await anna.Data("profile", new JsonObject { ["service"] = "social", ["name"] = "Anna", ["password"] = "a good password", ["create"] = true }))["token"]!;
        // The same call without create signs in to the existing profile, which can run other
        // statements than creating it.
        await anna.Data("profile", new JsonObject { ["service"] = "social", ["name"] = "Anna", ["password"] = "a good password" });
        await anna.Data("link", new JsonObject { ["kind"] = 3, ["credential"] = token });
        await anna.Data("account");
        await anna.Data("write", new JsonObject { ["path"] = "Users/" + anna.Player, ["text"] = """{"maxStage":1,"carId":0,"decalId":0,"friendList":["X"]}""" });
        await anna.Data("read", new JsonObject { ["path"] = "Users/" + anna.Player });
        await anna.Data("friends");
        await anna.Data("invitation");
        await anna.Save("a", "b");
        await anna.Saved();

        // One object serves all the scripts below. IsOpen is false so that Berta's JoinGuild
        // leaves a request, and PlayerID names her as the one to accept and later to remove.
        JsonObject all = new()
        {
            ["TournamentID"] = "first", ["RangeValue"] = 0.0, ["Value"] = 7, ["GuildName"] = "Redline 2", ["IsOpen"] = false, ["PlayerID"] = berta.Player, ["IsAccepted"] = true,
            ["StartIndex"] = 0, ["Count"] = 100, ["ChatName"] = "Redline 2", ["Chats"] = new JsonArray("Redline 2"), ["Message"] = "Hi", ["Time"] = 3600.0, ["IsAd"] = false,
            ["PlayFabId"] = berta.Player, ["Keys"] = new JsonArray("a"),
        };
        // The script is part of both tuples so that a failure tells which one it was.
        foreach (string script in (string[])["GetAllTournamentsConfiguration", "JoinTournament", "SubmitTournamentValue", "GetTournament", "CreateGuild"])
            Assert.Equal((script, ResultType.None), (script, await anna.Result(script, all)));
        // Has to come between the two loops: the guild must exist by now, and AcceptRequest needs
        // a request to accept.
        Assert.Equal(ResultType.None, await berta.Result("JoinGuild", all));
        // The order matters here, too. RemovePlayer comes last because it takes away the member
        // whom AcceptRequest let in.
        foreach (string script in (string[])["AcceptRequest", "UpdateExp", "AddGuildTime", "SendMessageAndRefresh", "GetMessages", "GetLatestGuilds", "GetGuildShortdData", "GetAllGuildData", "SetMessage", "RemovePlayer"])
            Assert.Equal((script, ResultType.None), (script, await anna.Result(script, all)));
        // "line" occurs in the middle of "Redline 2", so this looks for a guild by a part of its
        // name. The results of this call and the next aren't checked, as only their SQL counts.
        all["GuildName"] = "line";
        await anna.Script("GetGuildShortdData", all);
        await anna.Script("OverrideFacebook", all);
        world.Clock.Move(TimeSpan.FromHours(24));
        Assert.Equal(ResultType.None, await anna.Result("CollectReward", all));
        all["TournamentID"] = "world-15";
        // The clock is set to the moment at which this tournament opens, so that it can be joined.
        world.Clock.Set(DateTimeOffset.FromUnixTimeMilliseconds(new Schedule(1.0).Find("world-15")!.Opens));
        foreach (string script in (string[])["JoinTournament", "GetTournament", "RemoveFromTournament"])
            Assert.Equal((script, ResultType.None), (script, await anna.Result(script, all)));
        // On failure the message shows each scan with its statement below it.
        Assert.True(scans.Count == 0, string.Join('\n', scans));
    }

    /// <summary>
    /// Spreads Anna's id over many tables first, then runs the page's SQL and checks that the
    /// guild's members outlive the renaming and that nothing of her id outlives the deletion.
    /// </summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task TheSqlOnTheOperatorsPageRenamesAGuildAndDeletesAPlayer(Store store)
    {
        string folder = Directory.CreateTempSubdirectory("service-").FullName;
        string file = Path.Combine(folder, "service.db");
        // The tests pick blocks by position: 0 renames a guild, 1 renames a driver, 2 sets a
        // password, 3 looks players up and 4 deletes one. Moving a block on the page means
        // changing these numbers.
        string[] sql = Sql();
        string player;
        using (World world = new(store == Store.Postgres ? new PostgresDatabase(postgres.NewDatabase()) : new SqliteDatabase(file)))
        {
            Device anna = await world.Join("Anna");
            Device berta = await world.Join("Berta");
            player = anna.Player;
            JsonObject guild = new() { ["GuildName"] = "Old Name", ["IsOpen"] = true, ["ChatName"] = "Old Name", ["Message"] = "Hi", ["TournamentID"] = "first", ["RangeValue"] = 0.0 };
            foreach (string script in (string[])["CreateGuild", "SendMessage", "JoinTournament"])
                Assert.Equal(ResultType.None, await anna.Result(script, guild));
            Assert.Equal(ResultType.None, await berta.Result("JoinGuild", guild));
            await anna.Save("texts", "hers");
            // Anna signs in with the name by which others know Berta. Berta uses it, too, but for the other kind of account.
            string token = (string)(await anna.Data("profile", new JsonObject { ["service"] = "social", ["name"] = "Berta", ["password"] = "a good password", ["create"] = true }))["token"]!;
            await anna.Data("link", new JsonObject { ["kind"] = 3, ["credential"] = token });
            string other = (string)(await berta.Data("profile", new JsonObject { ["service"] = "games", ["name"] = "Berta", ["password"] = "a good password", ["create"] = true }))["token"]!;
            await berta.Data("link", new JsonObject { ["kind"] = 5, ["credential"] = other });
            await anna.Data("invitation");
            // Anna's record keeps the question marks. In Berta's, each becomes Anna's id, as
            // referer and as friend, so the deletion also has to reach into the data of another
            // player.
            const string Record = """{"userName":"","refererId":"?","maxStage":1,"carId":0,"decalId":0,"friendList":["?"]}""";
            await anna.Data("write", new JsonObject { ["path"] = "Users/" + player, ["text"] = Record });
            await anna.Data("write", new JsonObject { ["path"] = "Devices/device1", ["text"] = "{}" });
            await berta.Data("write", new JsonObject { ["path"] = "Users/" + berta.Player, ["text"] = Record.Replace("?", player) });
            world.Clock.Move(TimeSpan.FromDays(2));
            string before = Drivers(await berta.Value("GetMyGuildData"));

            // The block runs unchanged, so "Old Name" above has to be the guild name that the page
            // uses as its example.
            await world.Settings.Database.Run(work => work.Do(sql[0]));
            JsonNode mine = (await berta.Value("GetMyGuildData"))!;
            Assert.Equal(("New Name", before), ((string)mine["playerGuildStatus"]!["name"]!, Drivers(mine)));
            // Block 3 holds two queries. The first finds a player by the name in the game, the
            // second finds the profiles that sign in under a name.
            string[] ways = sql[3].Split(';');
            Row seen = (await world.Settings.Database.Run(work => work.First(ways[0])))!;
            List<Row> signedIn = await world.Settings.Database.Run(work => work.Rows(ways[1].Replace("ANNA", "BERTA")));
            Assert.Equal(player, seen.Text("id"));
            // Both accounts are called Berta, so the second query must return two rows and tell by
            // the service that the social one belongs to Anna.
            Assert.Equal(["games " + berta.Player, "social " + player], signedIn.Select(row => row.Text("service") + " " + row.Text("player")).Order());
            // Replace minds the case: the placeholder PLAYER is filled in, while names in small
            // letters such as player stay as they are.
            await world.Settings.Database.Run(work => work.Do(sql[4].Replace("PLAYER", player)));
            Assert.Equal(Refusal.NotSignedIn, await anna.Refused("account"));
            Assert.DoesNotContain(player, (await berta.Value("GetMyGuildData"))!.ToJsonString(), StringComparison.Ordinal);
        }
        // Only SQLite keeps everything in one file that can be searched as bytes.
        if (store == Store.Sqlite)
        {
            await using (SqliteConnection connection = new($"Data Source={file};Pooling=false"))
            {
                await connection.OpenAsync();
                // Deleted rows can linger in free pages of the file. VACUUM rewrites it without
                // them, so whatever is found afterwards is still stored in some table or index.
                await using SqliteCommand vacuum = new("VACUUM", connection);
                await vacuum.ExecuteNonQueryAsync();
            }
            // Searching the raw bytes covers the tables without naming them, including ones that
            // are added later.
            Assert.True((await File.ReadAllBytesAsync(file)).AsSpan().IndexOf(Encoding.ASCII.GetBytes(player)) < 0);
        }
        Directory.Delete(folder, recursive: true);

        static string Drivers(JsonNode? mine) => string.Join(' ', mine!["guildData"]!["playerList"]!.AsArray().Select(row => (string)row!["name"]!));
    }

    /// <summary>The name has letters whose capitals aren't what a person would write.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task TheSqlOnTheOperatorsPageRenamesADriverAndDeletesTheirLines(Store store)
    {
        const string Rude = "Fieser Spaß ı Νίκος";
        using World world = new(store, postgres);
        Device anna = await world.Join(Rude);
        Device berta = await world.Join("Berta");
        JsonObject guild = new() { ["GuildName"] = "Redline 2", ["IsOpen"] = true, ["ChatName"] = "Redline 2", ["Chats"] = new JsonArray("Redline 2"), ["Message"] = "Rude words" };
        Assert.Equal(ResultType.None, await berta.Result("CreateGuild", guild));
        Assert.Equal(ResultType.None, await anna.Result("JoinGuild", guild));
        Assert.Equal(ResultType.None, await anna.Result("SendMessage", guild));
        // Shows that the words can be seen at all, or their absence later would prove nothing.
        Assert.Contains("Rude words", await Seen(), StringComparison.Ordinal);
        await world.Settings.Database.Run(async work =>
        {
            // The key is asked from the database, as the page tells an operator to do, because it
            // can't be guessed reliably for such a name. "Weiß" is the example in the page's
            // query.
            string key = (await work.First(Inline("SELECT name_key FROM players").Replace("Weiß", Rude)))!.Text("name_key");
            await work.Do(Sql()[1].Replace("OLD DRIVER", key));
        });
        string seen = await Seen();
        Assert.Contains("New Driver", seen, StringComparison.Ordinal);
        Assert.DoesNotContain("Rude words", seen, StringComparison.Ordinal);
        Assert.DoesNotContain(Rude, seen, StringComparison.Ordinal);
        // Other capitals, same name: the refusal shows that the block changed the key along with
        // the visible name.
        Assert.Equal(Refusal.NameNotAvailable, await berta.Refused("rename", new JsonObject { ["name"] = "new driver" }));

        // Berta posts the same words again, as a message and as the guild's own text, to give the
        // two inline statements something to remove.
        Assert.Equal(ResultType.None, await berta.Result("SendMessage", guild));
        Assert.Equal(ResultType.None, await berta.Result("SetMessage", guild));
        await world.Settings.Database.Run(work => work.Do(Inline("DELETE FROM messages")));
        await world.Settings.Database.Run(work => work.Do(Inline("UPDATE guilds SET message").Replace("OLD NAME", "REDLINE 2")));
        Assert.DoesNotContain("Rude words", await Seen(), StringComparison.Ordinal);

        // Joins the guild's data and its messages into one text to search. With the default
        // options, ß would be written as an escape, and the check that the name is gone would pass
        // even if it were there.
        async Task<string> Seen() => (await berta.Value("GetMyGuildData"))!.ToJsonString(Service.Writing) + (await berta.Value("GetMessages", guild))!.ToJsonString(Service.Writing);
    }

    /// <summary>Anna has tried so many passwords that the right one would be refused, too.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task TheSqlOnTheOperatorsPageGivesAPlayerANewPassword(Store store)
    {
        using World world = new(store, postgres);
        Device helper = await world.Join();
        // This is the only place where "a new password" is set, so block 2 has to copy it from the
        // helper's profile.
        await SignIn(helper, "games", "Helper", "a new password", create: true);
        foreach ((string service, int kind) in new[] { ("games", 5), ("social", 3) })
        {
            Device anna = await world.Join();
            string token = await SignIn(anna, service, "Anna", "a forgotten password", create: true);
            await anna.Data("link", new JsonObject { ["kind"] = kind, ["credential"] = token });
            Device later = await world.Join();
            for (int i = 0; i < 11; i++)
                await later.Refused("profile", Profile(service, "Anna", "password " + i));
            string sql = Sql()[2];
            // The first 'games' in the block belongs to the helper and must stay. From the second
            // on, the service is the player's own, so for "social" only those are replaced.
            int second = sql.IndexOf("'games'", sql.IndexOf("'games'", StringComparison.Ordinal) + 1, StringComparison.Ordinal);
            await world.Settings.Database.Run(work => work.Do(sql[..second] + sql[second..].Replace("games", service)));
            // The device that failed 11 times signs in at once, so the block must also lift the
            // refusal that those attempts brought about.
            await later.Login(kind, await SignIn(later, service, "Anna", "a new password"));
            // The same player as before means that only the password was replaced, not the
            // account.
            Assert.Equal(anna.Player, later.Player);
            Assert.Equal(Refusal.WrongCredential, await later.Refused("profile", Profile(service, "Anna", "a forgotten password")));
        }

        static JsonObject Profile(string service, string name, string password) => new() { ["service"] = service, ["name"] = name, ["password"] = password };

        static async Task<string> SignIn(Device device, string service, string name, string password, bool create = false)
        {
            JsonObject profile = Profile(service, name, password);
            profile["create"] = create;
            return (string)(await device.Data("profile", profile))["token"]!;
        }
    }

    /// <summary>An operator goes back to the first version and its backup, and updates again later.</summary>
    [Theory, OnPostgres]
    public async Task TheCommandsOnTheOperatorsPageRestoreABackupOfAnOlderVersion(Store store)
    {
        string folder = Directory.CreateTempSubdirectory("backup-").FullName;
        // Unpooled connections leave no idle sessions on the server, which could block commands
        // that drop or recreate the database.
        NpgsqlConnectionStringBuilder place = new(postgres.NewDatabase()) { Pooling = false };
        await using (NpgsqlDataSource source = NpgsqlDataSource.Create(place))
        {
            // PostgreSQL refuses CREATE DATABASE inside a transaction, so each statement is a
            // command of its own.
            foreach (string sql in (string[])["CREATE ROLE lane LOGIN", "CREATE DATABASE lane OWNER lane"])
                await source.CreateCommand(sql).ExecuteNonQueryAsync();
        }
        (place.Username, place.Database) = ("lane", "lane");
        await using (NpgsqlConnection connection = new(place.ToString()))
        {
            await connection.OpenAsync();
            await using DbTransaction transaction = await connection.BeginTransactionAsync();
            Work work = new(connection, transaction, store == Store.Postgres);
            await Migrations.Run(work, Migrations.Steps[..2]);
            await work.Do("INSERT INTO players (id, minutes, saved_at, created) VALUES ('ANNA', 0, 0, 0)");
            await transaction.CommitAsync();
        }
        // Single fails if the page has no line with pg_dump or more than one.
        string backUp = Page.Split('\n').Single(line => line.Contains("pg_dump", StringComparison.Ordinal));
        // Every line that begins with one of these commands is run, in the page's order, so an
        // unrelated psql line on the page would be run here as well.
        string restore = string.Join('\n', Page.Split('\n').Where(line => line.StartsWith("psql ", StringComparison.Ordinal) || line.StartsWith("pg_restore ", StringComparison.Ordinal)));

        // The first backup holds ANNA in old tables, the second ANNA and BERTA in current ones.
        // Restoring the first must make BERTA vanish, and restoring the second must bring her
        // back.
        Shell(backUp);
        Assert.Equal("ANNA BERTA", await Update("INSERT INTO players (id, minutes, saved_at, created) VALUES ('BERTA', 0, 0, 0)"));
        Shell(backUp.Replace("backup.dump", "later.dump"));
        Shell(restore);
        Assert.Equal("ANNA", await Update());
        Shell(restore.Replace("backup.dump", "later.dump"));
        Assert.Equal("ANNA BERTA", await Update());
        Directory.Delete(folder, recursive: true);

        // Runs in the folder, so the dump files land there and a later call finds them. Output
        // goes to the file log, and the players listed by Update show whether the commands worked.
        void Shell(string commands)
        {
            string script = Path.Combine(folder, "script");
            File.WriteAllText(script, "exec > log 2>&1\n" + commands.Replace("--host=localhost", "--host=" + place.Host));
            using Process process = Process.Start(new ProcessStartInfo("sh", [script]) { WorkingDirectory = folder })!;
            process.WaitForExit();
        }

        // Opens a new database object each time, so the tables just restored are checked and
        // brought up to date afresh. The default statement changes nothing.
        async Task<string> Update(string sql = "SELECT 1")
        {
            using PostgresDatabase database = new(place.ToString());
            return string.Join(' ', await database.Run(async work =>
            {
                await work.Do(sql);
                return (await work.Rows("SELECT id FROM players ORDER BY id")).Select(row => row.Text("id"));
            }));
        }
    }

    /// <summary>
    /// Read from the directory of the test program, so the build has to copy operators.md there.
    /// </summary>
    private static string Page => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "operators.md"));

    /// <summary>The blocks of SQL on the operators' page. The database begins and ends the transaction itself.</summary>
    private static string[] Sql() =>
        [.. Page.Split("```sql\n").Skip(1).Select(text => text[..text.IndexOf("```", StringComparison.Ordinal)].Replace("BEGIN;", "").Replace("COMMIT;", ""))];

    /// <summary>The statement within a sentence of the operators' page that begins like this.</summary>
    private static string Inline(string begin) => begin + Page.Split('`' + begin)[1].Split('`')[0];

    /// <summary>
    /// Writes the saves as "name value" pairs in the order of the answer, so a test can compare
    /// names, values and order at once.
    /// </summary>
    private static async Task<string> Texts(Device device) => string.Join(' ', (await device.Saved())["playerPrefs"]!.AsObject().Select(entry => entry.Key + " " + (string)entry.Value!));

    /// <summary>Finds full scans in a query plan. Two indexes may be scanned, because their queries have a LIMIT.</summary>
    [GeneratedRegex("^SCAN (?!CONSTANT|schema|newest|guilds USING COVERING INDEX guilds_founded|players USING COVERING INDEX players_created|\\d|\\()|Seq Scan on (?!schema)")]
    private static partial Regex Scan();
}
