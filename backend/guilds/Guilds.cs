using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>All guilds: those in the database and those of guilds.tsv. Their members are players and drivers (invented members).</summary>
internal sealed class Guilds(ServiceSettings settings, Drivers drivers, GuildSettings rules)
{
    /// <summary>In milliseconds.</summary>
    private const long Day = 24L * 3600 * 1000;

    /// <summary>The last page of the list starts after this many guilds.</summary>
    private const int LastListed = 400;

    /// <summary>A Monday noon. The weekly counters start again at this time every week.</summary>
    private static readonly long firstWeek = new DateTimeOffset(2026, 1, 5, 12, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    private readonly Sheet first = new(settings, "guilds.tsv");
    private long opened;

    public static long Week(long now) => (long)Math.Floor((now - firstWeek) / (7.0 * Day));

    /// <summary>The guild with this name; null if there is none.</summary>
    public async Task<Guild?> Find(Work work, string name)
    {
        string key = Names.Key(name);
        Row? row = await work.First($"SELECT {Guild.Columns} FROM guilds WHERE name_key = @key", ("key", key));
        return row != null ? Guild.Read(row) : (await Unchanged(work)).Find(guild => guild.Key == key);
    }

    /// <summary>Finds a guild by its name or a part of the name. Old guilds may need the whole name.</summary>
    public async Task<Guild?> Search(Work work, string name)
    {
        string key = Names.Key(name.Trim());
        if (key.Length == 0)
            return null;
        if (await Find(work, key) is { } exact)
            return exact;
        string part = key.Replace("!", "!!").Replace("%", "!%").Replace("_", "!_");
        Row? row = await work.First(
            """
            SELECT name_key FROM (SELECT name_key FROM guilds ORDER BY founded DESC, name_key LIMIT 5000) newest
            WHERE name_key LIKE @part ESCAPE '!' ORDER BY LENGTH(name_key), name_key LIMIT 1
            """,
            ("part", $"%{part}%"));
        IEnumerable<string> keys = (await Unchanged(work)).Select(guild => guild.Key).Where(other => other.Contains(key, StringComparison.Ordinal));
        string? nearest = (row == null ? keys : keys.Append(row.Text("name_key"))).OrderBy(other => other.Length).ThenBy(other => other, StringComparer.Ordinal).FirstOrDefault();
        return nearest == null ? null : await Find(work, nearest);
    }

    /// <summary>Locks a guild until the transaction ends, so that two changes at the same time both count.</summary>
    public static async Task<Guild> Hold(Work work, Guild guild)
    {
        await guild.Add(work);
        return Guild.Read((await work.First($"SELECT {Guild.Columns} FROM guilds g WHERE name_key = @key" + work.Lock("g"), ("key", guild.Key)))!);
    }

    /// <summary>A page of the list of guilds, the newest first.</summary>
    public async Task<JsonArray> List(Work work, int start, int count, long now)
    {
        start = Math.Clamp(start, 0, LastListed);
        count = Math.Clamp(count, 0, 100);
        List<(string Key, long Founded)> all = [.. (await work.Rows("SELECT name_key, founded FROM guilds ORDER BY founded DESC, name_key LIMIT @count", ("count", start + count)))
            .Select(row => (row.Text("name_key"), row.Long("founded")))];
        // Of the guilds in the database, only those of guilds.tsv are older than the first player's account.
        HashSet<string> stored = [.. (await work.Rows("SELECT name_key FROM guilds WHERE founded < @opened", ("opened", await Opened(work)))).Select(row => row.Text("name_key"))];
        List<Guild> unchanged = (await Unchanged(work)).FindAll(guild => !stored.Contains(guild.Key));
        all.AddRange(unchanged.Select(guild => (guild.Key, guild.Founded)));
        List<(string Key, long Founded)> page = [.. all.OrderByDescending(guild => guild.Founded).ThenBy(guild => guild.Key, StringComparer.Ordinal).Skip(start).Take(count)];
        if (page.Count == 0)
            return [];
        Dictionary<string, JsonNode> found = (await work.Rows(
            $"""
            SELECT {Guild.Columns}, (SELECT COUNT(*) FROM members m WHERE m.guild = g.name_key AND m.status = 0) AS players
            FROM guilds g WHERE g.founded >= @oldest AND g.founded <= @newest
            """,
            ("oldest", page[^1].Founded), ("newest", page[0].Founded)))
            .ToDictionary(row => row.Text("name_key"), row => Summary(Guild.Read(row), (int)row.Long("players"), now));
        foreach (Guild guild in unchanged)
            found[guild.Key] = Summary(guild, 0, now);
        return new JsonArray([.. page.Select(guild => found[guild.Key])]);
    }

    public async Task<JsonNode> Summary(Work work, Guild guild, long now)
    {
        List<Member> members = await Member.Of(work, guild.Key);
        return Summary(guild, members.Count(member => member.Status == MemberStatus.Member), now);
    }

    /// <summary>The drivers in a guild: those who weren't sent away, as many as the players leave room for.</summary>
    public List<Driver> DriversOf(Guild guild, List<Member> members, long now) => Present(drivers.At(guild, now), members);

    /// <summary>When the guild time ends, including what drivers have added since it was stored last.</summary>
    public long BoostEnds(Guild guild, List<Member> members, long now)
    {
        // Guild time that was added more than a day in the future, while the clock was ahead, doesn't count. Before the first week, the clock is wrong now.
        bool isAhead = guild.BoostAt > now + Day && now >= Schedule.Start;
        long ends = isAhead ? 0 : guild.BoostEnds;
        // What drivers added earlier has run out by now, even if the guild time was full.
        foreach ((long at, _) in Boosts(guild, members, Math.Max(isAhead ? 0 : guild.BoostAt, now - (2 * rules.FullTime)), now))
            ends = Math.Min(Math.Max(ends, at) + drivers.TimeAdded, at + rules.FullTime);
        return ends;
    }

    /// <summary>The id of the leader. If the stored leader is missing, another member leads.</summary>
    public static string LeaderOf(Guild guild, List<Member> members, List<Driver> present) =>
        members.Exists(member => member.Status == MemberStatus.Member && member.Player == guild.Leader) || present.Exists(driver => driver.Face.Id == guild.Leader) ? guild.Leader
        : present.Count > 0 ? present[0].Face.Id
        : members.Find(member => member.Status == MemberStatus.Member)?.Player ?? "";

    /// <summary>The whole record of a guild, for its members.</summary>
    public JsonNode Describe(Guild guild, List<Member> members, long now)
    {
        List<Driver> present = DriversOf(guild, members, now);
        long week = Week(now);
        long weekStart = firstWeek + (week * 7 * Day);
        List<(long At, Driver Driver)> boosts = [.. Boosts(guild, members, weekStart, now)];
        IEnumerable<JsonNode> rows = members.Where(member => member.Status == MemberStatus.Member).Select(member => Describe(member, week, now))
            .Concat(present.Select(driver => Describe(guild, driver, boosts, weekStart, now)));
        return new JsonObject
        {
            ["playerList"] = new JsonArray([.. rows]),
            ["requestList"] = new JsonArray([.. members.Where(member => member.Status == MemberStatus.Request).Select(member => Describe(member, week, now))]),
            ["exp"] = Exp(guild, now),
            ["leader"] = LeaderOf(guild, members, present),
            ["isOpen"] = guild.IsOpen,
            ["message"] = guild.Message,
            ["guildTime"] = BoostLeft(guild, members, now),
            ["data"] = Map(guild.Data),
            ["resetDate"] = DateTimeOffset.FromUnixTimeMilliseconds(weekStart + (7 * Day)).UtcDateTime.ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture),
        };
    }

