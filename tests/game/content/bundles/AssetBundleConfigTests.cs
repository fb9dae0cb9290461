/*
 * Checks how bundle configurations are merged, written and read, and how the bundle manager copes
 * with damaged ones. The tests of merging and writing build their configurations in memory with
 * the Config helper and ask them directly. The others go through the static AssetBundleManager,
 * which keeps its configuration in the setting "AssetBundleConfig", so they change or compare that
 * setting as well.
 */
using Engine;
using Quorvi.AssetBundles;
using Xunit;

namespace Game.Tests;

public sealed class AssetBundleConfigTests : GameTest
{
    [Theory]
    [InlineData(2, "old 3")]
    [InlineData(3, "new 3")]
    [InlineData(4, "new 4")]
    public void AKnownBundleTakesANewAddressAndVersionUnlessTheVersionIsOlder(int version, string expected)
    {
        // The known record has version 3. An incoming 2 is ignored, while 3 replaces the address
        // although the version is equal, and 4 replaces both. The tags stay those of the known
        // record in each case, so "other" must not appear as a key.
        AssetBundleConfig config = Config(new AssetBundleInfo("old", 3) { id = "a", tags = ["kept"] });
        config.MergeWith(Config(new AssetBundleInfo("new", version) { id = "a", tags = ["other"] }));
        Assert.Equal(expected, $"{config.GetUrl("a")} {config["a"].version}");
        Assert.Equal(["kept"], config.bundlesByTag.Keys);
    }

    [Fact]
    public void NewBundlesComeWithTheirTagsAndUseTheNewestMainAddress()
    {
        AssetBundleConfig config = Config(new AssetBundleInfo { id = "a", tags = ["", null, "t", "t"] });
        config.mainUrl = "https://old.test";
        AssetBundleConfig newer = Config(new AssetBundleInfo { id = "b", tags = ["t"] }, new AssetBundleInfo { id = "c", tags = null });
        config.MergeWith(newer);
        // A tag that is written twice in one record lists its bundle twice, hence "a" two times.
        // The null tags of "c" must not stop the merge.
        Assert.Equal(["a", "a", "b"], config.bundlesByTag["t"]);
        Assert.Equal("/b", config.GetUrl("b"));
    }

    /// <summary>The state of a running download must not get into the document, but the order of the bundles must be kept.</summary>
    [Fact]
    public void ADocumentHoldsTheRecordsAndNothingElse()
    {
        AssetBundleConfig config = Config(
            new AssetBundleInfo("u", 2) { id = "z", crc = uint.MaxValue, isBeingDownloaded = true, downloadProgress = 0.5f },
            new AssetBundleInfo { id = "a", deps = ["z"] });
        config.RefreshTags();
        string json = config.ToJson();
        // Blanks and line ends are taken out first, so the layout of the document does not matter.
        // "z" before "a" shows that the bundles keep the order in which they were added and are
        // not sorted.
        Assert.Equal(
            """{"mainUrl":"","bundleInfos":{"z":{"id":"z","version":2,"url":"u","sizeInKB":0,"crc":4294967295,"tags":[],"deps":null,"isLocal":false},"a":{"id":"a","version":0,"url":"","sizeInKB":0,"crc":0,"tags":[],"deps":["z"],"isLocal":false}}}""",
            string.Concat(json.Split(' ', '\n', '\r')));
        Assert.Equal(json, AssetBundleConfig.FromJson(json).ToJson());
    }

    [Theory]
    [InlineData("no JSON")]
    [InlineData("null")]
    [InlineData("""{"bundleInfos":{"altfonts":{"version":9},"b":null}}""")]
    public void ADamagedConfigurationChangesNothing(string json)
    {
        string saved = Settings.GetString("AssetBundleConfig");
        Assert.Equal(1, AssetBundleManager.GetBundleInfo("altfonts")!.version);
        // The left argument is read before the assignment in the right one, so this compares the
        // old setting with the new one and then keeps the new one. The call above made the manager
        // write its configuration, and only from here on must the setting stay the same.
        Assert.NotEqual(saved, saved = Settings.GetString("AssetBundleConfig"));
        AssetBundleManager.SaveNewConfig(json);
        Assert.Equal(1, AssetBundleManager.GetBundleInfo("altfonts")!.version);
        Assert.Equal(saved, Settings.GetString("AssetBundleConfig"));
    }

    [Fact]
    public void ADamagedSavedConfigurationTakesNoTagsAway()
    {
        // This must come before the first question to the manager, which is when the setting is
        // read.
        Settings.SetString("AssetBundleConfig", "no JSON");
        Assert.True(AssetBundleManager.HasBundleTag("initial"));
    }

    [Theory]
    [InlineData(false, "c b")]
    [InlineData(true, "a b c")]
    public void BundlesAreListedAfterThoseThatTheyNeed(bool recursive, string expected)
    {
        // "a" needs itself, which must not lead to an endless loop.
        AssetBundleManager.SaveNewConfig(
            """{"bundleInfos":{"c":{"deps":["b"]},"b":{"deps":["a"]},"a":{"deps":["a"]}}}""");
        // Without recursion the result is the bundle itself and then its direct needs, "c b". With
        // recursion each bundle follows those that it needs: c leads to b, b to a, and a comes out
        // first.
        Assert.Equal(expected, string.Join(' ', AssetBundleManager.GetDependenciesFor("c", recursive)!));
    }

    private static AssetBundleConfig Config(params AssetBundleInfo[] infos)
    {
        // Records are keyed by their own id and added in the order of the arguments, on which the
        // test of the written document relies.
        var config = new AssetBundleConfig();
        foreach (AssetBundleInfo info in infos)
            config.Add(info.id, info);
        return config;
    }
}
