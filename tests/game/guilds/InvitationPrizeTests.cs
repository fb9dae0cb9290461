/*
 * Checks the prizes for invited friends and the list of friends, from the rows and buttons down to
 * the records of the service. Tests that need friends start through OpenRaceAtAServer, which
 * connects the game to the shared TestService and logs in. They then write rows straight into its
 * database with service.Query, and look at what the GUI shows after the next login or the next
 * opening of the leaderboards. Remote configuration has to be set before the race opens.
 */
using Engine;
using Xunit;

namespace Game.Tests;

public class InvitationPrizeTests : RaceTest
{
    private readonly TestService service = new();

    [Fact]
    public void APrizeHasAnInfoButtonIfItsStepNamesAText()
    {
        OpenRace();
        GUIController gui = GUIController.instance;
        var prize = new ViralPrize { invites = 3, prizeType = "Hard", prizeAmount = 12.5, infoPopupTranslation = "friends_on_board" };
        Transform layer = gui.infoPopup.Transform.Parent!;
        // Button names count from one while the index counts from zero, so index 0 gives
        // FriendsInfo1. The second row below takes index 1, so that its button could not be
        // mistaken for this one.
        InviteFriendRewardItem.Create(layer, prize, 0, 0);
        Button.Find("FriendsInfo1")!.Click();
        Assert.True(gui.infoPopup.Object.ActiveInTree);
        Assert.Equal("Friends on board: 12.5", gui.infoPopup.message.Object.Need<Label>().Text);
        prize.infoPopupTranslation = "";
        InviteFriendRewardItem.Create(layer, prize, 1, 1);
        Assert.Null(Button.Find("FriendsInfo2"));
    }

    /// <summary>The list of steps with their prizes comes from the remote configuration, and is read at every start.</summary>
    [Theory]
    [InlineData("""{"maxFriendsCount":5,"viralSteps":null}""", 0)]
    [InlineData("""{"maxFriendsCount":5,"viralSteps":[null,{},{"invites":1,"prizeType":"Hard","prizeAmount":50,"infoPopupTranslation":null}]}""", 1)]
    public void NullInTheListOfStepsCountsAsMissing(string ladder, int steps)
    {
        // In the second case the null and the empty step are dropped and only the complete one
        // gets a row, so the count is 1. The maximum of 5 must survive in both cases.
        FirebaseRemoteHelper.ViralConfig = ladder;
        OpenRaceAtAServer();
        GUIController.instance.ShowLeaderboards();
        Headless.Run(1);
        Assert.Equal((5, steps), (InviteFriendsController.viralSteps.maxFriendsCount, World.All<InviteFriendRewardItem>().Count));
    }

    /// <summary>At the next login a player learns that an invited friend has come, and that there is a prize for it.</summary>
    [Fact]
    public void TheFriendsButtonHasABadgeUntilThePrizeIsClaimed()
    {
        FirebaseRemoteHelper.ViralConfig = """{"viralSteps":[{"invites":1,"prizeType":"Hard","prizeAmount":50}]}""";
        OpenRaceAtAServer();
        GUIController gui = GUIController.instance;
        Badge badge = Button.Find("hud_friends")!.Object.Need<SideButton>().Badge;
        Assert.Equal(0, badge.Count);
        // Sets the number of invited friends directly, as if one had come. The badge is checked
        // only after another login, because that is when the game learns of it.
        service.Query(async work => await work.Do("UPDATE records SET invited = 1"));
        PlayfabManager.Instance.LogIn();
        Headless.Run(1.0);
        Assert.Equal(1, badge.Count);
        gui.ShowLeaderboards();
        Headless.Run(1.0);
        Button.Find("FriendsClaim1")!.Click();
        Assert.Equal(0, badge.Count);
    }

    /// <summary>
    /// The first visit finds no friends and must still offer the share button. The loop then looks
    /// twice: once with an answer from the service, and once with the "friends" call lost, when the
    /// rows must come from what the game already knows.
    /// </summary>
    [Fact]
    public void FriendsAreListedAtOnceAndAlsoWhileTheServiceDoesNotAnswer()
    {
        OpenRaceAtAServer();
        GUIController gui = GUIController.instance;
        gui.ShowLeaderboards();
        Headless.Run(1);
        Assert.True(Button.Find("FriendsShare")!.Object.ActiveInTree);
        gui.CloseAllWindows();
        Headless.Run(20);
        // The second statement makes Mia a friend of whichever players have a record, so the test
        // needn't know the id that the game got at login.
        service.Query(static work => work.Do(
            """
            INSERT INTO records (player, name, stage, car, decal, claimed, paid, invited) VALUES ('of Mia', 'Mia', 7, 0, 0, 0, 0, 0);
            INSERT INTO friends (player, friend) SELECT player, 'of Mia' FROM records WHERE player <> 'of Mia';
            """));
        for (int look = 0; look < 2; look++)
        {
            gui.ShowLeaderboards();
            Headless.Run(1);
            // The order counts: Mia, at stage 7, stands above the player. Inactive rows are left
            // out.
            Assert.Equal(["Mia", GameController.playerNickname], World.All<FriendElement>(includeInactive: false).ConvertAll(static row => row.Transform.Find("Name")!.Object.Need<Label>().Text));
            gui.CloseAllWindows();
            Headless.Run(20);
            // Added at the end of the pass, so it only affects the second look.
            service.Lost.Add("friends");
        }
    }

    /// <summary>Plays on a server, because the service inside the game has no friends.</summary>
    private void OpenRaceAtAServer()
    {
        // The connection is set up before OpenRace, so that the race never starts on the service
        // inside the game.
        BackendClient.Line = service;
        BackendSecret.Value = TestService.Secret;
        Settings.SetString("BackendAddress", "http://localhost:9/");
        OpenRace();
        PlayfabManager.Instance.LogIn();
        Headless.Run(1);
        // The player must have a row in records by the time this method returns, since the UPDATE
        // and SELECT statements of the tests would otherwise find nothing.
        GameController.Instance.UpdateFirebaseUserData();
        Headless.Run(1);
    }
}
