/*
 * Shows a car as a still image by building a small studio for it, drawing it for a few frames and
 * then tearing the studio down. Setting Car runs Take, which places the model and a camera that
 * draws into the picture's target. The camera counts its frames in poses, and OnStep calls Leave
 * once there are enough. The target outlives the studio, so the last frame stays on show until
 * another car is taken.
 */
using System.Numerics;
using Engine;

/// <summary>A still picture of one of the player's cars, taken once by a camera of its own on nothing but its shadow.</summary>
public sealed class CarPortrait : Component
{
    private const int Layer = 14;
    private const int Width = 720;
    private const int Height = 460;

    /// <summary>Frames until a new car stands on its wheels and has its paint.</summary>
    private const int Poses = 3;

    /// <summary>Far below the road, and apart from each other.</summary>
    private static readonly Vector3 studio = new(0f, -1400f, 0f);
    /// <summary>
    /// Goes up with each studio and is never set back, so studios stand 40 apart, the first at 40
    /// and the second at 80.
    /// </summary>
    private static int places;

    private RenderPicture picture = null!;
    private SceneObject? set;
    private int poses;

    /// <summary>The car's number; below 0 there is none.</summary>
    public int Car
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Take();
        }
    }

    = -1;

    public static CarPortrait Create(Transform parent, int car = -1, string name = "Car")
    {
        SceneObject o = SceneObject.Ui(name, parent);
        RenderPicture picture = o.Add<RenderPicture>();
        CarPortrait portrait = o.Add<CarPortrait>();
        // Must come before Car, whose setter runs Take and needs the picture.
        portrait.picture = picture;
        portrait.Car = car;
        return portrait;
    }

    protected override void OnDestroyed()
    {
        // The camera's studio goes before the target it draws into.
        Leave();
        picture.Target?.Dispose();
    }

    private void Take()
    {
        // An earlier car may still be posing, so its studio goes first.
        Leave();
        picture.Enabled = Car >= 0;
        if (Car < 0 || !Renderer.IsDrawing || World.One<CarHolder>() is not { } cars || Car >= cars.carModelsGarage.Length)
            return;
        // Made for the first car and used again for later ones.
        picture.Target ??= new RenderTarget("portrait", Width, Height);
        set = new SceneObject("Studio");
        set.Transform.Position = studio + new Vector3(++places * 40f, 0f, 0f);
        Car model = cars.carModelsGarage[Car].Create(set.Transform);
        model.DeactivateCurved();
        model.rotateWeels = false;
        model.setRotation!.AutoDisableAnimOverDistance = false;
        model.Transform.LocalPosition = Vector3.Zero;
        // Comes after the model is made, so that its parts get the layer too; the camera sees no
        // other.
        LayerHelper.SetLayerRecursively(set, Layer);

        Camera camera = new SceneObject("Eye", set.Transform).Add<Camera>();
        camera.Transform.LocalPosition = new Vector3(7.4f, 3.3f, 9.6f);
        camera.Transform.LookAt(set.Transform.Position + new Vector3(0f, 0.62f, 0f));
        camera.FieldOfView = 24f;
        camera.Clear = CameraClear.Color;
        camera.Background = Color.Clear;
        camera.LayerMask = 1 << Layer;
        camera.Light = Daylights.Golden;
        camera.ShadowCentre = set.Transform.Position;
        camera.Target = picture.Target;
        poses = 0;
        camera.AfterDraw += _ => poses++;
    }

    protected override void OnStep()
    {
        // Frames are counted as drawn, not as steps, so a car that has not been drawn yet keeps
        // its studio.
        if (poses >= Poses)
            Leave();
    }

    private void Leave()
    {
        if (Life.Alive(set))
            set.Destroy();
        set = null;
        // Back to 0, or OnStep would call Leave again at each step.
        poses = 0;
    }
}
