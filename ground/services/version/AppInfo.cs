using System;

/// <summary>What this build of the game is called and which version it is.</summary>
public static class AppInfo
{
    public const string Name = "Passing Lane";
    public const string Identifier = "com.passinglane.game";

    private static Version Assembly => typeof(AppInfo).Assembly.GetName().Version ?? new Version(1, 0);

    public static string Version => Assembly.ToString(3);

    /// <summary>Rises with every release: 1.2.3 is 10203.</summary>
    public static int VersionCode => Math.Max(1, (Assembly.Major * 10_000) + (Assembly.Minor * 100) + Math.Max(0, Assembly.Build));
}
