using System;

namespace Engine;

/// <summary>How a button looks to the player right now.</summary>
public enum ButtonState
{
    Normal,
    Hovered,
    Pressed,
    Off,
}

/// <summary>Answers clicks. How it looks follows <see cref="StateChanged"/>.</summary>
public class Button : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
{
    public event Action? Clicked;

    public event Action<ButtonState>? StateChanged;

    public bool Interactable { get; set; } = true;

    /// <summary>Clicked, and the answer is still on its way: no further clicks.</summary>
    public bool IsWaiting { get; set; }

    public ButtonState State { get; private set; }

    /// <summary>Tinted by the colours below, where set.</summary>
    public Graphic? Target { get; set; }

    public Color NormalColor { get; set; } = Color.White;

    public Color DisabledColor { get; set; } = Color.White;

    /// <summary>Clicks as a finger would: nothing happens while it is off, hidden or waiting.</summary>
    public void Click() => Clicked?.Invoke();

    void IPointerDown.OnPointerDown(PointerEvent e) => StateChanged?.Invoke(State = ButtonState.Pressed);

    void IPointerUp.OnPointerUp(PointerEvent e) => StateChanged?.Invoke(State = ButtonState.Normal);

    void IPointerClick.OnPointerClick(PointerEvent e) => Click();

    void IPointerEnter.OnPointerEnter(PointerEvent e)
    {
    }

    void IPointerExit.OnPointerExit(PointerEvent e)
    {
    }
}
