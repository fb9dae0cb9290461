/*
 * Builds the shop in four stages and pauses after each of the first three, so the caller can
 * spread the work. It stores the finished windows and buttons in GUIController and in the given
 * parts. Those fields are filled stage by stage, so code that needs them must wait until the
 * routine has passed their stage.
 */
using System.Collections;
using Engine;

/// <summary>Builds the shop with its own shelves, the offers and the packs of the season.</summary>
internal static class ShopWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        GUIController gui = parts.Gui;
        PremiumShopController shop = parts.Shop = PremiumShopController.Build(parts.Windows, parts.Popups);
        // The shop creates this popup itself; the controller only gets a reference to it.
        gui.welcomePackPopup = shop.welcomePackPopup;
        shop.specialDeals = shop.AddShelf<SpecialDealsController>(Shelf.Offer);
        shop.specialDeals.Fill();
        shop.AddShelf<DiamondPacksController>(Shelf.Diamonds, "shop_diamonds");
        shop.cashMultiplier = BonusCashAds.Build(shop.AddShelf<PremiumShopGroup>(Shelf.DoubleCash, "prize_double").Transform);
        shop.AddShelf<SpecialBoostController>(Shelf.Boosts, "shop_boosts");
        SubscriptionUiActivator.Build(gui.cashBarController.softMoney);
        yield return null;

        gui.buyDiamondsPopup = BuyDiamondsPopup.Build(parts.Popups);
        gui.purchasePopup = PurchasePopup.Build(parts.Popups);
        gui.boughtPopup = BoughtPopup.Build(parts.Popups);
        parts.AddBadge<PerkNotificationController>(MenuPanelEnum.PremiumShop);
        yield return null;

        // The click action is empty here, and the button is handed to StarterpackButton.Build
        // next.
        SideButton offer = parts.Sides.Add(Side.Left, "side-offer", "hud_offer", static () => { });
        gui.starterPackButton = StarterpackButton.Build(offer);
        gui.starterPackController = StarterPackControler.Build(parts.Popups);
        // The offer's window controller shares the badge of the side button, so the button must
        // exist first.
        gui.starterPackController.indicator = offer.Badge;
        parts.Game.starterPackManager = SceneObject.With<StarterPackManager>();
        yield return null;

        // The popup is built before its button, which needs it as the click action. Afterwards the
        // popup gets the button and badge in return.
        var season = ChristmasPackController.Build(parts.Popups);
        SideButton entrance = parts.Sides.Add(Side.Left, "gift-box", "hud_season", season.ShowPopup, static () => ChristmasPackController.IsOpen);
        (season.christmasButton, season.giftBadge) = (entrance.Object, entrance.Badge);
    }
}
