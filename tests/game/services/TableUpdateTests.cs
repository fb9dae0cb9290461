/*
 * Tests the download of game tables, which are served encrypted beside a page with their hash.
 * Offer publishes a table on the fake web, Update runs the update manager and gives the web time
 * to answer, and ContentManager then tells what has been stored. Each test has its own temporary
 * folder, which Dispose removes, and begins with a first table on offer but not yet fetched.
 */
using System;
using System.IO;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

public sealed class TableUpdateTests : GameTest, IDisposable
{
    private const string Table = "prices";
    private const string Content = "https://example.test/prices";
    private const string Hash = "https://example.test/prices.hash";

    private readonly TempFolder folder = new();
    private readonly FakeWeb web;

    public TableUpdateTests()
    {
        web = new FakeWeb();
        DataFolder.Open(folder.Path);
        NetworkState.Ask = static () => true;
        Offer("id\tprice\n1\t20");
    }

    public void Dispose() => folder.Dispose();

    [Fact]
    public void ANewerTableIsKeptAndAKnownOneIsNotFetchedAgain()
    {
        Update();
        Assert.Equal("id\tprice\n1\t20", ContentManager.LoadContentRemote(Table));
        // The content no longer answers, while the hash stays the same. A known hash is enough, so
        // the update must leave the stored one in place.
        web.Pages[Content] = null;
        Update();
        Assert.Equal(web.Pages[Hash], ContentManager.GetHashStringRemote(Table));
        Offer("id\tprice\n1\t30");
        Update();
        Assert.Equal("id\tprice\n1\t30", ContentManager.LoadContentRemote(Table));
    }

    [Theory]
    [InlineData("offline")]
    [InlineData("hash with a line end")]
    [InlineData("another hash")]
    [InlineData("no table")]
    [InlineData("silent")]
    [InlineData("no cipher")]
    public void AFailedUpdateLeavesTheStoredTable(string fault)
    {
        Update();
        // The price of 99 would give away an update that was accepted by mistake.
        Offer("id\tprice\n1\t99");
        switch (fault)
        {
            case "offline":
                NetworkState.Ask = static () => false;
                break;
            case "hash with a line end":
                // The hash is compared exactly, so even a line end at its end makes it a different
                // one.
                web.Pages[Hash] += "\n";
                break;
            case "another hash":
                // It has the length of a real SHA-256 hash, so only the comparison with the
                // content can reject it.
                web.Pages[Hash] = new string('0', 64);
                break;
            case "no table":
                web.Pages.Remove(Content);
                break;
            case "silent":
                web.Pages[Content] = null;
                break;
            default:
                // Here the hash does fit the content, so the check passes and the update can only
                // fail at decrypting.
                web.Pages[Content] = "plain";
                web.Pages[Hash] = SHA256Encryption.SHA256HashString("plain");
                break;
        }
        Update();
        Assert.Equal("id\tprice\n1\t20", ContentManager.LoadContentRemote(Table));
        // A failed update is an expected event and must not be logged as an error.
        Assert.Equal(0, Log.Errors);
    }

    [Theory]
    [InlineData(Table)]
    [InlineData("IAPS")]
    public void ACopyThatWasDamagedOrDeletedIsFetchedAgain(string table)
    {
        string copy = folder[table + "Remote.txt"];
        Update(table);
        string? content = ContentManager.LoadContentRemote(table);
        Assert.NotNull(content);
        // The served hash hasn't changed. Comparing it with a remembered hash alone would skip the
        // download, so the copy itself has to be looked at.
        File.WriteAllText(copy, "damaged");
        Update(table);
        Assert.Equal(content, ContentManager.LoadContentRemote(table));
        File.Delete(copy);
        Update(table);
        Assert.Equal(content, ContentManager.LoadContentRemote(table));
    }

    private void Update(string table = Table)
    {
        RemoteContentUpdateManager.Instance.Init([new RemoteContent(table, Content, Hash)]);
        web.Run(30);
    }

    private void Offer(string plain)
    {
        using var cipher = new SimpleAes();
        web.Pages[Content] = cipher.Encrypt(plain);
        // The hash is taken of the encrypted text as it is served, not of the plain table.
        web.Pages[Hash] = SHA256Encryption.SHA256HashString(web.Pages[Content]!);
    }
}
