using System.Collections.Generic;

namespace Quorvi.Sponsors;

/// <summary>For whom a break is asked for. The brands of the roadside suit everybody; other networks choose by it.</summary>
public sealed class SponsorRequest
{
    public List<string> TestDevices { get; } = [];

    public Dictionary<string, string> Extras { get; } = [];

    /// <summary>Null where nobody asked the player's age.</summary>
    public bool? IsForChildren { get; init; }
}
