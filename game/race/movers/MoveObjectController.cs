using Engine;

/// <summary>The base of everything that moves along the road.</summary>
public abstract class MoveObjectController : Component
{
    /// <summary>Moves the object along its own forward axis.</summary>
    public void Move(float distance) => Transform.Position += Transform.Forward * distance;
}
