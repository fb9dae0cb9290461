using System.Linq;
using System.Text.Json.Nodes;

namespace Backend;

/// <summary>The guild settings. The game and the service share them, and designers edit them in a file.</summary>
internal sealed class GuildSettings
{
    private readonly JsonObject json;
    private readonly (long From, int Level)[] levels;

    public GuildSettings(ServiceSettings settings)
    {
        json = JsonNode.Parse(settings.Files("service/guild-settings.json"))!.AsObject();
        levels = [.. json["guildLvs"]!.AsArray().Select(level => ((long)(double)level!["from"]!, (int)level["lv"]!))];
        JsonNode parameters = json["guildParameters"]!;
        MaxMembers = (int)parameters["maxMembersCount"]!;
        BoughtTime = (long)((double)parameters["timeBuyReward"]! * 60_000.0);
        AdTime = (long)((double)parameters["timeAdReward"]! * 60_000.0);
        FullTime = (long)((double)parameters["nextTimeLvDuration"]! * 3.0 * 60_000.0);
    }

    public int MaxMembers { get; }

    /// <summary>The guild time of one purchase. All times here are milliseconds.</summary>
    public long BoughtTime { get; }

    public long AdTime { get; }

    public long FullTime { get; }

    public JsonNode Json => json.DeepClone();

    public int Level(long exp) => levels.LastOrDefault(level => exp >= level.From, levels[0]).Level;
}
