using System;
using System.Globalization;

/// <summary>An amount of any size: every currency, price, reward and gear score.</summary>
/// <remarks>
/// Comparisons such as >= use only two decimals, because players see no more: 10 is enough for a price of 10.004. But == between two amounts
/// is exact.
/// </remarks>
public readonly struct BigNumber : IEquatable<BigNumber>
{
    private const double Epsilon = 1e-7;
    private const double Acurracy = 100.0;

    /// <summary>The largest exponent that a suffix can show. Larger amounts are shown with the exponent itself.</summary>
    private const int LastSuffixed = 92;

    private static readonly string[] suffix = MakeSuffixes();

    /// <summary>Room enough for every amount's text, in any culture.</summary>
    public const int LongestAmount = 48;

    private readonly double val;

    /// <summary>The suffixes of amounts, one for each factor of a thousand. The first one is empty.</summary>
    internal static ReadOnlySpan<string> Suffixes => suffix;

    public BigNumber(BigNumber number) => val = number.val;

    /// <summary>Reads a number with a point as decimal separator; anything else is 0.</summary>
    public BigNumber(string? s) =>
        val = double.TryParse(s, NumberStyles.Float, CultureInfo.InvariantCulture, out double parsed) && double.IsFinite(parsed) ? parsed : 0.0;

    public BigNumber(double d) => val = d;

    public BigNumber(int d) => val = d;

    /// <summary>False after a division by zero or an overflow.</summary>
    public bool IsFinite => double.IsFinite(val);

    public static implicit operator BigNumber(int value) => new(value);

    public static implicit operator BigNumber(double value) => new(value);

    public static explicit operator double(BigNumber number) => number.val;

    public static explicit operator float(BigNumber number) => (float)number.val;

    public static BigNumber operator +(BigNumber left, BigNumber right) => new(left.val + right.val);

    public static BigNumber operator +(BigNumber left, double right) => new(left.val + right);

    public static BigNumber operator +(double left, BigNumber right) => new(left + right.val);

    public static BigNumber operator -(BigNumber left, BigNumber right) => new(left.val - right.val);

    public static BigNumber operator -(BigNumber left, double right) => new(left.val - right);

    public static BigNumber operator -(double left, BigNumber right) => new(left - right.val);

    public static BigNumber operator *(BigNumber left, BigNumber right) => new(left.val * right.val);

    public static BigNumber operator *(BigNumber left, double right) => new(left.val * right);

    public static BigNumber operator *(double left, BigNumber right) => new(left * right.val);

    public static BigNumber operator *(BigNumber left, float right) => new(left.val * Factor(right));

    public static BigNumber operator *(float left, BigNumber right) => new(Factor(left) * right.val);

    // Without these two a whole number would be taken for a float, which is exact up to 16 million only.
    public static BigNumber operator *(BigNumber left, long right) => new(left.val * right);

    public static BigNumber operator *(long left, BigNumber right) => new(left * right.val);

    public static BigNumber operator /(BigNumber left, BigNumber right) => new(left.val / right.val);

    public static BigNumber operator /(BigNumber left, double right) => new(left.val / right);

    public static bool operator >=(BigNumber left, BigNumber right) =>
        AreClose(left.val, right.val) ? Floor(left.val) >= Floor(right.val) : left.val >= right.val;

    public static bool operator <=(BigNumber left, BigNumber right) =>
        AreClose(left.val, right.val) ? Floor(left.val) <= Floor(right.val) : left.val <= right.val;

    public static bool operator >(BigNumber left, BigNumber right) =>
        AreClose(left.val, right.val) ? Floor(left.val) > Floor(right.val) : left.val > right.val;

    public static bool operator <(BigNumber left, BigNumber right) =>
        AreClose(left.val, right.val) ? Floor(left.val) < Floor(right.val) : left.val < right.val;

    public static bool operator >=(int left, BigNumber right) => left >= Floor(right.val);

    public static bool operator <=(int left, BigNumber right) => left <= Floor(right.val);

    /// <summary>Can be true although the left value is smaller. So BannedSymbols.txt forbids this operator.</summary>
    public static bool operator ==(BigNumber left, double right) => Floor(left.val) - Math.Floor(right) < Epsilon;

    public static bool operator !=(BigNumber left, double right) => Floor(left.val) - Math.Floor(right) >= Epsilon;

    public static bool operator ==(double left, BigNumber right) => Math.Floor(left) - Floor(right.val) < Epsilon;

    public static bool operator !=(double left, BigNumber right) => Math.Floor(left) - Floor(right.val) >= Epsilon;

    public static bool operator ==(BigNumber left, BigNumber right) => left.Equals(right);

    public static bool operator !=(BigNumber left, BigNumber right) => !left.Equals(right);

    /// <summary>The decimal exponent of a number: 2 for 999, 3 for 1000.</summary>
    public static int GetMultiplier(double value) => DecimalExponent.Of(value);

    public double GetValue() => val;

    /// <summary>The amount cut down to two decimals.</summary>
    public double FloorRoundedValue() => Floor(val);

    /// <summary>The amount cut down to a whole number. It pays for the same whole prices as the amount itself.</summary>
    public BigNumber Whole() => Math.Floor(Floor(val));

    /// <summary>A price as a whole number. If an amount pays for it, <see cref="Whole"/> shows at least as much, otherwise less.</summary>
    public static BigNumber WholePrice(BigNumber price, BigNumber has)
    {
        double whole = Math.Ceiling(Math.Round(price.val, 2));
        return has >= price ? Math.Min(whole, has.Whole().val) : whole;
    }

    public int GetIndex() => DecimalExponent.Of(val);

    public float GetAmountFloat() => (float)val;

    /// <summary>The text for the player: 1.5K, 12.3M, 7aa.</summary>
    public string GetAmount()
    {
        Span<char> text = stackalloc char[LongestAmount];
        return text[..WriteAmount(text)].ToString();
    }

    /// <summary>The text within a sentence, where 1K would read like a code: 1,000 and 250,000, but 1.5M.</summary>
    public string GetAmountInSentence() =>
        val is >= 1e3 and < 1e6 ? NumberText.Of(Math.Truncate(val), "N0") : GetAmount();

    /// <summary>Writes the text for the player into a buffer, for displays that follow an amount frame by frame.</summary>
    /// <returns>The length of the text.</returns>
    public int WriteAmount(Span<char> text)
    {
        int e = DecimalExponent.Of(val);
        if (e <= 0)
            return Show(Floor(val), "", text);
        if (e == 1)
            return Show(Math.Truncate(val / 0.1) / 10.0, "", text);
        if (e > LastSuffixed)
            return val.TryFormat(text, out int length, "G3", CultureInfo.CurrentCulture) ? length : 0;
        double mantissa = val / MyPow(10.0, e - 2);
        int places = 2 - (e % 3);
        if (places >= 1)
            mantissa /= MyPow(10.0, places);
        return Show(mantissa, suffix[e / 3], text);
    }

    /// <summary>The text for the save, with seven digits: 1.500000E+003.</summary>
    public string GetSaveFormat()
    {
        // A save must hold what can be read again. Adding 0 turns -0, which would show its sign, into 0.
        double finite = double.IsNaN(val) ? 0.0 : Math.Clamp(val, double.MinValue, double.MaxValue) + 0.0;
        // Not "E6": that rounds some exact halves down.
        return finite.ToString("0.000000E+000", CultureInfo.InvariantCulture);
    }

    public bool Equals(BigNumber other) => val.Equals(other.val);

    public override bool Equals(object? obj) => obj is BigNumber other && Equals(other);

    public override int GetHashCode() => val.GetHashCode();

    /// <summary>Only for debuggers and logs; players see <see cref="GetAmount"/>.</summary>
    public override string ToString() => val.ToString(CultureInfo.InvariantCulture);

    private static double Floor(double value) => Math.Floor(value * Acurracy) / Acurracy;

    /// <summary>Whether cutting two amounts to two decimals could change their order. If not, two slow divisions are saved.</summary>
    private static bool AreClose(double left, double right) =>
        Math.Abs(left - right) <= (Math.Abs(right * Acurracy) * 1e-16) + 0.02;

    /// <summary>A float such as 0.1 is slightly more than 0.1; four decimals bring back what the designer wrote.</summary>
    private static double Factor(float value) => Math.Round((double)value, 4);

    private static double MyPow(double num, int exp)
    {
        double result = 1.0;
        while (exp > 0)
        {
            if ((exp & 1) == 1)
                result *= num;
            exp >>= 1;
            num *= num;
        }
        return result;
    }

    private static int Show(double mantissa, string unit, Span<char> text)
    {
        // Adding 0 turns -0, which would show its sign, into 0.
        (mantissa + 0.0).TryFormat(text, out int length, "0.##", CultureInfo.CurrentCulture);
        unit.CopyTo(text[length..]);
        return length + unit.Length;
    }

    private static string[] MakeSuffixes()
    {
        var all = new string[31];
        string[] words = ["", "K", "M", "B", "T"];
        words.CopyTo(all, 0);
        for (int i = words.Length; i < all.Length; i++)
            all[i] = new string((char)('a' + i - words.Length), 2);
        return all;
    }
}
