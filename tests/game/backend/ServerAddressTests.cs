using System;
using System.IO;
using Engine;
using Engine.Tests;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>Which service the game calls, and how its requests get there.</summary>
public sealed class ServerAddressTests : GameTest
{
    private const string Variable = "PASSING_LANE_SERVER";
    private const string SecretVariable = "PASSING_LANE_SECRET";

    [Fact]
    public void AnAddressHoldsUntilAnotherOneIsGiven()
    {
        SettingsStore disk = Settings.Store;
        foreach ((string given, string? used) in new[]
        {
            ("", null),
            ("https://lane.example/game", "https://lane.example/game/"),
            ("", "https://lane.example/game/"),
            // Refused: without encryption, others could read the key to the player's account.
            ("http://lane.example", "https://lane.example/game/"),
            ("rubbish", "https://lane.example/game/"),
            ("http://localhost:5080", "http://localhost:5080/"),
            ("none", null),
            ("", null),
        })
        {
            Headless.Start(typeof(GameController).Assembly);
            Log.Echo = false;
            Settings.Store = disk;
            Environment.SetEnvironmentVariable(Variable, given);
            Assert.Equal(used, BackendAddress.Server?.AbsoluteUri);
        }
        Assert.Contains("https://", Log.TakeError());
    }

    /// <summary>An empty text is a start without the variable. After each start all settings files are damaged.</summary>
    [Fact]
    public void AServerAndItsSecretOutliveTheSettings()
    {
        using var folder = new TempFolder();
        foreach ((string given, string secret, string? used, string signsWith) in new[]
        {
            ("https://lane.example", "first", "https://lane.example/", "first"),
            ("", "", "https://lane.example/", "first"),
            // A secret is only used for the server that it was given for.
            ("https://other.example", "", "https://other.example/", ""),
            ("", "second", "https://other.example/", "second"),
            ("https://lane.example", "", "https://lane.example/", "first"),
            ("none", "", null, "its own"),
            ("", "", null, "its own"),
        })
        {
            Headless.Start(typeof(GameController).Assembly);
            string warnings = "";
            Log.Written += (level, line) => warnings += level == LogLevel.Warning ? line : "";
            DataFolder.Open(folder.Path);
            Environment.SetEnvironmentVariable(Variable, given);
            Environment.SetEnvironmentVariable(SecretVariable, secret);
            Assert.Equal(used, BackendAddress.Server?.AbsoluteUri);
            if (used != null)
                Assert.Equal(signsWith, BackendSecret.Value);
            Assert.Equal(signsWith.Length == 0, warnings.Contains(SecretVariable, StringComparison.Ordinal));
            Settings.FlushNow();
            foreach (string file in Directory.GetFiles(folder.Path, SettingsFile.Name + "*"))
                File.WriteAllText(file, "{");
        }
    }

    /// <summary>Each secret is given for one start. The next start is without one, and uses the secret that was kept.</summary>
    [Fact]
    public void ANewSecretReplacesTheKeptOneOnlyOnceTheServerHasAcceptedIt()
    {
        using var folder = new TempFolder();
        var server = new TestService(isEmbedded: false);
        Environment.SetEnvironmentVariable(Variable, "https://lane.example");
        foreach ((string given, bool isReached, string kept) in new[]
        {
            // No secret was kept yet, so this one is kept although it is wrong.
            ("mistyped", true, "mistyped"),
            (TestService.Secret, false, "mistyped"),
            (TestService.Secret, true, TestService.Secret),
            ("mistyped", true, TestService.Secret),
            ("mistyped", false, TestService.Secret),
        })
        {
            Start(given);
            server.Left = isReached ? int.MaxValue : 0;
            BackendClient.Line = server;
            PlayfabManager.Instance.LogIn();
            Headless.Run(1.0);
            Assert.Equal(isReached && given == TestService.Secret, PlayFabAuthentication.LoggedIn);
            Start("");
            Assert.Equal(kept, BackendSecret.Value);
        }

        void Start(string secret)
        {
            // The last game may still be writing into the folder, which is deleted at the end.
            Settings.FlushNow();
            Headless.Start(typeof(GameController).Assembly);
            Log.Echo = false;
            DataFolder.Open(folder.Path);
            Environment.SetEnvironmentVariable(SecretVariable, secret);
        }
    }

    [Fact]
    public void ARequestGoesOverTheWebAndItsAnswerComesInALaterFrame()
    {
        var web = new FakeWeb();
        web.Pages["https://lane.example/v1/time"] = """{"data":"2026-03-02T12:00:00Z"}""";
        web.Pages["https://lane.example/v1/rename"] = """{"error":{"code":1009,"name":"NameNotAvailable","message":"taken"}}""";
        web.Pages["https://lane.example/v1/soup"] = "<html>";
        BackendClient.Line = new WebLine(new Uri("https://lane.example/"));
        string told = "";
        foreach (string request in new[] { "time", "rename", "soup", "nowhere" })
            BackendClient.Send(request, null, answer => told += $" {answer}", error => told += $" {error.Code}");
        Assert.Equal("", told);
        Headless.Frames(1);
        Assert.Equal(" 2026-03-02T12:00:00Z 1009 -1 -1", told);
    }
}
