namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>What the plugin is given by the game; nothing has to be.</summary>
public static class PlayFabPluginSettings
{
    public static InternetConnectionResult? CheckInternetConnection;

    /// <summary>The date that signs calls; that of the device if nobody knows better.</summary>
    public static DateResult? GetDate;

    /// <summary>Where the plugin's log lines go.</summary>
    public static StringResult? LogAction;

    public static bool LogEnable { get; set; }

    /// <summary>Also log what server-side scripts have logged.</summary>
    public static bool ServerLogEnable { get; set; }

    /// <summary>Seconds of the longest wait before a call is sent again.</summary>
    public static float MaxRequestTime { get; set; }
}
