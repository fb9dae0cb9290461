using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Sends presses, drags and clicks to the topmost UI element at their place, or to the nearest parent that handles them.</summary>
public static class Pointers
{
    private const float UsualDragThreshold = 14f;

    // Even while the mouse stands still, the element below it is looked up again now and then, since elements move.
    private const int FramesBetweenLooks = 10;

    /// <summary>Within this time, a second click at the same place is ignored if another element has appeared there.</summary>
    private const double DoubleClickSeconds = 0.35;

    /// <summary>Two clicks within this many frames are a double click, too, because a frame that opens a window may be long.</summary>
    private const int DoubleClickFrames = 4;

    /// <summary>How long the player needs to see that a list has moved by itself.</summary>
    private const double SecondsToSee = 0.35;

    /// <summary>The same for a button in a list that has moved since the first click. Some players double-click this slowly.</summary>
    private const double LongDoubleClickSeconds = 0.5;

    private static readonly List<Press> presses = [];
    private static readonly PointerEvent mouse = new();
    private static Vector2 mouseAt;
    private static (SceneObject? Clicked, Vector2 At, double Time, int Frame) first;

    /// <summary>The button that answers a click right now.</summary>
    private static SceneObject? answering;

    /// <summary>The last button that offered something else after a click on it, and when that happened.</summary>
    private static (SceneObject? Button, double Time, int Frame) replaced;

    /// <summary>UI units that a finger may tremble before a tap becomes a drag.</summary>
    public static float DragThreshold { get; set; } = UsualDragThreshold;

    /// <summary>When the player last pressed anywhere, by <see cref="Clock.UnscaledTimeAsDouble"/>.</summary>
    public static double LastPress { get; private set; } = double.MinValue;

    /// <summary>Whether this touch began on the UI and so isn't meant for the world below.</summary>
    public static bool IsOverUi(int touchId)
    {
        for (int i = presses.Count - 1; i >= 0; i--)
        {
            if (presses[i].Event.Id == touchId)
                return presses[i].Hit != null;
        }
        return false;
    }

    /// <summary>Whether the UI would take a tap at this place, in pixels from the lower left.</summary>
    public static bool IsUiAt(Vector2 pixels) => HitTest.Find(pixels / Screen.PixelsPerUnit) != null;

    /// <summary>Finds the middle of a button in pixels, and whether a tap there would reach the button.</summary>
    public static bool Reaches(Button button, out Vector2 pixels)
    {
        Vector3 middle = button.Rect.Middle;
        var at = new Vector2(middle.X, middle.Y);
        pixels = at * Screen.PixelsPerUnit;
        return button.ActiveAndEnabled && Owner<IPointerClick>(HitTest.Find(at)) == button.Object;
    }

    /// <summary>Call this when a button starts to offer something else, so that a double click doesn't take the new offer, too.</summary>
    public static void Replaced(SceneObject button)
    {
        if (first.Clicked == button)
            first.Clicked = null;
        if (answering != button)
            return;
        replaced = (button, Clock.UnscaledTimeAsDouble, Clock.FrameCount);
        foreach (Press press in presses)
        {
            if (press.Clicked == button)
                press.Clicked = null;
        }
    }

    /// <summary>Sends the events of this frame.</summary>
    internal static void Dispatch()
    {
        presses.RemoveAll(static p => p.IsOver);
        for (int i = 0; i < Input.TouchCount; i++)
            Follow(Input.Touches[i]);
        Hover();
        if (Input.Wheel != default)
        {
            mouse.Wheel = Input.Wheel;
            Tell<IScroll>(Owner<IScroll>(HitTest.Find(mouse.Position)), static (h, e) => h.OnScroll(e), mouse);
            mouse.Wheel = default;
        }
    }

    internal static void Reset()
    {
        presses.Clear();
        mouse.Hovered = null;
        mouseAt = default;
        DragThreshold = UsualDragThreshold;
        LastPress = double.MinValue;
        first = default;
        answering = null;
        replaced = default;
    }

    private static void Follow(Touch touch)
    {
        Vector2 at = touch.Position / Screen.PixelsPerUnit;
        if (touch.Phase == TouchPhase.Began)
        {
            presses.Add(Begin(touch.Id, at));
            return;
        }
        Press? press = null;
        for (int i = 0; i < presses.Count; i++)
        {
            if (presses[i].Event.Id == touch.Id && !presses[i].IsOver)
                press = presses[i];
        }
        if (press == null)
            return;
        press.Event.Delta = at - press.Event.Position;
        press.Event.Position = at;
        if (press.Event.Delta != default)
            Move(press);
        if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
            End(press, touch.Phase == TouchPhase.Ended);
    }

    private static Press Begin(int id, Vector2 at)
    {
        LastPress = Clock.UnscaledTimeAsDouble;
        RectTransform? hit = HitTest.Find(at);
        TextField.PressedOn(hit);
        var press = new Press { Hit = hit };
        PointerEvent e = press.Event;
        e.Id = id;
        e.Position = e.PressPosition = at;
        e.Hovered = hit?.Object;
        press.Clicked = Owner<IPointerClick>(hit);
        press.Dragged = Owner<IDrag>(hit);
        bool isSecond = IsSoonAfter(first.Time, first.Frame) || HasJustCome(press.Clicked);
        bool isForAnother = isSecond && press.Clicked != first.Clicked && Vector2.Distance(at, first.At) < DragThreshold;
        if (press.Clicked != null && (isForAnother || (press.Clicked == replaced.Button && IsSoonAfter(replaced.Time, replaced.Frame))))
        {
            press.Clicked = null;
            return press;
        }
        first = (press.Clicked, at, LastPress, Clock.FrameCount);
        e.Pressed = Owner<IPointerDown>(hit) ?? press.Clicked;
        Tell<IPointerDown>(e.Pressed, static (h, x) => h.OnPointerDown(x), e);
        return press;
    }

