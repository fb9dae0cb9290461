/*
 * Turns guild requests from the game into database changes and into JSON answers for the game.
 * AddTo registers the handlers by script name. Handlers for members go through Need, and those for
 * leaders through Lead, which also locks the guild row until the transaction ends. Both rely on
 * Find, which may first turn a waiting request into a membership, so reading a player's state can
 * also write. Guilds computes drivers, leader and guild time from the stored rows, so handlers
 * that change a guild lock it before they read its members.
 */
using System;
using System.Collections.Generic;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>The scripts with which players join, leave and run guilds.</summary>
internal sealed class Membership(ServiceSettings settings, Guilds guilds, GuildSettings rules)
{
    private const int LongestMessage = 200;
    /// <summary>
    /// Handlers pass this limit to call.Map for the entries of one request, and Merge checks it
    /// again for the stored map after a change.
    /// </summary>
    private const int MostData = 20;
    private const int LongestData = 200;
    private const double ExpInSecond = 2.0;

    /// <summary>The most milliseconds for which <see cref="Earn"/> allows experience, however long the player was away.</summary>
    private const long LongestDrive = 3_600_000;

    public void AddTo(Scripts scripts)
    {
        scripts.Add("CreateGuild", Create);
        scripts.Add("JoinGuild", Join);
        scripts.Add("LeaveGuild", Leave);
        scripts.Add("RemovePlayer", Remove);
        scripts.Add("AcceptRequest", Answer);
        scripts.Add("ChangeLeader", HandOver);
        scripts.Add("SetIsOpen", async call => await Change(call, "open", call.Flag("IsOpen")));
        scripts.Add("SetMessage", async call => await Change(call, "message", Names.Visible(call.Parameters.TextOr("Message", LongestMessage))));
        // Lead runs here before Merge, so the old data is read under the lock and no other change
        // can slip in before the update. Change calls Lead again, which finds the guild already
        // locked by this transaction.
        scripts.Add("UpdateGuildData", async call => await Change(call, "data", Merge(call, (await Lead(call)).Guild.Data)));
        scripts.Add("UpdatePlayerdData", UpdateOwn);
        scripts.Add("UpdateExp", Earn);
        scripts.Add("AddGuildTime", AddTime);
        scripts.Add("GetGuildTime", async call =>
        {
            // Nothing is locked, because the time left is computed from the stored end and the
            // drivers' additions without writing either.
            Guild guild = (await Need(call)).Guild;
            return guilds.BoostLeft(guild, await Member.Of(call.Work, guild.Key), call.Now);
        });
        scripts.Add("GetMyGuildData", async call => await Mine(call));
        scripts.Add("GetAllGuildData", async call => new JsonObject { ["guildSettings"] = rules.Json, ["myGuildData"] = await Mine(call) });
        scripts.Add("GetGuildShortdData", async call =>
            await guilds.Summary(call.Work, await guilds.Search(call.Work, call.Text("GuildName", 100)) ?? throw new Refusal(ResultType.GuildNotExist), call.Now), isLook: true);
        foreach (string name in (string[])["GetLatestGuilds", "GetGuilds"])
            scripts.Add(name, async call => await guilds.List(call.Work, call.Int("StartIndex"), call.Int("Count"), call.Now), isLook: true);
        // A player has one request at a time, so these have nothing to do.
        scripts.AddIdle("ClearRequests");
        scripts.AddIdle("UpdateRequests");
    }

    /// <summary>The caller's record; null if there is none. Invented leaders accept requests here, after some minutes.</summary>
    public async Task<Member?> Find(Call call)
    {
        Member? member = await Member.Find(call.Work, call.Player);
        // The checks run from cheap to costly: the guild is looked up only for a request that has
        // waited long enough. Without such a request, or if the guild is gone, the record is
        // returned as it is.
        if (member?.Status != MemberStatus.Request || call.Now < member.Since + Patience(member) || await guilds.Find(call.Work, member.Guild) is not { } found)
            return member;
        // The guild may exist only in guilds.tsv so far. Hold stores it if needed and then locks
        // it, so that the places counted below can't be taken by a second player meanwhile.
        Guild guild = await Guilds.Hold(call.Work, found);
        List<Member> members = await Member.Of(call.Work, guild.Key);
        List<Driver> present = guilds.DriversOf(guild, members, call.Now);
        // Only a driver accepts by itself. If a player leads, the request waits for AcceptRequest,
        // and in a full guild it stays open.
        if (!present.Exists(driver => driver.Face.Id == Guilds.LeaderOf(guild, members, present)) || HasNoRoom(members))
            return member;
        await Member.Change(call, call.Player, guild.Key, MemberStatus.Request, MemberStatus.Member);
        // The record is read again because the change does nothing if the request was withdrawn or
        // answered in the meantime.
        return await Member.Find(call.Work, call.Player);
    }

