using System.Collections.Generic;

namespace Quorvi.Sponsors;

/// <summary>Tells the ad network about the player. The game's own network ignores this.</summary>
public sealed class SponsorRequest
{
    public List<string> TestDevices { get; } = [];

    public Dictionary<string, string> Extras { get; } = [];

    /// <summary>Whether the player counts as a child; null if the game doesn't check that.</summary>
    public bool? IsForChildren { get; init; }
}
