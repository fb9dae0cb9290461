using System;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>Stories with several players, computers and services. No player may lose progress without being asked.</summary>
public sealed class WhoseSaveTests : StoryTest
{
    private static double Diamonds => PlayerAmountController.Instance.PremiumAmount.GetValue();

    [Theory]
    // One player.
    [InlineData("at A, play 5, at A, has 5, play 6, crash, at A, has 6")]
    [InlineData("at A, new Mia, play 62, at B, play 7, in Mia [accounts] other, has 62, play 70, at A [saves] cloud, has 70, at A, has 70")]
    [InlineData("at A, new Mia, play 62, at B, play 7, in Mia [accounts] own, has 7, at A, has 62, in Mia [accounts] other, has 7")]
    [InlineData("at A, new Mia, play 62, at B, play 7, in Mia [accounts] close, has 7, at A, has 62, play 63, at B, has 7, in Mia [accounts] other, has 63")]
    [InlineData("at A, new Mia, play 62, at B, play 7, in Mia [accounts] own, lose A, restore, has 62")]
    [InlineData("at A, play 62, ruin A, at A, has 62, play 63, at A, has 63")]
    [InlineData("at A, play 62, ruin A, glance A, at A, has 62")]
    // The save is lost. While the disk is full, the service inside the game can't find the player's account.
    [InlineData("at A, play 62, ruin A, full A, play 7, room [saves] cloud, has 62, at A, has 62")]
    [InlineData("at A, play 62, ruin A, full A, play 7, at A [saves] device, has 7, at A, has 7, restore, has 62")]
    [InlineData("at A, call Mia, called Mia, ruin A, full A, call Bob, room [saves] device, called Bob, at A, called Bob")]
    // Two players, one computer.
    [InlineData("at A, new Ann, play 62, out, new Ben [driver] go, has 0, play 9, out, in Ann [driver] go, has 62, play 63, out, in Ben [driver] go, has 9, at A, has 9")]
    [InlineData("at A, new Ann, play 62, out, new Ben [driver] close, has 62, at B, in Ann [accounts] other, has 62")]
    [InlineData("at A, new Ann, play 62, out, new Ben [driver] go, out, in Ann [driver] go, out, in Ben [driver] go, out, in Ann [driver] go, out, in Ben [driver] go, out, in Ann [driver] go, has 62")]
    // Two players, two computers.
    [InlineData("at A, new Ann, play 62, at B, new Ben, play 9, at A, out, in Ben [driver] go, has 9, play 10, at B [saves] cloud, has 10, out, in Ann [driver] go, has 62")]
    // Two services: the one inside the game, and a server that the player joins and leaves again.
    [InlineData("at A, play 5, server, at A, has 5, play 90, home, at A [saves] device, has 90, at A, has 90")]
    [InlineData("at A, play 5, server, at A, play 90, home, at A [saves] cloud, has 5, restore, has 90")]
    [InlineData("at A, play 5, server, at A, play 90, home, at A [saves] cloud, has 5, ruin A, restore [saves] device, has 90")]
    // A folder put back from a backup, and one that was copied to another computer.
    [InlineData("at A, play 20, copy A Old, at A, play 40, copy Old A, at A [saves] cloud, has 40, at A, has 40")]
    [InlineData("at A, play 20, copy A B, at A, play 40, at B [saves] device, has 20, at A [saves] device, has 40, restore, has 20")]
    public void EachPlayerHasTheirOwnNewestProgressOrWasAsked(string story) => Tell(story);

    /// <summary>The player has chosen another name while the game couldn't send it.</summary>
    [Theory]
    [InlineData("at A, call Mia, called Mia, alone, call Max, at A, online, called Max")]
    [InlineData("at A, call Mia, elsewhere, call Max, at A, called Max")]
    // The saved game here may turn out to be the older one. Then its name is old, too.
    [InlineData("at A, call Mia, copy A B, at A, play 8, home, alone, at B, call Max, online [saves] cloud, called Mia, at B, called Mia")]
    [InlineData("at A, call Mia, copy A B, at A, play 8, home, alone, at B, call Max, online [saves] device, called Max")]
    [InlineData("at A, call Mia, copy A B, at A, call Max, play 8, at B [saves] device, called Mia")]
    // The server's operator has changed the name.
    [InlineData("at A, call Mia, censor Bob, at A, called Bob")]
    [InlineData("at A, new Ann, call Ann, alone, call Anna, online, out, new Ben [driver] go, call Ben, out, in Ann [driver] go, called Anna, at A, called Anna")]
    public void TheOtherPlayersSeeTheNewestName(string story) => Tell(story);

