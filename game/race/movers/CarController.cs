using System;
using System.Numerics;
using Engine;

/// <summary>Moves a car: the root object drives along the road, its child moves across the road and turns, and the model's body rolls.</summary>
[StepOrder(-100)]
public abstract partial class CarController : MoveObjectController
{
    /// <summary>A sideways speed above this doesn't turn or roll the car any further.</summary>
    public const float maxRotPower = 4f;

    /// <summary>How much the body rolls over the course of a lane change.</summary>
    public Curve slowPitchCurve = Curve.Linear(0f, 0f);

    /// <summary>How much the car turns over the course of a lane change: nothing at both ends.</summary>
    public Curve rotationCurve = Curve.Linear(0f, 0f);

    /// <summary>How much of a lane change is done. The curve's time is the time left, so the curve is 1 at time 0.</summary>
    public Curve moveCurve = Curve.Linear(0f, 0f);

    public float rotationPower = 10f;

    /// <summary>By how many degrees the body rolls if <see cref="rotPower"/> and <see cref="slowPitchCurve"/> are both 1.</summary>
    public float pitchAngle;

    /// <summary>Sideways distance from the middle of the road.</summary>
    public float roadOffset;

    public Transform? carParent;
    public OvertakeSystem overtakeSystem = null!;
    public Transform? body;
    public Transform? carBody;
    public float speed;
    public PerformanceInfoUIScript? gearscoreText;
    public Transform tr = null!;

    /// <summary>Where the root will stand once the frame's moves are applied.</summary>
    public Vector3 desiredPosition;

    /// <summary>
    /// X is the sideways position where a lane change starts. Y is where it ends, for opponents only. Z is only for the player's car: how far
    /// ahead the opponent was when the car began to steer to it. If Z is 0, the lane change doesn't depend on that distance.
    /// </summary>
    public Vector3 turnValues;

    /// <summary>Sideways speed of the lane change.</summary>
    public float rotPower;

    public bool logicEnabled;

    protected Transform? playerControllerTR;

    private bool moved;
    private int updateFrame = -1;

    /// <summary>Distance along the road to the player's car. It is computed once a frame, and again after <see cref="ShiftBack"/>.</summary>
    public float DistanceToPlayer
    {
        get
        {
            if (!isDirty)
                return field;
            playerControllerTR ??= PlayerCarController.instance.tr;
            field = playerControllerTR == null ? 0f : MathF.Abs(tr.Position.Z - playerControllerTR.Position.Z);
            updateFrame = Clock.RenderedFrameCount;
            moved = false;
            return field;
        }
    }

    public bool isDirty => moved || updateFrame != Clock.RenderedFrameCount;

    /// <summary>The place of the root after driving on.</summary>
    public Vector3 MoveForward(float distance) => tr.LocalPosition + (tr.Forward * distance);

    /// <summary>How far ahead an object is; negative if it is behind this car.</summary>
    public float GetDistanceTo(Transform target) => target.Position.Z - tr.Position.Z;

    public float GetRotationAmount(float time) => rotationCurve.Evaluate(time);

    /// <summary>Sets how far the car is turned and rolled at this time of its lane change.</summary>
    public void CalculateRotation(float time)
    {
        float power = Math.Clamp(rotPower, -maxRotPower, maxRotPower);
        var heading = new Vector3(GetRotationAmount(time) * rotationPower * power, 0f, GameController.Instance.carsSpeed);
        if (heading == Vector3.Zero)
            heading = tr.Forward;
        if (carParent != null)
            carParent.LocalEulerAngles = new Vector3(0f, MathF.Atan2(heading.X, heading.Z) * (180f / MathF.PI), 0f);
        if (body != null)
            body.LocalEulerAngles = new Vector3(0f, 0f, slowPitchCurve.Evaluate(time) * pitchAngle * power);
    }

    public Vector3 GetRoadPosition() => carParent!.LocalPosition;

    /// <summary>Moves the car back together with the whole world, and also the position that it was about to take.</summary>
    public virtual void ShiftBack(float distance)
    {
        var shift = new Vector3(0f, 0f, distance);
        tr.Position -= shift;
        desiredPosition -= shift;
        moved = true;
    }
}
