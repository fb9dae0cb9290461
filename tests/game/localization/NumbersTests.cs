/*
 * Writes amounts, percents and times as text and compares them with the characters of the fonts or
 * with exact strings. The formatters are not told a region, so the first two tests put a culture
 * from DeviceLocale.WithReadableNumbers into CultureInfo.CurrentCulture before they call them.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Balance;
using Check;
using Xunit;

namespace Game.Tests;

/// <summary>Some regions write numbers with their own characters, but the game's fonts only have those of its languages.</summary>
public sealed class NumbersTests : GameTest
{
    [Fact]
    public void InEveryRegionAmountsAreWrittenWithSignsThatTheFontsHave()
    {
        var fonts = new Fonts(new Repository(SourceFolder.Root));
        var faults = new List<string>();
        foreach (CultureInfo region in CultureInfo.GetCultures(CultureTypes.SpecificCultures))
        {
            CultureInfo.CurrentCulture = DeviceLocale.WithReadableNumbers(region);
            string text = new BigNumber(-1234.5).GetAmount() + new BigNumber(12345).GetAmountInSentence() + PercentText.Of("+1");
            // Runes are checked instead of chars, so that a surrogate pair is looked up as one
            // character. Faults are collected, so that one run names every region that fails.
            if (!text.EnumerateRunes().All(fonts.Have))
                faults.Add($"{region.Name}: {text}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Theory]
    [InlineData("de-DE", "1,5K", "1.500", "+20 %")]
    [InlineData("en-GB", "1.5K", "1,500", "+20%")]
    [InlineData("fr-FR", "1,5K", "1 500", "+20 %")]
    [InlineData("tr-TR", "1,5K", "1.500", "+%20")]
    [InlineData("ar-SA", "1.5K", "1 500", "+20%")]
    [InlineData("", "1.5K", "1,500", "+20%")]
    public void TheRegionsOwnSignsStayWhereTheyCanBeRead(string region, string amount, string inSentence, string percents)
    {
        CultureInfo.CurrentCulture = DeviceLocale.WithReadableNumbers(new CultureInfo(region));
        // The cases are typed with ordinary spaces, but the game must write no-break spaces, which
        // keep a number on one line.
        Assert.Equal((amount, inSentence.Replace(' ', '\u00A0')), (new BigNumber(1500).GetAmount(), new BigNumber(1500).GetAmountInSentence()));
        Assert.Equal(percents.Replace(' ', '\u00A0'), PercentText.Of("+20"));
        Assert.Equal("999", new BigNumber(999).GetAmountInSentence());
        // At 1500 the two forms differ, but at 1500000 a sentence uses the short form too.
        Assert.Equal(new BigNumber(1500000).GetAmount(), new BigNumber(1500000).GetAmountInSentence());
    }

    /// <summary>
    /// 97206 is 86400 + 3 * 3600 + 6 seconds, hence 1d 3h 0m 6s. The usual text stops after the
    /// hours, the rough one after the days.
    /// </summary>
    [Theory]
    [InlineData(0, "0s", "0s", "0s")]
    [InlineData(125, "2m", "2m", "2m 5s")]
    [InlineData(97206, "1d 3h", "1d", "1d 3h 0m 6s")]
    public void TimesBeginWithTheirFirstUnit(int seconds, string usual, string rough, string whole) =>
        Assert.Equal((usual, rough, whole), (TimeText.Of(seconds), TimeText.Of(seconds, isRough: true), TimeText.Whole(TimeSpan.FromSeconds(seconds))));
}