    /// <summary>The computer changes to another service and back, while the player still has to choose between two saved games.</summary>
    [Fact]
    public void AnUnansweredQuestionChangesNoOwner()
    {
        Tell("at A, play 5, server, at A, play 60, at A, play 90, crash, home");
        Start(FolderOf("A"));
        RunUntil(static () => Question() == "[saves]", 10);
        Tell("server, at A, has 90");
    }

    /// <summary>To show Mia's progress, the game logs in to her account for a moment. On a slow server, the player can do a lot meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NothingGoesToAnAccountThatTheGameOnlyLooksInto(bool isNameOnItsWay)
    {
        Tell("at A, new Mia, call Mia, play 62, at B, call Max, play 7");
        Service.Slow.UnionWith(["CheckSessionTicket", "GetUserData"]);
        if (isNameOnItsWay)
            Tell("call Moritz");
        SignIn("Mia", "SignInOk");
        if (!isNameOnItsWay)
            Tell("call Moritz");
        GUIController.instance.ShowOptions();
        Headless.Run(1.0);
        Finger.TapOn("SignIn");
        Finger.TapOn("LinkFriends");
        Headless.Run(1.0);
        Assert.Equal((true, false), (SocialMedia.IsLoggedToGoogle(), GUIController.instance.signInPopup!.isActive));
        Service.Release();
        Answer("[accounts]", "close");
        Tell("called Moritz, at A, called Mia, has 62");
    }

    /// <summary>Another device has taken Ben's account, so nothing that he wins here is uploaded. Then Ann signs in.</summary>
    /// <param name="isKnown">Whether the game has noticed the other device before Ann signs in.</param>
    /// <param name="answers">What the player does each time the game offers to take the account back.</param>
    [Theory]
    [InlineData(false, "take")]
    [InlineData(true, "take")]
    [InlineData(true, "stay", "take")]
    [InlineData(false, "end the game")]
    [InlineData(true, "end the game")]
    // The other device takes the account again and again.
    [InlineData(false, "take", "take", "take", "take", "take")]
    public void ProgressThatCannotBeUploadedKeepsItsPlayer(bool isKnown, params string[] answers)
    {
        Tell("at A, new Ann, play 9, out, new Ben [driver] go, play 62, at A, elsewhere, play 70");
        if (isKnown)
            PlayerPrefsController.SaveAndSend();
        Headless.Run(1.0);
        Assert.Equal(isKnown, PlayFabHelper.IsElsewhere);
        Tell("out");
        foreach (string answer in answers)
        {
            Tell("elsewhere");
            SignIn("Ann", "SignInOk");
            Headless.Run(1.0);
            Finger.TapOn("ConfirmGo");
            RunUntil(static () => GUIController.instance.wrongSessionTicketPopup!.isActive, 10);
            Headless.Run(1.0);
            Assert.Equal((70, "", false), (PlayerDataController.maxRace.Value, SocialMedia.googlePlayName, GUIController.instance.failPopup.isActive));
            if (answer == "end the game")
                Tell("at A");
            else
                Finger.TapOn(answer == "take" ? "OtherDeviceTake" : "OtherDeviceStay");
            Headless.Run(1.0);
        }
        Tell("in Ann [driver] go, has 9, out, in Ben [driver] go, has 70");
    }

    /// <summary>Ann signs in from the question for the name. The window that takes Ben's account back must open in front of that question.</summary>
    [Fact]
    public void InFrontOfTheQuestionForTheNameTheAccountCanBeTakenBack()
    {
        Tell("at A, new Ann, out, new Ben [driver] go, out, elsewhere");
        TutorialGUIControllsr.instance.ShowNicknamePopup(null);
        Headless.Run(1.0);
        Finger.TapOn("NameFromGames");
        Headless.Run(1.0);
        GUIController.instance.signInPopup!.nameField.Text = "Ann";
        Finger.TapOn("SignInOk");
        RunUntil(static () => Question() == "[driver]", 10);
        Headless.Run(1.0);
        Finger.TapOn("ConfirmGo");
        RunUntil(static () => GUIController.instance.wrongSessionTicketPopup!.isActive, 10);
        Headless.Run(1.0);
        Finger.TapOn("OtherDeviceTake");
        Headless.Run(1.0);
        Assert.False(PlayFabHelper.IsElsewhere);
    }

