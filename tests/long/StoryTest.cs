/*
 * Runs stories written as text against the headless game. Tell splits a story into steps, Do
 * carries out the first word of each, and Answer deals with a question if the step names one;
 * after that no further question may appear while the game is on. A computer is a folder on the
 * shared desk, and a service is chosen by address, so both outlast the game that runs on them.
 * Open prepares and loads a game, Enter waits for the race, and End closes it. IsOn ties these
 * together and must match whether a game is running.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;
using Engine.Tests;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>Tells stories with several players, computers and services.</summary>
/// <remarks>
/// A story is a list of steps. "at A" ends the game and starts it on computer A. A number is the best stage, which tells saved games apart.
/// Brackets contain a question that the game must ask, and the answer follows. Without brackets the game must not ask anything.
/// </remarks>
public abstract class StoryTest : RaceTest, IDisposable
{
    private const string HomeAddress = "none";
    private const string ServerAddress = "http://localhost:5080/";

    private readonly TempFolder desk = new();
    /// <summary>
    /// Two separate services, each with its own accounts and saves. The keys are also the addresses
    /// written to the game's settings, so a story can move a computer from one to the other.
    /// </summary>
    private readonly Dictionary<string, TestService> services = new() { [HomeAddress] = new TestService(), [ServerAddress] = new TestService() };
    private string address = HomeAddress;

    /// <summary>Whether a computer is running, so that it is switched off before the next one starts.</summary>
    protected bool IsOn { get; set; }

    /// <summary>The service that the computers use at the moment.</summary>
    private protected TestService Service => services[address];

    public void Dispose()
    {
        desk.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// The folder stays when the game ends, which is why "at A" later in a story finds A's earlier
    /// progress.
    /// </summary>
    protected string FolderOf(string computer) => Path.Combine(desk.Path, computer);

    protected static string JoinCup()
    {
        PlayerDataController.AscendsCount = 1;
        TournamentManager.AscendAfterJoin = true;
        TournamentManager.Init(null);
        RunUntil(static () => TournamentManager.Current != null, 30);
        TournamentManager.StartTournament();
        // Joining makes the player ascend, so this waits for the user interface as well as for the
        // tournament's end time before the caller goes on.
        RunUntil(static () => TournamentManager.Current?.Ends != null && World.One<GUIController>() != null, 40);
        return TournamentManager.Current!.name;
    }

    protected void Tell(string story)
    {
        foreach (string step in story.Split(", "))
        {
            // "in Mia [accounts] other" becomes four words. Do reads "in" and "Mia", then the word
            // with the bracket and the one after it go to Answer. A question without an answer, or
            // a double space, throws an exception.
            string[] words = step.Split(' ');
            Do(words);
            int asked = Array.FindIndex(words, static word => word[0] == '[');
            if (asked >= 0)
                Answer(words[asked], words[asked + 1]);
            // Steps such as "crash" or "copy" leave no game running, so there is no window to look
            // at.
            if (!IsOn)
                continue;
            GUIController.instance.optionsPane.Close();
            // Run returns true as soon as a question appears, and that is the failure. Two seconds
            // without one pass.
            Assert.False(Headless.Run(2.0, static () => Question() != ""), $"{step}: nobody had to be asked {Question()}.");
        }
    }

    /// <summary>
    /// The question about saves comes first if several are open. The popup for accounts has two
    /// pages, and which of them shows decides between "[accounts]" and "[driver]".
    /// </summary>
    protected static string Question() =>
        GUIController.instance.playerPrefsConflictPopup!.isActive ? "[saves]"
        : GUIController.instance.facebookConflictPopup is { isActive: true } accounts ? accounts.mainWindow.Active ? "[accounts]" : "[driver]"
        : "";

    protected static void Answer(string question, string answer)
    {
        RunUntil(() => Question() == question, 10);
        Headless.Run(1.0);
        // Must be remembered before the tap. A new race is recognised only by being a different
        // GameController from this one.
        GameController before = Race;
        // Maps the answer to the buttons in the order they are pressed. Any word not listed
        // presses Close, so a misspelt answer is not reported here.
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

    protected static void SignIn(string name, string button)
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
        // Words after the command are its arguments. An unknown command throws, so a slip in a
        // story can't pass as a step that does nothing.
        switch (words[0])
        {
            case "at":
                End();
                Start(FolderOf(words[1]));
                break;
            case "glance":
                // The game is closed again while it still asks the service for the lost save.
                Open(FolderOf(words[1]));
                Headless.Frames(1);
                Loop.Quit();
                break;
            case "full":
                // The login keeps failing until "room" or End clears the list, so the retry brings
                // the player into the race without it.
                Service.Lost.Add("login");
                Open(FolderOf(words[1]));
                RunUntil(static () => World.One<LoaderProblem>() is { Object.ActiveInTree: true }, 5);
                World.One<LoaderProblem>()!.retry.Click();
                Enter();
                break;
            case "room":
                Service.Lost.Clear();
                // Stops as soon as a question appears, so that Answer finds it still open. Without
                // one, the game gets the full thirty seconds to catch up with the service.
                Headless.Run(30.0, static () => Question() != "");
                break;
            case "crash":
                // Let the game save by itself, and write what its background thread hasn't written yet.
                Headless.Run(2.0);
                ((SettingsFile)Settings.Store).WriteLatest();
                // Loop.Quit is left out on purpose of the step: nothing that the game does on
                // closing may happen. With IsOn false, the next End doesn't quit it either.
                IsOn = false;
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
                // No request gets through from here on. End does not undo this, so the computers
                // stay cut off over restarts until "online".
                Service.Left = 0;
                break;
            case "online":
                Service.Left = int.MaxValue;
                Headless.Run(30.0, static () => Question() != "");
                break;
            case "elsewhere":
                // Gives all players of this service a foreign session, so the session of the
                // running game is no longer the current one.
                Service.Query(static work => work.Do("UPDATE players SET session = 'of another device'"));
                break;
            case "censor":
                Service.Query(work => work.Do("UPDATE players SET name = @name, name_key = @key", ("name", words[1]), ("key", words[1].ToUpperInvariant())));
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
                // The game must end before the address changes. What it sends on closing belongs
                // to the old service, and End clears the lost requests of whichever service is
                // current.
                End();
                address = words[0] == "home" ? HomeAddress : ServerAddress;
                break;
            case "copy":
                // Ending first lets the game finish writing, so the copy holds its latest state.
                // Files of the same name on the target are replaced.
                End();
                string to = FolderOf(words[2]);
                Directory.CreateDirectory(to);
                foreach (string file in Directory.GetFiles(FolderOf(words[1]), "*.json"))
                    File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
                break;
            case "ruin":
                End();
                // A lone brace is broken JSON. The pattern also hits files whose names only begin
                // with the settings file's name, so no intact one of these is left to fall back
                // on.
                foreach (string file in Directory.GetFiles(FolderOf(words[1]), SettingsFile.Name + "*"))
                    File.WriteAllText(file, "{");
                break;
            case "lose":
                Directory.Delete(FolderOf(words[1]), recursive: true);
                break;
            case "restore":
                // Read before End, while the folder of the running game is known. The replaced
                // save that sorts last by name is restored, and Last throws if there is none.
                string folder = DataFolder.Path!;
                End();
                Start(folder, Directory.GetFiles(folder, "replaced-*").Order().Last());
                break;
            default:
                throw new ArgumentException(words[0]);
        }
    }

    protected void End()
    {
        if (IsOn)
            Loop.Quit();
        IsOn = false;
        Service.Lost.Clear();
    }

    protected void Start(string folder, string? restored = null)
    {
        Open(folder, restored);
        Enter();
    }

    /// <summary>
    /// Only a race that is fully set up counts as on. Steps that call Open alone use this to stop
    /// or disturb a game that is still loading.
    /// </summary>
    protected void Enter()
    {
        RunUntil(static () => Scenes.IsLoaded(SceneNames.Ingame) && GameManager.initDone, 15);
        IsOn = true;
    }

    /// <summary>
    /// The order matters. The folder comes first because the address is written to its settings,
    /// and a restored save must be in place before PlayerPrefsController.Init reads it. Tutorials
    /// are passed again whenever the save is replaced, since the new one may not have passed them.
    /// </summary>
    protected void Open(string folder, string? restored = null)
    {
        Headless.Start(typeof(GameController).Assembly, Clock.UtcNow.Year == 2026 ? Clock.UtcNow : null);
        Log.Echo = false;
        DataFolder.Open(folder);
        Settings.SetString("BackendAddress", address);
        BackendClient.Line = Service;
        BackendSecret.Value = TestService.Secret;
        if (restored != null)
            PlayerPrefsManager.Restore(restored);
        PlayerPrefsController.Init();
        PassTutorials();
        PlayerPrefsController.Replaced += PassTutorials;
        GameScenes.Open(null);
    }
}
