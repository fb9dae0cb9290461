// Nothing in the game calls these yet.
public sealed partial class MythicCardsData
{
    /// <summary>The number of rows in the table.</summary>
    public static int GetMythicCardsCount() => Instance.perLevel.Count;

    /// <summary>The bonus of a row's card at a level; 0 after the last row.</summary>
    public static float GetMythicBonus(int cardId, int level) => cardId < GetMythicCardsCount() ? Instance.perLevel.GetAt(cardId).Value * level : 0f;
}
