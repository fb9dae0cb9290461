/*
 * Builds the event window and fills it with the looks and prizes of the current event. Build runs
 * once, from LiveOpsController.Build, and needs no event, so it uses stand-by pictures. Show calls
 * SpawnSteps when the window first opens with an event, and Climb then moves the pole, the balloon
 * and the steps created here.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class LiveOpsPopup
{
    /// <summary>With more prizes than this, the cards beside the pole would overlap in a window of the usual height.</summary>
    internal const int MostPrizes = (int)(2f * (LaunchOptions.UsualHeight - PoleTop - PoleFoot) / LiveOpsStep.CardHeight);

    /// <summary>
    /// The space above and below the ladder. Cards alternate between the sides, so neighbours on
    /// one side are two steps apart; hence the factor 2 in MostPrizes. A ladder 860 high would hold
    /// 2 * 860 / 86 = 20 prizes.
    /// </summary>
    private const float PoleTop = 178f;
    private const float PoleFoot = LiveOpsBonusReward.Height + 44f;

    private Shape sky = null!;
    private Shape points = null!;
    private Shape time = null!;
    private Label description = null!;
    private Label progressText = null!;
    private Label timeLeftText = null!;
    private Image currencyIcon = null!;
    private Image balloon = null!;
    private Countdown countdown = null!;
    private VerticalBar pole = null!;
    private Transform prizesParent = null!;
    private LiveOpsBonusReward bonusReward = null!;

    internal static LiveOpsPopup Build(IngameParts parts, LiveOpsController controller)
    {
        var pane = Make<LiveOpsPopup>(parts.Windows, "event_title");
        pane.controller = controller;
        pane.sky = Pictures.Surface(pane.window, Skies.Of("golden"), "Sky").Filling();
        pane.sky.Transform.SetAsFirstSibling();
        pane.Sunset!.Object.Active = false;
        pane.description = pane.AddLine();

        pane.points = Pictures.Surface(pane.window, Surfaces.Pill, "Points").At(16f, 84f, 122f, 42f);
        pane.currencyIcon = Pictures.Icon(pane.points.Transform, "confetti").Held(Align.Left, 10f, 0f, 28f, 28f);
        pane.progressText = Texts.Add(pane.points.Transform, "", Look.Name, align: Align.Right, name: "Progress").Filling(40f, 0f, 14f);
        // Gets no position here, because StartTimers sets it on each Show: wide before the event,
        // narrow beside the points during it.
        pane.time = Pictures.Surface(pane.window, Surfaces.AmberPill, "Time");
        Pictures.Icon(pane.time.Transform, "timer", Palette.AmberText).Held(Align.Left, 14f, 0f, 20f, 20f);
        pane.timeLeftText = Texts.Add(pane.time.Transform, "", Look.Body, align: Align.Center, name: "Left").Filling(34f, 0f, 10f);
        pane.countdown = Countdown.On(pane.timeLeftText, time => pane.timeLeftText.Text = LiveOpsController.TimeText(time));
        pane.countdown.HasDays = true;

        // Steps are placed at a fraction of this object's height, and PlaceBalloon reads the same
        // height, so pole, cards and balloon stay aligned.
        SceneObject ladder = SceneObject.Ui("Ladder", pane.window).Filling(12f, PoleTop, 12f, PoleFoot);
        pane.prizesParent = ladder.Transform;
        pane.pole = VerticalBar.Create(ladder.Transform);
        pane.balloon = Pictures.Icon(ladder.Transform, "confetti", name: "Balloon");
        pane.bonusReward = LiveOpsBonusReward.Create(pane.window, pane);
        return pane;
    }

    /// <summary>
    /// Needs an event with a row in LiveOpsSO; Show checks this before it calls.
    /// </summary>
    private void SpawnSteps()
    {
        LiveOpsConfigData looks = Looks;
        sky.Surface = Skies.Of(looks.sky);
        Title.Localize(looks.titleTranslationId);
        description.Localize(looks.descriptionTranslationId);
        currencyIcon.Picture = balloon.Picture = Icons.Get(looks.currencyIcon);
        // Four prizes stand at 0.25, 0.5, 0.75 and 1, the heights that GetProgressPercent returns
        // for exactly their points. The list of steps runs from the last prize to the first.
        for (int i = Config.prizes.Count - 1; i >= 0; i--)
            steps.Add(LiveOpsStep.Create(prizesParent, this, Config.prizes[i], (i + 1f) / Config.prizes.Count));
        // The balloon was created before the steps, so it has to be moved behind them in the order
        // of siblings to be drawn over the cards.
        balloon.Transform.SetAsLastSibling();
    }
}
