using System;
using System.Collections.Generic;

/// <summary>The table of what a spare card sells for.</summary>
public sealed class CardTiersContainer : ContentContainer
{
    private static CardTiersContainer? instance;

    private readonly Dictionary<CardType, float> prices = [];

    private CardTiersContainer() => contentName = "card_tiers";

    public static CardTiersContainer Instance => Loaded(instance ??= new CardTiersContainer());

    /// <summary>In tickets.</summary>
    public BigNumber GetPrice(CardType type) => prices.GetValueOrDefault(type);

    /// <summary>This table calls the lowest rarity "Common". A name that the game doesn't know means it, too, so the first row of a rarity counts.</summary>
    protected override void ReadRow(Cells row)
    {
        CardType type = Enum.TryParse(row.Text(1), out CardType known) ? known : CardType.Normal;
        prices.TryAdd(type, row.Float(2));
    }
}
