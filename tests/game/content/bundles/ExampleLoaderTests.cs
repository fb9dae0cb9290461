/*
 * Runs the example loader scene against a loopback server and checks what the player sees in each
 * outcome. Two bundles with the tag "initial" are served from one archive, so a test can let one
 * succeed and the other fail. Network and carrier are answered by delegates that must be set
 * before the scene is loaded. The State property joins the label and the visible buttons into one
 * string, for which the tests wait.
 */
using System;
using System.IO;
using Engine;
using Engine.Tests;
using Quorvi.AssetBundles;
using Quorvi.AssetBundles.Example;
using Xunit;

namespace Game.Tests;

public sealed class ExampleLoaderTests : GameTest, IDisposable
{
    private readonly TempFolder folder = new();
    private readonly LoopbackServer server;

    public ExampleLoaderTests()
    {
        server = new LoopbackServer();
        DataFolder.Open(folder.Path);
        MainLoader.Register();
        NetworkState.Ask = static () => true;
        ConnectionState.AskCarrier = static () => false;
        byte[] archive = File.ReadAllBytes(Path.Combine(Assets.Folder, "AssetBundles/LocalBundles/altfonts.zip"));
        server.Pages["/a"] = server.Pages["/b"] = _ => new LoopbackServer.Answer(archive);
        // The bundles are not marked as local, so they have to come from the server although their
        // archive is one of the game's own.
        AssetBundleManager.SaveNewConfig($$"""{"mainUrl":"http://{{server.Host}}","bundleInfos":{"a":{"tags":["initial"]},"b":{"tags":["initial"]} } }""");
    }

    private static MainLoader Loader => World.One<MainLoader>()!;

    /// <summary>
    /// A hidden button adds nothing, so comparing the whole string also proves that no wrong button
    /// is shown.
    /// </summary>
    private static string State => $"{Loader.waitLabel.Text}{(Loader.downloadButton.Active ? " [download]" : "")}{(Loader.download3GButton.Active ? " [3G]" : "")}";

    public void Dispose()
    {
        server.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData("well", "Everything ok!")]
    [InlineData("offline", "Connection error, no internet? [download]")]
    [InlineData("mobile", "Needs download via 3G [3G]")]
    [InlineData("b is missing", "Connection error, no internet? [download]")]
    [InlineData("b stalls", "Connection error, no internet? [download]")]
    public void EveryFailureShowsItsMessageAndButton(string how, string state)
    {
        NetworkState.Ask = () => how != "offline";
        ConnectionState.AskCarrier = () => how == "mobile";
        // Bundle "a" still loads in this case and the next one, so a single failing bundle must be
        // enough for the error.
        if (how == "b is missing")
            server.Pages.TryRemove("/b", out _);
        // The answer stops after two bytes and is not continued, so only the loader's own patience
        // can end it.
        if (how == "b stalls")
            server.Pages["/b"] = static _ => new LoopbackServer.Answer("never sent") { StallsAt = [2] };
        Scenes.Load(MainLoader.SceneName);
        Headless.Frames(2);
        if (how == "b stalls")
        {
            // Once "a" is stored only "b" is open. Ten seconds without progress must make the
            // loader cancel it, which the history shows as "Cancelled".
            server.Run(static () => AssetBundleManager.IsCached("a"));
            Headless.Run(10.0);
            Assert.Contains("b ERROR: Cancelled", AssetBundleManager.GetHistoryString(), StringComparison.Ordinal);
        }
        server.Run(() => State == state);
    }

    [Fact]
    public void OnAMobileNetworkThePlayerIsAskedBeforeEveryDownload()
    {
        ConnectionState.AskCarrier = static () => true;
        Scenes.Load(MainLoader.SceneName);
        Headless.Frames(2);
        server.Run(static () => State == "Needs download via 3G [3G]");
        Loader.Download3GButtonAction();
        server.Run(static () => State == "Everything ok!");
        // With the cache empty everything has to be downloaded again. The earlier consent does not
        // count for this: the button leads back to the question at once.
        Loader.ClearCachedBundlesAction();
        Loader.DownloadButtonAction();
        Assert.EndsWith("[3G]", State);
    }
}