    /// <summary>
    /// The wait is computed from the player's id and the start of the request, so it needs no
    /// column. With a draw of 0.5 and a Hurry of 1 it is 120,000 + 540,000 = 660,000 ms, or 11
    /// minutes; a Hurry of 10 makes that 66 seconds.
    /// </summary>
    private long Patience(Member member) => (long)((120_000.0 + (1_080_000.0 * Luck.Of(Luck.Seed(member.Player), member.Since))) / settings.Hurry);

    private async Task<JsonNode> Mine(Call call)
    {
        Member? member = await Find(call);
        // A record whose guild can't be found is reported as None with an empty name, as if the
        // player had no record.
        Guild? guild = member == null ? null : await guilds.Find(call.Work, member.Guild);
        JsonObject mine = new()
        {
            ["playerGuildStatus"] = new JsonObject
            {
                ["name"] = guild?.Name ?? "",
                ["type"] = (int)(guild == null ? MemberStatus.None : member!.Status),
                ["requests"] = new JsonArray(),
            },
        };
        // Someone who has only asked, or who was removed, gets the guild's name and their status
        // but not its member list.
        if (guild != null && member!.Status == MemberStatus.Member)
            mine["guildData"] = guilds.Describe(guild, await Member.Of(call.Work, guild.Key), call.Now);
        return mine;
    }

    private async Task<JsonNode?> Create(Call call)
    {
        string name = call.Text("GuildName", 100).Trim();
        if (Names.Fault(name) != null)
            throw new Refusal(ResultType.InvalidGuildConfiguration);
        Dictionary<string, string> data = call.Map("GuildData", MostData, LongestData);
        Dictionary<string, string> own = call.Map("PlayerData", MostData, LongestData);
        // Find may accept a waiting request at this point. The player is then a member of that
        // guild and can't found another one.
        Member? member = await Find(call);
        // The game may repeat a call whose answer was lost.
        if (member?.Status == MemberStatus.Member && await guilds.Find(call.Work, name) is { } founded && founded.Key == member.Guild && founded.Leader == call.Player)
            return await Mine(call);
        if (member?.Status == MemberStatus.Member)
            throw new Refusal(ResultType.PlayerAlreadyInGuild);
        if (await guilds.Find(call.Work, name) != null)
            throw new Refusal(ResultType.GuildNameOwned);
        Guild guild = new(Names.Key(name), name, call.Now, call.Player, call.Flag("IsOpen"), Message: "", Guild.Write(data), Exp: 0, BoostEnds: 0, call.Now);
        // The insert does nothing if the key already exists and reports no error. Only the leader
        // in the row that is read back tells whose guild it is.
        await guild.Add(call.Work);
        // Another player may have taken the name at the same time.
        if ((await guilds.Find(call.Work, name))!.Leader != call.Player)
            throw new Refusal(ResultType.GuildNameOwned);
        if (!await Member.Enter(call, guild.Key, MemberStatus.Member, Guild.Write(own)))
            throw new Refusal(ResultType.PlayerAlreadyInGuild);
        return await Mine(call);
    }

