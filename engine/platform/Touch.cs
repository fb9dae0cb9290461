using System.Numerics;

namespace Engine;

/// <summary>What a touch does in this frame.</summary>
public enum TouchPhase
{
    Began,
    Moved,
    Still,

    /// <summary>Lifted; reported in this one frame, at the place where it was lifted.</summary>
    Ended,

    /// <summary>The system has cancelled the touch: it is no click.</summary>
    Cancelled,
}

/// <summary>A finger on the screen, or the left mouse button. The mouse has id 0, fingers have ids from 1.</summary>
public readonly record struct Touch(int Id, Vector2 Position, Vector2 Delta, TouchPhase Phase);
