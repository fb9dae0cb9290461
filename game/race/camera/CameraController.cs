using Engine;

namespace Quorvi;

/// <summary>The base class for moving and for turning the race camera, after everything else has moved.</summary>
public abstract class CameraController : Component
{
    /// <summary>Only its parent is moved and turned, so that a shake of the camera itself isn't undone.</summary>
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
