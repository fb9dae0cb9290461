/*
 * Runs the game against a TestService in place of the cloud, and compares the text saved under one
 * key on both sides. Computer.SwitchOn starts a game and SwitchOff ends it, while
 * NoLoginLosesASave builds its second start by hand, to plant different saves before the login.
 * Simulated waits of more than a minute give uploads time to happen. The service can lose or hold
 * back chosen requests, which shows what the game does while it doesn't know the cloud's state.
 */
using System.IO;
using System.Linq;
using Engine;
using Engine.Tests;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>A player's saves on the computer and in the cloud: whatever happens, none is lost.</summary>
public class SavesInTheCloudTests : GameTest
{
    private const string Key = "intPrefs";

    private readonly TestService service = new();

    private static string Here => Settings.GetString("PF_" + Key);

    private static string Id => PlayFabAuthentication.PlayFabId!;

    [Fact]
    public void ANewPlayerHasAnAccountAtOnceAndACopyInTheCloudAMinuteLater()
    {
        var computer = new Computer(service);
        computer.SwitchOn();
        Assert.True(PlayFabAuthentication.LoggedIn);
        Assert.InRange(Settings.GetString("PF_CustomID").Length, 27, 37);
        PlayerPrefsController.SetInt("MaxRace", 7);
        // After 30 seconds nothing may have been sent, after 70 the upload must be there. Five
        // more minutes without a change must bring no further upload.
        Headless.Run(30.0);
        Assert.Null(service.Saved(Id, Key));
        Headless.Run(40.0);
        Assert.Equal(Here, service.Saved(Id, Key));
        int uploads = Uploads();
        Headless.Run(300.0);
        Assert.Equal(uploads, Uploads());

        // At its end the game uploads at once, without waiting for the minute.
        string id = Id;
        PlayerPrefsController.SetInt("MaxRace", 8);
        computer.SwitchOff();
        Assert.Contains("8", service.Saved(id, Key));
        computer.SwitchOn();
        Assert.Equal(id, Id);
    }

