/*
 * Builds the cards tab and keeps its changing pieces up to date. Build puts the boxes and then the
 * album row into a scrolling list, and the player's amounts into a separate layer above.
 * PlaceBoxes divides each row according to which tiles are active, and RefreshAlbum writes the
 * album's text and badge. Both work on objects that Build has made, so neither can run before it.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class CardsMenuController
{
    /// <summary>
    /// The index is the number of the BoxType. Tiles 0 and 1 share the first row and 2 and 3 the
    /// second, so the length must stay even.
    /// </summary>
    private readonly BoxTile[] boxes = new BoxTile[4];

    private CurrencyCounter tickets = null!;

    /// <summary>The player's tickets and diamonds, at the top of the screen.</summary>
    private SceneObject amounts = null!;

    private Label album = null!;

    /// <summary>The button that buys the first box. Lessons point to it and to <see cref="AlbumButton"/>.</summary>
    public RectTransform FirstBox => boxes[0].BuyButton;

    public RectTransform AlbumButton { get; private set; } = null!;
    private Badge news = null!;

    /// <param name="tab">The menu's place for the cards.</param>
    /// <param name="top">The layer for the amounts.</param>
    public static CardsMenuController Build(SceneObject tab, Transform top)
    {
        CardsMenuController menu = Make<CardsMenuController>(tab);
        // The tab starts fully transparent, so building it doesn't make it visible.
        menu.groupObject.Opacity = 0f;
        Texts.Add(tab.Transform, "", Look.PanelTitle).At(18f, 18f, 400f, 32f).Localize("cards_title");
        Texts.Add(tab.Transform, "", Look.Second, Palette.Text2).At(18f, 49f, 400f, 20f).Localize("cards_hint");
        menu.scrollRect = ScrollList.Create(tab.Transform, spacing: 12f, side: 13f).Filling(top: 76f, bottom: TabBar.Height - 4f);
        Transform rows = menu.scrollRect.Content!;
        for (int i = 0; i < menu.boxes.Length; i += 2)
        {
            SceneObject row = SceneObject.Ui("Boxes", rows);
            row.Rect.Size = Look.Px(514f, BoxTile.Height);
            menu.boxes[i] = BoxTile.Create(row.Transform, (BoxType)i);
            menu.boxes[i + 1] = BoxTile.Create(row.Transform, (BoxType)(i + 1));
        }
        // Works from the tiles' Active flags as they are now. BoxTile.Refresh can change those
        // flags, and the rows fit again only after another call.
        menu.PlaceBoxes();
        menu.BuildAlbum(rows);
        menu.BuildAmounts(top);
        return menu;
    }

    /// <summary>Places two boxes in each row. If only one of them is for sale, it fills the row.</summary>
    private void PlaceBoxes()
    {
        for (int i = 0; i < boxes.Length; i += 2)
        {
            (BoxTile left, BoxTile right) = (boxes[i], boxes[i + 1]);
            // A row without a visible tile is switched off as a whole, not left as an empty strip.
            left.Transform.Parent!.Object.Active = left.Object.Active || right.Object.Active;
            // Both tiles visible gives 0 to 0.5 and 0.5 to 1. If one is hidden, the other gets 0
            // to 1; the range of the hidden one doesn't matter.
            Place(left, 0f, right.Object.Active ? 0.5f : 1f);
            Place(right, left.Object.Active ? 0.5f : 0f, 1f);
        }
    }

    /// <summary>
    /// Stretches a tile over a share of its row's width, from 0 at the left to 1 at the right, and
    /// over the full height.
    /// </summary>
    private static void Place(BoxTile tile, float from, float to)
    {
        tile.Rect.AnchorMin = new(from, 0f);
        tile.Rect.AnchorMax = new(to, 1f);
        // A tile that shares its row becomes 6 units narrower and moves 3 units away from the
        // middle. With a central pivot the outer edges stay flush and 12 units remain between the
        // tiles, the same as the list's spacing. A tile alone in its row has no gap.
        float gap = to - from < 1f ? 3f : 0f;
        tile.Rect.SizeDelta = Look.Px(-2f * gap, 0f);
        tile.Rect.AnchoredPosition = Look.Px(from > 0f ? gap : -gap, 0f);
    }

    private void BuildAlbum(Transform rows)
    {
        Surface face = Surfaces.Row with { Fill = [Color.Hex(0x3A3288), Color.Hex(0x452C86)], Run = FillRun.Right, Line = Color.Hex(0x7A62D0) };
        Shape row = Pictures.Surface(rows, face, "Album").Sized(514f, 62f);
        Pictures.Icon(row.Transform, "book-open", Palette.VioletText).Held(Align.Left, 13f, 0f, 36f, 36f);
        Texts.Add(row.Transform, "", Look.Name).At(61f, 9f, 310f, 23f).Localize("cards_album");
        album = Texts.Add(row.Transform, "", Look.Second, Palette.Text2).At(61f, 32f, 318f, 20f);
        ActionButton open = ActionButton.Create(row.Transform, "OpenAlbum", "", ButtonKind.Diamonds).Held(Align.Right, 12f, 1f, 112f, 44f);
        open.Label.Localize("cards_open");
        // The album screen is looked up at the click, so it needn't exist yet when this row is
        // built.
        open.Clicked += static () => CardAlbumController.instance.Show();
        AlbumButton = open.Rect;
        news = Badge.Create(open.Transform, 0);
    }

    private void BuildAmounts(Transform top)
    {
        amounts = SceneObject.Ui("Tickets", top);
        amounts.Rect.Fill();
        AmountChip chip = AmountChip.Create(amounts.Transform, "ticket", "", name: "Tickets").At(12f, 12f, 150f, 42f);
        // The counter gets a function, not a number, so it can read the current amount whenever it
        // needs it.
        tickets = CurrencyCounter.Of(chip, static () => PlayerAmountController.Instance.CollectAmount.Whole());
        AmountChip diamonds = AmountChip.Create(amounts.Transform, "diamond", "", name: "Diamonds").At(170f, 12f, 122f, 42f);
        diamonds.Object.Add<PremiumValue>().amount = diamonds.Label;
        // The amounts hang under the top layer and not under the tab, so they need their own
        // switch, which starts off.
        amounts.Active = false;
    }

    private void RefreshAlbum()
    {
        CardManager cards = CardManager.Instance;
        // Counted once for both the text and the badge, so the two can't disagree.
        int upgrades = cards.CountUpgrades();
        string found = NumberText.Of(cards.GetUniqueCardsCount());
        string all = NumberText.Of(CardManager.AlbumSize);
        // The number of upgrades is mentioned only if there are any; otherwise a shorter text
        // gives just the cards found and the album's size.
        album.Text = upgrades > 0
            ? LocalizationManager.GetText("cards_album_state", found, all, NumberText.Of(upgrades))
            : LocalizationManager.GetText("cards_album_found", found, all);
        // News about cards comes before news about sets: with 3 upgrades to announce the badge
        // shows 3, even if a set has news too. News from the sets alone gives a dot without a
        // number, and no news gives 0.
        news.Count = CardManager.CanShowNotification() ? upgrades : CardSetsController.CanShowNotification() ? Badge.Dot : 0;
    }
}
