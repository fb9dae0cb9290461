using System.Globalization;

namespace Quorvi.Ads.Internal;

/// <summary>The language and country of the device, such as "de-AT". On a phone, a plugin provides them.</summary>
public static class LocaleGetter
{
    private static AndroidJavaClassCustom? plugin;

    public static string GetLocale()
    {
        plugin ??= new AndroidJavaClassCustom("com.passinglane.locale.LocalePlugin");
        return plugin.CallStatic<string>("getCurrentLocaleString") ?? CultureInfo.CurrentUICulture.Name;
    }
}
