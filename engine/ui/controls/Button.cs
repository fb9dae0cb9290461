using System;

namespace Engine;

/// <summary>How a button looks to the player right now.</summary>
public enum ButtonState
{
    Normal,
    Hovered,
    Pressed,

    /// <summary>Not interactable, by itself or by a group above it.</summary>
    Off,
}

/// <summary>Answers clicks. What it looks like follows <see cref="State"/>.</summary>
public class Button : Component, IControl, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
{
    private bool isHovered;
    private bool isPressed;
    private ButtonState told;

    public event Action? Clicked;

    /// <summary>Comes in the same frame as the press.</summary>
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

    /// <summary>Clicked, and the answer is still on its way: no further clicks.</summary>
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

    /// <summary>Takes the colours below, where set.</summary>
    public Graphic? Target { get; set; }

    public Color NormalColor { get; set; } = Color.White;

    public Color DisabledColor { get; set; } = Color.White;

    /// <summary>The button of an object with this name, one that can be clicked before one that can't. For scripts and tests.</summary>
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

    /// <summary>Clicks as a finger would: nothing happens while it is off, hidden or waiting. Tells whether it was clicked.</summary>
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

    /// <summary>Runs before the listeners of <see cref="Clicked"/>.</summary>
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
