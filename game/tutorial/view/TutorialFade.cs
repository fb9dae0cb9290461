using System.Numerics;
using System;
using Engine;
using SkiaSharp;

/// <summary>Darkens the whole screen, except for a hole over one control. No tap reaches the controls below, not even through the hole.</summary>
public sealed class TutorialFade : Graphic, IPointerClick
{
    /// <summary>How dark the screen is where the player has to press something.</summary>
    private const float Night = 0.7f;

    /// <summary>How dark it is while the player only reads.</summary>
    private const float Dusk = 0.42f;

    private const double FadeSeconds = 0.2;
    private const double BeatSeconds = 1.1;
    private const double PulseSeconds = 0.45;

    private static readonly float air = Look.Px(5f);
    private static readonly float corner = Look.Px(14f);
    private static readonly float reach = Look.Px(26f);
    private static readonly float leastSize = Look.Px(34f);

    private Func<RectTransform?>? place;
    private UiGroup group = null!;
    private Tween? motion;
    private float shown;
    private float depth;
    private float pulse;

    /// <summary>Whether a text is shown. If not, the light is back or comes back, and taps lead to no next text.</summary>
    private bool isOn;

    /// <summary>The middle and the size of the hole. While the light comes back, it still follows its control, but takes no taps.</summary>
    private (Vector2 Middle, Vector2 Size)? gap;

    /// <summary>Catches the taps on the control below. The lesson does what that control would do.</summary>
    public Button hole = null!;

    /// <summary>From 0, if nothing is darkened, to 1.</summary>
    public float Darkness => shown;

    /// <summary>Whether the player should tap into the hole. A tap on the dark part then only lets the hole pulse.</summary>
    public bool IsAsking { get; private set; }

    /// <summary>Raised for a tap into the hole (true), or on the dark part if the step accepts that (false).</summary>
    public event Action<bool>? Tapped;

    /// <summary>The hole; null while there is none, or while its control isn't on screen.</summary>
    public RectTransform? Hole => hole.Object.Active ? hole.Rect : null;

