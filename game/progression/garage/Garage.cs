using System;
using System.Numerics;
using Engine;

/// <summary>Shows a car on the turntable. It turns by itself, or as the player drags it.</summary>
public sealed class Garage : Component, IPointerDown, IPointerUp, IDrag
{
    /// <summary>Half the view's width at a distance of 1. With this value, the turntable fills the screen's width.</summary>
    private const float HalfWidth = 0.205f;

    /// <summary>Half the view's height at a distance of 1 is at least this, so that a low window shows the whole car.</summary>
    private const float LeastHalfHeight = 0.172f;

    private const int Layer = 14;

    private const float Greeting = 212f;

    /// <summary>Degrees to which the front wheels turn at most.</summary>
    private const float FullLock = 26f;

    private const double LandSeconds = 0.34;

    public RenderPicture picture = null!;

    /// <summary>Degrees a second while the player doesn't hold the car.</summary>
    public float rotationSpeed = 14f;

    /// <summary>Degrees for each unit that a finger moves.</summary>
    public float swipeSensitivity = 0.4f;

    /// <summary>The lowest and the highest pitch of the camera, in degrees.</summary>
    public Vector2 rotationY = new(3f, 30f);

    private GarageStage? stage;
    private RenderTarget? target;
    private Tween? landing;
    private float steering;
    private bool blockRotation;

    public Car? carModel => stage?.Car;

    /// <summary>Raised when the player turns the car. They don't need the hint about it any more.</summary>
    public event Action? Turned;

    /// <summary>Starts the garage's camera. It only draws while the garage is open.</summary>
    public void Show()
    {
        stage ??= GarageStage.Create(Layer);
        stage.Object.Active = true;
        // At first, the car's front points towards the player.
        stage.Turn = Greeting;
        target ??= new RenderTarget("garage", 1, 1);
        stage.Camera.Target = picture.Target = target;
        Fit();
    }

    public void Close()
    {
        stage?.Object.Active = false;
        picture.Target = null;
        target?.Dispose();
        target = null;
    }

    /// <summary>
    /// Fills the screen down to a panel of this height, in the units of Look.Px. The picture is also visible behind the panel's round
    /// corners.
    /// </summary>
    public void StandOn(float panel) => Rect.Fill(bottom: Look.Px(MathF.Max(panel - 28f, 0f)));

    /// <summary>Puts another car on the turntable, in its current paint.</summary>
    public void SetCar(int id)
    {
        if (stage == null)
            return;
        steering = 0f;
        stage.Show(CarHolder.instance.InGarage(id), SkinsManager.GetCurrentSkin(id)).Object.Name = "Car_garage";
        landing?.Stop();
        landing = Tween.Run(this, LandSeconds, t => stage.Lift((1f - t) * 0.9f), Ease.OutCubic);
    }

    public void Paint(int skin) => stage?.Paint(skin);

    /// <summary>Lets the car jump and turn round once, to celebrate.</summary>
    public void Leap(double seconds)
    {
        if (stage == null)
            return;
        landing?.Stop();
        float from = stage.Turn;
        landing = Tween.Run(this, seconds, t =>
        {
            stage.Lift(1.5f * MathF.Sin(MathF.PI * MathF.Min(t * 1.6f, 1f)));
            stage.Turn = from + (360f * t);
        }, Ease.OutCubic);
    }

    public void OnPointerDown(PointerEvent e) => blockRotation = true;

    public void OnPointerUp(PointerEvent e) => blockRotation = false;

    public void OnDrag(PointerEvent e)
    {
        if (stage == null)
            return;
        stage.Turn -= e.Delta.X * swipeSensitivity;
        steering = Math.Clamp(steering - (e.Delta.X * swipeSensitivity), -FullLock, FullLock);
        stage.Pitch = Math.Clamp(stage.Pitch - (e.Delta.Y * swipeSensitivity), rotationY.X, rotationY.Y);
        Turned?.Invoke();
    }

    protected override void OnStep()
    {
        if (target == null || stage == null)
            return;
        if (!blockRotation)
            stage.Turn += rotationSpeed * Clock.UnscaledDeltaTime;
        Steer();
        Fit();
    }

    /// <summary>If the garage closes while the player holds the car, <see cref="OnPointerUp"/> isn't called.</summary>
    protected override void OnDisabled() => blockRotation = false;

    protected override void OnDestroyed() => target?.Dispose();

    /// <summary>The front wheels follow the finger and straighten up again.</summary>
    private void Steer()
    {
        if (MathF.Abs(steering) < 0.01f)
            return;
        if (!blockRotation)
            steering *= MathF.Exp(-3f * Clock.UnscaledDeltaTime);
        stage!.Steer(steering);
    }

    /// <summary>Keeps the picture as large as its place on the screen.</summary>
    private void Fit()
    {
        Vector2 size = picture.Rect.Size * Screen.PixelsPerUnit;
        if ((int)size.X != target!.Width || (int)size.Y != target.Height)
            target.Resize((int)size.X, (int)size.Y);
        float up = MathF.Max(HalfWidth * size.Y / MathF.Max(size.X, 1f), LeastHalfHeight);
        stage!.Camera.FieldOfView = 2f * float.RadiansToDegrees(MathF.Atan(up));
    }
}
