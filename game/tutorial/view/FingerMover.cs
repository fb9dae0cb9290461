using System.Numerics;
using System;
using Engine;
using static Engine.Life;

/// <summary>The hand that moves to the control that the player should tap, and taps on it until the player does.</summary>
public sealed class FingerMover : Component
{
    private const double FlightSeconds = 0.5;

    /// <summary>The lowest part of the screen, as a share of its height. The hand points at targets there from above.</summary>
    private const float LowPart = 0.4f;

    private static readonly float away = Look.Px(13f);

    /// <summary>Set while the hand has nothing to point at. It is hidden until it gets the next target.</summary>
    public bool clicked = true;

    /// <summary>The writer of the current text. The hand is hidden until the writer has finished.</summary>
    public Typewriter? text;

    private TappingHand hand = null!;
    private Func<RectTransform?>? place;
    private Vector3 lastPos;
    private double start;

    /// <summary>Whether the hand is visible.</summary>
    public bool IsPointing => !clicked && hand.IsShown;

    /// <summary>Whether the hand is above its target, and not below.</summary>
    public bool IsAbove { get; private set; }

    /// <summary>Whether the hand points at the text. It always does so from below.</summary>
    public bool IsOnText { get; private set; }

    public static FingerMover Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(FingerMover), parent).Filling();
        var finger = o.Add<FingerMover>();
        finger.hand = TappingHand.Create(o.Transform);
        return finger;
    }

    public void setTarget(RectTransform target, bool isOnText = false) => setTarget(() => target, isOnText);

    /// <summary>Moves the hand to another target. If the target moves, the hand follows it.</summary>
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
        // From below, the hand would cover the text on the control: keep some distance.
        if (!IsAbove)
            hand.Transform.Position -= new Vector3(0f, away, 0f);
        float way = Math.Clamp((float)((Clock.UnscaledTimeAsDouble - start) / FlightSeconds), 0f, 1f);
        hand.Transform.Position = Vector3.Lerp(lastPos, hand.Transform.Position, Ease.OutCubic(way));
    }
}
