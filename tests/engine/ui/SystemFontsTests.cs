using System.IO;
using Xunit;

namespace Engine.Tests;

public sealed class SystemFontsTests
{
    [Fact]
    public void FontsAreFoundInFoldersAndOtherFilesAreIgnored()
    {
        using var folder = new TempFolder();
        Directory.CreateDirectory(folder["deep/er"]);
        File.Copy(Path.Combine(Assets.Folder, "fonts/NotoSansThai-Bold.ttf"), folder["deep/er/thai.ttf"]);
        File.WriteAllText(folder["broken.ttf"], "no font");
        File.WriteAllText(folder["notes.txt"], "no font either");
        SkiaSharp.SKFont font = Assert.Single(SystemFonts.Search([folder["nowhere"], folder.Path]));
        Assert.Equal((true, false), (font.ContainsGlyph('ก'), font.ContainsGlyph('Ж')));
    }
}
