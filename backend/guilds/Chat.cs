using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>The chat of a guild. Messages of players are stored, those of invented drivers are computed.</summary>
internal sealed class Chat(ServiceSettings settings, Guilds guilds, Membership membership, Drivers drivers)
{
    public const string Left = "guild_chat_member_left ";
    public const string Kicked = "guild_chat_member_kicked ";

    private const int LongestMessage = 200;
    private const int Shown = 50;
    private const long Kept = 3L * 24 * 3600 * 1000;

    /// <summary>How many lines a player can send without a pause, as in the game.</summary>
    private const int LinesAtOnce = 4;

    /// <summary>The milliseconds before each further line. The game waits 20 seconds, but delays can bring two lines closer together.</summary>
    private const long Pause = 18_000;

    /// <summary>The usual time between two conversations of the drivers, in hours.</summary>
    private const double Every = 3.5;

    /// <summary>How many hours early or late a conversation can be.</summary>
    private const double Off = 0.75;

    private static readonly string[] greetings = ["hi", "hello", "hey", "hallo", "moin", "hej", "cześć", "czesc", "siema", "hola", "salut", "bonjour", "ciao", "привет"];
    private static readonly string[] thanks = ["thx", "thanks", "thank", "danke", "dzięki", "dzieki", "merci", "gracias", "спасибо"];

    private readonly Sheet sheet = new(settings, "chat.tsv");
    private readonly double minute = 60_000.0 / settings.Hurry;

    public void AddTo(Scripts scripts)
    {
        const int Revision = 2;
        scripts.Add("SendMessageAndRefresh", async call => await Read(call, await Send(call)));
        scripts.Add("SendMessage", async call => { await Send(call); });
        scripts.Add("GetMessages", GetMessages);
        scripts.Add("CreateChat", call => Task.FromException(new Refusal(ResultType.CreateChatDisabled)));
        scripts.AddIdle("GetRequests", static () => new JsonArray());
        foreach (string name in (string[])["GetPlayerChats", "JoinChat", "SetPlayerData"])
            scripts.Add(name, Chats);
        // These do nothing, because the members of the chat are the members of the guild.
        foreach (string name in (string[])["LeavChat", "AcceptReqest"])
            scripts.AddIdle(name);
        foreach (string name in (string[])["RemovePlayer", "SetIsOpen"])
            scripts.AddIdle(name, revision: Revision);
    }

    /// <summary>Adds a notice of the guild, which replaces the last notice about the same player.</summary>
    public static async Task Notice(Call call, Guild guild, string about, string text)
    {
        await call.Work.Do("DELETE FROM messages WHERE guild = @guild AND player = @player AND sender = ''", ("guild", guild.Key), ("player", about));
        await Write(call, guild, about, "", text);
    }

    private async Task<JsonNode?> Chats(Call call)
    {
        Member? member = await membership.Find(call);
        string name = member == null ? "" : (await guilds.Find(call.Work, member.Guild))?.Name ?? "";
        JsonArray If(MemberStatus status) => member?.Status == status && name != "" ? [name] : [];
        return new JsonObject { ["chats"] = If(MemberStatus.Member), ["requests"] = If(MemberStatus.Request), ["rejected"] = new JsonArray() };
    }

    private async Task<JsonNode?> GetMessages(Call call)
    {
        JsonObject messages = [];
        Member? member = await membership.Find(call);
        if (member?.Status != MemberStatus.Member || await guilds.Find(call.Work, member.Guild) is not { } guild)
            return messages;
        foreach (string name in call.Texts("Chats", 20).Where(name => Names.Key(name) == guild.Key))
            messages[name] = await Read(call, guild);
        return messages;
    }

    private async Task<Guild> Send(Call call)
    {
        string name = call.Text("ChatName", 100);
        string text = Names.Visible(call.Text("Message", 10_000));
        if (text.Length is 0 or > LongestMessage)
            throw new Refusal(ResultType.ToLongMessage);
        Member? member = await membership.Find(call);
        if (member?.Status != MemberStatus.Member || await guilds.Find(call.Work, member.Guild) is not { } guild || guild.Key != Names.Key(name))
            throw new Refusal(ResultType.ChatNotExist);
        if (!settings.IsEmbedded && await IsHasty(call, guild))
            throw new Refusal(ResultType.RequestRateLimitExceeded);
        await Write(call, guild, call.Player, member.Name, text);
        return guild;
    }

    /// <summary>Whether the caller writes faster than the game allows.</summary>
    private static async Task<bool> IsHasty(Call call, Guild guild)
    {
        List<Row> own = await call.Work.Rows(
            "SELECT at FROM messages WHERE guild = @guild AND at > @since AND at <= @ahead AND player = @player AND sender <> '' ORDER BY at DESC",
            ("guild", guild.Key), ("since", call.Now - (Shown * Pause)), ("ahead", call.Now + Pause), ("player", call.Player));
        // A player may write four lines at once. Each further line needs a pause. Count this line, the new one, and those between them ("newer").
        return own.Where((line, newer) => Math.Max(0, call.Now - line.Long("at")) < (newer + 2 - LinesAtOnce) * Pause).Any();
    }

