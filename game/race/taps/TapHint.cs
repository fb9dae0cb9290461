/*
 * Shows a tapping hand and a text once the player's tap count has stood still for 2.5 seconds, and
 * destroys itself when the count reaches five. Build creates the hand and the text, OnStart begins
 * the wait, and OnStep watches the count and restarts the wait whenever it changes.
 */
using Engine;
using Quorvi.Localization;

/// <summary>A hand that taps on the road until a new player has done so, too.</summary>
public sealed class TapHint : Component
{
    /// <summary>Taps after which nobody needs to be shown.</summary>
    public const int Learnt = 5;

    private const double Patience = 2.5;

    /// <summary>Another hand shows what matters more.</summary>
    public static bool IsOverruled => World.One<FirstPartHint>() is { IsPointing: true };

    private TappingHand hand = null!;
    private Label text = null!;
    private double since;
    private int seenTaps;

    public static TapHint Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(TapHint), parent);
        var hint = o.Add<TapHint>().Held(Align.Center, 0f, 34f, 160f, 150f);
        hint.hand = TappingHand.Create(o.Transform);
        hint.text = Texts.OnRoad(o.Transform, "", Look.PanelTitle).LowerStrip(-4f, 34f);
        hint.text.Localize("race_tap_hint");
        hint.text.Object.Active = false;
        return hint;
    }

    protected override void OnStart() => since = Clock.UnscaledTimeAsDouble;

    protected override void OnStep()
    {
        int taps = PlayerDataController.tapCount.Value;
        if (taps >= Learnt)
        {
            Object.Destroy();
            return;
        }
        // As seenTaps starts at 0, a count that is already 3 at the first step restarts the wait
        // once, too.
        if (taps != seenTaps)
        {
            seenTaps = taps;
            since = Clock.UnscaledTimeAsDouble;
        }
        // Being covered only hides the hint. The wait runs on, so the hint can appear at once when
        // the cover goes.
        bool covered = Trophy.isActivated || MenuPanel.instance.isShow || !GUIController.instance.IsBackQueueEmpty()
            || GameController.Instance.blend is { title.Object.Active: true } or { IsAnnouncing: true } || BossResult.instance.Object.Active || IsOverruled;
        hand.IsShown = text.Object.Active = !covered && Clock.UnscaledTimeAsDouble - since > Patience;
    }
}
