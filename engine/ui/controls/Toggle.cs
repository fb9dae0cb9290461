using System;

namespace Engine;

/// <summary>A switch that is on or off.</summary>
public class Toggle : Component, IControl, IPointerClick
{
    private bool isQuiet;

    public event Action<bool>? Changed;

    /// <summary>Raised after every change, even after <see cref="SetQuietly"/>. Use it to draw the switch.</summary>
    public event Action<bool>? Shown;

    public bool IsOn
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Shown?.Invoke(value);
            if (!isQuiet)
                Changed?.Invoke(value);
        }
    }

    public bool Interactable { get; set; } = true;

    /// <summary>Sets the value without raising <see cref="Changed"/>.</summary>
    public void SetQuietly(bool value)
    {
        isQuiet = true;
        IsOn = value;
        isQuiet = false;
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => IsOn = !IsOn;
}
