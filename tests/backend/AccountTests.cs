/*
 * Runs the account service's requests through simulated devices and checks logins, links, names,
 * sessions, passwords and odd input. A test builds its own World over a database, usually joins
 * Devices to it, and moves the World's clock instead of waiting. Device.Data serves where the
 * answer's content matters, Refused gives a refusal code with 0 for success, and Result gives a
 * script's ResultType. Token gets a profile token and Code turns it into a code. In login and link
 * bodies, kind 3 takes such a token, 5 a code, and 8 a user name with a password.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Threading;
using System.Threading.Tasks;
using Xunit;

namespace Backend.Tests;

/// <summary>
/// xUnit makes a new instance for each test case, so tests can't hand each other state through
/// fields. Tests of one collection also don't run in parallel with each other, which matters here
/// because some of them put the service under load.
/// </summary>
[Collection(Databases.Name)]
public sealed class AccountTests(PostgresServer postgres)
{
    /// <summary>All requests with a text in them. The "¿" marks where the test puts an invalid character.</summary>
    private static readonly (string Request, string Body)[] calls =
    [
        ("login", """{"kind":1,"credential":"a¿b","create":true}"""),
        ("login", """{"kind":1,"credential":"new","create":true,"customId":"a¿b"}"""),
        ("login", """{"kind":1,"credential":"new","create":true,"region":"¿"}"""),
        ("login", """{"kind":1,"credential":"new","create":true,"device":{"id":"a¿b"}}"""),
        ("login", """{"kind":1,"credential":"new","create":true,"device":{"model":"a¿b"}}"""),
        ("login", """{"kind":1,"credential":"new","create":true,"a¿b":1}"""),
        ("login", """{"kind":3,"credential":"a¿b"}"""),
        ("login", """{"kind":8,"credential":{"userName":"a¿b","password":"a good password"}}"""),
        ("login", """{"kind":8,"credential":{"userName":"Anna","password":"a¿b"}}"""),
        ("link", """{"kind":8,"credential":{"userName":"a¿b","password":"a good password"}}"""),
        ("link", """{"kind":8,"credential":{"userName":"Anna","password":"a good ¿ password"}}"""),
        ("link", """{"kind":5,"credential":"a¿b"}"""),
        ("unlink", """{"kind":1,"credential":"a¿b"}"""),
        ("profile", """{"service":"social","name":"Anna¿","password":"a good password","create":true}"""),
        ("profile", """{"service":"social","name":"Anna","password":"a good ¿ password","create":true}"""),
        ("profile", """{"service":"a¿b","name":"Anna"}"""),
        ("code", """{"token":"a¿b"}"""),
        ("document", """{"name":"a¿b"}"""),
        ("rename", """{"name":"Anna¿"}"""),
        ("titleData", """{"keys":["a¿b"]}"""),
        ("read", """{"path":"Users/a¿b"}"""),
        ("write", """{"path":"Users/a¿b","text":"{}"}"""),
        ("write", """{"path":"Devices/device1","text":"¿"}"""),
        ("event", """{"name":"a¿b"}"""),
        ("script", """{"name":"a¿b"}"""),
        ("script", """{"name":"GetAllPlayerPrefs","parameters":{"SessionTicket":"¿"}}"""),
    ];

    /// <summary>
    /// Script calls with the same "¿" mark. They are kept apart from the plain requests because
    /// their parameters go through device.Signed first; without a signature, a script could be
    /// turned away before it reads the odd text. "Redline 2" is the guild that the test creates
    /// beforehand, so the first SendMessage names an existing chat and only its message is odd.
    /// </summary>
    private static readonly (string Script, string Parameters)[] scripts =
    [
        ("UpdateUserData", """{"PlayerPrefsToSend":{"texts":"a¿b"}}"""),
        ("UpdateUserData", """{"PlayerPrefsToSend":{"a¿b":"texts"}}"""),
        ("UpdateUserData", """{"KeysToRemove":["a¿b"]}"""),
        ("GetUserData", """{"User":"a¿b"}"""),
        ("OverrideFacebook", """{"PlayFabId":"a¿b"}"""),
        ("JoinTournament", """{"TournamentID":"world-¿","RangeValue":0}"""),
        ("CreateGuild", """{"GuildName":"Red¿line","IsOpen":true}"""),
        ("JoinGuild", """{"GuildName":"Red¿line"}"""),
        ("GetGuildShortdData", """{"GuildName":"Red¿line"}"""),
        ("RemovePlayer", """{"PlayerID":"a¿b"}"""),
        ("SetMessage", """{"Message":"a¿b"}"""),
        ("UpdateGuildData", """{"Data":{"a":"a¿b"}}"""),
        ("UpdateGuildData", """{"Data":{"a¿b":"a"}}"""),
        ("UpdateGuildData", """{"KeysToRemove":["a¿b"]}"""),
        ("UpdatePlayerdData", """{"Data":{"a¿b":"a"}}"""),
        ("UpdateExp", """{"Value":1,"Mark":"a¿b"}"""),
        ("SendMessage", """{"ChatName":"Redline 2","Message":"a¿b"}"""),
        ("SendMessage", """{"ChatName":"Redline ¿2","Message":"a"}"""),
        ("GetMessages", """{"Chats":["a¿b"]}"""),
        ("GetFacebookFriendsData", """{"FacebookFriends":[{"playfabID":"a¿b"}],"DataKeys":["intPrefs"]}"""),
        ("GetFacebookFriendsData", """{"FacebookFriends":[{"playfabID":"a","username":"a¿b"}]}"""),
    ];

    /// <summary>
    /// The custom id decides the account, and the last registered session decides who may save.
    /// Both devices stay on one player throughout; only the registration moves from the first to
    /// the second and back.
    /// </summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task ACustomIdAlwaysLeadsToTheSameAccountAndOnlyItsRegisteredSessionCanSave(Store store)
    {
        using World world = new(store, postgres);
        Device first = await world.Join("Anna");
        // Same custom id but another device id, so the login has to find Anna's account by the
        // custom id alone.
        Device second = new(world, first.CustomId, "device2");
        JsonNode login = await second.Login();
        Assert.Equal((first.Player, false, "Anna"), (second.Player, (bool)login["isNew"]!, (string)login["displayName"]!));
        // The second device's login has registered its own session, which replaces the first
        // one's.
        Assert.Equal(ResultType.WrongSessionTicket, await first.Result("CheckSessionTicket"));
        Assert.Equal(ResultType.None, await second.Result("CheckSessionTicket"));
        // The first device takes the registration back without a new login, so the second device's
        // save must now fail.
        Assert.Equal(ResultType.None, await first.Result("SetSessionTicket"));
        Assert.Equal(ResultType.WrongSessionTicket, await second.Save("a", "1"));
    }

    /// <summary>If a device has lost its custom id, only the service inside a game can find the account.</summary>
    [Theory]
    [InlineData(true, 1, true)]
    [InlineData(true, 2, false)]
    [InlineData(false, 1, false)]
    public async Task ALostCustomIdIsReplacedOnlyInTheGamesOwnServiceWithOneAccount(bool isEmbedded, int players, bool isFound)
    {
        using World world = new(new SqliteDatabase(null), isEmbedded: isEmbedded);
        // This is already the first player, so the loop below starts at 1: with players = 2 it
        // adds one more account, and with players = 1 none.
        Device first = await world.Join();
        for (int i = 1; i < players; i++)
            await world.Join();
        // The credential is unknown to the service and the body doesn't ask for a new account.
        // With two accounts the service can't tell which one was lost, and outside a game it must
        // not hand out an account at all. In both cases the answer has no player id, which the
        // null-conditional access below turns into null.
        JsonNode answer = await first.Send("login", new JsonObject { ["kind"] = 1, ["credential"] = "a new one", ["isLost"] = true, ["device"] = new JsonObject() });
        Assert.Equal(isFound ? first.Player : null, (string?)answer["data"]?["playerId"]);
    }

    /// <summary>
    /// Follows a player from one device to another. The home device links the profile Anna, the
    /// away device signs in with it, and the custom id from that login must lead a third device to
    /// the home account without any profile.
    /// </summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task ALoginWithAProfileGivesTheDeviceACustomIdOfThatAccount(Store store)
    {
        using World world = new(store, postgres);
        Device home = await world.Join();
        string token = await Token(home, "social", "Anna");
        await home.Data("link", new JsonObject { ["kind"] = 3, ["credential"] = token });

        // The away device starts with an account of its own, which gets the profile Berta. So two
        // reasons to refuse Anna exist at once, and the test fixes which one is reported.
        Device away = await world.Join();
        string other = away.Player;
        // Anna belongs to another account. If the answer were AlreadyLinked, the game would unlink Berta and still fail to link Anna.
        await away.Data("link", new JsonObject { ["kind"] = 3, ["credential"] = await Token(away, "social", "Berta") });
        Assert.Equal(Refusal.LinkedElsewhere, await away.Refused("link", new JsonObject { ["kind"] = 3, ["credential"] = token }));
        // Unlike the link, a login with the token is allowed: it moves the away device over to the
        // home account.
        JsonNode login = await away.Login(3, token);
        Assert.Equal((home.Player, "Anna"), (away.Player, (string)login["social"]!["name"]!));
        Device later = new(world, (string)login["customId"]!);
        await later.Login();
        Assert.Equal(home.Player, later.Player);
        // The new custom id must not point to the account that the away device had before.
        Assert.NotEqual(other, later.Player);
        // The device already has a custom id of this account, so another login with the token must
        // return the same id instead of a new one.
        Assert.Equal(later.CustomId, (string)(await later.Login(3, token))["customId"]!);
    }

    /// <summary>
    /// Both codes are fetched before the first link. The second code is then refused once, accepted
    /// once, and refused again after its use.
    /// </summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task ACodeWorksOnceAndARefusedLinkDoesNotUseItUp(Store store)
    {
        using World world = new(store, postgres);
        Device device = await world.Join();
        string first = await Code(device, await Token(device, "games", "Anna"));
        string second = await Code(device, await Token(device, "games", "Berta"));
        JsonObject link = new() { ["kind"] = 5, ["credential"] = first };
        await device.Data("link", link);
        link["credential"] = second;
        // The player already has a link of this kind. The code must survive this refusal, because
        // the same body is sent again after the unlink.
        Assert.Equal(Refusal.AlreadyLinked, await device.Refused("link", link));
        await device.Data("unlink", new JsonObject { ["kind"] = 5 });
        await device.Data("link", link);
        // The same code again, now as a login. It has been used up by the link above, so it no
        // longer counts as a credential.
        Assert.Equal(Refusal.WrongCredential, await device.Refused("login", link));
        // The mail shows that the second code carried Berta's profile and that nothing of Anna's
        // link was left.
        Assert.Equal("Berta", (string)(await device.Data("account"))["games"]!["mail"]!);
    }

    /// <summary>
    /// Covers who may hold a name and which names are accepted. The lengths meet at the edges: "ab"
    /// and 26 letters are refused, while three letters and 25 letters pass. One thumb is refused
    /// and two pass, although both hold fewer than five UTF-16 units.
    /// </summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task ANameBelongsToOnePlayerWhateverItsCapitals(Store store)
    {
        using World world = new(store, postgres);
        Device anna = await world.Join("Żółty Anioł");
        Device other = await world.Join();
        // The capitals differ in letters outside ASCII too (ż and Ż, ł and Ł), so a comparison
        // that folds only A to Z would let this name through.
        Assert.Equal(Refusal.NameNotAvailable, await other.Refused("rename", new JsonObject { ["name"] = "żółty ANIOŁ" }));
        string[] refused =
        [
            // Too short or too long, a line break, invisible characters, some that look like a space, some that change the text's direction,
            // and marks without a letter.
            "ab", "👍", new('a', 26), "a\nbcd", "An\u200Bna", "An\u200Dna", "\u3164\u3164\u3164", "Anna\u202E", "\u2066Anna", "Anna\u00AD", "Anna\uFFF0", "\uFE0F \uFE0F \uFE0F", "\u0301 \u0301 \u0301",
            // A flag without its end, one of a country that fonts don't know, and a country without a flag.
            "🏴\U000E0067\U000E0062\U000E0065\U000E006E\U000E0067Harry", "🏴\U000E0075\U000E0073\U000E0074\U000E0078\U000E007FHarry", "\U000E0067\U000E0062\U000E0065\U000E006E\U000E0067\U000E007FHarry",
        ];
        string[] allowed =
        [
            "สมชาย", "ส้ม", "ต้น", "นัท", "อุ้ม", "หมู", "น้ำ", "नमस्ते", "राम", "रवि", "सीता", "می\u200Cخواهم", "김민준", "田中さん", "葛\U000E0100城さん", "Zoë 👩\u200D🚀", "👍👍", new('a', 25),
            "🏴\U000E0067\U000E0062\U000E0065\U000E006E\U000E0067\U000E007FHarry", "🏴\U000E0067\U000E0062\U000E0073\U000E0063\U000E0074\U000E007FHarry", "🏴\U000E0067\U000E0062\U000E0077\U000E006C\U000E0073\U000E007FHarry",
        ];
        // The name is put on both sides of the comparison so that a failure tells which name
        // caused it. The loop below does the same.
        foreach (string name in refused)
            Assert.Equal((name, Refusal.NameNotAvailable), (name, await other.Refused("rename", new JsonObject { ["name"] = name })));
        foreach (string name in allowed)
            Assert.Equal((name, 0), (name, await other.Refused("rename", new JsonObject { ["name"] = name })));
        // A player's own name doesn't count as taken, so its owner can still change the capitals.
        await anna.Data("rename", new JsonObject { ["name"] = "ŻÓŁTY anioł" });
    }

    /// <summary>
    /// Each step changes one thing, the secret or the device's clock, and asks for the same script
    /// again, so a changed result has only that cause.
    /// </summary>
    [Fact]
    public async Task AScriptNeedsARecentSignatureWithTheGamesSecret()
    {
        using World world = new(Store.Sqlite, postgres);
        Device device = await world.Join();
        device.Secret = "another secret, 24 lett.";
        Assert.Equal(ResultType.InvalidToken, await device.Result("CheckSessionTicket"));
        device.Secret = World.Secret;
        // 14 minutes are tolerated and the 5 hours below are not. The exact limit lies somewhere
        // between and isn't fixed by this test.
        device.ClockAhead = TimeSpan.FromMinutes(14);
        Assert.Equal(ResultType.None, await device.Result("CheckSessionTicket"));
        device.ClockAhead = TimeSpan.FromHours(5);
        Assert.Equal(ResultType.InvalidToken, await device.Result("CheckSessionTicket"));
        // The login tells the service by how much the device's clock is wrong.
        await device.Login();
        // The clock is still 5 hours ahead. Only the login came in between, so the device now
        // signs with a corrected time.
        Assert.Equal(ResultType.None, await device.Result("CheckSessionTicket"));
    }

    /// <summary>
    /// The thirty days run from the last use, not from the login.
    /// </summary>
    [Fact]
    public async Task ASessionEndsThirtyDaysAfterItsLastUse()
    {
        using World world = new(Store.Sqlite, postgres);
        Device device = await world.Join();
        // Three gaps of 29 days make 87 days, far more than thirty, but each request comes in time
        // and starts the period anew.
        for (int i = 0; i < 3; i++)
        {
            world.Clock.Move(TimeSpan.FromDays(29));
            await device.Data("account");
        }
        world.Clock.Move(TimeSpan.FromDays(31));
        Assert.Equal(Refusal.NotSignedIn, await device.Refused("account"));
        // This script call has no signature, yet the answer is about the missing session. A game
        // can tell from it that it has to log in again.
        Assert.Equal(Refusal.NotSignedIn, await device.Refused("script", new JsonObject { ["name"] = "CheckSessionTicket" }));
        string player = device.Player;
        await device.Login();
        // Only the session has ended. The custom id still leads to the same account.
        Assert.Equal(player, device.Player);
    }

    /// <summary>A game without the right secret can't register its sessions, so it logs in again and again.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task FruitlessLoginsFillNoTableAndEndNoSessionThatIsInUse(Store store)
    {
        using World world = new(store, postgres);
        // Four devices share one custom id and so one account. Three of them have registered
        // sessions, and the fourth then logs in 100 times without registering.
        Device copied = await world.Join();
        // This session is two hours old when the flood begins, but the request below has just used
        // it. It must be spared for its use, not for its age.
        world.Clock.Move(TimeSpan.FromHours(2));
        Assert.Equal(0, await copied.Refused("account"));
        // This game was started only a moment ago, and has registered its session at once.
        Device started = new(world, copied.CustomId);
        await started.Login();
        Device device = new(world, copied.CustomId);
        await device.Login();
        Device elsewhere = new(world, device.CustomId);
        // 100 steps of 21 seconds spread the logins over 35 minutes.
        for (int i = 0; i < 100; i++)
        {
            world.Clock.Move(TimeSpan.FromSeconds(21));
            // Without registration the login stands for a game that doesn't know the secret.
            await elsewhere.Login(register: false);
        }
        // The rows are the sessions of copied, started and device, plus 20 of the 100 that
        // elsewhere opened: 3 + 20 = 23.
        Assert.Equal(23, (await world.Settings.Database.Run(work => work.First("SELECT COUNT(*) AS rows FROM sessions")))!.Long("rows"));
        // Logins that don't register must not take the registration from device, which was the
        // last to register.
        Assert.Equal(ResultType.None, await device.Result("CheckSessionTicket"));
        Assert.Equal((0, 0, 0), (await elsewhere.Refused("account"), await copied.Refused("account"), await started.Refused("account")));
        // The server's clock was ahead and is set back.
        world.Clock.Move(TimeSpan.FromDays(-2));
        // The existing sessions now have times that lie two days ahead, so this new one looks like
        // the oldest. It must still survive its own login and be registered.
        await elsewhere.Login();
        Assert.Equal(ResultType.None, await elsewhere.Result("CheckSessionTicket"));
    }

    /// <summary>A stranger can send any number of events.</summary>
    [Fact]
    public async Task TheLogCountsEventsInFewLines()
    {
        using World world = new(Store.Sqlite, postgres);
        Device device = await world.Join();
        // The event "often" is sent nine times and gets a line only when its count reaches 1, 2, 4
        // and 8. "once" is sent after the sixth "often", so its line stands between those for 4
        // and 8. The eight events called "not a name" leave no line.
        for (int i = 0; i < 9; i++)
        {
            await device.Data("event", new JsonObject { ["name"] = "often" });
            await device.Data("event", new JsonObject { ["name"] = i == 5 ? "once" : "not a name" });
        }
        Assert.Equal(["Event often: 1", "Event often: 2", "Event often: 4", "Event once: 1", "Event often: 8"], world.Log);
    }

    /// <summary>
    /// The limit belongs to an address, is shared by all servers on one database, and ends after an
    /// hour.
    /// </summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task TenWrongPasswordsBlockOnlyTheirOwnAddressForAnHour(Store store)
    {
        using World world = new(store, postgres);
        Device device = await world.Join();
        await Token(device, "social", "Anna");
        // The profile was created as "Anna". The small "a" shows that the capitals of a profile's
        // name don't matter, since the right password works with it further down.
        JsonObject guess = new() { ["service"] = "social", ["name"] = "anna", ["password"] = "password?" };
        // All 100 guesses run at once, so tries that were counted only after the check could slip
        // past the limit. Exactly 10 may be checked, and the other 90 must be refused.
        int[] tries = await Task.WhenAll(Enumerable.Range(0, 100).Select(_ => Task.Run(() => device.Refused("profile", guess))));
        Assert.Equal((10, 90), (tries.Count(code => code == Refusal.WrongCredential), tries.Count(code => code == Refusal.TooManyRequests)));
        // Another server with the same database counts the same tries.
        Device elsewhere = new(new World(world), device.CustomId) { Session = device.Session };
        guess["password"] = "a good password";
        // The password is right now, but a blocked address gets no check at all. From another
        // address the same body succeeds.
        Assert.Equal(Refusal.TooManyRequests, await elsewhere.Refused("profile", guess));
        elsewhere.Address = "192.0.2.1";
        Assert.Equal(0, await elsewhere.Refused("profile", guess));
        world.Clock.Move(TimeSpan.FromMinutes(61));
        Assert.Equal(0, await device.Refused("profile", guess));
        // The two passwords have 7 and 8 characters and so lie on both sides of the minimum
        // length.
        foreach ((string password, int refusal) in new[] { ("7 signs", Refusal.InvalidParameters), ("8 signs!", 0) })
            Assert.Equal(refusal, await device.Refused("profile", new JsonObject { ["service"] = "social", ["name"] = "Berta", ["password"] = password, ["create"] = true }));
    }

    /// <summary>A busy service may refuse a password without a check. That must not count as a wrong password.</summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task APasswordThatWasNotCheckedDoesNotCountAsWrong(Store store)
    {
        using World world = new(store, postgres);
        Device owner = await world.Join();
        Device stranger = await world.Join();
        await Token(owner, "social", "Anna");
        // A new object for each call, because the many tasks below each need a body with their own
        // password.
        JsonObject Anna(string password) => new() { ["service"] = "social", ["name"] = "Anna", ["password"] = password };

        // Strangers at 120 addresses guess the owner's password, all at the same time. That must not lock the owner out.
        // With 100 addresses or fewer, they could never exceed the limit for a name.
        Device[] houses = [.. Enumerable.Range(0, 120).Select(i => new Device(world, "") { Session = stranger.Session, Address = "198.51.100." + i })];
        // 1440 guesses over 120 houses make 12 for each address, two more than the 10 that an
        // address may get wrong.
        int[] guesses = await Task.WhenAll(Enumerable.Range(0, 1440).Select(i => Task.Run(() => houses[i % houses.Length].Refused("profile", Anna("password" + i)))));
        Assert.All(guesses, code => Assert.True(code is Refusal.WrongCredential or Refusal.TooManyRequests));
        // Ten wrong tries at each of 120 addresses could add up to 1200. The upper bound of 999
        // shows that something besides the limit for an address holds the guesses back.
        Assert.InRange(guesses.Count(code => code == Refusal.WrongCredential), 1, 999);
        // The owner's own address has no wrong guess, so the flood against the name must not keep
        // the owner out.
        Assert.Equal(0, await owner.Refused("profile", Anna("a good password")));

        // A stranger keeps the service busy by changing their own password, while the owner tries again and again.
        bool isOver = false;
        // 40 tasks keep setting passwords until isOver is set. Their refusals are ignored, as only
        // the load matters. The flag is read and written with Volatile because the tasks run on
        // other threads.
        Task[] busy = [.. Enumerable.Range(0, 40).Select(i => Task.Run(async () =>
        {
            for (int n = 0; !Volatile.Read(ref isOver); n++)
                await stranger.Refused("link", new JsonObject { ["kind"] = 8, ["credential"] = new JsonObject { ["userName"] = "Stranger", ["password"] = $"password {i} {n}" } });
        }))];
        // Waits for 12 refusals in a row; any other answer sets the count back to 0. Twelve is
        // more than the 10 wrong passwords that block an address, so if these refusals counted as
        // wrong, the owner would be blocked at the end.
        for (int refused = 0; refused < 12;)
            refused = await owner.Refused("profile", Anna("a good password")) == Refusal.TooManyRequests ? refused + 1 : 0;
        // The tasks end only when they see the flag, so it has to be set before they are awaited.
        Volatile.Write(ref isOver, true);
        await Task.WhenAll(busy);
        Assert.Equal(0, await owner.Refused("profile", Anna("a good password")));
    }

    /// <summary>
    /// Checks the two guards in front of the password work: a caller without a session is told so,
    /// and a signed-in caller who sends too much at once gets TooManyRequests.
    /// </summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task PasswordsAreHashedOnlyForSignedInCallersAndOnlyAFewAtOnce(Store store)
    {
        using World world = new(store, postgres);
        Device device = await world.Join();
        JsonObject name = new() { ["kind"] = 8, ["credential"] = new JsonObject { ["userName"] = "Anna", ["password"] = "a good password" } };
        JsonObject profile = new() { ["service"] = "social", ["name"] = "Anna", ["password"] = "a good password", ["create"] = true };
        Device stranger = new(world, "");
        Assert.Equal(Refusal.NotSignedIn, await stranger.Refused("link", name));
        Assert.Equal(Refusal.NotSignedIn, await stranger.Refused("profile", profile));
        // 200 equal links at the same time. Some must succeed and some must be refused: without
        // refusals there would be no limit, and without successes the service would be unusable
        // under load. Linking the same name and password again isn't an error.
        int[] codes = await Task.WhenAll(Enumerable.Range(0, 200).Select(_ => Task.Run(() => device.Refused("link", name))));
        Assert.All(codes, code => Assert.True(code is 0 or Refusal.TooManyRequests));
        Assert.Contains(Refusal.TooManyRequests, codes);
        Assert.Contains(0, codes);
    }

    /// <summary>
    /// A thief who knows the password gets both a session and a custom id of the account. A new
    /// password must make both worthless, but must leave the owner's device alone.
    /// </summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task ANewPasswordSignsOutAllOtherDevices(Store store)
    {
        using World world = new(store, postgres);
        Device mine = await world.Join();
        JsonObject Name(string password) => new() { ["kind"] = 8, ["credential"] = new JsonObject { ["userName"] = "Anna", ["password"] = password } };
        await mine.Data("link", Name("the first password"));
        Device thief = new(world, "thief", "device2");
        // A JsonNode can have only one parent, and this credential already belongs to the object
        // that Name made, so it's cloned before it goes into another body.
        JsonNode login = await thief.Login(8, Name("the first password")["credential"]!.DeepClone());
        Device later = new(world, (string)login["customId"]!, "device2");
        // Sending the same password again is no change, so the thief's session is still valid
        // after it.
        await mine.Data("link", Name("the first password"));
        Assert.Equal(0, await thief.Refused("account"));

        await mine.Data("link", Name("another password"));
        Assert.Equal(Refusal.NotSignedIn, await thief.Refused("account"));
        // The custom id that the thief received no longer leads to the owner's account, so this
        // login ends up with another player.
        await later.Login();
        Assert.NotEqual(mine.Player, later.Player);
        JsonObject old = Name("the first password");
        Assert.Equal(Refusal.WrongCredential, await thief.Refused("login", old));
        Assert.Equal(0, await thief.Refused("login", Name("another password")));
        string player = mine.Player;
        // The device that changed the password keeps its custom id and can still log in to the
        // same account.
        await mine.Login();
        Assert.Equal(player, mine.Player);
    }

    /// <summary>
    /// Copies of one first login race each other, and the loser of the race must find the account
    /// that the winner made. Ten rounds with a new custom id each give the race several chances to
    /// show.
    /// </summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task AFirstLoginSentTwiceMakesOneAccount(Store store)
    {
        using World world = new(store, postgres);
        for (int i = 0; i < 10; i++)
        {
            Device[] copies = [.. Enumerable.Range(0, 4).Select(_ => new Device(world, "new player " + i))];
            await Task.WhenAll(copies.Select(copy => Task.Run(() => copy.Login(register: false))));
            Assert.Single(copies.Select(copy => copy.Player).Distinct());
        }
        // Ten rounds with one account each. This also finds accounts that were made in a race but
        // that no device was told about.
        Assert.Equal(10, (await world.Settings.Database.Run(work => work.First("SELECT COUNT(*) AS players FROM players")))!.Long("players"));
    }

    [Theory]
    [InlineData("login", """{"kind":0,"credential":"an id that everybody can read"}""", Refusal.NotOffered)]
    [InlineData("login", """{"kind":1}""", Refusal.InvalidParameters)]
    [InlineData("login", """{"kind":1,"credential":"nobody","create":false}""", Refusal.UserNotFound)]
    [InlineData("login", """{"kind":1,"credential":"a\u0000b","create":true}""", Refusal.InvalidParameters)]
    [InlineData("login", """{"kind":1,"credential":"\ud800","create":true}""", Refusal.InvalidParameters)]
    [InlineData("login", """{"kind":1e300,"credential":"a"}""", Refusal.InvalidParameters)]
    [InlineData("login", """{"kind":1,"kind":3}""", Refusal.InvalidParameters)]
    [InlineData("login", "[1,2", Refusal.InvalidParameters)]
    [InlineData("account", "", Refusal.NotSignedIn)]
    [InlineData("script", """{"name":"GetAllPlayerPrefs"}""", Refusal.NotSignedIn)]
    [InlineData("nonsense", "", Refusal.NotOffered)]
    public async Task AWrongRequestIsRefusedWithItsCode(string request, string body, int code)
    {
        using World world = new(Store.Sqlite, postgres);
        // Calls the service directly, since Device builds its bodies from JSON objects and
        // couldn't send "[1,2" or an empty body.
        JsonNode answer = JsonNode.Parse(await world.Service.Answer(request, "no session", Encoding.UTF8.GetBytes(body)))!;
        Assert.Equal(code, (int)answer["error"]!["code"]!);
        // A caller's mistake must not write to the log, or anybody could fill it.
        Assert.Empty(world.Log);
    }

    /// <summary>
    /// Sends each marked request and script with each odd character. Any refusal is fine except
    /// Internal. The last part sends raw bytes: Regex.Unescape turns \xED into one character and
    /// Latin-1 writes it as one byte, so the service gets ED A0 80, a surrogate that UTF-8 forbids.
    /// </summary>
    [Theory, OnSqlite, OnPostgres]
    public async Task InvalidCharactersNeverCauseAnInternalError(Store store)
    {
        using World world = new(store, postgres);
        Device device = await world.Join("Anna");
        Assert.Equal(ResultType.None, await device.Result("CreateGuild", new JsonObject { ["GuildName"] = "Redline 2", ["IsOpen"] = true }));
        List<string> wrong = [];
        // Two halves of a surrogate pair on their own, three code points that Unicode reserves as
        // noncharacters (the pair stands for U+1FFFF), and the zero character. The double
        // backslash keeps them as JSON escapes.
        foreach (string odd in (string[])["\\ud800", "\\udc00", "\\uffff", "\\ufffe", "\\ud83f\\udfff", "\\u0000"])
        {
            device.Odd = odd;
            foreach ((string request, string body) in calls)
            {
                // The body is parsed anew for each character, so no call sees changes made for an
                // earlier one. Failures are collected instead of asserted, so one run reports them
                // all.
                if (await device.Refused(request, JsonNode.Parse(body)!.AsObject()) == Refusal.Internal)
                    wrong.Add($"{request} {body} {odd}");
            }
            foreach ((string script, string parameters) in scripts)
            {
                JsonObject all = JsonNode.Parse(parameters)!.AsObject();
                if (await device.Refused("script", device.Signed(script, all)) == Refusal.Internal)
                    wrong.Add($"{script} {parameters} {odd}");
            }
        }
        // Bytes that aren't valid UTF-8.
        foreach (string body in (string[])["""{"kind":1,"credential":"\xED\xA0\x80","create":true}""", """{"kind":1,"credential":"new","\xFF":1}"""])
            Assert.Equal(Refusal.InvalidParameters, (await world.Service.Answer("login", null, Encoding.Latin1.GetBytes(Regex.Unescape(body)), "")).Code);
        // The "event" requests may write lines of their own, so those are allowed. Any other line
        // fails the test and is shown with the collected calls.
        Assert.True(wrong.Count == 0 && world.Log.TrueForAll(line => line.StartsWith("Event", StringComparison.Ordinal)), string.Join('\n', wrong.Concat(world.Log)));
    }

    /// <summary>
    /// Creates the profile if needed and returns its token. The password is fixed, and tests that
    /// sign in to the profile later repeat it.
    /// </summary>
    private static async Task<string> Token(Device device, string service, string name) => (string)(await device.Data(
        "profile", new JsonObject { ["service"] = service, ["name"] = name, ["password"] = "a good password", ["create"] = true }))["token"]!;

    /// <summary>
    /// Exchanges a profile's token for the code that a link or login of kind 5 takes. Here the
    /// answer's data is the code itself, not an object around it.
    /// </summary>
    private static async Task<string> Code(Device device, string token) => (string)(await device.Data("code", new JsonObject { ["token"] = token }))!;
}
