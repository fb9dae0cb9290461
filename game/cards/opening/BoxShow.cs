using System.Collections.Generic;
using System.Linq;

/// <summary>What one opening shows: the look of the box, and what comes out of it.</summary>
/// <param name="Box">The picture of the closed box; the open one has "-open" behind its name.</param>
/// <param name="Name">What the box is called, if it has a name.</param>
/// <param name="Finds">Equal ones are one find.</param>
/// <param name="HasBlueprints">Blueprints of cars in place of cards.</param>
internal sealed record BoxShow(string Box, string Name, List<BoxShow.Find> Finds, bool HasBlueprints)
{
    /// <summary>The free pack, then one a tier.</summary>
    private static readonly string[] blueprintBoxes = ["box-iron", "box-iron", "box-copper", "box-silver", "box-gold", "box-diamond"];

    /// <summary>How many pieces come out in all.</summary>
    public int Pieces => Finds.Sum(static find => find.Count);

    /// <summary>Cards that are in the album already.</summary>
    /// <param name="type">How the box looks.</param>
    /// <param name="cards">What comes out of it.</param>
    /// <param name="isPromised">The player was told of this very box: it bears its name. Other cards only come in one that fits them.</param>
    public static BoxShow Of(BoxType type, IEnumerable<CardInformations> cards, bool isPromised)
    {
        List<Find> finds = Sort(cards);
        CardManager album = CardManager.Instance;
        for (int i = 0; i < finds.Count; i++)
        {
            (CardInformations card, int count, _) = finds[i];
            // Asked now: until it is shown, other boxes may bring the same card.
            finds[i] = new Find(card, count, album.GetCardsCount(card.type, card.index) == count);
        }
        // A mythic card has no box of its own: it comes in the best one.
        ShownPrize box = ShownPrize.Box(type <= BoxType.Diamond ? type : BoxType.Diamond);
        return new BoxShow(box.Icon, isPromised ? box.Name : "", finds, HasBlueprints: false);
    }

    /// <summary>Blueprints that their cars have already, one a car id; those below 0 went to the garage.</summary>
    public static BoxShow Of(int boxId, IEnumerable<int> carIds) => new(
        blueprintBoxes[int.Clamp(boxId, 0, blueprintBoxes.Length - 1)],
        "",
        Sort(carIds.Select(static id => new CardInformations((CardType)(CarContainer.Instance.GetCarTier(id) - 1), id))),
        HasBlueprints: true);

    private static List<Find> Sort(IEnumerable<CardInformations> pieces) =>
        [.. pieces.GroupBy(static piece => piece).Select(static same => new Find(same.Key, same.Count(), IsNew: false))];

    /// <summary>A card or a car, how many there were in the box, and whether the player had none before.</summary>
    internal readonly record struct Find(CardInformations Piece, int Count, bool IsNew);
}
