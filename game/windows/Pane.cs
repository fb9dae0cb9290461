using System.Numerics;
using Engine;
using static Engine.Life;

/// <summary>
/// What all sliding screens share: they exist once, take what a full screen takes from the race, answer the back key,
/// and are switched off while nobody sees them. One with several views is a <see cref="FullScreenMenu"/>.
/// </summary>
public abstract partial class Pane : Component, IClose, IGuiControl
{
    /// <summary>A popup shows what was behind it when it opened: one that follows a closed screen waits until that one is out of sight.</summary>
    public const float SecondsToGo = (float)SlideSeconds + 0.1f;

    protected const double SlideSeconds = 0.5;

    public Raycaster canvasParent = null!;
    public UiGroup group = null!;

    /// <summary>What slides; everything on the screen lies in it. Off while the screen is closed.</summary>
    protected RectTransform window = null!;

    private WindowScope? scope;
    private Backdrop? backdrop;
    private Tween? slide;

    /// <summary>1: waits above the screen and comes down; -1: comes up from below.</summary>
    private int side = -1;

    /// <summary>The cross that closes it, for a lesson that ends here.</summary>
    public RectTransform Exit => Cross.Rect;

    public bool isActive => scope is { IsOpen: true };

    protected virtual WindowHolds Holds => WindowHolds.Screen | WindowHolds.Camera;

    /// <summary>How far off it waits, out of sight.</summary>
    private float Away => side * (window.Height + Look.Px(30f));

    public virtual void Close() => Leave();

    /// <summary>It has just been opened.</summary>
    public virtual void OnShow()
    {
    }

    /// <summary>It has just been closed, and is still sliding away.</summary>
    public virtual void OnHide()
    {
    }

    /// <summary>False where it was open already; then it only shows its new content. At once, without a slide, when forced.</summary>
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
        if (force)
            PlaceAt(0f);
        else
            SlideTo(0f, gone: false);
        OnShow();
        return true;
    }

    /// <summary>False where it was closed already.</summary>
    protected bool Leave()
    {
        if (scope == null || !scope.Close())
            return false;
        SetInput(false);
        SlideTo(Away, gone: true);
        OnHide();
        return true;
    }

    /// <summary>It is out of sight: what was only there to be seen can go.</summary>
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
