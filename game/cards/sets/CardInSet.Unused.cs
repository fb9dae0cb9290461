// Nothing in the game calls these yet.
public sealed partial class CardInSet
{
    public int GetCardsCount() => cardsCount;

    /// <summary>It no longer keeps the set from rising.</summary>
    public bool CanUpgradeSet() => IsFull();
}
