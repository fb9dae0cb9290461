/*
 * Tests the tables that come from the document service: fetching through the panel, failing
 * downloads, clearing the folder, damaged lists and reading XML. The service, the key and a list
 * with the sheet "tried_out" come from the base class. Tests act through TSVManager or the panel's
 * buttons, let the server run until a callback or date shows the end, and then compare files and
 * the sheet's record. Paths such as Assets.Folder and ExternalTSVPath are static, so they must be
 * set before the code that reads them runs.
 */
using System;
using System.IO;
using System.Linq;
using Engine;
using Quorvi.GoogleDriveAccess;
using Quorvi.GoogleDriveAccess.UI;
using Xunit;

namespace Game.Tests;

public sealed class SheetTests : SheetTest
{
    private const string Old = "id\tvalue\n0\told";

    /// <summary>
    /// Looked up at each use, because the manager's list can be read anew during a test.
    /// </summary>
    private static TSVFile Sheet => TSVManager.Files["tried_out"]!;

    /// <summary>A table goes from the service through the panel to the designers' folder, and from there into the game.</summary>
    [Fact]
    public void TheGameUsesATableThatThePanelFetched()
    {
        World.Build(SpreadsheetPanel.Build);
        Headless.Frames(2);
        // The assets folder is shared by all tests, so it is put back in the finally block even
        // when a check fails.
        string usual = Assets.Folder;
        Assets.Folder = Folder["assets"];
        try
        {
            Directory.CreateDirectory(Folder["assets/Data/Secure"]);
            TSVManager.Files.editorTSVStorageOverride = Folder["assets/tables"];
            TSVFileItem row = World.One<TSVFileItem>()!;
            Assert.Equal("Never", row.lastModifiedDateDisplay.Text);

            Assert.True(Button.Find("Refresh")!.Click());
            Server.Run(static () => Sheet.modifiedDate != null);
            Assert.Equal("2026/03/02\n12:00:02", row.lastModifiedDateDisplay.Text);
            // The blank in the id "doc 1" must be escaped as %20 in the address.
            Assert.Equal("/spreadsheets/export?id=doc%201&gid=7&exportFormat=tsv", Server.Log.Last());
            Assert.Equal("über", TSVManager.Instance.LoadTSV("tried_out")![0]["value"]);

            Assert.True(Button.Find("Update all tables")!.Click());
            // The hash list is the sign that the update has gone through, so the table itself can
            // be read after it.
            Server.Run(() => File.Exists(Folder["assets/Data/Secure/HashList.txt"]));
            // Line ends become plain ones, and the last line gets one that the service did not
            // send.
            Assert.Equal("id\tvalue\n1\tüber\n", File.ReadAllText(Folder["assets/tables/tried_out.tsv"]));
            // The game starts afresh while the assets folder still points into the test's own, so
            // the lines must come from the table just written there.
            Headless.Start(typeof(GameController).Assembly);
            Assert.Equal(["id\tvalue", "1\tüber"], ContentManager.LoadLines("tried_out"));
        }
        finally
        {
            Assets.Folder = usual;
        }
    }

    [Theory]
    [InlineData("refused")]
    [InlineData("cut off")]
    [InlineData("stalled")]
    [InlineData("offline")]
    [InlineData("no room")]
    public void AFailedDownloadLeavesTheSheetAsItWas(string trouble)
    {
        // An older table is stored first, so that a failing download has content and a date that
        // it could spoil.
        TSVManager.Instance.SaveTSV("tried_out", Old);
        DateTime? date = Sheet.modifiedDate;
        // The break after 8 bytes comes right behind the heading "id", tab, "value". What has
        // arrived then looks like a proper but empty table and must still not be taken. When
        // offline, the last answer is not meant to be reached.
        Server.Pages["/spreadsheets/export"] = _ => trouble switch
        {
            "refused" => new LoopbackServer.Answer("no", 403),
            "no room" => new LoopbackServer.Answer("id\tvalue\n1\tnew"),
            "cut off" => new LoopbackServer.Answer("id\tvalue\n1\tnew") { CutAt = 8 },
            _ => new LoopbackServer.Answer("id\tvalue\n1\tnew") { StallsAt = [8] },
        };
        if (trouble == "stalled")
        {
            // The time limit would abort the request in the same way, after half a minute.
            WebRequest.Sending += static request =>
            {
                // Only the export is aborted. The request for the token must go through, or the
                // test would fail at an earlier step than intended.
                if (request.Url.Contains("export", StringComparison.Ordinal))
                    request.Abort();
            };
        }
        // A folder with the name of the temporary file makes writing it impossible, although the
        // download itself succeeds.
        if (trouble == "no room")
            Directory.CreateDirectory(TSVManager.GetTSVPath("tried_out", external: true) + ".new");
        NetworkState.Ask = () => trouble != "offline";
        string told = "";
        // A name that is not in the list must call neither callback. A question mark in the text
        // would make the comparison below fail.
        TSVManager.DownloadTSV("unknown", () => told += "?", () => told += "?");
        TSVManager.DownloadTSV("tried_out", () => told += "good", () => told += "failed");
        Server.Run(() => told.Length > 0);
        Assert.Equal(("failed", FileUpdateStatus.Error), (told, Sheet.status));
        Assert.Equal((Old, date), (TSVManager.Instance.ReadTSV("tried_out"), Sheet.modifiedDate));
    }

