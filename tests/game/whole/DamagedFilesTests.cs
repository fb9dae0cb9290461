using System;
using System.IO;
using Engine;
using Engine.Tests;
using Quorvi.Localization;
using Xunit;

namespace Game.Tests;

/// <summary>Starts the game from an installation whose files a power cut has ruined.</summary>
public sealed class DamagedFilesTests : RaceTest, IDisposable
{
    private readonly string gameAssets = Assets.Folder;
    private readonly TempFolder folder = new();

    public void Dispose()
    {
        Assets.Folder = gameAssets;
        folder.Dispose();
    }

    [Theory]
    [InlineData(0.0)]
    [InlineData(0.7)]
    [InlineData(null)]
    public void TheGameIsWholeWithoutAnyUsableTable(double? share)
    {
        foreach (string file in Directory.GetFiles(gameAssets, "*", SearchOption.AllDirectories))
        {
            string copy = folder[Path.GetRelativePath(gameAssets, file)];
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            bool isTable = Path.GetDirectoryName(copy)!.EndsWith("Secure", StringComparison.Ordinal) || copy.Contains("ScriptableObjects") || copy.EndsWith("langres-en.tsv", StringComparison.Ordinal);
            if (!isTable)
                File.Copy(file, copy);
            else if (share != null)
                File.WriteAllBytes(copy, File.ReadAllBytes(file)[..(int)(new FileInfo(file).Length * share)]);
        }
        Assets.Folder = folder.Path;
        OpenRace();
        Assert.Equal((20, 50, "Options"), (Queue.Count, (int)(double)PlayerAmountController.Instance.PremiumAmount, LocalizationManager.GetText("gameoptions_title")));
        Assert.Equal(0, Log.Errors);
    }
}
