// The game doesn't use these yet.
using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>A moment of each week.</summary>
public readonly record struct Date(int dayOfWeek, string? time);

public sealed partial class Tournament
{
    public string? tag;

    /// <summary>The name of the value that decides which prizes a player can win.</summary>
    public string? rangeKey;

    /// <summary>Set only while the tournament can be joined.</summary>
    public DateTime? joinEndDate;

    /// <summary>Set only while the player is in the tournament.</summary>
    public DateTime? endDate;

    public DateTime nextTournamentDate;

    /// <summary>When it takes place.</summary>
    public List<Date> dates = [];

    partial void ReadRest(JsonElement json)
    {
        tag = json.Text("tag");
        rangeKey = json.Text("rangeKey");
        joinEndDate = json.Text("joinEndDate") == null ? null : json.Date("joinEndDate");
        endDate = json.Text("endDate") == null ? null : json.Date("endDate");
        nextTournamentDate = json.Date("nextTournamentDate");
        dates = json.List("dates", static date => new Date(date.Int("dayOfWeek"), date.Text("time"))) ?? [];
    }
}
