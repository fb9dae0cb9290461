/*
 * Builds a small assets folder with files beside it, and checks that names are resolved inside the
 * folder only. A name that leads out of it throws another exception than one whose file doesn't
 * exist.
 */
using System;
using System.IO;
using Xunit;

namespace Engine.Tests;

public sealed class AssetsTests
{
    [Fact]
    public void NamesReachFilesOfTheFolderAndNoOthers()
    {
        using var temp = new TempFolder();
        string before = Assets.Folder;
        try
        {
            Directory.CreateDirectory(temp["assets/deep"]);
            File.WriteAllText(temp["assets/deep/a.txt"], "über");
            File.WriteAllText(temp["secret.txt"], "x");
            // The sibling's path also starts with that of the assets folder, so comparing the
            // paths as plain text without a separator would let it through.
            Directory.CreateDirectory(temp["assets-other"]);
            File.WriteAllText(temp["assets-other/b.txt"], "x");
            Assets.Folder = temp["assets"];

            Assert.Equal("über", Assets.Text("deep/a.txt"));
            // The text has 4 letters but 5 bytes, as ü takes two in UTF-8.
            Assert.Equal(5, Assets.Bytes("deep/a.txt").Length);
            Assert.False(Assets.Exists("deep/b.txt"));
            Assert.Contains("'deep/b.txt'", Assert.Throws<FileNotFoundException>(() => Assets.Bytes("deep/b.txt")).Message);
            foreach (string name in new[] { "../secret.txt", "deep/../../secret.txt", "../assets-other/b.txt", temp["secret.txt"], "" })
                Assert.Throws<ArgumentException>(() => Assets.Text(name));
        }
        finally
        {
            // The folder is shared with the other tests, so it is put back even if a check fails.
            Assets.Folder = before;
        }
    }
}