    private static async Task Write(Call call, Guild guild, string player, string sender, string text)
    {
        await call.Work.Do("DELETE FROM messages WHERE guild = @guild AND at < @old", ("guild", guild.Key), ("old", call.Now - Kept));
        long last = (await call.Work.First("SELECT MAX(at) AS at FROM messages WHERE guild = @guild", ("guild", guild.Key)))!.Long("at");
        if (last > call.Now + Pause)
        {
            // The server's clock was ahead. Move lines from the future back, so that the new line comes last.
            await call.Work.Do("UPDATE messages SET at = at - @ahead WHERE guild = @guild AND at > @now", ("ahead", last - call.Now), ("guild", guild.Key), ("now", call.Now));
            last = call.Now;
        }
        // Two lines in the same millisecond keep their order.
        await call.Work.Do(
            "INSERT INTO messages (guild, at, player, sender, text) VALUES (@guild, @at, @player, @sender, @text)",
            ("guild", guild.Key), ("at", Math.Max(call.Now, last + 1)), ("player", player), ("sender", sender), ("text", text));
    }

    /// <summary>The newest lines, the oldest of them first.</summary>
    private async Task<JsonArray> Read(Call call, Guild guild)
    {
        List<Row> rows = await call.Work.Rows(
            "SELECT at, player, sender, text FROM messages WHERE guild = @guild AND at >= @since ORDER BY at DESC LIMIT @shown",
            ("guild", guild.Key), ("since", call.Now - Kept), ("shown", Shown));
        List<Line> written = [.. rows.Select(row => new Line(row.Long("at"), row.Text("player"), row.Text("sender"), row.Text("text")))];
        List<Member> members = await Member.Of(call.Work, guild.Key);
        long since = call.Now - (long)(Kept / settings.Hurry);
        IEnumerable<Line> computed = written.Where(line => line.Sender != "").SelectMany(line => Reply(guild, members, line))
            .Concat(Talk(guild, members, call.Now))
            .Concat(drivers.Gone(guild, since, call.Now).Select(gone => new Line(gone.At, gone.Driver.Face.Id, "", Left + gone.Driver.Face.Name)));
        return new JsonArray([.. written.Concat(computed.Where(line => line.At <= call.Now)).OrderByDescending(line => line.At).Take(Shown).Reverse().Select(line => new JsonObject
        {
            ["sender"] = line.Sender,
            ["message"] = line.Text,
            ["playfabId"] = line.Player,
            ["date"] = DateTimeOffset.FromUnixTimeMilliseconds(line.At).UtcDateTime.ToString("O", CultureInfo.InvariantCulture),
        })]);
    }

    /// <summary>The conversations of the drivers: one says something, and up to two answers from others follow.</summary>
    private IEnumerable<Line> Talk(Guild guild, List<Member> members, long now)
    {
        List<string[]> talk = sheet.Rows.FindAll(row => row[0] == "talk");
        double hour = 60.0 * minute;
        long last = (long)((now - guild.Founded) / hour / Every) + 1;
        for (long i = Math.Max(1, last - (long)(Kept / 3_600_000.0 / Every)); i <= last; i++)
        {
            long at = guild.Founded + (long)(hour * ((i * Every) + (Off * ((2.0 * Luck.Of(guild.Seed, 20_000 + i)) - 1.0))));
            List<Driver> present = at <= now ? guilds.DriversOf(guild, members, at) : [];
            if (present.Count == 0)
                continue;
            ulong own = Luck.Mix(guild.Seed, 30_000 + i);
            // Use all lines of the table before one is repeated.
            string[] row = talk[(int)((Luck.Below(talk.Count, guild.Seed, 1) + (i * Step(talk.Count))) % talk.Count)];
            int author = Luck.Below(present.Count, own, 0);
            yield return Said(at, present[author], row[1]);
            string[] replies = row[2].Split(" | ", StringSplitOptions.RemoveEmptyEntries);
            for (int n = 0; n < replies.Length && present.Count > n + 1; n++)
            {
                at += (long)(minute * (1.0 + (24.0 * Math.Pow(Luck.Of(own, 10 + n), 2.0))));
                if (Luck.Of(own, 20 + n) < 0.8)
                    yield return Said(at, present[(author + 1 + n + Luck.Below(Math.Max(1, present.Count - 2 - n), own, 30)) % present.Count], replies[n]);
            }
        }
    }

    /// <summary>Three of five messages of a player get an answer after a few minutes.</summary>
    private IEnumerable<Line> Reply(Guild guild, List<Member> members, Line line)
    {
        ulong own = Luck.Mix(Luck.Seed(line.Player + guild.Key), line.At);
        long at = line.At + (long)(minute * (1.0 + (5.0 * Luck.Of(own, 1))));
        List<Driver> present = guilds.DriversOf(guild, members, at);
        if (Luck.Of(own, 0) >= 0.6 || present.Count == 0)
            yield break;
        List<string[]> fitting = sheet.Rows.FindAll(row => row[0] == Kind(line.Text));
        yield return Said(at, present[Luck.Below(present.Count, own, 2)], fitting[Luck.Below(fitting.Count, own, 3)][1]);
    }

    private static string Kind(string text)
    {
        string[] words = text.ToLowerInvariant().Split([' ', ',', '.', '!', '?'], StringSplitOptions.RemoveEmptyEntries);
        return text.Contains('?') ? "question"
            : Array.Exists(words, word => thanks.Contains(word)) ? "thanks"
            : Array.Exists(words, word => greetings.Contains(word)) ? "hello"
            : "other";
    }

    private static Line Said(long at, Driver driver, string text) => new(at, driver.Face.Id, driver.Face.Name, text);

    /// <summary>A step through the table that reaches every line before it returns to the first.</summary>
    private static int Step(int count) => count % 23 == 0 ? 29 : 23;

    /// <param name="Sender">Empty for a notice of the guild.</param>
    private sealed record Line(long At, string Player, string Sender, string Text);
}
