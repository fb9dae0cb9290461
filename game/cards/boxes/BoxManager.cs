using System.Collections.Generic;
using Engine;

/// <summary>Draws the cards of boxes, and adds them to the album.</summary>
public sealed class BoxManager
{
    private static BoxManager? instance;

    public static BoxManager Instance => instance ??= new BoxManager();

    public void Init() => BoxesContainer.Instance.Load();

    /// <summary>Draws the rarities of the cards in a box, with the box's guarantees and limits.</summary>
    public List<CardType> RandCardsFromBox(BoxType type) => BoxesContainer.Instance.Has(type) ? RandCardsFromBox(BoxesContainer.Instance.GetBox(type)) : [];

    /// <summary>Draws the rarities of some cards by the chances of a box, without its guarantees and limits.</summary>
    public List<CardType> RandCardsFromBox(BoxType type, int amount)
    {
        if (!BoxesContainer.Instance.Has(type))
            return [];
        BoxData.Share[] rarities = BoxesContainer.Instance.GetBox(type).rarities;
        var cards = new List<CardType>(amount);
        while (cards.Count < amount)
            cards.Add(Draw(rarities, taken: null));
        return cards;
    }

    /// <summary>
    /// Adds a random card for each listed rarity to the album, at once: despite its name it is no routine. The cards count in tournaments.
    /// Returns them, for the box to show.
    /// </summary>
    public List<CardInformations> AddCardsToAlbumsCoroutine(IReadOnlyCollection<CardType> cardList)
    {
        TournamentManager.SubmitTournamentValue(cardList.Count, TournamentManager.cardKey, TournamentManager.SubmitType.Add);
        return AddCardsToAlbums(cardList);
    }

    /// <summary>Like <see cref="AddCardsToAlbumsCoroutine"/>, but the cards don't count in tournaments.</summary>
    public List<CardInformations> AddCardsToAlbums(IEnumerable<CardType> cardList)
    {
        CardManager album = CardManager.Instance;
        var cards = new List<CardInformations>();
        foreach (CardType type in cardList)
            cards.Add(new CardInformations(type, album.DrawCard(type)));
        album.AddCards(cards);
        return cards;
    }

    internal static List<CardType> RandCardsFromBox(BoxData box)
    {
        var cards = new List<CardType>(box.cardCount);
        var taken = new int[box.rarities.Length];
        for (int type = 0; type < taken.Length; type++)
        {
            for (; taken[type] < box.rarities[type].Guaranteed; taken[type]++)
                cards.Add((CardType)type);
        }
        while (cards.Count < box.cardCount)
        {
            CardType next = Draw(box.rarities, taken);
            taken[(int)next]++;
            cards.Add(next);
        }
        if (cards.Count > box.cardCount)
            cards.RemoveRange(box.cardCount, cards.Count - box.cardCount);
        return cards;
    }

    /// <summary>Draws one of the rarities that haven't reached their limit. If all have, the lowest one fills the box.</summary>
    private static CardType Draw(BoxData.Share[] rarities, int[]? taken)
    {
        float all = 0f;
        for (int i = 0; i < rarities.Length; i++)
            all += ChanceOf(i);
        float at = Rng.Value * all;
        var drawn = CardType.Normal;
        for (int i = rarities.Length - 1; i >= 0; i--)
        {
            float chance = ChanceOf(i);
            if (chance <= 0f)
                continue;
            drawn = (CardType)i;
            if (at < chance)
                break;
            at -= chance;
        }
        return drawn;

        float ChanceOf(int type) => taken != null && taken[type] >= rarities[type].Max ? 0f : rarities[type].Chance;
    }
}
