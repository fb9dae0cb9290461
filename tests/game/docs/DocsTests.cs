using System;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Balance;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Checks that the samples in the docs are copies of code that is compiled, and runs one of them.</summary>
public sealed partial class DocsTests : GameTest
{
    [Fact]
    public void NewDiamondsAreShownForASecond()
    {
        DiamondCheer cheer = DiamondCheer.Build(SceneObject.Ui("Hud").Transform);
        PlayerAmountController.Instance.PremiumAmount += 5;
        Assert.Equal("+5", cheer.Get<Label>()!.Text);
        Headless.Run(1.1);
        Assert.Equal("", cheer.Get<Label>()!.Text);
    }

    [Fact]
    public void EverySampleIsTheCodeOfTheFileThatItNames()
    {
        int samples = 0;
        foreach (string page in Directory.GetFiles(Path.Combine(SourceFolder.Root, "docs"), "*.md"))
        {
            foreach (Match sample in Sample().Matches(File.ReadAllText(page)))
            {
                string source = File.ReadAllText(Path.Combine(SourceFolder.Root, sample.Groups[1].Value));
                Assert.Contains(Unindented(sample.Groups[2].Value), Unindented(source), StringComparison.Ordinal);
                samples++;
            }
        }
        Assert.NotEqual(0, samples);
    }

    private static string Unindented(string code) => string.Join('\n', code.Trim().Split('\n').Select(static line => line.Trim()));

    /// <summary>A block that begins with ```csharp and the path of a file.</summary>
    [GeneratedRegex(@"^```csharp (\S+)\n(.*?)^```", RegexOptions.Multiline | RegexOptions.Singleline)]
    private static partial Regex Sample();
}
