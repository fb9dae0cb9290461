using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>A guild as its members see it.</summary>
public sealed class GuildData
{
    /// <summary>In seconds: about 30 years.</summary>
    private const float LongestTime = 1e9f;

    public List<PlayerGuildData>? playerList;
    public List<PlayerGuildData>? requestList;
    public int exp;

    /// <summary>The leader's id.</summary>
    public string? leader;
    public bool isOpen;
    public string? message;

    /// <summary>Guild time: the seconds that were left of the guild's boost when the answer came.</summary>
    public float guildTime
    {
        get;
        set => field = Seconds(value);
    }

    public Dictionary<string, string>? data;

    /// <summary>The weekday and the time at which the members' counters are reset.</summary>
    public DateTime resetDate;

    /// <summary>When the service's answer arrived. Its times count from that moment.</summary>
    public readonly DateTime arrived = ServerClock.Now;

    public int Count => playerList?.Count ?? 0;

    /// <summary>Seconds of guild time that are left now.</summary>
    public float TimeLeft => MathF.Max(0f, guildTime - SinceArrival);

    public float SinceArrival => MathF.Max(0f, (float)(ServerClock.Now - arrived).TotalSeconds);

    public bool AmILeader() => leader == PlayFabAuthentication.PlayFabId;

    /// <summary>A time in seconds from the service. One below 0, or longer than any that makes sense, counts as 0.</summary>
    internal static float Seconds(float served) => served is > 0f and < LongestTime ? served : 0f;

    internal static GuildData Read(JsonElement json) => new()
    {
        playerList = json.List("playerList", PlayerGuildData.Read),
        requestList = json.List("requestList", PlayerGuildData.Read),
        exp = json.Int("exp"),
        leader = json.Text("leader"),
        isOpen = json.Flag("isOpen"),
        message = json.Text("message"),
        guildTime = json.Float("guildTime"),
        data = json.Map("data", static value => value.GetString()!),
        resetDate = json.Date("resetDate"),
    };
}
