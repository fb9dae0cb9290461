using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>Shows the player's league and division during the race. A press on it opens the list of all leagues.</summary>
public sealed class MenuCompetitionController : Component
{
    private const double SlideSeconds = 0.25;
    private const float AwayBy = 210f;

    private Image competitionIcon = null!;
    private Label leagueName = null!;
    private Label tournamentValue = null!;
    private int league = 1;
    private TournamentProgress lamps = null!;
    private Tween? slide;
    private bool away;

    /// <summary>The strip below the race's panel, with a lamp for each stage of the division.</summary>
    public static MenuCompetitionController Build(Transform parent, out TournamentProgress progress)
    {
        Shape face = Pictures.Panel(parent, Surfaces.Pill, "League").At(14f, 166f, 178f, 32f);
        // Draw it first, so that it slides out behind the countdown of a boss fight.
        face.Transform.SetAsFirstSibling();
        var strip = face.Object.Add<MenuCompetitionController>();
        face.Object.Add<Button>().Clicked += static () => GUIController.instance.ShowCompetition();
        face.Object.Add<GlobalButtonSound>();
        strip.competitionIcon = Pictures.Icon(face.Transform, "medal-bronze", name: "Medal").Held(Align.Left, 4f, 0f, 27f, 27f);
        strip.leagueName = Texts.Add(face.Transform, "", Look.Caption, name: "Name").At(34f, 2f, 90f, 16f).Heavy();
        strip.tournamentValue = Texts.Add(face.Transform, "", Look.Caption, Palette.Text2, Align.Right, "Division").Held(Align.Right, 11f, 0f, 42f, 20f).Heavy();
        progress = TournamentProgress.Build(face.Transform).At(34f, 17f, 76f, 12f);
        strip.lamps = progress;
        strip.away = Sides.IsFirstStage;
        strip.Rect.Shift = new Vector2(strip.away ? -Look.Px(AwayBy) : 0f, 0f);
        Wording.Of(strip, strip.ShowName);
        return strip;
    }

    /// <param name="number">From 1.</param>
    public void SetLeague(int number)
    {
        league = number;
        competitionIcon.Picture = Icons.Get(League.Of(League.FirstStageOf(number - 1)).Medal);
        ShowName();
        GUIController.instance.competition?.FollowStage();
    }

    /// <param name="tournament">The division, from 0.</param>
    public void TournamentAnimation(int tournament)
    {
        tournamentValue.Text = $"{NumberText.Of(tournament + 1)}/10";
        Motion.Swell(tournamentValue, 0.3f, 0.5f);
    }

    /// <summary>Hides the strip in the player's first stage, while a full-screen window is open, and in boss fights.</summary>
    protected override void OnStep()
    {
        // The countdown of a boss fight needs the strip's place.
        if (away == (GameController.IsBossFight || !lamps.Object.Active || Sides.IsFirstStage))
            return;
        away = !away;
        Slide();
    }

    private void Slide()
    {
        float from = Rect.Shift.X;
        float to = away ? -Look.Px(AwayBy) : 0f;
        slide?.Stop();
        slide = Tween.Run(this, SlideSeconds, t => Rect.Shift = new Vector2(from + ((to - from) * t), 0f), Ease.OutCubic);
    }

    private void ShowName() => leagueName.Text = LocalizationManager.GetText(League.Of(League.FirstStageOf(league - 1)).TitleId);
}
