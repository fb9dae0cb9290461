using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Balance;
using Check;
using Xunit;

namespace Game.Tests;

/// <summary>Regions write numbers with signs of their own; the game has letters for its languages only.</summary>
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
            string text = new BigNumber(-1234.5).GetAmount() + 1.5.ToString(CultureInfo.CurrentCulture);
            if (!text.EnumerateRunes().All(fonts.Have))
                faults.Add($"{region.Name}: {text}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Theory]
    [InlineData("de-DE", "1,5K")]
    [InlineData("en-GB", "1.5K")]
    [InlineData("ar-SA", "1.5K")]
    public void TheRegionsOwnSignsStayWhereTheyCanBeRead(string region, string text)
    {
        CultureInfo.CurrentCulture = DeviceLocale.WithReadableNumbers(new CultureInfo(region));
        Assert.Equal(text, new BigNumber(1500).GetAmount());
    }
}
