using System.Collections.Generic;

namespace Quorvi.Sponsors;

/// <summary>Tells the ad network about the player. The game's own network ignores this.</summary>
public sealed class SponsorRequest
{
    public List<string> TestDevices { get; } = [];

    public Dictionary<string, string> Extras { get; } = [];

    /// <summary>Null if the game doesn't ask for the player's age, or has no age limit for children.</summary>
    public bool? IsForChildren { get; init; }
}
