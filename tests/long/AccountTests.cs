/*
 * Plays one account on this device and, through changes in the service's database, on another one,
 * and checks which save survives and what the player is asked. StartRace connects the game to a
 * TestService, opens a race and logs in; PlayElsewhere and TakeOverElsewhere then act as the other
 * device. Names in service.Lost make calls fail, and those in service.Slow hold answers back until
 * Release. The game learns of changes only through its own calls, so tests change something, log
 * in or check the ticket, and then let time run before they look.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Engine;
using Quorvi.Connectivity.Internal;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>One account on several devices while a race runs, and what happens when service and game disagree.</summary>
public class AccountTests : RaceTest
{
    /// <summary>
    /// The table of whole numbers, with MaxRace and AscendsCount in it. Tests look for the text of
    /// a number in it to see whose save the cloud has.
    /// </summary>
    private const string Key = "intPrefs";
    /// <summary>
    /// Differs from the secret of the service, so calls signed with it are refused.
    /// </summary>
    private const string Mistyped = "abcdefghijklmnopqrstuvwy";

    /// <summary>
    /// xUnit creates a new instance of the class for each case, so accounts and lost or slow calls
    /// don't carry over from one test's service to the next.
    /// </summary>
    private readonly TestService service = new();

    /// <summary>
    /// There is no id before the first login, so helpers that use it must come after StartRace.
    /// </summary>
    private static string Id => PlayFabAuthentication.PlayFabId!;

    private static FailPopup Notice => GUIController.instance.failPopup;

    private static PlayerPrefsConflictPopup Question => GUIController.instance.playerPrefsConflictPopup!;

    [Fact]
    public void ThePlayerChoosesBetweenTwoSavedGamesAndUntilThenNothingIsSent()
    {
        StartRace();
        // Marks the save of this device. If the cash is gone later, the other save has really
        // replaced it.
        PlayerAmountController.Instance.SoftAmount = 1e20;
        PlayElsewhere("{\"MaxRace\":7}");
        PlayfabManager.Instance.LogIn();
        RunUntil(static () => Question.isActive, 10);
        // The player leaves the question open, and plays on elsewhere.
        PlayElsewhere("{\"MaxRace\":62,\"AscendsCount\":6}");
        PlayfabManager.Instance.LogIn();
        Headless.Run(1);
        // The open question must show the newer save: MaxRace 62 instead of 7, and AscendsCount 6
        // as playthrough 7. The markup in the device's name has to appear as plain text.
        Assert.Equal(("Workshop <b>PC", "Bronze IV", "Division 3", "Playthrough 7"), Shown(Question.oldAccount));
        // Neither a long wait nor minimising the game may upload this device's save while the
        // question is open.
        Headless.Run(100);
        Loop.SetPaused(true);
        Loop.SetPaused(false);
        Assert.Contains("62", service.Saved(Id, Key));
        // The question needs a choice, so going back must not close it.
        GUIController.instance.BackAction();
        Assert.True(Question.isActive);

        GameController before = Race;
        Finger.TapOn("CloudKeep");
        // Taking the cloud's save begins another race. The old GameController can still be found
        // for a while, so the wait is for a different one that has finished its start.
        RunUntil(() => World.One<GameController>() is { } race && race != before && GameManager.initDone, 20);
        Assert.Equal((62, 6), (PlayerDataController.maxRace.Value, PlayerDataController.AscendsCount));
        Headless.Run(100);
        Assert.False(Question.isActive);
        Assert.True(PlayerAmountController.Instance.SoftAmount < 1e9, "The cash of the other saved game is still there.");
        Assert.Contains("62", service.Saved(Id, Key));
        Assert.Equal("", Log.LastError);
    }

    /// <summary>Two saves at the same stage can be told apart by their diamonds and by when they were last played.</summary>
    [Fact]
    public void TheQuestionShowsTheDiamondsAndWhenThePlayerWasLastHere()
    {
        var computer = new Computer(service);
        computer.SwitchOn();
        OpenRace();
        PlayerAmountController.Instance.PremiumAmount = 40;
        // Leaves enough time for the 40 diamonds to reach the cloud.
        Headless.Run(70);
        // From here on uploads are lost, so the 25 diamonds exist only on this device when it is
        // switched off.
        service.Lost.Add("UpdateUserData");
        PlayerAmountController.Instance.PremiumAmount = 25;
        computer.SwitchOff();
        service.Lost.Clear();
        // Replaces only the table of whole numbers. The card can still show 40 diamonds, because
        // they come from what was uploaded before.
        PlayElsewhere("{}");
        // The card must show this time, when the game was last played, and not the time eight
        // hours later at which the question appears.
        DateTime evening = Clock.Now;
        Clock.SetDate(evening.AddHours(8));
        computer.SwitchOn();
        OpenRace();
        RunUntil(static () => Question.isActive, 10);
        Assert.Equal(("40", "25"), (TextOf(Question.oldAccount, "Diamonds"), TextOf(Question.currentAccount, "Diamonds")));
        Assert.EndsWith("\n" + evening.ToString("g", CultureInfo.InvariantCulture), TextOf(Question.currentAccount, "Source"), StringComparison.Ordinal);
    }

    [Fact]
    public void KeepingThisDevicesSaveSendsItToTheCloud()
    {
        StartRace();
        PlayElsewhere("{\"MaxRace\":62}");
        PlayfabManager.Instance.LogIn();
        RunUntil(static () => Question.isActive, 10);
        Headless.Run(1);
        Finger.TapOn("DeviceKeep");
        // The next upload comes within this time, and must now replace the 62 in the cloud.
        Headless.Run(70);
        Assert.DoesNotContain("62", service.Saved(Id, Key));
        Assert.NotEqual(62, PlayerDataController.maxRace.Value);
    }

    [Fact]
    public void TakingOverFromAnotherDeviceAsksBeforeItsProgressIsReplaced()
    {
        StartRace();
        Headless.Run(70);
        PlayElsewhere("{\"MaxRace\":62}");
        TakeOverElsewhere();
        // Any changed value leads to an upload, and its answer tells the game that the account is
        // in use elsewhere.
        PlayerPrefsController.SetInt("Any", 1);
        WrongSessionTicketPopup told = GUIController.instance.wrongSessionTicketPopup!;
        RunUntil(() => told.isActive, 100);
        Assert.Contains("62", service.Saved(Id, Key));

        // The first attempt to take the account back gets no answer. The question about the other
        // device must stay open behind the error message, so that the player can try again.
        service.Lost.Add("SetSessionTicket");
        Headless.Run(1);
        Finger.TapOn("OtherDeviceTake");
        RunUntil(static () => GUIController.instance.failPopup.isActive, 5);
        Headless.Run(1);
        Finger.TapOn("FailOk");
        Assert.True(told.isActive);
        service.Lost.Clear();
        Headless.Run(30);
        Finger.TapOn("OtherDeviceTake");
        // Taking the account back isn't consent to overwrite. The player must first choose between
        // the saves, and the 62 stays in the cloud until then.
        RunUntil(static () => Question.isActive, 60);
        Assert.Contains("62", service.Saved(Id, Key));
    }

    /// <summary>The service's answer about the other device arrives late: this device already has the account again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void UploadsGoOnIfThisDeviceIsBackBeforeTheOtherOneIsReported(bool beginsAnotherRace)
    {
        StartRace();
        Headless.Run(70);
        TakeOverElsewhere();
        // The check is made while the other device has the account, but its answer is held back
        // until this device has taken the account again.
        service.Slow.Add("CheckSessionTicket");
        PlayFabHelper.CheckSessionTicket(null, null, null);
        Headless.Run(1);
        PlayFabAuthentication.SetSessionTicket(PlayfabManager.Instance.TakeOver, null);
        Headless.Run(1);
        // An open window makes messages wait. If the late answer had left one waiting, it would
        // appear after the windows close or in the next race, and the last line would find it.
        GUIController.instance.ShowOptions();
        service.Release();
        Headless.Run(1);
        Assert.False(PlayFabHelper.IsElsewhere);
        PlayFabHelper.CheckSessionTicket(null, null, null);
        Headless.Run(1);
        if (beginsAnotherRace)
            BeginAnotherRace();
        else
            GUIController.instance.CloseAllWindows();
        // A number that is easy to recognise in the save, as proof that uploads go on.
        PlayerPrefsController.SetInt("Any", 71717);
        Headless.Run(70);
        Assert.Contains("71717", service.Saved(Id, Key));
        Assert.False(GUIController.instance.wrongSessionTicketPopup!.isActive);
    }

    /// <summary>The save on the other device is changing, so this device must not offer the player an old copy of it.</summary>
    [Fact]
    public void APlayerWhoStaysAtTheOtherDeviceIsNotAskedAboutItsSaveHere()
    {
        StartRace();
        // With the options open, the question about the saves is only pending: IsAsking is true
        // before the player sees anything.
        GUIController.instance.ShowOptions();
        PlayElsewhere("{\"MaxRace\":62}");
        PlayfabManager.Instance.LogIn();
        Headless.Run(1);
        Assert.True(PlayfabManager.Instance.IsAsking);
        TakeOverElsewhere();
        PlayFabHelper.CheckSessionTicket(null, null, null);
        Headless.Run(1);
        GUIController.instance.CloseAllWindows();
        // The message about the other device must come first, and "Stay" must then drop the
        // pending question as well.
        RunUntil(static () => GUIController.instance.wrongSessionTicketPopup!.isActive, 5);
        Headless.Run(1);
        Finger.TapOn("OtherDeviceStay");
        Headless.Run(10);
        Assert.False(Question.isActive);
    }

    /// <summary>Mia's name leads to another account. The game logs in there and returns to its own, where another device has saved.</summary>
    [Theory]
    [InlineData("look")]
    [InlineData("take along")]
    [InlineData("fail")]
    public void ASignInThatLeadsToAnotherAccountReplacesNoSaveOfAnotherDevice(string way)
    {
        StartRace();
        SignIn("Mia");
        Headless.Run(70);
        AddDriver("Ann");
        // From now on the sign-in belongs to the account 'Other', so using it leads the game away
        // from the player's own account.
        service.Query(static work => work.Do("UPDATE credentials SET player = 'Other' WHERE kind = 5"));
        SocialMedia.LogoutFromGoogle();
        // The other device saves either before the sign-in or while the game asks about the two
        // accounts. Id is read during the call, so by then the game must be back in its own
        // account.
        if (way == "look")
            GoOnElsewhere();
        SignIn("Mia", isNew: false);
        if (way != "look")
        {
            GoOnElsewhere();
            // Without an answer to the link, the game has to cope with a sign-in that was only
            // half done.
            if (way == "fail")
                service.Lost.Add("link");
            GUIController.instance.facebookConflictPopup!.OverrideFacebook();
            Headless.Run(1);
        }
        // This change would start an upload. It must not replace the 62 until the player has
        // answered the question.
        PlayerPrefsController.SetInt("Any", 1);
        Headless.Run(70);
        Assert.Contains("62", service.Saved(Id, Key));
        GUIController.instance.CloseAllWindows();
        RunUntil(static () => Question.isActive, 5);

        void GoOnElsewhere()
        {
            PlayElsewhere("{\"MaxRace\":62}");
            TakeOverElsewhere();
        }
    }

    /// <summary>The service says that the account has another sign-in already, and says so again after that one was removed.</summary>
    [Fact]
    public void ASignInThatTheServiceNeverLinksFails()
    {
        StartRace();
        List<string> told = [];
        Link("Mia");
        // RAISE(IGNORE) skips the update without an error, so the service reports success although
        // the old sign-in stays linked.
        service.Query(static work => work.Do("CREATE TRIGGER kept BEFORE UPDATE ON credentials BEGIN SELECT RAISE(IGNORE); END"));
        Link("Ann");
        // One entry for each attempt: the second must end with a single failure instead of trying
        // to remove the old sign-in for ever.
        Assert.Equal(["linked", "PlayFab"], told);

        void Link(string name)
        {
            ProfileClient.Social.SignIn(name, "", create: true, Go, static error => Assert.Fail(error.Message));
            Headless.Run(1.0);
        }

        // Puts the outcome into the list, either "linked" or the kind of error, so the order and
        // number of answers can be checked.
        void Go() => PlayFabAuthentication.LinkFacebook(SocialMedia.FacebookToken, [], () => told.Add("linked"), (kind, _, _) => told.Add(kind.ToString()));
    }

    /// <summary>The player's name now leads to another account, so the new login looks into that account first.</summary>
    [Fact]
    public void ANewLoginAfterStayingElsewhereAsksAboutThePlayersOwnSave()
    {
        StartRace();
        SignIn("Mia");
        Headless.Run(70);
        PlayElsewhere("{\"MaxRace\":62}");
        TakeOverElsewhere();
        PlayFabHelper.CheckSessionTicket(null, null, null);
        RunUntil(static () => GUIController.instance.wrongSessionTicketPopup!.isActive, 5);
        Headless.Run(1);
        Finger.TapOn("OtherDeviceStay");
        AddDriver("Ann");
        // Gives the wrong account a save of its own, with a 7, so that a question about the wrong
        // save could be told apart.
        service.Query(static work => work.Do("INSERT INTO saves (player, name, value) VALUES ('Other', 'intPrefs', '{\"MaxRace\":7}')"));
        service.Query(static work => work.Do("UPDATE credentials SET player = 'Other' WHERE kind = 5"));
        // Without its session the game has to log in anew at the next call.
        service.Query(static work => work.Do("DELETE FROM sessions"));
        PlayFabHelper.CheckSessionTicket(null, null, null);
        RunUntil(static () => Question.isActive, 40);
        // This is the league of the 62, so the question is about the player's own account and not
        // about 'Other'.
        Assert.Equal("Bronze IV", Shown(Question.oldAccount).League);
    }

    [Fact]
    public void ThePlayerIsToldOfTheOtherDeviceAgainAfterEachLogin()
    {
        StartRace();
        WrongSessionTicketPopup told = GUIController.instance.wrongSessionTicketPopup!;
        // The second round shows that the answer "Stay" counts only until the next login.
        for (int i = 0; i < 2; i++)
        {
            TakeOverElsewhere();
            PlayFabHelper.CheckSessionTicket(null, null, null);
            RunUntil(() => told.isActive, 5);
            Headless.Run(1);
            Finger.TapOn("OtherDeviceStay");
            PlayfabManager.Instance.LogIn();
            Headless.Run(1);
        }
    }

    /// <summary>A minimised game doesn't listen for changes of the network.</summary>
    [Fact]
    public void ANetworkThatReturnsToAMinimisedGameIsNoticed()
    {
        NetworkState.Ask = static () => false;
        StartRace();
        Loop.SetPaused(true);
        // The network returns while the game is paused and no change is reported, so the game has
        // to ask for itself when it continues.
        NetworkState.Ask = static () => true;
        Loop.SetPaused(false);
        RunUntil(static () => PlayFabAuthentication.LoggedIn, 30);
    }

    /// <summary>Tries without a network must not make the pause before the next login longer.</summary>
    [Fact]
    public void AfterALongTimeOfflineAFailedLoginIsRepeatedSoon()
    {
        NetworkState.Ask = static () => false;
        StartRace();
        Headless.Run(60);
        NetworkState.Ask = static () => true;
        service.Lost.Add("login");
        World.One<NetworkStateReceiver>()!.NetworkStateChange("1");
        Headless.Run(1);
        service.Lost.Clear();
        // Six seconds are enough only if the minute offline didn't count as a row of failed
        // logins, which would have lengthened the pause.
        RunUntil(static () => PlayFabAuthentication.LoggedIn, 6);
    }

    /// <summary>The account has the name Mia, and Ann is to replace it.</summary>
    [Fact]
    public void AnAccountKeepsItsNameIfThereIsNoCodeForTheNewOne()
    {
        StartRace();
        SignIn("Mia");
        string mia = ProfileClient.Games.Id;
        SocialMedia.LogoutFromGoogle();
        AddDriver("Other");
        ProfileClient.Games.SignIn("Ann", "", create: true, static () => { }, static error => Assert.Fail(error.Message));
        Headless.Run(1);
        string ann = ProfileClient.Games.Id;
        // Ann's sign-in already belongs to 'Other', so the player can get it only by overriding
        // that link.
        service.Query(work => work.Do("INSERT INTO credentials (kind, subject, player, secret) VALUES (5, @ann, 'Other', '')", ("ann", ann)));
        service.Lost.Add("code");
        // Without the code the new sign-in can't be linked. The old one must still be there, or
        // the account would have none.
        Assert.Equal(mia, Override());
        service.Lost.Clear();
        Assert.Equal(ann, Override());

        string? Override()
        {
            PlayFabAuthentication.OverrideGoogle([], null, null);
            Headless.Run(1);
            // Reads the link from the database and not from the game, and gives null if the
            // account has no such sign-in.
            return service.Query(work => work.First("SELECT subject FROM credentials WHERE kind = 5 AND player = @p", ("p", Id)))?.Text("subject");
        }
    }

    [Fact]
    public void AWrongSignatureStopsAllCallsForAWhile()
    {
        StartRace();
        SignInWith(Mistyped);
        PlayFabHelper.ExecuteCloudScript("CheckSessionTicket", [], null, null, null, ScriptType.Helper);
        Headless.Run(0.5);
        // One refused signature is enough to stop sending. With the right secret, sending must be
        // possible again within 30 seconds.
        Assert.False(PlayFabHelper.SendEnable);
        SignInWith(TestService.Secret);
        Headless.Run(30);
        Assert.True(PlayFabHelper.SendEnable);
    }

    /// <summary>The server has a mistyped secret from the evening to the next noon. The game runs all the time.</summary>
    /// <param name="isLoggedIn">Whether the game has logged in before that.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AfterANightOfRefusedSignaturesProgressIsUploadedAgain(bool isLoggedIn)
    {
        StartRace(isLoggedIn ? TestService.Secret : Mistyped);
        // Makes sure that the two cases really start differently, one with a login and one
        // without.
        Assert.Equal(isLoggedIn, PlayFabAuthentication.LoggedIn);
        SignInWith(Mistyped);
        // Progress made during the night, in which 16 * 3600 frames of one second pass.
        PlayerDataController.maxRace.Value = 62;
        // Long frames are enough here, because the race doesn't matter.
        Headless.Frames(16 * 3600, seconds: 1.0);
        // If the game has never logged in, there may be no save at all, so null counts as empty.
        Assert.DoesNotContain("62", service.Saved(Id, Key) ?? "");
        // The player can't do anything about the refusals, so no message may appear.
        Assert.False(Notice.isActive);
        SignInWith(TestService.Secret);
        Headless.Run(100);
        Assert.Contains("62", service.Saved(Id, Key));
    }

    /// <summary>The player corrects the computer's date during the very first login, but not enough.</summary>
    [Fact]
    public void AFirstLoginWithARefusedSignatureIsRepeated()
    {
        service.ClockAhead = TimeSpan.FromDays(3);
        service.Slow.Add("login");
        StartRace();
        // The service's clock is set relative to the game's. The computer moves 2 days ahead and
        // the service stays 1 day ahead of that, which makes the same 3 days: only the computer's
        // date has changed, and it is still a day behind.
        service.ClockAhead = TimeSpan.FromDays(1);
        Clock.SetDate(Clock.UtcNow.AddDays(2));
        service.Release();
        Headless.Run(1.0);
        Assert.False(PlayFabHelper.SendEnable);
        RunUntil(static () => PlayFabAuthentication.LoggedIn, 60);
    }

    [Fact]
    public void TheServersTimeIsStillRightAfterTheComputerHasSlept()
    {
        StartRace();
        PlayfabManager manager = PlayfabManager.Instance;
        Assert.Equal(Clock.Now, manager.ServerTime);
        DateTime evening = Clock.UtcNow;
        Clock.SetDate(evening.AddHours(8));
        // The loop is told when the sleep began, with the clock already 8 hours further. The
        // server's time has to move on by the same 8 hours.
        Loop.WakeUp(evening);
        Headless.Run(1);
        Assert.Equal(Clock.Now, manager.ServerTime);
        // Countdowns go on while the game is minimised.
        Loop.SetPaused(true);
        Clock.SetDate(Clock.UtcNow.AddHours(2));
        Assert.Equal(Clock.Now, manager.RealServerTime);
        Loop.SetPaused(false);
        // From here on, the device has a wrong date.
        service.ClockAhead = TimeSpan.FromDays(3);
        manager.LogIn();
        Headless.Run(1);
        // The new login measures the difference between the clocks again. The tolerance is in
        // days, and 1e-6 of a day is less than a tenth of a second.
        Assert.Equal(3.0, (manager.ServerTime - Clock.Now).TotalDays, 1e-6);
        Assert.True(PlayFabAuthentication.LoggedIn);
    }

    /// <summary>The service refuses script calls with an old date. After too many refusals the game sends none until its next start.</summary>
    [Fact]
    public void NothingIsSentWithTheDateOfTheEveningBefore()
    {
        StartRace();
        Headless.Run(70);
        // Forgets the uploads from before the sleep, so that only calls after waking up are
        // counted.
        service.Asked.Clear();
        DateTime evening = Clock.UtcNow;
        Clock.SetDate(evening.AddHours(8));
        Loop.WakeUp(evening);
        Assert.DoesNotContain("UpdateUserData", service.Asked);
        // The save is sent in the next frame, with the right date.
        Headless.Run(1);
        Assert.Contains("UpdateUserData", service.Asked);
    }

    [Fact]
    public void ANameThatTheServiceRefusesIsSentOnlyOnce()
    {
        StartRace();
        GameController.playerNickname = "x";
        PlayfabManager.Instance.SetDisplayName();
        Headless.Run(1);
        // The count after the first refusal is the measure: a minute later it must not have grown.
        int asked = service.Asked.Count(static name => name == "rename");
        Headless.Run(60);
        Assert.Equal(asked, service.Asked.Count(static name => name == "rename"));
        // The refusal holds only for the old name. A different one must be sent and accepted.
        GameController.playerNickname = "Speedy";
        PlayfabManager.Instance.SetDisplayName();
        Headless.Run(1);
        Assert.Equal(("Speedy", true), (PlayFabAuthentication.Name, GameController.playfabDisplayNameSet));
    }

    /// <summary>The service refuses the name before a race is open, so the message has to wait.</summary>
    [Fact]
    public void ThePlayerIsToldOfATakenNameEvenIfAnotherRaceBegins()
    {
        // Does the steps of StartRace by hand, because here the login has to come before the race:
        // the refusal then arrives while nothing can show it.
        AddDriver("Mia");
        BackendClient.Line = service;
        BackendSecret.Value = TestService.Secret;
        PlayerPrefsController.SetString("PlayerNickname", "Mia");
        PlayfabManager.Instance.LogIn();
        Headless.Run(1);
        OpenRace();
        BeginAnotherRace();
        RunUntil(static () => Notice.isActive, 30);
        Assert.Contains("Mia", Notice.popupText.Text, StringComparison.Ordinal);
        Notice.Close();
        // A message that was read and closed must not return with the next race.
        BeginAnotherRace();
        Headless.Run(100);
        Assert.False(Notice.isActive);
    }

    [Fact]
    public void APlayerIsNotGreetedByANameThatIsTaken()
    {
        AddDriver("Mia");
        StartRace();
        TutorialGUIControllsr names = ChooseName("Mia");
        // The taken name brings the message instead of the greeting. After "OK" the player must
        // get back to the choice of a name.
        Assert.Equal((false, true), (names.greeting.isActive, Notice.isActive));
        Finger.TapOn("FailOk");
        Headless.Run(1);
        Assert.True(names.nicknamePopup.Active);
    }

    [Fact]
    public void ALateRefusalOfAnOldNameIsNotShownForTheNewOne()
    {
        AddDriver("Mia");
        StartRace();
        service.Slow.Add("rename");
        GameController.playerNickname = "Mia";
        PlayfabManager.Instance.SetDisplayName();
        TutorialGUIControllsr names = ChooseName("Max");
        // The refusal of "Mia" reaches the game only now, when the player has already chosen
        // "Max".
        service.Release();
        Headless.Run(1);
        Assert.Equal((true, false, "Max"), (names.greeting.isActive, Notice.isActive, PlayFabAuthentication.Name));
    }

    [Fact]
    public void AGeneratedNameThatIsTakenIsReplacedWithoutAQuestion()
    {
        // Has the form of a name that the game makes up itself. The player never chose it, so it
        // may be replaced without a message.
        const string First = "Player00000";
        AddDriver(First);
        PlayerPrefsController.SetString("PlayerNickname", First);
        StartRace();
        Headless.Run(100);
        Assert.NotEqual(First, GameController.playerNickname);
        Assert.Equal((GameController.playerNickname, false), (PlayFabAuthentication.Name, Notice.isActive));
    }

    [Fact]
    public void CupsAndGuildsAskAgainAfterThePlayerStayedAtTheOtherDevice()
    {
        PlayerDataController.AscendsCount = 1;
        StartRace();
        TakeOverElsewhere();
        // The upload of this change is what tells the game about the other device.
        PlayerPrefsController.SetInt("Any", 1);
        GUIController gui = GUIController.instance;
        WrongSessionTicketPopup question = gui.wrongSessionTicketPopup!;
        RunUntil(() => question.isActive, 100);
        foreach (Action entrance in (Action[])[gui.OpenTournament, gui.OpenGuildPane])
        {
            Headless.Run(1);
            Finger.TapOn("OtherDeviceStay");
            Headless.Run(100);
            Assert.False(question.isActive);
            entrance();
            // No frame runs between the click and this line, so the question must open from what
            // the game already knows, without waiting for the service.
            Assert.True(question.isActive);
        }
        Headless.Run(1);
        Finger.TapOn("OtherDeviceTake");
        Headless.Run(1);
        gui.OpenGuildPane();
        Headless.Run(1);
        // With the account back on this device, the same click opens the guilds.
        Assert.Equal((false, true), (question.isActive, gui.joinGuildPopup.isActive));
    }

    /// <summary>Only the answer to the click tells the game that another device has taken the account over.</summary>
    [Fact]
    public void AClickThatFindsTheOtherDeviceOpensTheQuestionAndNoErrorMessage()
    {
        PlayerDataController.AscendsCount = 1;
        StartRace();
        // The clicks below need a running tournament, and it is there only some time after the
        // login.
        RunUntil(static () => TournamentManager.Current != null, 20);
        GUIController gui = GUIController.instance;
        WrongSessionTicketPopup question = gui.wrongSessionTicketPopup!;
        foreach (Action click in (Action[])[TournamentManager.StartTournament, () => gui.activeTournamentPopup.Show(TournamentManager.Current!), gui.OpenGuildPane])
        {
            // The account is taken again in each round without a call from the game, so the click
            // itself is the first to find out.
            TakeOverElsewhere();
            click();
            Headless.Run(1);
            Assert.Equal((true, false, false), (question.isActive, Notice.isActive, gui.activeTournamentPopup.isActive));
            // Takes the account back, so that the next click starts from the same state.
            Finger.TapOn("OtherDeviceTake");
            Headless.Run(1);
            Assert.False(question.isActive);
        }
    }

    [Fact]
    public void AFailedLoginIsRepeatedWithPauses()
    {
        service.Lost.Add("login");
        StartRace();
        Headless.Run(120);
        // In two minutes, 5 to 10 tries mean a pause of roughly 12 to 24 seconds between them.
        // Fewer would keep the player offline too long, and more would flood the service.
        Assert.InRange(service.Asked.Count(static name => name == "login"), 5, 10);
        service.Lost.Clear();
        Headless.Run(25);
        Assert.True(PlayFabAuthentication.LoggedIn);
    }

    /// <summary>The game sends no call whose parameters have more than 30,000 characters.</summary>
    [Fact]
    public void TheSaveOfAPlayerWhoOwnsEverythingFitsIntoOneUpload()
    {
        StartRace();
        foreach (CardType type in Enum.GetValues<CardType>())
        {
            // The album is copied first, so that adding cards can't disturb the loop over it.
            foreach (int card in CardManager.Instance.GetAlbumCards(type).ToArray())
                CardManager.Instance.AddCards(Enumerable.Repeat(new CardInformations(type, card), 1000));
        }
        foreach (BasicUpgradeType part in Enum.GetValues<BasicUpgradeType>())
            BasicUpgradeParametersDataController.SetCurrentUpgradeLv(part, 5000);
        foreach (AscendType member in Enum.GetValues<AscendType>())
            AscendManager.SetAscendUpgradeLv((int)member, 5000);
        for (int car = 0; car < 16; car++)
        {
            // The object itself is dropped at once. Only what its properties write into the
            // preferences matters here.
            _ = new OwnedCar(car) { Blueprints = 5000, IsUnlocked = true };
            for (int skin = 0; skin < 10; skin++)
                SkinsManager.UnlockSkin(car, skin);
        }
        // Writes the tables to the settings, where the next line measures them.
        PlayerPrefsController.SaveAll();
        int length = new[] { "intPrefs", "stringPrefs", "boolPrefs", "floatPrefs", "longPrefs" }.Sum(static table => Settings.GetString("PF_" + table).Length);
        // In the call a quote takes two characters, and there must be room for what later versions add to the save.
        Assert.InRange(length, 5_000, 15_000);
        // The whole save must go out in exactly one call, so the count may rise only by one.
        int before = service.Asked.Count(static name => name == "UpdateUserData");
        PlayerPrefsManager.Send(null);
        Headless.Frames(2);
        Assert.Equal(before + 1, service.Asked.Count(static name => name == "UpdateUserData"));
        Assert.Equal(Settings.GetString("PF_" + Key), service.Saved(Id, Key));
    }

    /// <summary>However many uploads came before, the save in the cloud must have the state at the end.</summary>
    [Theory]
    [InlineData("ascend")]
    [InlineData("purchase")]
    [InlineData("dismissals")]
    [InlineData("minimised")]
    public void TheUploadAtTheEndArrives(string hurry)
    {
        StartRace();
        StagesDataController.SaveCurrentStageNumber(120);
        for (int member = 1; member <= 6; member++)
            AscendManager.SetAscendUpgradeLv(member, 1);
        Headless.Run(1);
        switch (hurry)
        {
            // Ascending begins another race, so the upload must already be in the cloud two frames
            // later, before the wait for that race.
            case "ascend":
                AscendManager.ASCEND_RESET();
                Headless.Frames(2);
                // Reads the table of the cloud through SavedValues, so that AscendsCount can be
                // looked up by its name.
                SavedValues there = SavedValues.Read(new PlayerPrefsData { playerPrefs = new() { [Key] = service.Saved(Id, Key)! } });
                Assert.Equal(1, there.Get("AscendsCount"));
                Assert.Contains(PrefsDictionary.Instance.GetKey("Ascend_Reward"), service.Saved(Id, "floatPrefs"), StringComparison.Ordinal);
                RunUntil(static () => World.One<GameController>() != null && GameManager.initDone, 10);
                break;
            case "purchase":
                BasicUpgradeParametersDataController.SetCurrentUpgradeLv(BasicUpgradeType.Engine, 7);
                break;
            case "dismissals":
                // Six changes directly after one another: the upload for the first must not be the
                // last one sent.
                for (int member = 1; member <= 6; member++)
                    AscendManager.SellAscend(member);
                break;
            default:
                // Minimising six times within about 24 seconds asks for many uploads in a short
                // time, and the state at the end must still get through.
                for (int i = 0; i < 6; i++)
                {
                    Loop.SetPaused(true);
                    Loop.SetPaused(false);
                    Headless.Run(4);
                }
                break;
        }
        Headless.Run(8);
        Loop.Quit();
        // The tables on the device and in the cloud must agree completely. One that was never
        // uploaded counts as empty.
        foreach (string table in PlayerPrefsController.Tables)
            Assert.Equal(Settings.GetString("PF_" + table), service.Saved(Id, table) ?? "");
    }

    /// <summary>
    /// Types the name into the popup and confirms it. The frames between the steps let the popup
    /// open before the text arrives, and the second at the end lets the service answer.
    /// </summary>
    private static TutorialGUIControllsr ChooseName(string name)
    {
        TutorialGUIControllsr names = TutorialGUIControllsr.instance;
        names.ShowNicknamePopup(null);
        Headless.Frames(2);
        InputFeed.Text(name);
        Headless.Frames(2);
        Finger.TapOn("Nickname");
        Headless.Run(1);
        return names;
    }

    /// <summary>
    /// Returns only when a different GameController exists and is ready, because the old one can
    /// still be found just after Reload.
    /// </summary>
    private static void BeginAnotherRace()
    {
        GameController before = Race;
        PlayfabManager.Instance.Reload();
        RunUntil(() => World.One<GameController>() is { } race && race != before && GameManager.initDone, 20);
    }

    /// <summary>
    /// Changes the secret of the running game, as StartRace sets it only before the race opens.
    /// </summary>
    private static void SignInWith(string secret) => PlayFabAuthentication.Init("test", secret, 1);

    private static (string From, string League, string Division, string Ascends) Shown(ProgressCard card) =>
        (TextOf(card, "Source"), TextOf(card, "League"), TextOf(card, "Division"), TextOf(card, "Ascends"));

    private static string TextOf(ProgressCard card, string name) => card.Transform.Find(name)!.Object.Get<Label>()!.Text;

    /// <summary>
    /// The service and the secret must be in place before the race opens, so that no call goes out
    /// without them. The second at the end is for the answer to the login, which fails on purpose
    /// in some tests.
    /// </summary>
    private void StartRace(string secret = TestService.Secret)
    {
        BackendClient.Line = service;
        BackendSecret.Value = secret;
        OpenRace();
        PlayfabManager.Instance.LogIn();
        Headless.Run(1.0);
    }

    /// <summary>
    /// The id is always 'Other', which the tests use in their own statements to point sign-ins and
    /// saves at this account.
    /// </summary>
    private void AddDriver(string name) => service.Query(work => work.Do(
        "INSERT INTO players (id, name, name_key, minutes, saved_at, created) VALUES ('Other', @name, @key, 0, 0, 0)", ("name", name), ("key", name.ToUpperInvariant())));

    /// <summary>Another device takes the account over. The game here notices it at its next call.</summary>
    private void TakeOverElsewhere() =>
        service.Query(work => work.Do("UPDATE players SET session = 'of the other device' WHERE id = @p", ("p", Id)));

    /// <summary>Another device saves a game with this account.</summary>
    private void PlayElsewhere(string ints) => service.Query(async work =>
    {
        // Replaces an existing save and clears its packed form, so that nothing of the old value
        // remains beside the new one.
        await work.Do(
            "INSERT INTO saves (player, name, value) VALUES (@p, @n, @v) ON CONFLICT (player, name) DO UPDATE SET value = excluded.value, packed = NULL",
            ("p", Id), ("n", Key), ("v", ints));
        // The changed device is what makes the save look foreign at the next login, and the model
        // is the name shown on the card.
        return await work.Do("UPDATE players SET device = 'another', model = 'Workshop <b>PC' WHERE id = @p", ("p", Id));
    });
}