    /// <summary>
    /// Enters an open guild at once and leaves a request at a closed one. Either way Enter drops
    /// the caller's older request or removal, because a player has one record at most.
    /// </summary>
    private async Task<JsonNode?> Join(Call call)
    {
        Dictionary<string, string> own = call.Map("PlayerData", MostData, LongestData);
        Guild found = await guilds.Find(call.Work, call.Text("GuildName", 100)) ?? throw new Refusal(ResultType.GuildNotExist);
        Member? member = await Find(call);
        // The game may repeat a call whose answer was lost.
        if (member?.Status == MemberStatus.Member && member.Guild == found.Key)
            return await Mine(call);
        if (member?.Status == MemberStatus.Member)
            throw new Refusal(ResultType.PlayerAlreadyInGuild);
        Guild guild = await Guilds.Hold(call.Work, found);
        // Places are counted under the lock, so two players can't both take the last one. A full
        // guild refuses requests too.
        if (HasNoRoom(await Member.Of(call.Work, guild.Key)))
            throw new Refusal(ResultType.GuildMaxMemberCount);
        if (!await Member.Enter(call, guild.Key, guild.IsOpen ? MemberStatus.Member : MemberStatus.Request, Guild.Write(own)))
            throw new Refusal(ResultType.PlayerAlreadyInGuild);
        // A request gives no guild data to show, so the answer is null.
        return guild.IsOpen ? await Mine(call) : null;
    }

    private async Task Leave(Call call)
    {
        (Guild guild, Member member) = await Need(call);
        guild = await Guilds.Hold(call.Work, guild);
        List<Member> members = await Member.Of(call.Work, guild.Key);
        List<Driver> present = guilds.DriversOf(guild, members, call.Now);
        // Drivers count as company: a guild with one player and one driver goes on, and its leader
        // must hand over before leaving.
        bool isAlone = present.Count == 0 && members.FindAll(other => other.Status == MemberStatus.Member).Count == 1;
        if (!isAlone && Guilds.LeaderOf(guild, members, present) == call.Player)
            throw new Refusal(ResultType.LeaderCantLeave);
        await Member.Delete(call);
        if (isAlone)
        {
            // The caller's record is already gone. This clears what is left of the guild, such as
            // open requests and records of removed drivers.
            await call.Work.Do("DELETE FROM members WHERE guild = @guild", ("guild", guild.Key));
            await call.Work.Do("DELETE FROM messages WHERE guild = @guild", ("guild", guild.Key));
            await call.Work.Do("DELETE FROM guilds WHERE name_key = @guild", ("guild", guild.Key));
        }
        else
        {
            // The member was read before the deletion, so the name is still known here.
            await Chat.Notice(call, guild, member.Player, Chat.Left + member.Name);
        }
    }

    /// <summary>
    /// Players and drivers are removed in different ways. A player's row changes its status, while
    /// a driver has no row and gets one, which keeps the computed driver out from then on.
    /// </summary>
    private async Task<JsonNode?> Remove(Call call)
    {
        string id = call.Text("PlayerID", 100);
        (Guild guild, List<Member> members, List<Driver> present) = await Lead(call);
        string? name = null;
        // A leader can't remove themselves. Their own id fails here, matches no driver and ends in
        // the refusal below.
        if (id != call.Player && await Member.Change(call, id, guild.Key, MemberStatus.Member, MemberStatus.Removed))
        {
            name = members.Find(member => member.Player == id)?.Name;
        }
        else if (present.Find(driver => driver.Face.Id == id) is { } driver)
        {
            name = driver.Face.Name;
            await Member.SendAway(call, id, guild.Key);
        }
        if (name == null)
            throw new Refusal(ResultType.PlayerNotInGuild);
        await Chat.Notice(call, guild, id, Chat.Kicked + name);
        // The members are read again so that the answer lacks the removed one. Another driver may
        // already fill the place.
        return guilds.Describe(guild, await Member.Of(call.Work, guild.Key), call.Now);
    }

    private async Task Answer(Call call)
    {
        string id = call.Text("PlayerID", 100);
        bool isAccepted = call.Flag("IsAccepted");
        (Guild guild, List<Member> members, _) = await Lead(call);
        bool hasAsked = members.Exists(member => member.Status == MemberStatus.Request && member.Player == id);
        // Only accepting needs a free place; a request can be turned down in a full guild.
        if (hasAsked && isAccepted && HasNoRoom(members))
            throw new Refusal(ResultType.GuildMaxMemberCount);
        // Answer the request only if it is still open, because the player may be joining another guild at this moment.
        hasAsked = hasAsked && (isAccepted
            ? await Member.Change(call, id, guild.Key, MemberStatus.Request, MemberStatus.Member)
            : await call.Work.Do("DELETE FROM members WHERE player = @player AND guild = @guild AND status = @status", ("player", id), ("guild", guild.Key), ("status", (int)MemberStatus.Request)) > 0);
        if (!hasAsked)
            throw new Refusal(ResultType.PlayerNotRequested);
    }

