using System;
using System.Text.Json.Serialization;

/// <summary>A step on an event's ladder: so many points, such a prize. Its place is its identity.</summary>
public sealed class LiveOpsPrize
{
    public int id;
    public int points;
    public string prizeType = "";
    public int prizeSubId;
    public double prizeAmount;

    /// <summary>Null for a name that no prize has: the document is refused for it.</summary>
    [JsonIgnore]
    public LiveOpsPrizeType? prizeTypeEnum => Read(prizeType);

    internal static LiveOpsPrizeType? Read(string name) =>
        Enum.TryParse(name, ignoreCase: true, out LiveOpsPrizeType type) && string.Equals(Enum.GetName(type), name, StringComparison.OrdinalIgnoreCase) ? type : null;
}
