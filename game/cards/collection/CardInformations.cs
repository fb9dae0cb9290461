/// <summary>Names a card: its rarity, and its number within the rarity.</summary>
public readonly record struct CardInformations(CardType type, int index);
