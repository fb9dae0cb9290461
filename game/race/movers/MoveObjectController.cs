using Engine;

/// <summary>The base of the cars, the trophy and <see cref="CarSpawner"/>.</summary>
public abstract class MoveObjectController : Component
{
    /// <summary>Moves the object along its own forward axis.</summary>
    public void Move(float distance) => Transform.Position += Transform.Forward * distance;
}
