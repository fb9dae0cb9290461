/*
 * Checks what one player may change or see in another player's data: invitations, friend lists,
 * names and the numbers shared between friends. A test builds its own World on one store, lets
 * devices join it and then calls the server as those devices. Write and Read at the end wrap the
 * path under "Users/" and the JSON text, so that a test mentions just the fields it cares about.
 * The order of the writes matters, because what a guest's write to the host's record achieves
 * depends on what the guest's own record and the invitation say.
 */
using System.Linq;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Xunit;

namespace Backend.Tests;

[Collection(Databases.Name)]
public sealed class InvitationTests(PostgresServer postgres)
{
    [Theory, OnSqlite, OnPostgres]
    public async Task AnInvitationIsPaidOnceForAPlayerAndADevice(Store store)
    {
        using World world = new(store, postgres);
        Device host = await world.Join();
        await Write(host, host, new JsonObject { ["userName"] = "Host" });
        Device[] guests = [await world.Join(), await world.Join()];
        Device guest = guests[0];
        // The host gets nothing until the guest's own record names the host.
        await Write(guest, guest, []);
        await Write(guest, host, new JsonObject { ["friendList"] = new JsonArray(guest.Player), ["invitedUsersCount"] = 1 });
        Assert.Equal(0, (int)(await Read(host))["invitedUsersCount"]!);
        // Three rounds: the first guest, the same guest again, and a second guest who reports the
        // same device path. The count must end at 1 although both guests become friends, so
        // neither a repetition nor a second player on a used device pays again.
        foreach (Device each in (Device[])[guest, guest, guests[1]])
        {
            await each.Data("write", new JsonObject { ["path"] = "Devices/device1", ["text"] = """{"used":true}""" });
            await Write(each, each, new JsonObject { ["refererId"] = host.Player, ["isClaimed"] = true, ["friendList"] = new JsonArray(host.Player) });
            // Read anew in each round, so that the write below asks for five more than the host
            // really has: 5 in the first round, 6 in the later ones.
            int before = (int)(await Read(host))["invitedUsersCount"]!;
            // Besides adding the guest, this tries to rename the host, to bring in a third player
            // and to raise the count freely. The assertions below show that none of these three
            // gets through.
            await Write(each, host, new JsonObject { ["userName"] = "Stolen", ["friendList"] = new JsonArray(each.Player, "SOMEBODY"), ["invitedUsersCount"] = before + 5 });
        }
        JsonNode record = await Read(host);
        Assert.Equal(("Host", 1), ((string)record["userName"]!, (int)record["invitedUsersCount"]!));
        // Comparing sequences also compares their order. The record lists the ids in ordinal
        // order, whatever the order in which the guests joined.
        Assert.Equal(guests.Select(each => each.Player).Order(System.StringComparer.Ordinal), record["friendList"]!.AsArray().Select(id => (string)id!));
        // The host reads what the guests wrote, so a path under "Devices/" leads all these players
        // to the same record.
        Assert.Equal("""{"used":true}""", (string)(await host.Data("read", new JsonObject { ["path"] = "Devices/device1" }))!);
    }

