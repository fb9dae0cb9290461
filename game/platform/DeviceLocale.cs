using System.Globalization;

/// <summary>The language that the player's system speaks.</summary>
public static class DeviceLocale
{
    /// <summary>Two letters, such as "en"; empty when the system names none.</summary>
    public static string Language
    {
        get
        {
            CultureInfo culture = CultureInfo.CurrentUICulture;
            return culture.Name.Length == 0 ? "" : culture.TwoLetterISOLanguageName;
        }
    }
}
