/*
 * Stores an amount as a mantissa and a decimal exponent, and derives from them a display number
 * and a suffix. The constructors fill the pair and call RecalculaPrefix for the display part.
 * Addition, subtraction and comparison first convert the right side to the left side's exponent
 * with InOwnSteps. Sums, differences and products then go through With, which normalises a copy
 * before its text is derived, so the operands stay unchanged.
 */
using System;
using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>An earlier kind of amount: a float and a decimal exponent. <see cref="BigNumber"/> has replaced it.</summary>
public sealed class UnitAmount
{
    /// <summary>From this exponent on, amounts are shown as "1.5E+100".</summary>
    private const int FirstWritten = 100;

    private readonly UnitType unitType;
    private float eNotationAmount;
    private int eNotationMultiplyingFactor;
    private float amount;
    private string prefix = "";

    public UnitAmount(UnitType _unitType)
    {
        unitType = _unitType;
        RecalculaPrefix();
    }

    public UnitAmount(UnitAmount _unitAmount)
    {
        unitType = _unitAmount.unitType;
        eNotationAmount = _unitAmount.eNotationAmount;
        eNotationMultiplyingFactor = _unitAmount.eNotationMultiplyingFactor;
        amount = _unitAmount.amount;
        // Copied as well, because RecalculaPrefix leaves the prefix alone when the suffix table
        // has no entry for the exponent.
        prefix = _unitAmount.prefix;
        RecalculaPrefix();
    }

    /// <summary>Reads 1.5E+06, 150K or 2,5M.</summary>
    public UnitAmount(string _eNotation, UnitType _unitType)
    {
        unitType = _unitType;
        // Parse uses the invariant culture, so 2,5M has to become 2.5M first.
        string text = _eNotation.Replace(',', '.');
        int sign = text.IndexOf('E');
        if (sign >= 0)
        {
            eNotationAmount = Parse(text.AsSpan(0, sign));
            // The sign after the E is skipped, so 1E-05 is read as 1E+05.
            if (text.Length > sign + 2 && int.TryParse(text.AsSpan(sign + 2), NumberStyles.None, CultureInfo.InvariantCulture, out int exponent))
                eNotationMultiplyingFactor = exponent;
        }
        else
        {
            // For 150K the number is 150, and the rest, K, selects the exponent.
            string number = RemoveLetters(text);
            eNotationAmount = amount = Parse(number);
            GetMultiplierFromString(text[number.Length..]);
        }
        RecalculaPrefix();
    }

    public static UnitAmount operator +(UnitAmount a, UnitAmount b)
    {
        // Adds in steps of a's exponent: 1.5E+03 plus 2E+02 is 1.5 + 0.2, so 1.7E+03. The result
        // keeps a's unit type.
        float sum = a.InOwnSteps(b) + a.eNotationAmount;
        // A far larger b overflows the float: for 1E+00 plus 1E+50 the sum is infinite, so b alone
        // is taken. The lost part is far below a float's precision.
        return float.IsInfinity(sum) ? a.With(b.eNotationAmount, b.eNotationMultiplyingFactor) : a.With(sum, a.eNotationMultiplyingFactor);
    }

    public static UnitAmount operator +(UnitAmount a, float b) => a + Of(b, a.unitType);

    public static UnitAmount operator +(float a, UnitAmount b) => Of(a, b.unitType) + b;

    public static UnitAmount operator -(UnitAmount a, UnitAmount b)
    {
        float rest = a.eNotationAmount - a.InOwnSteps(b);
        // The same overflow rule as in addition, with b's sign turned because b is subtracted.
        return float.IsInfinity(rest) ? a.With(-b.eNotationAmount, b.eNotationMultiplyingFactor) : a.With(rest, a.eNotationMultiplyingFactor);
    }

    public static UnitAmount operator *(UnitAmount a, float b) => a.With(a.eNotationAmount * b, a.eNotationMultiplyingFactor);

    /// <summary>
    /// Gives a plain ratio, since both mantissas share one exponent: 6E+03 by 2E+02 is 6 / 0.2,
    /// about 30.
    /// </summary>
    public static float operator /(UnitAmount a, UnitAmount b) => a.eNotationAmount / a.InOwnSteps(b);

    /// <summary>Only the value is divided: <see cref="GetAmount()"/> of the result still returns the text of the left side.</summary>
    public static UnitAmount operator /(UnitAmount a, float b) => new(a) { eNotationAmount = a.eNotationAmount / b };

    public static bool operator >=(UnitAmount a, UnitAmount b) => a.eNotationAmount >= a.InOwnSteps(b);

    public static bool operator <=(UnitAmount a, UnitAmount b) => a.eNotationAmount <= a.InOwnSteps(b);

    public static bool operator >(UnitAmount a, UnitAmount b) => a.eNotationAmount > a.InOwnSteps(b);

    public static bool operator <(UnitAmount a, UnitAmount b) => a.eNotationAmount < a.InOwnSteps(b);

    /// <summary>
    /// Compares values, unlike Equals. Two nulls are equal, and one null equals no amount;
    /// ReferenceEquals and "is not null" keep the operator from calling itself.
    /// </summary>
    public static bool operator ==(UnitAmount? a, UnitAmount? b) =>
        ReferenceEquals(a, b) || (a is not null && b is not null && a.eNotationAmount == a.InOwnSteps(b));

