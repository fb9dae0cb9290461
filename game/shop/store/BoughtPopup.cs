/*
 * Shows the goods just bought as tiles and sends them off when the popup closes. Build makes the
 * frame with an empty container, confetti and a button; each Show with prizes replaces the
 * previous tiles, and Close hands every tile to PrizeFlight once Leave agrees.
 */
using System.Collections.Generic;
using Engine;

/// <summary>Shows the goods of a purchase. The player owns them already.</summary>
public sealed class BoughtPopup : Popup
{
    private const int InRow = 3;
    private const float Width = 410f;

    private readonly List<PrizeTile> tiles = [];
    private Transform place = null!;
    private Confetti confetti = null!;

    public static BoughtPopup Build(Transform parent)
    {
        var popup = Make<BoughtPopup>(parent, "shop_bought", Width, 300f);
        Transform inside = popup.frame.Frame.Transform;
        popup.place = SceneObject.Ui("Prizes", inside).Transform;
        popup.place.Object.Rect.Fill();
        popup.confetti = Confetti.Create(inside).Held(Align.Center, 0f, 0f, 10f, 10f);
        popup.AddButton("BoughtOk", "shop_bought_ok", popup.Close);
        return popup;
    }

    public void Show(List<ShownPrize> prizes)
    {
        if (prizes.Count == 0)
            return;
        // Close keeps its tiles in the list, so the old ones are removed here. Otherwise the next
        // Close would send them off again.
        foreach (PrizeTile tile in tiles)
            tile.Object.Destroy();
        tiles.Clear();
        // The height depends on the rows of tiles and replaces the 300 from Build.
        frame.Frame.Rect.Height = Look.Px(PrizeTile.HeightOf(prizes.Count, InRow) + 146f);
        Open();
        tiles.AddRange(PrizeTile.Spread(place, prizes, 48f, InRow));
        confetti.Burst();
        Sounds.Play("purchase");
    }

    public override void Close()
    {
        if (!Leave())
            return;
        foreach (PrizeTile tile in tiles)
            PrizeFlight.Fly(tile.Prize, tile);
    }
}
