using System.Text;

/// <summary>Writes Roman numerals, with which the sets are numbered.</summary>
public static class Converter
{
    private static readonly (int Value, string Sign)[] signs =
        [(1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I")];

    /// <summary>Returns "" for numbers below 1.</summary>
    public static string ToRoman(int number)
    {
        var text = new StringBuilder();
        foreach ((int value, string sign) in signs)
        {
            for (; number >= value; number -= value)
                text.Append(sign);
        }
        return text.ToString();
    }
}
