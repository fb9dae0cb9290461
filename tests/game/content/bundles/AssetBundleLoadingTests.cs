/*
 * Tests how bundles are downloaded, cached, cancelled, unloaded and read from the game's own
 * folder. The constructor packs a real archive, puts it on a loopback server and gives the manager
 * a configuration that points there. A test then changes the answer with Serve or the version with
 * Know, starts a load and lets frames pass until the state it waits for is reached. The events of
 * the manager are collected in one list, so that their order can be checked along with the
 * server's log and the files on disk.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Engine;
using Engine.Tests;
using Quorvi.AssetBundles;
using Xunit;

namespace Game.Tests;

public sealed class AssetBundleLoadingTests : GameTest, IDisposable
{
    private readonly TempFolder folder = new();
    private readonly LoopbackServer server;
    /// <summary>
    /// Random bytes hardly shrink when packed, so the archive stays near 200,000 bytes, and the
    /// cuts and stalls at 60,000, 100,000 and 120,000 fall inside it.
    /// </summary>
    private readonly byte[] archive;
    /// <summary>
    /// Events and callbacks write to the same list, which shows their order among each other.
    /// </summary>
    private readonly List<string> told = [];

    public AssetBundleLoadingTests()
    {
        // The server must exist before Know, which writes its host into the configuration, and the
        // archive must be packed before it can be served.
        server = new LoopbackServer();
        DataFolder.Open(folder.Path);
        archive = Pack(new byte[200_000]);
        Serve(new LoopbackServer.Answer(archive));
        Know(version: 1);
        AssetBundleManager.BundleDownloadRequestedEvent += info => told.Add("load " + info.id);
        AssetBundleManager.BundleUnloadedEvent += id => told.Add("unload " + id);
        AssetBundleManager.CacheClearedEvent += () => told.Add("clear");
        AssetBundleManager.DownloadHangedEvent += id => told.Add("hang " + id);
    }

    /// <summary>
    /// Asks the manager anew at each use, so a test sees the present record also after Know has
    /// saved another configuration.
    /// </summary>
    private static AssetBundleInfo Signs => AssetBundleManager.GetBundleInfo("signs")!;

    public void Dispose()
    {
        server.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void ABundleIsDownloadedOnceForEachVersion()
    {
        Load();
        Assert.Equal(200_000, AssetBundleManager.GetAssetBundle("signs")!.Bytes("content")!.Length);
        Assert.True(AssetBundleManager.IsCached("signs"));
        // For a bundle that is in memory already there is no routine to wait for, and the callback
        // is not called: "never" is missing from the events compared below.
        Assert.Null(AssetBundleManager.LoadAssetBundle("signs", () => told.Add("never")));
        AssetBundleManager.Unload("signs", allObjects: false);
        Load();
        // The second load came after an unload and still made no request, so it was served from
        // the file on disk.
        Assert.Single(server.Log);

        // A new version makes the cached file count as missing, even while the older bundle is
        // still in memory. It must be unloaded before the new one can be loaded.
        Know(version: 2);
        Assert.False(AssetBundleManager.IsCached("signs"));
        AssetBundleManager.Unload("signs", allObjects: false);
        Load();
        Assert.Equal(2, server.Log.Count);
        // The file of version 1 must be gone once version 2 is stored, or the folder would grow
        // with each version.
        Assert.Single(Directory.GetFiles(folder["bundles"]));

        AssetBundleManager.ClearCache();
        // The last "unload signs" comes from ClearCache, which unloads the bundle before it tells
        // that the cache is clear.
        Assert.Equal("load signs, unload signs, load signs, unload signs, load signs, unload signs, clear", string.Join(", ", told));
        Assert.Equal((false, 0f), (AssetBundleManager.IsCached("signs"), Signs.DownloadProgress));
    }

    /// <summary>Each of these must end in an error and leave the older version as it was.</summary>
    [Theory]
    [InlineData("missing", "404")]
    [InlineData("cut off", "")]
    [InlineData("no archive", "")]
    [InlineData("half an archive", "")]
    [InlineData("cancelled", "Cancelled")]
    public void AFailedDownloadLeavesWhatWasThere(string trouble, string error)
    {
        // Version 1 is stored first, so that there is a file that the failing download of version
        // 2 could damage.
        Load();
        AssetBundleManager.Unload("signs", allObjects: false);
        string kept = Assert.Single(Directory.GetFiles(folder["bundles"]));
        Know(version: 2);
        // "half an archive" is a whole answer with damaged content, so the error must be found on
        // opening the archive and not in the transfer. "no archive" is the same with a page of
        // HTML.
        Serve(trouble switch
        {
            "missing" => new LoopbackServer.Answer("no", 404),
            "cut off" => new LoopbackServer.Answer(archive) { CutAt = 100_000 },
            "no archive" => new LoopbackServer.Answer("<html>"),
            "half an archive" => new LoopbackServer.Answer(archive[..100_000]),
            _ => new LoopbackServer.Answer(archive) { StallsAt = [100_000] },
        });
        AssetBundleManager.LoadAssetBundle("signs");
        if (trouble == "cancelled")
        {
            // Cancelling waits until some bytes have arrived, so that it hits a running transfer
            // and not one that is yet to start.
            LoopbackServer.Await(static () => Signs.KBDownloaded > 0f);
            AssetBundleManager.CancelDownload("signs");
        }
        server.Run(() => !Signs.isBeingDownloaded);
        Assert.Null(AssetBundleManager.GetAssetBundle("signs"));
        // The history keeps the good first load and adds the failure below it. Where the expected
        // error is empty, any message passes.
        Assert.Contains("signs OK,\n\tsigns ERROR: " + error, AssetBundleManager.GetHistoryString(), StringComparison.Ordinal);
        // Comparing the whole list also shows that no half-written file is left beside the old
        // one.
        Assert.Equal([kept], Directory.GetFiles(folder["bundles"]));

        // A failure must not block the bundle: the same version loads as soon as the server
        // answers properly.
        Serve(new LoopbackServer.Answer(archive));
        Load();
        Assert.NotNull(AssetBundleManager.GetAssetBundle("signs"));
    }

    [Fact]
    public void ASecondLoadJoinsTheFirstAndCancellingEndsBoth()
    {
        Serve(new LoopbackServer.Answer(archive) { StallsAt = [100_000] });
        AssetBundleManager.LoadAssetBundle("signs", () => told.Add("first"));
        Routine? second = AssetBundleManager.LoadAssetBundle("signs", () => told.Add("second"));
        // The second call gets the routine of the first one, so there is one download for both.
        Assert.Equal(second, Signs.loadCoroutine);
        LoopbackServer.Await(static () => Signs.KBDownloaded > 0f);
        AssetBundleManager.CancelDownload("signs");
        // The rest of the answer is released after the cancelling, and a few frames pass in which
        // a forgotten callback could still run. The list must hold only the one request.
        server.GoOn();
        Headless.Frames(5);
        Assert.Equal(["load signs"], told);
        Assert.Null(AssetBundleManager.GetAssetBundle("signs"));

        Serve(new LoopbackServer.Answer(archive));
        AssetBundleManager.LoadAssetBundle("signs", () => told.Add("first"));
        AssetBundleManager.LoadAssetBundle("signs", () => told.Add("second"));
        // Four entries are the old request, the new request and the two callbacks. Two loads again
        // make one request event, and the callbacks run in the order of the calls.
        server.Run(() => told.Count == 4);
        Assert.Equal(["load signs", "load signs", "first", "second"], told);
        Assert.NotNull(AssetBundleManager.GetAssetBundle("signs"));
    }

    [Fact]
    public void EachStallIsReportedOnce()
    {
        Serve(new LoopbackServer.Answer(archive) { StallsAt = [60_000, 120_000] });
        AssetBundleManager.LoadAssetBundle("signs");
        // Progress is a fraction, so it is turned back into bytes. The limit is one below 60,000
        // to leave room for rounding.
        LoopbackServer.Await(() => Signs.DownloadProgress * archive.Length > 59_999f);
        // A stall is reported after five seconds without progress. Each frame counts as 0.02 s, so five seconds are 250 frames.
        Headless.Frames(245);
        // 245 frames are 4.9 seconds, just short of a report. The 500 frames after this add ten
        // seconds, enough for a second report if the same stall were told twice.
        Assert.Equal(["load signs"], told);
        Headless.Frames(500);
        Assert.Equal(["load signs", "hang signs"], told);
        server.GoOn();
        // New bytes end the first stall, so standing still at 120,000 is a new one and gets its
        // own report.
        LoopbackServer.Await(() => Signs.DownloadProgress * archive.Length > 119_999f);
        Headless.Frames(500);
        Assert.Equal(["load signs", "hang signs", "hang signs"], told);
        server.GoOn();
        server.Run(() => Signs.assetBundle != null);
    }

    [Theory]
    [InlineData("altfonts", "altfonts OK")]
    [InlineData("absent", "absent ERROR: No local bundle")]
    [InlineData("../../config", "../../config ERROR: No local bundle")]
    public void ALocalBundleComesWithTheGame(string id, string history)
    {
        // The blanks between the last braces are needed: in a string with two dollar signs, two
        // closing braces in a row belong to an insertion.
        AssetBundleManager.SaveNewConfig($$"""{"bundleInfos":{"{{id}}":{"version":1,"isLocal":true} } }""");
        // A local bundle is loaded within the call, so the history can be read without a frame in
        // between. An id that leads out of the folder must end like an absent one.
        AssetBundleManager.LoadAssetBundle(id);
        Assert.Equal($"[\n\t{history}\n]", AssetBundleManager.GetHistoryString());
        Assert.Equal(history.EndsWith("OK", StringComparison.Ordinal), AssetBundleManager.GetAssetBundle(id) != null);
    }

    [Fact]
    public void ABundleWaitsForThoseThatItNeeds()
    {
        // The need is set on the live record. The bundle itself loads at once, but it is withheld
        // until "altfonts" is loaded too, unless the caller ignores dependencies. No second load
        // of it is needed then.
        AssetBundleManager.GetBundleInfo("somebundle1")!.deps = ["altfonts"];
        AssetBundleManager.LoadAssetBundle("somebundle1");
        Assert.Null(AssetBundleManager.GetAssetBundle("somebundle1"));
        Assert.NotNull(AssetBundleManager.GetAssetBundle("somebundle1", ignoreDependencies: true));
        AssetBundleManager.LoadAssetBundle("altfonts");
        Assert.NotNull(AssetBundleManager.GetAssetBundle("somebundle1"));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void UnloadingWithAllObjectsTakesWhatWasMadeFromABundle(bool allObjects, int left)
    {
        AssetBundleManager.LoadAssetBundle("somebundle1");
        ObjectTemplate.Load(AssetBundleManager.GetAssetBundle("somebundle1")!, "cube")!.Create();
        AssetBundleManager.Unload("somebundle1", allObjects);
        // The cube has one renderer. It outlives a plain unload and goes with its bundle when all
        // objects are to be taken.
        Assert.Equal(left, World.All<MeshRenderer>().Count);
    }

    /// <summary>
    /// Fills the given array, writes it as the file "content" in a folder named after the bundle,
    /// and packs that. The folder's name becomes the archive's name and "content" the name to ask
    /// the bundle for. The fixed seed gives the same bytes in each run.
    /// </summary>
    private byte[] Pack(byte[] content)
    {
        new Random(5).NextBytes(content);
        Directory.CreateDirectory(folder["from/signs"]);
        Directory.CreateDirectory(folder["to"]);
        File.WriteAllBytes(folder["from/signs/content"], content);
        BundlePacker.Pack(folder["from"], folder["to"]);
        return File.ReadAllBytes(folder["to/signs.zip"]);
    }

    /// <summary>
    /// Replaces the answer for requests from now on, so it must be called before the load that is
    /// to get it.
    /// </summary>
    private void Serve(LoopbackServer.Answer answer) => server.Pages["/signs"] = _ => answer;

    private void Know(int version) => AssetBundleManager.SaveNewConfig(
        $$"""{"mainUrl":"http://{{server.Host}}","bundleInfos":{"signs":{"version":{{version}},"sizeInKB":200} } }""");

    /// <summary>
    /// Waits for the callback, which does not come for a bundle that is already in memory. Unload
    /// the bundle before calling this again.
    /// </summary>
    private void Load()
    {
        bool done = false;
        AssetBundleManager.LoadAssetBundle("signs", () => done = true);
        server.Run(() => done);
    }
}
