/*
 * Builds the row of one league and switches it between a low card and a tall one that holds the
 * track. Build creates the parts once, and Refresh later calls SetLook and then RefreshButton,
 * which takes the background from SurfaceNow. SurfaceNow reads the two flags that SetLook stores,
 * so SetLook has to run first. CollectReward calls RefreshButton alone and relies on the stored
 * flags.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class LeagueController
{
    private const float Height = 84f;
    /// <summary>
    /// Leaves room for the track: its place begins at 78 and is 142 high, so it ends at 220, 6
    /// above the row's lower edge.
    /// </summary>
    private const float OwnHeight = 226f;

    private static readonly Surface own = Surfaces.MilestoneRow with { Fill = [Color.Hex(0x5D4188), Color.Hex(0x38346E)], Glow = Palette.Amber.Fade(0.3f), GlowBlur = Look.Px(10f) };

    private Shape face = null!;
    private Image medal = null!;
    private SceneObject padlock = null!;
    private Label title = null!;
    private LeagueDots dots = null!;
    private Label firstReward = null!;
    private Label bestProgressArrow = null!;
    private ActionButton collectButton = null!;
    private bool isOwn;
    private bool isAhead;

    /// <summary>The place for the <see cref="LeagueTrack"/>, if this is the player's own league.</summary>
    public Transform TrackPlace { get; private set; } = null!;

    private LeagueData? Data => LeagueReward.Instance.GetLeaguedata(leagueIndex);

    /// <summary>
    /// A league without a row in the table reads as 0 here, but HasPrize is false for it, so no
    /// such prize can be claimed.
    /// </summary>
    private string Amount => "<icon=diamond> " + NumberText.Of(Data?.amount ?? 0f);

    public static LeagueController Build(Transform parent, int index)
    {
        Shape face = Pictures.Panel(parent, Surfaces.Row, "League" + index).Sized(516f, Height);
        LeagueController row = face.Object.Add<LeagueController>();
        // Must be set before ShowTitle and Amount are used below, because both look up their
        // league by this index.
        row.leagueIndex = index;
        row.face = face;
        // Goes through a stage to get the league's values: index 7 gives stage 351, which gives
        // league 7 again, and 7 / 5 = 1 picks the silver medal.
        var league = League.Of(League.FirstStageOf(index));
        row.medal = Pictures.Icon(face.Transform, league.Medal, name: "Medal").At(14f, 14f, 56f, 56f);
        Shape disc = Pictures.Surface(row.medal.Transform, TileSurfaces.LockDisc, "Locked").Held(Align.BottomRight, -6f, -2f, 24f, 24f);
        Pictures.Icon(disc.Transform, "lock-simple").Held(Align.Center, 0f, 0f, 14f, 14f);
        row.padlock = disc.Object;
        row.title = Texts.Add(face.Transform, "", Look.Name, name: "Title").At(80f, 18f, 250f, 24f);
        row.ShowTitle();
        row.dots = SceneObject.Ui("Divisions", face.Transform).Add<LeagueDots>().At(80f, 46f, 206f, 20f);
        row.firstReward = Texts.Add(face.Transform, row.Amount, Look.Section, align: Align.Right, name: "Prize").Held(Align.TopRight, 16f, 28f, 120f, 28f);
        row.bestProgressArrow = Texts.Add(face.Transform, "", Look.Second, Palette.AmberText, name: "Best").At(296f, 46f, 110f, 20f).Heavy();
        row.collectButton = ActionButton.Create(face.Transform, "CollectLeague" + index, "", ButtonKind.Step, Look.Body).Held(Align.TopRight, 14f, 16f, 122f, 50f);
        row.collectButton.Clicked += row.CollectReward;
        row.TrackPlace = SceneObject.Ui("Track", face.Transform).Transform;
        row.TrackPlace.Object.Add<UiGroup>().At(16f, 78f, 484f, LeagueTrack.Height);
        return row;
    }

    /// <summary>Shows the league's name, followed by its multipliers unless they are 1.</summary>
    private void ShowTitle()
    {
        string text = LocalizationManager.GetText(League.Of(League.FirstStageOf(leagueIndex)).TitleId);
        if (Data is { } data)
            text += Factor("ticket", data.collectMultiplier) + Factor("ascend", data.ascendMultiplier);
        title.Text = text;

        static string Factor(string icon, float by) => by == 1f ? "" : $"  <icon={icon}> x{NumberText.Of(by)}";
    }

    private void SetLook(bool isOwn, bool isAhead)
    {
        (this.isOwn, this.isAhead) = (isOwn, isAhead);
        // IsPassed also counts earlier runs, so a league that lies ahead in this run but was
        // passed before shows no padlock.
        padlock.Active = isAhead && !IsPassed;
        dots.Object.Active = !isOwn;
        TrackPlace.Object.Active = isOwn;
        title.FontSize = isOwn ? Look.PanelTitle : Look.Name;
        title.At(80f, isOwn ? 24f : 18f, isOwn ? 300f : 250f, isOwn ? 36f : 24f);
        Rect.Height = Look.Px(isOwn ? OwnHeight : Height);
    }

    /// <summary>
    /// The order decides: the player's own league keeps its look even if a prize from an earlier
    /// run waits in it.
    /// </summary>
    private Surface SurfaceNow(bool isReady) => isOwn ? own : isReady ? Surfaces.ReadyRow : isAhead && !IsPassed ? Surfaces.LockedRow : Surfaces.Row;
}
