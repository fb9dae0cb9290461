/// <summary>Opens boxes of cards; there are none yet.</summary>
public sealed partial class GameController
{
    public void RotateCarsds(BoxType type, bool daily, int boxCount)
    {
    }

    /// <summary>Adds cards by the chances of a box, without its guarantees.</summary>
    public void AddRandomCards(BoxType boxType, int amount)
    {
    }

    public void AddRandomCardsByRarity(CardType cardType, int cardsMultiplier)
    {
    }

    /// <summary>Adds copies of one card.</summary>
    public void AddCardId(BoxType boxType, CardType cardType, int cardId, int cardsCount)
    {
    }

    public void AddCardsFromDaily(BoxType boxType, CardType cardType, int cardsMultiplier)
    {
    }

    /// <summary>Adds cards of the rarity with the number of the box.</summary>
    public void AddCardsFromDaily(BoxType boxType, int cardsMultiplier)
    {
    }
}
