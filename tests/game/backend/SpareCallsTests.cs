/*
 * Tries parts of the backend code one by one: linking accounts, the clock difference, repeated
 * calls, script revisions, the date of a web answer, web scripts and the reading of JSON. Tests
 * that need the service switch on a Computer, which starts the game with the TestService as its
 * line and logs in. They then make a call, run Headless for a while and look at what the callback
 * stored. The web tests use a FakeWeb or a LoopbackServer instead, and the JSON tests parse their
 * texts directly.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.Json;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Quorvi.ProjectPluginParameters;
using Xunit;

namespace Game.Tests;

/// <summary>Calls that the game doesn't make yet, and numbers that come as texts.</summary>
public class SpareCallsTests : GameTest
{
    private readonly TestService service = new();

    [Fact]
    public void AnAddedUserNameIsUsedIfThePlayerHasNoOtherName()
    {
        new Computer(service).SwitchOn();
        // Until a name is linked, the player's id serves as the name.
        Assert.Equal(PlayFabAuthentication.PlayFabId, PlayFabAuthentication.Name);
        string told = "";
        // The Twitch link ends up in neither list, as the expected text shows. The failure
        // callback overwrites told, so a call that fails as a whole can't pass for a success.
        PlayFabAuthentication.LinkAccounts(
            [new TwitchLinkData("token"), new SteamLinkData("ticket"), new PlayFabLinkData("Anna", "anna@example.test", "a good password")],
            (linked, refused) => told = string.Join(' ', linked) + ", not " + string.Join(' ', refused),
            (kind, message) => told = $"{kind} {message}");
        Headless.Run(1.0);
        Assert.Equal(("PlayFab, not Steam", "Anna"), (told, PlayFabAuthentication.Name));
    }

    /// <summary>Compares the device's local time with the service's UTC.</summary>
    [Theory]
    [InlineData("05:30", "00:00", "05:30")]
    [InlineData("05:45", "00:00", "06:00")]
    [InlineData("-03:30", "00:00", "-03:30")]
    [InlineData("-05:00", "-00:00:40", "-05:00")]
    [InlineData("01:00", "00:20", "00:30")]
    public void TheDifferenceToTheServicesClockIsRoundedToHalfHours(string zone, string ahead, string difference)
    {
        // The expected difference is the zone minus this lead. For example, 01:00 - 00:20 = 00:40,
        // which is 1.33 half hours and is rounded to 00:30; 05:45 is 11.5 half hours and becomes
        // 06:00.
        service.ClockAhead = Parse(ahead);
        new Computer(service).SwitchOn();
        Clock.HandZone = Parse(zone);
        object? told = null;
        PlayFabHelper.SetTimeDiffernce(data => told = data, null, "mine");
        Headless.Run(0.5);
        Assert.Equal("mine", told);
        Assert.Equal(Parse(difference), PlayFabHelper.FullHourTimeDiffernce);
        // TimeDiffernce keeps the difference unrounded: 00:40 in the example, not 00:30. The
        // second of tolerance covers the time that passes during the request.
        Assert.InRange((PlayFabHelper.TimeDiffernce!.Value - Parse(zone) + Parse(ahead)).Duration(), TimeSpan.Zero, TimeSpan.FromSeconds(1));

        static TimeSpan Parse(string text) => TimeSpan.Parse(text, CultureInfo.InvariantCulture);
    }

    [Fact]
    public void ACallGoesOutAgainAfterLongerAndLongerPausesUntilItHasFailed()
    {
        new Computer(service).SwitchOn();
        ErrorType? fault = null;
        var request = new Dictionary<string, object?> { ["name"] = "CheckSessionTicket" };
        var call = new PlayFabHelper.ScriptCall("CheckSessionTicket", request, null, (kind, _, _) => fault = kind, null, ScriptType.None);
        var pauses = new List<double>();
        while (true)
        {
            // Only requests after this position count, since the earlier repeats have left the
            // same name in the list.
            int asked = service.Asked.Count;
            double start = Clock.UnscaledTimeAsDouble;
            // The frames of the previous round may have brought a fault from the service, which
            // must not be taken for the end.
            fault = null;
            PlayFabHelper.ExecuteCloudScriptAgain(call);
            // The refusal is told within the call, so it can be checked before any frame runs.
            if (fault == ErrorType.RequestRateLimitExceeded)
                break;
            // The limit of 200 seconds must stay above the longest pause, which is 158.5.
            Assert.True(Headless.Run(200, () => service.Asked.Skip(asked).Contains("CheckSessionTicket")));
            pauses.Add(Math.Round(Clock.UnscaledTimeAsDouble - start, 1));
        }
        // Each pause is about 1.585 times the one before: 1.0, 1.6 and so on up to 1.585 to the
        // power of 11, about 158.5. The thirteenth attempt is refused.
        Assert.Equal((12, 1.0, 1.6, 158.5), (pauses.Count, pauses[0], pauses[1], pauses[^1]));
    }

    [Fact]
    public void TheRevisionsOfTheScriptsCanBeFetchedAnew()
    {
        new Computer(service).SwitchOn();
        // This entry must be gone afterwards: the fetched revisions replace the dictionary and
        // aren't merged into it.
        PlayFabHelper.cloudScriptVersions[ScriptType.PlayFabTournament] = 3;
        bool isThere = false;
        PlayFabAuthentication.GetCloudScriptVersions(() => isThere = true, null);
        Headless.Run(0.5);
        Assert.True(isThere);
        Assert.Equal([KeyValuePair.Create(ScriptType.PlayFabChat, 2)], PlayFabHelper.cloudScriptVersions);
    }

    [Fact]
    public void TheDateOfAWebAnswerCorrectsTheDevicesClock()
    {
        var web = new FakeWeb();
        // Without a page there is no date to go by, so the device's own time is told.
        Assert.Equal(0, Ask());
        web.Pages[DateTimeHelper.SERVER_URI] = "a page";
        web.Date = new DateTimeOffset(Clock.UtcNow.AddHours(2), TimeSpan.Zero);
        Assert.Equal(2, Ask());
        // The web is out of reach again, but the two hours that were learned before still apply.
        web.Pages.Clear();
        Assert.Equal(2, Ask());

        double Ask()
        {
            DateTime told = default;
            new SceneObject("Clock").Add<DateTimeHelper.SyncKeeper>().StartRoutine(DateTimeHelper.GetTimeOffset(date => told = date));
            web.Run(0.1);
            // Two decimals of an hour are 36 seconds, which hides the 0.1 seconds of waiting. If
            // the callback didn't run, told would still be the year 1 and the result far from 0.
            return Math.Round((told - Clock.UtcNow).TotalHours, 2);
        }
    }

    [Fact]
    public void LeaderboardsAndStatisticsOfTheServiceAreRead()
    {
        // The second entry lacks a name, value and position, and must not keep the first from
        // being read.
        UserLeaderboardData first = PlayFabHelper.PlayerLeaderboardEntryJsonToUserLeaderboardDataList(
            """[{"playFabId":"a","displayName":"Anna","value":70,"position":0},{"playFabId":"b"}]""")[0];
        Assert.Equal(new UserLeaderboardData("a", "Anna", 70, 0, ""), first);
        using var rounds = JsonDocument.Parse("""{"StatisticVersions":[{"StatisticName":"wins","Version":-1,"ActivationTime":"2026-03-02T12:00:00Z","DeactivationTime":"soon"}]}""");
        // A version of -1 is read as 0, and a date that can't be parsed is null, just like the
        // ones that are missing.
        Assert.Equal(
            new PlayerStatisticVersion("wins", 0, new DateTime(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc), null, null, null),
            Assert.Single(PlayFabHelper.JsonObjectToPlayerStatisticVersion(rounds.RootElement)));
    }

    /// <summary>The caller of a web script always gets a result, even if there is no server.</summary>
    [Theory]
    [InlineData("""{"resultType":2,"data":"no page"}""", 200, PhpResultType.GetContentFail, "no page")]
    [InlineData("""{"resultType":0}""", 500, PhpResultType.ConnectionFailed, "")]
    [InlineData("""{"data":"no result"}""", 200, PhpResultType.ConnectionFailed, "")]
    [InlineData("<html>", 200, PhpResultType.ConnectionFailed, "")]
    public void AWebScriptGetsAFormAndItsAnswerIsTold(string answer, int status, PhpResultType kind, string data)
    {
        using var server = new LoopbackServer();
        string form = "";
        server.Pages["/scripts"] = asked =>
        {
            form = asked.Body;
            return new LoopbackServer.Answer(answer, status);
        };
        // No address has been entered yet, and the caller must get a result all the same.
        Assert.Equal(new PhpResult(PhpResultType.ConnectionFailed, ""), Ask());
        ParameterManager.Instance.Config.parameters["leaderboard_scripts"] = $"http://{server.Host}/scripts";
        Assert.Equal(new PhpResult(kind, data), Ask());
        // The & inside the first argument must be escaped, or it would begin another field. The ü
        // is sent as its two UTF-8 bytes and the space as %20.
        Assert.Equal("type=2&titleID=passing-lane&arg1=a%26b&arg2=%C3%BC%201", form);

        PhpResult Ask()
        {
            PhpResult? told = null;
            // The 7 is the caller's own object. An answer that comes without it leaves told at
            // null and doesn't count.
            PlayFabHelper.RunPhpScript(PhpActionType.LeaderboardData, "a&b", "ü 1", (result, mine) => told = mine is 7 ? result : null, 7);
            server.Run(() => told != null);
            return told!;
        }
    }

    /// <summary>Some scripts write numbers as texts.</summary>
    [Theory]
    [InlineData("12.5", 12.5f)]
    [InlineData("\"12.5\"", 12.5f)]
    [InlineData("\"soon\"", -1f)]
    public void ANumberMayComeAsAText(string written, float read)
    {
        // The same text goes into three fields, since each of them must accept both forms and fall
        // back to -1. The number 12.5 is exact in binary, so it can be compared without a
        // tolerance.
        using var json = JsonDocument.Parse($$"""{"durationOpen":{{written}},"timeToEnd":{{written}},"value":{{written}}}""");
        Tournament cup = Tournament.Read(json.RootElement);
        Assert.Equal((read, read, read), (cup.durationOpen, cup.timeToEnd, cup.value));
    }
}
