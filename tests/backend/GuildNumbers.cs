using System;
using System.Text.Json.Nodes;

namespace Backend.Tests;

/// <summary>Fixed guild settings for the tests, so that designers can change the real ones.</summary>
internal static class GuildNumbers
{
    /// <summary>Returns the text of a content file. In the file of the guilds' settings, it replaces some numbers with fixed ones.</summary>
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
