using System;
using System.Collections.Generic;
using Engine;

/// <summary>One row of the table of plants and rocks.</summary>
public sealed record Plant(string Name, string Kind, float Least, float Most, Color Dark, Color Light, Color Trunk);

/// <summary>The table of plants, with a few meshes of each. Any thread may use it.</summary>
public static class Plants
{
    /// <summary>How many meshes of each plant are built. Turned and scaled, they look like many more.</summary>
    public const int Variants = 5;

    private const string Table = "world/plants.tsv";

    private static readonly Lazy<Dictionary<string, (Plant Plant, Lazy<Mesh>[] Near, Lazy<Mesh>[] Far)>> all = new(Load);

    public static IReadOnlyCollection<string> Names => all.Value.Keys;

    public static Plant Get(string name) => all.Value[name].Plant;

    public static Mesh Mesh(string name, int variant, bool isFar)
    {
        if (!all.Value.TryGetValue(name, out (Plant Plant, Lazy<Mesh>[] Near, Lazy<Mesh>[] Far) entry))
            throw new ArgumentException($"{Table} has no plant '{name}'.");
        return (isFar ? entry.Far : entry.Near)[variant % Variants].Value;
    }

    private static Dictionary<string, (Plant Plant, Lazy<Mesh>[] Near, Lazy<Mesh>[] Far)> Load() => WorldTable.Read(Table, static row =>
    {
        Color[] colors = Array.ConvertAll(row.Words("colours"), static text => text == "-" ? Color.White : Color.Parse(text));
        float[] height = row.Numbers("height");
        var plant = new Plant(row["name"], row["kind"], height[0], height[1], colors[0], colors[1], colors[2]);
        return (plant, Make(plant, isFar: false), Make(plant, isFar: true));
    });

    private static Lazy<Mesh>[] Make(Plant plant, bool isFar)
    {
        var meshes = new Lazy<Mesh>[Variants];
        for (int i = 0; i < Variants; i++)
        {
            int variant = i;
            meshes[i] = new Lazy<Mesh>(() => PlantBuilder.Build(plant, variant, isFar));
        }
        return meshes;
    }
}
