// Nothing in the game calls this yet.
using System.Collections.Generic;

public sealed partial class CardSetsData
{
    /// <summary>The places for cards in the first set that gives this bonus; empty if there is no such set.</summary>
    public static List<CardInSet> GetCardsFromSet(SetReward setReward) => GetCardSet(setReward)?.cardsInSet ?? [];
}