    /// <summary>The seconds of guild time that are left.</summary>
    public double BoostLeft(Guild guild, List<Member> members, long now) => Math.Max(0.0, (BoostEnds(guild, members, now) - now) / 1000.0);

    /// <summary>
    /// The moments at which drivers have added guild time. A driver adds none after the leader has removed them, or while players have their place.
    /// </summary>
    private IEnumerable<(long At, Driver Driver)> Boosts(Guild guild, List<Member> members, long after, long until) =>
        from boost in drivers.Boosts(guild, after, until)
        where Present(boost.All, members.FindAll(member => member.Since <= boost.At)).Contains(boost.Driver)
        select (boost.At, boost.Driver);

    private List<Driver> Present(List<Driver> all, List<Member> members)
    {
        HashSet<string> gone = [.. members.Where(member => member.Status == MemberStatus.Removed).Select(member => member.Player)];
        int room = Room(members.Count(member => member.Status == MemberStatus.Member));
        return [.. all.Where(driver => !gone.Contains(driver.Face.Id)).Take(room)];
    }

    private JsonNode Summary(Guild guild, int players, long now) => new JsonObject
    {
        ["lv"] = rules.Level(Exp(guild, now)),
        ["count"] = players + Math.Min(drivers.Count(guild, now), Room(players)),
        ["maxCount"] = rules.MaxMembers,
        ["name"] = guild.Name,
        ["isOpen"] = guild.IsOpen,
        ["data"] = Map(guild.Data),
    };

