using Engine;
using Quorvi.Localization;

public sealed partial class PremiumShopController
{
    public static PremiumShopController Build(Transform windows, Transform popups)
    {
        var shop = Make<PremiumShopController>(windows, "shop_title");
        shop.AddTabs("storefront:shop_shelves", "crown:shop_pass");
        shop.premiumTopBar = PremiumTopBar.Build(shop.window);
        shop.premiumTopBar.softMoney.Held(Align.TopRight, 186f, 14f, 122f, 42f);
        shop.premiumTopBar.premiumMoney.Held(Align.TopRight, 66f, 14f, 112f, 42f);
        shop.Cross.Transform.SetAsLastSibling();
        shop.budget = BudgetStrip.Build(shop.window);
        shop.Arrange(showTabs: true);
        shop.shelves = ScrollList.Create(shop.tabsMenus[0].Transform, spacing: 14f, bottom: 30f, name: "Shelves");
        shop.subscriptionController = SubscriptionController.Build(shop.tabsMenus[SubscriptionsView].Transform, popups);
        shop.infoPopup = PackInfoPopup.Build(popups);
        shop.welcomePackPopup = WelcomePackPopup.Build(popups);
        return shop;
    }

    /// <summary>Adds a shelf, with a title or without one. Features that sell something call this from their own builders.</summary>
    public T AddShelf<T>(Shelf shelf, string titleId = "")
        where T : PremiumShopGroup, new()
    {
        SceneObject o = SceneObject.Ui(typeof(T).Name, shelves.Content);
        Column column = o.Add<Column>();
        column.Spacing = Look.Px(8f);
        column.StretchesAcross = true;
        column.FitsContent = true;
        T group = o.Add<T>();
        group.Shelf = shelf;
        if (titleId.Length > 0)
            Texts.Section(o.Transform, "Title").Sized(516f, 28f).Localize(titleId);
        int at = premiumShopGroups.FindIndex(other => other.Shelf > shelf);
        premiumShopGroups.Insert(at < 0 ? premiumShopGroups.Count : at, group);
        foreach (PremiumShopGroup each in premiumShopGroups)
            each.Transform.SetAsLastSibling();
        return group;
    }

    /// <summary>
    /// Shows or hides the tabs and the play budget. Without subscriptions the shop has only one view, so it needs no tabs. Another store takes nothing
    /// from the play budget.
    /// </summary>
    private void Arrange(bool showTabs)
    {
        const float Gap = 10f;
        float top = HeaderHeight + (showTabs ? TabsHeight + Gap : 0f);
        Tabs.Object.Active = showTabs;
        budget.Object.Active = InAppStore.Current is BudgetStore;
        budget.Strip(top, BudgetStrip.Height, 12f, 12f);
        if (budget.Object.Active)
            top += BudgetStrip.Height + Gap;
        foreach (SceneObject view in tabsMenus)
            view.Rect.Fill(top: Look.Px(top));
    }
}
