using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;
using Engine;

/// <summary>An event, as its JSON document describes it: when it runs, what earns points, and the prizes for them.</summary>
public sealed class LiveOpsConfig
{
    /// <summary>Days after the end in which prizes can still be claimed.</summary>
    public const int collectPrizesDays = 5;

    public string id = "";

    /// <summary>Days.</summary>
    public int duration;

    /// <summary>Day, month and year: 01072026.</summary>
    public string startDate = "";

    /// <summary>Hour, minute and second: 120000.</summary>
    public string startHour = "";

    /// <summary>How many hours before its start the event is announced.</summary>
    public int timeToStart;
    public int pointsDaily;
    public int pointsWeekly;
    public List<int> pointsBpPacks = [];
    public int pointsHardAd;
    public int adPrizeLimit;
    public int dailyPrizeLimit;

    /// <summary>The points that come with each reward of a cup, beginning with the reward for the first place.</summary>
    public List<int> tournaments = [];
    public int bonusStepPoints;
    public int bonusMaxReward;
    public int bonusStepReward;
    public int bonusStepRewardSubId;
    public string bonusStepRewardType = "";
    public string bonusStepRewardTypeTranslation = "";
    public List<LiveOpsPrize> prizes = [];

    private DateTime? start;

    /// <summary>The key of the saved points. It contains the start, so a repeated event begins at 0 points.</summary>
    public string UniqueId => id + startDate + startHour;

    public DateTime liveOpsStartDate => start ??= StringToDate(startDate, startHour);

    public DateTime liveOpsEndDate => liveOpsStartDate.AddDays(duration);

    public DateTime liveOpsShowButtonDate => liveOpsStartDate.AddHours(-timeToStart);

    public DateTime liveOpsCollectPrizeDate => liveOpsEndDate.AddDays(collectPrizesDays);

    public LiveOpsPrizeType? bonusStepTypeEnum => LiveOpsPrize.Read(bonusStepRewardType);

    /// <summary>The points at which everything is won. The player can't get more.</summary>
    public int MaxProgress => prizes[^1].points + (bonusStepPoints * (bonusMaxReward / bonusStepReward));

    /// <summary>Reads the document. Logs an error and returns null if the document can't be used.</summary>
    public static LiveOpsConfig? Read(string text)
    {
        try
        {
            LiveOpsConfig? config = JsonSerializer.Deserialize(text, LiveOpsJson.Default.LiveOpsConfig);
            if (config?.Fault() is not { } fault)
                return config;
            Log.Error("[LiveOps] The event's document is left out: " + fault);
        }
        catch (JsonException e)
        {
            Log.Error("[LiveOps] The event's document can't be read: " + e.Message);
        }
        return null;
    }

    /// <summary>Reads a date. A missing year becomes 2000, so that the event is over.</summary>
    public static DateTime StringToDate(string dateString, string hourString)
    {
        string pieces = Piece(dateString, 0, "01") + Piece(dateString, 2, "01") + Piece(dateString, 4, "2000")
            + Piece(hourString, 0, "00") + Piece(hourString, 2, "00") + Piece(hourString, 4, "00");
        return DateTime.TryParseExact(pieces, "ddMMyyyyHHmmss", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date) ? date : new DateTime(2000, 1, 1);
    }

    private static string Piece(string text, int at, string ifMissing) =>
        text.Length >= at + ifMissing.Length && !text.AsSpan(at, ifMissing.Length).ContainsAnyExceptInRange('0', '9') ? text.Substring(at, ifMissing.Length) : ifMissing;

    private string? Fault()
    {
        if (prizes is not { Count: > 0 } || pointsBpPacks == null || tournaments == null || id == null || startDate == null || startHour == null)
            return "it lacks its prizes or a list";
        if (duration is < 1 or > 366 || bonusStepPoints < 1 || bonusStepReward < 1 || bonusMaxReward < 0)
            return "its duration or bonus steps are out of range";
        if (bonusStepTypeEnum == null)
            return $"no prize type is called '{bonusStepRewardType}'";
        for (int i = 0; i < prizes.Count; i++)
        {
            if (prizes[i]?.prizeTypeEnum == null)
                return $"prize {i + 1} has an unknown type";
            if (prizes[i].prizeAmount is not (>= 0.0 and < double.PositiveInfinity))
                return $"prize {i + 1} takes something away or has no end";
            prizes[i].id = i;
            if (prizes[i].points <= (i > 0 ? prizes[i - 1].points : 0))
                return $"prize {i + 1} doesn't take more points than the one before";
        }
        return null;
    }
}
