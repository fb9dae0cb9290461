using System;
using System.Numerics;

namespace Engine;

/// <summary>Scrolls content that is larger than the view, by dragging, swiping and the wheel. Position (0, 0) shows the lower left end.</summary>
public class ScrollView : Component, IPointerDown, IBeginDrag, IDrag, IEndDrag, IScroll, ILaidOut
{
    // The share of the speed that is left after a second of gliding.
    private const float Glide = 0.135f;
    private const float SlowestGlide = 12f;
    private const float UnitsPerNotch = 150f;

    private Vector2 wheelLeft;
    private Vector2 told = new(float.NaN);

    public event Action<Vector2>? Changed;

    /// <summary>The element that moves, a child of this one.</summary>
    public RectTransform? Content
    {
        get;
        set
        {
            if (field != null)
                field.Parts.Scroller = null;
            field = value;
            if (value == null)
                return;
            value.Parts.Scroller = this;
            value.Parts.CullsChildren = true;
            Layouts.Ask(this);
        }
    }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>Whether the content glides on after a swipe.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>If false, the content can be moved past its ends.</summary>
    public bool Clamped { get; set; } = true;

    /// <summary>0 to 1 on both axes; (0, 1), the top left, if all content fits.</summary>
    public Vector2 Position
    {
        get
        {
            Vector2 hidden = Hidden;
            Vector2 corner = Corner;
            return new Vector2(hidden.X > 0.01f ? -corner.X / hidden.X : 0f, hidden.Y > 0.01f ? -corner.Y / hidden.Y : 1f);
        }

        set
        {
            if (Content == null)
                return;
            Vector2 wanted = Clamped ? Vector2.Clamp(value, Vector2.Zero, Vector2.One) : value;
            Vector2 hidden = Hidden;
            MoveAlone(new Vector2(hidden.X > 0f ? -wanted.X * hidden.X : 0f, hidden.Y > 0f ? -wanted.Y * hidden.Y : -hidden.Y) - Corner);
        }
    }

    public float HorizontalPosition
    {
        get => Position.X;
        set => Position = Position with { X = value };
    }

    public float VerticalPosition
    {
        get => Position.Y;
        set => Position = Position with { Y = value };
    }

    /// <summary>UI units a second.</summary>
    public Vector2 Velocity { get; set; }

    public bool IsDragged { get; private set; }

    /// <summary>When the content last moved without the player, as <see cref="Clock.UnscaledTimeAsDouble"/>.</summary>
    internal double MovedAlone { get; private set; } = double.MinValue;

    bool ILaidOut.IsAsked { get; set; }

    int ILaidOut.Depth { get; set; }

    /// <summary>How much larger the content is than the visible part.</summary>
    private Vector2 Hidden => (Content?.Size ?? default) - Rect.Size;

    /// <summary>The lower left corner of the content, relative to that of the view.</summary>
    private Vector2 Corner
    {
        get
        {
            if (Content == null)
                return default;
            Vector3 origin = Content.LocalPosition;
            return new Vector2(origin.X, origin.Y) + Content.Min - Rect.Min;
        }
    }

    /// <summary>Scrolls just as far as needed to show the whole of an element.</summary>
    public void Show(RectTransform element)
    {
        Vector3 low = Rect.ToLocal(element.ToWorld(new Vector3(element.Min, 0f)));
        Vector3 high = Rect.ToLocal(element.ToWorld(new Vector3(element.Max, 0f)));
        Velocity = wheelLeft = default;
        MoveAlone(new Vector2(Step(low.X, high.X, Rect.Min.X, Rect.Max.X), Step(low.Y, high.Y, Rect.Min.Y, Rect.Max.Y)));
    }

    public virtual void OnPointerDown(PointerEvent e) => Velocity = wheelLeft = default;

    public virtual void OnBeginDrag(PointerEvent e) => IsDragged = true;

    public virtual void OnDrag(PointerEvent e)
    {
        Vector2 way = Along(e.Delta);
        MoveBy(way);
        float seconds = MathF.Max(Clock.UnscaledDeltaTime, 0.001f);
        Velocity = Vector2.Lerp(Velocity, way / seconds, MathF.Min(1f, seconds * 15f));
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        IsDragged = false;
        if (!Inertia)
            Velocity = default;
    }

    public virtual void OnScroll(PointerEvent e)
    {
        Velocity = default;
        Vector2 notches = Vertical ? e.Wheel : new Vector2(e.Wheel.X - e.Wheel.Y, 0f);
        wheelLeft += Along(new Vector2(notches.X, -notches.Y) * UnitsPerNotch);
    }

    void ILaidOut.LayOut()
    {
        if (Clamped && !IsDragged)
            MoveAlone(default);
    }

    protected internal override void OnStep()
    {
        float seconds = Clock.UnscaledDeltaTime;
        if (IsDragged)
        {
            // A finger that rests before it is lifted starts no gliding.
            Velocity *= MathF.Exp(-seconds * 10f);
            return;
        }
        if (wheelLeft != default)
        {
            Vector2 way = wheelLeft * (1f - MathF.Exp(-seconds * 16f));
            wheelLeft = wheelLeft.LengthSquared() < 1f ? default : wheelLeft - way;
            MoveBy(way);
        }
        if (Velocity == default)
            return;
        Velocity *= MathF.Pow(Glide, seconds);
        if (Velocity.Length() < SlowestGlide)
            Velocity = default;
        else
            MoveBy(Velocity * seconds);
    }

    protected internal override void OnDisabled()
    {
        IsDragged = false;
        Velocity = wheelLeft = default;
    }

    internal override void OnLive(bool live)
    {
        Rect.Parts.Scroller = live ? this : null;
        if (live)
            Layouts.Ask(this);
    }

    private static float Step(float low, float high, float viewLow, float viewHigh) =>
        high > viewHigh ? viewHigh - high : low < viewLow ? viewLow - low : 0f;

    private Vector2 Along(Vector2 way) => new(Horizontal ? way.X : 0f, Vertical ? way.Y : 0f);

    private void MoveAlone(Vector2 way)
    {
        Vector2 before = Corner;
        MoveBy(way);
        if (Corner != before)
            MovedAlone = Clock.UnscaledTimeAsDouble;
    }

    private void MoveBy(Vector2 way)
    {
        if (Content == null)
            return;
        if (Clamped)
        {
            Vector2 hidden = Hidden;
            Vector2 corner = Corner;
            Vector2 wanted = corner + way;
            // Content that fits into the view stays at its upper left.
            wanted.X = hidden.X > 0f ? Math.Clamp(wanted.X, -hidden.X, 0f) : 0f;
            wanted.Y = hidden.Y > 0f ? Math.Clamp(wanted.Y, -hidden.Y, 0f) : -hidden.Y;
            Vector2 possible = wanted - corner;
            if (way != default && possible == default)
                Velocity = wheelLeft = default;
            way = possible;
        }
        if (way != default)
            Content.AnchoredPosition += way;
        if (Changed == null)
            return;
        Vector2 now = Position;
        if (now == told)
            return;
        told = now;
        Changed(now);
    }
}
