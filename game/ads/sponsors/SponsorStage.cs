using System;
using System.Numerics;
using Engine;

namespace Quorvi.Sponsors;

/// <summary>The 3D scene of a sponsor's full-screen ad, with a board over which the interface draws the sponsor's name.</summary>
public abstract class SponsorStage : Component
{
    /// <summary>The picture's height divided by its width, on an ordinary screen.</summary>
    private const float UsualShape = 16f / 9f;

    /// <summary>The place of the scene. It is so far from the race that no camera sees both.</summary>
    private static readonly Vector3 place = new(-5000f, 0f, 0f);

    public SponsorBrand Brand { get; set; } = null!;

    public RenderTarget Picture => Camera.Target!;

    protected Camera Camera { get; private set; } = null!;

    /// <summary>The board's middle.</summary>
    protected abstract Vector3 BoardCentre { get; }

    /// <summary>In metres.</summary>
    protected abstract float BoardWidth { get; }

    /// <summary>The camera's vertical field of view on an ordinary screen, in degrees.</summary>
    protected abstract float Angle { get; }

    protected abstract Daylight Light { get; }

    /// <summary>Builds the shapes; any thread may do it.</summary>
    public abstract void Build();

    /// <summary>Puts the built shapes into the scene.</summary>
    public abstract void PutUp();

    /// <summary>Puts everything where it is after this many seconds.</summary>
    /// <returns>The board's middle and width, as shares of the picture's size. The picture's lower left is (0, 0).</returns>
    public (Vector2 Middle, float Width) Pose(float seconds)
    {
        Picture.Resize(Screen.Width, Screen.Height);
        float narrow = MathF.Max(1f, (float)Picture.Height / Picture.Width / UsualShape);
        Camera.FieldOfView = 2f * MathF.Atan(MathF.Tan(Angle * MathF.PI / 360f) * narrow) * 180f / MathF.PI;
        Move(seconds);
        Vector3 side = Vector3.Transform(Vector3.UnitX, Camera.Transform.Rotation) * (BoardWidth / 2f);
        Vector2 left = Project(BoardCentre - side);
        Vector2 right = Project(BoardCentre + side);
        return ((left + right) / 2f, right.X - left.X);
    }

    protected override void OnCreated()
    {
        Transform.Position = place;
        Camera = SceneObject.With<Camera>(Transform);
        Camera.Target = new RenderTarget(nameof(SponsorStage), Screen.Width, Screen.Height);
        Camera.Curvature = default(Curvature);
        Camera.Light = Light;
    }

    protected override void OnDestroyed() => Picture.Dispose();

    /// <summary>Moves the camera, and the car if it is there already.</summary>
    protected abstract void Move(float seconds);

    private Vector2 Project(Vector3 point)
    {
        Vector3 seen = Camera.WorldToScreen(Transform.Position + point);
        return new Vector2(seen.X / Picture.Width, seen.Y / Picture.Height);
    }
}
