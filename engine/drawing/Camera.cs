using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>What a camera puts behind the things it draws.</summary>
public enum CameraClear
{
    /// <summary>The sky of the camera's <see cref="Daylight"/>.</summary>
    Sky,

    /// <summary>One colour, which may be transparent.</summary>
    Color,

    /// <summary>What the cameras before it have drawn: only the depth is cleared.</summary>
    Depth,
}

/// <summary>A half line that starts at a point.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction);

/// <summary>Draws the layers of its mask from where it stands, to the screen or to a render target.</summary>
public sealed class Camera : Component
{
    private static readonly List<Camera> active = [];

    /// <summary>The active camera that draws to the screen first; null if there is none.</summary>
    public static Camera? Main
    {
        get
        {
            for (int i = 0; i < active.Count; i++)
            {
                if (active[i].Target == null)
                    return active[i];
            }
            return null;
        }
    }

    /// <summary>One bit for each layer.</summary>
    public int LayerMask { get; set; } = -1;

    /// <summary>Vertical angle in degrees, before <see cref="KeepsWidth"/> enlarges it for a narrow screen.</summary>
    public float FieldOfView { get; set; } = 56f;

    /// <summary>A screen that is narrower than 9:16 still shows the whole width of a 9:16 picture. Has no effect on render targets.</summary>
    public bool KeepsWidth { get; set; } = true;

    public float Near { get; set; } = 0.3f;

    public float Far { get; set; } = 2500f;

    /// <summary>Where it draws; null is the screen.</summary>
    public RenderTarget? Target { get; set; }

    /// <summary>Cameras with a lower number draw earlier. But all cameras with a render target draw before those of the screen.</summary>
    public float Depth
    {
        get;
        set
        {
            field = value;
            Sort();
        }
    }

    public CameraClear Clear { get; set; } = CameraClear.Sky;

    public Color Background { get; set; } = Color.Clear;

    /// <summary>Its own light, for showcases; null is the light of the world.</summary>
    public Daylight? Light { get; set; }

    /// <summary>Its own curve of the road; null is that of the world.</summary>
    public Curvature? Curvature { get; set; }

    /// <summary>Whether the sun's shadows are drawn for this camera.</summary>
    public bool HasShadows { get; set; } = true;

    /// <summary>The middle of the ground that has shadows; null is a place 26 m ahead of the bend's origin.</summary>
    public Vector3? ShadowCentre { get; set; }

    /// <summary>There are shadows up to this many metres from <see cref="ShadowCentre"/>; a smaller number makes them sharper.</summary>
    public float ShadowReach { get; set; } = 40f;

    /// <summary>The part of its picture that it fills: left, bottom, width and height as shares.</summary>
    public Vector4 Viewport { get; set; } = new(0f, 0f, 1f, 1f);

    /// <summary>Raised before the camera chooses what it sees.</summary>
    public event Action<Camera>? BeforeCull;

    /// <summary>Raised after the camera has chosen what it sees, before anything is drawn.</summary>
    public event Action<Camera>? BeforeDraw;

    public event Action<Camera>? AfterDraw;

    /// <summary>The active cameras, sorted by <see cref="Depth"/>, then by age.</summary>
    internal static IReadOnlyList<Camera> Active => active;

    internal Curvature BendNow => Curvature ?? Bend.Now;

    private Vector2 PixelSize => Target == null ? new Vector2(Screen.Width, Screen.Height) : new Vector2(Target.Width, Target.Height);

    /// <summary>X and Y are pixels from the lower left of the game's rectangle. Z is the distance ahead of the camera, negative behind it.</summary>
    public Vector3 WorldToScreen(Vector3 point, bool bent = true)
    {
        Vector3 seen = Vector3.Transform(bent ? BendNow.Apply(point) : point, View());
        Vector2 half = HalfExtent();
        float depth = MathF.Max(MathF.Abs(seen.Z), 1e-5f);
        Vector2 at = new Vector2(seen.X, seen.Y) / (half * depth);
        return new Vector3(FromUnit(at), seen.Z);
    }

    /// <summary>The ray from the camera through a pixel of the game's rectangle. It is straight, even where the road is drawn with a bend.</summary>
    public Ray ScreenRay(Vector2 pixel)
    {
        Vector2 at = ToUnit(pixel) * HalfExtent();
        Vector3 direction = Vector3.Transform(new Vector3(at, 1f), Transform.Rotation);
        return new Ray(Transform.Position, Vector3.Normalize(direction));
    }

    protected internal override void OnEnabled()
    {
        active.Add(this);
        Sort();
    }

    protected internal override void OnDisabled() => active.Remove(this);

    internal static void Reset() => active.Clear();

    internal void TellBeforeCull() => Tell(BeforeCull);

    internal void TellBeforeDraw() => Tell(BeforeDraw);

    internal void TellAfterDraw() => Tell(AfterDraw);

    /// <summary>From the world into the camera's space: x right, y up, z ahead.</summary>
    internal Matrix4x4 View() =>
        Matrix4x4.CreateTranslation(-Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation));

    /// <summary>From the world to the picture as GL counts it: -1 to 1 on each axis.</summary>
    internal Matrix4x4 ViewProjection()
    {
        Vector2 half = HalfExtent();
        float depth = Far - Near;
        return View() * new Matrix4x4(
            1f / half.X, 0f, 0f, 0f,
            0f, 1f / half.Y, 0f, 0f,
            0f, 0f, (Far + Near) / depth, 1f,
            0f, 0f, -2f * Far * Near / depth, 0f);
    }

    /// <summary>Half the width and height of the picture at a distance of 1.</summary>
    internal Vector2 HalfExtent()
    {
        Vector2 size = PixelSize * new Vector2(Viewport.Z, Viewport.W);
        float aspect = size.X / MathF.Max(size.Y, 1f);
        float up = MathF.Tan(FieldOfView * 0.5f * Angles.ToRadians);
        if (KeepsWidth && Target == null && aspect < 9f / 16f)
            up *= 9f / 16f / aspect;
        return new Vector2(up * aspect, up);
    }

    private static void Sort() => active.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Age.CompareTo(b.Age));

    private void Tell(Action<Camera>? listeners)
    {
        try
        {
            listeners?.Invoke(this);
        }
        catch (Exception e)
        {
            Renderer.Fault($"A listener of camera '{Object.Name}'", e);
        }
    }

    private Vector2 FromUnit(Vector2 at)
    {
        Vector2 share = (at + Vector2.One) * 0.5f;
        return PixelSize * (new Vector2(Viewport.X, Viewport.Y) + (share * new Vector2(Viewport.Z, Viewport.W)));
    }

    private Vector2 ToUnit(Vector2 pixel)
    {
        Vector2 share = ((pixel / PixelSize) - new Vector2(Viewport.X, Viewport.Y)) / new Vector2(Viewport.Z, Viewport.W);
        return (share * 2f) - Vector2.One;
    }
}