    private static bool IsSoonAfter(double time, int frame) => LastPress - time < DoubleClickSeconds || Clock.FrameCount - frame <= DoubleClickFrames;

    /// <summary>Whether the element is in a list that has just moved by itself.</summary>
    private static bool HasJustCome(SceneObject? element)
    {
        for (Transform? t = element?.Transform; t != null; t = t.Parent)
        {
            if (t is RectTransform { Parts.Scroller: { } list }
                && (LastPress - list.MovedAlone < SecondsToSee || (list.MovedAlone >= first.Time && LastPress - first.Time <= LongDoubleClickSeconds)))
                return true;
        }
        return false;
    }

    private static void Move(Press press)
    {
        PointerEvent e = press.Event;
        if (!Life.Alive(press.Dragged))
            return;
        if (!e.IsDragging)
        {
            bool own = press.Dragged == e.Pressed;
            if (!own && Vector2.Distance(e.Position, e.PressPosition) < DragThreshold)
                return;
            e.IsDragging = true;
            // The player drags the list that contains the button: the button is released and doesn't get a click.
            if (!own)
            {
                Tell<IPointerUp>(e.Pressed, static (h, x) => h.OnPointerUp(x), e);
                e.Pressed = null;
                press.Clicked = null;
            }
            Tell<IBeginDrag>(press.Dragged, static (h, x) => h.OnBeginDrag(x), e);
        }
        Tell<IDrag>(press.Dragged, static (h, x) => h.OnDrag(x), e);
    }

    private static void End(Press press, bool mayClick)
    {
        PointerEvent e = press.Event;
        press.IsOver = true;
        RectTransform? hit = HitTest.Find(e.Position);
        e.Hovered = hit?.Object;
        Tell<IPointerUp>(e.Pressed, static (h, x) => h.OnPointerUp(x), e);
        bool moved = e.IsDragging && Vector2.Distance(e.Position, e.PressPosition) >= DragThreshold;
        if (mayClick && !moved && press.Clicked != null && Owner<IPointerClick>(hit) == press.Clicked)
        {
            answering = press.Clicked;
            Tell<IPointerClick>(answering, static (h, x) => h.OnPointerClick(x), e);
            answering = null;
        }
        if (e.IsDragging)
            Tell<IEndDrag>(press.Dragged, static (h, x) => h.OnEndDrag(x), e);
        e.IsDragging = false;
    }

    private static void Hover()
    {
        bool moved = mouseAt != Input.Pointer;
        if (!moved && (mouseAt == default || Clock.FrameCount % FramesBetweenLooks != 0))
            return;
        mouseAt = Input.Pointer;
        mouse.Position = mouseAt / Screen.PixelsPerUnit;
        SceneObject? before = mouse.Hovered;
        SceneObject? now = HitTest.Find(mouse.Position)?.Object;
        if (now == before)
            return;
        mouse.Hovered = now;
        for (Transform? t = before?.Transform; t != null && (now == null || !now.Transform.IsWithin(t)); t = t.Parent)
            Tell<IPointerExit>(t.Object, static (h, e) => h.OnPointerExit(e), mouse);
        for (Transform? t = now?.Transform; t != null && (before == null || !before.Transform.IsWithin(t)); t = t.Parent)
            Tell<IPointerEnter>(t.Object, static (h, e) => h.OnPointerEnter(e), mouse);
    }

    /// <summary>The first element, from this one up through its parents, that has an active handler of this kind.</summary>
    private static SceneObject? Owner<T>(Transform? from)
        where T : class, IPointerHandler
    {
        for (Transform? t = from; t != null; t = t.Parent)
        {
            for (int i = 0; i < t.Object.Components.Count; i++)
            {
                if (t.Object.Components[i] is T && IsAwake(t.Object.Components[i]))
                    return t.Object;
            }
        }
        return null;
    }

    private static void Tell<T>(SceneObject? target, Action<T, PointerEvent> call, PointerEvent e)
        where T : class, IPointerHandler
    {
        if (!Life.Alive(target))
            return;
        for (int i = 0; i < target.Components.Count; i++)
        {
            if (target.Components[i] is not T handler || !target.Components[i].Live)
                continue;
            try
            {
                call(handler, e);
            }
            catch (Exception fault)
            {
                Log.Error($"{handler.GetType().Name} on '{target.Name}', {typeof(T).Name}", fault);
            }
        }
    }

    private static bool IsAwake(Component component) =>
        component.Live && (component is not IControl control || (control.Interactable && HitTest.IsInteractable(component.Transform)));

    /// <summary>A touch, or the mouse button, from its press to its release.</summary>
    private sealed class Press
    {
        public PointerEvent Event { get; } = new();

        /// <summary>The topmost element where the press began; null if there was none.</summary>
        public RectTransform? Hit { get; init; }

        public SceneObject? Clicked { get; set; }

        public SceneObject? Dragged { get; set; }

        public bool IsOver { get; set; }
    }
}
