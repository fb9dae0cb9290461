/*
 * Builds the standings window and fits it to the height that the screen allows. Build creates all
 * parts once and connects the buttons; the fields stay null until then, so the window must be made
 * through it. Fit then decides which parts have room and how tall the frame is. Show calls Fit
 * again after it has set the pass text, because that text decides whether the prize panel needs
 * another line. SetLoading swaps the spinner and the standings.
 */
using System;
using Engine;
using Quorvi.Localization;

public sealed partial class ActiveTournamentPopup
{
    private const float Height = 850f;

    /// <summary>The least height for a window that shows its picture.</summary>
    private const float LeastForPicture = 836f;
    private const float LeastForPrizes = 716f;
    private const float HeightWithoutPicture = 734f;
    private const float ListTop = 124f;
    /// <summary>
    /// Lies 92 below ListTop. The window with a picture but no pass line is also 92 taller than the
    /// one without a picture (826 and 734), so the list gets the same room in both.
    /// </summary>
    private const float ListTopWithPicture = 216f;
    private const float PictureHeight = 270f;
    private const float PrizesHeight = 186f;
    private const float PassHeight = 24f;
    private const float RowStep = CupRow.Height + 6f;

    private static readonly Surface fade = FadeInto(0.2f);

    /// <summary>
    /// UpdateWindow counts on five rows: the first three are the leaders, and the last two can jump
    /// to the player's part of the standings.
    /// </summary>
    private readonly CupRow[] rows = new CupRow[5];
    private readonly PrizeLines[] prizes = new PrizeLines[3];
    private RenderPicture picture = null!;
    private UiGroup userList = null!;
    private SceneObject loadingText = null!;
    private Shape prizePanel = null!;
    private Label pass = null!;
    private SceneObject dots = null!;
    private SceneObject prizesWhen = null!;
    private Label nextPlace = null!;
    private ActionButton claim = null!;
    private ActionButton allPrizes = null!;

    public static ActiveTournamentPopup Build(Transform parent)
    {
        var popup = Make<ActiveTournamentPopup>(parent, "tournament_start_title", 508f, Height);
        Transform inside = popup.frame.Frame.Transform;
        Mask mask = SceneObject.Ui("Stage", inside).Add<Mask>().Filling(2f, 2f, 2f, 2f);
        mask.Corner = Look.Px(24f);
        mask.Transform.SetAsFirstSibling();
        popup.picture = CupStage.AddPicture(mask.Transform, finish: false).Strip(0f, PictureHeight);
        Pictures.Surface(popup.picture.Transform, fade, "Fade").LowerStrip(-2f, 90f);
        popup.AddHead(42f);
        popup.loadingText = SceneObject.Ui("Loading", inside).Add<Spinner>().Held(Align.Top, 0f, 330f, 60f, 60f).Object;
        popup.userList = SceneObject.Ui("Standings", inside).Add<UiGroup>();
        Transform list = popup.userList.Transform;
        // The fourth and fifth rows sit 16 lower, which leaves a gap for the dots. The gap stays
        // when the dots are hidden.
        for (int i = 0; i < popup.rows.Length; i++)
            popup.rows[i] = CupRow.Build(list).Strip((i * RowStep) + (i > 2 ? 16f : 0f), CupRow.Height);
        popup.dots = Texts.Add(list, ". . .", Look.Section, Palette.Text2, Align.Center, "More").Strip((3f * RowStep) - 9f, 20f).Object;
        popup.nextPlace = Texts.Add(list, "", Look.Body, align: Align.Center, name: "NextPlace").Strip((5f * RowStep) + 18f, 24f).Heavy();
        Shape panel = popup.prizePanel = Pictures.Surface(list, Surfaces.Row, "Prizes");
        Texts.Add(panel.Transform, "", Look.Name).At(16f, 12f, 160f, 26f).Localize("tournament_prizes");
        popup.prizesWhen = Texts.Add(panel.Transform, "", Look.Second, Palette.Text2, Align.Right).Held(Align.TopRight, 16f, 12f, 270f, 26f).Localize("tournament_prizes_when").Object;
        for (int i = 0; i < popup.prizes.Length; i++)
            popup.prizes[i] = PrizeLines.Build(panel.Transform).Strip(44f + (i * (PrizeLines.Height + 3f)), PrizeLines.Height, 8f, 8f);
        popup.pass = Texts.Add(panel.Transform, "", Look.Second, Palette.AmberText, Align.Right, "Pass").LowerStrip(7f, PassHeight - 4f, 24f, 24f);
        // Takes the same place as the claim button below, so only one of them may be active; Show
        // sees to that.
        popup.allPrizes = ActionButton.Create(inside, "AllPrizes", "").Held(Align.Bottom, 0f, 20f, 476f, 54f);
        popup.allPrizes.Label.Localize("tournament_all_prizes");
        popup.allPrizes.Clicked += popup.ShowRewards;
        popup.claim = ActionButton.Create(inside, "ClaimTournament", "", ButtonKind.Main, Look.Section).Held(Align.Bottom, 0f, 20f, 476f, 58f);
        popup.claim.Label.Localize("tournament_collect");
        popup.claim.Clicked += popup.FinishTournament;
        // Has to come last, since it uses the picture, the list, the prize panel and the pass
        // label. The pass text is still empty here, so the first layout has no pass line.
        popup.Fit();
        return popup;
    }

    private void Fit()
    {
        float height = FittingHeight(Height);
        bool hasPicture = height >= LeastForPicture;
        bool hasPrizes = height >= LeastForPrizes;
        bool hasPass = hasPicture && pass.Text.Length > 0;
        picture.Object.Active = hasPicture;
        userList.Filling(14f, hasPicture ? ListTopWithPicture : ListTop, 14f, 86f);
        prizePanel.Object.Active = hasPrizes;
        // The fifth row ends at 5 * RowStep + 10 and the next-place line at 5 * RowStep + 42,
        // which leaves 8 above the panel.
        prizePanel.Strip((5f * RowStep) + 50f, PrizesHeight + (hasPass ? PassHeight : 0f));
        pass.Object.Active = hasPass;
        // Gives 850 with picture and pass line, 826 with the picture alone, 734 without a picture,
        // and 544 without prizes too. The next line cuts this to the available height: at 720 the
        // prizes still show, and the frame is 720 instead of 734.
        float wanted = hasPicture ? Height - (hasPass ? 0f : PassHeight) : hasPrizes ? HeightWithoutPicture : HeightWithoutPicture - PrizesHeight - 4f;
        frame.Frame.Rect.Height = Look.Px(MathF.Min(height, wanted));
    }

    /// <summary>
    /// The prize panel and the next-place line are children of the list, so they disappear with it
    /// while loading.
    /// </summary>
    private void SetLoading(bool isLoading)
    {
        loadingText.Active = isLoading;
        userList.Object.Active = !isLoading;
    }
}
