using System;
using System.Globalization;

/// <summary>Percents as the player's region writes them: 12%, 12 %, %12.</summary>
public static class PercentText
{
    public static string Of<T>(T percent, string format)
        where T : IFormattable => Of(NumberText.Of(percent, format));

    /// <param name="number">The number as text. A sign before it stays in front.</param>
    public static string Of(string number)
    {
        CultureInfo region = CultureInfo.CurrentCulture;
        int sign = number.Length > 0 && number[0] is '+' or '-' or '−' ? 1 : 0;
        return region.NumberFormat.PercentPositivePattern switch
        {
            // The pattern is also 0 if the system names no region. Then there is no space before the percent sign.
            0 when region.Name.Length > 0 => number + "\u00A0%",
            2 => number.Insert(sign, "%"),
            3 => number.Insert(sign, "%\u00A0"),
            _ => number + "%",
        };
    }
}
