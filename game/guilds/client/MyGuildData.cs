using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The player's status, and their guild if they are a member.</summary>
public sealed class MyGuildData
{
    public PlayerGuildStatus playerGuildStatus;
    public GuildData? guildData;

    /// <summary>Whether the player is a member and the guild's data have arrived.</summary>
    public bool IsMember => playerGuildStatus.status == GuildStatus.Member && guildData != null;

    internal static MyGuildData Read(JsonElement json) => new()
    {
        playerGuildStatus = json.Find("playerGuildStatus", PlayerGuildStatus.Read),
        guildData = json.Find("guildData", GuildData.Read),
    };
}
