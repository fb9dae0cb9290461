using System;
using System.Reflection;
using System.Security.Cryptography;
using Engine;

/// <summary>The secret that the game and the service share. The game signs its script calls with it.</summary>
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

    /// <summary>The secret from the environment variable; empty if there is none.</summary>
    private static string Given => Environment.GetEnvironmentVariable(Name) ?? "";

    /// <summary>Each server has a secret of its own.</summary>
    private static string Key => $"{Name} {BackendAddress.Name}";

    /// <summary>Called when the server has accepted the secret. Saves the secret if it came from the environment variable.</summary>
    internal static void KeepAccepted()
    {
        if (Given == value)
            Secrets.Set(Key, Given);
    }

    private static string ReadShared()
    {
        if (Given.Length > 0)
        {
            // The given secret may be mistyped. So an older saved secret stays until the server has accepted the new one.
            if (string.IsNullOrEmpty(Secrets.Get(Key)))
                Secrets.Set(Key, Given);
            return Given;
        }
        // The saved secret may be older than the built-in one.
        string secret = ReadBuild() is { Length: > 0 } built ? built : Secrets.Get(Key) ?? "";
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
