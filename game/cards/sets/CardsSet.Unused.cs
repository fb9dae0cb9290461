// Nothing in the game calls these yet.
using System.Collections.Generic;

public sealed partial class CardsSet
{
    public int GetId() => setId;

    public List<CardInSet> GetCards() => cardsInSet;

    public float RewardBonus() => GetBonus();
}
