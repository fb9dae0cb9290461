using Engine;

/// <summary>Which variant of a table a player gets: the configuration's at the first look, and that one until it is chosen anew.</summary>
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

    /// <summary>The next look takes what the configuration says then.</summary>
    public void Reset() => Settings.Delete(savedKey);

    private static ChallengeConfigType? Read(string name) =>
        Words.Read<ChallengeConfigType>(name) is { } type and not ChallengeConfigType.empty ? type : null;
}
