using System;
using System.Numerics;
using Engine;

/// <summary>The model of a car: its wheels turn, its lamps shine at night, its exhausts spit fire under nitro.</summary>
public sealed partial class Car : Component
{
    /// <summary>The player's usual speed, in metres a second. Opponents drive slower.</summary>
    public const float UsualSpeed = 40f;

    private const float UsualHeight = 1.5f;

    public Transform? wheelFR;
    public Transform? wheelFL;
    public Transform? wheelB;

    /// <summary>The part that leans when the car changes its lane.</summary>
    public Transform? body;
    public bool rotateWeels = true;

    /// <summary>One object for each exhaust, to which its flame is attached.</summary>
    public SceneObject[] nitroPipe = [];
    public SceneObject? nitroGroundFlare;
    public SceneObject? nitroVerticalFlare;
    public SceneObject? nitroFXAroundCar;
    public ShaderChanger? shaderChanger;
    public SetRotation? setRotation;
    public bool logicEnabled;

    /// <summary>Whether the wheels also turn without a race, for cars in menus.</summary>
    public bool alwaysActive;
    public bool inverseWheelRotation;

    /// <summary>Degrees a second; 0 until <see cref="UpdateWheelSpeed"/> sets it.</summary>
    public float wheelSpeed;

    /// <summary>The height from the road to the highest point of the car, including what it carries on its roof.</summary>
    public float Height => Model?.Near.Mesh.Max.Y ?? UsualHeight;

    /// <summary>Sets the speed that the wheels have in the race.</summary>
    public void UpdateWheelSpeed() =>
        wheelSpeed = (inverseWheelRotation ? -1f : 1f) * 2f * MathF.PI * UsualSpeed * 360f * MathF.PI / 180f;

    public void StartLogic()
    {
        logicEnabled = true;
        setRotation?.StartLogic();
    }

    public void StopLogic()
    {
        logicEnabled = false;
        setRotation?.StopLogic();
    }

    /// <summary>Draws the car without the bend of the road, for menus.</summary>
    public void DeactivateCurved() => shaderChanger?.DeactivateCurved();

    public void SetRandomColor()
    {
        Color[] colors = World.One<CarHolder>()?.carColors ?? [];
        if (colors.Length > 0)
            SetColor(colors[Rng.Range(0, colors.Length)]);
    }

    public void SetColor(Color colour) => setRotation?.SetBodyColor(colour);

    protected override void OnCreated() => setRotation ??= Get<SetRotation>();

    protected override void OnStep()
    {
        ShowLamps();
        ShowWheels();
        if (!(rotateWeels && logicEnabled) && !alwaysActive)
            return;
        if (wheelSpeed == 0f)
            UpdateWheelSpeed();
        wheelAngle = (wheelAngle + (wheelSpeed * Time.deltaTime)) % 360f;
        var turn = new Vector3(wheelAngle, 0f, 0f);
        wheelFR?.LocalEulerAngles = turn;
        wheelFL?.LocalEulerAngles = turn;
        wheelB?.LocalEulerAngles = turn;
    }
}
