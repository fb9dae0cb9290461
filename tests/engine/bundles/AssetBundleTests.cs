/*
 * Checks that AssetBundle refuses archives with paths that lead out of them, and that BundlePacker
 * gives the same hash for the same content. The first test builds its archive in memory; the
 * second packs a temporary folder and reads the bundle and its manifest back.
 */
using System.IO;
using System.IO.Compression;
using Xunit;

namespace Engine.Tests;

public sealed class AssetBundleTests
{
    [Theory]
    [InlineData("sub/cube.json", true)]
    [InlineData("../cube.json", false)]
    [InlineData("sub/../../cube.json", false)]
    [InlineData("/etc/cube.json", false)]
    [InlineData("C:\\cube.json", false)]
    [InlineData("..\\cube.json", false)]
    public void AnArchiveThatNamesPathsOutsideItselfIsRefused(string name, bool good)
    {
        var bytes = new MemoryStream();
        // The archive writes its directory of entries when it is disposed, so this block must end
        // before the bytes are read.
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            using var text = new StreamWriter(archive.CreateEntry(name).Open());
            text.Write("cube");
        }
        if (good)
            Assert.Equal("cube", AssetBundle.Load(bytes.ToArray()).Text("SUB/cube"));
        else
            Assert.Throws<InvalidDataException>(() => AssetBundle.Load(bytes.ToArray()));
    }

    [Fact]
    public void FoldersArePackedAndListedTheSameWayEveryTime()
    {
        using var folder = new TempFolder();
        Directory.CreateDirectory(folder["from/signs/small"]);
        Directory.CreateDirectory(folder["to"]);
        File.WriteAllText(folder["from/signs/small/stop.txt"], "STOP");
        string Pack()
        {
            // The one bundle counted is "signs", named after the folder below "from"; the manifest
            // is not counted.
            Assert.Equal(1, BundlePacker.Pack(folder["from"], folder["to"]));
            Assert.Equal("STOP", AssetBundle.Load(File.ReadAllBytes(folder["to/signs.zip"])).Text("small/stop.txt"));
            BundleManifest manifest = BundleManifest.Read(AssetBundle.Load(File.ReadAllBytes(folder["to/manifest.zip"])).Text(BundleManifest.Asset)!);
            Assert.Equal(["signs"], manifest.Names);
            return BundleManifest.TextOf(manifest.HashOf("signs"));
        }
        string hash = Pack();
        Assert.Equal(32, hash.Length);
        Assert.Equal(hash, Pack());
        File.WriteAllText(folder["from/signs/small/go.txt"], "GO");
        Assert.NotEqual(hash, Pack());
    }
}
