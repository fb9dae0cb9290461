/*
 * Takes each name in events.txt to its JSON document, then compares the document's id with the
 * table of looks and its number of prizes with the room in the window. A missing document ends the
 * checks of that event only, and the loop goes on.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.Json;

namespace Check;

/// <summary>Checks that each event in use has a document, a row with its looks, and not too many prizes.</summary>
internal static class EventRules
{
    private const string Played = "assets/service/events.txt";
    private const string Looks = "live_ops_looks";

    public static void Check(Repository files, List<Table> tables, List<string> problems)
    {
        string[] looks = [.. tables.Column(Looks, "event").Select(static cell => cell.Text)];
        string[] events = File.ReadAllLines(Path.Combine(files.Root, Played));
        // Blank lines are skipped but still counted, so that i + 1 is the line an editor shows.
        for (int i = 0; i < events.Length; i++)
        {
            string name = events[i].Trim();
            string document = $"assets/documents/LiveOps/{name}.json";
            if (name.Length == 0)
                continue;
            if (!File.Exists(Path.Combine(files.Root, document)))
            {
                problems.Add($"{Played}:{i + 1}: there is no {document}");
                continue;
            }
            using JsonDocument json = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(files.Root, document)));
            // ToString also turns a number into text, so the ids 7 and "7" compare alike.
            string id = json.RootElement.TryGetProperty("id", out JsonElement value) ? value.ToString() : "";
            if (!looks.Contains(id))
                problems.Add($"{document}: the event '{id}' has no row in assets/tables/{Looks}.tsv");
            // Without an array of prizes the count is 0, which keeps within the limit.
            int prizes = json.RootElement.TryGetProperty("prizes", out JsonElement list) && list.ValueKind == JsonValueKind.Array ? list.GetArrayLength() : 0;
            if (prizes > LiveOpsPopup.MostPrizes)
                problems.Add($"{document}: {prizes} prizes, whose cards overlap in the event's window; {LiveOpsPopup.MostPrizes} have room");
        }
    }
}
