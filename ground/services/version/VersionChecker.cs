using System;

/// <summary>The version code of the installed game.</summary>
public static class VersionChecker
{
    private static Func<int>? getVersionCode;
    private static bool initialized;

    /// <summary>Sets where the version code comes from. <see cref="GetBundleVersionCode"/> does this by itself if needed.</summary>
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