    /// <summary>
    /// The new leader may be a player or a driver who is present. Under a driver, later requests
    /// are accepted by Find after a wait.
    /// </summary>
    private async Task HandOver(Call call)
    {
        string id = call.Text("PlayerID", 100);
        (Guild guild, List<Member> members, List<Driver> present) = await Lead(call);
        if (!members.Exists(member => member.Status == MemberStatus.Member && member.Player == id) && !present.Exists(driver => driver.Face.Id == id))
            throw new Refusal(ResultType.PlayerNotInGuild);
        await call.Work.Do("UPDATE guilds SET leader = @leader WHERE name_key = @guild", ("leader", id), ("guild", guild.Key));
    }

    /// <param name="column">It becomes part of the SQL text, so it must never come from a request.</param>
    private async Task Change(Call call, string column, object value)
    {
        Guild guild = (await Lead(call)).Guild;
        await call.Work.Do($"UPDATE guilds SET {column} = @value WHERE name_key = @guild", ("value", value), ("guild", guild.Key));
    }

    private async Task UpdateOwn(Call call)
    {
        (_, Member member) = await Need(call);
        // The player alone identifies the row, because a player has one record at most.
        await call.Work.Do("UPDATE members SET data = @data WHERE player = @player", ("data", Merge(call, member.Data)), ("player", call.Player));
    }

    /// <summary>Adds experience that the player reports. A server allows <see cref="ExpInSecond"/> points a second.</summary>
    private async Task Earn(Call call)
    {
        (Guild guild, Member member) = await Need(call);
        string mark = call.Parameters.TextOr("Mark", 40);
        long earned = Math.Max(0, call.Int("Value"));
        // The returned guild isn't needed, only the lock: a repeated report waits here until the
        // first has stored its mark.
        await Guilds.Hold(call.Work, guild);
        if (await HasCome(call, "exp_mark", mark))
            return;
        // A clock that has gone back gives 0 instead of a negative time.
        long driven = Math.Clamp(call.Now - member.ExpAt, 0, LongestDrive);
        if (!settings.IsEmbedded)
            earned = Math.Min(earned, (long)(ExpInSecond * driven / 1000.0));
        await call.Work.Do("UPDATE guilds SET exp = exp + @earned WHERE name_key = @guild", ("earned", earned), ("guild", guild.Key));
        // The guild's total grows for good, while this counter belongs to the current week.
        await Count(call, "exp", earned);
        // If the player earned less than was allowed, the rest of the time counts for the next report.
        long left = Math.Max(0, driven - (long)(earned * 1000.0 / ExpInSecond));
        // For example, 60 seconds allow 120 points. A report of 200 counts as 120 and leaves
        // nothing; a report of 50 uses 25 seconds, so exp_at is set 35 seconds back.
        await call.Work.Do("UPDATE members SET exp_at = @at, exp_mark = @mark WHERE player = @player", ("at", call.Now - left), ("mark", mark), ("player", call.Player));
    }

