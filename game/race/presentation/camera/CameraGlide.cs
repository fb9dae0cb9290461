using System.Numerics;
using Engine;

namespace Quorvi;

/// <summary>Lets the race camera fly from one frame to the next, as its last word after it was placed and turned.</summary>
public sealed class CameraGlide : Component
{
    /// <summary>A little less than the menu takes to slide.</summary>
    private const float Seconds = 0.42f;

    private int frame;
    private float share = 1f;
    private Pose from;
    private Pose shown;

    public CameraManager Manager { get; set; } = null!;

    protected override void OnAfterStep()
    {
        CameraPositionController rig = Manager.positionController!;
        if (!Life.Alive(rig.target))
            return;
        // Measured from the car, which drives on meanwhile.
        Vector3 origin = rig.target.Position;
        if (frame != Manager.activeFrame)
        {
            frame = Manager.activeFrame;
            from = shown;
            share = 0f;
        }
        shown = new Pose(Transform.Position - origin, Transform.Rotation, rig.targetCamera.FieldOfView);
        if (share >= 1f)
            return;
        share += TimeSmoother.instance.SmoothDeltaTime() / Seconds;
        shown = Pose.Between(from, shown, Ease.OutCubic(float.Min(share, 1f)));
        Transform.Position = origin + shown.Place;
        Transform.Rotation = shown.Look;
        rig.targetCamera.FieldOfView = shown.FieldOfView;
    }

    private readonly record struct Pose(Vector3 Place, Quaternion Look, float FieldOfView)
    {
        public static Pose Between(Pose a, Pose b, float t) =>
            new(Vector3.Lerp(a.Place, b.Place, t), Quaternion.Slerp(a.Look, b.Look, t), float.Lerp(a.FieldOfView, b.FieldOfView, t));
    }
}