    public static TutorialFade Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(TutorialFade), parent).Filling();
        var fade = o.Add<TutorialFade>();
        fade.CatchesTaps = true;
        fade.group = o.Add<UiGroup>();
        fade.hole = SceneObject.Ui("TutorialHole", o.Transform).Add<Button>();
        fade.hole.Rect.Place(default, new Vector2(0.5f), default, default);
        fade.hole.Clicked += () => fade.Tapped?.Invoke(true);
        o.Active = false;
        return fade;
    }

    /// <summary>Darkens the screen.</summary>
    /// <param name="newPlace">The control that isn't darkened; null if there is none.</param>
    /// <param name="onlyThere">The new value of <see cref="IsAsking"/>.</param>
    /// <param name="isPressed">Whether the player can already press that control, so that it should stand out.</param>
    public void Show(Func<RectTransform?>? newPlace, bool onlyThere = false, bool isPressed = false)
    {
        place = newPlace;
        IsAsking = onlyThere;
        Catch();
        isOn = true;
        Follow();
        // Between two texts the screen stays dark.
        float from = shown;
        float goal = onlyThere || isPressed ? Night : Dusk;
        float before = from > 0f ? depth : goal;
        motion?.Stop();
        motion = Tween.Run(this, FadeSeconds, t =>
        {
            shown = from + ((1f - from) * t);
            depth = before + ((goal - before) * t);
        });
    }

    /// <summary>Blocks all taps until the next text is shown. The screen doesn't stay dark meanwhile.</summary>
    public void Block()
    {
        Catch();
        Lighten();
    }

    /// <summary>Lets taps through at once, while the light comes back.</summary>
    public void Hide()
    {
        if (!Object.Active || !group.BlocksInput)
            return;
        group.BlocksInput = false;
        Lighten(() => Object.Active = false);
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        bool isInHole = Hole is { } at && IsNear(at, e.Position);
        // The tap was too far from the hole: let the hole pulse, to show where to tap.
        if (IsAsking && Hole != null && !isInHole)
            Tween.Run(this, PulseSeconds, t => pulse = MathF.Sin(t * MathF.PI));
        else if (isOn)
            Tapped?.Invoke(isInHole);
    }

    protected override void OnAfterStep()
    {
        if (isOn || shown > 0f)
            Follow();
    }

    protected override void Draw(UiCanvas canvas)
    {
        if (shown <= 0f)
            return;
        var all = new SKRect(0f, 0f, canvas.Size.X, canvas.Size.Y);
        SKPaint night = canvas.TintPaint(Palette.Well.Fade(depth * shown), colored: true);
        if (gap is not ({ } middle, { } size))
        {
            canvas.Skia.DrawRect(all, night);
            return;
        }
        float grow = air * pulse * 2f;
        Vector2 half = (size / 2f) + new Vector2(grow);
        using var round = new SKRoundRect(
            new SKRect(middle.X - half.X, canvas.Size.Y - middle.Y - half.Y, middle.X + half.X, canvas.Size.Y - middle.Y + half.Y), corner + grow);
        // The hole may reach beyond the edge of the screen, or still be outside with a window that slides in. The dark area must contain it,
        // otherwise nothing is drawn.
        all.Union(round.Rect);
        all.Inflate(air, air);
        using var screen = new SKRoundRect(all);
        canvas.Skia.DrawRoundRectDifference(screen, round, night);
        Ring(canvas, round, Look.Px(3f), shown);
        float beat = (float)(Clock.UnscaledTimeAsDouble % BeatSeconds / BeatSeconds);
        round.Inflate(Look.Px(3f + (7f * beat)), Look.Px(3f + (7f * beat)));
        Ring(canvas, round, Look.Px(1.5f), shown * (1f - beat));
    }

    /// <summary>A tap a little beside the hole counts, too, because the hand points there.</summary>
    private static bool IsNear(RectTransform hole, Vector2 at)
    {
        Vector2 away = Vector2.Abs(at - hole.AnchoredPosition) - (hole.Size / 2f);
        return MathF.Max(away.X, away.Y) < reach;
    }

    private static void Ring(UiCanvas canvas, SKRoundRect round, float width, float opacity)
    {
        SKPaint paint = canvas.TintPaint(Palette.AmberText.Fade(opacity), colored: true);
        paint.IsStroke = true;
        paint.StrokeWidth = width;
        canvas.Skia.DrawRoundRect(round, paint);
        paint.IsStroke = false;
    }

    private void Catch()
    {
        group.BlocksInput = true;
        Object.Active = true;
    }

    private void Lighten(Action? done = null)
    {
        isOn = IsAsking = false;
        hole.Object.Active = false;
        motion?.Stop();
        float from = shown;
        motion = Tween.Run(this, FadeSeconds, t => shown = from * (1f - t), done: done);
    }

    /// <summary>Moves the hole to its control, which may slide, scroll or appear only later.</summary>
    private void Follow()
    {
        RectTransform? target = place?.Invoke();
        bool isThere = target is { Object: { IsDestroyed: false, ActiveInTree: true } };
        hole.Object.Active = isThere && isOn;
        gap = null;
        if (!isThere)
            return;
        Vector2 from = Corner(target!, target!.Min) - new Vector2(air);
        Vector2 to = Corner(target, target.Max) + new Vector2(air);
        // If there is a badge on the control's edge, the hole includes it.
        if (target.Object.GetInChildren<Badge>() is { } badge)
        {
            from = Vector2.Min(from, Corner(badge.Rect, badge.Rect.Min));
            to = Vector2.Max(to, Corner(badge.Rect, badge.Rect.Max));
        }
        Vector2 size = Vector2.Max(to - from, new Vector2(leastSize));
        hole.Rect.Place(default, new Vector2(0.5f), (from + to) / 2f, size);
        gap = ((from + to) / 2f, size);

        Vector2 Corner(RectTransform of, Vector2 own)
        {
            Vector3 world = Rect.ToLocal(of.ToWorld(new Vector3(own, 0f)));
            return new Vector2(world.X, world.Y) - Rect.Min;
        }
    }
}
