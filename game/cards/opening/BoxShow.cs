using System.Collections.Generic;
using System.Linq;

/// <summary>What the player sees when a box opens.</summary>
/// <param name="Box">The icon of the closed box. The icon of the open box ends in "-open".</param>
/// <param name="Name">Empty if the box's name isn't shown.</param>
/// <param name="Finds">What comes out. Equal pieces are one entry.</param>
/// <param name="HasBlueprints">Whether the box has blueprints instead of cards.</param>
internal sealed record BoxShow(string Box, string Name, List<BoxShow.Find> Finds, bool HasBlueprints)
{
    /// <summary>The box for blueprints of any tier, then one for each tier.</summary>
    private static readonly string[] blueprintBoxes = ["box-iron", "box-iron", "box-copper", "box-silver", "box-gold", "box-diamond"];

    /// <summary>How many pieces come out in all.</summary>
    public int Pieces => Finds.Sum(static find => find.Count);

    /// <summary>Makes the show of cards that were added to the album already.</summary>
    /// <param name="type">How the box looks.</param>
    /// <param name="cards">What comes out of it.</param>
    /// <param name="isPromised">Whether the player expects this very box. Its name is shown then.</param>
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

    /// <summary>Makes the show of blueprints that were added already. A car's id below 0 means the garage.</summary>
    public static BoxShow Of(int boxId, IEnumerable<int> carIds) => new(
        blueprintBoxes[int.Clamp(boxId, 0, blueprintBoxes.Length - 1)],
        "",
        Sort(carIds.Select(static id => new CardInformations((CardType)(CarContainer.Instance.GetCarTier(id) - 1), id))),
        HasBlueprints: true);

    private static List<Find> Sort(IEnumerable<CardInformations> pieces) =>
        [.. pieces.GroupBy(static piece => piece).Select(static same => new Find(same.Key, same.Count(), IsNew: false))];

    /// <summary>Equal cards or blueprints from the box. Blueprints never count as new.</summary>
    internal readonly record struct Find(CardInformations Piece, int Count, bool IsNew);
}
