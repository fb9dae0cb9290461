namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Settings of the plugin. All of them are optional.</summary>
public static class PlayFabPluginSettings
{
    public static InternetConnectionResult? CheckInternetConnection;

    /// <summary>Returns the date with which calls are signed. If it is null, the device's date is used.</summary>
    public static DateResult? GetDate;

    /// <summary>Called with the plugin's log lines. If it is null, they are dropped.</summary>
    public static StringResult? LogAction;

    public static bool LogEnable { get; set; }

    /// <summary>Also log what server-side scripts have logged.</summary>
    public static bool ServerLogEnable { get; set; }

    /// <summary>The longest pause, in seconds, before <see cref="PlayFabHelper.ExecuteCloudScriptAgain"/> sends a call.</summary>
    public static float MaxRequestTime { get; set; }
}
