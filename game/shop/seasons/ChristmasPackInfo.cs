/*
 * Uses one window for the packs of the season and fills it anew for each. Build makes the fixed
 * parts; Show stores the pack's id, replaces the prizes, fits the height and opens the window. The
 * button finds the pack again by the stored id and only starts the purchase, so nothing is given
 * here.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>What a pack of the season holds, and its price.</summary>
public sealed class ChristmasPackInfo : Popup
{
    private const int InRow = 4;

    public int packID;

    private OfferScene scene = null!;
    private Label title = null!;
    private Transform content = null!;
    private ActionButton buy = null!;

    public static ChristmasPackInfo Build(Transform parent)
    {
        var window = Make<ChristmasPackInfo>(parent, "season_title", 516f, 0f);
        Transform inside = window.frame.Frame.Transform;
        window.frame.HideTitle();
        window.scene = OfferScene.Create(inside);
        window.title = Texts.Add(inside, "", Look.WindowTitle, name: "Title").At(22f, 16f, 400f, 38f);
        window.title.ShadowColor = Palette.Navy.Fade(0.6f);
        window.AddCross();
        window.frame.Cross.Held(Align.TopRight, 14f, 16f, 44f, 44f);
        window.frame.Cross.Transform.SetAsLastSibling();
        SceneObject place = SceneObject.Ui("Content", inside);
        place.Add<UiGroup>().Filling(16f, OfferScene.Height + 12f, 16f, 0f);
        window.content = place.Transform;
        window.buy = ActionButton.Create(inside, "SeasonBuy", "", ButtonKind.Main, Look.PanelTitle).LowerStrip(18f, 64f, 18f, 18f);
        window.buy.Clicked += window.ButtonAction;
        return window;
    }

    public void Show(int packId)
    {
        // An unknown id changes nothing: the window stays closed, or keeps the pack that it shows.
        if (ChristmasPackData.GetPack(packId) is not { } pack)
            return;
        packID = packId;
        // The tiles of the pack shown before must go first, or they would stay among the new ones.
        content.DestroyChildren();
        List<ShownPrize> prizes = PackPrizes.Of(pack);
        scene.Show(pack.GetCarToCollect(), prizes);
        PrizeTile.Spread(content, prizes, 0f, InRow);
        // The window grows with the rows of prizes. Spread and HeightOf must get the same InRow,
        // or the height won't fit the tiles.
        frame.Frame.Rect.Height = Look.Px(OfferScene.Height + 16f + PrizeTile.HeightOf(prizes.Count, InRow) + 104f);
        title.Text = LocalizationManager.GetText(pack.packTitleId);
        buy.Text = IAPManager.instance.GetPrice(pack.iapId);
        Open();
    }

    public void ButtonAction()
    {
        if (ChristmasPackData.GetPack(packID) is { } pack)
            InAppStore.Buy(pack.iapId);
    }
}