    public static bool operator !=(UnitAmount? a, UnitAmount? b) => !(a == b);

    public UnitType GetUnitType() => unitType;

    /// <summary>The text for the player: 1.5K.</summary>
    public string GetAmount() => amount == 0f ? "0" : amount.ToString("#.##", CultureInfo.CurrentCulture) + prefix;

    /// <summary>
    /// MathF.Round accepts 0 to 6 digits and throws for others.
    /// </summary>
    public string GetAmount(int digits) => MathF.Round(amount, digits).ToString("G7", CultureInfo.CurrentCulture) + prefix;

    /// <summary>The text for the player, with a blank between the thousands.</summary>
    public string GetSeparateAmount()
    {
        if (amount == 0f)
            return "0";
        // Cloned because the culture's own format is shared and may be read-only.
        var format = (NumberFormatInfo)NumberFormatInfo.CurrentInfo.Clone();
        format.NumberGroupSeparator = " ";
        return amount.ToString("n", format) + prefix;
    }

    /// <summary>
    /// Becomes infinite above about 3.4E+38, the limit of a float.
    /// </summary>
    public float GetAmountFloat() => eNotationAmount * MathF.Pow(10f, eNotationMultiplyingFactor);

    public string GetENotation() => string.Create(CultureInfo.InvariantCulture, $"{eNotationAmount:G7}E+{eNotationMultiplyingFactor}");

    /// <summary>True only for the same object, not for another one with the same value.</summary>
    public override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public override int GetHashCode() => RuntimeHelpers.GetHashCode(this);

    /// <summary>
    /// Goes through text so that the string constructor splits off the exponent: 12345678 is
    /// written as 1.234568E+07 and read as 1.234568 and 7.
    /// </summary>
    private static UnitAmount Of(float value, UnitType unitType) => new(value.ToString("G7", CultureInfo.InvariantCulture), unitType);

    private static float Parse(ReadOnlySpan<char> text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : 0f;

    /// <summary>Takes away the one or two letters at the end.</summary>
    private static string RemoveLetters(string data)
    {
        if (data.Length < 2 || !char.IsLetter(data[^1]))
            return data;
        // The length check leaves at least one character for the number, so 5K loses only its K.
        return data.Length > 2 && char.IsLetter(data[^2]) ? data[..^2] : data[..^1];
    }

    /// <summary>
    /// Each place in the table stands for three powers of ten, so index 2 gives exponent 6. Letters
    /// that are not found give -1, which is raised to 0.
    /// </summary>
    private void GetMultiplierFromString(string letters) => eNotationMultiplyingFactor = 3 * Math.Max(0, BigNumber.Suffixes.IndexOf(letters));

    /// <summary>The other amount's mantissa, converted to this amount's exponent.</summary>
    private float InOwnSteps(UnitAmount other) =>
        other.eNotationAmount * MathF.Pow(10f, other.eNotationMultiplyingFactor - eNotationMultiplyingFactor);

    private UnitAmount With(float mantissa, int exponent)
    {
        // The exponent must be final before RecalculaPrefix runs, since rounding, suffix and
        // display number depend on it.
        var result = new UnitAmount(this) { eNotationAmount = mantissa, eNotationMultiplyingFactor = exponent };
        result.GetENotationMultiplyingFactor();
        result.RecalculaPrefix();
        return result;
    }

    /// <summary>Brings the mantissa between 1 and 10, as far as the exponent allows.</summary>
    private void GetENotationMultiplyingFactor()
    {
        // An infinite number would never get below 10.
        if (!float.IsFinite(eNotationAmount))
            return;
        // 0.05 with exponent 3 becomes 5 with exponent 1. Stopping at exponent 0 leaves fractions
        // below 1 as they are and ends the loop for zero.
        while (eNotationAmount is > -1f and < 1f && eNotationMultiplyingFactor >= 1)
        {
            eNotationAmount *= 10f;
            eNotationMultiplyingFactor--;
        }
        // 250 with exponent 0 becomes 2.5 with exponent 2.
        while (eNotationAmount is >= 10f or < -10f)
        {
            eNotationAmount /= 10f;
            eNotationMultiplyingFactor++;
        }
    }

    private void RecalculaPrefix()
    {
        // Keeps as many decimals as the exponent has steps, which rounds to whole units:
        // 1.23456E+03 becomes 1.235E+03, or 1235. Gear scores keep their fractions. Math.Round
        // allows at most 15 digits, hence the clamp.
        if (unitType != UnitType.GearScore)
            eNotationAmount = (float)Math.Round((double)eNotationAmount, Math.Clamp(eNotationMultiplyingFactor, 0, 15));
        if (eNotationMultiplyingFactor >= FirstWritten)
        {
            prefix = "E+" + eNotationMultiplyingFactor.ToString(CultureInfo.InvariantCulture);
            amount = eNotationAmount;
            return;
        }
        int step = eNotationMultiplyingFactor / 3;
        if (step < BigNumber.Suffixes.Length)
            prefix = BigNumber.Suffixes[step];
        // The remainder moves into the number: 1.5 with exponent 4 shows 15 with the suffix at
        // index 1.
        amount = eNotationAmount * MathF.Pow(10f, eNotationMultiplyingFactor % 3);
    }
}
