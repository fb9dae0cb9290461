/*
 * Checks that settings survive on disk through damage, foreign content, interrupted or impossible
 * writes and overlapping flushes. A test works in its own temporary folder and opens a second
 * SettingsFile there to act as a restart. Many tests begin with WriteTwice, which leaves "second"
 * in the main file and "first" in the backup, so the value read afterwards tells which file it
 * came from. Callbacks arrive in frames, so the tests that wait for one run Headless.Frames
 * themselves.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading;
using Xunit;

namespace Engine.Tests;

public sealed class SettingsFileTests : IDisposable
{
    private readonly TempFolder folder = new();

    private string Main => folder[SettingsFile.Name];

    private string Backup => Main + ".backup";

    public SettingsFileTests()
    {
        // The loop and the log are static and outlive a single test. What an earlier test left in
        // the log would otherwise disturb the check of Log.LastError in the callback test.
        Loop.Reset();
        Log.TakeError();
    }

    public void Dispose() => folder.Dispose();

    [Fact]
    public void EveryKindOfValueSurvivesARestart()
    {
        // Half of a surrogate pair has no UTF-8 form. It has to come back as the replacement
        // character U+FFFD and must not make the save fail.
        string halfPair = "cut off \ud83d";
        var values = new Dictionary<string, object>
        {
            [""] = "empty key", ["text"] = "zażółć \"\\\0\n 🏎", ["half"] = halfPair, ["half key " + halfPair] = 1,
            ["least"] = int.MinValue, ["most"] = int.MaxValue, ["one"] = 1f,
            ["third"] = 1f / 3f, ["tiny"] = float.Epsilon, ["nan"] = float.NaN, ["infinite"] = float.NegativeInfinity,
        };
        SettingsFile store = SettingsFile.Open(folder.Path);
        foreach ((string key, object value) in values)
            store.Set(key, value);
        // Set and deleted before the flush, so the key must be absent after the restart.
        store.Set("gone", 1);
        store.Delete("gone");
        store.FlushNow();

        SettingsFile again = SettingsFile.Open(folder.Path);
        Assert.Equal(values["text"], again.GetString("text"));
        Assert.Equal("cut off \ufffd", again.GetString("half"));
        Assert.Equal("empty key", again.GetString(""));
        Assert.Equal((int.MinValue, int.MaxValue), (again.GetInt("least"), again.GetInt("most")));
        // The floats are compared without tolerance, and Assert.Equal treats NaN as equal to NaN.
        // The default of -1 differs from all five values, so a lost key can't pass unnoticed.
        foreach (string key in new[] { "one", "third", "tiny", "nan", "infinite" })
            Assert.Equal((float)values[key], again.GetFloat(key, -1f));
        Assert.False(again.Has("gone"));
        // A value read as another type gives the default and isn't converted: "one" holds the
        // float 1, yet GetInt returns 7.
        Assert.Equal((7, "none"), (again.GetInt("one", 7), again.GetString("least", "none")));
    }

    [Fact]
    public void AnyWrongByteAndAnyCutBringsTheBackupBack()
    {
        WriteTwice();
        byte[] whole = File.ReadAllBytes(Main);
        byte[] backup = File.ReadAllBytes(Backup);
        IEnumerable<byte[]> flipped = Enumerable.Range(0, whole.Length).Select(i =>
        {
            // Works on a copy, so a damaged version has exactly one wrong bit. Byte 0 gets bit 0
            // flipped, byte 9 gets bit 1.
            byte[] bytes = [.. whole];
            bytes[i] ^= (byte)(1 << (i % 8));
            return bytes;
        });
        // The index is the length that remains, from an empty file up to one that lacks just its
        // last byte.
        IEnumerable<byte[]> cut = Enumerable.Range(0, whole.Length).Select(i => whole[..i]);
        foreach (byte[] damaged in flipped.Concat(cut))
        {
            // Clears the file set aside in the round before, so that the check of ".aside-1" below
            // sees this round's damage.
            foreach (string file in Directory.GetFiles(folder.Path))
                File.Delete(file);
            File.WriteAllBytes(Backup, backup);
            File.WriteAllBytes(Main, damaged);

            SettingsFile store = SettingsFile.Open(folder.Path);

            Assert.Equal("first", store.GetString("state"));
            Assert.Equal(damaged, File.ReadAllBytes(Main + ".aside-1"));
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[1, 2]")]
    [InlineData("{\"version\":1}")]
    [InlineData("not JSON at all")]
    [InlineData("{\"version\":2,\"sum\":\"0\",\"anything\":[]}")]
    public void AForeignFileIsKeptAsideAndPlayGoesOnFromTheBackup(string content)
    {
        WriteTwice();
        File.WriteAllText(Main, content);

        SettingsFile store = SettingsFile.Open(folder.Path);
        Assert.Equal("first", store.GetString("state"));
        // Recovery must leave a store that can save again. "third" has to reach the main file
        // while the foreign content stays in the file set aside.
        store.Set("state", "third");
        store.FlushNow();

        Assert.Equal("third", SettingsFile.Open(folder.Path).GetString("state"));
        Assert.Equal(content, File.ReadAllText(Main + ".aside-1"));
    }

    [Fact]
    public void WithNoWholeFileLeftThePlayerStartsAnewAndNothingIsThrownAway()
    {
        WriteTwice();
        File.WriteAllText(Main, "x");
        File.WriteAllText(Backup, "y");

        SettingsFile store = SettingsFile.Open(folder.Path);

        Assert.False(store.Has("state"));
        Assert.Equal("x", File.ReadAllText(Main + ".aside-1"));
        Assert.Equal("y", File.ReadAllText(Backup + ".aside-1"));
        // The next start still knows about the loss, whether the settings were saved in the meantime or not.
        store = SettingsFile.Open(folder.Path);
        // No flush came between the two openings, so the mark has to follow from what the first
        // one left in the folder.
        Assert.True(store.Has(SettingsFile.Loss));
        store.FlushNow();
        Assert.True(SettingsFile.Open(folder.Path).Has(SettingsFile.Loss));
    }

    /// <summary>The disk was full at the very first start. No progress was lost then, since there was none.</summary>
    [Fact]
    public void AFirstSaveThatWasNeverFinishedIsNoLoss()
    {
        File.WriteAllText(Main + ".new", "{\"version\":1,");
        // Asked twice because the first opening may change the folder, and the second one must not
        // take that for a loss either.
        Assert.False(SettingsFile.Open(folder.Path).Has(SettingsFile.Loss));
        Assert.False(SettingsFile.Open(folder.Path).Has(SettingsFile.Loss));
    }

    [Fact]
    public void AFileThatAnotherProgramHoldsForAMomentIsWaitedFor()
    {
        WriteTwice();
        // FileShare.None makes other attempts to open the file fail until the timer disposes the
        // stream after 100 ms. A store that gave up earlier would turn to the backup and return
        // "first".
        var held = new FileStream(Main, FileMode.Open, FileAccess.Read, FileShare.None);
        using var release = new Timer(_ => held.Dispose(), null, 100, Timeout.Infinite);
        Assert.Equal("second", SettingsFile.Open(folder.Path).GetString("state"));
    }

    [Fact]
    public void AFileThatCanNeitherBeReadNorMovedIsNotOverwritten()
    {
        WriteTwice();
        File.WriteAllText(Main, "x");
        // A folder has the name that the file would get, so the file can't be moved.
        Directory.CreateDirectory(Main + ".aside-1");

        DataFolder.Open(folder.Path);
        Settings.SetString("state", "third");
        // Neither the first flush nor a repeated one may replace the unreadable file or push it
        // over the good backup.
        Settings.FlushNow();
        Settings.FlushNow();

        Assert.Equal((true, "x", "first"), (DataFolder.IsClosed, File.ReadAllText(Main), ReadBackup()));
    }

    [Fact]
    public void AProcessKilledWithinAFlushLosesNoMoreThanThatFlush()
    {
        WriteTwice();
        byte[] second = File.ReadAllBytes(Main);

        // A half-written new file must not win over a whole main file.
        File.WriteAllBytes(Main + ".new", second[..20]);
        Assert.Equal("second", SettingsFile.Open(folder.Path).GetString("state"));

        // A flush moves the old file to the backup before it renames the new one. In between there is no settings file.
        File.WriteAllBytes(Main + ".new", second);
        File.Delete(Main);
        SettingsFile store = SettingsFile.Open(folder.Path);
        // The finished new file counts as the latest state. Falling back to the backup would give
        // "first" and lose a completed save.
        Assert.Equal("second", store.GetString("state"));
        // Flushing without a change has to complete the interrupted one: the main file gets the
        // same bytes again and the backup keeps "first".
        store.FlushNow();
        Assert.Equal(second, File.ReadAllBytes(Main));
        Assert.Equal("first", ReadBackup());
    }

    [Fact]
    public void WithoutAPlaceToWriteTheGamePlaysOnSaysSoAndSavesOnceItCan()
    {
        // A file that has the folder's name makes saving fail until it is deleted below.
        string blocked = folder["blocked"];
        File.WriteAllText(blocked, "a file where the folder should be");
        SettingsFile store = SettingsFile.Open(blocked);
        store.Set("coins", 5);
        int told = 0;
        store.FlushNow();
        // Registered after one failed flush and followed by another. The callback must stay
        // silent, while the value remains readable from memory.
        store.WhenKept(() => told++);
        store.FlushNow();
        Headless.Frames(1);
        Assert.Equal((5, 0), (store.GetInt("coins"), told));
        Assert.NotNull(store.Problem);

        File.Delete(blocked);
        Directory.CreateDirectory(blocked);
        // Flush must try again, although no value has changed since the failed save.
        store.Flush();
        // Flush doesn't wait for the disk, so frames are run until the callback arrives, for ten
        // seconds at most.
        Assert.True(SpinWait.SpinUntil(() => { Headless.Frames(1); return told == 1; }, 10_000));

        Assert.Null(store.Problem);
        Assert.Equal(5, SettingsFile.Open(blocked).GetInt("coins"));
    }

    /// <summary>Actions that wait for the disk, such as founding a guild, must go on even if nothing can be saved.</summary>
    [Fact]
    public void ACallbackDoesNotWaitForAFolderThatCannotBeWritten()
    {
        File.WriteAllText(folder["blocked"], "a file where the folder should be");
        DataFolder.Open(folder["blocked"]);
        Settings.SetInt("coins", 5);
        Settings.FlushNow();
        int told = 0;
        // Unlike a callback given to the store itself, this one must come although the value can't
        // be saved, once the data folder is closed.
        Settings.Flush(() => told++);
        Headless.Frames(2);
        Assert.Equal((true, 1), (DataFolder.IsClosed, told));
    }

    [Fact]
    public void TheLastStateWinsOverFlushesStillOnTheirWay()
    {
        SettingsFile store = SettingsFile.Open(folder.Path);
        for (int i = 1; i <= 200; i++)
        {
            store.Set("count", i);
            // Nine flushes that don't wait come before one that does. At 20, the writes of 11 to
            // 19 may still be under way, and none of them may land after the 20.
            if (i % 10 == 0)
                store.FlushNow();
            else
                store.Flush();
            if (i % 10 == 0)
                Assert.Equal(i, SettingsFile.Open(folder.Path).GetInt("count"));
        }
    }

    /// <summary>The game sends some requests only after this callback, because their data must be on the disk first.</summary>
    [Fact]
    public void ACallbackComesOnceAndNotBeforeItsValueIsOnDisk()
    {
        Settings.Store = SettingsFile.Open(folder.Path);
        int told = 0;
        for (int i = 1; i <= 200; i++)
        {
            // A lambda captures the loop variable itself, which changes with later rounds. The
            // copy keeps this round's value.
            int mine = i;
            Settings.SetInt("count", mine);
            if (i % 3 == 0)
                Settings.Flush();
            Settings.Flush(() =>
            {
                told++;
                // The upper limit is 200 and not the round's own value, since a later flush may
                // already have reached the disk.
                Assert.InRange(CountOnDisk(), mine, 200);
            });
            if (i % 7 == 0)
                Settings.FlushNow();
            // Callbacks run in a frame. If one comes too early, it finds an older value on the disk here.
            Headless.Frames(1);
        }
        Assert.True(SpinWait.SpinUntil(() => { Headless.Frames(1); return told == 200; }, 10_000));
        // Two more frames give a callback that comes twice the chance to show itself. The log is
        // compared as well, so trouble that was logged and not thrown fails the test.
        Headless.Frames(2);
        Assert.Equal((200, ""), (told, Log.LastError));
    }

    /// <summary>
    /// Reads the value from the file. While another thread writes the file, it can be missing for a moment.
    /// </summary>
    private int CountOnDisk()
    {
        var values = new Dictionary<string, object>();
        while (true)
        {
            try
            {
                // Read returns null when the content is whole. A missing file throws before Read
                // runs, so the dictionary is still empty at the next try.
                Assert.Null(SettingsText.Read(File.ReadAllBytes(Main), values));
                return (int)values["count"];
            }
            catch (FileNotFoundException)
            {
                Thread.Yield();
            }
        }
    }

    /// <summary>
    /// The second flush moves the file of the first to the backup. FlushNow waits for the disk, so
    /// both files exist on return.
    /// </summary>
    private void WriteTwice()
    {
        SettingsFile store = SettingsFile.Open(folder.Path);
        store.Set("state", "first");
        store.FlushNow();
        store.Set("state", "second");
        store.FlushNow();
    }

    /// <summary>
    /// Parses the backup directly, because opening a store could move or replace the files under
    /// test.
    /// </summary>
    private string ReadBackup()
    {
        var values = new Dictionary<string, object>();
        Assert.Null(SettingsText.Read(File.ReadAllBytes(Backup), values));
        return (string)values["state"];
    }
}
