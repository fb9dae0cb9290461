using System;
using System.Collections.Generic;

/// <summary>The table with the prices at which spare cards are sold.</summary>
public sealed class CardTiersContainer : ContentContainer
{
    private static CardTiersContainer? instance;

    private readonly Dictionary<CardType, float> prices = [];

    private CardTiersContainer() => contentName = "card_tiers";

    public static CardTiersContainer Instance => Loaded(instance ??= new CardTiersContainer());

    /// <summary>In tickets.</summary>
    public BigNumber GetPrice(CardType type) => prices.GetValueOrDefault(type);

    /// <summary>The table says "Common" for <see cref="CardType.Normal"/>.</summary>
    protected override void ReadRow(Cells row)
    {
        CardType type = Enum.TryParse(row.Text(1), out CardType known) ? known : CardType.Normal;
        prices.TryAdd(type, row.Float(2));
    }
}
