// Nothing in the game calls these yet.
using System;
using Quorvi;

public abstract partial class CarController
{
    public void MoveCarByDeltaTime()
    {
        tr.Position += tr.Forward * (speed * TimeSmoother.instance.SmoothDeltaTime());
        moved = true;
    }

    /// <summary>Limits a sideways step so that it ends between the middle of the road and the outer lane on the right.</summary>
    public float ClampMargin(float margin) =>
        Math.Clamp(roadOffset + margin, 0f, TrackController.instance.GetMaxOffset()) - roadOffset;
}
