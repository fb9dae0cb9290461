/*
 * Starts servers on a free local port, calls them over HTTP and compares status codes, messages
 * and files on the disk. Start hands the settings to Program.Start as command-line arguments and
 * collects its messages in complaints; it gives null if the server couldn't start. Send makes one
 * call from a pretended address by setting X-Forwarded-For, which lets a single machine play many
 * players. Some tests go without HTTP and use a database object or a World directly, where they
 * can damage files, drop a table or move the clock.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Npgsql;
using Server;
using Xunit;

namespace Backend.Tests;

/// <summary>The server program: its settings, its limits for callers, and what it does when the database is busy, full or damaged.</summary>
[Collection(Databases.Name)]
public sealed class ServerTests(PostgresServer postgres) : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of this class for every test case, so each case has its own
    /// folder and the name "service.db" can be used again and again.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("server-").FullName;
    /// <summary>
    /// Filled by the callback that Start passes on. All servers of one test case share it.
    /// </summary>
    private readonly List<string> complaints = [];

    /// <summary>
    /// Runs after the test method, whose own using declarations have already disposed of its
    /// servers and databases.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory, OnSqlite, OnPostgres]
    public async Task CallsAreCountedByAddressWhateverTheirPathAndSession(Store store)
    {
        await using WebApplication server = (await Start(store == Store.Postgres ? postgres.NewDatabase() : Path.Combine(folder, "service.db")))!;
        using HttpClient client = new() { BaseAddress = new Uri(server.Urls.First()) };
        // Numbers the calls, so that each has its own player and its own invented session. The
        // calls are begun one after another on one thread and just their answers are awaited
        // together, so the increment needs no lock.
        int number = 0;
        async Task<HttpStatusCode[]> Ask(int times, string path, string body, string address, string? session = null) =>
            [.. (await Task.WhenAll(Enumerable.Range(0, times).Select(_ => Send(client, path, body.Replace("?", "player " + ++number), address, session ?? "made up " + number)))).Select(answer => answer.Code)];
        const string Login = """{"kind":1,"credential":"?","create":true}""";
        // A slash at the end and an encoded letter (%69 is "i") lead to the same login. The 30
        // calls therefore share one limit, and 20 pass.
        HttpStatusCode[] logins = [.. await Ask(15, "v1/login/", Login, "192.0.2.1"), .. await Ask(15, "v1/log%69n", Login, "192.0.2.1")];
        Assert.Equal((20, 10), (logins.Count(code => code == HttpStatusCode.OK), logins.Count(code => code == HttpStatusCode.TooManyRequests)));
        // A household has many IPv6 addresses, so all with the same first 56 bits count as one.
        HttpStatusCode[] house = [.. await Ask(15, "v1/login", Login, "2001:db8::1"), .. await Ask(15, "v1/login", Login, "2001:db8:0:ff::2:2")];
        // 2001:db8:0:ff is the same household as 2001:db8::1: of its fourth group, 00ff, just the
        // first byte, 00, belongs to the first 56 bits. The 30 calls share one limit again.
        Assert.Equal(20, house.Count(code => code == HttpStatusCode.OK));
        // Here the fourth group is 0100. Its first byte differs, so this is another household with
        // an unused limit.
        Assert.Equal([HttpStatusCode.OK], await Ask(1, "v1/login", Login, "2001:db8:0:100::1"));
        // Calls other than logins have a higher limit, 120 instead of 20. A new invented session
        // with every call doesn't help the caller.
        Assert.Equal(120, (await Ask(130, "v1/time", "{}", "192.0.2.2")).Count(code => code == HttpStatusCode.OK));

        // The first call with a session counts towards the limit of the address. After that, the session has its own limit.
        using HttpResponseMessage login = await client.PostAsync("v1/login", new StringContent(Login));
        // This login carries no X-Forwarded-For, so it uses up nothing of the limits of the
        // addresses in this test.
        string session = (string)JsonNode.Parse(await login.Content.ReadAsStringAsync())!["data"]!["session"]!;
        Assert.Equal([HttpStatusCode.OK], await Ask(1, "v1/account", "{}", "192.0.2.3", session));
        // The address is the exhausted one from above, yet 120 calls pass, because the session is
        // known by now and counted by itself.
        Assert.Equal(120, (await Ask(130, "v1/account", "{}", "192.0.2.2", session)).Count(code => code == HttpStatusCode.OK));
        Assert.Equal("ok", await client.GetStringAsync("health"));
    }

    /// <summary>A household can try passwords from hundreds of IPv6 networks. The account's owner must still be able to sign in.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task GuessesFromManyNetworksOfAHouseholdDoNotLockTheOwnerOut(Store store)
    {
        await using WebApplication server = (await Start(store == Store.Postgres ? postgres.NewDatabase() : Path.Combine(folder, "service.db")))!;
        using HttpClient client = new() { BaseAddress = new Uri(server.Urls.First()) };
        const string Name = """{"kind":8,"credential":{"userName":"Anna","password":"?"}}""";
        // The owner links the name and later signs in again from this same address.
        string owner = await Enter("192.0.2.1");
        Assert.Equal(HttpStatusCode.OK, (await Send(client, "v1/link", Name.Replace("?", "a good password"), "192.0.2.1", owner)).Code);
        string[] strangers = [.. await Task.WhenAll(Enumerable.Range(10, 20).Select(i => Enter("192.0.2." + i)))];

        (HttpStatusCode Code, string Text)[] guesses =
            await Task.WhenAll(Enumerable.Range(0, 250).Select(i => Send(client, "v1/login", Name.Replace("?", "password" + i), $"2001:db8:0:{i:x}::1", "")));
        // The fourth group runs from 0 to f9, so the 250 networks lie within the same first 56
        // bits. Ten guesses get as far as the password check, fewer than the 20 logins that an
        // address may make, and the other 240 are turned away.
        Assert.Equal((10, 240), (guesses.Count(guess => guess.Text.Contains("WrongCredential", StringComparison.Ordinal)), guesses.Count(guess => guess.Code == HttpStatusCode.TooManyRequests)));
        // Changing a password takes the server as long as checking one, so it is limited, too.
        (HttpStatusCode Code, string Text)[] links =
            await Task.WhenAll(Enumerable.Range(0, 200).Select(i => Send(client, "v1/link", Name.Replace("Anna", "Stranger" + (i % 20)).Replace("?", "password" + i), "2001:db8:1::1", strangers[i % 20])));
        // Each of the 20 sessions makes ten calls, well below the 120 that a session may make.
        // That at most 20 of the 200 succeed therefore needs a limit of its own for setting
        // passwords.
        Assert.InRange(links.Count(link => link.Code == HttpStatusCode.OK), 1, 20);
        // The guesses were aimed at this very name, but the right password from the owner's
        // address must still work.
        Assert.Equal(HttpStatusCode.OK, (await Send(client, "v1/login", Name.Replace("?", "a good password"), "192.0.2.1", "")).Code);

        // Registers an account that has the address as its credential and returns its session. In
        // a raw string with two dollar signs, single braces are text and double braces insert a
        // value.
        async Task<string> Enter(string address) => (string)JsonNode.Parse(
            (await Send(client, "v1/login", $$"""{"kind":1,"credential":"{{address}}","create":true}""", address, "")).Text)!["data"]!["session"]!;
    }

    /// <summary>In X-Forwarded-For, the last address that isn't a known proxy's is the player's. Addresses before it may be forged.</summary>
    [Theory]
    [InlineData("", "192.0.2.?", 30)]
    [InlineData("", "192.0.2.?, 203.0.113.7", 20)]
    [InlineData("203.0.113.7", "192.0.2.?, 203.0.113.7", 30)]
    [InlineData("203.0.113.0/24, 2001:db8::/32", "192.0.2.?, 203.0.113.7, 2001:db8::1, 203.0.113.8", 30)]
    [InlineData("203.0.113.0/24", "192.0.2.?, 198.51.100.1, 203.0.113.7", 20)]
    [InlineData("203.0.113.0/24", "192.0.2.?, nonsense, 203.0.113.7", 20)]
    public async Task APlayersAddressIsFoundBehindAnyNumberOfKnownProxies(string proxies, string forwarded, int logins)
    {
        // The 30 logins differ in the number that replaces the question mark. If the server finds
        // that address, they are 30 players and all pass; if it stops at an address that they have
        // in common, they share one limit and 20 pass.
        await using WebApplication server = (await Start(Path.Combine(folder, "service.db"), "--Proxies", proxies))!;
        using HttpClient client = new() { BaseAddress = new Uri(server.Urls.First()) };
        (HttpStatusCode Code, string Text)[] answers = await Task.WhenAll(Enumerable.Range(0, 30).Select(i =>
            Send(client, "v1/login", $$"""{"kind":1,"credential":"{{i}}","create":true}""", forwarded.Replace("?", i.ToString(CultureInfo.InvariantCulture)), "")));
        Assert.Equal(logins, answers.Count(answer => answer.Code == HttpStatusCode.OK));
    }

    [Theory]
    [InlineData("Proxies", "nginx", "Proxies are addresses")]
    [InlineData("Proxies", "10.1", "Proxies are addresses")]
    [InlineData("Http_Ports", "5080;abc", "Http_Ports are ports")]
    [InlineData("Urls", "http://localhost:5080x", "Urls are addresses")]
    [InlineData("Urls", "http://127.0.0.1.5080", "Urls are addresses")]
    [InlineData("Urls", "localhost:5080", "Urls are addresses")]
    [InlineData("Kestrel:Endpoints:Http:Url", "http://[::1]:abc", "Kestrel:Endpoints:Http are addresses")]
    [InlineData("PASSING_LANE_HURRY", "0", "PASSING_LANE_HURRY is a number from 1")]
    [InlineData("PASSING_LANE_HURRY", "NaN", "PASSING_LANE_HURRY is a number from 1")]
    [InlineData("PASSING_LANE_SECRET", "short", "Set PASSING_LANE_SECRET to 24")]
    [InlineData("Database", "Host=localhost;Nonsense=1", "The database can't be used")]
    [InlineData("Urls", "http://127.0.0.1:99999", "The server can't listen")]
    [InlineData("Urls", "TAKEN", "The server can't listen: Failed to bind to address")]
    public async Task AServerThatCantStartSaysWhyInOneSentence(string setting, string value, string sentence)
    {
        // Occupies a port for the case TAKEN. It listens on port 0, so its real address is known
        // just after it has started.
        await using WebApplication other = (await Start(Path.Combine(folder, "other.db")))!;
        // The tested setting comes after those that Start gives itself, so a second "--Urls" or
        // "--Database" replaces the first.
        Assert.Null(await Start(Path.Combine(folder, "service.db"), "--" + setting, value == "TAKEN" ? other.Urls.First() : value));
        // Both servers report to the same list. Single thus also proves that the first one started
        // without a complaint.
        Assert.StartsWith(sentence, Assert.Single(complaints));
    }

    /// <summary>The health check fails while the server can't store saves, and succeeds again afterwards.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task TheHealthCheckFailsWhileTheServerCannotStoreSaves(Store store)
    {
        string place = store == Store.Postgres ? postgres.NewDatabase() : Path.Combine(folder, "service.db");
        await using WebApplication server = (await Start(place))!;
        using HttpClient client = new() { BaseAddress = new Uri(server.Urls.First()) };
        Assert.Equal("ok", await client.GetStringAsync("health"));

        // A second database object on the same data plays another server that gets in the way.
        using (Database other = store == Store.Postgres ? new PostgresDatabase(place) : new SqliteDatabase(place))
        {
            // The two signals fix the order: the checks begin when the lock is held, and the lock
            // is held until all the checks have answered.
            TaskCompletionSource begun = new();
            TaskCompletionSource end = new();
            Task busy = Task.Run(() => other.Run(async work =>
            {
                // The lock lasts as long as this piece of work, which is why the work then waits
                // for the second signal instead of returning.
                await work.Hold("schema");
                begun.SetResult();
                await end.Task;
            }));
            await begun.Task;
            // Fifty checks at once must all get the answer 503 while the lock is held, instead of
            // waiting for its release.
            HttpStatusCode[] codes = await Task.WhenAll(Enumerable.Range(0, 50).Select(async _ => (await client.GetAsync("health")).StatusCode));
            Assert.All(codes, code => Assert.Equal(HttpStatusCode.ServiceUnavailable, code));
            // The work has to end before the block does, because the block disposes of the
            // database object that runs it.
            end.SetResult();
            await busy;
        }
        // The recovery needn't be immediate, so the check is repeated until it succeeds.
        while ((await client.GetAsync("health")).StatusCode != HttpStatusCode.OK)
            await Task.Delay(50);

        // The rest relies on /dev/full, a device of Linux that fails every write as a full disk
        // does.
        if (!OperatingSystem.IsLinux())
            return;
        // A server that starts while the disk is full fails its health check, too, and recovers by itself.
        await Fill();
        // Unlike the refused settings, a full disk must not keep the server from starting, so
        // Start has to return one here.
        await using WebApplication late = (await Start(place))!;
        using HttpClient another = new() { BaseAddress = new Uri(late.Urls.First()) };
        foreach (HttpClient watcher in (HttpClient[])[client, another])
        {
            // Needed again before every check, since with SQLite the effect is gone after one.
            await Fill();
            Assert.Equal(HttpStatusCode.ServiceUnavailable, (await watcher.GetAsync("health")).StatusCode);
        }
        // With SQLite there is nothing to undo. The setting of PostgreSQL applies to the whole
        // server, so it would otherwise last beyond this test.
        if (store == Store.Postgres)
            await Set("RESET temp_file_limit");
        foreach (HttpClient watcher in (HttpClient[])[client, another])
            Assert.Equal("ok", await watcher.GetStringAsync("health"));

        // Makes the disk seem full: with SQLite for one health check, with PostgreSQL until the setting is reset.
        async Task Fill()
        {
            // An existing link is left alone, because creating it a second time would throw.
            if (store == Store.Postgres)
                await Set("SET temp_file_limit = 0");
            else if (!Path.Exists(place + "-room"))
                File.CreateSymbolicLink(place + "-room", "/dev/full");
        }

        async Task Set(string what)
        {
            await using NpgsqlConnection connection = new(place);
            await connection.OpenAsync();
            // These are separate commands because ALTER SYSTEM can't run within a transaction,
            // which several statements in one command would form. The change takes effect with the
            // reload, and the pause gives running connections time to notice it.
            foreach (string sql in (string[])["ALTER SYSTEM " + what, "SELECT pg_reload_conf()", "SELECT pg_sleep(0.2)"])
            {
                await using NpgsqlCommand command = new(sql, connection);
                await command.ExecuteNonQueryAsync();
            }
        }
    }

    [Fact]
    public async Task AServerRefusesADamagedDatabaseAndLeavesItAsItIs()
    {
        string path = Path.Combine(folder, "service.db");
        await File.WriteAllTextAsync(path, NoDatabase);
        Assert.Null(await Start(path));
        Assert.StartsWith("The database can't be used", Assert.Single(complaints));
        Assert.Equal(NoDatabase, await File.ReadAllTextAsync(path));
        // The server must not leave a copy or a new database beside the damaged file either.
        Assert.Single(Directory.GetFiles(folder));

        // A database that opens, but has damaged pages.
        string other = Path.Combine(folder, "other.db");
        // With isDurable: true, a damaged file is refused. The next test leaves this out and gets
        // a new database instead.
        using (SqliteDatabase database = new(other, isDurable: true))
            await database.Run(work => work.Do("INSERT INTO devices (device, player) VALUES ('a', 'b')"));
        byte[] bytes = await File.ReadAllBytesAsync(other);
        // 4096 is the default size of a page in SQLite. The first page, with the file's header,
        // stays intact, so the damage shows when a later page is read.
        bytes.AsSpan(4096).Fill(0xAB);
        await File.WriteAllBytesAsync(other, bytes);
        using SqliteDatabase again = new(other, isDurable: true);
        // The first query runs into the damaged page itself, and its kind of exception doesn't
        // matter here.
        await Assert.ThrowsAnyAsync<Exception>(() => again.Run(work => work.First("SELECT player FROM devices")));
        // This query reads no table and would succeed by itself. It is refused because the same
        // object has met the damage before.
        Exception refused = await Assert.ThrowsAsync<InvalidDataException>(() => again.Run(work => work.First("SELECT 1 AS one")));
        Assert.Contains("backup", refused.Message, StringComparison.Ordinal);
        // Neither opening the file nor the two failed queries may have changed a byte of it.
        Assert.Equal(bytes, await File.ReadAllBytesAsync(other));
    }

    [Fact]
    public async Task TheGamesOwnServiceBeginsANewDatabaseAndKeepsEachDamagedOne()
    {
        string path = Path.Combine(folder, "service.db");
        List<string> log = [];
        // The second round damages the file again, with a different text, to show that the copy
        // kept from the first isn't overwritten.
        for (int i = 0; i < 2; i++)
        {
            await File.WriteAllTextAsync(path, NoDatabase + i);
            using SqliteDatabase database = new(path, log: log.Add);
            // The query works at once, because a new database with its tables has taken the place
            // of the damaged file.
            Assert.NotNull(await database.Run(work => work.First("SELECT COUNT(*) AS players FROM players")));
        }
        // One line is logged for each damaged file.
        Assert.Equal(2, log.Count);
        Assert.Equal([NoDatabase + 0, NoDatabase + 1], [await File.ReadAllTextAsync(path + ".damaged"), await File.ReadAllTextAsync(path + ".damaged2")]);
        using SqliteDatabase again = new(path);
        // What the last round left behind is a usable database that can be opened again.
        Assert.NotNull(await again.Run(work => work.First("SELECT number FROM schema")));
    }

    /// <summary>The whole program runs here, because its log goes to the console.</summary>
    [Fact]
    public async Task TheFirstLineOfTheLogSaysWhenTheServerStartedAndWhereItsDataAre()
    {
        string place = Path.Combine(folder, "service.db");
        // Runs the server's assembly in a process of its own. Port 0 lets the system choose a free
        // port, so the test can't collide with another server.
        ProcessStartInfo start = new("dotnet", [typeof(Program).Assembly.Location, "--Urls", "http://127.0.0.1:0", "--Database", place]) { RedirectStandardOutput = true };
        start.Environment["PASSING_LANE_SECRET"] = World.Secret;
        // The time is the same in every time zone.
        start.Environment["TZ"] = "Asia/Tokyo";
        // Otherwise the process leaves files for debuggers when it is killed.
        start.Environment["DOTNET_EnableDiagnostics"] = "0";
        using Process server = Process.Start(start)!;
        // Taken from the system as the value to compare with. With the time zone set to Tokyo, a
        // log in local time would be nine hours off and miss the tolerance of one minute.
        DateTime started = server.StartTime.ToUniversalTime();
        // Split at the first space alone: the time comes before it, and a path with spaces stays
        // whole in the second part.
        string[] first = (await server.StandardOutput.ReadLineAsync())!.Split(' ', 2);
        server.Kill();
        await server.WaitForExitAsync();
        Assert.Equal(started, DateTime.ParseExact(first[0], "yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal), TimeSpan.FromMinutes(1));
        Assert.EndsWith("The database is " + place, first[1], StringComparison.Ordinal);
    }

    /// <summary>Otherwise a stranger could fill the disk with the log.</summary>
    [Fact]
    public async Task ACallThatIsCutInTheMiddleIsNotLogged()
    {
        await using WebApplication server = (await Start(Path.Combine(folder, "service.db")))!;
        using Warnings log = new();
        // Added after the start, so warnings from the start itself don't count.
        server.Services.GetRequiredService<ILoggerFactory>().AddProvider(log);
        for (int i = 0; i < 50; i++)
        {
            using Socket caller = new(SocketType.Stream, ProtocolType.Tcp) { LingerState = new LingerOption(enable: true, seconds: 0) };
            // With a linger time of zero, closing the socket resets the connection instead of
            // ending it in the normal way. This is the cut in the middle of the call.
            await caller.ConnectAsync(IPAddress.Loopback, new Uri(server.Urls.First()).Port);
            // The header announces nine bytes that are never sent. Because of "Expect:
            // 100-continue", the server has to answer before the text, which tells the test that
            // the call is being handled.
            await caller.SendAsync("POST /v1/time HTTP/1.1\r\nHost: localhost\r\nContent-Length: 9\r\nExpect: 100-continue\r\n\r\n"u8.ToArray());
            // The server answers as soon as it waits for the text, which never comes.
            Assert.NotEqual(0, await caller.ReceiveAsync(new byte[100]));
        }
        // Stopping first lets the server finish with the broken calls, so that a late warning
        // would still be in the list.
        await server.StopAsync();
        Assert.Empty(log.Lines);
    }

    [Theory, OnPostgres]
    public async Task FourServersWithFortyCallsEachShareAPostgreSQLWithDefaultSettings(Store store)
    {
        using World world = new(store, postgres);
        Device device = await world.Join();
        string place = postgres.NewDatabase();
        PostgresDatabase[] servers = [.. Enumerable.Range(0, 4).Select(_ => new PostgresDatabase(place))];
        try
        {
            // Each server gets 40 of the 160 calls. PostgreSQL allows 100 connections by default,
            // so one connection for every call would be too many. There is no assertion, because a
            // refused connection would throw here.
            await Task.WhenAll(Enumerable.Range(0, 160).Select(i => Task.Run(() => servers[i % 4].Run(work => work.First("SELECT pg_sleep(0.02)")))));
        }
        finally
        {
            // Gives the connections back even after a failure, since other tests use the same
            // PostgreSQL.
            foreach (PostgresDatabase server in servers)
                server.Dispose();
        }
    }

    [Fact]
    public async Task AnErrorThatRepeatsIsOneLineAMinute()
    {
        using World world = new(Store.Sqlite, postgres);
        Device device = await world.Join();
        // Without its table, reading a record fails inside the server, which is an easy way to
        // repeat one error.
        await world.Settings.Database.Run(work => work.Do("DROP TABLE records"));
        JsonObject read = new() { ["path"] = "Users/" + device.Player };
        for (int i = 0; i < 500; i++)
            Assert.Equal(Refusal.Internal, await device.Refused("read", read));
        // All 500 calls were answered with the error, but just the first was logged.
        Assert.Single(world.Log);
        world.Clock.Move(TimeSpan.FromMinutes(2));
        await device.Refused("read", read);
        // The second line tells how many were left out: 500 errors less the one that was logged.
        Assert.Contains("499", world.Log[1], StringComparison.Ordinal);
        Assert.DoesNotContain('\n', world.Log[1]);
        // The clock was ahead and is set back. The next error is logged without waiting until the clock has caught up.
        world.Clock.Move(TimeSpan.FromHours(-5));
        await device.Refused("read", read);
        Assert.Equal(3, world.Log.Count);
    }

    /// <summary>
    /// 21 characters, 500 times, make 10,500 bytes. The file must not be empty, because SQLite
    /// takes an empty file for a new database.
    /// </summary>
    private static string NoDatabase => string.Concat(Enumerable.Repeat("This is no database. ", 500));

    /// <summary>
    /// Returns the code instead of throwing for a refusal, since the tests count refusals. The
    /// address goes into the header as it is, so it can also be a whole list with proxies.
    /// </summary>
    private static async Task<(HttpStatusCode Code, string Text)> Send(HttpClient client, string path, string body, string address, string session)
    {
        using HttpRequestMessage call = new(HttpMethod.Post, path) { Content = new StringContent(body) };
        call.Headers.Add("Session", session);
        call.Headers.Add("X-Forwarded-For", address);
        using HttpResponseMessage answer = await client.SendAsync(call);
        return (answer.StatusCode, await answer.Content.ReadAsStringAsync());
    }

    /// <summary>
    /// The extra settings come last, so they win over the ones given here. The result is null if
    /// the server didn't start, and the reason is then in complaints.
    /// </summary>
    private Task<WebApplication?> Start(string database, params string[] settings) =>
        Program.Start(["--Urls", "http://127.0.0.1:0", "--PASSING_LANE_SECRET", World.Secret, "--Database", database, .. settings], complaints.Add);

    /// <summary>Collects the warnings and errors that a server logs.</summary>
    private sealed class Warnings : ILoggerProvider, ILogger
    {
        /// <summary>
        /// A server logs from several threads at once, so the collection has to allow that.
        /// </summary>
        public ConcurrentQueue<string> Lines { get; } = [];

        /// <summary>
        /// One object serves all categories, so their lines end up in the same queue.
        /// </summary>
        public ILogger CreateLogger(string categoryName) => this;

        public bool IsEnabled(LogLevel logLevel) => logLevel >= LogLevel.Warning;

        /// <summary>
        /// Checks the level itself, because a caller may log without asking IsEnabled first.
        /// </summary>
        public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
        {
            if (IsEnabled(logLevel))
                Lines.Enqueue(formatter(state, exception));
        }

        public IDisposable? BeginScope<TState>(TState state)
            where TState : notnull => null;

        public void Dispose()
        {
        }
    }
}
