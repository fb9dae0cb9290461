using System;
using System.Numerics;

namespace Engine;

/// <summary>Picks a number by dragging a handle along the width of its element.</summary>
public class Slider : Component, IControl, IPointerDown, IDrag
{
    private float value;
    private bool isQuiet;

    public event Action<float>? Changed;

    /// <summary>Raised after every change, even after <see cref="SetQuietly"/>. Use it to draw the value.</summary>
    public event Action<float>? Shown;

    public float Min
    {
        get;
        set
        {
            field = value;
            Value = this.value;
            Place();
        }
    }

    public float Max
    {
        get;
        set
        {
            field = value;
            Value = this.value;
            Place();
        }
    } = 1f;

    public bool WholeNumbers { get; set; }

    public bool Interactable { get; set; } = true;

    public float Value
    {
        get => value;
        set
        {
            float wanted = float.IsNaN(value) ? Min : Math.Clamp(WholeNumbers ? MathF.Round(value) : value, Min, MathF.Max(Min, Max));
            if (wanted == this.value)
                return;
            this.value = wanted;
            Place();
            Shown?.Invoke(wanted);
            if (!isQuiet)
                Changed?.Invoke(wanted);
        }
    }

    /// <summary>Where the value lies between <see cref="Min"/> (0) and <see cref="Max"/> (1).</summary>
    public float Share => Max > Min ? (value - Min) / (Max - Min) : 0f;

    /// <summary>The bar from the left edge to the value.</summary>
    public RectTransform? Fill
    {
        get;
        set
        {
            field = value;
            Place();
        }
    }

    /// <summary>The handle, placed at the value.</summary>
    public RectTransform? Handle
    {
        get;
        set
        {
            field = value;
            Place();
        }
    }

    /// <summary>Sets the value without raising <see cref="Changed"/>.</summary>
    public void SetQuietly(float newValue)
    {
        isQuiet = true;
        Value = newValue;
        isQuiet = false;
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => Follow(e);

    void IDrag.OnDrag(PointerEvent e) => Follow(e);

    private void Follow(PointerEvent e)
    {
        if (!Interactable)
            return;
        Vector3 at = Rect.ToLocal(new Vector3(e.Position, 0f));
        float share = Math.Clamp((at.X - Rect.Min.X) / MathF.Max(Rect.Size.X, 1f), 0f, 1f);
        Value = Min + (share * (Max - Min));
    }

    private void Place()
    {
        if (Fill != null)
        {
            Fill.AnchorMin = Vector2.Zero;
            Fill.AnchorMax = new Vector2(Share, 1f);
        }
        if (Handle != null)
            Handle.AnchorMin = Handle.AnchorMax = new Vector2(Share, 0.5f);
    }
}
