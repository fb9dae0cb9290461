using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The kinds of tournaments: the world cup, the regional cup, and the masters cup for advanced players.</summary>
public enum TournamentType
{
    Regular = 0,
    Regional = 1,
    Premium = 2,
}

/// <summary>What the player can do with a tournament now.</summary>
public enum TournamentStatus
{
    /// <summary>It can be joined.</summary>
    Available = 0,

    /// <summary>It can't be joined now.</summary>
    NotAvailable = 1,
    InTournament = 2,
    RewardReady = 3,
}

/// <summary>One prize: the code of its kind, and the number.</summary>
public readonly record struct Prize(string? name, int count);

/// <summary>What some places win. Places count from 0, both ends are included.</summary>
public readonly record struct Reward(int placeFrom, int placeTo, List<Prize> prizes)
{
    public bool Holds(int position) => placeFrom <= position && position <= placeTo;
}

/// <summary>The prizes for players whose best league is in this range. Leagues count from 0, both ends are included.</summary>
public readonly record struct Range(int valueFrom, int valueTo, List<Reward> rewards);

/// <summary>A tournament as the service describes it to this player.</summary>
public sealed partial class Tournament
{
    public TournamentType type;

    /// <summary>Its id.</summary>
    public string name = "";

    /// <summary>Hours during which it can be joined.</summary>
    public float durationOpen;

    /// <summary>Hours that the tournament lasts after joining has closed. A player's first tournament lasts this long from their join.</summary>
    public float duration;

    /// <summary>What the tournament counts: "stage", "soft" or "card".</summary>
    public string competitionKey = "";

    /// <summary>The best league that the player had reached when they joined, from 0. It decides their prizes.</summary>
    public float rangeValue;

    // Seconds, counted from the moment the answer arrived.
    public float? timeToJoinEnd;
    public float? timeToEnd;
    public float timeToNextTournament;

    /// <summary>It has ended, and a prize waits.</summary>
    public bool rewarded;

    /// <summary>The player was removed from it.</summary>
    public bool banned;

    /// <summary>If true, the tournament button has no badge and no countdown while the player is being removed from this tournament.</summary>
    public bool kickEnable;
    public List<Range> ranges = [];

    /// <summary>The player's score as the service knows it.</summary>
    public double value;

    /// <summary>When the service's answer arrived. Its times count from that moment.</summary>
    private readonly DateTime arrived = ServerClock.Now;

    /// <summary>The moment at which joining ends; null if the player can't join now.</summary>
    public DateTime? JoinEnds => arrived.AddSeconds(timeToJoinEnd ?? 0f) is var moment && timeToJoinEnd != null ? moment : null;

    /// <summary>The moment at which the tournament ends; null unless it is running and the player is in it.</summary>
    public DateTime? Ends => arrived.AddSeconds(timeToEnd ?? 0f) is var moment && timeToEnd != null ? moment : null;

    public DateTime NextStarts => arrived.AddSeconds(timeToNextTournament);

    public TournamentStatus GetStatus() =>
        rewarded ? TournamentStatus.RewardReady
        : timeToEnd != null ? TournamentStatus.InTournament
        : timeToJoinEnd != null ? TournamentStatus.Available
        : TournamentStatus.NotAvailable;

    /// <summary>The prizes for a player's best league. The list is empty if no range contains it.</summary>
    public List<Reward> GetRewards(float value)
    {
        foreach (Range range in ranges)
        {
            if (range.valueFrom <= value && value <= range.valueTo)
                return range.rewards;
        }
        return [];
    }

    public Reward? GetReward(float value, int position) => GetRewardIndex(value, position) is >= 0 and int index ? GetRewards(value)[index] : null;

    /// <summary>-1 for a place that wins nothing.</summary>
    public int GetRewardIndex(float value, int position) => GetRewards(value).FindIndex(reward => reward.Holds(position));

    internal static Tournament Read(JsonElement json)
    {
        var tournament = new Tournament
        {
            type = (TournamentType)json.Int("type"),
            name = json.Text("name") ?? "",
            durationOpen = json.Float("durationOpen"),
            duration = json.Float("duration"),
            competitionKey = json.Text("competitionKey") ?? "",
            rangeValue = json.Float("rangeValue"),
            timeToJoinEnd = json.Find<float?>("timeToJoinEnd", static value => value.Float()),
            timeToEnd = json.Find<float?>("timeToEnd", static value => value.Float()),
            timeToNextTournament = json.Float("timeToNextTournament"),
            rewarded = json.Flag("rewarded"),
            banned = json.Flag("banned"),
            kickEnable = json.Flag("kickEnable"),
            ranges = json.List("ranges", ReadRange) ?? [],
            value = json.Double("value"),
        };
        tournament.ReadRest(json);
        return tournament;
    }

    partial void ReadRest(JsonElement json);

    private static Range ReadRange(JsonElement json) => new(json.Int("valueFrom"), json.Int("valueTo"), json.List("rewards", ReadReward) ?? []);

    private static Reward ReadReward(JsonElement json) => new(json.Int("placeFrom"), json.Int("placeTo"), json.List("prizes", ReadPrize) ?? []);

    private static Prize ReadPrize(JsonElement json) => new(json.Text("name"), json.Int("count"));
}
