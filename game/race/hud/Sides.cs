using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>The side of the screen on which a round button is.</summary>
public enum Side
{
    Left,
    Right,
}

/// <summary>The round buttons at the sides of the race. They open most screens.</summary>
public sealed class Sides : Component
{
    private const double SlideSeconds = 0.25;
    private const float AskSeconds = 0.5f;

    // In the units of the design, see Look.Px. The buttons are between the race's panel and the skills.
    private const float Top = 206f;
    private const float Bottom = 244f;
    private const float Edge = 14f;
    private const float Gap = 26f;
    private const float Step = SideButton.Size + Gap;

    /// <summary>In a short window, the buttons are as large as this many may be. They are smaller if a side has more.</summary>
    private const int UsualButtons = 4;

    /// <summary>The buttons from top to bottom. It doesn't matter which feature adds its button first.</summary>
    private static readonly string[] order =
        ["hud_daily", "hud_awards", "hud_event", "hud_offer", "hud_season", "hud_garage", "hud_cup", "hud_league", "hud_guild", "hud_friends"];

    private readonly List<(SideButton Button, int Place, Func<bool>? IsOpen)> all = [];
    private readonly Column[] columns = new Column[2];
    private Tween? slide;
    private int buttons = UsualButtons;
    private bool away;
    private float untilAsked;

    /// <summary>Whether the player hasn't beaten a boss yet. The left buttons would still be too much to learn.</summary>
    public static bool IsFirstStage => PlayerDataController.maxRace.Value < 1;

    public static Sides Build(Transform display)
    {
        SceneObject o = SceneObject.Ui(nameof(Sides), display).Filling();
        Sides sides = o.Add<Sides>();
        for (int i = 0; i < sides.columns.Length; i++)
        {
            Column column = SceneObject.Ui(((Side)i).ToString(), o.Transform).Add<Column>();
            column.Spacing = Look.Px(Gap);
            sides.columns[i] = column;
        }
        sides.Fit();
        sides.Show(true);
        return sides;
    }

    /// <summary>
    /// Adds a button that is shown while <paramref name="isOpen"/> returns true. If <paramref name="isOpen"/> is null, the caller shows and
    /// hides the button.
    /// </summary>
    public SideButton Add(Side side, string icon, string textId, Action open, Func<bool>? isOpen = null)
    {
        int place = Array.IndexOf(order, textId);
        Transform column = columns[(int)side].Transform;
        SideButton button = SideButton.Create(column, icon, "", textId);
        Wording.Of(button, () => button.Text = LocalizationManager.GetText(textId));
        button.Clicked += () =>
        {
            if (button.Condition.Length == 0)
                open();
        };
        if (place < 0)
            place = order.Length;
        int before = 0;
        foreach ((SideButton other, int otherPlace, _) in all)
        {
            if (other.Transform.Parent == column && otherPlace <= place)
                before++;
        }
        button.Transform.SiblingIndex = before;
        button.Object.Active = isOpen == null;
        all.Add((button, place, isOpen));
        return button;
    }

    protected override void OnResized() => Fit();

    protected override void OnStep()
    {
        untilAsked -= Time.unscaledDeltaTime;
        if (untilAsked <= 0f)
            Ask();
        if (away != MenuPanel.instance.isShow)
            SlideAway(!away);
    }

    private void SlideAway(bool leaves)
    {
        away = leaves;
        float from = columns[1].Rect.Shift.X;
        float to = away ? Look.Px(SideButton.Size + (2f * Edge)) : 0f;
        slide?.Stop();
        slide = Tween.Run(this, SlideSeconds, t => Shift(from + ((to - from) * t)), Ease.OutCubic, done: () => Show(!away));
        Show(true);
    }

    /// <summary>Shows the buttons whose features are open by now.</summary>
    private void Ask()
    {
        untilAsked = AskSeconds;
        foreach ((SideButton button, _, Func<bool>? isOpen) in all)
        {
            if (isOpen != null)
                button.Object.Active = isOpen();
        }
        columns[0].Object.Active = columns[1].Object.Active && !IsFirstStage;
        int most = int.Max(UsualButtons, int.Max(CountIn(columns[0]), CountIn(columns[1])));
        if (most == buttons)
            return;
        buttons = most;
        Fit();
    }

    private int CountIn(Column column)
    {
        int count = 0;
        foreach ((SideButton button, _, _) in all)
            count += button.Object.Active && button.Transform.Parent == column.Transform ? 1 : 0;
        return count;
    }

    private void Shift(float by)
    {
        columns[0].Rect.Shift = new Vector2(-by, 0f);
        columns[1].Rect.Shift = new Vector2(by, 0f);
    }

    private void Show(bool shown)
    {
        columns[0].Object.Active = shown && !IsFirstStage;
        columns[1].Object.Active = shown;
    }

    /// <summary>Makes the buttons smaller in a short window, so that they end above the skills.</summary>
    private void Fit()
    {
        float room = (Screen.UiSize.Y / Look.Unit) - Top - Bottom;
        float scale = Math.Clamp(room / (buttons * Step), 0.5f, 1f);
        for (int i = 0; i < columns.Length; i++)
        {
            columns[i].Held(i == 0 ? Align.TopLeft : Align.TopRight, Edge, Top, SideButton.Size, buttons * Step);
            columns[i].Transform.LocalScale = new Vector3(scale, scale, 1f);
        }
    }
}