    /// <summary>Adds guild time. If the game repeats a request with the same mark, nothing is added again.</summary>
    private async Task<JsonNode?> AddTime(Call call)
    {
        (Guild found, Member member) = await Need(call);
        bool isAd = call.Flag("IsAd");
        string mark = call.Parameters.TextOr("Mark", 40);
        long time = isAd ? rules.AdTime : rules.BoughtTime;
        // The game sends seconds and the settings are in milliseconds, so a difference of up to 1
        // ms passes as rounding.
        if (Math.Abs((call.Number("Time") * 1000.0) - time) > 1.0)
            throw new Refusal(Refusal.InvalidParameters, "Nobody adds so much guild time");
        Guild guild = await Guilds.Hold(call.Work, found);
        List<Member> members = await Member.Of(call.Work, guild.Key);
        // This comes before the pause check. A repeated video request would otherwise be refused
        // because of the pause that it started itself.
        if (await HasCome(call, "time_mark", mark))
            return guilds.BoostLeft(guild, members, call.Now);
        if (isAd && member.TimeToAd(call.Now) > 0)
            throw new Refusal(ResultType.UpdateLimitExceeded);
        // Guild time that has run out counts from now, so the new time isn't spent on the past.
        long before = Math.Max(call.Now, guilds.BoostEnds(guild, members, call.Now));
        // If 180 minutes are the most and 170 are left, a purchase of 30 adds only 10. With all
        // 180 left it would add nothing and is refused.
        long ends = Math.Min(before + time, call.Now + rules.FullTime);
        if (ends <= before)
            throw new Refusal(ResultType.UpdateLimitExceeded);
        // The new end already includes what drivers added until now. Moving boost_at to now keeps
        // BoostEnds from adding that again.
        await call.Work.Do("UPDATE guilds SET boost_ends = @ends, boost_at = @now WHERE name_key = @guild", ("ends", ends), ("now", call.Now), ("guild", guild.Key));
        await Count(call, "time", time);
        await call.Work.Do("UPDATE members SET time_mark = @mark WHERE player = @player", ("mark", mark), ("player", call.Player));
        // Only videos start the pause; a purchase neither waits for it nor starts it.
        if (isAd)
            await call.Work.Do("UPDATE members SET ad_at = @now WHERE player = @player", ("now", call.Now), ("player", call.Player));
        return (ends - call.Now) / 1000.0;
    }

    /// <summary>Whether the caller's last request of a kind had this mark. Lock the guild first, because that request may still be running.</summary>
    /// <param name="column">It becomes part of the SQL text, so it must never come from a request.</param>
    private static async Task<bool> HasCome(Call call, string column, string mark) =>
        mark.Length > 0 && await call.Work.First($"SELECT player FROM members WHERE player = @player AND {column} = @mark", ("player", call.Player), ("mark", mark)) != null;

    /// <summary>Adds to one of the player's two weekly counters. In a new week both start at 0.</summary>
    private static async Task Count(Call call, string column, long amount)
    {
        // This must run before the addition, or the new amount would be wiped as well. A player
        // who earns nothing keeps old numbers, which Guilds shows as 0 because their week differs.
        await call.Work.Do("UPDATE members SET exp = 0, time = 0, week = @week WHERE player = @player AND week <> @week", ("week", Guilds.Week(call.Now)), ("player", call.Player));
        await call.Work.Do($"UPDATE members SET {column} = {column} + @amount WHERE player = @player", ("amount", amount), ("player", call.Player));
    }

    private static string Merge(Call call, string data)
    {
        Dictionary<string, string> map = Guild.ReadData(data);
        foreach ((string key, string value) in call.Map("Data", MostData, LongestData))
            map[key] = value;
        // Keys are removed after the new values are set, so a key in both lists ends up removed.
        foreach (string key in call.Texts("KeysToRemove"))
            map.Remove(key);
        // The size is checked last, so a full map of 20 entries can swap one key for another in a
        // single call.
        return map.Count <= MostData ? Guild.Write(map) : throw new Refusal(ResultType.UpdateLimitExceeded);
    }

    /// <summary>
    /// Drivers aren't counted, because they make room when players join.
    /// </summary>
    private bool HasNoRoom(List<Member> members) => members.FindAll(member => member.Status == MemberStatus.Member).Count >= rules.MaxMembers;

    /// <summary>The caller's guild and record. Refuses the call if the caller is in no guild.</summary>
    private async Task<(Guild Guild, Member Member)> Need(Call call) =>
        await Find(call) is { Status: MemberStatus.Member } member && await guilds.Find(call.Work, member.Guild) is { } guild ? (guild, member) : throw new Refusal(ResultType.PlayerNotInGuild);

    /// <summary>Locks the caller's guild and returns it. Refuses the call if the caller isn't its leader.</summary>
    private async Task<(Guild Guild, List<Member> Members, List<Driver> Present)> Lead(Call call)
    {
        // Need reads without a lock, so the row from Hold replaces its guild, and leadership is
        // judged by what is stored once the lock is held.
        Guild guild = await Guilds.Hold(call.Work, (await Need(call)).Guild);
        List<Member> members = await Member.Of(call.Work, guild.Key);
        List<Driver> present = guilds.DriversOf(guild, members, call.Now);
        return Guilds.LeaderOf(guild, members, present) == call.Player ? (guild, members, present) : throw new Refusal(ResultType.PlayerNotLeader);
    }
}
