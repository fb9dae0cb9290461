/*
 * Reads the box table into a dictionary by kind of box. Instance and Has both see to loading, and
 * GetBox throws for a kind without a row, so callers ask Has first.
 */
using System;
using System.Collections.Generic;

/// <summary>The table of card boxes, one row for each <see cref="BoxType"/>.</summary>
public sealed class BoxesContainer : ContentContainer
{
    /// <summary>
    /// Rarity i starts at column 4 + 3 * i with its chance, then its guaranteed count and its
    /// limit. Rarity 2 uses columns 10, 11 and 12.
    /// </summary>
    private const int FirstColumn = 4;
    private const int ColumnsOfRarity = 3;

    private static BoxesContainer? instance;

    private readonly Dictionary<BoxType, BoxData> boxes = [];

    private BoxesContainer() => contentName = "boxes_parameters";

    public static BoxesContainer Instance => Loaded(instance ??= new BoxesContainer());

    public bool Has(BoxType type)
    {
        Load();
        return boxes.ContainsKey(type);
    }

    public BoxData GetBox(BoxType type) =>
        Has(type) ? boxes[type] : throw new ArgumentOutOfRangeException(nameof(type), type, $"{contentName} has no such box.");

    protected override void ReadRow(Cells row)
    {
        var rarities = new BoxData.Share[Enum.GetValues<CardType>().Length];
        float rest = 1f;
        // Goes from the highest rarity down, so the rarer ones claim their chance first and the
        // sum stays 1. Chances of 0.05, 0.1 and 0.25 leave 0.6 for the lowest. If 0.9 is already
        // taken, a chance of 0.3 is cut to 0.1.
        for (int i = rarities.Length - 1; i >= 0; i--)
        {
            int column = FirstColumn + (i * ColumnsOfRarity);
            // The lowest rarity takes what the others leave.
            float chance = i == 0 ? rest : Math.Clamp(row.Float(column), 0f, rest);
            rest -= chance;
            rarities[i] = new BoxData.Share(chance, row.Int(column + 1), row.Int(column + 2));
        }
        boxes[(BoxType)row.Index] = new BoxData(row.Big(2), row.Int(3), rarities);
    }
}
