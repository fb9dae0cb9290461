using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Engine.Tests;

/// <summary>Texts that run from right to left: players may write their names in Arabic or Hebrew.</summary>
public sealed class TextDirectionTests : UiTest
{
    private readonly RichText text = new();
    private readonly List<Glyph> glyphs = [];

    /// <summary>The second text has the letters in the order in which they stand on the screen, from left to right.</summary>
    [Theory]
    [InlineData("שלום", "םולש", true)]
    [InlineData("Ron שלום עולם 12!", "Ron 12 םלוע םולש!", true)]
    [InlineData("שלום Ron 1.5!", "!Ron 1.5 םולש", true)]
    [InlineData("שלום joined", "םולש joined", false)]
    [InlineData("3. שלום עולם: 1,000 (12)", "3. םלוע םולש: 1,000 (12)", false)]
    [InlineData("Ron 12", "Ron 12", true)]
    public void LettersStandInTheirReadingDirection(string written, string shown, bool isTyped)
    {
        Shape(written, isTyped);
        Assert.Equal(shown, string.Concat(glyphs.Select(g => text.Characters[g.Character])));
    }

    [Fact]
    public void ArabicLettersAreJoined()
    {
        Shape("ححح", isTyped: true);
        Assert.Equal(3, glyphs.Select(g => g.Id).Distinct().Count());
        Assert.DoesNotContain((ushort)0, glyphs.Select(g => g.Id));
    }

    [Fact]
    public void TheCaretStandsToTheLeftOfWhatWasTypedLast()
    {
        Label label = Box<Label>(Root.Transform, 0, 0, 700, 60);
        label.Markup = false;
        label.Text = "שלום";
        float[] places = [.. Enumerable.Range(0, 5).Select(label.Typed.CaretAt)];
        Assert.Equal((label.TextSize.X, 0f), (places[0], places[4]));
        Assert.Equal(places.OrderDescending(), places);
    }

    /// <summary>The name runs to the left, so its end is cut off on the left, and the dots replace it there.</summary>
    [Fact]
    public void TheDotsOfALongNameStandAtItsEnd()
    {
        Label label = Box<Label>(Root.Transform, 0, 0, 60, 60);
        label.Markup = false;
        label.Ellipsis = true;
        label.Text = "שלום עולם שלום";
        Assert.True(label.TextSize.X <= 60.1f);
        Assert.True(label.Typed.CaretAt(0) > 50f);
        using SkiaSharp.SKBitmap picture = Draw();
        // Dots are low: at the left end there is nothing above them. At the right end there are letters.
        Assert.False(HasInk(picture, 0, 6));
        Assert.True(HasInk(picture, 40, 60));
    }

    private static bool HasInk(SkiaSharp.SKBitmap picture, int from, int to)
    {
        for (int x = from; x < to; x++)
        {
            for (int y = 28; y < 45; y++)
            {
                if (At(picture, x, y).Red > 100)
                    return true;
            }
        }
        return false;
    }

    private void Shape(string written, bool isTyped)
    {
        text.Read(written, markup: false, 20f);
        TextShaper.Shape(text, isTyped, null, bold: false, glyphs);
        TextDirection.Order(text, glyphs, new TextLine(0, glyphs.Count, 0f, 0f, 0f, IsTorn: false));
    }
}
