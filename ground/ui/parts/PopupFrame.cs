using System;
using Engine;

/// <summary>A popup over the blurred game: a frame with a title and room for content.</summary>
public sealed class PopupFrame : Component
{
    /// <summary>Seconds for which something new ignores taps, because they were meant for what was there before.</summary>
    public const float SurpriseSeconds = 0.7f;

    private const float PlateDelay = 0.08f;
    private const float PlateHeight = 56f;

    /// <summary>The popup that was opened last.</summary>
    private static PopupFrame? come;

    private Backdrop backdrop = null!;
    private UiGroup group = null!;
    private Shape plate = null!;
    private Tween? motion;
    private float leastHeight;
    private float fit = 1f;
    private float veiled;
    private int openedAt;

    /// <summary>The frame itself; put the content into it, from the upper left with <see cref="Placing.At"/>.</summary>
    public Shape Frame { get; private set; } = null!;

    public Label Title { get; private set; } = null!;

    /// <summary>The cross in the corner; hidden unless asked for.</summary>
    public ActionButton Cross { get; private set; } = null!;

    public bool IsOpen { get; private set; }

    /// <summary>
    /// If set, the frame fills the game's window, less this many units of the design above and below it. But it is never lower than it was made.
    /// </summary>
    public float? Margin { get; set; }

    /// <summary>Creates a hidden popup. Width and height are in the units of the design.</summary>
    public static PopupFrame Create(Transform parent, string title, float width, float height, string name = "Popup")
    {
        SceneObject o = SceneObject.Ui(name, parent).Filling();
        PopupFrame popup = o.Add<PopupFrame>();
        popup.backdrop = Backdrop.Create(o.Transform);
        popup.Frame = Pictures.Panel(o.Transform, Surfaces.Popup, "Frame").Held(Align.Center, 0f, 0f, width, height);
        popup.leastHeight = Look.Px(height);
        popup.group = popup.Frame.Object.Add<UiGroup>();
        popup.plate = Pictures.Surface(popup.Frame.Transform, Surfaces.Plate, "Plate");
        popup.Title = Texts.Add(popup.plate.Transform, title, Look.PanelTitle, Palette.OnAmber, Align.Center, "Title").Filling(16f, 2f, 16f, 4f);
        popup.plate.Held(Align.Top, 0f, 0f, MathF.Min(width - 60f, 270f), PlateHeight);
        popup.plate.Rect.AnchoredPosition = Look.Px(0f, 28f);
        popup.Cross = ActionButton.Square(popup.Frame.Transform, "Close", "x").Held(Align.TopRight, 10f, -16f, 44f, 44f);
        popup.Cross.Object.Active = false;
        o.Active = false;
        return popup;
    }

    /// <summary>Hides the title and its plate, for a popup that shows its title elsewhere.</summary>
    public void HideTitle() => plate.Object.Active = false;

    /// <summary>Shows it: the frame grows to its size, the title follows. With <paramref name="force"/> it appears at once.</summary>
    public void Open(bool force = false)
    {
        motion?.Stop();
        IsOpen = true;
        SharedSounds.Window(opens: true);
        // If the popup opens while the player is tapping, the next tap must not press one of its buttons.
        group.BlocksInput = !Tapping.IsBusy;
        if (!group.BlocksInput)
            Tween.Run(this, SurpriseSeconds, static _ => { }, done: () => group.BlocksInput = true);
        backdrop.Follow();
        veiled = backdrop.Color.A;
        come = this;
        openedAt = Clock.FrameCount;
        Object.Active = true;
        Fit();
        Transform.SetAsLastSibling();
        Tween veil = Tween.Run(backdrop, 0.2, t => backdrop.Color = Color.White.Fade(veiled + ((1f - veiled) * t)));
        motion = Tween.Run(Frame, Motion.PopupSeconds, ShowFrame, Ease.OutBack);
        Tween title = Tween.Run(plate, Motion.PopupSeconds, t => Motion.Scale(plate, 0.7f + (0.3f * t)), Ease.OutBack, delay: PlateDelay);
        if (!force)
            return;
        veil.Finish();
        motion.Finish();
        title.Finish();
    }

    /// <summary>Hides the popup. Its buttons stop working at once, but the screen behind it gets no taps until the popup has faded.</summary>
    public void Close(Action? done = null)
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        if (come is { Object.IsDestroyed: false, IsOpen: true } follower && follower.openedAt == Clock.FrameCount)
            follower.Replace(this);
        else
            backdrop.Leave();
        veiled = 0f;
        SharedSounds.Window(opens: false);
        motion?.Stop();
        motion = Tween.Run(
            Frame, Motion.PopupAwaySeconds,
            t =>
            {
                ShowFrame(1f - t);
                backdrop.Color = Color.White.Fade(1f - t);
            },
            Ease.InQuad,
            done: () =>
            {
                Object.Active = false;
                backdrop.Drop();
                done?.Invoke();
            });
    }

    protected override void OnResized()
    {
        Fit();
        if (IsOpen && motion is not { IsDone: false })
            ShowFrame(1f);
    }

    /// <summary>Takes over the backdrop of a popup that closes right after this one has opened.</summary>
    private void Replace(PopupFrame other)
    {
        backdrop.TakeFrom(other.backdrop);
        veiled = other.backdrop.Color.A;
        backdrop.Color = Color.White.Fade(MathF.Max(veiled, backdrop.Color.A));
        group.Opacity = MathF.Max(veiled, group.Opacity);
    }

    /// <summary>If the game's window is too low for the popup, it is shown smaller.</summary>
    private void Fit()
    {
        if (Margin is { } margin)
            Frame.Rect.Height = MathF.Max(leastHeight, Rect.Height - Look.Px(2f * margin));
        fit = MathF.Min(1f, (Rect.Height - Look.Px(12f)) / (Frame.Rect.Height + Look.Px(PlateHeight)));
    }

    private void ShowFrame(float t)
    {
        Motion.Scale(Frame, fit * (0.86f + (0.14f * t)));
        // A popup that takes the place of another one is visible at once.
        group.Opacity = MathF.Max(veiled, t * 2f);
        group.Interactable = IsOpen;
    }
}
