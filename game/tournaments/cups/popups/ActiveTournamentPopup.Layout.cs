using Engine;
using Quorvi.Localization;

public sealed partial class ActiveTournamentPopup
{
    private const float Height = 734f;

    /// <summary>With the prizes; a short window goes without them.</summary>
    private const float LeastForPrizes = 716f;
    private const float ListTop = 124f;
    private const float RowStep = CupRow.Height + 6f;

    private readonly CupRow[] rows = new CupRow[5];
    private readonly PrizeLines[] prizes = new PrizeLines[3];
    private SceneObject userList = null!;
    private SceneObject loadingText = null!;
    private SceneObject prizePanel = null!;
    private SceneObject dots = null!;
    private SceneObject prizesWhen = null!;
    private Label nextPlace = null!;
    private ActionButton claim = null!;
    private ActionButton allPrizes = null!;

    public static ActiveTournamentPopup Build(Transform parent)
    {
        var popup = Make<ActiveTournamentPopup>(parent, "tournament_start_title", 508f, Height);
        Transform inside = popup.frame.Frame.Transform;
        popup.AddHead(42f);
        popup.loadingText = SceneObject.Ui("Loading", inside).Add<Spinner>().Held(Align.Top, 0f, 260f, 60f, 60f).Object;
        popup.userList = SceneObject.Ui("Standings", inside).Add<UiGroup>().Filling(14f, ListTop, 14f, 86f).Object;
        Transform list = popup.userList.Transform;
        for (int i = 0; i < popup.rows.Length; i++)
            popup.rows[i] = CupRow.Build(list).Strip((i * RowStep) + (i > 2 ? 16f : 0f), CupRow.Height);
        popup.dots = Texts.Add(list, "<icon=dots-three>", Look.Section, Palette.Text2, Align.Center, "More").Strip((3f * RowStep) - 6f, 20f).Object;
        popup.nextPlace = Texts.Add(list, "", Look.Body, align: Align.Center, name: "NextPlace").Strip((5f * RowStep) + 18f, 24f);
        popup.nextPlace.Bold = true;
        Shape panel = Pictures.Surface(list, Surfaces.Row, "Prizes").Strip((5f * RowStep) + 50f, 186f);
        popup.prizePanel = panel.Object;
        Texts.Add(panel.Transform, "", Look.Name).At(16f, 12f, 160f, 26f).Localize("tournament_prizes");
        popup.prizesWhen = Texts.Add(panel.Transform, "", Look.Second, Palette.Text2, Align.Right).Held(Align.TopRight, 16f, 12f, 270f, 26f).Localize("tournament_prizes_when").Object;
        for (int i = 0; i < popup.prizes.Length; i++)
            popup.prizes[i] = PrizeLines.Build(panel.Transform).Strip(44f + (i * (PrizeLines.Height + 3f)), PrizeLines.Height, 8f, 8f);
        popup.allPrizes = ActionButton.Create(inside, "AllPrizes", "").Held(Align.Bottom, 0f, 20f, 476f, 54f);
        popup.allPrizes.Label.Localize("tournament_all_prizes");
        popup.allPrizes.Clicked += popup.ShowRewards;
        popup.claim = ActionButton.Create(inside, "ClaimTournament", "", ButtonKind.Main, Look.Section).Held(Align.Bottom, 0f, 20f, 476f, 58f);
        popup.claim.Label.Localize("tournament_collect");
        popup.claim.Clicked += popup.FinishTournament;
        return popup;
    }

    private void Fit()
    {
        float height = FittingHeight(Height);
        bool hasPrizes = height >= LeastForPrizes;
        prizePanel.Active = hasPrizes;
        frame.Frame.Rect.Height = Look.Px(hasPrizes ? height : Height - 190f);
    }

    private void SetLoading(bool isLoading)
    {
        loadingText.Active = isLoading;
        userList.Active = !isLoading;
    }
}
