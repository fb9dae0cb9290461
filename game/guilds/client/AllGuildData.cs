using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The rules for guilds, and the player's own guild. The game asks for both in one request.</summary>
public sealed class AllGuildData
{
    public GuildSettings? guildSettings;
    public MyGuildData? myGuildData;

    internal static AllGuildData Read(JsonElement json) => new()
    {
        guildSettings = json.Find("guildSettings", GuildSettings.Read),
        myGuildData = json.Find("myGuildData", MyGuildData.Read),
    };
}
