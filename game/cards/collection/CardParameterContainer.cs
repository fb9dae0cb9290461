using System;
using System.Collections.Generic;

/// <summary>The table of card levels: how many copies each needs and what it gives, for every rarity.</summary>
public sealed class CardParameterContainer : ContentContainer
{
    private const int FirstColumn = 2;
    private const int ColumnsOfRarity = 3;

    private static readonly int rarities = Enum.GetValues<CardType>().Length;

    private static CardParameterContainer? instance;

    /// <summary>For each level the values of all rarities.</summary>
    private readonly List<CardLevel[]> levels = [];

    private readonly int[] highest = new int[rarities];

    private CardParameterContainer() => contentName = "card_parameters";

    public static CardParameterContainer Instance => Loaded(instance ??= new CardParameterContainer());

    /// <summary>The copies needed in all for a level; 0 if the rarity doesn't have that level.</summary>
    public int GetCardsOnLevel(CardType type, int level) => At(type, level).Count;

    /// <summary>The copies needed beyond those of the level before.</summary>
    public int CardsNeeded(CardType type, int level) => At(type, level).Needed;

    public float GetBonus(CardType type, int level) => At(type, level).Bonus;

    /// <summary>The highest level that cards of a rarity can reach.</summary>
    public int GetMaxLevel(CardType type) => highest[(int)type];

    /// <summary>Whether each level needs its own copies and those of the level before. Not so if a row is missing.</summary>
    public bool AddsUp()
    {
        for (CardType type = 0; (int)type < rarities; type++)
        {
            for (int level = 1; level <= GetMaxLevel(type); level++)
            {
                if (GetCardsOnLevel(type, level) != GetCardsOnLevel(type, level - 1) + CardsNeeded(type, level))
                    return false;
            }
        }
        return true;
    }

    protected override void ReadRow(Cells row)
    {
        var values = new CardLevel[rarities];
        for (int i = 0; i < rarities; i++)
        {
            int column = FirstColumn + (i * ColumnsOfRarity);
            values[i] = new CardLevel(row.Int(column), row.Int(column + 1), row.Float(column + 2));
        }
        PlacePrice(levels, row.Index, values);
        for (int i = 0; i < rarities; i++)
            highest[i] = values[i].Count > 0 ? levels.Count : highest[i];
    }

    private CardLevel At(CardType type, int level) =>
        level >= 1 && level <= levels.Count && (int)type >= 0 && (int)type < rarities ? levels[level - 1][(int)type] : default;

    private readonly record struct CardLevel(int Needed, int Count, float Bonus);
}
