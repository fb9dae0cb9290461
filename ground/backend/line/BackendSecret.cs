using System;
using System.Reflection;
using System.Security.Cryptography;
using Engine;

/// <summary>The secret that the game and the service share. The game uses it to sign its calls to the service's scripts.</summary>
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

    /// <summary>
    /// The secret from the environment variable comes first. It is saved for its server, so that later starts don't need the variable. It
    /// replaces an older saved secret only after the server has accepted it, because it may be mistyped. Without the variable, the secret that
    /// was built into the game comes before the saved one, which is out of date after a release with a new secret.
    /// </summary>
    private static string ReadShared()
    {
        if (Given.Length > 0)
        {
            if (string.IsNullOrEmpty(Secrets.Get(Key)))
                Secrets.Set(Key, Given);
            return Given;
        }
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
