using Quorvi.PlayFabPhotonPlugin;

/// <summary>The player's guild; without a back end there is none.</summary>
public static class GuildManager
{
    public static MyGuildData? MyGuildData => null;

    public static float GetBonus(string bonusName) => 0f;
}
