using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The player's status, and the guild of a member.</summary>
public sealed class MyGuildData
{
    public PlayerGuildStatus playerGuildStatus;
    public GuildData? guildData;

    /// <summary>True with the guild's record at hand.</summary>
    public bool IsMember => playerGuildStatus.status == GuildStatus.Member && guildData != null;

    internal static MyGuildData Read(JsonElement json) => new()
    {
        playerGuildStatus = json.Find("playerGuildStatus", PlayerGuildStatus.Read),
        guildData = json.Find("guildData", GuildData.Read),
    };
}
