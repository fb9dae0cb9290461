namespace Quorvi.Ads.Internal;

/// <summary>The library's own messages. They are written to the game's log only if <see cref="AdParameters.logsEnabled"/> is set.</summary>
public static class Logger
{
    public static void Log(string tag, string message)
    {
        if (AdParameters.current.logsEnabled)
            Engine.Log.Info(tag + message);
    }

    public static void LogWarning(string tag, string message)
    {
        if (AdParameters.current.logsEnabled)
            Engine.Log.Warn(tag + message);
    }

    public static void LogError(string tag, string message) => LogWarning(tag, message);
}
