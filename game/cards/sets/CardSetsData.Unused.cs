// Nothing in the game calls this yet.
using System.Collections.Generic;

public sealed partial class CardSetsData
{
    /// <summary>The places of the set of a kind; none without such a set.</summary>
    public static List<CardInSet> GetCardsFromSet(SetReward setReward) => GetCardSet(setReward)?.cardsInSet ?? [];
}
