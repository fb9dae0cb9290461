/*
 * Fills a database with players and then plays their part, by building requests and handing them
 * to the service in the same process. Fill must run first, because the requests use the tickets
 * and keys whose hashes it stores. Id, Ticket and Key derive everything from a player's number, so
 * Fill and the requests agree without a lookup. Most requests go through Script, which adds the
 * ticket and a signed token. The service and the signing share one clock.
 */
using System;
using System.Buffers;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;
using Backend;

namespace ServiceBenchmark;

/// <summary>Many players in a cup. Each has a save like a real player's after four weeks. Two of five players are in a guild.</summary>
internal sealed class Crowd
{
    /// <summary>A cup that runs at the time to which the benchmark's clock is set.</summary>
    public const string Cup = "world-20";

    private const string Secret = "abcdefghijklmnopqrstuvwx";
    /// <summary>
    /// Rows in one INSERT statement. With the 13 columns of entries, this makes 520 parameters.
    /// </summary>
    private const int Rows = 40;
    private const int TeamSize = 20;

    /// <summary>
    /// The cup's start in milliseconds. Entries in the cup end 48 hours later, and the clock begins
    /// 30 hours after the start, so 18 hours are left for a benchmark.
    /// </summary>
    private static readonly long opened = new DateTimeOffset(2026, 3, 26, 12, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    private readonly Database database;
    private readonly int players;
    private readonly Hour clock = new();
    private readonly Service service;
    private readonly string[] words;
    private readonly byte[][] uploads;
    /// <summary>
    /// Shared by Save and Score and raised with Interlocked, so that calls running at the same time
    /// get different numbers.
    /// </summary>
    private int number;

    public Crowd(Database database, int players)
    {
        this.database = database;
        this.players = players;
        service = new Service(new ServiceSettings
        {
            Database = database,
            Files = name => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", name)),
            Secret = Secret,
            Clock = clock,
            Log = Console.WriteLine,
        });
        // Names like those in a real save, so that these saves compress about as well as real ones.
        string[] parts = ["Engine", "Wheels", "Brakes", "Gears", "Nitro", "Skill", "Card", "Boost", "Perk", "Trophy", "Daily"];
        string[] ends = ["Count", "UpgradeLv", "Time", "Level", "Current", "Max"];
        // The index at the end keeps the 330 names unique, as they become keys of JSON objects.
        // Index 12 gives WheelsUpgradeLvWheels12.
        words = [.. Enumerable.Range(0, 330).Select(i => parts[i % parts.Length] + ends[i / parts.Length % ends.Length] + parts[i / 7 % parts.Length] + i)];
        // Serialized beforehand: the players' own computers do this work, so it isn't measured.
        uploads = [.. Enumerable.Range(1, 200).Select(i => JsonSerializer.SerializeToUtf8Bytes(Texts(i), new JsonSerializerOptions { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }))];
    }

    public async Task Fill()
    {
        long now = clock.GetUtcNow().ToUnixTimeMilliseconds();
        // The tables get hashes of ticket and key, while Script and Login send the plain texts.
        await Add("players", "id, name, name_key, region, session, device, model, minutes, saved_at, created", players, i =>
            [Id(i), "Player " + i, "PLAYER " + i, "PL", Hash(Ticket(i)), "device" + i, "Desk", 1000L, now - 60_000, opened]);
        await Add("credentials", "kind, subject, player, secret", players, i => [1L, Hash(Key(i)), Id(i), ""]);
        await Add("sessions", "hash, player, device, model, clock_offset, created, used", players, i => [Hash(Ticket(i)), Id(i), "device" + i, "Desk", 0L, now, now]);
        const string Entry = "tournament, player, goal, bucket, team, level, range, value, minutes, joined, ends, state, device";
        // An entry in an earlier cup, which ended 900,000 seconds before the current one began.
        await Add("entries", Entry, players, i => ["first", Id(i), "stage", 4L, 0L, 20.0, 0.0, 44.0, 100L, opened - 1_000_000_000, opened - 900_000_000, 2L, "device" + i]);
        // Twenty players in a row share a bucket and team, and 40 such groups pass before the team
        // number rises. Player 850 is in group 42, which gives bucket 2, team 1 and level 10.
        await Add("entries", Entry, players, i =>
            [Cup, Id(i), "stage", (long)(i / TeamSize % 40), (long)(i / TeamSize / 40), 5.0 * (i / TeamSize % 40), 0.0, 44.0, 100L, opened, opened + 172_800_000, 0L, "device" + i]);
        // For every 40 players there is one guild with 16 members. With 1000 players, that is 25
        // guilds for players 0 to 399. Guild 3 is led by player 48, the first of its members.
        // Below 40 players there are no guilds.
        await Add("guilds", "name_key, name, founded, leader, open, message, data, exp, boost_ends, boost_at", players / 40, i =>
            ["GUILD " + i, "Guild " + i, opened + (i * 1000L), Id(i * 16), 1L, "", "{}", 1000L, 0L, opened]);
        await Add("members", "player, guild, status, since, data, week, exp, time, ad_at, exp_at", players / 40 * 16, i =>
            [Id(i), "GUILD " + (i / 16), 0L, opened, "{}", 0L, 0L, 0L, 0L, opened]);
        // The rows of one player lie next to each other, as after a first upload.
        List<(string, object?)> texts = [];
        StringBuilder rows = new();
        foreach ((string name, string value) in Texts(0).Append(new("boolPrefs", Booleans())))
        {
            rows.Append(texts.Count == 0 ? "" : " UNION ALL ").Append($"SELECT @name{texts.Count} AS name, @packed{texts.Count} AS packed, @length{texts.Count} AS length");
            int number = texts.Count;
            texts.AddRange([("name" + number, name), ("packed" + number, Packed.Of(value)), ("length" + number, value.Length)]);
        }
        // Pairs each player with each of the five tables inside the database, so the texts are
        // packed and sent just once: 15 parameters make 5000 rows for 1000 players.
        await database.Run(work => work.Do($"INSERT INTO saves (player, name, value, packed, length) SELECT p.id, t.name, '', t.packed, t.length FROM players p, ({rows}) t ORDER BY p.id", [.. texts]));
    }

    /// <summary>What a game sends once a minute: four of its five tables.</summary>
    public Task<byte[]> Save(int player) => Script(player, "UpdateUserData", json =>
    {
        json.WritePropertyName("PlayerPrefsToSend");
        // Uploads are made from the numbers 1 to 200 and the stored save from 0, so a first upload
        // differs from it. In the string table only the first entry changes, because adding up to
        // 200 to 1.35e21 is lost in rounding.
        json.WriteRawValue(uploads[Interlocked.Increment(ref number) % uploads.Length], skipInputValidation: true);
    });

    /// <summary>What a game asks every two minutes.</summary>
    public Task<byte[]> Friends(int player) => Script(player, "GetFacebookFriends", static _ => { });

    /// <summary>
    /// Kind and key match a row that Fill put into credentials. There is no ticket yet, so null is
    /// passed.
    /// </summary>
    public Task<byte[]> Login(int player) => service.Answer("login", null, Encoding.UTF8.GetBytes(
        $$$"""{"kind":1,"credential":"{{{Key(player)}}}","create":true,"customId":"{{{Key(player)}}}","device":{"id":"device{{{player}}}","model":"Desk"},"region":"PL"}"""));

    public Task<byte[]> Score(int player) =>
        Script(player, "SubmitTournamentValue", json =>
        {
            json.WriteString("TournamentID", Cup);
            // Starts above the 44 that Fill stored and rises with the shared counter, so a later
            // call sends a higher value.
            json.WriteNumber("Value", 45.0 + (Interlocked.Increment(ref number) * 0.0001));
        });

    public Task<byte[]> Standings(int player, string cup) => Script(player, "GetTournament", json => json.WriteString("TournamentID", cup));

    public Task<byte[]> Guilds(int player, int start) => Script(player, "GetLatestGuilds", json =>
    {
        json.WriteNumber("StartIndex", start);
        json.WriteNumber("Count", 20);
    });

    /// <summary>
    /// Padded to a fixed length: player 7 is P000000000000007.
    /// </summary>
    private static string Id(int player) => "P" + player.ToString("D15", CultureInfo.InvariantCulture);

    private static string Ticket(int player) => "ticket of player " + player.ToString("D26", CultureInfo.InvariantCulture);

    private static string Key(int player) => "custom id of player " + player;

    private static string Hash(string key) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(key)));

    /// <summary>
    /// Inserts in batches within one database call: 100 rows go as 40, 40 and 20, and a count of 0
    /// sends nothing. Each row must give as many cells as there are names in columns. Table and
    /// columns become part of the SQL text, and the cells go as parameters.
    /// </summary>
    private Task Add(string table, string columns, int count, Func<int, object[]> row) => database.Run(async work =>
    {
        for (int start = 0; start < count; start += Rows)
        {
            List<(string, object?)> values = [];
            StringBuilder sql = new($"INSERT INTO {table} ({columns}) VALUES ");
            for (int i = start; i < Math.Min(count, start + Rows); i++)
            {
                object[] cells = row(i);
                sql.Append(i == start ? "(" : ", (").AppendJoin(", ", cells.Select((_, cell) => $"@v{i - start}_{cell}")).Append(')');
                values.AddRange(cells.Select((cell, number) => ($"v{i - start}_{number}", (object?)cell)));
            }
            await work.Do(sql.ToString(), [.. values]);
        }
    });

    /// <summary>Four tables of a saved game, about as long and as compressible as a real player's.</summary>
    /// <param name="number">Each number gives different tables, because the service doesn't write unchanged ones.</param>
    private Dictionary<string, string> Texts(int number) => new()
    {
        ["intPrefs"] = "{" + string.Join(',', words.Select((word, i) => $"\"{word}\":{(i * i * 7919 % 10_007) + (i % 10 == number % 10 ? number : 0)}")) + "}",
        ["stringPrefs"] = "{" + string.Join(',', words.Take(40).Select((word, i) => $"\"{word}\":\"{(i * 1.35e21) + number:R}\"")) + "}",
        ["longPrefs"] = "{" + string.Join(',', words.Take(15).Select((word, i) => $"\"{word}\":{639_339_552_008_683_333 + (i * 7_919_000_000) + number}")) + "}",
        ["floatPrefs"] = $$"""{"PlayBudget":0.06,"NitroTimeCount":{{number}},"Ascend_Reward":-10,"OpponentProgress":0.5}""",
    };

    private string Booleans() => "{" + string.Join(',', words.Take(50).Select(word => $"\"{word}\":true")) + "}";

    private Task<byte[]> Script(int player, string name, Action<Utf8JsonWriter> writeParameters)
    {
        string ticket = Ticket(player);
        // Twelve bytes give exactly 16 Base64 characters without padding.
        string nonce = Convert.ToBase64String(RandomNumberGenerator.GetBytes(12));
        // The time counts in steps of 300 seconds, so the message stays the same for up to five
        // minutes, apart from the nonce.
        byte[] message = Encoding.ASCII.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{nonce}1{clock.GetUtcNow().ToUnixTimeSeconds() / 300}"));
        ArrayBufferWriter<byte> body = new();
        // The block ends before the body is read, because disposing the writer flushes what it
        // still holds.
        using (Utf8JsonWriter json = new(body))
        {
            json.WriteStartObject();
            json.WriteString("name", name);
            json.WriteStartObject("parameters");
            // Runs inside the open parameters object, so the callback must write whole properties
            // and close what it opens.
            writeParameters(json);
            json.WriteString("SessionTicket", ticket);
            json.WriteStartObject("Token");
            json.WriteNumber("v", 1);
            // The nonce stands in front of the signature in plain text, since the message can't be
            // rebuilt without it. The ticket is part of the key, which ties the signature to one
            // session.
            json.WriteString("sig", nonce + Convert.ToBase64String(HMACSHA1.HashData(Encoding.ASCII.GetBytes(Secret + ticket), message)));
            json.WriteEndObject();
            json.WriteEndObject();
            json.WriteEndObject();
        }
        return service.Answer("script", ticket, body.WrittenMemory);
    }

    /// <summary>A clock that starts at an hour at which the cup runs, and goes on at normal speed.</summary>
    private sealed class Hour : TimeProvider
    {
        private readonly long begun = System.GetTimestamp();

        /// <summary>
        /// Elapsed time comes from a timestamp, so a change of the computer's clock doesn't move
        /// this one. System is the provider inherited from TimeProvider here, not the namespace.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeMilliseconds(opened).AddHours(30) + System.GetElapsedTime(begun);
    }
}
