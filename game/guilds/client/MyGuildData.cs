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
        playerGuildStatus = json.TryGetProperty("playerGuildStatus", out JsonElement status) ? PlayerGuildStatus.Read(status) : default,
        guildData = json.TryGetProperty("guildData", out JsonElement guild) && guild.ValueKind != JsonValueKind.Null ? GuildData.Read(guild) : null,
    };
}
