/*
 * Holds the sceneries of the road, read from a table and found by name. The first use of All or
 * Get reads the whole table, and Read turns a row into a Scenery. RoadsidePiece seeds its random
 * numbers from the length and first letter of Name, so renaming a row can rearrange its roadside.
 */
using System;
using System.Collections.Generic;
using Engine;

/// <summary>One row of the table of sceneries: light, ground, plants and things beside the road.</summary>
public sealed record Scenery(string Name, Daylight Light, Color[] Ground, Color Verge, float Hills, NamedNumbers Far, Color[] FarColors, NamedNumbers[] Plants, NamedNumbers[] Things)
{
    public const string Tunnel = "tunnel";

    private const string Table = "world/sceneries.tsv";

    /// <summary>
    /// Lazy runs the reader once, even if several threads ask together. It also keeps an exception,
    /// so after a failed read later calls throw the same one.
    /// </summary>
    private static readonly Lazy<Dictionary<string, Scenery>> all = new(static () => WorldTable.Read(Table, Read));

    public static IReadOnlyCollection<Scenery> All => all.Value.Values;

    public static Scenery Get(string name) =>
        all.Value.TryGetValue(name, out Scenery? scenery) ? scenery : throw new ArgumentException($"{Table} has no surroundings '{name}'.");

    public bool Has(string thing) => Array.Exists(Things, t => t.Name == thing);

    private static Scenery Read(WorldTable.Row row) => new(
        row["name"],
        row["light"] switch
        {
            "Golden" => Daylights.Golden,
            "Noon" => Daylight.Noon,
            "Coast" => Daylights.Coast,
            "City" => Daylights.City,
            "Canyon" => Daylights.Canyon,
            "Forest" => Daylights.Forest,
            "Tunnel" => Daylights.Tunnel,
            string other => throw new ArgumentException($"there is no daylight '{other}'"),
        },
        row.Colors("ground"),
        row.Colors("verge")[0],
        row.Single("hills"),
        row.Named("far")[0],
        row.Colors("far colours"),
        row.Named("plants"),
        row.Named("things"));
}
