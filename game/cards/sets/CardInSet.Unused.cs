// Nothing in the game calls these yet.
public sealed partial class CardInSet
{
    public int GetCardsCount() => cardsCount;

    /// <summary>Whether this place is full. The set can rise by a level when all its places are full.</summary>
    public bool CanUpgradeSet() => IsFull();
}