    /// <summary>Ben founds or joins a guild on a slow line. Mia signs in on his computer before he gets the answer.</summary>
    /// <param name="way">How Ben comes back.</param>
    [Theory]
    [InlineData("CreateGuild", "out, in Ben [driver] go")]
    [InlineData("CreateGuild", "at A, out, in Ben [driver] go")]
    [InlineData("CreateGuild", "at B, in Ben [accounts] other")]
    [InlineData("JoinGuild", "out, in Ben [driver] go")]
    public void AGuildBelongsToThePlayerWhoAskedForIt(string call, string way)
    {
        Tell("at A, new Mia, out, new Ben [driver] go");
        PlayerAmountController.Instance.PremiumAmount = 500;
        Service.Slow.Add(call);
        if (call == "CreateGuild")
            GuildManager.CreateGuild("Redline 2", 0, Color.White, null);
        else
            GuildManager.JoinGuild("Sunday Drivers", null);
        Tell("out, in Mia [driver] go");
        double before = Diamonds;
        Service.Release();
        Headless.Run(1.0);
        Assert.Equal((before, false, false), (Diamonds, GuildManager.IsPlayerInGuild, GUIController.instance.failPopup.isActive));
        Tell(way);
        Headless.Run(1.0);
        Assert.Equal((call == "CreateGuild" ? 300.0 : 500.0, true), (Diamonds, GuildManager.IsPlayerInGuild));
        Tell("at A, at B");
    }

    /// <summary>The game is killed before the service has answered, and Ben goes on at another computer.</summary>
    [Fact]
    public void AGuildIsPaidAtTheNextComputer()
    {
        Tell("at A, new Ben");
        PlayerAmountController.Instance.PremiumAmount = 500;
        Service.Slow.Add("CreateGuild");
        GuildManager.CreateGuild("Redline 2", 0, Color.White, null);
        Tell("crash, at B, in Ben [accounts] other");
        Assert.Equal((300.0, true), (Diamonds, GuildManager.IsPlayerInGuild));
        Tell("at A [saves] device");
        Assert.Equal((300.0, true), (Diamonds, GuildManager.IsPlayerInGuild));
    }

    /// <summary>Before the founder gets the answer, they choose a saved game from another device, which knows nothing of the guild.</summary>
    [Fact]
    public void AGuildIsPaidInTheSavedGameThatGoesOn()
    {
        Tell("at A, new Ben");
        PlayerAmountController.Instance.PremiumAmount = 500;
        Service.Unheard.Add("CreateGuild");
        GuildManager.CreateGuild("Redline 2", 0, Color.White, null);
        Headless.Run(1.0);
        Service.Query(static async work =>
        {
            await work.Do("DELETE FROM saves WHERE name = 'floatPrefs'");
            return await work.Do("UPDATE players SET device = 'another device'");
        });
        PlayfabManager.Instance.LogIn();
        Answer("[saves]", "cloud");
        Headless.Run(5.0);
        Assert.Equal((300.0, true), (Diamonds, GuildManager.IsPlayerInGuild));
    }

    /// <summary>The founder waits for the answer here. They have already paid at another device, and choose its saved game.</summary>
    /// <param name="isLate">Whether the answer comes after that. Otherwise it gets lost.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGuildThatIsPaidInTheChosenSavedGameIsNotPaidAgain(bool isLate)
    {
        Tell("at A, new Ben");
        PlayerAmountController.Instance.PremiumAmount = 500;
        Tell("copy A Other, at Other");
        GuildManager.CreateGuild("Redline 2", 0, Color.White, null);
        Headless.Run(1.0);
        End();
        Start(FolderOf("A"));
        RunUntil(static () => Question() == "[saves]" && GuildManager.IsPlayerInGuild, 10);
        (isLate ? Service.Slow : Service.Unheard).Add("CreateGuild");
        GuildManager.CreateGuild("Redline 2", 0, Color.White, null);
        Answer("[saves]", "cloud");
        Service.Release();
        Headless.Run(5.0);
        Assert.Equal((300.0, true), (Diamonds, GuildManager.IsPlayerInGuild));
    }

    /// <summary>Ben writes so often that his last message has to wait. Meanwhile Mia signs in, who has a guild, too.</summary>
    [Fact]
    public void ACallThatHasToWaitIsNotMadeForTheNextPlayer()
    {
        Tell("at A, new Mia");
        GuildManager.CreateGuild("Redline 2", 0, Color.White, null);
        Tell("out, new Ben [driver] go, out");
        SignIn("Mia", "SignInOk");
        for (int i = 0; i < 5; i++)
            GuildManager.SetMessage("Ben was here", null);
        Answer("[driver]", "go");
        Headless.Run(60.0);
        Assert.Equal("", GuildManager.MyGuildData!.guildData!.message);
        Assert.Equal("", Service.Query(static work => work.First("SELECT message FROM guilds WHERE name = 'Redline 2'"))!.Text("message"));
    }

