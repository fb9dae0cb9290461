using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>The scripts of tournaments: which ones can be joined, the table of results, and collecting prizes.</summary>
internal sealed class Tournaments
{
    private const int TeamSize = 20;
    private const int BucketLevels = 5;
    private const int RangeLevels = 50;

    /// <summary>
    /// The limit for a score right after the join, in levels above the expected level. It is high, because players may have saved something up.
    /// </summary>
    private const double AboveAtJoin = 60.0;

    /// <summary>The limit at the end of the tournament. More can't be reached by playing.</summary>
    private const double AboveAtEnd = 100.0;

    /// <summary>The limit is this much higher in the first tournament and in those for cards, which expect less than many players reach.</summary>
    private const double AboveEasy = 20.0;

    /// <summary>The part of the time that players normally play: three hours a day.</summary>
    private const double Normal = 3.0 / 24.0;

    /// <summary>The same in tournaments for cards: 45 minutes a day.</summary>
    private const double NormalForCards = 0.75 / 24.0;

    /// <summary>The level that a player is expected to reach in their first tournament for cards: 14 cards.</summary>
    private const double FirstCardLevel = 40.0;

    /// <summary>The lowest level that is expected in a tournament for cards: 5 cards.</summary>
    private const double LowestCardLevel = 25.0;

    /// <summary>How many cards a player gets is mostly luck, so the average of this many results counts.</summary>
    private const int CardResults = 3;

    /// <summary>Expects a little less than the average, because bad luck costs more places than good luck wins.</summary>
    private const double BadLuck = 3.0;

    /// <summary>How many milliseconds early the game may finish a tournament, because its countdown can be a little ahead.</summary>
    private const long Early = 5000;

    /// <summary>The lowest range for premium tournaments. A player's range is their best league at the last join, counted from 0.</summary>
    private const double PremiumRange = 2.0;

    private const int Premium = 2;

    private readonly Schedule schedule;
    private readonly Rivals rivals;
    private readonly Prizes prizes;

    public Tournaments(ServiceSettings settings, Faces faces)
    {
        schedule = new Schedule(settings.Hurry);
        rivals = new Rivals(faces);
        prizes = new Prizes(settings);
    }

    public void AddTo(Scripts scripts)
    {
        scripts.Add("GetAllTournamentsConfiguration", async call => new JsonArray([.. await List(call)]));
        scripts.Add("JoinTournament", Join);
        scripts.Add("SubmitTournamentValue", Submit);
        scripts.Add("GetTournament", Standings);
        scripts.Add("FinishTournament", Finish);
        scripts.Add("CollectReward", Collect);
        scripts.Add("RemoveFromTournament", Remove);
        scripts.Add("GetTournamentConfiguration", async call => (await One(call)).DeepClone());
        scripts.Add("RewardToCollect", async call => (bool)(await One(call))["rewarded"]!);
        foreach (string time in (string[])["timeToJoinEnd", "timeToEnd", "timeToNextTournament"])
            scripts.Add("Get" + Capital(time), async call => (double?)(await One(call))[time] ?? 0.0);
        foreach (string date in (string[])["joinEndDate", "endDate", "nextTournamentDate"])
            scripts.Add("Get" + Capital(date), async call => (string?)(await One(call))[date] ?? "");
    }

    private static string Capital(string name) => char.ToUpperInvariant(name[0]) + name[1..];

    private async Task<JsonObject> One(Call call)
    {
        string name = call.Text("TournamentID", 40);
        return (await List(call)).Find(tournament => (string)tournament["name"]! == name) ?? throw new Refusal(ResultType.TournamentNotExist);
    }

