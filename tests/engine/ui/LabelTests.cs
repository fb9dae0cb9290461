/*
 * Checks how labels measure, wrap, shrink and draw their text. Most tests set a text and compare
 * TextSize, LineCount or ShownSize, often with a second label that shows the expected plain text,
 * so they don't depend on exact font widths. Where colours or missing letters matter, the
 * interface is drawn into a bitmap and its pixels are examined.
 */
using System;
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class LabelTests : UiTest
{
    [Fact]
    public void MarkupColoursItsPartAndTypedTextIsShownLetterByLetter()
    {
        Label label = Box<Label>(Root.Transform, 0, 0, 700, 60);
        label.FontSize = 40f;
        label.Text = "<color=#FF0000>HH</color>HH";
        using (SKBitmap picture = Draw())
        {
            Assert.True(Has(picture, c => c is { Red: > 200, Green: < 40 }));
            Assert.True(Has(picture, c => c is { Red: > 200, Green: > 200 }));
        }
        float marked = label.TextSize.X;
        label.Markup = false;
        // With markup off, the 23 characters of the two tags are shown as well, next to four
        // letters before.
        Assert.True(label.TextSize.X > marked * 3f);
        using SKBitmap typed = Draw();
        Assert.False(Has(typed, c => c is { Red: > 200, Green: < 40 }));
    }

    [Theory]
    [InlineData("a<sprite=2>b", "ab", true)]
    [InlineData("a<size=200%>b</size>c", "abc", true)]
    [InlineData("a<size=+20>b", "ab", true)]
    [InlineData("a<b>b</b>c", "abc", true)]
    [InlineData("3 < 4 > 2", "3 < 4 > 2", false)]
    [InlineData("<sprite=99>", "<sprite=99>", false)]
    [InlineData("<color=#12>x", "<color=#12>x", false)]
    [InlineData("<size=>x", "<size=>x", false)]
    [InlineData("</color></size></b>x", "x", false)]
    [InlineData("<", "<", false)]
    public void BrokenMarkupStaysInTheTextAndTagsDoNot(string text, string plain, bool wider)
    {
        Label label = Box<Label>(Root.Transform, 0, 0, 700, 60);
        Label other = Box<Label>(Root.Transform, 0, 0, 700, 60);
        label.Text = text;
        other.Markup = false;
        other.Text = plain;
        if (wider)
            Assert.True(label.TextSize.X > other.TextSize.X + 0.1f);
        else
            Assert.Equal(other.TextSize.X, label.TextSize.X, 0.01f);
    }

    [Theory]
    [InlineData("<size=90>Wow")]
    [InlineData("</b><#FF0000>x<br>y")]
    [InlineData("a<b")]
    [InlineData("<sprite=2")]
    public void WhatWasTypedIsShownAsTypedInsideOfMarkup(string typed)
    {
        Label label = Box<Label>(Root.Transform, 0, 0, 700, 60);
        Label other = Box<Label>(Root.Transform, 0, 0, 700, 60);
        // Plain has to keep typed tags from acting. A working "</size>" or "<br>" in the player's
        // text would change the width or the line count.
        label.Text = $"<size=30>{Label.Plain(typed)}</size>!";
        other.Markup = false;
        other.FontSize = 30f;
        other.Text = typed;
        float width = other.TextSize.X;
        // The "!" stands behind the closing tag and has the label's usual size, so it is measured
        // separately and added to the width at size 30.
        other.FontSize = label.FontSize;
        other.Text = "!";
        Assert.Equal(width + other.TextSize.X, label.TextSize.X, 0.5f);
        Assert.Equal(1, label.LineCount);
    }

    [Fact]
    public void ALongTextShrinksUntilItFitsAndNoFurtherThanAllowed()
    {
        Label label = Box<Label>(Root.Transform, 0, 0, 200, 40);
        label.FontSize = 24f;
        label.AutoSize = true;
        label.MinSize = 10f;
        label.Text = "Kaufen";
        // AutoSize only shrinks: a text that fits keeps the 24.
        Assert.Equal(24f, label.ShownSize);
        label.Text = "Verbesserungen kaufen";
        Assert.InRange(label.ShownSize, 10f, 23.9f);
        Assert.True(label.TextSize.X <= 200.1f);
        label.Text = "Höchstgeschwindigkeitsverbesserungen auf einmal kaufen";
        // The text is still too wide at 10, but the size stops there. The ellipsis then has to cut
        // it to the width.
        Assert.Equal(10f, label.ShownSize);
        label.Ellipsis = true;
        Assert.True(label.TextSize.X <= 200.1f);
        label.Ellipsis = false;
        label.Wraps = true;
        Assert.True(label.LineCount > 1);
        Assert.True(label.TextSize.Y <= 40.1f);
        // 24 times 0.25 gives 6, so this factor may lead below MinSize.
        label.SizeMod = 0.25f;
        Assert.Equal(6f, label.ShownSize);
    }

    [Theory]
    [InlineData("one two three four five", 3)]
    [InlineData("one\ntwo<br>three", 3)]
    [InlineData("日本語の長い文章です。", 2)]
    [InlineData("Donaudampfschiff", 2)]
    [InlineData("one\n", 2)]
    [InlineData("", 1)]
    public void LinesBreakAtSpacesBetweenCharactersOfJapaneseAndInWordsThatAreTooLong(string text, int lines)
    {
        Label label = Box<Label>(Root.Transform, 0, 0, 130, 400);
        label.FontSize = 20f;
        label.Wraps = true;
        label.Text = text;
        // A line break at the end opens another, empty line, and an empty text still counts as one
        // line.
        Assert.Equal(lines, label.LineCount);
        Assert.True(label.TextSize.X <= 130.1f);
    }

    /// <summary>The first text must break at its bar if the label is as wide as the second text.</summary>
    [Theory]
    [InlineData("次の車を|抜こう", "次の車を抜")]
    [InlineData("燃料満|タン！", "燃料満タン")]
    [InlineData("新しい|ダイヤ", "新しいダイ")]
    [InlineData("全部で|10枚", "全部で10")]
    [InlineData("超車就能|賺錢", "超車就能")]
    [InlineData("도로를 |눌러요", "도로를 눌러")]
    [InlineData("แตะ\u200Bถนน|\u200Bให้แรง", "แตะถนนให้แ")]
    [InlineData("กกก|เกา", "กกกเ")]
    [InlineData("稀有的卡|片\u00A0x4", "稀有的卡片")]
    public void EveryScriptBreaksItsLinesWhereReadersExpectIt(string text, string room)
    {
        Label label = Box<Label>(Root.Transform, 0, 0, 700, 400);
        // Measures the part before the bar on its own. Its trailing space is cut because spaces at
        // a line's end aren't counted in the width.
        label.Text = text[..text.IndexOf('|')].TrimEnd();
        float expected = label.TextSize.X;
        label.Text = room;
        // The label has room for a little more than the expected first line. For "全部で10枚" the
        // digits would still fit, but they must move down together with the character behind them.
        label.Rect.Size = new Vector2(label.TextSize.X + 0.5f, 400f);
        label.Wraps = true;
        label.Text = text.Replace("|", "");
        Assert.Equal(2, label.LineCount);
        // TextSize gives the widest line, here the first one, so an equal width shows that the
        // break is at the bar.
        Assert.Equal(expected, label.TextSize.X, 0.1f);
    }

    /// <summary>On two lines, this foreign word in Japanese letters would be read as two words.</summary>
    [Fact]
    public void AJapaneseWordShrinksBeforeItBreaks()
    {
        Label label = Box<Label>(Root.Transform, 0, 0, 130, 400);
        label.FontSize = 20f;
        label.Wraps = label.AutoSize = true;
        label.Text = "ダイヤボックス";
        // The word is too wide at 20, and shrinking comes before breaking. Twice its length
        // doesn't fit even at 14, so that text breaks into two lines at this size.
        Assert.Equal(1, label.LineCount);
        Assert.InRange(label.ShownSize, 14f, 19f);
        label.Text = "ダイヤボックスダイヤボックス";
        Assert.Equal((2, 14f), (label.LineCount, label.ShownSize));
    }

    /// <summary>Some regions write a narrow space into numbers and times.</summary>
    [Fact]
    public void ANarrowSpaceIsNoWiderThanOthers()
    {
        Label label = Box<Label>(Root.Transform, 0, 0, 700, 60);
        label.Text = "10 000";
        float usual = label.TextSize.X;
        label.Text = "10\u202F000";
        // The lower limit rules out that the text wasn't measured at all.
        Assert.InRange(label.TextSize.X, 1f, usual);
    }

    [Fact]
    public void EveryLanguageOfTheGameHasItsLetters()
    {
        Label label = Box<Label>(Root.Transform, 0, 0, 768, 60);
        label.FontSize = 40f;
        // A character from the private use area, which the fonts lack. Its picture is the pattern
        // for a missing letter, and a letter whose picture is identical counts as missing.
        label.Text = "\uE123";
        using SKBitmap missing = Draw();
        Assert.True(Has(missing, c => c.Red > 200), "A letter that no font has leaves a gap.");
        foreach (string letter in new[] { "ą", "ñ", "ไ", "ữ", "繁", "ğ", "本", "한", "Ж", "ő", "→", "−", "▲", "澤", "瑜", "张", "혁", "ש", "م" })
        {
            label.Text = letter;
            using SKBitmap picture = Draw();
            Assert.False(picture.GetPixelSpan().SequenceEqual(missing.GetPixelSpan()), letter + " is missing");
        }
    }

    [Fact]
    public void DrawingAnUnchangedTextAllocatesNothing()
    {
        Label label = Box<Label>(Root.Transform, 0, 0, 700, 60);
        label.Text = "4.82M";
        using var bitmap = new SKBitmap(768, 1366);
        using var canvas = new SKCanvas(bitmap);
        Span<char> number = stackalloc char[5];
        // The first rounds fill caches and create what is needed once. The next 50 are measured,
        // for this thread alone.
        for (int i = 0; i < 50; i++)
            Frame(canvas, label, number);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 50; i++)
            Frame(canvas, label, number);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        // The digits go through a buffer on the stack and the function captures nothing, so the
        // test adds no allocations of its own.
        static void Frame(SKCanvas canvas, Label label, Span<char> number)
        {
            "4.82M".CopyTo(number);
            label.SetText(number);
            UiRoot.DrawAll(canvas);
        }
    }

    /// <summary>
    /// A single matching pixel is enough, since the edges of letters blend into other colours.
    /// </summary>
    private static bool Has(SKBitmap picture, Predicate<SKColor> wanted)
    {
        foreach (SKColor pixel in picture.Pixels)
        {
            if (wanted(pixel))
                return true;
        }
        return false;
    }
}
