/*
 * Shows the result of a finished tournament and then hands the prizes over visually. Build lays
 * out the picture, the medal and an empty lower part; Show fills them for one result and can run
 * again on the same window. Show keeps the prizes and their tiles as two lists with matching
 * indexes, and Close uses both to let each prize fly from its own tile.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Shows the player's final place, their car at the finish, and the prizes, which they own already.</summary>
public sealed class FinishTournamentPopup : Popup
{
    private const float Height = 820f;
    private const float LowerPart = 350f;
    private const float TilesTop = 92f;

    private static readonly Surface fade = TournamentPopup.FadeInto(0.52f);

    private Image medal = null!;
    private Label positionText = null!;
    private Label headline = null!;
    private Label score = null!;
    private Transform lower = null!;
    private Confetti confetti = null!;
    private PrizeTile[] tiles = [];
    private List<ShownPrize> prizes = [];

    public static FinishTournamentPopup Build(Transform parent)
    {
        var popup = Make<FinishTournamentPopup>(parent, "tournament_start_title", 514f, Height);
        Transform inside = popup.frame.Frame.Transform;
        Mask mask = SceneObject.Ui("Stage", inside).Add<Mask>().Filling(2f, 2f, 2f, 2f);
        mask.Corner = Look.Px(24f);
        mask.Transform.SetAsFirstSibling();
        // The picture ends 328 units above the bottom, so it reaches 22 units into the lower part.
        // The fade below it covers 326 to 436 and hides that edge.
        CupStage.AddPicture(mask.Transform, finish: true).Filling(0f, 0f, 0f, LowerPart - 22f);
        Rays.Create(mask.Transform, Color.White.Fade(0.35f)).Held(Align.Top, 0f, -170f, 620f, 620f);
        Pictures.Surface(mask.Transform, fade, "Fade").LowerStrip(LowerPart - 24f, 110f);
        popup.medal = Pictures.Icon(inside, CupRow.Medals[0], name: "Medal").Held(Align.Top, 0f, 44f, 128f, 128f);
        popup.positionText = Texts.Add(popup.medal.Transform, "", Look.Px(46f), Palette.OnAmber, Align.Center, "Place").Filling(20f, 34f, 20f, 0f);
        popup.lower = SceneObject.Ui("Lower", inside).Add<UiGroup>().LowerStrip(0f, LowerPart).Transform;
        popup.headline = Texts.Add(popup.lower, "", Look.Px(34f), align: Align.Center, name: "Headline").Strip(0f, 46f, 16f, 16f);
        popup.score = Texts.Add(popup.lower, "", Look.Body, Palette.Text2, Align.Center, "Score").Strip(50f, 24f, 16f, 16f);
        popup.confetti = Confetti.Create(inside).Held(Align.Top, 0f, 60f, 300f, 300f);
        popup.AddButton("TournamentCollected", "popup_ok", popup.Close).Held(Align.Bottom, 0f, 20f, 482f, 62f).Label.FontSize = Look.Section;
        return popup;
    }

    /// <param name="tournament">The tournament that has ended.</param>
    /// <param name="position">The place, from 0.</param>
    /// <param name="value">The player's score.</param>
    /// <param name="drivers">How many took part, including the player.</param>
    /// <param name="won">The prizes that the player has got.</param>
    public void Show(Tournament tournament, int position, double value, int drivers, List<ShownPrize> won)
    {
        TournamentManager.SendClaimAnalytics();
        // The window needs 928 units of screen for its full 820, because 108 stay free. On a
        // screen of 900 units it becomes 792 high.
        frame.Frame.Rect.Height = Look.Px(float.Min(Height, (Screen.UiSize.Y / Look.Unit) - 108f));
        // If the window doesn't open, the old texts, prizes and tiles stay as they are, still
        // matching each other.
        if (!Open())
            return;
        frame.Title.Localize(TournamentPopup.TitleOf(tournament.type));
        // Places count from 0, so 0 to 2 are on the podium. A negative place would pass this test
        // and then fail as an index into the medals.
        bool isOnPodium = position < CupRow.Medals.Length;
        medal.Picture = Icons.Get(isOnPodium ? CupRow.Medals[position] : "medal-diamond");
        positionText.Text = NumberText.Of(position + 1);
        // With 10 drivers, position 3 (shown as 4) leaves 6 behind.
        int behind = drivers - position - 1;
        // Off the podium, the text depends on whether fewer drivers are behind than ahead. Of 10
        // drivers, position 3 has 6 behind and gets the normal text; position 6 has 3 behind and
        // gets the low one.
        headline.Text = LocalizationManager.GetText(
            isOnPodium ? $"tournament_place_{position + 1}" : behind < position ? "tournament_place_low" : "tournament_place", positionText.Text);
        // The last driver has nobody behind, so the text then gives only the score.
        score.Text = LocalizationManager.GetText(
            behind > 0 ? "tournament_ahead" : "tournament_score", CupRow.ScoreText(value, tournament.competitionKey), NumberText.Of(behind))
            + PrizeLines.OfEvent(tournament.GetRewardIndex((int)tournament.rangeValue, position));
        prizes = won;
        // Tiles of an earlier result must go before the array is replaced, because nothing else
        // here refers to them.
        foreach (PrizeTile tile in tiles)
            tile.Object.Destroy();
        tiles = PrizeTile.Spread(lower, prizes, TilesTop, inRow: 4);
        Motion.Pop(medal, 0.4f);
        Sounds.Play(isOnPodium ? "podium" : "place");
        if (isOnPodium)
            confetti.Burst();
    }

    public override void Close()
    {
        if (!Leave())
            return;
        // Needs at least as many prizes as tiles, in the same order.
        for (int i = 0; i < tiles.Length; i++)
            PrizeFlight.Fly(prizes[i], tiles[i]);
    }
}
