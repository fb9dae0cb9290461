using System;
using System.Text.Json.Nodes;

namespace Backend.Tests;

/// <summary>The numbers of guild life with which the tests count, whatever a designer has set.</summary>
internal static class GuildNumbers
{
    /// <summary>Takes a file of the service's content; all but the guilds' settings stay as they are.</summary>
    public static string PutInto(string file, string text)
    {
        if (!file.EndsWith("guild-settings.json", StringComparison.Ordinal))
            return text;
        JsonNode settings = JsonNode.Parse(text)!;
        JsonNode parameters = settings["guildParameters"]!;
        (parameters["createGuildCost"], parameters["timeBuyCost"]) = (200, 30);
        (parameters["timeBuyReward"], parameters["timeAdReward"]) = (60, 30);
        (parameters["nextTimeLvBonus"], parameters["nextTimeLvDuration"]) = (0.5, 240);
        parameters["opponentRewardMultiplier"] = 0.1;
        settings["guildLvs"]![0]!["bonuses"] = new JsonObject { ["b1"] = 0.03, ["b2"] = 0.03 };
        return settings.ToJsonString();
    }
}
