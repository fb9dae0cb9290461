/*
 * Tests the number type for amounts of money: how it is shown, saved, read, compared, multiplied
 * and measured by its exponent. Tables of values fix the exact texts. For comparisons and
 * exponents the fast code is checked against a slow and plain calculation written out here, over
 * many random values from fixed seeds, so a failure can be repeated. The last test takes the type
 * through Saved and the player's preferences.
 */
using System;
using System.Globalization;
using Engine;
using Xunit;

namespace Game.Tests;

public class BigNumberTests : GameTest
{
    /// <summary>
    /// Small amounts are cut downwards, not rounded: 5.678 gives 5.67 and -5.678 gives -5.68. From
    /// 10 to 100 one decimal is left, as in 12.3 for 12.39. Larger ones are rounded to two, so
    /// 999999 becomes 1000K and not 1M. Pairs of letters start with aa at 1e15 and grow by a
    /// thousand each; beyond zz the exponent is shown.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(-0.0, "0")]
    [InlineData(0.004, "0")]
    [InlineData(0.056, "0.05")]
    [InlineData(5.678, "5.67")]
    [InlineData(-5.678, "-5.68")]
    [InlineData(10, "10")]
    [InlineData(12.39, "12.3")]
    [InlineData(15.7, "15.6")]
    [InlineData(11.1, "11")]
    [InlineData(99.99, "99.9")]
    [InlineData(100, "100")]
    [InlineData(123.456, "123.46")]
    [InlineData(999.999, "1000")]
    [InlineData(1000, "1K")]
    [InlineData(-1500, "-1.5K")]
    [InlineData(12340, "12.34K")]
    [InlineData(999999, "1000K")]
    [InlineData(1e6, "1M")]
    [InlineData(2.5e9, "2.5B")]
    [InlineData(1e12, "1T")]
    [InlineData(1e15, "1aa")]
    [InlineData(1e18, "1bb")]
    [InlineData(1e90, "1000yy")]
    [InlineData(9.99e92, "999zz")]
    [InlineData(1e95, "1E+95")]
    [InlineData(1.2345e100, "1.23E+100")]
    public void AmountsShowAsPlayersKnowThem(double value, string text) => Assert.Equal(text, new BigNumber(value).GetAmount());

