/*
 * Checks signing in by running the real game headless against a TestService, whose tables the
 * tests read and whose requests they can cut off. Start brings up a computer, either on a settings
 * store in memory or on a folder; starting again on the same folder is the same computer switched
 * on again. SignIn and Upload drive the game through its buttons and its pause, and Owner and
 * OwnerOf ask the service which account a credential leads to. Each test case has a service of its
 * own, but the game's state is static, so only one computer can run at a time.
 */
using Engine;
using Engine.Tests;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>Signing in on a second computer loses no account and no save, even if the connection breaks off.</summary>
public class SignInTests : RaceTest
{
    /// <summary>
    /// Bounds the cut-off points: a flow is cut after 0, 1, 2, 3 or 4 requests. If a flow comes to
    /// need more requests, raise this number, or its last steps are no longer tested.
    /// </summary>
    private const int StepsOfAFlow = 5;

    private readonly TestService service = new();

    public static TheoryData<string, string, int> Flows()
    {
        // "load" and "keep" give seven rows each, two uncut and five cut off, and "cancel" gives
        // two, which makes sixteen. int.MaxValue stands for a connection that holds.
        var flows = new TheoryData<string, string, int>();
        foreach (string choice in new[] { "load", "keep", "cancel" })
        {
            flows.Add("social", choice, int.MaxValue);
            flows.Add("games", choice, int.MaxValue);
            for (int left = 0; left < StepsOfAFlow && choice != "cancel"; left++)
                flows.Add("social", choice, left);
        }
        return flows;
    }

    [Theory]
    [MemberData(nameof(Flows))]
    public void WhateverThePlayerChoosesNothingIsLost(string kind, string choice, int requestsThatGetThrough)
    {
        // The first computer has an account with progress. The sign-in leads to this account.
        var first = new SettingsStore();
        // This store lives in memory and is kept in a variable, because Check later reads the
        // first computer's custom id from it, when another computer is long running.
        Start(first);
        SignIn(kind, "SignInCreate");
        Assert.Equal(PlayFabAuthentication.PlayFabId, Owner());
        string one = PlayFabAuthentication.PlayFabId!;
        PlayerDataController.maxRace.Value = 62;
        Upload();
        Loop.Quit();

        // The second computer has an account with less progress.
        using var folder = new TempFolder();
        Start(null, folder.Path);
        string two = PlayFabAuthentication.PlayFabId!;
        string way = PlayFabAuthentication.CustomId!;
        Assert.NotEqual(one, two);
        // The two stages must differ, since 62 or 7 is how Check recognises which account's save
        // the game has loaded.
        PlayerDataController.maxRace.Value = 7;
        Upload();
        SignIn(kind, "SignInOk");
        FacebookConflictPopup question = GUIController.instance.facebookConflictPopup!;
        RunUntil(() => question.isActive, 30);
        Headless.Run(1);

        // The limit is set only now that the question is open. The sign-in that led to it has used
        // none of the allowed requests, so the count starts with the player's choice.
        service.Left = requestsThatGetThrough;
        switch (choice)
        {
            case "load":
                Finger.TapOn("OtherKeep");
                Finger.TapOn("ConfirmGo");
                break;
            case "keep":
                Finger.TapOn("OwnKeep");
                Finger.TapOn("ConfirmGo");
                break;
            default:
                question.Close();
                break;
        }
        Headless.Run(5);
        // With the connection back, the game gets thirty seconds to finish or undo the broken flow
        // by itself before anything is checked.
        service.Left = int.MaxValue;
        Headless.Run(30);
        Upload();
        Check();

        // The same must be true after the next start.
        Loop.Quit();
        Start(null, folder.Path);
        Upload();
        Check();

        void Check()
        {
            Assert.True(PlayFabAuthentication.LoggedIn);
            string me = PlayFabAuthentication.PlayFabId!;
            // After a cut the player may end up in either account, so the test asks only that
            // account and save belong together: 62 with the first, 7 with the second.
            bool isThere = me == one;
            Assert.True(isThere || me == two, "The player is in neither of the two accounts.");
            Assert.Equal(isThere ? 62 : 7, PlayerDataController.maxRace.Value);
            // Where the player ends up is certain only if no request was lost. Then "load" moves
            // to the first account, "keep" hands the sign-in over to the second, and "cancel"
            // leaves both the player and the sign-in where they were.
            if (requestsThatGetThrough == int.MaxValue)
            {
                Assert.Equal(choice == "load", isThere);
                Assert.Equal(choice == "keep" ? two : one, Owner());
                Assert.Equal(choice != "cancel", SocialMedia.Logged || SocialMedia.IsLoggedToGoogle());
            }
            // Both saves are in the cloud, and each account still has a custom id that leads to it.
            Assert.Contains("62", service.Saved(one, "intPrefs"));
            Assert.Contains("7", service.Saved(two, "intPrefs"));
            Assert.Equal(two, OwnerOf(way));
            Assert.Equal(one, OwnerOf(first.GetString("PF_CustomID")));
            // PlayfabManager's custom id is the way back while a change of account is under way.
            // It must be empty at the end, or the next start would return to the account it names.
            Assert.Equal("", PlayfabManager.Instance.CustomId);
        }
    }