    /// <summary>For each type offered to the player: the joined tournament until its prize is collected, else an open one, else the next.</summary>
    private async Task<List<JsonObject>> List(Call call)
    {
        List<Entry> entries = await Entry.Read(call);
        // The game handles one tournament at a time, so no other is open until its prize is collected.
        bool isFree = entries.TrueForAll(entry => entry.State == EntryState.Collected);
        double range = entries.Count == 0 ? 0.0 : entries[^1].Range;
        List<JsonObject> list = [];
        for (int type = range >= PremiumRange ? Premium : Premium - 1; type >= 0; type--)
        {
            Slot latest = schedule.Latest(type, call.Now);
            Entry? entry = entries.Find(entry => entry.State != EntryState.Collected && SlotOf(entry).Type == type);
            if (entry != null)
            {
                list.Insert(0, Describe(SlotOf(entry), latest, call.Now, entry, entry.Range, isOpen: false));
                continue;
            }
            bool isNew = entries.Count == 0;
            Slot shown = isNew && type == 0 ? schedule.FirstOf(call.Now) : latest;
            bool isOpen = isNew ? type == 0 : isFree && call.Now < shown.Closes && !entries.Exists(entry => entry.Tournament == shown.Name);
            isFree &= !isOpen;
            list.Insert(0, Describe(isOpen ? shown : schedule.After(latest), latest, call.Now, null, range, isOpen));
        }
        return list;
    }

    private JsonObject Describe(Slot slot, Slot latest, long now, Entry? entry, double range, bool isOpen)
    {
        long next = schedule.After(latest).Opens;
        bool isFirst = slot.Name == Schedule.First;
        double run = isFirst ? Schedule.FirstHours : Schedule.RunHours(slot.Type);
        double join = isFirst ? Schedule.FirstHours : Schedule.JoinHours(slot.Type);
        JsonObject tournament = new()
        {
            ["type"] = slot.Type,
            ["name"] = slot.Name,
            ["tag"] = "",
            ["duration"] = schedule.Milliseconds(run) / 3_600_000.0,
            ["durationOpen"] = schedule.Milliseconds(join) / 3_600_000.0,
            ["rangeKey"] = "maxRace",
            ["competitionKey"] = slot.Goal,
            ["rangeValue"] = range,
            ["timeToNextTournament"] = Math.Max(1.0, (next - now) / 1000.0),
            ["nextTournamentDate"] = Date(next),
            ["rewarded"] = entry?.State == EntryState.Over,
            ["banned"] = false,
            ["kickEnable"] = false,
            ["dates"] = new JsonArray(),
            ["ranges"] = prizes.Ranges(slot.Type),
            ["value"] = entry?.Value ?? 0.0,
        };
        if (isOpen)
        {
            long closes = isFirst ? now + schedule.Milliseconds(join) : slot.Closes;
            tournament["timeToJoinEnd"] = (closes - now) / 1000.0;
            tournament["joinEndDate"] = Date(closes);
        }
        if (entry?.State == EntryState.Running)
        {
            tournament["timeToEnd"] = (entry.Ends - now) / 1000.0;
            tournament["endDate"] = Date(entry.Ends);
        }
        return tournament;
    }

    private async Task Join(Call call)
    {
        string name = call.Text("TournamentID", 40);
        double range = Math.Clamp(call.Number("RangeValue"), 0.0, 9999.0);
        List<Entry> entries = await Entry.Read(call);
        // The player's rivals depend on the range. It never falls, so that a player can't choose weaker rivals than last time.
        range = Math.Max(range, entries.Count == 0 ? 0.0 : entries[^1].Range);
        // The game may repeat a call whose answer was lost.
        if (entries.Exists(entry => entry.Tournament == name && entry.State == EntryState.Running && entry.Device == call.Device))
            return;
        bool isFirst = name == Schedule.First && entries.Count == 0;
        Slot slot = isFirst ? schedule.FirstOf(call.Now) : schedule.Find(name) ?? throw new Refusal(ResultType.TournamentNotExist);
        if (entries.Exists(entry => entry.State == EntryState.Running || entry.Tournament == name))
            throw new Refusal(ResultType.PlayerAlreadyInTournament);
        if (call.Now < slot.Opens)
            throw new Refusal(ResultType.TournamentNotOpened);
        if (!isFirst && call.Now >= slot.Closes)
            throw new Refusal(ResultType.TournamentJoinClosed);
        double level = Expect(entries, slot.Goal, range);
        long bucket = (long)Math.Floor(level / BucketLevels);
        long team = isFirst ? 0 : await Team(call, name, bucket);
        await new Entry(name, slot.Goal, bucket, team, level, range, 0.0, 0, call.Now, slot.Ends, EntryState.Running, call.Device).Add(call);
    }

