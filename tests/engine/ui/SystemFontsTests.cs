using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using SkiaSharp;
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
        SKFont font = Assert.Single(SystemFonts.Search([folder["nowhere"], folder.Path]));
        Assert.Equal((true, false), (font.ContainsGlyph('ก'), font.ContainsGlyph('Ж')));
    }

    /// <summary>The space of an emoji font is as wide as an emoji. But the parts of a joined emoji must all come from that font.</summary>
    [Theory]
    [InlineData("👍 Ian", " Ian")]
    [InlineData("👍 👍", " ")]
    [InlineData("👍\uFE0F\u200D👍 x", " x")]
    [InlineData("👍\U000E0067\U000E0062\U000E007F x", " x")]
    public void OnlyTheEmojiComesFromTheSystemsFont(string written, string inOwnFont)
    {
        List<SKFont> before = SystemFonts.Found;
        using var folder = new TempFolder();
        File.WriteAllBytes(folder["emoji.ttf"], FontOf(' ', 0x1F44D));
        SystemFonts.Found = SystemFonts.Search([folder.Path]);
        RichText text = new();
        List<Glyph> glyphs = [];
        text.Read(written, markup: false, 20f);
        TextShaper.Shape(text, isTyped: true, null, bold: false, glyphs);
        SystemFonts.Found = before;
        Assert.Equal(inOwnFont, string.Concat(glyphs.Where(glyph => glyph.Face == Font.Normal.Main).Select(glyph => text.Characters[glyph.Character])));
    }

    /// <summary>One of the game's fonts, which shows other characters instead of its own.</summary>
    private static byte[] FontOf(params uint[] characters)
    {
        byte[] font = File.ReadAllBytes(Path.Combine(Assets.Folder, "fonts/NotoSansThai-Bold.ttf"));
        // The table "cmap" gets a single list: each character with its glyph.
        int at = BinaryPrimitives.ReadInt32BigEndian(font.AsSpan(font.AsSpan().IndexOf("cmap"u8) + 8));
        uint count = (uint)characters.Length;
        uint[] table = [1, 0x3000A, 12, 12 << 16, 16 + (12 * count), 0, count, .. characters.SelectMany((character, i) => (uint[])[character, character, (uint)i + 1])];
        foreach (uint word in table)
        {
            BinaryPrimitives.WriteUInt32BigEndian(font.AsSpan(at), word);
            at += 4;
        }
        return font;
    }
}