    [Fact]
    public void TheSignInOpensOnlyWhenThePlayerAsksForIt()
    {
        using var folder = new TempFolder();
        Start(null, folder.Path);
        Headless.Run(30);
        Assert.False(GUIController.instance.signInPopup!.isActive);
        // The default of 1 matters: only a stored 0 passes, not a missing entry.
        Assert.Equal(0, PlayerPrefsController.GetInt("CanAutoLogGPS", 1));

        GUIController.instance.ShowOptions();
        Headless.Run(1);
        Finger.TapOn("SignIn");
        Headless.Run(1);
        Finger.TapOn("Close");
        Headless.Run(1);
        Assert.False(GUIController.instance.signInPopup.isActive);
        Assert.False(PlayfabManager.Instance.ReloadingToAccount);
        Assert.DoesNotContain("profile", service.Asked);
    }

    [Fact]
    public void ALoginThatIsCutOffLeadsBackToTheOwnAccount()
    {
        using var folder = new TempFolder();
        Start(null, folder.Path);
        string me = PlayFabAuthentication.PlayFabId!;
        // Builds by hand the state of a game that stopped in the middle of changing accounts: the
        // way back is noted, and the current id leads to nobody known. Flushing puts both on disk
        // before the next Start opens the same folder.
        PlayfabManager.Instance.CustomId = PlayFabAuthentication.CustomId!;
        PlayFabAuthentication.CustomId = "the way to somebody else";
        Settings.FlushNow();
        Start(null, folder.Path);
        Assert.Equal(me, PlayFabAuthentication.PlayFabId);
        RunUntil(static () => GUIController.instance.failPopup.isActive, 10);
    }

    [Fact]
    public void OfAListOfLoginsTheFirstThatSucceedsCounts()
    {
        Start(new SettingsStore());
        string told = "";
        // told keeps only what the last callback wrote. It ends as "CustomID" because the three
        // logins before it fail and the list goes on to the next one. The second call has nothing
        // to fall back on, so its failure message arrives instead.
        PlayFabAuthentication.LoginWithCustomData(
            [new TwitchLoginData("t"), new FacebookLoginData(""), new SteamLoginData("s"), new CustomIDLoginData(PlayFabAuthentication.CustomId!)],
            kind => told = kind.ToString(), (kind, message) => told = message);
        Headless.Run(1);
        Assert.Equal("CustomID", told);
        PlayFabAuthentication.LoginWithCustomData([new SteamLoginData("s")], kind => told = kind.ToString(), (kind, message) => told = message);
        Headless.Run(1);
        Assert.Equal("Non custom data succeeded", told);
    }

    /// <summary>
    /// Gives the player to whom a social or games sign-in is linked, or an empty text if there is
    /// none. It takes the first match, which is enough while a test signs in with one identity.
    /// </summary>
    private string Owner() => service.Query(static work => work.First("SELECT player FROM credentials WHERE kind IN (3, 5) AND player IS NOT NULL"))?.Text("player") ?? "";

    /// <summary>
    /// The service stores the hash of a custom id and not the id itself. The lookup must therefore
    /// hash in the same form, as upper-case hex of the SHA-256 of the UTF-8 text, or it finds no
    /// row and returns an empty text.
    /// </summary>
    private string OwnerOf(string customId) => service.Query(work => work.First(
        "SELECT player FROM credentials WHERE kind = 1 AND subject = @hash",
        ("hash", System.Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(customId))))))?.Text("player") ?? "";

    /// <summary>
    /// Needs either a store or a folder; the folder wins if both are given. Settings must be in
    /// place before PlayerPrefsController.Init, and the service line and secret before the scene
    /// opens, because the game signs in while it loads.
    /// </summary>
    private void Start(SettingsStore? store, string? folder = null)
    {
        Headless.Start(typeof(GameController).Assembly, Clock.UtcNow.Year == 2026 ? Clock.UtcNow : null);
        Log.Echo = false;
        if (folder != null)
            DataFolder.Open(folder);
        else
            Settings.Store = store!;
        PlayerPrefsController.Init();
        PassTutorials();
        PlayerPrefsController.SaveAll();
        BackendClient.Line = service;
        BackendSecret.Value = TestService.Secret;
        GameScenes.Open(null);
        RunUntil(static () => Scenes.IsLoaded(SceneNames.Ingame) && GameManager.initDone, 15);
        Headless.Run(2);
    }

    /// <summary>Makes the game upload its save: at a pause it does that at once.</summary>
    private static void Upload()
    {
        Loop.SetPaused(true);
        Loop.SetPaused(false);
        Headless.Run(1);
    }

    /// <summary>Signs in through the options.</summary>
    private static void SignIn(string kind, string button)
    {
        // Only "games" uses the SignIn button, and any other kind goes through LinkFriends. The
        // name is the same on both computers, so the second sign-in meets the account that the
        // first one created.
        GUIController.instance.ShowOptions();
        Headless.Run(1);
        Finger.TapOn(kind == "games" ? "SignIn" : "LinkFriends");
        Headless.Run(1);
        GUIController.instance.signInPopup!.nameField.Text = "Mia";
        Finger.TapOn(button);
        Headless.Run(3);
    }
}
