/*
 * Builds the fixed parts of the album window: the tabs, the row that leads to the card sets, and
 * the scrolling grid for the tiles. Build runs once and fills the fields that the rest of the
 * class reads, so it has to finish before a page is shown. It leaves the grid empty and many texts
 * blank. ShowPage later sets the columns and fills the grid, and RefreshHead writes the counts,
 * badges and hints.
 */
using System;
using Engine;
using Quorvi.Localization;

public sealed partial class CardAlbumController
{
    private const float TabsTop = 84f;
    private const float TabsHeight = 60f;
    private const float SetsTop = 157f;
    private const float SetsHeight = 60f;

    /// <summary>
    /// The index is the number of the rarity, in the casts here as well as in ShowPage and
    /// RefreshHead. This needs CardType to count up from 0 without gaps.
    /// </summary>
    private readonly RarityTab[] tabs = new RarityTab[Enum.GetValues<CardType>().Length];

    private Label found = null!;
    private ScrollView list = null!;

    /// <summary>A picture that fills the space below a page with few cards.</summary>
    private SceneObject hills = null!;

    private Grid grid = null!;
    private ActionButton sets = null!;
    private Badge setsNews = null!;
    private Label setsHint = null!;

    public static CardAlbumController Build(Transform windows, Transform popups)
    {
        CardAlbumController album = Make<CardAlbumController>(windows, "cards_album");
        album.found = Texts.Add(album.window, "", Look.Second, name: "Found").At(18f, 50f, 380f, 20f);
        album.found.ShadowColor = Palette.Navy.Fade(0.6f);
        album.BuildTabs();
        album.BuildSets();
        album.BuildList();
        album.exchangeController = ExchangeController.Build(popups);
        return album;
    }

    private void BuildTabs()
    {
        SceneObject row = SceneObject.Ui("Tabs", window);
        row.Add<UiGroup>().Strip(TabsTop, TabsHeight, 12f, 12f);
        for (int i = 0; i < tabs.Length; i++)
        {
            // Each handler needs a variable of its own. If it captured i, every click would see
            // the value that i has after the loop.
            var type = (CardType)i;
            RarityTab tab = tabs[i] = RarityTab.Create(row.Transform, type);
            // The tabs share the width by anchors, so they follow the window's size. With five
            // tabs, the second one spans 0.2 to 0.4 of the row.
            tab.Rect.AnchorMin = new((float)i / tabs.Length, 0f);
            tab.Rect.AnchorMax = new((i + 1f) / tabs.Length, 1f);
            tab.Rect.SizeDelta = Look.Px(-6f, 0f);
            tab.Clicked += () => OpenPage(type);
        }
    }

    private void BuildSets()
    {
        Shape row = Pictures.Surface(window, Surfaces.Row, "Sets").Strip(SetsTop, SetsHeight, 13f, 13f);
        Pictures.Icon(row.Transform, "cards-three", Palette.AmberText).Held(Align.Left, 14f, 0f, 34f, 34f);
        Texts.Add(row.Transform, "", Look.Name).At(60f, 8f, 300f, 23f).Localize("sets_title");
        setsHint = Texts.Add(row.Transform, "", Look.Second, Palette.Text2).At(60f, 31f, 300f, 20f);
        sets = ActionButton.Create(row.Transform, "OpenSets", "").Held(Align.Right, 11f, 1f, 124f, 43f);
        sets.Clicked += () =>
        {
            if (!sets.IsOutOfReach)
                CardSetsController.instance.Show();
        };
        setsNews = Badge.Create(sets.Transform, 0);
    }

    private void BuildList()
    {
        hills = NightHills.Create(window).Object;
        // The list begins at 157 + 60 + 8 = 225, just below the row of the sets.
        list = ScrollList.Create(window).Filling(top: SetsTop + SetsHeight + 8f);
        // The content arrives with a Column, which has to go because the Grid added next lays out
        // the same children.
        list.Content!.Object.Get<Column>()!.Destroy();
        grid = list.Content.Object.Add<Grid>();
        grid.Spacing = Look.Px(12f, 2f);
        grid.Align = Align.Top;
        grid.PaddingTop = Look.Px(6f);
        grid.PaddingBottom = Look.Px(16f);
        grid.FitsContent = true;
    }
}