    /// <summary>Estimates the level that the player will reach with normal playing time, from earlier results of the same goal.</summary>
    private static double Expect(List<Entry> entries, string goal, double range)
    {
        double[] results = [.. entries.Where(entry => entry.Goal == goal && entry.State != EntryState.Running && entry.Value > 0.0).Select(InNormalTime)];
        if (goal == Scale.Card)
            return results.Length == 0 ? FirstCardLevel : Math.Max(results.TakeLast(CardResults).Average() - BadLuck, LowestCardLevel);
        double league = RangeLevels * range;
        if (results.Length > 0)
            return Math.Max(results[^1], league - 10.0);
        // Without a result: new players get to about the first stage of their best league, but spend more cash than at that stage.
        // Experienced players almost reach that stage.
        return league + (range >= PremiumRange ? -10.0 : goal == Scale.Soft ? 20.0 : 0.0);
    }

    /// <summary>The level that the player would have reached in an ended tournament with normal playing time.</summary>
    private static double InNormalTime(Entry entry)
    {
        double normal = (entry.Ends - entry.Joined) / 60_000.0 * (entry.Goal == Scale.Card ? NormalForCards : Normal);
        double zeal = Math.Clamp(entry.Minutes / normal, 1.0 / 3.0, 3.0);
        return Scale.Level(entry.Goal, entry.Value) - (Rivals.LevelsOfTime * Math.Log(zeal));
    }

    /// <summary>Takes a place in a team. Each statement both finds a place and takes it, because others may join at the same time.</summary>
    private static async Task<long> Team(Call call, string tournament, long bucket)
    {
        Row? left = await call.Work.First(
            """
            UPDATE places SET free = free - 1 WHERE tournament = @tournament AND bucket = @bucket AND free > 0
                AND team = (SELECT team FROM places WHERE tournament = @tournament AND bucket = @bucket AND free > 0 ORDER BY team LIMIT 1)
            RETURNING team
            """,
            ("tournament", tournament), ("bucket", bucket));
        return (left ?? (await call.Work.First(
            """
            INSERT INTO teams (tournament, bucket, team, players) VALUES (@tournament, @bucket, 0, 1)
            ON CONFLICT (tournament, bucket) DO UPDATE SET
                team = CASE WHEN teams.players < @size THEN teams.team ELSE teams.team + 1 END,
                players = CASE WHEN teams.players < @size THEN teams.players + 1 ELSE 1 END
            RETURNING team
            """,
            ("tournament", tournament), ("bucket", bucket), ("size", TeamSize)))!).Long("team");
    }

    private static async Task Submit(Call call)
    {
        Entry entry = await Need(call);
        if (entry.State == EntryState.Collected)
            throw new Refusal(ResultType.PlayerNotInTournament);
        double passed = Math.Clamp((double)(call.Now - entry.Joined) / Math.Max(1, entry.Ends - entry.Joined), 0.0, 1.0);
        double most = entry.Level + AboveAtJoin + ((AboveAtEnd - AboveAtJoin) * passed);
        if (entry.Tournament == Schedule.First || entry.Goal == Scale.Card)
            most += AboveEasy;
        await call.Work.Do(
            "UPDATE entries SET value = @value WHERE player = @player AND tournament = @tournament AND value < @value",
            ("value", Math.Min(call.Number("Value"), Scale.Value(entry.Goal, most))), ("player", call.Player), ("tournament", entry.Tournament));
    }

