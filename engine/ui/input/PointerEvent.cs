using System.Numerics;

namespace Engine;

/// <summary>An event of a finger or the mouse. The next event reuses the same object, so copy the values that you keep.</summary>
public sealed class PointerEvent
{
    /// <summary>0 for the left mouse button; fingers count from 1.</summary>
    public int Id { get; internal set; }

    /// <summary>In UI units from the lower left of the game's rectangle.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Movement since the last frame, in UI units.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>The position of the press.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>Notches of the mouse wheel, positive y away from the player.</summary>
    public Vector2 Wheel { get; internal set; }

    /// <summary>The element that got the press.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The topmost element below the pointer. Until a press is released, it is the one where the press began.</summary>
    public SceneObject? Hovered { get; internal set; }

    public bool IsDragging { get; internal set; }
}
