using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The rules of guilds, which the service sets for everybody.</summary>
public sealed class GuildSettings
{
    public GuildParameters guildParameters;
    public List<GuildShopProduct>? shopProducts;
    public List<GuildLvData>? guildLvs;

    internal static GuildSettings Read(JsonElement json) => new()
    {
        guildParameters = json.Find("guildParameters", GuildParameters.Read),
        shopProducts = json.List("shopProducts", static item => new GuildShopProduct(item.Text("name"), item.Float("amount"), item.Float("cost"))),
        guildLvs = json.List("guildLvs", static item => new GuildLvData
        {
            lv = item.Int("lv"),
            from = item.Float("from"),
            to = item.Float("to"),
            bonuses = item.Map("bonuses", static value => value.Float()),
        }),
    };
}

/// <summary>The numbers in the rules of guilds. Prices are in diamonds, times in minutes.</summary>
public readonly record struct GuildParameters(
    int stageToUnlock,
    float createGuildCost,
    float timeBuyCost,
    float timeBuyReward,
    float timeAdReward,
    float nextTimeLvBonus,
    float nextTimeLvDuration,
    float opponentRewardMultiplier,
    int maxMembersCount)
{
    internal static GuildParameters Read(JsonElement json) => new(
        json.Int("stageToUnlock"), json.Float("createGuildCost"), json.Float("timeBuyCost"), json.Float("timeBuyReward"), json.Float("timeAdReward"),
        json.Float("nextTimeLvBonus"), json.Float("nextTimeLvDuration"), json.Float("opponentRewardMultiplier"), json.Int("maxMembersCount"));
}

/// <summary>Something that the player can buy with guild points.</summary>
/// <param name="name">The name of a <see cref="PerkType"/>.</param>
public readonly record struct GuildShopProduct(string? name, float amount, float cost);

/// <summary>A level of a guild: its bonuses, and the range of experience that belongs to it, including both ends.</summary>
public sealed class GuildLvData
{
    public int lv;
    public float from;
    public float to;
    public Dictionary<string, float>? bonuses;
}
