using System;
using Engine;

/// <summary>Places short messages below the race's panel, so that they don't cover other texts there.</summary>
public sealed class NotePlace : Component
{
    // Distances from the upper edge, in the units of Look.Px.
    private const float BelowPanel = 212f;
    private const float BelowTask = 296f;
    private const float OverPanel = 70f;

    /// <summary>The height above the middle of the screen at which a message is just below the result of a boss fight.</summary>
    private const float BelowResult = 114f;

    /// <summary>The distance from the middle of the banner with a boss's name to a message below it.</summary>
    private const float BelowBanner = 92f;

    /// <summary>How fast a visible message glides to a new place. A hidden one moves at once.</summary>
    private const float GlideRate = 14f;

    private UiGroup group = null!;

    /// <summary>Whether the card of a task is below the race's panel, or the note about the eco mode, which has the same place.</summary>
    public static bool IsCardThere =>
        World.One<TaskTutorialPopup>() is { Object.Active: true } || World.One<BatterySavingController>() is { ecoModePopup.Active: true };

    public static void Keep(Toast note) => note.Object.Add<NotePlace>().group = note.Object.Need<UiGroup>();

    protected override void OnAfterStep()
    {
        float top = -Rect.AnchoredPosition.Y;
        float share = group.Opacity > 0f ? MathF.Min(Time.unscaledDeltaTime * GlideRate, 1f) : 1f;
        Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = -(top + ((Goal() - top) * share)) };
    }

    private float Goal()
    {
        bool isResult = World.One<BossResult>() is { IsSpeaking: true };
        bool isEntrance = World.One<BossEntrance>() is { Object.Active: true };
        bool isTask = IsCardThere;
        // The open menu leaves no room below the boss's name, the result or the task, nor beside the boss button.
        bool isNarrow = isResult || isEntrance || isTask || ProgressBarController.instance.bossBattleButton.Active;
        // Use the panel's place then, and also if a window hides the panel.
        if (GameController.IsRoadCovered || (isNarrow && MenuPanel.instance.isShow))
            return Look.Px(OverPanel);
        float height = ((RectTransform)Transform.Parent!).Height;
        return isResult ? (height / 2f) - Look.Px(BelowResult)
            : isEntrance ? (height * (1f - BossEntrance.Height)) + Look.Px(BelowBanner)
            : Look.Px(isTask ? BelowTask : BelowPanel);
    }
}
