using System;
using System.IO;
using Engine;
using Engine.Tests;
using Quorvi.Localization;
using Xunit;

namespace Game.Tests;

/// <summary>Starts the game with installed files that are cut off or missing, as after a power cut.</summary>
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
    public void TheGameStartsNormallyWithoutAnyUsableTable(double? share)
    {
        (double diamonds, string options) = (StartParametersManager.GetStartPremiumCurrency().GetValue(), LocalizationManager.GetText("gameoptions_title"));
        Headless.Start(typeof(GameController).Assembly);
        Ruin(share, static file => file.Contains("Secure") || file.Contains("ScriptableObjects") || file.EndsWith("langres-en.tsv", StringComparison.Ordinal));
        OpenRace();
        Assert.Equal((20, diamonds, options), (Queue.Count, PlayerAmountController.Instance.PremiumAmount.GetValue(), LocalizationManager.GetText("gameoptions_title")));
        Assert.Equal(0, Log.Errors);
    }

    [Theory]
    [InlineData(0.7)]
    [InlineData(null)]
    public void TheLoaderGetsThroughWithoutAnyUsableDocument(double? share)
    {
        string invitations = Assets.Text("documents/ViralConfigDefault.json");
        Ruin(share, static file => file.Contains("documents") && file.EndsWith(".json", StringComparison.Ordinal) && !file.Contains("project-"));
        StartApp(folder["player"]);
        Assert.Equal((0, invitations), (Log.Errors, FirebaseRemoteHelper.ViralConfig));
    }

    /// <summary>Makes the game use a copy of its files, in which some are cut off or missing.</summary>
    private void Ruin(double? share, Predicate<string> isRuined)
    {
        foreach (string file in Directory.GetFiles(gameAssets, "*", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(gameAssets, file);
            string copy = folder[Path.Combine("assets", name)];
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            if (!isRuined(name))
                File.Copy(file, copy);
            // The part that is kept must not end with a line break, or a table would look complete.
            else if (share != null)
                File.WriteAllBytes(copy, File.ReadAllBytes(file).AsSpan(0, (int)(new FileInfo(file).Length * share)).TrimEnd((byte)'\n'));
        }
        Assets.Folder = folder["assets"];
    }
}
