/*
 * Turns the rows of a prize table into the JSON that describes a tournament's rewards. A row holds
 * the tournament type, the two ends of a value range and then one cell of prizes per column, while
 * the column's heading says which places win them. The sheet is read through on each call, and a
 * type without rows gives an empty array.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Text.Json.Nodes;

namespace Backend;

/// <summary>The prizes of a tournament for each place. They depend on the tournament's type and on the player's best league.</summary>
internal sealed class Prizes(ServiceSettings settings)
{
    private const int FirstPlace = 3;

    private readonly Sheet sheet = new(settings, "prizes.tsv");

    public JsonArray Ranges(int type)
    {
        JsonArray ranges = [];
        foreach (string[] row in sheet.Rows.Where(row => Number(row[0]) == type))
        {
            JsonArray rewards = [];
            for (int i = FirstPlace; i < row.Length; i++)
            {
                // The heading "4-10" gives places 4 to 10; "1" has no second part, so it stands
                // for place 1 alone.
                string[] places = sheet.Columns[i].Split('-');
                JsonArray prizes = [];
                // A cell like "gold 50, gems 5" gives two prizes. An empty cell still adds its
                // reward, with an empty list.
                foreach (string prize in row[i].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
                {
                    string[] parts = prize.Split(' ');
                    prizes.Add((JsonNode)new JsonObject { ["name"] = parts[0], ["count"] = Number(parts[1]) });
                }
                // The column "50-" is for all places from 50 on.
                int last = places.Length == 1 ? Number(places[0]) : places[1].Length == 0 ? 9999 : Number(places[1]);
                rewards.Add((JsonNode)new JsonObject { ["placeFrom"] = Number(places[0]), ["placeTo"] = last, ["prizes"] = prizes });
            }
            ranges.Add((JsonNode)new JsonObject { ["valueFrom"] = Number(row[1]), ["valueTo"] = Number(row[2]), ["rewards"] = rewards });
        }
        return ranges;
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