    /// <summary>
    /// Only places truly below the player's folder may be cleared. "data" is that folder itself,
    /// "data/../precious/" only begins like it, "data-of-others/" shares its first letters,
    /// "precious/data/sheets/" has it further down, and "data/link/" leads out through a link.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("data/sheets/", true)]
    [InlineData("data", false)]
    [InlineData("data/", false)]
    [InlineData("data/../precious/", false)]
    [InlineData("data-of-others/", false)]
    [InlineData("precious/data/sheets/", false)]
    [InlineData("data/link/", false)]
    public void OnlyAFolderInsideThePlayersOwnIsEverCleared(string place, bool cleared)
    {
        DataFolder.Open(Folder["data"] + "/");
        Directory.CreateDirectory(Folder["precious"]);
        // Where the system allows no links, this case cannot be built and ends without a check.
        if (place.Contains("link", StringComparison.Ordinal) && !Folder.Link("data/link", Folder["precious"]))
            return;
        TSVManager.ExternalTSVPath = place.Length == 0 ? "" : Folder[place];
        Directory.CreateDirectory(TSVManager.ExternalTSVPath + "/sub");
        string file = TSVManager.ExternalTSVPath + "/sub/file";
        File.WriteAllText(file, "");
        File.WriteAllText(Folder["precious/other"], "");
        // A link inside the folder points at precious files. Clearing may remove the link but must
        // not follow it, so "other" has to survive in each case.
        Folder.Link(TSVManager.ExternalTSVPath + "/way out", Folder["precious"]);
        TSVManager.Instance.ClearCache();
        Assert.Equal(!cleared, File.Exists(file));
        Assert.True(File.Exists(Folder["precious/other"]));
    }

    [Theory]
    [InlineData("no JSON")]
    [InlineData("""{"tsvs":{"../escaped":{}}}""")]
    [InlineData("""{"tsvs":{"a":null}}""")]
    public void ADamagedListIsSetAside(string list)
    {
        // The list is replaced before the manager is first asked for it, which is when it is read.
        // One bad name or one null entry is enough to set the whole list aside.
        File.WriteAllText(PathOf("TSV/tsvcfg.json"), list);
        // In place of the damaged list there is one with the single entry "testfile". The old text
        // is kept in the backup, so no work on it is lost.
        Assert.Equal("testfile", Assert.Single(TSVManager.Files).Key);
        Assert.Equal(list, File.ReadAllText(PathOf("TSV/tsvcfg_backup.json")));
        // Saving applies the same rule for names as the list, since the name becomes part of a
        // path.
        Assert.Throws<ArgumentException>(() => TSVManager.Instance.SaveTSV("../escaped", ""));
    }

    [Fact]
    public void ObjectsAreReadBackFromXml()
    {
        // The folder "new" does not exist yet, so the helper has to create it. The name holds a
        // letter outside ASCII and a sign that XML must escape.
        FileHelper.XMLFileFromObject(Folder["new/sheet.xml"], new TSVFile("ü<", "1", "2") { descriptorRow = 3 });
        TSVFile read = FileHelper.GetFromXMLFile<TSVFile>(Folder["new/sheet.xml"])!;
        Assert.Equal(("ü<", 3), (read.internalName, read.descriptorRow));
        // Text with a document type is refused, so the entity in it is not expanded.
        Assert.Throws<InvalidOperationException>(() => FileHelper.GetFromXMLText<TSVFile>("""<!DOCTYPE x [<!ENTITY e "e">]><TSVFile><id>&e;</id></TSVFile>"""));
    }
}
