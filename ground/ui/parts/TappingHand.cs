using System;
using System.Numerics;
using Engine;

/// <summary>A hand that taps, with a ring that spreads from its finger. It shows the player where to press.</summary>
public sealed class TappingHand : Component
{
    private const float BeatSeconds = 0.9f;
    private const float FadeSeconds = 0.3f;

    /// <summary>Angle of the hand when it points down from above. Exactly upside down, it would be hard to recognise.</summary>
    private const float Slant = 145f;

    /// <summary>The room that a right hand needs to the right of its finger, in the units of the design.</summary>
    private const float Palm = 46f;

    private static readonly Color rim = Color.Hex(0x1B1650);

    private UiGroup group = null!;
    private SceneObject hand = null!;
    private Image ring = null!;
    private Vector2 finger;

    /// <summary>Whether the hand is shown. It fades in and out.</summary>
    public bool IsShown { get; set; }

    public static TappingHand Create(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(TappingHand), parent);
        var tapping = o.Add<TappingHand>().Held(Align.Center, 0f, 0f, 84f, 84f);
        tapping.group = o.Add<UiGroup>();
        tapping.group.BlocksInput = false;
        tapping.group.Opacity = 0f;
        tapping.ring = Pictures.Icon(o.Transform, "circle-dashed", Palette.Ice).Held(Align.Center, -8f, 16f, 84f, 84f);
        tapping.hand = SceneObject.Ui("Hand", o.Transform);
        tapping.hand.Rect.Fill();
        // A dark rim, so that it stands out from every road.
        for (int i = 0; i < 8; i++)
            Pictures.Icon(tapping.hand.Transform, "hand-tap", rim).Held(Align.Center, 2.5f * MathF.Cos(i * MathF.PI / 4f), 2.5f * MathF.Sin(i * MathF.PI / 4f), 76f, 76f);
        Pictures.Icon(tapping.hand.Transform, "hand-tap", Color.White).Held(Align.Center, 0f, 0f, 76f, 76f);
        return tapping;
    }

    /// <summary>The place on which the finger taps.</summary>
    public Vector3 Tip => Transform.Position + new Vector3(finger, 0f);

    /// <summary>Lays the finger on the edge of an element, so that the hand covers none of it.</summary>
    public void PointAt(RectTransform target, bool fromAbove)
    {
        var edge = new Vector2((target.Min.X + target.Max.X) * 0.5f, fromAbove ? target.Max.Y : target.Min.Y);
        var turn = Matrix3x2.CreateRotation(fromAbove ? Slant * MathF.PI / 180f : 0f);
        Vector3 place = target.ToWorld(new Vector3(edge, 0f));
        float side = !fromAbove && place.X + Look.Px(Palm) > Screen.UiWidth ? -1f : 1f;
        finger = Vector2.Transform(Look.Px(-8f * side, 28f), turn);
        Transform.LocalEulerAngles = new Vector3(0f, 0f, fromAbove ? Slant : 0f);
        Transform.LocalScale = new Vector3(side, 1f, 1f);
        Transform.Position = place - new Vector3(finger, 0f);
    }

    protected override void OnStep()
    {
        group.Opacity += (IsShown ? 1f : -1f) * Clock.UnscaledDeltaTime / FadeSeconds;
        if (group.Opacity <= 0f)
            return;
        float beat = (float)(Clock.UnscaledTimeAsDouble % BeatSeconds / BeatSeconds);
        hand.Rect.Shift = new Vector2(0f, -Look.Px(9f) * MathF.Max(0f, MathF.Sin(beat * MathF.Tau)));
        Motion.Scale(ring, 0.7f + (0.6f * beat));
        ring.Color = Palette.Ice.Fade(1f - beat);
    }
}
