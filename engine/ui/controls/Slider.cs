using System;

namespace Engine;

/// <summary>Picks a number by dragging a handle.</summary>
public class Slider : Component, IPointerDown, IDrag
{
    private float value;

    public event Action<float>? Changed;

    public float Min { get; set; }

    public float Max { get; set; } = 1f;

    public bool WholeNumbers { get; set; }

    public bool Interactable { get; set; } = true;

    public float Value
    {
        get => value;
        set
        {
            if (this.value == value)
                return;
            this.value = value;
            Changed?.Invoke(value);
        }
    }

    /// <summary>Grows with the value from the left edge.</summary>
    public RectTransform? Fill { get; set; }

    /// <summary>Stands at the value.</summary>
    public RectTransform? Handle { get; set; }

    /// <summary>Sets the value without telling anybody.</summary>
    public void SetQuietly(float newValue) => value = newValue;

    public void OnPointerDown(PointerEvent e)
    {
    }

    public void OnDrag(PointerEvent e)
    {
    }
}
