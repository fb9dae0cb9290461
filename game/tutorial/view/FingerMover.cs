using System.Numerics;
using System;
using Engine;
using static Engine.Life;

/// <summary>The hand that flies to what the player should tap, and taps on it until he does.</summary>
public sealed class FingerMover : Component
{
    private const double FlightSeconds = 0.5;

    /// <summary>Over what stands in the lower part of the screen the hand comes from above, where there is room for it.</summary>
    private const float LowPart = 0.4f;

    private static readonly float away = Look.Px(13f);

    /// <summary>The player tapped; until the next target there is nothing to point at.</summary>
    public bool clicked = true;

    /// <summary>Until a text can be answered there is nothing to tap.</summary>
    public Typewriter? text;

    private TappingHand hand = null!;
    private Func<RectTransform?>? place;
    private Vector3 lastPos;
    private double start;

    /// <summary>It covers something of the screen.</summary>
    public bool IsPointing => !clicked && hand.IsShown;

    /// <summary>It stands above its target, and not below.</summary>
    public bool IsAbove { get; private set; }

    /// <summary>It taps on the text itself, always from below.</summary>
    public bool IsOnText { get; private set; }

    public static FingerMover Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(FingerMover), parent).Filling();
        var finger = o.Add<FingerMover>();
        finger.hand = TappingHand.Create(o.Transform);
        return finger;
    }

    public void setTarget(RectTransform target, bool isOnText = false) => setTarget(() => target, isOnText);

    /// <summary>Sets off to another place; it follows one that moves.</summary>
    public void setTarget(Func<RectTransform?> target, bool isOnText = false)
    {
        place = target;
        IsOnText = isOnText;
        clicked = false;
        start = Clock.UnscaledTimeAsDouble;
        lastPos = hand.IsShown ? hand.Transform.Position : Rect.ToWorld(default);
        Point();
    }

    protected override void OnAfterStep() => Point();

    private void Point()
    {
        RectTransform? target = clicked ? null : place?.Invoke();
        bool isThere = target != null && Alive(target.Object) && target.Object.ActiveInTree;
        hand.IsShown = isThere && text is not { isWriting: true };
        if (!isThere || target == null)
            return;
        if (!hand.IsShown)
            start = Clock.UnscaledTimeAsDouble;
        IsAbove = !IsOnText && Rect.ToLocal(target.Middle).Y - Rect.Min.Y < Rect.Height * LowPart;
        hand.PointAt(target, IsAbove);
        // What stands on the control stays readable. From above the hand's slant sees to that.
        if (!IsAbove)
            hand.Transform.Position -= new Vector3(0f, away, 0f);
        float way = Math.Clamp((float)((Clock.UnscaledTimeAsDouble - start) / FlightSeconds), 0f, 1f);
        hand.Transform.Position = Vector3.Lerp(lastPos, hand.Transform.Position, Ease.OutCubic(way));
    }
}
