/*
 * Tests friends gained through an invitation link and friends reported by a social network, along
 * with the sorting and display of friends. Computers in a test share one TestService, so what a
 * host publishes is there for a guest who plays later. A test usually calls Connect, SwitchOn and
 * then Publish, in that order, because Publish needs a running game. Requests answer through
 * callbacks, so Headless.Run has to let game time pass before a result is checked. For the social
 * network, a SocialLine takes the place of BackendClient.Line, answers the request for friends
 * itself and hands the rest to the TestService.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Quorvi.ProjectPluginParameters;
using SkiaSharp;
using Xunit;

namespace Game.Tests;

/// <summary>Friends by invitation, and friends from a social network.</summary>
public class FriendsTests : GameTest
{
    /// <summary>
    /// xUnit creates a new test object for each case, so cases don't see each other's players,
    /// while the computers within one case meet on this service.
    /// </summary>
    private readonly TestService service = new();

    [Fact]
    public void AnInvitationMakesFriendsAndIsPaidOnce()
    {
        Computer host = Connect();
        host.SwitchOn();
        Publish("Host", 120);
        string link = "";
        FirebaseDynamicLinksHelper.GetDynamicLink(text => link = text, _ => { });
        Headless.Run(0.5);
        Assert.StartsWith("http://localhost:9/welcome/?refererId=", link);
        // The host's own link is refused here, although the guest's game accepts the same link
        // below. The second link is refused because its id contains characters other than letters
        // and digits.
        Assert.False(FirebaseDynamicLinksHelper.DynamicLinkReceived(link));
        Assert.False(FirebaseDynamicLinksHelper.DynamicLinkReceived("http://localhost:9/welcome/?refererId=../x"));
        host.SwitchOff();

        Computer guest = Connect();
        guest.SwitchOn();
        Publish("Guest", 7);
        Host.AddressCame!(link);
        Headless.Run(1.0);
        // The link has already come in through AddressCame. Receiving it again is accepted, but
        // must not add a second friend or a second payment, which the single friend and the count
        // of 1 below confirm.
        Assert.True(FirebaseDynamicLinksHelper.DynamicLinkReceived(link));
        Headless.Run(1.0);
        Assert.Equal("Host", Assert.Single(Friends()).userName);
        guest.SwitchOff();

        host.SwitchOn();
        Start();
        // The host did nothing but start again. The friendship was entered for both sides when the
        // guest used the link.
        Assert.Equal(("Guest", 7), (Assert.Single(Friends()).userName, Friends()[0].maxStage));
        FirebaseUserData? own = null;
        FirebaseDynamicLinksHelper.GetCurrentUser(record => own = record, _ => { });
        Headless.Run(0.5);
        Assert.Equal((1, "Host", 120), (own!.invitedUsersCount, own.userName, own.maxStage));
    }

    /// <summary>The first guest's connection breaks off at once, the second guest's after one request, and so on.</summary>
    [Fact]
    public void AnInvitationIsPaidOnceEvenIfTheConnectionBreaksOff()
    {
        int invited = 0;
        Computer host = Connect();
        host.SwitchOn();
        Publish("Host", 120);
        string link = "";
        FirebaseDynamicLinksHelper.GetDynamicLink(text => link = text, _ => { });
        Headless.Run(0.5);
        host.SwitchOff();
        // In round 3, for example, the service answers three more requests and then breaks off, so
        // over the rounds the break falls on different steps of the invitation.
        for (int steps = 0; steps < 8; steps++)
        {
            Computer guest = Connect();
            guest.SwitchOn();
            Publish("Guest", 7);
            service.Left = steps;
            Assert.True(FirebaseDynamicLinksHelper.DynamicLinkReceived(link));
            Headless.Run(1.0);
            service.Left = int.MaxValue;
            // Starting the game again must finish the rest.
            for (int i = 0; i < 2; i++)
            {
                guest.SwitchOff();
                guest.SwitchOn();
                Start();
                Headless.Run(1.0);
            }
            // The host's id is cut out of the link: the text after "=", shortened to the length of
            // the current player's id. This relies on ids being equally long.
            FirebaseDynamicLinksHelper.GetUser(link.Split('=')[1][..PlayFabAuthentication.PlayFabId!.Length], record => invited = record.invitedUsersCount, Assert.Fail);
            Headless.Run(0.5);
            // The same host gains one guest per round, so round 0 must end with 1 and round 7 with
            // 8. The round number stands on both sides only so that a failure shows it.
            Assert.Equal((steps, steps + 1), (steps, invited));
            guest.SwitchOff();
        }
    }

    /// <summary>One call covers at most 7 friends if it asks for both scores and saved entries, and 14 if it asks for only one of them.</summary>
    [Theory]
    [InlineData("wins", "intPrefs", "7 7 6")]
    [InlineData("", "intPrefs", "14 6")]
    [InlineData("", "", "20")]
    public void TheProgressOfFriendsIsFetchedInParts(string leaderboard, string key, string parts)
    {
        new Computer(service).SwitchOn();
        // The members are p0 to p19. Twenty friends split into 7 + 7 + 6, into 14 + 6, or stay
        // together, depending on what Init asks for.
        var network = new SocialLine(service) { Members = [.. Enumerable.Range(0, 20).Select(static i => "p" + i)] };
        BackendClient.Line = network;
        PlayFabFriends.Init(1000f, leaderboard == "" ? [] : [leaderboard], key == "" ? [] : [key]);
        for (int i = 0; i < 4; i++)
        {
            Headless.Run(100);
            Assert.Equal((parts, 20), (string.Join(' ', network.Parts), PlayFabFriends.FirendCount));
            // The number after the name says which answer the entry comes from. It equals i only
            // if the list was fetched exactly once per round: by Init for round 0, and by the
            // ForceUpdate of the round before for the others.
            Assert.Equal("p19 " + i, PlayFabFriends.GetFriend(19).displayName);
            network.Parts.Clear();
            PlayFabFriends.ForceUpdate();
        }
        Assert.Equal(new FriendData(), PlayFabFriends.GetFriend(20));
        // Names are compared as text, so "p9" ranks above "p19" and comes first in descending
        // order. It still carries a 3, because no game time has passed since the last ForceUpdate.
        PlayFabFriends.SortByName(NameSortType.DisplayName, ascending: false);
        Assert.Equal("p9 3", PlayFabFriends.GetFriend(0).displayName);
        // Two of the three cases haven't asked for "wins" at all, so only the number of friends is
        // checked: sorting by a missing score must not lose anyone.
        PlayFabFriends.SortByLeaderboard("wins", ascending: true);
        Assert.Equal(20, PlayFabFriends.FirendCount);
    }

    /// <summary>The friends appear after all pictures have been tried. A picture that fails must not stop the others.</summary>
    [Fact]
    public void ThePicturesOfFriendsAreLoaded()
    {
        new Computer(service).SwitchOn();
        using var server = new LoopbackServer();
        ParameterManager.Instance.Config.parameters["friend_pictures"] = "http://" + server.Host;
        // Starting at -1 makes the check for 0 prove two things: that the last picture was really
        // requested, and that no friend was visible at that time.
        int before = -1;
        server.Pages["/anna/picture"] = _ => new(Png(50, 50));
        server.Pages["/huge/picture"] = _ => new(Png(5000, 1));
        server.Pages["/page/picture"] = _ => new("<html>");
        server.Pages["/dora/picture"] = _ =>
        {
            before = PlayFabFriends.FirendCount;
            return new(Png(60, 60));
        };
        BackendClient.Line = new SocialLine(service) { Members = ["anna", "huge", "page", "none", "dora"], AreWhole = true };
        PlayFabFriends.Init(1000f, [], []);
        server.Run(static () => PlayFabFriends.FirendCount > 0);
        Assert.Equal(0, before);
        // A missing picture counts as width 0. Only anna's and dora's pictures are usable: one of
        // the others is 5000 pixels wide, one is a web page, and "none" has no page on the server.
        Assert.Equal([50f, 0f, 0f, 0f, 60f], Enumerable.Range(0, 5).Select(static i => PlayFabFriends.GetFriend(i).avatar?.Size.X ?? 0f));

        Settings.SetString("SignIn_social_Name", "Anna");
        Settings.SetString("SignIn_social_Id", "anna");
        SocialMedia.LoginFacebook(null);
        server.Run(static () => PlayfabManager.Instance.playerAvatar != null);
        // Among the friends only anna and dora have pictures, so a count of 3 needs one more row
        // with a picture, which comes with the player's own sign-in.
        Assert.Equal(3, PlayfabManager.GetFriends().Count(static row => row.avatar != null));

        static byte[] Png(int width, int height)
        {
            using var pixels = new SKBitmap(width, height);
            return pixels.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        }
    }

    /// <summary>The guest sees the host's progress only when the guest is in the host's own list of friends.</summary>
    [Fact]
    public void OnlyMutualFriendsShowTheirProgress()
    {
        Computer host = Connect();
        host.SwitchOn();
        PlayerDataController.maxRace.Value = 57;
        Publish("Host", 57);
        string id = PlayFabAuthentication.PlayFabId!;
        string link = "";
        FirebaseDynamicLinksHelper.GetDynamicLink(text => link = text, _ => { });
        Headless.Run(70);
        host.SwitchOff();

        Computer guest = Connect();
        guest.SwitchOn();
        Publish("Guest", 7);
        // This makes the host a friend in the guest's list only. The host's list doesn't have the
        // guest yet, so the row found below must show zeros.
        BackendClient.Line = new SocialLine(service) { Members = [id] };
        PlayFabFriends.ForceUpdate();
        Headless.Run(30);
        Assert.Contains(PlayfabManager.GetFriends(), static row => row is { maxGP: 0, maxTournament: 0 });
        // The invitation also enters the guest in the host's list. After the next update the same
        // friend therefore shows real progress.
        Host.AddressCame!(link);
        Headless.Run(2);
        PlayFabFriends.ForceUpdate();
        Headless.Run(30);
        PlayfabManager.FacebookFriendData first = PlayfabManager.GetFriends()[0];
        Assert.Equal((2, 2), (first.maxGP, first.maxTournament));
    }

    /// <summary>
    /// The id is the value of the link's last parameter, up to a second "=". A text without any "=" is the id itself. An id may only have letters
    /// and digits.
    /// </summary>
    [Theory]
    [InlineData("http://a/welcome/?refererId=abc", "abc")]
    [InlineData("http://a/welcome/?refererId=abc=def", "abc")]
    [InlineData("http://a/welcome/?from=mail&refererId=abc", "abc")]
    [InlineData(" abc ", "abc")]
    [InlineData("http://a/welcome/?refererId=", null)]
    [InlineData("http://a/welcome/", null)]
    [InlineData("http://a/welcome/?refererId=../x", null)]
    public void TheInvitingPlayersIdIsReadFromTheLink(string link, string? id)
    {
        Assert.Equal(id != null, FirebaseDynamicLinksHelper.DynamicLinkReceived(link));
        // A refused link must leave no id behind, so the setting is checked in both cases.
        Assert.Equal(id ?? "", Settings.GetString("refererFirebaseID"));
    }

    [Fact]
    public void FriendsAreSortedByLeagueAndDivision()
    {
        var friends = new List<FirebaseUserData>();
        // 37 and 200 have no common factor, so this gives 60 different stages from 0 to 199 in a
        // scrambled order: 0, 37, 74, 111, 148, 185, 22 and so on.
        for (int i = 0; i < 60; i++)
            friends.Add(new FirebaseUserData { maxStage = i * 37 % 200 });
        friends.Sort(LeaderboardsController.FriendComparer);
        // Five stages form one division: (51 - 1) / 5 and (55 - 1) / 5 are both 10. Higher
        // divisions come first, and within a division the comparer reports equality, so the order
        // there is left open.
        for (int i = 1; i < friends.Count; i++)
            Assert.True((friends[i - 1].maxStage - 1) / 5 >= (friends[i].maxStage - 1) / 5);
        Assert.Equal(0, LeaderboardsController.FriendComparer(new FirebaseUserData { maxStage = 51 }, new FirebaseUserData { maxStage = 55 }));
    }

    /// <summary>Older versions of the service accepted names of any length.</summary>
    [Fact]
    public void ALongNameOfAFriendFitsIntoItsRow()
    {
        FriendElement.Create(SceneObject.Ui("List").Transform, new FirebaseUserData { userName = new string('W', 100), maxStage = 7 }, 1, isOwn: false);
        Label label = World.All<Label>().Single(static label => label.Object.Name == "Name");
        // The lower bound of 1 keeps a label without text from passing.
        Assert.InRange(label.TextSize.X, 1f, label.Rect.Width);
    }

    /// <summary>Answers requests for friends as a service with a social network does. The test's service answers all others.</summary>
    private sealed class SocialLine(TestService service) : ILine
    {
        /// <summary>
        /// Number of answers given to the request for friends so far. It becomes part of each
        /// display name, which lets a test tell a fresh list from an old one.
        /// </summary>
        private int asked;

        public List<string> Members { get; init; } = [];

        /// <summary>Whether the answer has the friends' data as well, so that no further calls are needed.</summary>
        public bool AreWhole { get; init; }

        /// <summary>For each call for the friends' data: the number of friends that it asked about.</summary>
        public List<int> Parts { get; } = [];

        public Task<byte[]> Answer(string request, string? session, ReadOnlyMemory<byte> body)
        {
            JsonNode sent = JsonNode.Parse(body.Span)!;
            string? script = (string?)sent["name"];
            // The size of the request is only noted here. The request itself still goes on to the
            // test's service, which supplies the data.
            if (script == "GetFacebookFriendsData")
                Parts.Add(sent["parameters"]!["FacebookFriends"]!.AsArray().Count);
            if (script != "GetFacebookFriends")
                return service.Answer(request, session, body);
            var friends = new JsonArray([.. Members.Select(id => (JsonNode)new JsonObject
            {
                ["playfabID"] = id, ["displayName"] = $"{id} {asked}", ["facebookData"] = new JsonObject { ["facebookID"] = id },
            })]);
            asked++;
            var value = new JsonObject { [AreWhole ? "friendList" : "facebookFriendsWithoutData"] = friends };
            // The value is JSON text inside a JSON object, so it is serialized twice: once by
            // ToJsonString and once with its envelope.
            return Task.FromResult(JsonSerializer.SerializeToUtf8Bytes(new JsonObject
            {
                ["data"] = new JsonObject { ["result"] = new JsonObject { ["ResultType"] = 0, ["Value"] = value.ToJsonString() } },
            }));
        }
    }

    /// <summary>A computer that knows the server's address from an earlier start.</summary>
    private Computer Connect()
    {
        var computer = new Computer(service);
        // The address can only be saved while the computer is on. Switching it off afterwards lets
        // the test's own SwitchOn be the start that finds the address.
        computer.SwitchOn(logsIn: false);
        Settings.SetString("BackendAddress", "http://localhost:9/");
        computer.SwitchOff();
        return computer;
    }

    private static void Start() => FirebaseDynamicLinksHelper.Initialize("", "", "", "", "", 50);

    /// <summary>
    /// Needs a computer that is switched on. Start comes before the upload, and the half second at
    /// the end lets the record reach the service before the test goes on or switches the computer
    /// off.
    /// </summary>
    private static void Publish(string name, int stage)
    {
        Start();
        FirebaseDynamicLinksHelper.UpdateCurrentUserData(new FirebaseUserData { userName = name, maxStage = stage });
        Headless.Run(0.5);
    }

    /// <summary>
    /// The callback fills the list while the game runs. An error fails the test at once with the
    /// service's message.
    /// </summary>
    private static List<FirebaseUserData> Friends()
    {
        List<FirebaseUserData>? found = null;
        FirebaseDynamicLinksHelper.GetFriendsList(friends => found = friends, message => Assert.Fail(message));
        Headless.Run(0.5);
        return found!;
    }
}
