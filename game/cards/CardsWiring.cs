/*
 * Builds the card windows in four steps and hands them to the objects in parts. Each yield lets
 * the caller spread the work over several frames, so a field is set only once its step has run.
 */
using System.Collections;

/// <summary>Builds the cards tab with its badge, the album, the sets, and the opening of boxes.</summary>
internal static class CardsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        parts.Game.boxController = CardBoxController.Build(parts.Shows);
        // The shop shares the game's controller, so that one has to be built first.
        parts.Shop.blueprintPackBoxAnimation = parts.Game.boxController;
        yield return null;

        parts.Game.cardMenu = CardsMenuController.Build(parts.Menu.cardsMenu, parts.OverRace);
        parts.AddBadge<CardsMenuNotificationController>(MenuPanelEnum.CardsMenu);
        yield return null;

        parts.Game.cardAlbum = CardAlbumController.Build(parts.Windows, parts.Popups);
        CardSetsController.Build(parts.Windows);
        yield return null;

        parts.Gui.buyBoxPopup = BuyBoxPopup.Build(parts.Popups);
        parts.Gui.mythicCardInfoPopup = MythicCardInfoPopup.Build(parts.Popups);
    }
}
