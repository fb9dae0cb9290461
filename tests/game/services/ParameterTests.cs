/*
 * Checks that the plugin parameters are found through a small text file that names the platform.
 * That name is part of the configuration's file name, so a line break left in it would lead to a
 * file that doesn't exist.
 */
using System.IO;
using Engine;
using Engine.Tests;
using Quorvi.ProjectPluginParameters;
using Xunit;

namespace Game.Tests;

public sealed class ParameterTests : GameTest
{
    /// <summary>Many editors end each file with a line break, which would be invisible there.</summary>
    [Theory]
    [InlineData("web", true)]
    [InlineData("web\n", true)]
    [InlineData("web\r\n", true)]
    [InlineData("phone", false)]
    public void ALineBreakBehindThePlatformDoesNotMatter(string platform, bool isKnown)
    {
        using var folder = new TempFolder();
        string usual = Assets.Folder;
        Directory.CreateDirectory(folder["documents"]);
        File.WriteAllText(folder["documents/project-plugin-params-current.txt"], platform);
        File.WriteAllText(folder["documents/project-plugin-params-config-web.json"], """{"parameters":{"apprater_mail":"a@b.c"}}""");
        // The assets folder is shared by the whole program, so it is put back even if the
        // assertion fails.
        Assets.Folder = folder.Path;
        try
        {
            // There is no configuration for "phone", and the result is then null.
            Assert.Equal(isKnown ? "a@b.c" : null, ParameterManager.LoadConfig()?.Get("apprater_mail"));
        }
        finally
        {
            Assets.Folder = usual;
        }
    }
}
