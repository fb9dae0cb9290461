using System;
using Engine;

/// <summary>Keeps short news in the sky below the race's panel, and off what else is told there: a boss's name, the end of the fight with him, a task, and eco mode.</summary>
public sealed class NotePlace : Component
{
    // As drawn, from the upper edge.
    private const float BelowPanel = 212f;
    private const float BelowTask = 296f;
    private const float OverPanel = 70f;

    /// <summary>From the middle of the screen up to the words about a boss.</summary>
    private const float BelowResult = 114f;

    /// <summary>From the middle of the banner with a boss's name down to what it leaves free.</summary>
    private const float BelowBanner = 92f;

    /// <summary>The share of its way that it makes in a second, while it is seen.</summary>
    private const float GlideRate = 14f;

    private UiGroup group = null!;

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
        // Eco mode is told where a task stands.
        bool isTask = World.One<TaskTutorialPopup>() is { Object.Active: true } || World.One<BatterySavingController>() is { ecoModePopup.Active: true };
        // A window hides the panel. The open menu leaves a strip of sky, which has room for one of them.
        if (WindowCounts.Blurring + WindowCounts.FullScreen > 0 || ((isResult || isEntrance || isTask) && MenuPanel.instance.isShow))
            return Look.Px(OverPanel);
        float height = ((RectTransform)Transform.Parent!).Height;
        return isResult ? (height / 2f) - Look.Px(BelowResult)
            : isEntrance ? (height * (1f - BossEntrance.Height)) + Look.Px(BelowBanner)
            : Look.Px(isTask ? BelowTask : BelowPanel);
    }
}
