// Nothing in the game calls these yet.
public sealed partial class MythicCardsData
{
    /// <summary>The rows of the table.</summary>
    public static int GetMythicCardsCount() => Instance.perLevel.Count;

    /// <summary>What the card of a row gives at a level; nothing behind the last row.</summary>
    public static float GetMythicBonus(int cardId, int level) => cardId < GetMythicCardsCount() ? Instance.perLevel.GetAt(cardId).Value * level : 0f;
}
