using System;
using System.Reflection;
using System.Security.Cryptography;

/// <summary>The secret that game and service share, with which script calls are signed.</summary>
/// <remarks>It shows that a copy of the game made a call. The game's own service gets a new one at each start; a server has one from its owner.</remarks>
public static class BackendSecret
{
    private const string Name = "PASSING_LANE_SECRET";
    private const int Length = 24;
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    private static string? value;

    public static string Value
    {
        get => value ??= BackendAddress.Server == null ? RandomNumberGenerator.GetString(Letters, Length) : ReadShared();
        internal set => BackendSecret.value = value;
    }

    private static string ReadShared() => Environment.GetEnvironmentVariable(Name) is { Length: > 0 } given ? given : ReadBuild();

    private static string ReadBuild()
    {
        foreach (AssemblyMetadataAttribute data in typeof(BackendSecret).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>())
        {
            if (data.Key == Name && data.Value is { } secret)
                return secret;
        }
        return "";
    }
}
