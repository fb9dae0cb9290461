using System;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.Json.Nodes;

namespace Backend;

/// <summary>Settings that the game gets from the service. The date decides whether there are Christmas packs, and which event runs.</summary>
internal sealed class Documents(ServiceSettings settings)
{
    private const string RemoteConfig = "RemoteConfig";
    private const int Cycle = 21;
    private const int Duration = 14;

    /// <summary>After its end, an event stays in the document for this many days, so that players can claim prizes.</summary>
    private const int ClaimDays = 5;

    /// <summary>An event ends at noon in the player's local time, which is up to this many hours behind UTC.</summary>
    private const int HoursToTheWest = 12;

    private static readonly string[] served = [RemoteConfig, "AdConfig", "AgeConfig"];

    /// <summary>A Monday noon.</summary>
    private static readonly DateTime firstEvent = new(2026, 1, 19, 12, 0, 0, DateTimeKind.Utc);

    public string Text(string name)
    {
        if (!served.Contains(name))
            throw new Refusal(Refusal.InvalidParameters, "There is no such document");
        string text;
        try
        {
            text = settings.Files($"documents/{name}.json");
        }
        catch (FileNotFoundException)
        {
            throw new Refusal(Refusal.InvalidParameters, "There is no such document");
        }
        return name == RemoteConfig ? ByDate(text, settings.Clock.GetUtcNow().UtcDateTime) : text;
    }

    private string ByDate(string text, DateTime now)
    {
        JsonObject config = JsonNode.Parse(text)!.AsObject();
        if (now.Month == 12 || (now.Month == 1 && now.Day <= 6))
            config["ChristmasPackActive"] = 1;
        config["LiveOpsConfig"] = Event(now);
        return config.ToJsonString(Service.Writing);
    }

    private JsonObject Event(DateTime now)
    {
        int number = Math.Max(0, (int)Math.Floor((now - firstEvent).TotalDays / Cycle));
        if (now >= firstEvent.AddDays((number * Cycle) + Duration + ClaimDays).AddHours(HoursToTheWest))
            number++;
        string[] names = settings.Files("service/events.txt").Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        DateTime start = firstEvent.AddDays(number * Cycle);
        JsonObject document = JsonNode.Parse(settings.Files($"documents/LiveOps/{names[number % names.Length]}.json"))!.AsObject();
        document["startDate"] = start.ToString("ddMMyyyy", CultureInfo.InvariantCulture);
        document["startHour"] = start.ToString("HHmmss", CultureInfo.InvariantCulture);
        document["duration"] = Duration;
        return document;
    }
}