    /// <summary>Ten friends have accepted Ben's invitation. When the service tells the game, Mia plays already.</summary>
    [Fact]
    public void AnInvitedFriendCountsOnlyForTheInviter()
    {
        Tell("server, at A, new Mia, out, new Ben [driver] go");
        Service.Query(static work => work.Do("UPDATE records SET invited = 10 WHERE player = @ben", ("ben", PlayFabAuthentication.PlayFabId)));
        Service.Slow.Add("read");
        GUIController.instance.friends!.inviteFriends.CountInvitedPlayers();
        Service.Lost.Add("read");
        Tell("out, in Mia [driver] go");
        Service.Lost.Clear();
        Service.Release();
        Headless.Run(1.0);
        Assert.Equal(0, InviteFriendsController.invitedPlayersCount);
        Tell("out, in Ben [driver] go");
        Assert.Equal(10, InviteFriendsController.invitedPlayersCount);
    }

    /// <summary>The player joins a cup, and moves to another account before the answer. The move fails.</summary>
    [Fact]
    public void AfterAFailedMoveNoJoinKeepsTheScreenDimmed()
    {
        Tell("at A, new Mia, play 62, at B, play 7");
        PlayerDataController.AscendsCount = 1;
        TournamentManager.Init(null);
        RunUntil(static () => TournamentManager.Current != null, 30);
        SignIn("Mia", "SignInOk");
        RunUntil(static () => Question() == "[accounts]", 10);
        Headless.Run(1.0);
        TestService service = Service;
        string? own = PlayFabAuthentication.PlayFabId;
        service.Slow.Add("JoinTournament");
        TournamentManager.StartTournament();
        service.Lost.Add("SetSessionTicket");
        Finger.TapOn("OtherKeep");
        Finger.TapOn("ConfirmGo");
        RunUntil(() => PlayFabAuthentication.PlayFabId != own, 10);
        service.Slow.Add("login");
        Headless.Run(1.0);
        service.Lost.Clear();
        service.Release();
        Headless.Run(10.0);
        Assert.Equal((own, false), (PlayFabAuthentication.PlayFabId, GUIController.instance.blend.Active));
    }

    /// <summary>Scores are counted on the computer, and the next player there may join a cup of the same name.</summary>
    [Fact]
    public void AScoreInACupIsNotPassedOnToTheNextPlayer()
    {
        Tell("at A, new Ann");
        string cup = JoinCup();
        TournamentManager.SetTournamentValue(cup, 44, TournamentManager.SubmitType.Last);
        Tell("out, new Ben [driver] go");
        Assert.DoesNotContain(cup, Settings.GetString("TournamentValues"), StringComparison.Ordinal);
        Assert.Equal(44.0, Service.Query(static work => work.First("SELECT value FROM entries"))!.Double("value"));
    }

    /// <summary>The list of cups arrives late, when the player has already left the account that it belongs to.</summary>
    [Fact]
    public void ALateListOfCupsBringsNoScoreAlong()
    {
        Tell("at B, new Mia, at A");
        string cup = JoinCup();
        Service.Slow.Add("GetAllTournamentsConfiguration");
        SignIn("Mia", "SignInOk");
        Service.Slow.Clear();
        Answer("[accounts]", "other");
        Service.Release();
        Headless.Run(1.0);
        Assert.DoesNotContain(cup, Settings.GetString("TournamentValues"), StringComparison.Ordinal);
        Assert.Null(TournamentManager.Current!.Ends);
    }

    /// <summary>Ben signs in on Ann's computer before her prize has arrived. He has his own prize in the same cup.</summary>
    [Fact]
    public void APrizeOnItsWayWaitsForItsWinner()
    {
        Tell("at A, new Ben");
        JoinCup();
        Tell("out, new Ann [driver] go");
        JoinCup();
        Clock.SetDate(Clock.UtcNow.AddHours(25));
        // Wait until the game has saved the new time, as it does every minute. Otherwise the 25 hours would count as an absence.
        Headless.Run(61.0);
        int prize = TournamentManager.ToCollect!.GetRewards(0f)[0].prizes.Find(static prize => prize.name == "p").count;
        double before = Diamonds;
        Service.Slow.Add("CollectReward");
        TournamentManager.CollectReward(0, null);
        Tell("out, in Ben [driver] go");
        // Ben was away for these hours.
        GUIController.instance.adOffPopup!.Collect();
        Service.Release();
        Headless.Run(1.0);
        Assert.NotNull(TournamentManager.ToCollect);
        Tell("out, in Ann [driver] go");
        Headless.Run(30.0);
        Assert.Equal((before + prize, null), (Diamonds, TournamentManager.ToCollect));
    }

