using System.Collections.Generic;
using System.Linq;

/// <summary>What one opening shows: the look of the box, and what comes out of it.</summary>
/// <param name="Box">The picture of the closed box; the open one has "-open" behind its name.</param>
/// <param name="Name">What the box is called, if it has a name.</param>
/// <param name="Finds">What comes out. Equal pieces are one entry.</param>
/// <param name="HasBlueprints">Whether the box has blueprints instead of cards.</param>
internal sealed record BoxShow(string Box, string Name, List<BoxShow.Find> Finds, bool HasBlueprints)
{
    /// <summary>The box for blueprints of any tier, then one for each tier.</summary>
    private static readonly string[] blueprintBoxes = ["box-iron", "box-iron", "box-copper", "box-silver", "box-gold", "box-diamond"];

    /// <summary>How many pieces come out in all.</summary>
    public int Pieces => Finds.Sum(static find => find.Count);

    /// <summary>Makes the show of cards. The caller has already added them to the album.</summary>
    /// <param name="type">How the box looks.</param>
    /// <param name="cards">What comes out of it.</param>
    /// <param name="isPromised">Whether the player expects this very box. Only then is its name shown.</param>
    public static BoxShow Of(BoxType type, IEnumerable<CardInformations> cards, bool isPromised)
    {
        List<Find> finds = Sort(cards);
        CardManager album = CardManager.Instance;
        for (int i = 0; i < finds.Count; i++)
        {
            (CardInformations card, int count, _) = finds[i];
            // Find out now whether the card is new: until the show starts, other boxes may add the same card.
            finds[i] = new Find(card, count, album.GetCardsCount(card.type, card.index) == count);
        }
        // A mythic card has no box of its own: it comes in the best one.
        ShownPrize box = ShownPrize.Box(type <= BoxType.Diamond ? type : BoxType.Diamond);
        return new BoxShow(box.Icon, isPromised ? box.Name : "", finds, HasBlueprints: false);
    }

    /// <summary>
    /// Makes the show of blueprints, which the caller has already added. Each entry is the id of a car, or below 0 for a blueprint that went to
    /// the garage.
    /// </summary>
    public static BoxShow Of(int boxId, IEnumerable<int> carIds) => new(
        blueprintBoxes[int.Clamp(boxId, 0, blueprintBoxes.Length - 1)],
        "",
        Sort(carIds.Select(static id => new CardInformations((CardType)(CarContainer.Instance.GetCarTier(id) - 1), id))),
        HasBlueprints: true);

    private static List<Find> Sort(IEnumerable<CardInformations> pieces) =>
        [.. pieces.GroupBy(static piece => piece).Select(static same => new Find(same.Key, same.Count(), IsNew: false))];

    /// <summary>A kind of card or blueprint, how many of it the box had, and whether it is a card that the player didn't have before.</summary>
    internal readonly record struct Find(CardInformations Piece, int Count, bool IsNew);
}
