/*
 * Plays the life of guilds through the service's scripts: founding, joining, requests, chat,
 * experience, guild time and the invented drivers. Each test builds its own World, lets one or
 * more Devices join it and moves the world's clock by hand, so limits that depend on time can be
 * checked without waiting. Device.Result returns the script's result type for comparison, while
 * Device.Value fails the test unless the script succeeds, so a bare await of Value is a check too.
 * Two tests skip the service and ask Drivers directly, with times in milliseconds. The helpers at
 * the end build the parameters and unpack the answers.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Xunit;

namespace Backend.Tests;

/// <summary>
/// The tests of one xUnit collection don't run at the same time, and they share the PostgresServer
/// that the constructor receives.
/// </summary>
[Collection(Databases.Name)]
public sealed class GuildTests(PostgresServer postgres)
{
    [Theory, OnSqlite, OnPostgres]
    public async Task AGuildLivesFromItsFoundingToItsEnd(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join("Anna");
        Device berta = await world.Join("Berta");
        JsonNode mine = (await anna.Value("CreateGuild", New("Spät Bremser")))!;
        Assert.Equal((0, "Spät Bremser", anna.Player), (Type(mine), (string)mine["playerGuildStatus"]!["name"]!, (string)mine["guildData"]!["leader"]!));
        // Names are compared without regard to case, also beyond ASCII: "ä" and "Ä" count as the
        // same letter. SQLite's built-in case folding covers only ASCII, so the comparison can't
        // be left to it.
        Assert.Equal(ResultType.GuildNameOwned, await berta.Result("CreateGuild", New("SPÄT bremser")));
        // Nobody founded "Redline" here. It's one of the guilds that a new service starts with,
        // and their names are taken too.
        Assert.Equal(ResultType.GuildNameOwned, await berta.Result("CreateGuild", New("redline")));
        Assert.Equal(ResultType.InvalidGuildConfiguration, await berta.Result("CreateGuild", New("Red\nline")));
        Assert.Equal(ResultType.PlayerAlreadyInGuild, await anna.Result("CreateGuild", New("Another one")));
        Assert.Equal(ResultType.GuildNotExist, await berta.Result("JoinGuild", New("Nobody's guild")));
        Assert.Equal(0, Type((await berta.Value("JoinGuild", New("spät bremser")))!));
        Assert.Equal(ResultType.PlayerAlreadyInGuild, await berta.Result("JoinGuild", New("Redline")));

        // The scripts that only the leader may call: a member is refused, the leader isn't.
        JsonObject aim = new() { ["PlayerID"] = anna.Player, ["IsAccepted"] = true, ["IsOpen"] = false, ["Message"] = "Hi", ["Data"] = new JsonObject { ["a"] = "b" } };
        // "aim" holds the parameters of all six scripts together, so one object serves for each.
        // Berta is a member by now, so the refusal is about her rank and not about a missing
        // membership.
        foreach (string script in (string[])["RemovePlayer", "AcceptRequest", "ChangeLeader", "SetIsOpen", "SetMessage", "UpdateGuildData"])
            Assert.Equal(ResultType.PlayerNotLeader, await berta.Result(script, aim));
        Assert.Equal(ResultType.None, await anna.Result("SetIsOpen", aim));
        Assert.Equal(ResultType.None, await anna.Result("SetMessage", aim));
        Device clara = await world.Join("Clara");
        // SetIsOpen has closed the guild, so JoinGuild succeeds but only leaves a request. The
        // empty value tells this apart from a real entry, which returns the guild status.
        Assert.Null(await clara.Value("JoinGuild", New("Spät Bremser")));
        Assert.Equal(1, Type((await clara.Value("GetMyGuildData"))!));
        // A request isn't a membership, so there is nothing to leave.
        Assert.Equal(ResultType.PlayerNotInGuild, await clara.Result("LeaveGuild"));
        aim["PlayerID"] = clara.Player;
        Assert.Equal(ResultType.None, await anna.Result("AcceptRequest", aim));
        // Accepting uses up the request, so a repeated call finds none.
        Assert.Equal(ResultType.PlayerNotRequested, await anna.Result("AcceptRequest", aim));
        JsonNode guild = (await clara.Value("GetMyGuildData"))!["guildData"]!;
        // The members are Anna, Berta and Clara. The clock hasn't moved since the founding.
        Assert.Equal(("Hi", 3), ((string)guild["message"]!, guild["playerList"]!.AsArray().Count));

        aim["PlayerID"] = anna.Player;
        // A leader can't get out by removing herself: the script answers as if she weren't a
        // member.
        Assert.Equal(ResultType.PlayerNotInGuild, await anna.Result("RemovePlayer", aim));
        aim["PlayerID"] = berta.Player;
        // While others remain, the leader must first hand over the guild. The order matters:
        // ChangeLeader makes Berta the leader, and only then can Anna leave as a normal member.
        Assert.Equal(ResultType.LeaderCantLeave, await anna.Result("LeaveGuild"));
        Assert.Equal(ResultType.None, await anna.Result("ChangeLeader", aim));
        Assert.Equal(ResultType.None, await anna.Result("LeaveGuild"));
        aim["PlayerID"] = clara.Player;
        // RemovePlayer returns the guild as it is afterwards. Only Berta is left, so the list has
        // one row, and 1 + 1 = 2.
        Assert.Equal(2, (await berta.Value("RemovePlayer", aim))!["playerList"]!.AsArray().Count + 1);
        Assert.Equal(2, Type((await clara.Value("GetMyGuildData"))!));
        // The chat has just these two lines, in the order of the events. Founding, joining,
        // accepting and changing the leader have written none.
        Assert.Equal(["guild_chat_member_left Anna", "guild_chat_member_kicked Clara"], (await Chat(berta, "Spät Bremser")).Select(line => (string)line["message"]!));
        // Berta leads the guild but is alone in it, so she may leave. With its last member the
        // guild ends, and its name can't be found any more.
        Assert.Equal(ResultType.None, await berta.Result("LeaveGuild"));
        Assert.Equal(ResultType.GuildNotExist, await clara.Result("GetGuildShortdData", New("Spät Bremser")));
    }

    /// <summary>Players can't join a full guild, and its leader can't accept requests.</summary>
    [Fact]
    public async Task AFullGuildTakesNoMoreMembers()
    {
        using World world = new(Store.Sqlite, postgres);
        Device anna = await world.Join();
        await anna.Value("CreateGuild", New("Full House"));
        int places = (int)(await anna.Value("GetGuildShortdData", New("Full House")))!["maxCount"]!;
        // The loop lets places - 2 players join. With Anna that makes places - 1 members, so
        // exactly one place stays free. For 30 places, for example, 28 join and 29 are in.
        for (int members = 1; members < places - 1; members++)
            Assert.Equal(ResultType.None, await (await world.Join()).Result("JoinGuild", New("Full House")));
        // Closing the guild turns the next two calls of JoinGuild into requests. Both are made
        // while a place is free, so the limit has to be checked again when the leader accepts.
        Assert.Equal(ResultType.None, await anna.Result("SetIsOpen", new JsonObject { ["IsOpen"] = false }));
        JsonObject[] asked = new JsonObject[2];
        for (int i = 0; i < asked.Length; i++)
        {
            Device guest = await world.Join();
            Assert.Null(await guest.Value("JoinGuild", New("Full House")));
            asked[i] = new JsonObject { ["PlayerID"] = guest.Player, ["IsAccepted"] = true };
        }
        // This takes the last place, so the second request, which was valid when it was made, must
        // now fail.
        Assert.Equal(ResultType.None, await anna.Result("AcceptRequest", asked[0]));
        Assert.Equal(ResultType.GuildMaxMemberCount, await anna.Result("AcceptRequest", asked[1]));
        // The guild is opened again so that the refusal below comes from the full guild and not
        // from a closed one.
        Assert.Equal(ResultType.None, await anna.Result("SetIsOpen", new JsonObject { ["IsOpen"] = true }));
        Assert.Equal(ResultType.GuildMaxMemberCount, await (await world.Join()).Result("JoinGuild", New("Full House")));
        Assert.Equal(places, (await Mine(anna))["playerList"]!.AsArray().Count);
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task ExperienceAndGuildTimeAreSharedAndHaveLimits(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join("Anna");
        Device berta = await world.Join("Berta");
        await anna.Value("CreateGuild", New("Redline 2"));
        await berta.Value("JoinGuild", New("Redline 2"));
        world.Clock.Move(TimeSpan.FromMinutes(10));
        JsonObject exp = new() { ["Value"] = 1000 };
        // Each member sends four times 1000 points, but ten minutes allow only 600 s × 2 = 1200
        // each, so 2400 for both. Task.Run lets the calls overlap even if one of them would run
        // synchronously, so a limit that is read and written in separate steps would let too much
        // through.
        await Task.WhenAll(Enumerable.Range(0, 8).Select(i => Task.Run(() => (i % 2 == 0 ? anna : berta).Result("UpdateExp", exp))));
        // Each member gets at most two points a second, no matter how many calls the game makes.
        Assert.Equal(2400, (int)(await Mine(anna))["exp"]!);
        // The same points are sent four times at once, as after a lost answer. They count once.
        world.Clock.Move(TimeSpan.FromMinutes(10));
        // The four calls have the same "Mark", so they add 50 once. The mark "two" makes the same
        // value a new upload, which gives 2400 + 50 + 50 = 2500. Both are far below what ten
        // minutes allow, so the limit plays no part.
        exp = new JsonObject { ["Value"] = 50, ["Mark"] = "one" };
        await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Task.Run(() => anna.Result("UpdateExp", exp))));
        exp["Mark"] = "two";
        Assert.Equal(ResultType.None, await anna.Result("UpdateExp", exp));
        Assert.Equal(2500, (int)(await Mine(anna))["exp"]!);

        JsonObject time = new() { ["Time"] = 3600.0, ["IsAd"] = false };
        // The script returns the seconds that are left in total. The clock stands still, so each
        // call adds a full hour up to the limit of twelve. The tolerance covers rounding.
        for (int hours = 1; hours <= 12; hours++)
            Assert.Equal(hours * 3600.0, (double)(await anna.Value("AddGuildTime", time))!, 0.5);
        // The limit belongs to the guild, not to the member: Berta hasn't given any time yet, but
        // is refused as well.
        Assert.Equal(ResultType.UpdateLimitExceeded, await berta.Result("AddGuildTime", time));
        // The same request is sent four times at once, as after a lost answer. It counts once.
        world.Clock.Move(TimeSpan.FromHours(2));
        JsonObject marked = new() { ["Time"] = 3600.0, ["IsAd"] = false, ["Mark"] = "one" };
        // Two hours have passed, so 10 of 12 hours are left, and the first call makes it 11. The
        // repeated calls must also succeed with 11 hours, because a game that lost the answer
        // needs the same result again.
        await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Task.Run(async () => Assert.Equal(11 * 3600.0, (double)(await anna.Value("AddGuildTime", marked))!, 0.5))));
        marked["Mark"] = "two";
        Assert.Equal(12 * 3600.0, (double)(await anna.Value("AddGuildTime", marked))!, 0.5);
        world.Clock.Move(TimeSpan.FromMinutes(20));
        JsonObject video = new() { ["Time"] = 1800.0, ["IsAd"] = true };
        // After 20 minutes, 11 h 40 min are left. The video's 30 minutes would give 12 h 10 min,
        // so the sum is cut to 12 hours. A gift that fits only in part is accepted.
        Assert.Equal(12 * 3600.0, (double)(await berta.Value("AddGuildTime", video))!, 0.5);
        world.Clock.Move(TimeSpan.FromMinutes(9));
        // Only nine minutes after her last video, Berta's next one is refused, although the guild
        // has room again.
        Assert.Equal(ResultType.UpdateLimitExceeded, await berta.Result("AddGuildTime", video));
        JsonNode own = (await Mine(berta))["playerList"]!.AsArray().Single(row => (string)row!["playfabID"]! == berta.Player)!;
        // Berta is credited with the video's full 1800 s, though just 1200 s fitted under the
        // guild's limit. The car "7" comes from the parameters with which she joined.
        Assert.Equal(("60", 1800, "7"), ((string)own["data"]!["adTime"]!, (int)own["resettableData"]!["time"]!, (string)own["data"]!["playerCar"]!));
        time["Time"] = 1e9;
        // An absurd amount is an error of the script and not a normal result, hence Fault instead
        // of Result.
        Assert.Equal(Refusal.InvalidParameters, await anna.Fault("AddGuildTime", time));
        world.Clock.Move(TimeSpan.FromDays(7));
        // After seven days the sums in "resettableData" have gone back to 0, for guild time and
        // for experience.
        own = (await Mine(berta))["playerList"]!.AsArray().Single(row => (string)row!["playfabID"]! == berta.Player)!;
        Assert.Equal((0, 0), ((int)own["resettableData"]!["time"]!, (int)own["resettableData"]!["exp"]!));
    }

    [Fact]
    public async Task ANewServiceHasTwentyFourGuildsThatAcceptPlayers()
    {
        using World world = new(Store.Sqlite, postgres);
        Device anna = await world.Join("Anna");
        // More guilds are asked for than exist. The list simply ends earlier.
        List<JsonNode> list = [.. (await anna.Value("GetLatestGuilds", new JsonObject { ["StartIndex"] = 0, ["Count"] = 100 }))!.AsArray().Select(guild => guild!)];
        Assert.Equal(24, list.Count);
        Assert.InRange(list.Min(guild => (int)guild["lv"]!), 1, 3);
        Assert.InRange(list.Max(guild => (int)guild["lv"]!), 12, 16);
        Assert.All(list, guild => Assert.InRange((int)guild["count"]!, 3, 29));
        // Needs at least one closed guild among the 24. Without one, Find returns null and the
        // test fails here.
        string closed = (string)list.Find(guild => !(bool)guild["isOpen"]!)!["name"]!;
        Assert.Null(await anna.Value("JoinGuild", New(closed)));
        // No player leads this guild, so nobody calls AcceptRequest. The request is still open
        // after one minute and has been accepted by the 21st.
        world.Clock.Move(TimeSpan.FromMinutes(1));
        Assert.Equal(1, Type((await anna.Value("GetMyGuildData"))!));
        world.Clock.Move(TimeSpan.FromMinutes(20));
        Assert.Equal(0, Type((await anna.Value("GetMyGuildData"))!));
        Assert.Equal(24, (await anna.Value("GetLatestGuilds", new JsonObject { ["StartIndex"] = 0, ["Count"] = 100 }))!.AsArray().Count);
        // The guilds from index 20 to 23 are left, so a page of ten has only four rows.
        Assert.Equal(4, (await anna.Value("GetGuilds", new JsonObject { ["StartIndex"] = 20, ["Count"] = 10 }))!.AsArray().Count);
    }

    /// <summary>A part of the name is enough. An exact match comes first, and characters such as % are no wildcards.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task ASearchFindsTheNearestName(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join("Anna");
        await anna.Value("CreateGuild", New("Left Lane Club"));
        Device berta = await world.Join("Berta");
        await berta.Value("CreateGuild", New("Redline 100%_!"));
        // "redline" and "RED" are both part of two names, and the shorter "Redline" must win over
        // "Redline 100%_!". As a wildcard, "%" would match every guild, but here it finds only the
        // name that contains it.
        foreach ((string typed, string found) in ((string, string)[])
            [("left", "Left Lane Club"), (" lane c", "Left Lane Club"), ("redline", "Redline"), ("RED", "Redline"), ("%", "Redline 100%_!"), ("grannies", "Turbo Grannies")])
            Assert.Equal(found, (string)(await anna.Value("GetGuildShortdData", New(typed)))!["name"]!);
        // "Lf" has letters of "Left" that aren't adjacent. As a wildcard, the underscore would
        // match the space in "Left Lane". A lone space finds nothing, though many a name contains
        // one.
        foreach (string typed in (string[])["Lf", "Left_Lane", " "])
            Assert.Equal(ResultType.GuildNotExist, await anna.Result("GetGuildShortdData", New(typed)));
    }

    [Fact]
    public async Task TheInventedDriversKeepAGuildAliveForMonths()
    {
        using World world = new(Store.Sqlite, postgres);
        Device anna = await world.Join("Anna");
        await anna.Value("JoinGuild", New("Cold Start"));
        long exp = 0;
        HashSet<string> faces = [];
        List<string> lines = [];
        int boosted = 0;
        for (int day = 0; day < 60; day++)
        {
            world.Clock.Move(TimeSpan.FromHours(24));
            JsonNode guild = await Mine(anna);
            Assert.True((long)guild["exp"]! >= exp);
            exp = (long)guild["exp"]!;
            faces.UnionWith(guild["playerList"]!.AsArray().Select(row => (string)row!["name"]!));
            boosted += (double)guild["guildTime"]! > 0.0 ? 1 : 0;
            List<JsonNode> chat = await Chat(anna, "Cold Start");
            Assert.InRange(chat.Count, 5, 50);
            // OrderBy is stable, so lines with the same date keep their places, and the comparison
            // fails only if the service returned them out of order. Comparing the dates as text in
            // ordinal order is the order that the game sees.
            Assert.Equal(chat.OrderBy(line => (string)line["date"]!, StringComparer.Ordinal), chat);
            // Lines with an empty sender are notices and not talk, so they're left out. At most
            // six lines a day are kept, 360 in all, of which more than 100 must differ.
            lines.AddRange(chat.Where(line => (string)line["sender"]! != "").Select(line => (string)line["message"]!).TakeLast(6));
        }
        // Enough new names must appear to show that drivers come and go, but not so many that the
        // guild seems full of strangers.
        Assert.InRange(faces.Count, 15, 40);
        Assert.InRange(boosted, 0, 10);
        Assert.True(lines.Distinct().Count() > 100);
    }

    /// <summary>Now and then a player meets a boost that others have given. But most of the time there is none, so that the player's own still counts.</summary>
    [Theory]
    [InlineData("Cold Start", 1.0)]
    [InlineData("Neon Snails", 1.0)]
    [InlineData("Neon Snails", 600.0)]
    public async Task DriversGiveABoostForATenthOfTheTime(string name, double hurry)
    {
        using World world = new(Store.Sqlite, postgres, hurry);
        Device anna = await world.Join("Anna");
        await anna.Value("JoinGuild", New(name));
        // Eight weeks with three visits a day, which makes 168.
        const int Visits = 8 * 7 * 3;
        int boosted = 0;
        int most = 0;
        for (int i = 0; i < Visits; i++)
        {
            // The steps of 14, 5 and 5 hours add up to a day with a night's pause. The clock moves
            // by that time divided by "hurry": at 600, the 14 hours become 84 seconds and the
            // whole day 144.
            world.Clock.Move(TimeSpan.FromHours((i % 3 == 0 ? 14.0 : 5.0) / hurry));
            JsonNode guild = await Mine(anna);
            boosted += (double)guild["guildTime"]! > 0.0 ? 1 : 0;
            most = Math.Max(most, guild["playerList"]!.AsArray().Count(row => (int)row!["resettableData"]!["time"]! > 0));
        }
        // Of 168 visits, 7 to 26 may meet a boost.
        Assert.InRange(boosted / (double)Visits, 0.04, 0.16);
        Assert.True(most > 5, $"Only {most} members have given guild time in a week.");
    }

    /// <summary>The time that drivers gave before they had to go remains.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task OnlyDriversWhoAreInTheGuildGiveItTime(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join("Anna");
        await anna.Value("CreateGuild", New("Only Us"));
        world.Clock.Move(TimeSpan.FromDays(2));
        await anna.Login();
        double left = 0.0;
        // Looks every 15 minutes, for up to 50 hours, until a boost of at least ten minutes is
        // met. If none comes, the range check below fails.
        for (int i = 0; i < 200 && left < 600.0; i++)
        {
            world.Clock.Move(TimeSpan.FromMinutes(15));
            left = (double)(await anna.Value("GetGuildTime"))!;
        }
        Assert.InRange(left, 600.0, 1800.0);
        // With the drivers removed, 28 more players join, so 29 players are in the guild. The
        // clock doesn't move meanwhile, so the remaining time must be exactly the same as before.
        foreach (JsonNode? driver in (await Mine(anna))["playerList"]!.AsArray().Where(row => (string)row!["playfabID"]! != anna.Player))
            await anna.Value("RemovePlayer", new JsonObject { ["PlayerID"] = (string)driver!["playfabID"]! });
        for (int players = 1; players < 29; players++)
            await (await world.Join()).Value("JoinGuild", New("Only Us"));
        Assert.Equal(left, (double)(await anna.Value("GetGuildTime"))!);
        // At most 1800 s were left, so the first step of 30 minutes already uses them up. Any
        // later time could only come from drivers who aren't in the guild.
        for (int i = 0; i < 200; i++)
        {
            world.Clock.Move(TimeSpan.FromMinutes(30));
            Assert.Equal(0.0, (double)(await anna.Value("GetGuildTime"))!);
        }
    }

    /// <summary>As far as players get in their time. The game shows the league of the best stage, from Bronze IV to Silver III.</summary>
    [Fact]
    public void DriversGetAsFarAsPlayersInTheirTime()
    {
        using World world = new(Store.Sqlite, postgres);
        Drivers drivers = new(world.Settings, new Faces(world.Settings));
        const long Day = 24L * 3_600_000;
        Dictionary<long, List<int>> stages = new() { [1] = [], [28] = [], [84] = [] };
        for (int i = 0; i < 50; i++)
        {
            Guild guild = new("GUILD " + i, "", Founded: 0, "", IsOpen: true, "", "", 0, 0, 0);
            foreach (Driver driver in drivers.At(guild, 100 * Day))
            {
                int best = 0;
                // Follows each driver for 3000 days from their own start, not from the guild's
                // founding. The stage may never fall and must stay from 51 to 400; on the first
                // day "best" is still 0, so 51 is the lower bound.
                for (long day = 0; day < 3000; day++)
                {
                    int stage = drivers.Progress(guild, driver, driver.Since + (day * Day)).Stage;
                    Assert.InRange(stage, Math.Max(best, 51), 400);
                    best = stage;
                    if (stages.TryGetValue(day, out List<int>? all))
                        all.Add(stage);
                }
            }
        }
        // With an even count this takes the upper of the two middle values: of four stages, the
        // third smallest.
        int Median(long day) => stages[day].Order().ElementAt(stages[day].Count / 2);
        Assert.InRange(Median(1), 60, 115);
        Assert.InRange(Median(28), 180, 350);
        Assert.InRange(Median(84), 250, 400);
    }

    /// <summary>Otherwise a leader who removes one driver removes two.</summary>
    [Fact]
    public void EachDriverOfAGuildHasTheirOwnNameAndIdAndKeepsThem()
    {
        using World world = new(Store.Sqlite, postgres);
        Drivers drivers = new(world.Settings, new Faces(world.Settings));
        for (int i = 0; i < 50; i++)
        {
            Guild guild = new("GUILD " + i, "", Founded: 0, "", IsOpen: true, "", "", 0, 0, 0);
            // A place can pass to another driver later, so the place alone doesn't identify
            // anyone. Together with the start of the stay it does.
            Dictionary<(int Place, long Since), Face> known = [];
            for (int day = 0; day < 1000; day += 3)
            {
                List<Driver> present = drivers.At(guild, day * 24L * 3_600_000);
                Assert.Equal(present.Count, present.DistinctBy(driver => driver.Face.Name).Count());
                Assert.Equal(present.Count, present.DistinctBy(driver => driver.Face.Id).Count());
                // The first time a driver is seen, their face is stored and compared with itself.
                // From then on, the stored face must match, so a name or id that changes during a
                // stay is noticed.
                foreach (Driver driver in present)
                    Assert.Equal(driver.Face, known.TryGetValue((driver.Place, driver.Since), out Face? face) ? face : known[(driver.Place, driver.Since)] = driver.Face);
            }
        }
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task OnlyMembersReadAndWriteInAGuild(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join("Anna");
        Device berta = await world.Join("Berta");
        await anna.Value("CreateGuild", New("Late Brakers"));
        JsonObject message = new() { ["ChatName"] = "Late Brakers", ["Message"] = "Is <b>anybody</b> here?" };
        // To an outsider the chat seems not to exist. Reading it succeeds, but gives no lines.
        Assert.Equal(ResultType.ChatNotExist, await berta.Result("SendMessageAndRefresh", message));
        Assert.Empty(await Chat(berta, "Late Brakers"));
        // The script returns the chat's lines, including the new one. Markup is stored as it was
        // typed.
        Assert.Equal("Is <b>anybody</b> here?", (string)(await anna.Value("SendMessageAndRefresh", message))![0]!["message"]!);
        Assert.Equal(ResultType.None, await anna.Result("SendMessage", message));
        Assert.Equal([anna.Player, anna.Player], (await Chat(anna, "Late Brakers")).Select(line => (string)line["playfabId"]!));
        message["Message"] = new string('x', 201);
        Assert.Equal(ResultType.ToLongMessage, await anna.Result("SendMessage", message));
        // Revision 2 of "RemovePlayer" belongs to the chat and doesn't remove the player from the guild.
        Assert.Equal(ResultType.None, await anna.Result("RemovePlayer", new JsonObject { ["ChatName"] = "Late Brakers", ["PlayerId"] = anna.Player }, revision: 2));
        Assert.Equal(0, Type((await anna.Value("GetMyGuildData"))!));
    }

    /// <summary>A member who writes too much must not push the other members' lines out of the chat.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task AMemberCannotWriteFasterThanTheGameAllows(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join("Anna");
        Device berta = await world.Join("Berta");
        await anna.Value("CreateGuild", New("Late Brakers"));
        await berta.Value("JoinGuild", New("Late Brakers"));
        JsonObject line = new() { ["ChatName"] = "Late Brakers", ["Message"] = "Hello!" };
        Assert.Equal(ResultType.None, await anna.Result("SendMessage", line));
        // Sends the lines at once and returns how many were accepted. Alternating between the two
        // scripts shows that they share one limit.
        async Task<int> Write(int times)
        {
            ResultType[] results = await Task.WhenAll(Enumerable.Range(0, times).Select(i => Task.Run(() => berta.Result(i % 2 == 0 ? "SendMessage" : "SendMessageAndRefresh", line))));
            // A line that comes too soon is refused. The game then sends it again by itself.
            Assert.All(results, result => Assert.True(result is ResultType.None or ResultType.RequestRateLimitExceeded));
            return results.Count(result => result == ResultType.None);
        }
        // Four lines may come at once, then one more every 20 seconds. The loop below thus adds
        // six, which makes ten.
        Assert.Equal(4, await Write(110));
        for (int i = 0; i < 6; i++)
        {
            world.Clock.Move(TimeSpan.FromSeconds(20));
            Assert.Equal(1, await Write(5));
        }
        // Leaving and joining again must not restore the allowance, so the next attempt gets no
        // line through. The 30 departures must not flood the chat either: only one notice of them
        // is found below, and Anna's line is still there.
        for (int i = 0; i < 30; i++)
        {
            Assert.Equal(ResultType.None, await berta.Result("LeaveGuild"));
            await berta.Value("JoinGuild", New("Late Brakers"));
        }
        Assert.Equal(0, await Write(5));
        List<JsonNode> chat = await Chat(anna, "Late Brakers");
        Assert.Equal((1, 10, 1), (Of(anna.Player), Of(berta.Player), chat.Count(said => (string)said["message"]! == "guild_chat_member_left Berta")));
        // After a pause of three minutes, the full four lines are possible again.
        world.Clock.Move(TimeSpan.FromMinutes(3));
        Assert.Equal(4, await Write(5));

        // Notices have an empty sender and don't count as lines that the player wrote.
        int Of(string player) => chat.Count(said => (string)said["playfabId"]! == player && (string)said["sender"]! != "");
    }

    /// <summary>
    /// Runs of line breaks and tabs become one space, and those at the ends vanish. Direction
    /// marks, control characters and the zero-width space are dropped. Joiners and variation
    /// selectors stay, because Persian words and combined emoji need them. A flag keeps its tag
    /// characters only if the closing U+E007F is there; the second flag lacks it and becomes plain.
    /// U+3164 looks blank, so a text of nothing else counts as empty, which is null here.
    /// </summary>
    [Theory]
    [InlineData("a\n\n\n\r\nb\tc", "a b c")]
    [InlineData("\n\u202Etxet\u2028\u2029\u2066x\u0007\u200B", "txet x")]
    [InlineData("می\u200Cخواهم 👩\u200D🚀 ❤\uFE0F", "می\u200Cخواهم 👩\u200D🚀 ❤\uFE0F")]
    [InlineData("🏴\U000E0067\U000E0062\U000E0073\U000E0063\U000E0074\U000E007F🏴\U000E0067\U000E0062", "🏴\U000E0067\U000E0062\U000E0073\U000E0063\U000E0074\U000E007F🏴")]
    [InlineData("\n\u3164\n", null)]
    public async Task ATextInAGuildKeepsNeitherLineBreaksNorDirectionMarks(string typed, string? kept)
    {
        using World world = new(Store.Sqlite, postgres);
        Device anna = await world.Join("Anna");
        await anna.Value("CreateGuild", New("Late Brakers"));
        JsonObject message = new() { ["ChatName"] = "Late Brakers", ["Message"] = typed };
        // If nothing visible is left, the chat refuses the line with ToLongMessage and stores
        // none. The guild's own message may be empty, so SetMessage succeeds in both cases.
        Assert.Equal(kept == null ? ResultType.ToLongMessage : ResultType.None, await anna.Result("SendMessage", message));
        Assert.Equal(ResultType.None, await anna.Result("SetMessage", message));
        Assert.Equal(kept, (await Chat(anna, "Late Brakers")).Select(line => (string)line["message"]!).SingleOrDefault());
        Assert.Equal(kept ?? "", (string)(await Mine(anna))["message"]!);
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task APlayerWhoIsAcceptedWhileJoiningAnotherGuildEndsUpInOne(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join("Anna");
        JsonObject closed = New("Behind Doors");
        closed["IsOpen"] = false;
        await anna.Value("CreateGuild", closed);
        await (await world.Join("Berta")).Value("CreateGuild", New("Open House"));
        for (int i = 0; i < 15; i++)
        {
            Device guest = await world.Join();
            await guest.Value("JoinGuild", closed);
            JsonObject answer = new() { ["PlayerID"] = guest.Player, ["IsAccepted"] = true };
            // The guest has a request in the closed guild and enters the open one at the same
            // moment. Whichever call comes first must make the other fail.
            ResultType[] results = await Task.WhenAll(Task.Run(() => anna.Result("AcceptRequest", answer)), Task.Run(() => guest.Result("JoinGuild", New("Open House"))));
            // Reads the table directly, because a second membership might not show in a script's
            // answer. Two rows would add a second name to the outcome, which then matches neither
            // allowed text. The guild's key is its name in capitals.
            string[] guilds = [.. (await world.Settings.Database.Run(work => work.Rows("SELECT guild FROM members WHERE player = @player", ("player", guest.Player)))).Select(row => row.Text("guild"))];
            // The call that comes first succeeds, and the other is refused.
            string outcome = $"{results[0]} {results[1]} {string.Join(' ', guilds)}";
            Assert.True(outcome is "None PlayerAlreadyInGuild BEHIND DOORS" or "PlayerNotRequested None OPEN HOUSE", outcome);
            // The guest leaves so that the rounds don't fill either guild.
            Assert.Equal(ResultType.None, await guest.Result("LeaveGuild"));
        }
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task AtMostAnHourOfExperienceCountsAndNoneAfterTheClockWasSetBack(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join("Anna");
        await anna.Value("CreateGuild", New("Redline 2"));
        JsonObject exp = new() { ["Value"] = 100_000 };
        world.Clock.Move(TimeSpan.FromHours(9));
        // Read after the clock has moved, so that the difference is Anna's upload alone. Of the
        // nine hours only one counts: 3600 s × 2 points = 7200.
        long before = (long)(await Mine(anna))["exp"]!;
        Assert.Equal(ResultType.None, await anna.Result("UpdateExp", exp));
        Assert.Equal(before + 7200, (long)(await Mine(anna))["exp"]!);
        world.Clock.Move(TimeSpan.FromHours(-1));
        before = (long)(await Mine(anna))["exp"]!;
        // The last upload now lies an hour ahead of the clock. No time has passed since then, so
        // the call succeeds but adds nothing.
        Assert.Equal(ResultType.None, await anna.Result("UpdateExp", exp));
        Assert.Equal(before, (long)(await Mine(anna))["exp"]!);
    }

    /// <summary>
    /// The server's clock was ahead for a while. The chat lines, videos and wrong passwords of that time must not make the player wait later.
    /// </summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task AClockThatWasAheadMakesNobodyWaitLater(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join("Anna");
        await anna.Value("CreateGuild", New("Late Brakers"));
        JsonObject video = new() { ["Time"] = 1800.0, ["IsAd"] = true };
        JsonObject Line(string text) => new() { ["ChatName"] = "Late Brakers", ["Message"] = text };
        JsonObject Login(string password) => new() { ["kind"] = 8, ["credential"] = new JsonObject { ["userName"] = "Anna", ["password"] = password } };
        await anna.Data("link", Login("a good password"));
        Assert.Equal(ResultType.None, await anna.Result("SendMessage", Line("0")));
        world.Clock.Move(TimeSpan.FromHours(5));
        for (int i = 1; i <= 4; i++)
            Assert.Equal(ResultType.None, await anna.Result("SendMessage", Line("" + i)));
        await anna.Value("AddGuildTime", video);
        // The refusals are expected, so their codes aren't checked. They only build up the wait
        // that must be gone later.
        for (int i = 0; i < 10; i++)
            await anna.Refused("login", Login("a bad password"));

        world.Clock.Move(TimeSpan.FromHours(-5) + TimeSpan.FromMinutes(3));
        Assert.Equal(ResultType.None, await anna.Result("SendMessage", Line("5")));
        await anna.Value("AddGuildTime", video);
        Assert.Equal(0, await anna.Refused("login", Login("a good password")));
        // When line 5 came, the server gave lines 1 to 4 the current time. That's five lines at once, so line 6 must wait.
        Assert.Equal(ResultType.RequestRateLimitExceeded, await anna.Result("SendMessage", Line("6")));
        world.Clock.Move(TimeSpan.FromMinutes(1));
        Assert.Equal(ResultType.None, await anna.Result("SendMessage", Line("6")));
        Assert.Equal("0 1 2 3 4 5 6", string.Join(' ', (await Chat(anna, "Late Brakers")).Where(said => (string)said["playfabId"]! == anna.Player).Select(said => (string)said["message"]!)));
    }

    /// <summary>Otherwise the boost would last until that date, and the members couldn't add any time until then.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task GuildTimeFromAYearInTheFutureDoesNotCount(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join("Anna");
        await anna.Value("CreateGuild", New("Late Brakers"));
        JsonObject time = new() { ["Time"] = 3600.0, ["IsAd"] = false };
        world.Clock.Move(TimeSpan.FromDays(365));
        await anna.Login();
        await anna.Value("AddGuildTime", time);
        world.Clock.Move(TimeSpan.FromDays(-365));
        await anna.Login();
        // The stored end of the boost is a year ahead, far beyond the twelve hours that are
        // possible, so it counts as no time. A new gift then starts from zero and gives exactly
        // one hour.
        Assert.Equal(0.0, (double)(await Mine(anna))["guildTime"]!);
        Assert.Equal(3600.0, (double)(await anna.Value("AddGuildTime", time))!);
    }

    /// <summary>
    /// Serves for founding, joining and searching alike. It makes a new object on each call, so a
    /// test can change one, for example to found a closed guild, without affecting others.
    /// </summary>
    private static JsonObject New(string name) => new()
    {
        ["GuildName"] = name,
        ["IsOpen"] = true,
        ["GuildData"] = new JsonObject { ["crestIndex"] = "3", ["crestColor"] = "FF0000FF" },
        ["PlayerData"] = new JsonObject { ["playerCar"] = "7", ["maxRace"] = "60" },
    };

    /// <summary>
    /// As the tests show, 0 is a member, 1 has an open request and 2 has neither.
    /// </summary>
    private static int Type(JsonNode mine) => (int)mine["playerGuildStatus"]!["type"]!;

    private static async Task<JsonNode> Mine(Device device) => (await device.Value("GetMyGuildData"))!["guildData"]!;

    /// <summary>
    /// A chat that is missing from the answer becomes an empty list, so a chat that the player may
    /// not read looks the same as one without lines.
    /// </summary>
    private static async Task<List<JsonNode>> Chat(Device device, string name) =>
        [.. ((await device.Value("GetMessages", new JsonObject { ["Chats"] = new JsonArray(name) }))![name]?.AsArray() ?? []).Select(line => line!)];
}
