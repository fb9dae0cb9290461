using System.Globalization;

/// <summary>The language that the player's system speaks, and how its region writes numbers.</summary>
public static class DeviceLocale
{
    /// <summary>The language of the system, such as "en"; empty when the system names none.</summary>
    public static string Language
    {
        get
        {
            CultureInfo culture = CultureInfo.CurrentUICulture;
            return culture.Name.Length == 0 ? "" : culture.TwoLetterISOLanguageName;
        }
    }

    /// <summary>The country as two letters, such as "DE"; empty when the system names none.</summary>
    public static string Region
    {
        get
        {
            string name = CultureInfo.CurrentCulture.Name;
            int dash = name.LastIndexOf('-');
            return dash >= 0 && name.Length == dash + 3 ? name[(dash + 1)..] : "";
        }
    }

    /// <summary>Copies a region, and replaces separators and minus signs that the game's main font doesn't have.</summary>
    public static CultureInfo WithReadableNumbers(CultureInfo region)
    {
        var readable = (CultureInfo)region.Clone();
        NumberFormatInfo numbers = readable.NumberFormat;
        if (numbers.NumberDecimalSeparator is not ("." or ","))
            numbers.NumberDecimalSeparator = ".";
        if (numbers.NumberGroupSeparator is not ("." or "," or "’"))
            numbers.NumberGroupSeparator = "\u00A0";
        if (numbers.NegativeSign is not ("-" or "−"))
            numbers.NegativeSign = "-";
        return readable;
    }
}