    private async Task<JsonNode?> Standings(Call call)
    {
        Entry entry = await Need(call);
        Slot slot = SlotOf(entry);
        bool isFirst = slot.Name == Schedule.First;
        // In the first tournament, the drivers depend on the moment of joining, not on the player's random id: simulated lives must be repeatable.
        ulong seed = Luck.Seed(isFirst ? Date(entry.Joined) : string.Create(CultureInfo.InvariantCulture, $"{slot.Name}/{entry.Bucket}/{entry.Team}"));
        // The game may finish a tournament a few seconds early. Show the final results even then.
        long time = entry.State == EntryState.Running ? call.Now : Math.Max(call.Now, slot.Ends);
        double share = (double)(time - slot.Opens) / (slot.Ends - slot.Opens);
        double days = (double)(slot.Ends - slot.Opens) / schedule.Milliseconds(24.0);
        List<(string Id, string Name, string Region, double Value)> rows =
            [.. rivals.At(seed, entry.Goal, (entry.Bucket + 0.5) * BucketLevels, share, days).Select(rival => (rival.Face.Id, rival.Face.Name, rival.Face.Region, rival.Value))];
        const string Players = "SELECT p.id, p.name, p.region, e.value FROM entries e JOIN players p ON p.id = e.player WHERE e.tournament = @tournament AND ";
        List<Row> players = isFirst
            ? await call.Work.Rows(Players + "e.player = @player", ("tournament", entry.Tournament), ("player", call.Player))
            : await call.Work.Rows(Players + "e.bucket = @bucket AND e.team = @team", ("tournament", entry.Tournament), ("bucket", entry.Bucket), ("team", entry.Team));
        rows.AddRange(players.Select(row => (row.Text("id"), Names.Of(row.Text("name"), row.Text("id")), row.Text("region"), row.Double("value"))));
        JsonArray standings = [];
        int place = 0;
        double above = double.PositiveInfinity;
        foreach ((string id, string name, string region, double value) in rows.OrderByDescending(row => row.Value).ThenBy(row => row.Id, StringComparer.Ordinal))
        {
            if (value < above)
                place = standings.Count;
            above = value;
            standings.Add((JsonNode)new JsonObject { ["playFabId"] = id, ["displayName"] = name, ["value"] = value, ["position"] = place, ["region"] = region });
        }
        return standings;
    }

    private static async Task Finish(Call call)
    {
        Entry entry = await Need(call);
        if (entry.Ends - Early > call.Now)
            throw new Refusal(ResultType.UserDoesntFinishTournament);
        await Entry.Close(call, entry.Tournament);
    }

    /// <summary>Gives the prize to one device, which may ask again if the answer was lost.</summary>
    private static async Task Collect(Call call)
    {
        Entry entry = await Need(call);
        if (entry.State == EntryState.Running)
            throw new Refusal(ResultType.UserDoesntFinishTournament);
        if (entry.State == EntryState.Collected && entry.Device != call.Device)
            throw new Refusal(ResultType.NoRewardToCollect);
        await call.Work.Do(
            "UPDATE entries SET state = @state, device = @device WHERE player = @player AND tournament = @tournament",
            ("state", (int)EntryState.Collected), ("device", call.Device), ("player", call.Player), ("tournament", entry.Tournament));
    }

    private static async Task Remove(Call call)
    {
        Entry entry = await Need(call);
        await call.Work.Do("DELETE FROM entries WHERE player = @player AND tournament = @tournament", ("player", call.Player), ("tournament", entry.Tournament));
        await call.Work.Do(
            """
            INSERT INTO places (tournament, bucket, team, free) VALUES (@tournament, @bucket, @team, 1)
            ON CONFLICT (tournament, bucket, team) DO UPDATE SET free = places.free + 1
            """,
            ("tournament", entry.Tournament), ("bucket", entry.Bucket), ("team", entry.Team));
    }

    private static async Task<Entry> Need(Call call)
    {
        string name = call.Text("TournamentID", 40);
        return (await Entry.Read(call)).Find(entry => entry.Tournament == name) ?? throw new Refusal(ResultType.PlayerNotInTournament);
    }

    /// <summary>A tournament keeps the end that it had when the player joined, even if the schedule has been changed since.</summary>
    private Slot SlotOf(Entry entry) => schedule.Find(entry.Tournament)?.EndingAt(entry.Ends) ?? schedule.FirstOf(entry.Joined);

    private static string Date(long time) => DateTimeOffset.FromUnixTimeMilliseconds(time).UtcDateTime.ToString("O", CultureInfo.InvariantCulture);
}