    /// <summary>
    /// The account is the one that PF_LastUser names: the player's own, another or none. The copy
    /// is what the cloud holds, and whether this device or another wrote it. The fetch is answered
    /// normally, lost or held back.
    /// </summary>
    [Theory]
    [InlineData("same", "empty", "")]
    [InlineData("same", "empty", "lost")]
    [InlineData("same", "empty", "slow")]
    [InlineData("same", "mine", "")]
    [InlineData("same", "mine", "lost")]
    [InlineData("same", "mine", "slow")]
    [InlineData("same", "others", "")]
    [InlineData("same", "others", "lost")]
    [InlineData("same", "others", "slow")]
    [InlineData("other", "empty", "")]
    [InlineData("other", "empty", "lost")]
    [InlineData("other", "empty", "slow")]
    [InlineData("other", "mine", "")]
    [InlineData("other", "mine", "lost")]
    [InlineData("other", "mine", "slow")]
    [InlineData("other", "others", "")]
    [InlineData("other", "others", "lost")]
    [InlineData("other", "others", "slow")]
    [InlineData("new", "empty", "")]
    [InlineData("new", "empty", "lost")]
    [InlineData("new", "empty", "slow")]
    public void NoLoginLosesASave(string account, string copy, string fetch)
    {
        using var folder = new TempFolder();
        new Computer(service).SwitchOn();
        DataFolder.Open(folder.Path);
        // Both starts open the same folder, so the second one finds this id in the flushed
        // settings and logs in to the same account.
        Settings.SetString("PF_CustomID", "the-account-of-this-test-and-no-other");
        PlayfabManager.Instance.LogIn();
        Headless.Run(1.0);
        string player = Id;
        string device = copy == "others" ? "another device" : DeviceId.Value;
        if (copy != "empty")
        {
            // Plants the cloud's copy directly in the tables. With "mine" the player's row names
            // this device, so the copy counts as an older state of this computer.
            service.Query(async work =>
            {
                await work.Do("INSERT INTO saves (player, name, value) VALUES (@p, @n, '{\"CloudOnly\":1}')", ("p", player), ("n", Key));
                return await work.Do("UPDATE players SET device = @d, model = 'Workshop PC' WHERE id = @p", ("d", device), ("p", player));
            });
        }

        Settings.FlushNow();

        // At the next start, this computer's save has changes that aren't in the cloud.
        Headless.Start(typeof(GameController).Assembly, Clock.UtcNow.AddHours(1));
        Log.Echo = false;
        DataFolder.Open(folder.Path);
        BackendClient.Line = service;
        BackendSecret.Value = TestService.Secret;
        // The changed save is planted before PlayerPrefsController.Init and the login, so that
        // they find it as this computer's own.
        Settings.SetString("PF_" + Key, "{\"HereOnly\":1}");
        Settings.SetString("PF_Keys", $"[\"{Key}\"]");
        Settings.SetString("PF_LastUser", account == "same" ? player : account == "other" ? "somebody else" : "");
        if (fetch == "lost")
            service.Lost.Add("GetAllPlayerPrefs");
        if (fetch == "slow")
            service.Slow.Add("GetAllPlayerPrefs");
        PlayerPrefsController.Init();
        PlayfabManager.Instance.LogIn();
        Headless.Run(30.0);
        PlayerPrefsController.SetInt("Later", 1);
        PlayerPrefsController.SaveAll();
        if (fetch.Length > 0)
        {
            // The game doesn't know yet what the cloud holds, so it uploads nothing, not even at a pause.
            Loop.SetPaused(true);
            Loop.SetPaused(false);
            Headless.Run(70.0);
            Assert.Equal(copy == "empty" ? null : "{\"CloudOnly\":1}", service.Saved(player, Key));
            Assert.Contains("HereOnly", Here);
            service.Lost.Clear();
            service.Release();
        }
        Headless.Run(120.0);

        string? cloud = service.Saved(player, Key);
        // A save that gives way to the cloud's is kept in such a file. If there is none, this is
        // an empty text.
        string kept = string.Concat(Directory.GetFiles(folder.Path, "replaced-*.json").Select(File.ReadAllText));
        Assert.Contains("HereOnly", Here + kept);
        // The cloud's content must survive if another device wrote it or another account played
        // here. A copy from this device under the same account may be overwritten by the save
        // here.
        if (copy == "others" || account == "other")
            Assert.True(copy == "empty" || (cloud + Here).Contains("CloudOnly", System.StringComparison.Ordinal));
        // With "other" and "mine", the cloud's save moves here and the old one goes to a file.
        // With "same" and "others", nothing is replaced, and the two sides may differ until the
        // player chooses.
        bool isTaken = account == "other" && copy != "empty";
        Assert.Equal(isTaken, kept.Length > 0);
        Assert.Equal(isTaken, Here.Contains("CloudOnly", System.StringComparison.Ordinal));
        // Unless the player has to choose, this computer and the cloud have the same save in the end.
        if (copy != "others" || isTaken)
            Assert.Equal(Here, cloud);
    }

    [Fact]
    public void ChangesAreSentInSmallBatchesAndTheLatestValueCounts()
    {
        new Computer(service).SwitchOn();
        Headless.Run(70.0);
        // The first Send takes ten entries, key0 to key9, and key10 has to wait for the next one.
        for (int i = 0; i < 12; i++)
            PlayerPrefsManager.Set("key" + i, "1", saveKey: false);
        PlayerPrefsManager.Set("gone", "1", saveKey: true);
        PlayerPrefsManager.Delete("gone");
        PlayerPrefsManager.Send(null);
        Headless.Frames(2);
        Assert.Equal(("1", null), (service.Saved(Id, "key9"), service.Saved(Id, "key10")));
        service.Slow.Add("UpdateUserData");
        PlayerPrefsManager.Send(null);
        // This changes key11 while the request with its old value is unanswered. The late answer
        // must not mark the new value as sent, or the cloud would keep 1.
        PlayerPrefsManager.Set("key11", "2", saveKey: false);
        service.Release();
        Headless.Run(70.0);
        Assert.Equal(("1", "2"), (service.Saved(Id, "key10"), service.Saved(Id, "key11")));
        Assert.False(PlayerPrefsManager.PrefsToSend);
    }

