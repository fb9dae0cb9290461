/*
 * Checks UnitAmount from text to result: how a text is parsed, shown and stored, and how amounts
 * of very different sizes add, divide and compare.
 */
using System.Globalization;
using Xunit;

namespace Game.Tests;

public sealed class UnitAmountTests : GameTest
{
    /// <summary>
    /// Each case gives the text, the shown form and the stored form. Dot and comma both work as
    /// decimal separators, an unknown suffix is dropped, and a text without digits counts as 0.
    /// </summary>
    [Theory]
    [InlineData("1.5K", "1.5K", "1.5E+3")]
    [InlineData("2,5M", "2.5M", "2.5E+6")]
    [InlineData("7aa", "7aa", "7E+15")]
    [InlineData("150", "150", "150E+0")]
    [InlineData("5x", "5", "5E+0")]
    [InlineData("1.5E+06", "1.5M", "1.5E+6")]
    [InlineData("1.5E-06", "1.5M", "1.5E+6")]
    [InlineData("1.5E+120", "1.5E+120", "1.5E+120")]
    [InlineData("E", "0", "0E+0")]
    [InlineData("", "0", "0E+0")]
    public void ATextIsReadAndShownWhateverTheLanguage(string text, string shown, string stored)
    {
        CultureInfo usual = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
            // Only the shown form follows the culture, so 1.5K becomes 1,5K here while the stored
            // form keeps its dot.
            Assert.Equal(shown.Replace('.', ','), new UnitAmount(text, UnitType.Soft).GetAmount());
            Assert.Equal(stored, new UnitAmount(text, UnitType.Soft).GetENotation());
        }
        finally
        {
            CultureInfo.CurrentCulture = usual;
        }
    }

    [Fact]
    public void AmountsOfDifferentSizesCanBeCalculatedWith()
    {
        UnitAmount some = Amount("1.5K"), few = Amount("500"), huge = Amount("1E+90");
        Assert.Equal("2K", (some + few).GetAmount());
        // The smaller amount comes first here: 500 + 1500 must give 2K in either order.
        Assert.Equal("2K", (few + some).GetAmount());
        Assert.Equal("2K", (500f + some).GetAmount());
        Assert.Equal("1K", (some - few).GetAmount());
        Assert.Equal("15K", (some * 10f).GetAmount());
        Assert.Equal(3f, some / few, 5);
        // Beside 1E+90 the 500 is too small to show. The suffix zz lies 25 steps of a thousand
        // above aa, which is 1E+15.
        Assert.Equal("1zz", (few + huge).GetAmount());
        Assert.True(huge > some && few < some && some == new UnitAmount(some) && some != few);
        // More than a float can hold: the conversion must still end.
        Assert.False(float.IsFinite((some * float.MaxValue * float.MaxValue).GetAmountFloat()));
    }

    private static UnitAmount Amount(string text) => new(text, UnitType.Soft);
}
