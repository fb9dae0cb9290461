using System;

namespace Engine;

/// <summary>The state of a button, which decides how it looks.</summary>
public enum ButtonState
{
    Normal,
    Hovered,
    Pressed,

    /// <summary>The button, or a group above it, isn't interactable.</summary>
    Off,
}

/// <summary>A control that can be clicked. Its look follows <see cref="State"/>.</summary>
public class Button : Component, IControl, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
{
    private bool isHovered;
    private bool isPressed;
    private ButtonState told;

    public event Action? Clicked;

    /// <summary>
    /// Raised as soon as <see cref="State"/> or <see cref="IsWaiting"/> changes, but not when only a group above the button changes.
    /// </summary>
    public event Action<ButtonState>? StateChanged;

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>Whether the answer to a click is still missing. Meanwhile, the button takes no clicks.</summary>
    public bool IsWaiting
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            told = State;
            StateChanged?.Invoke(told);
        }
    }

    public ButtonState State =>
        !Interactable || !HitTest.IsInteractable(Transform) ? ButtonState.Off
        : isPressed && !IsWaiting ? ButtonState.Pressed
        : isHovered ? ButtonState.Hovered
        : ButtonState.Normal;

    /// <summary>The graphic that gets the colours below; null for none.</summary>
    public Graphic? Target { get; set; }

    public Color NormalColor { get; set; } = Color.White;

    public Color DisabledColor { get; set; } = Color.White;

    /// <summary>Finds a button by the name of its object. If there are several, it prefers one that can be clicked.</summary>
    public static Button? Find(string name)
    {
        Button? found = null;
        foreach (Button button in World.All<Button>())
        {
            if (button.Object.Name != name)
                continue;
            if (button.CanClick)
                return button;
            found ??= button;
        }
        return found;
    }

    /// <summary>Clicks the button as a finger would: not while it is off, hidden or waiting. Returns whether it was clicked.</summary>
    public bool Click()
    {
        if (!CanClick)
            return false;
        OnClick();
        Clicked?.Invoke();
        return true;
    }

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        isPressed = true;
        Refresh();
    }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        isPressed = false;
        Refresh();
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => Click();

    void IPointerEnter.OnPointerEnter(PointerEvent e)
    {
        isHovered = true;
        Refresh();
    }

    void IPointerExit.OnPointerExit(PointerEvent e)
    {
        isHovered = false;
        Refresh();
    }

    private bool CanClick => ActiveAndEnabled && !IsWaiting && State != ButtonState.Off;

    /// <summary>Called before the listeners of <see cref="Clicked"/>.</summary>
    protected virtual void OnClick()
    {
    }

    protected internal override void OnDisabled()
    {
        isHovered = isPressed = false;
        Refresh();
    }

    private void Refresh()
    {
        ButtonState now = State;
        if (now == told)
            return;
        told = now;
        if (Target != null)
            Target.Color = now == ButtonState.Off ? DisabledColor : NormalColor;
        StateChanged?.Invoke(now);
    }
}
