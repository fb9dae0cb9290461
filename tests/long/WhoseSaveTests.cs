using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;
using Engine.Tests;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>Stories with several players, computers and services. No player may lose progress without being asked.</summary>
/// <remarks>
/// A story is a list of steps. "at A" ends the game and starts it on computer A. A number is the best stage, which tells saved games apart.
/// Brackets contain a question that the game must ask, and the answer follows. Without brackets the game must not ask anything.
/// </remarks>
public sealed class WhoseSaveTests : RaceTest, IDisposable
{
    private const string HomeAddress = "none";
    private const string ServerAddress = "http://localhost:5080/";

    private readonly TempFolder desk = new();
    private readonly Dictionary<string, TestService> services = new() { [HomeAddress] = new TestService(), [ServerAddress] = new TestService() };
    private string address = HomeAddress;
    private bool isOn;

    private static double Diamonds => PlayerAmountController.Instance.PremiumAmount.GetValue();

    public void Dispose() => desk.Dispose();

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
        Start(Path.Combine(desk.Path, "A"));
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
        services[address].Slow.UnionWith(["CheckSessionTicket", "GetUserData"]);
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
        services[address].Release();
        Answer("[accounts]", "close");
        Tell("called Moritz, at A, called Mia, has 62");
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
        TestService service = services[address];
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
        Assert.Equal(44.0, services[address].Query(static work => work.First("SELECT value FROM entries"))!.Double("value"));
    }

    /// <summary>The list of cups arrives late, when the player has already left the account that it belongs to.</summary>
    [Fact]
    public void ALateListOfCupsBringsNoScoreAlong()
    {
        Tell("at B, new Mia, at A");
        string cup = JoinCup();
        services[address].Slow.Add("GetAllTournamentsConfiguration");
        SignIn("Mia", "SignInOk");
        services[address].Slow.Clear();
        Answer("[accounts]", "other");
        services[address].Release();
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
        services[address].Slow.Add("CollectReward");
        TournamentManager.CollectReward(0, null);
        Tell("out, in Ben [driver] go");
        services[address].Release();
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
            services[address].Left = steps;
        Finger.TapOn("ConfirmGo");
        if (isKilled)
        {
            Headless.Frames(steps);
            Settings.FlushNow();
            isOn = false;
        }
        else
        {
            Headless.Run(5.0);
            services[address].Left = int.MaxValue;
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
        services[address].Slow.Add(slow);
        foreach (string choice in answer)
            Finger.TapOn(choice);
        Headless.Run(1.0);
        Screen.Resize(600, 900);
        Headless.Run(1.0);
        GUIController.instance.BackAction();
        GUIController.instance.CloseAllWindows();
        foreach (string way in (string[])["Close", "ConfirmBack", "ConfirmGo"])
            Finger.TryTap(way);
        services[address].Release();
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
        (isKilled ? services[address].Slow : services[address].Lost).Add("SetSessionTicket");
        Start(Path.Combine(desk.Path, "A"));
        Settings.FlushNow();
        isOn = !isKilled;
        services[address].Release();
        Tell("at A, has 62, play 63, at B, has 7, at A, has 63");
    }

    /// <summary>The service no longer knows this device's custom id, so only the player's name leads to the account.</summary>
    [Fact]
    public void ALoginByNameThatBreaksOffMakesNoSecondAccount()
    {
        Tell("at A, new Mia, play 62");
        string account = PlayFabAuthentication.PlayFabId!;
        End();
        TestService service = services[address];
        service.Query(static work => work.Do("DELETE FROM credentials WHERE kind = 1"));
        service.Asked.Clear();
        service.Lost.Add("SetSessionTicket");
        Open(Path.Combine(desk.Path, "A"));
        RunUntil(() => service.Asked.Contains("SetSessionTicket"), 15);
        service.Lost.Clear();
        Enter();
        RunUntil(static () => PlayFabAuthentication.LoggedIn, 30);
        Assert.Equal(account, PlayFabAuthentication.PlayFabId);
    }

    private static string JoinCup()
    {
        PlayerDataController.AscendsCount = 1;
        TournamentManager.AscendAfterJoin = true;
        TournamentManager.Init(null);
        RunUntil(static () => TournamentManager.Current != null, 30);
        TournamentManager.StartTournament();
        RunUntil(static () => TournamentManager.Current?.Ends != null && World.One<GUIController>() != null, 40);
        return TournamentManager.Current!.name;
    }

    private void Tell(string story)
    {
        foreach (string step in story.Split(", "))
        {
            string[] words = step.Split(' ');
            Do(words);
            int asked = Array.FindIndex(words, static word => word[0] == '[');
            if (asked >= 0)
                Answer(words[asked], words[asked + 1]);
            if (!isOn)
                continue;
            GUIController.instance.optionsPane.Close();
            Assert.False(Headless.Run(2.0, static () => Question() != ""), $"{step}: nobody had to be asked {Question()}.");
        }
    }

    private static string Question() =>
        GUIController.instance.playerPrefsConflictPopup!.isActive ? "[saves]"
        : GUIController.instance.facebookConflictPopup is { isActive: true } accounts ? accounts.mainWindow.Active ? "[accounts]" : "[driver]"
        : "";

    private static void Answer(string question, string answer)
    {
        RunUntil(() => Question() == question, 10);
        Headless.Run(1.0);
        GameController before = Race;
        foreach (string button in answer switch
        {
            "other" => ["OtherKeep", "ConfirmGo"],
            "own" => ["OwnKeep", "ConfirmGo"],
            "go" => ["ConfirmGo"],
            "cloud" => ["CloudKeep"],
            "device" => ["DeviceKeep"],
            _ => new[] { "Close" },
        })
        {
            Finger.TapOn(button);
        }
        // With another saved game a new race begins.
        if (answer is "other" or "go" or "cloud")
            RunUntil(() => World.One<GameController>() is { } race && race != before && GameManager.initDone, 20);
        Headless.Run(2.0);
        Assert.Equal("", Question());
    }

    private static void SignIn(string name, string button)
    {
        PressSignIn();
        GUIController.instance.signInPopup!.nameField.Text = name;
        Finger.TapOn(button);
        Headless.Run(1.0);
    }

    /// <summary>Presses the button in the options that signs in or out.</summary>
    private static void PressSignIn()
    {
        // On a new day some windows open by themselves. Close them.
        Headless.Run(10.0, static () =>
        {
            if (GUIController.instance.IsBackQueueEmpty())
                return true;
            GUIController.instance.BackAction();
            return false;
        });
        GUIController.instance.ShowOptions();
        Headless.Run(1.0);
        Finger.TapOn("SignIn");
        Headless.Run(1.0);
    }

    private void Do(string[] words)
    {
        switch (words[0])
        {
            case "at":
                End();
                Start(Path.Combine(desk.Path, words[1]));
                break;
            case "glance":
                // The game is closed again while it still asks the service for the lost save.
                Open(Path.Combine(desk.Path, words[1]));
                Headless.Frames(1);
                Loop.Quit();
                break;
            case "full":
                services[address].Lost.Add("login");
                Open(Path.Combine(desk.Path, words[1]));
                RunUntil(static () => World.One<LoaderProblem>() is { Object.ActiveInTree: true }, 5);
                World.One<LoaderProblem>()!.retry.Click();
                Enter();
                break;
            case "room":
                services[address].Lost.Clear();
                Headless.Run(30.0, static () => Question() != "");
                break;
            case "crash":
                // Let the game save by itself, and write what its background thread hasn't written yet.
                Headless.Run(2.0);
                ((SettingsFile)Settings.Store).WriteLatest();
                isOn = false;
                break;
            case "play":
                PlayerDataController.maxRace.Value = int.Parse(words[1], System.Globalization.CultureInfo.InvariantCulture);
                break;
            case "has":
                Assert.Equal(words[1], PlayerDataController.maxRace.Value.ToString(System.Globalization.CultureInfo.InvariantCulture));
                break;
            case "call":
                Nickname.Value = words[1];
                PlayfabManager.Instance.SetDisplayName();
                break;
            case "alone":
                services[address].Left = 0;
                break;
            case "online":
                services[address].Left = int.MaxValue;
                Headless.Run(30.0, static () => Question() != "");
                break;
            case "elsewhere":
                services[address].Query(static work => work.Do("UPDATE players SET session = 'of another device'"));
                break;
            case "censor":
                services[address].Query(work => work.Do("UPDATE players SET name = @name, name_key = @key", ("name", words[1]), ("key", words[1].ToUpperInvariant())));
                break;
            case "called":
                // The name that the other players see.
                Assert.Equal(words[1], PlayFabAuthentication.Name);
                break;
            case "new":
                SignIn(words[1], "SignInCreate");
                break;
            case "in":
                SignIn(words[1], "SignInOk");
                break;
            case "out":
                PressSignIn();
                break;
            case "server" or "home":
                End();
                address = words[0] == "home" ? HomeAddress : ServerAddress;
                break;
            case "copy":
                End();
                string to = Path.Combine(desk.Path, words[2]);
                Directory.CreateDirectory(to);
                foreach (string file in Directory.GetFiles(Path.Combine(desk.Path, words[1]), "*.json"))
                    File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
                break;
            case "ruin":
                End();
                foreach (string file in Directory.GetFiles(Path.Combine(desk.Path, words[1]), SettingsFile.Name + "*"))
                    File.WriteAllText(file, "{");
                break;
            case "lose":
                Directory.Delete(Path.Combine(desk.Path, words[1]), recursive: true);
                break;
            case "restore":
                string folder = DataFolder.Path!;
                End();
                Start(folder, Directory.GetFiles(folder, "replaced-*").Order().Last());
                break;
            default:
                throw new ArgumentException(words[0]);
        }
    }

    private void End()
    {
        if (isOn)
            Loop.Quit();
        isOn = false;
        services[address].Lost.Clear();
    }

    private void Start(string folder, string? restored = null)
    {
        Open(folder, restored);
        Enter();
    }

    private void Enter()
    {
        RunUntil(static () => Scenes.IsLoaded(SceneNames.Ingame) && GameManager.initDone, 15);
        isOn = true;
    }

    private void Open(string folder, string? restored = null)
    {
        Headless.Start(typeof(GameController).Assembly, Clock.UtcNow.Year == 2026 ? Clock.UtcNow : null);
        Log.Echo = false;
        DataFolder.Open(folder);
        Settings.SetString("BackendAddress", address);
        BackendClient.Line = services[address];
        BackendSecret.Value = TestService.Secret;
        if (restored != null)
            PlayerPrefsManager.Restore(restored);
        PlayerPrefsController.Init();
        PassTutorials();
        PlayerPrefsController.Replaced += PassTutorials;
        GameScenes.Open(null);
    }
}
