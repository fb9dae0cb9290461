using System;
using System.Globalization;

/// <summary>Numbers as the player's region writes them: 1.5 or 1,5.</summary>
public static class NumberText
{
    public static string Of<T>(T number, string? format = null)
        where T : IFormattable => number.ToString(format, CultureInfo.CurrentCulture);
}
