using System.Numerics;
using Engine;

namespace Quorvi;

/// <summary>
/// When the menu opens or closes, the race's camera jumps to another <see cref="Frame"/>. Meanwhile the player looks through this second camera,
/// which flies there.
/// </summary>
public sealed class CameraFlight : Component
{
    /// <summary>A little less than the menu takes to slide.</summary>
    private const float Seconds = 0.38f;

    private Camera race = null!;
    private Camera own = null!;
    private CameraPositionController rig = null!;
    private Pose from;
    private Pose shown;
    private bool isFlying;
    private float share;

    /// <summary>Whether the player sees through this camera.</summary>
    public bool IsCovering { get; private set; }

    public static CameraFlight Create(Camera race, CameraPositionController rig)
    {
        SceneObject o = new("CameraFlight");
        CameraFlight flight = o.Add<CameraFlight>();
        flight.race = race;
        flight.rig = rig;
        flight.own = o.Add<Camera>();
        flight.own.Enabled = false;
        return flight;
    }

    /// <summary>Takes over from the race's camera, whose picture isn't shown from now on.</summary>
    public void Cover()
    {
        if (IsCovering)
            return;
        IsCovering = true;
        isFlying = false;
        own.Viewport = race.Viewport;
        Show(See());
        // Windows switch the race's picture off and on through MainCam, so MainCam must refer to the camera in use.
        own.Enabled = race.Enabled;
        race.Enabled = false;
        MainCam.instance?.cam = own;
    }

    /// <summary>Begins the flight to the new frame, which the race's camera already has.</summary>
    public void SetOff()
    {
        Cover();
        isFlying = true;
        from = shown;
        share = 0f;
    }

    protected override void OnAfterStep()
    {
        if (!IsCovering)
            return;
        Pose goal = See();
        if (!isFlying)
        {
            Show(goal);
            return;
        }
        share += TimeSmoother.instance.SmoothDeltaTime() / Seconds;
        Show(Pose.Between(from, goal, Ease.OutCubic(float.Min(share, 1f))));
        if (share >= 1f)
            HandOver();
    }

    private void HandOver()
    {
        IsCovering = false;
        race.Enabled = own.Enabled;
        own.Enabled = false;
        MainCam.instance?.cam = race;
    }

    /// <summary>The view of the race's camera. Its place is relative to the followed point, which moves on with the car.</summary>
    private Pose See() => new(race.Transform.Position - rig.target!.Position, race.Transform.Rotation, race.FieldOfView);

    private void Show(Pose pose)
    {
        shown = pose;
        Transform.Position = rig.target!.Position + pose.Place;
        Transform.Rotation = pose.Look;
        own.FieldOfView = pose.FieldOfView;
    }

    private readonly record struct Pose(Vector3 Place, Quaternion Look, float FieldOfView)
    {
        public static Pose Between(Pose a, Pose b, float t) =>
            new(Vector3.Lerp(a.Place, b.Place, t), Quaternion.Slerp(a.Look, b.Look, t), float.Lerp(a.FieldOfView, b.FieldOfView, t));
    }
}
