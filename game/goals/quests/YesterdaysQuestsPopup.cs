/*
 * Show turns the rewards from YesterdaysQuests.Due into one tile each, and Close pays them and
 * lets the tiles' prizes fly. While the popup is open, CashWatch can call ShowWorth, which gives
 * the same tiles newly computed prizes.
 */
using System.Collections.Generic;
using Engine;

/// <summary>Shows the unclaimed rewards for quests of earlier days, and pays them when it closes.</summary>
public sealed class YesterdaysQuestsPopup : Popup
{
    private const float Top = 54f;
    private const float Below = 96f;

    private SceneObject? place;
    private PrizeTile[] tiles = [];

    private static List<ShownPrize> Prizes => YesterdaysQuests.Due.ConvertAll(static reward => reward.ToPrize());

    public static YesterdaysQuestsPopup Build(Transform parent)
    {
        var popup = Make<YesterdaysQuestsPopup>(parent, "quests_yesterday", 400f, 300f);
        popup.AddButton("ClaimYesterday", "welcome_collect", popup.Close);
        CashWatch.On(popup, popup.ShowWorth);
        return popup;
    }

    public void Show()
    {
        List<ShownPrize> prizes = Prizes;
        // The height follows the number of prizes, so it is set anew at each showing.
        frame.Frame.Rect.Height = Look.Px(Top + PrizeTile.HeightOf(prizes.Count) + Below);
        place?.Destroy();
        place = SceneObject.Ui("Prizes", frame.Frame.Transform);
        place.Rect.Fill();
        Open();
        tiles = PrizeTile.Spread(place.Transform, prizes, Top);
    }

    /// <summary>Pays the rewards, however the popup is closed, because the player has earned them.</summary>
    public override void Close()
    {
        // If Leave refuses, nothing is paid and no prize flies.
        if (!Leave())
            return;
        YesterdaysQuests.Claim();
        Sounds.Play("claim");
        // Claim has emptied Due by now, so the flight uses the prizes that the tiles hold.
        foreach (PrizeTile tile in tiles)
            PrizeFlight.Fly(tile.Prize, tile);
    }

    private void ShowWorth()
    {
        if (!isActive)
            return;
        List<ShownPrize> prizes = Prizes;
        // Tiles and prizes are matched by index. This relies on Due keeping its entries and their
        // order while the popup is open.
        for (int i = 0; i < tiles.Length; i++)
            tiles[i].Prize = prizes[i];
    }
}
