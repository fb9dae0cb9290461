using System;
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>A hand that taps on the road until a new player has done so, too.</summary>
public sealed class TapHint : Component
{
    /// <summary>Taps after which nobody needs to be shown.</summary>
    private const int Learnt = 5;
    private const float Patience = 2.5f;
    private const float BeatSeconds = 0.9f;

    public UiGroup group = null!;
    public Image hand = null!;
    public Image ring = null!;

    private double since;
    private int seenTaps;

    public static TapHint Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(TapHint), parent);
        var hint = o.Add<TapHint>().Held(Align.Center, 0f, -10f, 160f, 150f);
        hint.group = o.Add<UiGroup>();
        hint.group.BlocksInput = false;
        hint.group.Opacity = 0f;
        hint.ring = Pictures.Icon(o.Transform, "circle-dashed", Palette.Ice).Held(Align.Center, -8f, 16f, 84f, 84f);
        hint.hand = Pictures.Icon(o.Transform, "hand-tap", Color.White).Held(Align.Center, 0f, 0f, 76f, 76f);
        Texts.OnRoad(o.Transform, "", Look.PanelTitle).LowerStrip(0f, 34f).Localize("race_tap_hint");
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
        if (taps != seenTaps)
        {
            seenTaps = taps;
            since = Clock.UnscaledTimeAsDouble;
        }
        double waited = Clock.UnscaledTimeAsDouble - since - Patience;
        bool covered = Trophy.isActivated || MenuPanel.instance.isShow || !GUIController.instance.IsBackQueueEmpty();
        group.Opacity = covered ? 0f : Math.Clamp((float)waited * 3f, 0f, 1f);
        float beat = (float)(Clock.UnscaledTimeAsDouble % BeatSeconds / BeatSeconds);
        float press = MathF.Max(0f, MathF.Sin(beat * MathF.Tau));
        hand.Rect.Shift = new Vector2(0f, -Look.Px(9f) * press);
        Motion.Scale(ring, 0.7f + (0.6f * beat));
        ring.Color = Palette.Ice.Fade(1f - beat);
    }
}