    /// <summary>While Ben signs in on Ann's computer, the network fails or the game is killed.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, false)]
    [InlineData(4, false)]
    [InlineData(5, false)]
    [InlineData(1, true)]
    [InlineData(3, true)]
    [InlineData(5, true)]
    [InlineData(7, true)]
    public void AnInterruptedChangeOfPlayersLosesNothing(int steps, bool isKilled)
    {
        Tell("at A, new Ann, play 62, out, play 63");
        SignIn("Ben", "SignInCreate");
        RunUntil(static () => Question() == "[driver]", 10);
        Headless.Run(1.0);
        if (!isKilled)
            Service.Left = steps;
        Finger.TapOn("ConfirmGo");
        if (isKilled)
        {
            Headless.Frames(steps);
            Settings.FlushNow();
            IsOn = false;
        }
        else
        {
            Headless.Run(5.0);
            Service.Left = int.MaxValue;
            Headless.Run(30.0);
        }
        Tell("at A");
        Assert.Contains(PlayerDataController.maxRace.Value, new[] { 0, 63 });
        Tell("at B, in Ann [accounts] other, has 63");
    }

    /// <summary>The player has answered, and the service takes its time. Then there is no way back, until the change has succeeded or failed.</summary>
    [Theory]
    [InlineData("Ben", "SignInCreate", "[driver]", "GetAllPlayerPrefs", 0, "ConfirmGo")]
    [InlineData("Mia", "SignInOk", "[accounts]", "GetAllPlayerPrefs", 62, "OtherKeep", "ConfirmGo")]
    [InlineData("Mia", "SignInOk", "[accounts]", "unlink", 7, "OwnKeep", "ConfirmGo")]
    public void NothingInterruptsAChangeOfAccounts(string name, string button, string question, string slow, int stage, params string[] answer)
    {
        Tell(question == "[driver]" ? "at A, new Ann, play 7, out" : "at A, new Mia, play 62, at B, play 7");
        SignIn(name, button);
        RunUntil(() => Question() == question, 10);
        Headless.Run(1.0);
        Service.Slow.Add(slow);
        foreach (string choice in answer)
            Finger.TapOn(choice);
        Headless.Run(1.0);
        Screen.Resize(600, 900);
        Headless.Run(1.0);
        GUIController.instance.BackAction();
        GUIController.instance.CloseAllWindows();
        foreach (string way in (string[])["Close", "ConfirmBack", "ConfirmGo"])
            Finger.TryTap(way);
        Service.Release();
        Headless.Run(10.0);
        Assert.Equal((name, stage, ""), (SocialMedia.googlePlayName, PlayerDataController.maxRace.Value, Question()));
        Tell("at C, in " + name + " [accounts] other, has " + stage);
    }

    /// <summary>On computer A, a login with Mia's name now leads to computer B's account.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALoginThatBreaksOffInAnotherAccountReturnsToItsOwn(bool isKilled)
    {
        Tell("at A, new Mia, play 62, at B, play 7, in Mia [accounts] own");
        End();
        (isKilled ? Service.Slow : Service.Lost).Add("SetSessionTicket");
        Start(FolderOf("A"));
        Settings.FlushNow();
        IsOn = !isKilled;
        Service.Release();
        Tell("at A, has 62, play 63, at B, has 7, at A, has 63");
    }

    /// <summary>The service no longer knows this device's custom id, so only the player's name leads to the account.</summary>
    [Fact]
    public void ALoginByNameThatBreaksOffMakesNoSecondAccount()
    {
        Tell("at A, new Mia, play 62");
        string account = PlayFabAuthentication.PlayFabId!;
        End();
        TestService service = Service;
        service.Query(static work => work.Do("DELETE FROM credentials WHERE kind = 1"));
        service.Asked.Clear();
        service.Lost.Add("SetSessionTicket");
        Open(FolderOf("A"));
        RunUntil(() => service.Asked.Contains("SetSessionTicket"), 15);
        service.Lost.Clear();
        Enter();
        RunUntil(static () => PlayFabAuthentication.LoggedIn, 30);
        Assert.Equal(account, PlayFabAuthentication.PlayFabId);
    }
}
