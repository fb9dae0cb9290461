using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>A driver in the standings of a tournament.</summary>
/// <param name="playFabId">The driver's id.</param>
/// <param name="displayName">The name. Players type their own, so always show it without markup.</param>
/// <param name="value">The score.</param>
/// <param name="position">The place, from 0. Equal scores share a place.</param>
/// <param name="region">Chooses the flag.</param>
public sealed partial record UserLeaderboardData(string playFabId, string displayName, double value, int position, string region)
{
    internal static UserLeaderboardData Read(JsonElement json) => new(
        json.Text("playFabId") ?? "", json.Text("displayName") ?? "", json.Double("value"), json.Int("position"), json.Text("region") ?? "");
}
