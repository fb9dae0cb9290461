/*
 * Counts the paints of each car in the cars table, then reports each sponsor whose car isn't there
 * or whose paint isn't an index into that car's paints.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace Check;

/// <summary>Checks that the car beside a sponsor's sign is one of the game's cars, in one of its paints.</summary>
internal static class SponsorRules
{
    public static void Check(List<Table> tables, List<string> problems)
    {
        var paints = new Dictionary<string, int>();
        // Zip pairs cells by position, so both columns must yield the same rows.
        foreach ((var name, var cell) in tables.Column("cars", "name").Zip(tables.Column("cars", "paints")))
            paints[name.Text] = Table.Words(cell.Text).Count();
        foreach ((var car, var paint) in tables.Column("sponsors", "car").Zip(tables.Column("sponsors", "paint")))
        {
            // NumberStyles.None takes digits only, so "-1" is refused; with three paints, 2 passes
            // and 3 doesn't.
            if (!paints.TryGetValue(car.Text, out int count))
                problems.Add($"{car.Place}: sponsors.car is '{car.Text}', which is no car in assets/world/cars.tsv");
            else if (!int.TryParse(paint.Text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) || number >= count)
                problems.Add($"{paint.Place}: sponsors.paint is {paint.Text}, and the paints of {car.Text} are 0 to {count - 1}");
        }
    }
}
