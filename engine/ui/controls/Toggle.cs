using System;

namespace Engine;

/// <summary>A switch that is on or off.</summary>
public class Toggle : Component, IPointerClick
{
    private bool isOn;

    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
            Changed?.Invoke(value);
        }
    }

    public bool Interactable { get; set; } = true;

    /// <summary>Sets the value without telling anybody.</summary>
    public void SetQuietly(bool value) => isOn = value;

    public void OnPointerClick(PointerEvent e) => IsOn = !IsOn;
}
