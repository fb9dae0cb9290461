using System;
using System.Numerics;
using Engine;

/// <summary>How things move, so that all screens move alike. Everything runs on while game time stands still.</summary>
public static class Motion
{
    public const float PressSeconds = 0.06f;
    public const float ReleaseSeconds = 0.12f;
    public const float PanelSeconds = 0.5f;
    public const float OptionsSeconds = 0.35f;
    public const float PopupSeconds = 0.28f;
    public const float PopupAwaySeconds = 0.16f;
    public const float RowDelay = 0.03f;
    public const float RowSeconds = 0.16f;
    public const float CountSeconds = 1f;

    private static readonly float rowRise = Look.Px(12f);

    /// <summary>Brings a panel from outside of the screen to its place, or away again.</summary>
    public static Tween Slide(Component panel, Vector2 away, bool isIn, float seconds = PanelSeconds, Action? done = null)
    {
        Vector2 from = panel.Rect.Shift;
        Vector2 to = isIn ? Vector2.Zero : away;
        if (isIn && from == Vector2.Zero)
            from = away;
        return Tween.Run(panel, seconds, t => panel.Rect.Shift = Vector2.Lerp(from, to, t), Ease.OutCubic, done: done);
    }

    /// <summary>The rows of a list come up one after the other.</summary>
    public static void FollowRows(Transform list, int most = 12)
    {
        int row = 0;
        for (int i = 0; i < list.ChildCount && row < most; i++)
        {
            if (list.GetChild(i) is not RectTransform { Object.ActiveInTree: true } child)
                continue;
            UiGroup group = child.Object.Get<UiGroup>() ?? child.Object.Add<UiGroup>();
            Tween.Run(
                group, RowSeconds,
                t =>
                {
                    group.Opacity = t;
                    child.Shift = new Vector2(0f, (t - 1f) * rowRise);
                },
                Ease.OutQuad, delay: row++ * RowDelay);
        }
    }

    /// <summary>Swells and comes back once: a counter that got something.</summary>
    public static void Swell(Component part, float share = 0.05f, float seconds = 0.3f) =>
        Tween.Run(part, seconds, t => Scale(part, 1f + (share * MathF.Sin(t * MathF.PI))));

    /// <summary>Pops in from nothing.</summary>
    public static void Pop(Component part, float seconds = 0.18f) =>
        Tween.Run(part, seconds, t => Scale(part, 0.4f + (0.6f * t)), Ease.OutBack);

    public static void Scale(Component part, float scale) => part.Transform.LocalScale = new Vector3(scale, scale, 1f);
}
