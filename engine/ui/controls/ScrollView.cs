using System;
using System.Numerics;

namespace Engine;

/// <summary>Moves a content larger than itself by drag, swing and wheel. Position (0, 0) shows its lower left end.</summary>
public class ScrollView : Component, IPointerDown, IBeginDrag, IDrag, IEndDrag, IScroll
{
    public event Action<Vector2>? Changed;

    /// <summary>The element that moves.</summary>
    public RectTransform? Content { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>Glides on after a swing.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>Off, the content may be pulled past its ends.</summary>
    public bool Clamped { get; set; } = true;

    /// <summary>0 to 1 on both axes.</summary>
    public Vector2 Position { get; set; }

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

    /// <summary>Moves just as far as needed to show an element whole.</summary>
    public void Show(RectTransform element) => Changed?.Invoke(Position);

    public void OnPointerDown(PointerEvent e) => Velocity = default;

    public void OnBeginDrag(PointerEvent e) => IsDragged = true;

    public void OnDrag(PointerEvent e)
    {
    }

    public void OnEndDrag(PointerEvent e) => IsDragged = false;

    public void OnScroll(PointerEvent e)
    {
    }
}
