using System;

/// <summary>The version code of the installed game.</summary>
public static class VersionChecker
{
    private static Func<int>? getVersionCode;
    private static bool initialized;

    /// <summary>Finds whoever knows the version; the first question does so by itself.</summary>
    public static void Init()
    {
        getVersionCode = static () => AppInfo.VersionCode;
        initialized = true;
    }

    public static int GetBundleVersionCode()
    {
        if (!initialized)
            Init();
        return getVersionCode!();
    }
}
