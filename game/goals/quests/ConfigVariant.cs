using Engine;

/// <summary>The variant of a table that the player gets. It stays the same until <see cref="Reset"/>.</summary>
internal sealed class ConfigVariant(string savedKey, string remoteKey)
{
    public ChallengeConfigType Value
    {
        get
        {
            if (Read(Settings.GetString(savedKey)) is { } pinned)
                return pinned;
            ChallengeConfigType chosen = Read(RemoteConfig.GetString(remoteKey)) ?? ChallengeConfigType.config_a;
            Settings.SetString(savedKey, chosen.ToString());
            Settings.Flush();
            return chosen;
        }
    }

    /// <summary>Forgets the saved variant: the next read takes it from the remote configuration again.</summary>
    public void Reset() => Settings.Delete(savedKey);

    private static ChallengeConfigType? Read(string name) =>
        Words.Read<ChallengeConfigType>(name) is { } type and not ChallengeConfigType.empty ? type : null;
}
