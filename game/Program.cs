/*
 * Sets the culture before the engine runs, then passes Host.Run the callback that opens the scene.
 */
using System.Globalization;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Starts the game.</summary>
internal static class Program
{
    private static int Main(string[] args)
    {
        CultureInfo.CurrentCulture = DeviceLocale.WithReadableNumbers(CultureInfo.CurrentCulture);
        return Host.Run(AppInfo.Name, args, GameScenes.Has, Start);
    }

    private static void Start(string? scene)
    {
        // Restore first, so the opening scene finds the restored values.
        if (Host.Restored is { } file)
            PlayerPrefsManager.Restore(file);
        GameScenes.Open(scene);
    }
}
