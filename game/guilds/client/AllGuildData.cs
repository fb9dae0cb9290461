using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The rules and the player's own guild, as the game asks for them at its start.</summary>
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