    /// <summary>The number of places for drivers. They never take the last free place, so that another player can join.</summary>
    private int Room(int players) => Math.Max(0, rules.MaxMembers - players - 1);

    private long Exp(Guild guild, long now) => Math.Min(guild.Exp + drivers.Exp(guild, now), int.MaxValue);

    private static JsonNode Describe(Member member, long week, long now)
    {
        JsonObject data = Map(member.Data);
        data.TryAdd("playerCar", "0");
        data.TryAdd("maxRace", "1");
        data["adTime"] = (member.TimeToAd(now) / 1000.0).ToString("0", CultureInfo.InvariantCulture);
        bool isThisWeek = member.Week == week;
        return Row(member.Player, member.Name, data, isThisWeek ? member.Time : 0, isThisWeek ? member.Exp : 0);
    }

    private JsonNode Describe(Guild guild, Driver driver, List<(long At, Driver Driver)> boosts, long weekStart, long now)
    {
        (int stage, int car) = drivers.Progress(guild, driver, now);
        JsonObject data = new()
        {
            ["playerCar"] = car.ToString(CultureInfo.InvariantCulture),
            ["maxRace"] = stage.ToString(CultureInfo.InvariantCulture),
        };
        long time = boosts.Count(boost => boost.Driver.Face == driver.Face) * drivers.TimeAdded;
        return Row(driver.Face.Id, driver.Face.Name, data, time, drivers.Exp(guild, driver, weekStart, now));
    }

    private static JsonObject Row(string id, string name, JsonObject data, long time, long exp) => new()
    {
        ["playfabID"] = id,
        ["name"] = name,
        ["data"] = data,
        ["resettableData"] = new JsonObject { ["time"] = time / 1000, ["exp"] = exp },
    };

    private static JsonObject Map(string data)
    {
        JsonObject map = [];
        foreach ((string key, string value) in Guild.ReadData(data))
            map[key] = value;
        return map;
    }

    /// <summary>All guilds of guilds.tsv, without the changes by players. They are some days or weeks older than the service.</summary>
    private async Task<List<Guild>> Unchanged(Work work)
    {
        long now = await Opened(work);
        return [.. first.Rows.Select(row => new Guild(
            Key: Names.Key(row[0]),
            Name: row[0],
            Founded: now - (long)((double.Parse(row[2], CultureInfo.InvariantCulture) + Luck.Of(Luck.Seed(row[0]), 0)) * Day / settings.Hurry),
            Leader: "",
            IsOpen: row[1] == "1",
            Message: row[5],
            Data: Guild.Write(new Dictionary<string, string> { ["crestIndex"] = row[3], ["crestColor"] = row[4] }),
            Exp: 0,
            BoostEnds: 0,
            BoostAt: 0))];
    }

    /// <summary>When the first player's account was created. The database is asked only once.</summary>
    private async Task<long> Opened(Work work)
    {
        if (opened == 0)
            opened = (await work.First("SELECT created AS first FROM players ORDER BY created LIMIT 1"))?.Long("first") ?? 0;
        return opened;
    }
}
