/*
 * Turns leaderboard replies into the game's own rows and rounds. The standings arrive as JSON
 * text, become PlayerLeaderboardEntry records and are then mapped to UserLeaderboardData. Rounds
 * take a separate path: each element of "StatisticVersions" goes through ReadVersion, which uses
 * ReadDate for its four times. Nothing is kept between calls.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>A row of a leaderboard, as services keep it.</summary>
public sealed record PlayerLeaderboardEntry(string playFabId, string displayName, int value, int position);

public sealed record PlayerLeaderboardEntries(List<PlayerLeaderboardEntry> players);

/// <summary>A round of a statistic, and when it begins and ends.</summary>
public sealed record PlayerStatisticVersion(
    string? StatisticName, uint Version, DateTime ActivationTime, DateTime? ScheduledActivationTime, DateTime? ScheduledDeactivationTime, DateTime? DeactivationTime);

/// <summary>Turns the leaderboards of services into the standings that the game shows.</summary>
public static class LeaderboardEntries
{
    extension(PlayFabHelper)
    {
        public static List<UserLeaderboardData> ToPlayerLeaderboardDataList(List<PlayerLeaderboardEntry> entries) =>
            entries.ConvertAll(static entry => new UserLeaderboardData(entry.playFabId, entry.displayName, entry.value, entry.position, ""));

        /// <param name="data">A list of entries as JSON.</param>
        public static List<UserLeaderboardData> PlayerLeaderboardEntryJsonToUserLeaderboardDataList(string data)
        {
            using JsonDocument json = JsonDocument.Parse(data);
            // The values are copied into records here because the document is disposed when the
            // method returns. Text that comes back null is stored as an empty string.
            var entries = new PlayerLeaderboardEntries(Replies.All(json.RootElement, static entry => new PlayerLeaderboardEntry(
                entry.Text("playFabId") ?? "", entry.Text("displayName") ?? "", entry.Int("value"), entry.Int("position"))));
            return PlayFabHelper.ToPlayerLeaderboardDataList(entries.players);
        }

        /// <summary>Reads "StatisticVersions". A value that is missing or has the wrong type stays empty.</summary>
        public static PlayerStatisticVersion[] JsonObjectToPlayerStatisticVersion(JsonElement json) =>
            json.TryGetProperty("StatisticVersions", out JsonElement versions) && versions.ValueKind == JsonValueKind.Array ? [.. Replies.All(versions, ReadVersion)] : [];
    }

    /// <summary>
    /// Checks the kind before reading, since TryGetUInt32 throws on a value that isn't a number. A
    /// number that doesn't fit, such as -1 or 1.5, gives version 0. ActivationTime can't be null in
    /// the record, so an unreadable one becomes DateTime's default, while the other three dates
    /// stay null.
    /// </summary>
    private static PlayerStatisticVersion ReadVersion(JsonElement json) => new(
        json.TryGetProperty("StatisticName", out JsonElement name) && name.ValueKind == JsonValueKind.String ? name.GetString() : null,
        json.TryGetProperty("Version", out JsonElement version) && version.ValueKind == JsonValueKind.Number && version.TryGetUInt32(out uint number) ? number : 0,
        ReadDate(json, "ActivationTime") ?? default,
        ReadDate(json, "ScheduledActivationTime"),
        ReadDate(json, "ScheduledDeactivationTime"),
        ReadDate(json, "DeactivationTime"));

    /// <summary>
    /// Parses independently of the device's culture and converts a time with an offset to UTC:
    /// 02:00 at +02:00 becomes 00:00. A time without an offset keeps its value and has an
    /// unspecified kind.
    /// </summary>
    private static DateTime? ReadDate(JsonElement json, string name) =>
        json.TryGetProperty(name, out JsonElement text) && text.ValueKind == JsonValueKind.String
            && DateTime.TryParse(text.GetString(), CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out DateTime date)
            ? date
            : null;
}