    [Theory]
    [InlineData("Users/../x")]
    [InlineData("Users")]
    [InlineData("Secrets/a")]
    [InlineData("Users/a/b")]
    public async Task OtherPathsAreRefused(string path)
    {
        using World world = new(Store.Sqlite, postgres);
        // The four paths have a step upwards, no id, an unknown first part and one part too many.
        Assert.Equal(Refusal.InvalidParameters, await (await world.Join()).Refused("read", new JsonObject { ["path"] = path }));
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task OnlyInvitedPlayersBecomeFriendsAndAtMostFifty(Store store)
    {
        using World world = new(store, postgres);
        Device host = await world.Join();
        await Write(host, host, new JsonObject { ["userName"] = "Host" });
        string invitation = (string)(await host.Data("invitation"))!;
        // The invitation begins with the player's id, so the loop below tries the two near misses:
        // the id alone, and the id with a wrong ending.
        Assert.StartsWith(host.Player, invitation);
        // The tables of cups contain the players' ids, so an id must not be enough to become a friend.
        foreach (string path in (string[])[host.Player, host.Player + "WRONGCODE"])
        {
            Device stranger = await world.Join();
            await Write(stranger, stranger, []);
            await Write(stranger, host, new JsonObject { ["friendList"] = new JsonArray(stranger.Player) }, path);
        }
        Assert.Empty((await host.Data("friends")).AsArray());
        // 52 guests are two more than the list may hold. The last two writes use a valid
        // invitation and must still leave 50 friends.
        for (int i = 0; i < 52; i++)
        {
            Device guest = await world.Join();
            await Write(guest, guest, new JsonObject { ["userName"] = "Guest" + i });
            await Write(guest, host, new JsonObject { ["friendList"] = new JsonArray(guest.Player) }, invitation);
        }
        JsonArray friends = (await host.Data("friends")).AsArray();
        Assert.Equal(50, friends.Count);
        // Each friend arrives as a string that itself contains JSON, so it has to be parsed once
        // more before its name can be read.
        Assert.All(friends, friend => Assert.StartsWith("Guest", (string)JsonNode.Parse((string)friend!)!["userName"]!));
        // The host's own write can't change the list either. Replacing it would leave 1 friend and
        // extending it would give 51, but the record must still have 50.
        await Write(host, host, new JsonObject { ["friendList"] = new JsonArray("ONEMORE") });
        Assert.Equal(50, (await Read(host))["friendList"]!.AsArray().Count);
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task OnlyPlayersInAFriendListCanReadTheNumbersOfItsOwnersSave(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join();
        Device ben = await world.Join();
        await anna.Save("intPrefs", """{"a":1}""");
        await anna.Save("stringPrefs", "hers");
        JsonObject question = new()
        {
            ["FacebookFriends"] = new JsonArray(new JsonObject { ["playfabID"] = anna.Player, ["username"] = "anna" }),
            ["DataKeys"] = new JsonArray("intPrefs", "stringPrefs"),
        };
        await Write(ben, ben, new JsonObject { ["friendList"] = new JsonArray(anna.Player) });
        // Ben naming Anna in his own list isn't enough. The answer still has an entry for her, but
        // its data are empty until her list names him.
        Assert.Empty((await ben.Value("GetFacebookFriendsData", question))![0]!["data"]!.AsObject());
        await Write(anna, anna, new JsonObject { ["friendList"] = new JsonArray(ben.Player) });
        JsonNode friend = (await ben.Value("GetFacebookFriendsData", question))![0]!;
        Assert.Equal("anna", (string)friend["username"]!);
        // Both keys were saved and asked for, but Single proves that just the numbers come back
        // and that the text under "stringPrefs" is left out.
        Assert.Equal("""{"a":1}""", (string)Assert.Single(friend["data"]!.AsObject()).Value!);
    }

    /// <summary>
    /// A control character for the writing direction and a line break are removed from the name.
    /// The shorter row of W is kept unchanged, while the longer one is refused, which a null in the
    /// second place stands for.
    /// </summary>
    [Theory]
    [InlineData("Anna\u202E\n", "Anna")]
    [InlineData("WWWWWWWWWWWWWWWWWWWWWWWWW", "WWWWWWWWWWWWWWWWWWWWWWWWW")]
    [InlineData("WWWWWWWWWWWWWWWWWWWWWWWWWW", null)]
    public async Task ANameForFriendsIsCleanedAndRefusedIfItIsTooLong(string name, string? kept)
    {
        using World world = new(Store.Sqlite, postgres);
        Device anna = await world.Join();
        JsonObject record = new() { ["userName"] = name, ["maxStage"] = 7, ["carId"] = 1, ["decalId"] = 0 };
        // Refused gives 0 for a call that succeeds, so one assertion covers the kept and the
        // refused names.
        Assert.Equal(kept == null ? Refusal.InvalidParameters : 0, await anna.Refused("write", new JsonObject { ["path"] = "Users/" + anna.Player, ["text"] = record.ToJsonString() }));
        if (kept != null)
            Assert.Equal(kept, (string)(await Read(anna))["userName"]!);
    }

    /// <param name="path">
    /// The record's path after "Users/". Null means the caller's own id or, for another player's record, that player's invitation.
    /// </param>
    private static async Task Write(Device caller, Device whose, JsonObject changes, string? path = null)
    {
        // The complete record is sent every time, with these values wherever the test names no
        // other.
        JsonObject record = new() { ["userName"] = "", ["refererId"] = "", ["isClaimed"] = false, ["friendList"] = new JsonArray(), ["invitedUsersCount"] = 0, ["maxStage"] = 7, ["carId"] = 1, ["decalId"] = 0 };
        // A JsonNode can have just one parent, and these values already belong to changes. Without
        // the clone, the assignment would throw.
        foreach ((string name, JsonNode? value) in changes)
            record[name] = value!.DeepClone();
        path ??= caller == whose ? whose.Player : (string)(await whose.Data("invitation"))!;
        await caller.Data("write", new JsonObject { ["path"] = "Users/" + path, ["text"] = record.ToJsonString() });
    }

    /// <summary>
    /// Reads as the record's owner and with the plain id, so no invitation is needed here.
    /// </summary>
    private static async Task<JsonNode> Read(Device whose) => JsonNode.Parse((string)(await whose.Data("read", new JsonObject { ["path"] = "Users/" + whose.Player }))!)!;
}