    [Fact]
    public void AServiceThatWasSetUpAnewGetsTheSaveAgain()
    {
        new Computer(service).SwitchOn();
        PlayerPrefsController.SetInt("MaxRace", 7);
        Headless.Run(70.0);
        string old = Id;
        // The game has to get a new id from the service and send its save again. The value on this
        // computer must stay.
        service.SetUpAnew();
        PlayerPrefsController.SetInt("MaxRace", 8);
        Headless.Run(200.0);
        Assert.NotEqual(old, Id);
        Assert.Equal(8, PlayerPrefsController.GetInt("MaxRace", 0));
        Assert.Equal(Here, service.Saved(Id, Key));
    }

    [Fact]
    public void TwoEqualStatesNeedNoQuestion()
    {
        new Computer(service).SwitchOn();
        PlayerPrefsController.SetInt("MaxRace", 7);
        Headless.Run(70.0);
        // The player's row now names another device, as in the "others" cases above. Because the
        // contents are equal, the login must settle without asking the player.
        service.Query(static async work =>
        {
            await work.Do("DELETE FROM saves WHERE name = 'Mark'");
            return await work.Do("UPDATE players SET device = 'another device'");
        });
        PlayfabManager.Instance.LogIn();
        Headless.Run(1.0);
        Assert.True(PlayerPrefsManager.IsSettled);
    }

    /// <summary>The file was changed by hand, so its checksum is wrong. The file also holds the key to another player's account.</summary>
    [Fact]
    public void RestoringASettingsFileTakesTheWholeSavedGameAndNothingElse()
    {
        using var folder = new TempFolder();
        Headless.Start(typeof(GameController).Assembly);
        DataFolder.Open(folder.Path);
        PlayFabAuthentication.CustomId = "the way to his account";
        PlayerPrefsController.SetInt("MaxRace", 62);
        PlayerPrefsController.SaveAll();
        Settings.FlushNow();
        string sent = File.ReadAllText(folder[SettingsFile.Name]).Replace("62", "63", System.StringComparison.Ordinal);

        var computer = new Computer(service);
        computer.SwitchOn();
        PlayerPrefsController.SetInt("MaxRace", 7);
        computer.SwitchOff();
        computer.SwitchOn(logsIn: false);
        string way = PlayFabAuthentication.CustomId;
        // Cuts the text after 0, 20, 40 characters and so on, short of its full length: 100
        // characters give cuts from 0 to 80. The last text is closed JSON with half a surrogate
        // pair as its key. A failed restore must leave MaxRace at 7.
        foreach (string broken in Enumerable.Range(0, sent.Length / 20).Select(pieces => sent[..(20 * pieces)]).Append("{\"\\ud800\":\"\"}"))
        {
            Restore(broken);
            Assert.Contains("can't be restored", Log.TakeError());
            Assert.Equal(7, PlayerPrefsController.GetInt("MaxRace", 0));
        }
        // Some editors write a byte order mark before the text.
        Restore("\ufeff" + sent);
        Assert.Equal((63, way), (PlayerPrefsController.GetInt("MaxRace", 0), PlayFabAuthentication.CustomId));
        PlayfabManager.Instance.LogIn();
        Headless.Run(100.0);
        Assert.Contains("63", service.Saved(Id, Key));

        void Restore(string content)
        {
            File.WriteAllText(folder["sent.json"], content);
            PlayerPrefsManager.Restore(folder["sent.json"]);
        }
    }

    private int Uploads() => service.Asked.Count(static name => name == "UpdateUserData");
}