    [Fact]
    public void TheLanguageOfTheDeviceRulesWhatIsShownButNotWhatIsSaved()
    {
        // The culture belongs to the thread, which other tests use later, so it is put back in the
        // end. German writes a comma for the decimals; saving and reading must keep to the point,
        // or a save would change its meaning with the language.
        CultureInfo before = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = new CultureInfo("de-DE");
            Assert.Equal("1,5K", new BigNumber(1500).GetAmount());
            Assert.Equal("1.500000E+003", new BigNumber(1500).GetSaveFormat());
            Assert.Equal(1.5, new BigNumber("1.5").GetValue());
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    /// <summary>
    /// Not a number is saved as zero and infinity as the largest double, cut to seven digits. That
    /// text stays below the limit, so it can be read back as a finite number.
    /// </summary>
    [Theory]
    [InlineData(0, "0.000000E+000")]
    [InlineData(-0.0, "0.000000E+000")]
    [InlineData(1500, "1.500000E+003")]
    [InlineData(-0.000025, "-2.500000E-005")]
    [InlineData(123456789, "1.234568E+008")]
    [InlineData(1.0000005, "1.000001E+000")]
    [InlineData(2.5000005e20, "2.500001E+020")]
    [InlineData(double.NaN, "0.000000E+000")]
    [InlineData(double.PositiveInfinity, "1.797693E+308")]
    public void SavedAmountsHaveSevenDigitsAndAreFinite(double value, string text)
    {
        string saved = new BigNumber(value).GetSaveFormat();
        Assert.Equal(text, saved);
        // Saving what was read must give the same text, so an amount does not drift over many
        // saves.
        Assert.Equal(saved, new BigNumber(saved).GetSaveFormat());
    }

    /// <summary>
    /// Blanks around a number and an exponent are accepted; separators for groups, unit letters and
    /// currency signs are not. "1e999" is too large for a double and becomes 0, whereas an infinite
    /// value is saved as the largest double.
    /// </summary>
    [Theory]
    [InlineData(null, 0)]
    [InlineData("", 0)]
    [InlineData("abc", 0)]
    [InlineData("1,5", 0)]
    [InlineData("1.5K", 0)]
    [InlineData("$5", 0)]
    [InlineData("NaN", 0)]
    [InlineData("Infinity", 0)]
    [InlineData("1e999", 0)]
    [InlineData(" 2.5E+3 ", 2500)]
    [InlineData("1e3", 1000)]
    [InlineData("-2.5", -2.5)]
    public void OnlyPlainNumbersAreRead(string? text, double value) => Assert.Equal(value, new BigNumber(text).GetValue());

    [Fact]
    public void AmountsAreComparedOnTwoDecimals()
    {
        BigNumber a = 1.009, b = 1.001;
        // Both numbers are cut to 1.00, so neither is greater. Equality between two amounts looks
        // at the full values and tells them apart, so "not less and not greater" does not mean
        // equal here.
        Assert.True(a >= b && a <= b && !(a > b) && !(a < b));
        Assert.False(a == b);
        Assert.True(a != b);
        Assert.True(new BigNumber(0.02) > 0.01 && new BigNumber(0.01) < 0.02);
        Assert.True(3 >= new BigNumber(3.009));
        // 3.009 is cut to 3.00 and still counts as 3, while 3.01 is the first value above it.
        Assert.False(3 >= new BigNumber(3.01));
        Assert.True(3 <= new BigNumber(3.009));

        BigNumber nothing = 0.005, something = 0.01, debt = -3, nan = double.NaN;
#pragma warning disable RS0030 // These operators are tested here. All other code must not use them.
        // Compared with a plain zero, whatever is below 0.01 counts as nothing, debts included.
        Assert.True(nothing == 0 && something != 0 && debt == 0);
        Assert.False(debt != 0);
        Assert.True(new BigNumber(5) == 10.0);
        Assert.False(new BigNumber(5.5) == 5.5);
        Assert.True(0.0 == new BigNumber(7));
        Assert.False(nan == 0.0 || nan != 0.0);
#pragma warning restore RS0030
        Assert.True(nothing <= 0 && something > 0 && debt <= 0);
        // As with a double, each ordered comparison with a value that is no number is false.
        // Equality of two such amounts, however, is true.
        Assert.False(nan >= a || nan <= a || nan > a || nan < a);
        Assert.True(nan == new BigNumber(double.NaN));
    }

    /// <summary>Comparisons have a shortcut for numbers that clearly differ. It must give the same result.</summary>
    [Fact]
    public void ComparingIsTheSameAsCuttingBothToTwoDecimals()
    {
        var random = new Random(1);
        for (int i = 0; i < 300_000; i++)
        {
            double x = (random.NextDouble() - 0.3) * Math.Pow(10, random.Next(-4, 308));
            // The four cases are a neighbour within 0.025, a neighbour that differs only in the
            // last digits of a double, an unrelated number, and x itself rounded to two decimals.
            // The close ones are where a shortcut could decide wrongly.
            double y = random.Next(4) switch
            {
                0 => x + ((random.NextDouble() - 0.5) * 0.05),
                1 => x * (1 + ((random.NextDouble() - 0.5) * 1e-14)),
                2 => (random.NextDouble() - 0.3) * Math.Pow(10, random.Next(-4, 308)),
                _ => Math.Round(x, 2),
            };
            double fx = Math.Floor(x * 100) / 100, fy = Math.Floor(y * 100) / 100;
            BigNumber a = x, b = y;
            // The comparisons bind more tightly than ==, so each term asks whether the type and
            // the plain calculation agree.
            Assert.True(a >= b == fx >= fy && a <= b == fx <= fy && a > b == fx > fy && a < b == fx < fy, $"{x:R} and {y:R}");
        }
    }

    [Fact]
    public void AFloatFactorMeansWhatTheDesignerWrote()
    {
        // As a double, 0.1f is 0.100000001..., which would add more than one to a billion's tenth.
        // The factor must act as 0.1.
        Assert.Equal(1e9 * 0.1, (new BigNumber(1e9) * 0.1f).GetValue());
        // Only four decimals of a float count, so 0.33333f acts as 0.3333. With the cast to double
        // in the last check the factor is taken as it is.
        Assert.Equal(1e9 * 0.3333, (0.33333f * new BigNumber(1e9)).GetValue());
        // A whole number must not become a float, which is exact up to 16 million only.
        Assert.Equal(16777217.0 * 3, (new BigNumber(3) * 16777217).GetValue());
        Assert.Equal(1e9 * 0.33333f, (new BigNumber(1e9) * (double)0.33333f).GetValue());
    }

    [Fact]
    public void TheExponentIsThatOfRepeatedDivisionsByTen()
    {
        var random = new Random(2);
        for (int e = -9; e <= 308; e++)
        {
            // Parsing gives the double nearest to the power of ten, which Math.Pow does not
            // promise.
            double power = double.Parse("1e" + e, CultureInfo.InvariantCulture);
            for (int i = 0; i < 100; i++)
            {
                // The power and its two neighbours on either side are where an exponent is most
                // easily off by one. The rest is spread up to ten times the power, or 1.7 times at
                // 308, as more would exceed the largest double.
                double x = i switch
                {
                    0 => power,
                    1 => Math.BitIncrement(power),
                    2 => Math.BitDecrement(power),
                    3 => Math.BitDecrement(Math.BitDecrement(power)),
                    4 => Math.BitIncrement(Math.BitIncrement(power)),
                    _ => power * (1 + random.NextDouble() * (e == 308 ? 0.7 : 9)),
                };
                // The negative value is passed to show that the sign has no influence on the
                // exponent.
                Assert.True(ByDivision(x) == BigNumber.GetMultiplier(-x), $"{x:R}");
            }
        }
        // Dividing 1e72 by ten again and again gathers rounding errors, and after 71 steps the
        // rest is already just below 10. The result is therefore 71, and the fast way must give
        // the same.
        Assert.Equal(71, new BigNumber(1e72).GetIndex());
        Assert.Equal(308, new BigNumber(double.PositiveInfinity).GetIndex());
        Assert.Equal(0, new BigNumber(double.NaN).GetIndex());
    }

    [Fact]
    public void ASavedAmountComesBackAndOneThatIsNoNumberIsNotSaved()
    {
        Saved<BigNumber> soft = new("SofteNotationAmount", 7);
        Assert.Equal(7, soft.Value.GetValue());
        soft.Value = 1500;
        // Dividing by zero gives infinity, which is not stored. An error is logged, and the amount
        // stays at the 1500 set before.
        soft.Value /= 0;
        Assert.Contains("Infinity", Log.TakeError());
        Assert.Equal("1.500000E+003", PlayerPrefsController.GetString("SofteNotationAmount", ""));
        Assert.Equal(1500, soft.Value.GetValue());
        PlayerPrefsController.SetString("SofteNotationAmount", "lots");
        // The 7 is used only while nothing is saved. A saved text that is no number reads as 0.
        Assert.Equal(0, soft.Value.GetValue());
    }

    /// <summary>
    /// The slow reference for the exponent: it counts the steps by ten until the value lies between
    /// 1 and 10. 0.05 goes to 0.5 and 5, which gives -2. Values below 1e-7 give 0. The value must
    /// be finite, as infinity divided by ten stays infinite and the loop would not end.
    /// </summary>
    private static int ByDivision(double value)
    {
        double a = Math.Abs(value);
        int e = 0;
        if (a < 1e-7)
            return 0;
        for (; a < 1; a *= 10)
            e--;
        for (; a >= 10; a /= 10)
            e++;
        return e;
    }
}
