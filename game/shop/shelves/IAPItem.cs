/*
 * Builds and fills one diamond tile. Create lays out the parts without a pack and connects the
 * button to Buy; Set then chooses the pack, since iapID is 0 until it runs. The price and the
 * purchase both find their product through iapID, so the button sells the pack whose price it
 * shows. A purchase attempt also updates the closing count kept by the shop controller.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>A tile that sells a pack of diamonds.</summary>
public sealed class IAPItem : Component
{
    private static readonly Surface small = Surfaces.Row with { Fill = [Color.Hex(0x3A3F8C), Color.Hex(0x2A3570)] };
    private static readonly Surface large = Surfaces.Row with { Fill = [Color.Hex(0x6F45BE), Color.Hex(0x352F74)], Line = Color.Hex(0x8D6BDB) };

    /// <summary>The number of the pack among the catalogue's packs of diamonds, from 0.</summary>
    public int iapID;

    public TMProLocalizedLabel iapName = null!;
    public Label value = null!;
    public ActionButton cost = null!;
    public DiamondHeap icon = null!;

    private Chip ribbon = null!;
    private Shape face = null!;

    private static IAPContainer Catalogue => IAPContainer.Instance;

    public static IAPItem Create(Transform parent, string name = "Diamonds")
    {
        Shape face = Pictures.Surface(parent, small, name);
        var item = face.Object.Add<IAPItem>();
        item.face = face;
        item.icon = DiamondHeap.Create(face.Transform, 0).Strip(16f, 46f, 6f, 6f);
        item.value = Texts.Add(face.Transform, "", Look.Section, align: Align.Center, name: "Value").Strip(66f, 25f, 8f, 8f);
        item.iapName = Texts.Add(face.Transform, "", Look.Caption, Palette.VioletText, Align.Center, "Name").Strip(90f, 17f, 8f, 8f).Localize("");
        item.cost = ActionButton.Create(face.Transform, "Buy" + name, "", ButtonKind.Diamonds).LowerStrip(11f, 44f, 10f, 10f);
        item.cost.Clicked += item.Buy;
        item.ribbon = Chip.Create(face.Transform, "", Surfaces.Ribbon, 22f, "More");
        item.ribbon.Rect.Place(new(0.5f, 1f), new(0.5f), default, item.ribbon.Rect.Size);
        return item;
    }

    /// <summary>Shows a pack of the catalogue.</summary>
    public void Set(int index, string titleId)
    {
        // With no pack at this index the tile keeps its earlier content and iapID, so its button
        // still matches what it shows.
        if (Catalogue.GetNormalIAP(index) is not { } pack)
            return;
        // Must come before RefreshPrice, which looks up the product by this field.
        iapID = index;
        icon.Size = index;
        face.Surface = index < 2 ? small : large;
        iapName.Refresh(titleId);
        value.Text = LocalizationManager.GetText(pack.description, new BigNumber(pack.Whole(0)).GetAmount());
        // The first pack compared with itself gives 0, so it gets no ribbon; neither does a pack
        // that is worse value.
        int more = MoreForTheMoney(pack);
        ribbon.Object.Active = more > 0;
        ribbon.Text = PercentText.Of("+" + NumberText.Of(more));
        RefreshPrice();
    }

    public void RefreshPrice() => cost.Text = IAPManager.instance.GetPrice(Catalogue.GetNormalProductID(iapID));

    public void Buy()
    {
        if (!InAppStore.CanBuy())
            return;
        PremiumEntryAnalytics();
        InAppStore.Current.Purchase(Catalogue.GetNormalProductID(iapID));
    }

    /// <summary>Logs how often the shop was closed before the player wanted to buy diamonds.</summary>
    public void PremiumEntryAnalytics()
    {
        // After the first logged attempt premiumBuy stays true until the shop closes, so further
        // clicks neither log nor reset the count.
        if (PremiumShopController.instance is not { premiumBuy: false } shop)
            return;
        Events.Log("premium_shop", "entry_premium_amount", shop.premiumClose, isOneTimeEvent: false);
        shop.premiumBuy = true;
        shop.premiumClose = 0;
    }

    /// <summary>How many more diamonds a dollar buys than in the smallest pack, in percent.</summary>
    private static int MoreForTheMoney(IAPData pack)
    {
        // A price or first amount of zero would make the divisions below meaningless, so such
        // packs count as no gain.
        if (Catalogue.GetNormalIAP(0) is not { price: > 0f } first || pack.price <= 0f || first.Whole(0) <= 0)
            return 0;
        // With 100 diamonds for 2 dollars in the first pack and 600 for 8 here, 75 a dollar
        // against 50 gives 50 percent.
        return (int)Math.Round(((pack.Whole(0) / pack.price / (first.Whole(0) / first.price)) - 1f) * 100f);
    }
}
