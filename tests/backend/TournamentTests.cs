/*
 * Exercises the tournament service from the outside, through simulated devices that sign in to a
 * World and move its clock by hand. The usual path is join, submit a score, move the clock to the
 * end, then collect the prize, and each call answers with a ResultType that is checked at once.
 * Standings and the list of tournaments are read back as JSON through Rows and List. A few tests
 * skip the devices and check Schedule, Rivals and Scale directly. Where a state can't be reached
 * by calls, a test writes to the database with SQL.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Xunit;

namespace Backend.Tests;

/// <summary>
/// The server comes in through the constructor as a shared fixture. Tests that use only Sqlite hand
/// it on too, but World asks it for a new database only if the store is Postgres.
/// </summary>
[Collection(Databases.Name)]
public sealed class TournamentTests(PostgresServer postgres)
{
    [Theory, OnSqlite, OnPostgres]
    public async Task ATournamentRunsFromJoiningToAPrizeThatOneDeviceCollects(Store store)
    {
        using World world = new(store, postgres);
        Device device = await world.Join("Anna");
        JsonNode open = (await List(device))[0];
        Assert.Equal(("first", "stage"), ((string)open["name"]!, (string)open["competitionKey"]!));
        JsonObject first = new() { ["TournamentID"] = "first", ["RangeValue"] = 1.0, ["Value"] = 44.0 };
        // A score is refused before the player has joined, so the join must come first.
        Assert.Equal(ResultType.PlayerNotInTournament, await device.Result("SubmitTournamentValue", first));
        Assert.Equal(ResultType.None, await device.Result("JoinTournament", first));
        // If the answer to a join was lost, the player may try again.
        Assert.Equal(ResultType.None, await device.Result("JoinTournament", first));
        Assert.Equal(ResultType.None, await device.Result("SubmitTournamentValue", first));
        // A lower score is accepted without an error but doesn't replace the better one: the
        // standings below still show 44, not 12.
        first["Value"] = 12.0;
        Assert.Equal(ResultType.None, await device.Result("SubmitTournamentValue", first));
        Assert.Equal(24 * 3600.0, (double)(await List(device))[0]["timeToEnd"]!, 1.0);
        // While time is left, neither collecting nor finishing ends the tournament early.
        Assert.Equal(ResultType.UserDoesntFinishTournament, await device.Result("CollectReward", first));
        Assert.Equal(ResultType.UserDoesntFinishTournament, await device.Result("FinishTournament", first));

        // Exactly 24 hours after the join, the tournament already counts as over. The end itself
        // is no longer part of the running time.
        world.Clock.Move(TimeSpan.FromHours(24));
        JsonNode over = (await List(device))[0];
        Assert.True((bool)over["rewarded"]!);
        Assert.Null(over["timeToEnd"]);
        JsonNode own = Rows(await device.Value("GetTournament", first)).Single(row => (string)row["playFabId"]! == device.Player);
        Assert.Equal(("Anna", 44.0), ((string)own["displayName"]!, (double)own["value"]!));

        // The same custom id with another device id is the same player on a second device.
        Device other = new(world, device.CustomId, "device2");
        await other.Login();
        Assert.Equal(ResultType.None, await other.Result("CollectReward", first));
        // The device that got the prize may ask again and hears the same answer, as after a lost
        // reply. The first device is told that nothing is left.
        Assert.Equal(ResultType.None, await other.Result("CollectReward", first));
        await device.Login();
        Assert.Equal(ResultType.NoRewardToCollect, await device.Result("CollectReward", first));
        Assert.DoesNotContain(await List(device), tournament => (bool)tournament["rewarded"]! || (string)tournament["name"]! == "first");
    }

    [Fact]
    public async Task NewTournamentsOpenRegularlyAndNeverTwoAtOnce()
    {
        using World world = new(Store.Sqlite, postgres);
        Device device = await world.Join();
        // The first tournament is played to its end beforehand, so that the list below holds the
        // regular cups.
        await Play(world, device, "first", 2.0, TimeSpan.FromHours(24));
        HashSet<string> seen = [];
        for (int hour = 0; hour < 24 * 28; hour += 3)
        {
            List<JsonNode> list = await List(device);
            // The list has one row for each type, in the order 0, 1, 2, whether a cup is open or
            // not. Other tests rely on this when they read the premium cup at index 2.
            Assert.Equal([0, 1, 2], list.Select(tournament => (int)tournament["type"]!));
            Assert.All(list, tournament => Assert.True((double)tournament["timeToNextTournament"]! >= 1.0));
            // SingleOrDefault throws if two rows can be joined at the same time, which is how the
            // test proves that cups never overlap for joining.
            JsonNode? open = list.SingleOrDefault(tournament => tournament["timeToJoinEnd"] != null);
            if (open != null)
                seen.Add((string)open["name"]!);
            world.Clock.Move(TimeSpan.FromHours(3));
            await device.Data("account");
        }
        // A premium tournament has precedence, so some others never open for this player.
        Assert.Equal([5, 7, 7], ((string[])["premium", "regional", "world"]).Select(word => seen.Count(name => name.StartsWith(word, StringComparison.Ordinal))));
    }

    [Theory]
    [InlineData(-10)]
    [InlineData(1)]
    [InlineData(13)]
    public async Task APlayerWhoComesOnlyOnSaturdayEveningsMeetsAllKindsOfCups(int zone)
    {
        using World world = new(Store.Sqlite, postgres);
        Device device = await world.Join();
        await Play(world, device, "first", 2.0, TimeSpan.FromHours(24));
        // 7 March 2026 is a Saturday. Eight in the evening there is 07:00 UTC on Saturday for zone
        // 13, but 06:00 UTC on Sunday for zone -10, so the zones meet the schedule at different
        // points.
        world.Clock.Set(new DateTimeOffset(2026, 3, 7, 20, 0, 0, TimeSpan.FromHours(zone)));
        Dictionary<string, int> joined = new() { ["world"] = 0, ["regional"] = 0, ["premium"] = 0 };
        for (int week = 0; week < 12; week++)
        {
            await device.Login();
            // A cup from an earlier week is settled first, and the list is then fetched anew to
            // look for an open one.
            if ((await List(device)).Find(cup => (bool)cup["rewarded"]!) is { } over)
                Assert.Equal(ResultType.None, await device.Result("CollectReward", Name((string)over["name"]!)));
            if ((await List(device)).Find(cup => cup["timeToJoinEnd"] != null) is { } open)
            {
                string name = (string)open["name"]!;
                Assert.Equal(ResultType.None, await device.Result("JoinTournament", Name(name)));
                // The kind is the part before the hyphen, "world" for "world-17". A name of
                // another kind would throw here, because the increment reads the key first.
                joined[name.Split('-')[0]]++;
            }
            world.Clock.Move(TimeSpan.FromDays(7));
        }
        // At most one cup is joined a week, so the three counts share twelve visits.
        Assert.All(joined, kind => Assert.InRange(kind.Value, 2, 6));
    }

    /// <summary>In an earlier version, the cup of this name was two weeks later. The player joined it there, and then updated the game.</summary>
    [Fact]
    public async Task ACupThatRunsWhileTheScheduleIsChangedKeepsItsTimes()
    {
        using World world = new(Store.Sqlite, postgres);
        Slot slot = new Schedule(1.0).Find("premium-15")!;
        world.Clock.Set(DateTimeOffset.FromUnixTimeMilliseconds(slot.Opens));
        Device device = await world.Join();
        JsonObject cup = new() { ["TournamentID"] = slot.Name, ["RangeValue"] = 2.0, ["Value"] = 9.0 };
        Assert.Equal(ResultType.None, await device.Result("JoinTournament", cup));
        TimeSpan later = TimeSpan.FromDays(15);
        // Moves the stored times of the entry by 15 days while the schedule stays as it is, so the
        // two now disagree about this cup.
        await world.Settings.Database.Run(work => work.Do("UPDATE entries SET joined = joined + @later, ends = ends + @later", ("later", (long)later.TotalMilliseconds)));
        world.Clock.Move(later + TimeSpan.FromHours(42));
        await device.Login();
        Assert.Equal(ResultType.None, await device.Result("SubmitTournamentValue", cup));
        // The clock stands 42 hours after the moved start and 42 hours are left, so the cup keeps
        // its full 84 hours, counted from the stored times.
        Assert.Equal(42 * 3600.0, (double)(await List(device))[2]["timeToEnd"]!, 1.0);
        // The player's own score doesn't change between the two sums. The growth from here to the
        // end therefore comes from the rivals, who must follow the moved times as well.
        double half = await CardsOfAll();
        world.Clock.Move(TimeSpan.FromHours(42));
        Assert.True((bool)(await List(device))[2]["rewarded"]!);
        Assert.InRange(await CardsOfAll(), half * 1.2, half * 5.0);

        Assert.Equal(ResultType.None, await device.Result("CollectReward", cup));
        // Steps of six hours lead to the next premium cup that can be joined, which shows that the
        // moved entry doesn't block later ones.
        while ((await List(device))[2]["timeToJoinEnd"] == null)
            world.Clock.Move(TimeSpan.FromHours(6));
        Assert.Equal(ResultType.None, await device.Result("JoinTournament", Name((string)(await List(device))[2]["name"]!)));

        async Task<double> CardsOfAll() => Rows(await device.Value("GetTournament", cup)).Sum(row => (double)row["value"]!);
    }

    /// <summary>The server's clock may be years ahead. The player must not wait that long for the prize or the next cup.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task ACupThatWasJoinedWhileTheClockWasAheadIsOverOnceTheClockIsRight(Store store)
    {
        using World world = new(store, postgres);
        Device device = await world.Join();
        // Kept so that the clock can return to the right date after the jump ahead.
        DateTimeOffset today = world.Clock.GetUtcNow();
        Slot ahead = new Schedule(1.0).Find("world-17")!;
        world.Clock.Set(DateTimeOffset.FromUnixTimeMilliseconds(ahead.Opens));
        JsonObject cup = Name(ahead.Name);
        cup["Value"] = 30.0;
        Assert.Equal(ResultType.None, await device.Result("JoinTournament", cup));
        Assert.Equal(ResultType.None, await device.Result("SubmitTournamentValue", cup));
        // The cup goes on if the clock is some hours behind, or if an empty battery has set the clock back to the year 2000.
        foreach (DateTimeOffset behind in new[] { world.Clock.GetUtcNow().AddHours(-23), DateTimeOffset.UnixEpoch.AddYears(30) })
        {
            world.Clock.Set(behind);
            Assert.NotNull((await List(device))[0]["timeToEnd"]);
        }

        // The right date lies before the moment of joining, and yet the cup is over at once
        // instead of weeks later.
        world.Clock.Set(today);
        Assert.True((bool)(await List(device))[0]["rewarded"]!);
        // The standings shown right away must be the final ones. They are compared as text with
        // those at the scheduled end, so order and scores may not differ.
        string atOnce = (await device.Value("GetTournament", cup))!.ToJsonString();
        world.Clock.Set(DateTimeOffset.FromUnixTimeMilliseconds(ahead.Ends));
        Assert.Equal((await device.Value("GetTournament", cup))!.ToJsonString(), atOnce);

        world.Clock.Set(today);
        Assert.Equal(ResultType.None, await device.Result("CollectReward", cup));
        while ((await List(device)).TrueForAll(tournament => tournament["timeToJoinEnd"] == null))
            world.Clock.Move(TimeSpan.FromHours(6));
        JsonObject next = Name((string)(await List(device)).Find(tournament => tournament["timeToJoinEnd"] != null)!["name"]!);
        next["RangeValue"] = 2.0;
        Assert.Equal(ResultType.None, await device.Result("JoinTournament", next));
        // A player's range is their best league. From range 2 on, they are also offered premium cups.
        Assert.Equal(3, (await List(device)).Count);
    }

    [Theory]
    [InlineData(-1, 10)]
    [InlineData(0, 0)]
    [InlineData(24 * 3600 - 1, 0)]
    [InlineData(24 * 3600, 14)]
    public void ATournamentOpensAndClosesToTheSecond(int seconds, int result)
    {
        Schedule schedule = new(1.0);
        Slot slot = schedule.Find("world-7")!;
        // The seconds become milliseconds, the unit of the schedule. Joining is open for 86,400
        // seconds: the last of them still gives 0, the moment after gives 14.
        long now = slot.Opens + (seconds * 1000L);
        Assert.Equal(result, now < slot.Opens ? 10 : now >= slot.Closes ? 14 : 0);
        Assert.Equal(seconds < 0 ? "world-6" : "world-7", schedule.Latest(0, now).Name);
        // The cups follow each other without a gap: the regional cup opens in the millisecond in
        // which the world cup of the same number ends.
        Assert.Equal(slot.Ends, schedule.Find("regional-7")!.Opens);
        // Only the exact spelling of a name is found. A leading zero, or a number too large for 32
        // bits, gives null and no exception.
        Assert.Null(schedule.Find("world-07"));
        Assert.Null(schedule.Find("world-99999999999999"));
    }

    [Fact]
    public void RivalsNeverFallBackAndEndWhereASteadyPlayerCanBeatMostOfThem()
    {
        using World world = new(Store.Sqlite, postgres);
        Rivals rivals = new(new Faces(world.Settings));
        int steady = 0;
        int keen = 0;
        for (int i = 0; i < 100; i++)
        {
            ulong seed = Luck.Seed("test " + i);
            // The goals take turns, so the 100 seeds cover stages 34 times and the other two 33
            // times each.
            string goal = ((string[])["stage", "soft", "card"])[i % 3];
            List<Rival> before = rivals.At(seed, goal, 80.0, 0.0, 2.0);
            // Everyone starts at stage 1, but with no cash and no cards.
            Assert.All(before, rival => Assert.Equal(goal == "stage" ? 1.0 : 0.0, rival.Value));
            Assert.Equal(50, before.Select(rival => rival.Face.Name).Distinct().Count());
            // Runs a little past the end, to about 1.04, so that scores are also checked after the
            // full time.
            for (double share = 0.02; share <= 1.05; share += 0.02)
            {
                List<Rival> after = rivals.At(seed, goal, 80.0, share, 2.0);
                // Zip pairs the rivals by position, so the same face must stay at the same index
                // while its score may only grow.
                Assert.All(after.Zip(before), pair => Assert.True(pair.First.Value >= pair.Second.Value && pair.First.Face == pair.Second.Face));
                before = after;
            }
            // Counts the rivals ahead of a player who reaches exactly the level they were made
            // for. From 4 to 19 ahead means a finish between fifth and twentieth.
            int place = before.Count(rival => rival.Value > Scale.Value(goal, 80.0));
            steady += place is >= 4 and < 20 ? 1 : 0;
            // The keen player reaches 80 + 15 × ln 3, about level 96.5, and should have at most
            // two rivals ahead.
            keen += before.Count(rival => rival.Value > Scale.Value(goal, 80.0 + (15.0 * Math.Log(3.0)))) < 3 ? 1 : 0;
        }
        // The rivals are drawn by lot, so 70 of the 100 seeds are enough.
        Assert.InRange(steady, 70, 100);
        Assert.InRange(keen, 70, 100);
    }

    /// <summary>
    /// The allowed error grows with the score. At 3.3e25, neighbouring doubles are already about
    /// 4e9 apart, so one fixed small tolerance couldn't fit all rows.
    /// </summary>
    [Theory]
    [InlineData("stage", 137.0)]
    [InlineData("soft", 123456.78)]
    [InlineData("soft", 3.3e25)]
    [InlineData("card", 512.0)]
    public void AScoreConvertsToALevelAndBack(string goal, double value) => Assert.Equal(value, Scale.Value(goal, Scale.Level(goal, value) + 1e-12), value * 1e-9);

    [Theory, OnSqlite, OnPostgres]
    public async Task PlayersOfOneStrengthMeet(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join("Anna");
        Device berta = await world.Join("Berta");
        // The two play one after the other, a day each, with the same range and score, so that
        // they end up equally strong.
        await Play(world, anna, "first", 0.0, TimeSpan.FromHours(24));
        await Play(world, berta, "first", 0.0, TimeSpan.FromHours(24));
        while ((await List(anna)).TrueForAll(tournament => tournament["timeToJoinEnd"] == null))
            world.Clock.Move(TimeSpan.FromHours(6));
        string name = (string)(await List(anna)).Find(tournament => tournament["timeToJoinEnd"] != null)!["name"]!;
        Assert.Equal(ResultType.None, await anna.Result("JoinTournament", Name(name)));
        Assert.Equal(ResultType.None, await berta.Result("JoinTournament", Name(name)));
        JsonNode forAnna = (await anna.Value("GetTournament", Name(name)))!;
        // The 50 rivals and the two players share one table.
        Assert.Equal(52, Rows(forAnna).Count);
        // Both players must see the same table down to the order of the rows, not just the same
        // names.
        Assert.Equal(forAnna.ToJsonString(), (await berta.Value("GetTournament", Name(name)))!.ToJsonString());
        // A player can be in only one cup at a time, so another name is refused until they leave
        // this one.
        Assert.Equal(ResultType.PlayerAlreadyInTournament, await anna.Result("JoinTournament", Name("world-30")));
        Assert.Equal(ResultType.None, await anna.Result("RemoveFromTournament", Name(name)));
        Assert.Equal(51, Rows(await berta.Value("GetTournament", Name(name))).Count);
    }

    /// <summary>The service chooses the other drivers by the player's league.</summary>
    [Theory]
    [InlineData(1.0, 60.0)]
    [InlineData(1.0, 75.0)]
    [InlineData(2.0, 105.0)]
    [InlineData(4.0, 210.0)]
    public async Task InTheFirstCupAPlayersEarlierBestBringsAGoodPlace(double range, double best)
    {
        using World world = new(Store.Sqlite, postgres);
        // The other drivers are drawn by lot, so a single place says little.
        List<int> places = [];
        for (int i = 0; i < 5; i++)
        {
            Device device = await world.Join("Driver " + i);
            JsonObject first = new() { ["TournamentID"] = "first", ["RangeValue"] = range, ["Value"] = best };
            Assert.Equal(ResultType.None, await device.Result("JoinTournament", first));
            // The clock also moves on between the drivers, so each joins at another moment and
            // meets other rivals.
            world.Clock.Move(TimeSpan.FromHours(24));
            // A score that arrives when the time is up still counts, as long as the prize hasn't
            // been collected.
            Assert.Equal(ResultType.None, await device.Result("SubmitTournamentValue", first));
            places.Add((int)Rows(await device.Value("GetTournament", first)).Single(row => (string)row["playFabId"]! == device.Player)["position"]!);
        }
        Assert.InRange(places.Average(), 0.0, 19.0);
    }

    /// <summary>A player with little time has to reach more than last time in cups for stages and cash, but not in cups for cards.</summary>
    [Theory]
    [InlineData("world", 45, 116.5, 30.0, 100.0)]
    [InlineData("world", 180, 100.0, 100.0)]
    [InlineData("regional", 45, 61.3, 1e10)]
    [InlineData("premium", 45, 76.5, 200.0)]
    [InlineData("premium", 180, 60.0, 200.0)]
    [InlineData("premium", 45, 58.0, 3000.0, 200.0, 50.0, 20.0)]
    [InlineData("premium", 45, 25.0, 2.0)]
    public async Task TheNextCupExpectsWhatThePlayerReachesInTheirTime(string kind, int minutesADay, double level, params double[] scores)
    {
        using World world = new(Store.Sqlite, postgres);
        Device device = await world.Join();
        // Runs once more than there are scores. The last round only joins, because the level asked
        // for is set on joining.
        for (int i = 0; i <= scores.Length; i++)
        {
            Slot slot = new Schedule(1.0).Find($"{kind}-{15 + i}")!;
            world.Clock.Set(DateTimeOffset.FromUnixTimeMilliseconds(slot.Opens));
            await device.Login();
            JsonObject cup = Name(slot.Name);
            Assert.Equal(ResultType.None, await device.Result("JoinTournament", cup));
            if (i == scores.Length)
                break;
            // Turns minutes a day into minutes for the whole cup, rounded down. A premium cup
            // lasts 84 hours, or 3.5 days, so 45 minutes a day become 157.
            long minutes = minutesADay * (slot.Ends - slot.Opens) / (24 * 3_600_000);
            // Adds the playing time straight to the player's row. This world has only one player,
            // so no condition is needed.
            await world.Settings.Database.Run(work => work.Do("UPDATE players SET minutes = minutes + @minutes", ("minutes", minutes)));
            world.Clock.Set(DateTimeOffset.FromUnixTimeMilliseconds(slot.Ends));
            await device.Login();
            cup["Value"] = scores[i];
            Assert.Equal(ResultType.None, await device.Result("SubmitTournamentValue", cup));
            Assert.Equal(ResultType.None, await device.Result("CollectReward", cup));
        }
        // The newest entry is the one joined in the last round. With the same score of 200 in a
        // premium cup, 45 minutes a day give level 76.5 and 180 minutes give 60.0.
        Row next = (await world.Settings.Database.Run(work => work.First("SELECT level FROM entries ORDER BY joined DESC")))!;
        Assert.Equal(level, next.Double("level"), 0.1);
    }

    /// <summary>If they depended on the player's id, which is random, a simulated player would have another life each time.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task TheOtherDriversInTheFirstCupDependOnTheMomentOfJoining(Store store)
    {
        using World world = new(store, postgres);
        List<string> drivers = [];
        // The waits add up: the first two players join in the same millisecond, the third one
        // millisecond later.
        foreach (int later in (int[])[0, 0, 1])
        {
            world.Clock.Move(TimeSpan.FromMilliseconds(later));
            Device device = await world.Join();
            Assert.Equal(ResultType.None, await device.Result("JoinTournament", Name("first")));
            // The player's own row is left out because its id differs each time and would make all
            // the lists unequal.
            IEnumerable<JsonNode> others = Rows(await device.Value("GetTournament", Name("first"))).Where(row => (string)row["playFabId"]! != device.Player);
            drivers.Add(string.Join(' ', others.Select(row => (string)row["playFabId"]!).Order()));
        }
        Assert.Equal(drivers[0], drivers[1]);
        Assert.NotEqual(drivers[0], drivers[2]);
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task ATeamHasTwentyPlacesEvenIfManyJoinAtOnce(Store store)
    {
        using World world = new(store, postgres);
        // Task.Run starts the calls on several threads, so that they really compete for the
        // places.
        Device[] devices = await Task.WhenAll(Enumerable.Range(0, 46).Select(_ => Task.Run(() => world.Join())));
        world.Clock.Set(DateTimeOffset.FromUnixTimeMilliseconds(new Schedule(1.0).Find("world-15")!.Opens));
        ResultType[] results = await Task.WhenAll(devices.Select(device => Task.Run(() => device.Result("JoinTournament", Name("world-15")))));
        Assert.All(results, result => Assert.Equal(ResultType.None, result));
        Task<List<Row>> Teams() => world.Settings.Database.Run(work => work.Rows("SELECT COUNT(*) AS players FROM entries GROUP BY team ORDER BY team"));
        // 46 players fill two teams of 20 and leave 6 for the third. A race in counting would show
        // as a team of 21 or as an extra team.
        Assert.Equal([20, 20, 6], (await Teams()).Select(team => team.Long("players")));

        // A third of the players leave, and join again into the free places.
        await Task.WhenAll(devices.Where((_, i) => i % 3 == 0).Select(device => Task.Run(() => device.Result("RemoveFromTournament", Name("world-15")))));
        foreach (Device device in devices.Where((_, i) => i % 3 == 0))
            Assert.Equal(ResultType.None, await device.Result("JoinTournament", Name("world-15")));
        Assert.Equal([20, 20, 6], (await Teams()).Select(team => team.Long("players")));
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task APlayerWhoJoinsAndLeavesManyTimesDoesNotSeparateTheOthers(Store store)
    {
        using World world = new(store, postgres);
        Device[] devices = [await world.Join("Anna"), await world.Join("Restless"), await world.Join("Berta")];
        world.Clock.Set(DateTimeOffset.FromUnixTimeMilliseconds(new Schedule(1.0).Find("world-15")!.Opens));
        Assert.Equal(ResultType.None, await devices[0].Result("JoinTournament", Name("world-15")));
        // 25 rounds are more than the 20 places of a team. If leaving didn't free the place, Berta
        // would land in another team than Anna.
        for (int i = 0; i < 25; i++)
        {
            Assert.Equal(ResultType.None, await devices[1].Result("JoinTournament", Name("world-15")));
            Assert.Equal(ResultType.None, await devices[1].Result("RemoveFromTournament", Name("world-15")));
        }
        Assert.Equal(ResultType.None, await devices[2].Result("JoinTournament", Name("world-15")));
        // Keeps the rows of the three real players and drops the rivals. Restless has left and
        // must not appear.
        Assert.Equal(["Anna", "Berta"], Rows(await devices[2].Value("GetTournament", Name("world-15")))
            .Where(row => devices.Any(device => device.Player == (string)row["playFabId"]!)).Select(row => (string)row["displayName"]!).Order());
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task AScoreIsLimitedByTheTimeSinceTheStartAndByTheRangeOfTheLastCup(Store store)
    {
        using World world = new(store, postgres);
        Device device = await world.Join();
        await Play(world, device, "first", 3.0, TimeSpan.FromHours(24));
        world.Clock.Set(DateTimeOffset.FromUnixTimeMilliseconds(new Schedule(1.0).Find("world-15")!.Opens));
        JsonObject cup = Name("world-15");
        cup["Value"] = 1e9;
        Assert.Equal(ResultType.None, await device.Result("JoinTournament", cup));
        List<double> scores = [];
        // The score is sent before the clock moves, so the three values belong to 0, 24 and 48
        // hours after the join.
        for (int hour = 0; hour <= 48; hour += 24)
        {
            Assert.Equal(ResultType.None, await device.Result("SubmitTournamentValue", cup));
            scores.Add((double)Rows(await device.Value("GetTournament", cup)).Single(row => (string)row["playFabId"]! == device.Player)["value"]!);
            world.Clock.Move(TimeSpan.FromHours(24));
        }
        // The limits follow the range of the last cup, although the call names the lowest range.
        Assert.Equal([200.0, 220.0, 240.0], scores);
    }

    /// <summary>The first player races for nine hours without a break, the second opens boxes for 8,000 diamonds right after joining.</summary>
    [Theory]
    [InlineData("first", 9, 137.0)]
    [InlineData("premium-15", 0, 1600.0)]
    public async Task TheScoreOfAKeenPlayerCountsInFull(string name, int hours, double score)
    {
        using World world = new(Store.Sqlite, postgres);
        // The first tournament can be joined at any time, so this date suits both rows.
        world.Clock.Set(DateTimeOffset.FromUnixTimeMilliseconds(new Schedule(1.0).Find("premium-15")!.Opens));
        Device device = await world.Join();
        JsonObject cup = new() { ["TournamentID"] = name, ["RangeValue"] = 1.0, ["Value"] = score };
        Assert.Equal(ResultType.None, await device.Result("JoinTournament", cup));
        world.Clock.Move(TimeSpan.FromHours(hours));
        Assert.Equal(ResultType.None, await device.Result("SubmitTournamentValue", cup));
        // The answer None wouldn't prove much, since a score that is cut gets it too. Only the
        // stored value shows that nothing was taken off.
        Assert.Equal(score, (double)Rows(await device.Value("GetTournament", cup)).Single(row => (string)row["playFabId"]! == device.Player)["value"]!);
    }

    /// <summary>Joins a tournament, scores a little, and collects the prize after the end.</summary>
    private static async Task Play(World world, Device device, string name, double range, TimeSpan time)
    {
        JsonObject tournament = Name(name);
        tournament["RangeValue"] = range;
        tournament["Value"] = 30.0;
        Assert.Equal(ResultType.None, await device.Result("JoinTournament", tournament));
        Assert.Equal(ResultType.None, await device.Result("SubmitTournamentValue", tournament));
        // The time must reach at least the end of the tournament, or the prize is refused.
        world.Clock.Move(time);
        Assert.Equal(ResultType.None, await device.Result("CollectReward", tournament));
    }

    private static async Task<List<JsonNode>> List(Device device) => Rows(await device.Value("GetAllTournamentsConfiguration"));

    /// <summary>
    /// Copies the rows into a list, so they can be indexed and searched. A reply that isn't an
    /// array throws and fails the test.
    /// </summary>
    private static List<JsonNode> Rows(JsonNode? value) => [.. value!.AsArray().Select(row => row!)];

    /// <summary>
    /// Makes a new object for each call, so callers may add a score or overwrite the range without
    /// touching another request.
    /// </summary>
    private static JsonObject Name(string name) => new() { ["TournamentID"] = name, ["RangeValue"] = 0.0 };
}
