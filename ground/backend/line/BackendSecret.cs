using System;
using System.Reflection;
using System.Security.Cryptography;
using Engine;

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

    /// <summary>The environment's comes first, and is kept for its server, as the address is. What was kept comes last: a release with a new one locks nobody out.</summary>
    private static string ReadShared()
    {
        string key = $"{Name} {BackendAddress.Name}";
        if (Environment.GetEnvironmentVariable(Name) is { Length: > 0 } given)
        {
            Secrets.Set(key, given);
            return given;
        }
        string secret = ReadBuild() is { Length: > 0 } built ? built : Secrets.Get(key) ?? "";
        if (secret.Length == 0)
            Log.Warn($"{BackendAddress.Name} refuses a game without its secret. Start the game once with {Name}.");
        return secret;
    }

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
