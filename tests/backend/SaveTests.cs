/*
 * Checks how saves are stored, limited and protected from other accounts, by calling the server as
 * simulated devices in a World of the test's own. Uploads go through Save or the UpdateUserData
 * script, and Saved gives back the cloud copy to compare. The tests about access first show that a
 * call is refused, then move or link an identity and repeat the call with the same parameters, so
 * the order of logins, links and unlinks is what they test. The last test needs no World and opens
 * several database objects on one new PostgreSQL database.
 */
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Server;
using Xunit;

namespace Backend.Tests;

[Collection(Databases.Name)]
public sealed class SaveTests(PostgresServer postgres)
{
    [Theory, OnSqlite, OnPostgres]
    public async Task TheCloudCopyFollowsUploadsAndNamesItsLastWriter(Store store)
    {
        using World world = new(store, postgres);
        Device device = await world.Join();
        // A player without uploads gets a complete answer with an empty device id and no entries,
        // rather than missing nodes.
        JsonNode empty = await device.Saved();
        Assert.Equal(("", 0), ((string)empty["revisionData"]!["deviceId"]!, ((JsonObject)empty["playerPrefs"]!).Count));
        Assert.Equal(ResultType.None, await device.Save("ints", """{"a":1}"""));
        Assert.Equal(ResultType.None, await device.Save("texts", "zażółć 🏎"));
        // An upload without new values can still remove keys. "ints" has to go while "texts"
        // stays.
        Assert.Equal(ResultType.None, await device.Result("UpdateUserData", new JsonObject { ["PlayerPrefsToSend"] = new JsonObject(), ["KeysToRemove"] = new JsonArray("ints") }));
        JsonNode saved = await device.Saved();
        // One joined string checks the remaining key and its text together. The letters and the
        // emoji show that text outside ASCII survives the way to the store and back.
        Assert.Equal("texts zażółć 🏎", string.Join(' ', saved["playerPrefs"]!.AsObject().Select(entry => entry.Key + " " + (string)entry.Value!)));
        Assert.Equal("device1", (string)saved["revisionData"]!["deviceId"]!);
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task EightyUploadsAtOnceLoseNothing(Store store)
    {
        using World world = new(store, postgres);
        Device device = await world.Join();
        // Task.Run puts the uploads on several threads, so that they really overlap. Each has its
        // own key, so a lost update would show as fewer than 80 entries.
        ResultType[] results = await Task.WhenAll(Enumerable.Range(0, 80).Select(i => Task.Run(() => device.Save(i.ToString(CultureInfo.InvariantCulture), "x"))));
        Assert.All(results, result => Assert.Equal(ResultType.None, result));
        Assert.Equal(80, ((JsonObject)(await device.Saved())["playerPrefs"]!).Count);
        // All uploads came in the same minute, so the player has played one minute, not eighty.
        Row row = (await world.Settings.Database.Run(work => work.First("SELECT minutes FROM players")))!;
        Assert.Equal(1, row.Long("minutes"));
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task AnUploadAboveTheLimitIsRefusedWhole(Store store)
    {
        using World world = new(store, postgres);
        Device device = await world.Join();
        // Five values of 99,000 characters, 495,000 in all, still fit. The sixth would make
        // 594,000, so it is refused and must leave the first five as they were.
        for (int i = 0; i < 5; i++)
            Assert.Equal(ResultType.None, await device.Save("k" + i, new string('x', 99_000)));
        Assert.Equal(ResultType.UpdateLimitExceeded, await device.Save("k5", new string('x', 99_000)));
        Assert.Equal(5, ((JsonObject)(await device.Saved())["playerPrefs"]!).Count);
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task AnUnlinkedNameGivesItsNextOwnerNoAccessToTheOldSave(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join();
        Device other = await world.Join();
        JsonObject name = new() { ["kind"] = 8, ["credential"] = new JsonObject { ["userName"] = "Anna", ["password"] = "a good password" } };
        await anna.Save("texts", "hers");
        await anna.Data("link", name);
        // While the name is linked to Anna, another account can't take it, even with the right
        // password. It becomes free when she unlinks it below.
        Assert.Equal(Refusal.LinkedElsewhere, await other.Refused("link", name));
        await anna.Data("unlink", new JsonObject { ["kind"] = 8 });
        await other.Data("link", name);
        // The name now belongs to the other account, but the save stays with Anna's player, so the
        // new owner can't copy it.
        Assert.Equal(Refusal.InvalidParameters, await other.Fault("OverrideFacebook", new JsonObject { ["PlayFabId"] = anna.Player, ["Keys"] = new JsonArray("texts") }));
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task AnotherAccountsSaveIsReadOnlyWithItsIdentityAndCopiedOnlyAfterThatMoved(Store store)
    {
        using World world = new(store, postgres);
        Device mine = await world.Join();
        Device other = await world.Join();
        await other.Save("texts", "theirs");
        JsonObject read = new() { ["User"] = other.Player, ["Keys"] = new JsonArray("texts") };
        JsonObject copy = new() { ["PlayFabId"] = other.Player, ["Keys"] = new JsonArray("texts") };
        // Without the other account's identity, both reading and copying are refused. The same two
        // parameter objects are used again below, when they must succeed.
        Assert.Equal(Refusal.InvalidParameters, await mine.Fault("GetUserData", read));
        Assert.Equal(Refusal.InvalidParameters, await mine.Fault("OverrideFacebook", copy));

        // Creates a social identity and takes its token, which then serves as the credential of
        // kind 3 for linking and for signing in.
        string token = (string)(await other.Data("profile", new JsonObject { ["service"] = "social", ["name"] = "Anna", ["password"] = "a good password", ["create"] = true }))["token"]!;
        await other.Data("link", new JsonObject { ["kind"] = 3, ["credential"] = token });
        // A login with the other account's identity is enough to read that account's save.
        string own = mine.Player;
        // This login moves the device to the other account, so its own id had to be noted before.
        // With register: false, the login relies on the account that is already linked.
        await mine.Login(3, token, register: false);
        Assert.Equal("theirs", (string)JsonNode.Parse((string)(await mine.Value("GetUserData", read))!)!["data"]!["texts"]!);
        Assert.Equal(other.Player, (string)JsonNode.Parse((string)(await mine.Value("GetSecondTitleUserData", read))!)!["playfabID"]!);
        // Unlinked while the device is still signed in to the other account, so that account gives
        // the identity up.
        await mine.Data("unlink", new JsonObject { ["kind"] = 3 });
        // A login without arguments brings the device back to its own account, as the next
        // assertion confirms.
        await mine.Login();
        Assert.Equal(own, mine.Player);
        await mine.Data("link", new JsonObject { ["kind"] = 3, ["credential"] = token });
        // The identity now belongs to this account, and the copy that was refused at the beginning
        // goes through.
        Assert.Equal(ResultType.None, await mine.Result("OverrideFacebook", copy));
        Assert.Equal("theirs", (string)(await mine.Saved())["playerPrefs"]!["texts"]!);
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task NamingAnotherPlayerInACallGivesNoRights(Store store)
    {
        using World world = new(store, postgres);
        Device mine = await world.Join();
        Device other = await world.Join();
        await other.Save("texts", "theirs");
        foreach (string player in (string[])[other.Player, "NOBODY"])
        {
            // One object names the player under all three parameter names, so that it fits every
            // script below. An id that doesn't exist must give the same answers as a real one.
            JsonObject parameters = new() { ["User"] = player, ["PlayFabId"] = player, ["PlayerID"] = player, ["Keys"] = new JsonArray("texts"), ["IsAccepted"] = true };
            // The script's name is part of the compared pair, so that a failure tells which script
            // it was.
            foreach (string script in (string[])["GetUserData", "GetSecondTitleUserData", "OverrideFacebook"])
                Assert.Equal((script, Refusal.InvalidParameters), (script, await mine.Fault(script, parameters)));
            foreach (string script in (string[])["RemovePlayer", "AcceptRequest", "ChangeLeader"])
                Assert.Equal((script, ResultType.PlayerNotInGuild), (script, await mine.Result(script, parameters)));
        }
        // The refused OverrideFacebook calls must not have copied anything into the caller's save.
        Assert.Empty((JsonObject)(await mine.Saved())["playerPrefs"]!);
        // An invented ticket is refused as well, because it isn't the registered session.
        mine.Ticket = "made up";
        Assert.Equal(ResultType.WrongSessionTicket, await mine.Save("texts", "x"));
    }

    [Theory, OnPostgres]
    public async Task ServersThatStartAtOnceShareOneNewDatabase(Store store)
    {
        Assert.Equal(Store.Postgres, store);
        string place = postgres.NewDatabase();
        // Six database objects meet the same empty database at once, as servers would that start
        // together. Each must find the table of players, and empty, whichever of them created it.
        long[] counts = await Task.WhenAll(Enumerable.Range(0, 6).Select(_ => Task.Run(async () =>
        {
            using PostgresDatabase database = new(place);
            return (await database.Run(work => work.First("SELECT COUNT(*) AS players FROM players")))!.Long("players");
        })));
        Assert.All(counts, count => Assert.Equal(0, count));
    }
}
