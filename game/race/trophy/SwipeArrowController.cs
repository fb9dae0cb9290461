/*
 * Teaches the swipe with a hand that strokes up, left or right while three arrows light up after
 * it. GUIController asks for a direction; Show clears the old one and sets an animator flag, which
 * starts the looping stroke of the same name. Clearing the flags leads to the leave clip, which
 * fades everything and then has the object switched off after a rest. The three direction
 * properties mirror the flags, and at most one of them is true.
 */
using System;
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>A hand that shows which way to swipe for the trophy.</summary>
public sealed class SwipeArrowController : Component
{
    private const string SwipeUp = "swipeUp";
    private const string SwipeLeft = "swipeLeft";
    private const string SwipeRight = "swipeRight";
    private const string Leave = "leave";
    private const float StrokeSeconds = 0.95f;
    private const float LeaveSeconds = 0.2f;
    /// <summary>
    /// Counted from the start of the leave clip, so it must be longer than LeaveSeconds, or the
    /// fade would be cut off.
    /// </summary>
    private const float RestSeconds = 1.5f;

    private static readonly float reach = Look.Px(74f);

    public UiGroup group = null!;
    public Image hand = null!;
    public Image[] arrowGo = [];
    public Animator swipeArrowAnimator = null!;
    public SoundSource sound = null!;

    public bool isUpActive { get; private set; }

    public bool isLeftActive { get; private set; }

    public bool isRightActive { get; private set; }

    public static SwipeArrowController Build(Transform parent, MixerGroup mixer)
    {
        SceneObject o = SceneObject.Ui(nameof(SwipeArrowController), parent);
        var swipe = o.Add<SwipeArrowController>().Held(Align.Center, 0f, 56f, 300f, 190f);
        swipe.group = o.Add<UiGroup>();
        // Swipes and taps must reach the road through the hint.
        swipe.group.BlocksInput = false;
        swipe.arrowGo = new Image[3];
        for (int i = 0; i < swipe.arrowGo.Length; i++)
            swipe.arrowGo[i] = Pictures.Icon(o.Transform, "caret-right", Palette.AmberText).Held(Align.Center, 0f, 0f, 64f, 64f);
        // Created after the arrows, so that the hand is drawn over them.
        swipe.hand = Pictures.Icon(o.Transform, "hand-tap").Held(Align.Center, 0f, 0f, 84f, 84f);
        Texts.OnRoad(o.Transform, "", Look.Px(30f), Color.Hex(0xFFE27A)).LowerStrip(16f, 40f).Localize("swipe_hint");
        swipe.sound = Sounds.Add(o, "slide", mixer);
        swipe.swipeArrowAnimator = o.Add<Animator>();
        // Must come after the hand and the arrows are made, because the strokes add one track for
        // each arrow in arrowGo.
        swipe.AddClips();
        o.Active = false;
        return swipe;
    }

    /// <summary>
    /// Show first clears all three directions, then its result sets this one. It stays false if the
    /// trophy has already been swiped for.
    /// </summary>
    public void ActiveSwipeUp() => isUpActive = Show(SwipeUp);

    public void ActiveSwipeLeft() => isLeftActive = Show(SwipeLeft);

    public void ActiveSwipeRight() => isRightActive = Show(SwipeRight);

    public void DeactiveAll(bool force)
    {
        // Show passes false, so that the sound runs on when only the direction changes.
        if (force)
            sound.Stop();
        isUpActive = isLeftActive = isRightActive = false;
        swipeArrowAnimator.SetFlag(SwipeUp, false);
        swipeArrowAnimator.SetFlag(SwipeLeft, false);
        swipeArrowAnimator.SetFlag(SwipeRight, false);
    }

    /// <summary>Hides the faded arrows after <see cref="RestSeconds"/>, unless they are needed again by then.</summary>
    public void DisableAnimator() => CallLater(Disable, RestSeconds);

    public void Disable()
    {
        // A direction may have been asked for since the fade began. If one is shown again after 1
        // second, the call at 1.5 seconds must leave it alone.
        if (!isUpActive && !isLeftActive && !isRightActive)
            Object.Active = false;
    }

    /// <summary>While the menu is open, the hand is smaller and lies on the strip of road that the menu doesn't cover.</summary>
    protected override void OnStep()
    {
        bool inMenu = MenuPanel.instance.isShow;
        Motion.Scale(this, inMenu ? 0.62f : 1f);
        Rect.Shift = inMenu ? Look.Px(0f, 176f) : default;
    }

    private bool Show(string way)
    {
        DeactiveAll(false);
        // Also true if there is no trophy at all.
        bool isNeeded = Trophy.instance is not { activated: true };
        if (isNeeded)
        {
            Object.Active = true;
            swipeArrowAnimator.SetFlag(way, true);
        }
        if (!sound.IsPlaying)
            Sounds.PlayInView(sound);
        return isNeeded;
    }

    private void AddClips()
    {
        // The icon points right at 0 degrees, so up is 90 and left is 180.
        AddStroke(SwipeUp, Vector2.UnitY, 90f);
        AddStroke(SwipeLeft, -Vector2.UnitX, 180f);
        AddStroke(SwipeRight, Vector2.UnitX, 0f);
        Clip away = swipeArrowAnimator.Add(new Clip(Leave, LeaveSeconds));
        away.Track(Curve.Linear(1f, 0f, LeaveSeconds), opacity => group.Opacity = opacity);
        away.Entered = DisableAnimator;
    }

    /// <summary>The hand strokes one way, and the arrows light up after it.</summary>
    private void AddStroke(string name, Vector2 way, float angle)
    {
        Clip stroke = swipeArrowAnimator.Add(new Clip(name, StrokeSeconds, loops: true));
        // Needed at each start: the leave clip has taken the opacity to 0, and all three strokes
        // share the same arrows, which may still be turned another way.
        stroke.Entered = () =>
        {
            group.Opacity = 1f;
            for (int i = 0; i < arrowGo.Length; i++)
            {
                arrowGo[i].Transform.LocalEulerAngles = new Vector3(0f, 0f, angle);
                // The arrows sit at -0.5, 0.5 and 1.5 times the reach along the stroke.
                arrowGo[i].Rect.Shift = way * (reach * (i - 0.5f));
            }
        };
        stroke.Track(Curve.EaseInOut(-1f, 1f, StrokeSeconds * 0.7f), at => hand.Rect.Shift = way * (reach * at));
        // Pairs of time and opacity. The hand is invisible at both ends of the loop, which hides
        // its jump back to the start.
        stroke.Track(new Curve(0f, 0f, StrokeSeconds * 0.15f, 1f, StrokeSeconds * 0.75f, 1f, StrokeSeconds, 0f), opacity => hand.Color = Color.White.Fade(opacity));
        for (int i = 0; i < arrowGo.Length; i++)
        {
            // The lambda needs its own copy. It would otherwise share i, which is past the end of
            // the array once the loop is over.
            Image arrow = arrowGo[i];
            // The arrows peak at about 0.29, 0.46 and 0.63 seconds. The MathF.Min below keeps the
            // fade within the stroke; with three arrows the last ends at 0.93 of 0.95 seconds, but
            // a fourth would reach the limit.
            float lit = StrokeSeconds * (0.3f + (0.18f * i));
            stroke.Track(new Curve(0f, 0.25f, lit, 1f, MathF.Min(lit + 0.3f, StrokeSeconds), 0.25f), opacity => arrow.Color = Palette.AmberText.Fade(opacity));
        }
        swipeArrowAnimator.OnFlag(name, true, name);
        swipeArrowAnimator.OnFlag(name, false, Leave, name);
    }
}
