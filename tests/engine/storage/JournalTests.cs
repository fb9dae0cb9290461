/*
 * Checks that Journal moves a full log to ".old", limits who can read both files, and gets over a
 * folder that doesn't exist yet. A failed write doesn't throw but shows in Problem.
 */
using System;
using System.IO;
using System.Linq;
using Xunit;

namespace Engine.Tests;

public sealed class JournalTests
{
    [Fact]
    public void AFullLogIsKeptAsTheOldOneAndOnlyItsOwnerCanReadThem()
    {
        using var temp = new TempFolder();
        string path = temp["log"];
        File.WriteAllText(path, "from before\n");
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.OtherRead);
        // The file starts with 12 bytes and each line adds 13. The second line would make 38, more
        // than 30, so the file moves to ".old" first. The fourth line does the same and replaces
        // that older file, which leaves two lines in each.
        using (var journal = new Journal(path, fullBytes: 30))
        {
            for (int i = 1; i <= 5; i++)
                journal.Write("a line it is\n"u8);
            Assert.Null(journal.Problem);
        }
        Assert.Equal((2, 2), (File.ReadAllLines(path + ".old").Length, File.ReadAllLines(path).Length));
        if (!OperatingSystem.IsWindows())
            Assert.All([path, path + ".old"], static file => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file)));
    }

    [Fact]
    public void LinesAreLostOnlyUntilTheFolderExists()
    {
        using var temp = new TempFolder();
        using var journal = new Journal(Path.Combine(temp["later"], "log"));
        journal.Write("lost\n"u8);
        Assert.NotNull(journal.Problem);
        Directory.CreateDirectory(temp["later"]);
        // Writing tries the file again after a failure, and a success clears Problem.
        journal.Write("kept\n"u8);
        Assert.Null(journal.Problem);
        // The file is closed before it is read. The using disposes the journal a second time,
        // which must do no harm.
        journal.Dispose();
        Assert.Equal("kept", File.ReadAllLines(Path.Combine(temp["later"], "log")).Single());
    }
}
