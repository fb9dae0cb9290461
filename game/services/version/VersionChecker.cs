/// <summary>The version code of the installed game.</summary>
public static class VersionChecker
{
    public static int GetBundleVersionCode() => AppInfo.VersionCode;
}
