using System;
using System.Text.Json.Serialization;

/// <summary>A step on an event's ladder: the points it needs and its prize.</summary>
public sealed class LiveOpsPrize
{
    /// <summary>The index in <see cref="LiveOpsConfig.prizes"/>.</summary>
    public int id;
    public int points;
    public string prizeType = "";
    public int prizeSubId;
    public double prizeAmount;

    /// <summary>The type of the prize; null if <see cref="prizeType"/> is no known type. The game ignores an event with such a prize.</summary>
    [JsonIgnore]
    public LiveOpsPrizeType? prizeTypeEnum => Read(prizeType);

    internal static LiveOpsPrizeType? Read(string name) =>
        Enum.TryParse(name, ignoreCase: true, out LiveOpsPrizeType type) && string.Equals(Enum.GetName(type), name, StringComparison.OrdinalIgnoreCase) ? type : null;
}
