using Engine;

namespace Quorvi;

/// <summary>The base of what moves and what turns the race camera, after everything else has moved.</summary>
public abstract class CameraController : Component
{
    /// <summary>Draws from a place inside the moved object, so that a shake is not undone.</summary>
    public Camera targetCamera = null!;
    public Transform? target;
    public Transform? targetFast;

    /// <summary>The object that is moved and turned.</summary>
    protected Transform Mount => targetCamera.Transform.Parent ?? targetCamera.Transform;

    public virtual void Interpolate()
    {
    }

    protected override void OnAfterStep() => Interpolate();
}
