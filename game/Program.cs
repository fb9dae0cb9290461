using System.Globalization;
using Engine;

/// <summary>Starts the game.</summary>
internal static class Program
{
    private static int Main(string[] args)
    {
        CultureInfo.CurrentCulture = DeviceLocale.WithReadableNumbers(CultureInfo.CurrentCulture);
        return Host.Run(AppInfo.Name, FirebaseDynamicLinksHelper.TakeStartLink(args), GameScenes.Open);
    }
}
