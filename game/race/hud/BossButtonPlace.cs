using System;
using System.Numerics;
using Engine;

/// <summary>Keeps the boss button visible while the menu is open: the menu pushes it up, to the right of the player's car.</summary>
public sealed class BossButtonPlace : Component, IPointerUp
{
    // In the units of the design, see Look.Px.
    private const float AboveMenu = 12f;

    /// <summary>
    /// How far the button moves to the left on its way up. The fight closes the menu, and the round buttons at the side come back. If they came to
    /// this place, the player's next taps would press them.
    /// </summary>
    private const float BesideRoundButtons = 65f;

    private UiGroup group = null!;

    /// <summary>When the button appeared, or was last kept in its usual place.</summary>
    private double since;

    /// <summary>The lessons point at the button's usual place. After a lost fight, the advice is above the open menu.</summary>
    private static bool StaysBelow => Doorbell.IsLesson || NotePlace.IsCardThere || World.One<BossResult>() is { IsSpeaking: true };

    /// <summary>Above the menu, the button covers a part of the road where swipes to the trophy begin. A click is too short for a swipe.</summary>
    void IPointerUp.OnPointerUp(PointerEvent e) => TapArea.Swipe(e);

    protected override void OnCreated()
    {
        group = Object.Add<UiGroup>();
        group.FadesAsOne = false;
    }

    protected override void OnEnabled() => since = Clock.UnscaledTimeAsDouble;

    protected override void OnAfterStep()
    {
        float usual = Rect.AnchoredPosition.Y + Rect.Min.Y;
        // In some windows, the button that gives up the fight would otherwise come to this place.
        float highest = Screen.UiSize.Y - Look.Px(ProgressBarController.BossBottom) - Rect.Height;
        // In a wide window, the open menu would cut off the button.
        bool staysBelow = StaysBelow || MenuPanel.instance.rectTransform.Height > highest;
        if (staysBelow)
            since = Clock.UnscaledTimeAsDouble;
        float lift = staysBelow ? 0f : MathF.Max(0f, MathF.Min(MenuPanel.instance.Top + Look.Px(AboveMenu), highest) - usual);
        Rect.Shift = new Vector2(-MathF.Min(lift, Look.Px(BesideRoundButtons)), lift);
        // If the button appears above the open menu, the player's taps are still meant for the road.
        group.BlocksInput = lift == 0f || Clock.UnscaledTimeAsDouble - since >= PopupFrame.SurpriseSeconds;
    }
}
