using System;
using System.Collections.Generic;

/// <summary>A card: its number across all rarities (used by the sets), its rarity, and its number within the rarity.</summary>
public sealed record Card(int cardId, CardType cardType, int cardNumber);

/// <summary>The table that gives every card a number of its own, across all rarities.</summary>
public sealed class CardIdData : ContentContainer
{
    private static CardIdData? instance;

    private readonly Dictionary<int, Card> cardsList = [];

    private CardIdData() => contentName = "card_id";

    public static CardIdData Instance => Loaded(instance ??= new CardIdData());

    public static Card? GetCard(int cardId) => Instance.cardsList.GetValueOrDefault(cardId);

    protected override void ReadRow(Cells row)
    {
        if (!Enum.TryParse(row.Text(1), out CardType type))
            throw row.Fault(1, $"is '{row.Text(1)}', which is no rarity");
        var card = new Card(row.Int(0), type, row.Int(2));
        cardsList.TryAdd(card.cardId, card);
    }
}
