using Engine;

namespace Quorvi;

/// <summary>The base class for moving and for turning the race camera, after everything else has moved.</summary>
public abstract class CameraController : Component
{
    /// <summary>It is a child of the object that is moved, so that a shake isn't undone.</summary>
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
