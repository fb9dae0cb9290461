using System.Numerics;
using Engine;
using static Engine.Life;

/// <summary>A screen that slides in over the race. For a screen with several views, use <see cref="FullScreenMenu"/>.</summary>
public abstract partial class Pane : Component, IClose, IGuiControl
{
    /// <summary>Seconds until a closed screen is out of sight. A popup that opens earlier shows the screen in its blurred background.</summary>
    public const float SecondsToGo = (float)SlideSeconds + 0.1f;

    protected const double SlideSeconds = 0.5;

    public Raycaster canvasParent = null!;
    public UiGroup group = null!;

    /// <summary>The part that slides. It contains all elements, and is switched off while the screen is closed.</summary>
    protected RectTransform window = null!;

    private WindowScope? scope;
    private Backdrop? backdrop;
    private Tween? slide;

    /// <summary>1: waits above the screen and comes down; -1: comes up from below.</summary>
    private int side = -1;

    /// <summary>The cross that closes the screen. Lessons point at it.</summary>
    public RectTransform Exit => Cross.Rect;

    public bool isActive => scope is { IsOpen: true };

    protected virtual WindowHolds Holds => WindowHolds.Screen | WindowHolds.Camera;

    /// <summary>The distance at which the closed window is out of sight.</summary>
    private float Away => side * (window.Height + Look.Px(30f));

    public virtual void Close() => Leave();

    /// <summary>Called when the screen was opened.</summary>
    public virtual void OnShow()
    {
    }

    /// <summary>Called when the screen was closed, while it still slides away.</summary>
    public virtual void OnHide()
    {
    }

    /// <summary>
    /// Opens the screen. Returns false if it was open already. With <paramref name="force"/> it appears at once, without a slide.
    /// </summary>
    protected bool Open(bool force = false)
    {
        scope ??= new WindowScope(this, Holds);
        if (!scope.Open())
            return false;
        if (!window.Object.Active)
        {
            backdrop?.Take();
            window.Object.Active = true;
            PlaceAt(Away);
        }
        SetInput(true);
        // The screen may still be sliding away, which would hide it in the end.
        slide?.Stop();
        if (force)
            PlaceAt(0f);
        else
            SlideTo(0f, gone: false);
        OnShow();
        return true;
    }

    /// <summary>Closes the screen. Returns false if it was closed already.</summary>
    protected bool Leave()
    {
        if (scope == null || !scope.Close())
            return false;
        SetInput(false);
        SlideTo(Away, gone: true);
        OnHide();
        return true;
    }

    /// <summary>Called when the closed screen is out of sight. What had to stay visible during the slide can be hidden now.</summary>
    protected virtual void OnGone()
    {
    }

    private void SetInput(bool on)
    {
        canvasParent.Enabled = on;
        group.Interactable = on;
        group.BlocksInput = on;
    }

    private void SlideTo(float y, bool gone)
    {
        slide?.Stop();
        float from = window.Shift.Y;
        slide = Tween.Run(this, SlideSeconds, t => PlaceAt(from + ((y - from) * t)), Ease.OutCubic, done: gone ? Hide : null);
    }

    private void Hide()
    {
        window.Object.Active = false;
        backdrop?.Drop();
        OnGone();
    }

    /// <summary>The window slides; the blurred race behind it fades.</summary>
    private void PlaceAt(float y)
    {
        window.Shift = new Vector2(0f, y);
        if (Alive(backdrop))
            backdrop.Color = Color.White.Fade(1f - (y / Away));
    }
}
