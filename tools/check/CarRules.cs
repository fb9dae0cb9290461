using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.Json;

namespace Check;

/// <summary>Checks that each car has a shape and prices for its paints. Most cars also need a pack of blueprints.</summary>
internal static class CarRules
{
    private const string Prices = "assets/documents/SkinsPricesConfigDefault.json";

    /// <summary>How many paints of a car have a price. The first paint is free.</summary>
    private const int PaintsForSale = 4;

    public static void Check(Repository files, List<Table> tables, List<string> problems)
    {
        (string Place, string Text)[] ids = tables.Column("car_parameters", "id");
        (string Place, string Text)[] names = tables.Column("car_parameters", "name");
        (string Place, string Text)[] special = tables.Column("car_parameters", "special");
        string[] shapes = [.. tables.Column("cars", "role").Zip(tables.Column("cars", "name")).Where(static row => row.First.Text == "player").Select(static row => row.Second.Text)];
        string[] packs = [.. tables.Column("special_blueprint_boxes_parameters", "car").Select(static car => car.Text)];
        using JsonDocument prices = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(files.Root, Prices)));
        for (int i = 0; i < names.Length; i++)
        {
            (string place, string name) = names[i];
            if (shapes.ElementAtOrDefault(i) != name)
                problems.Add($"{place}: {name} has no shape: row {i + 1} of the player's cars in assets/world/cars.tsv is {shapes.ElementAtOrDefault(i) ?? "missing"}");
            if (CountPrices(prices, ids[i].Text) != PaintsForSale)
                problems.Add($"{place}: {name} needs {PaintsForSale} prices for its paints in {Prices}: {{ \"carId\": {ids[i].Text}, \"decalPrices\": [...] }}");
            // Every player has the first car, and the blueprints of special cars aren't for sale: so neither needs a pack.
            if (i > 0 && special[i].Text == "0" && !packs.Contains(ids[i].Text))
                problems.Add($"{place}: {name} has no pack of blueprints in assets/tables/special_blueprint_boxes_parameters.tsv");
        }
        for (int i = names.Length; i < shapes.Length; i++)
            problems.Add($"assets/world/cars.tsv: {shapes[i]} is a car for players, but has no row in assets/tables/car_parameters.tsv");
    }

    private static int CountPrices(JsonDocument prices, string car) =>
        prices.RootElement.GetProperty("skins").EnumerateArray()
            .Where(skin => skin.GetProperty("carId").GetRawText() == car).Sum(static skin => skin.GetProperty("decalPrices").GetArrayLength());
}
