/*
 * Renders a slowly turning car into a picture of the interface. Setting Car or enabling the
 * component calls Take, which clears the old studio and builds a new one with turntable, model and
 * camera. Disabling or destroying it calls Leave, which removes the studio. The render target is
 * made once, reused for later cars and disposed of only at the end.
 */
using System.Numerics;
using Engine;

/// <summary>Shows a car on a turntable. Its model and its camera exist only while it is shown.</summary>
public sealed class OfferCar : Component
{
    private const int Layer = 14;
    private const int Width = 720;
    private const int Height = 460;

    /// <summary>
    /// A full turn takes 360 / 14, about 26 seconds.
    /// </summary>
    private const float DegreesPerSecond = 14f;

    /// <summary>Far below the road, so that the race's camera doesn't see it.</summary>
    private static readonly Vector3 studio = new(0f, -1400f, 0f);

    private RenderPicture picture = null!;
    private SceneObject? set;
    private Transform? turntable;

    /// <summary>The car's number; below 0 there is none.</summary>
    public int Car
    {
        get;
        set
        {
            // Setting the same number again must not rebuild the model.
            if (field == value)
                return;
            field = value;
            Take();
        }
    } = -1;

    public static OfferCar Create(Transform parent)
    {
        SceneObject o = SceneObject.Ui("Car", parent);
        RenderPicture picture = o.Add<RenderPicture>();
        OfferCar portrait = o.Add<OfferCar>();
        portrait.picture = picture;
        return portrait;
    }

    protected override void OnDestroyed()
    {
        // The studio goes first, since its camera draws into the target that is disposed of next.
        Leave();
        picture.Target?.Dispose();
    }

    private void Take()
    {
        Leave();
        picture.Enabled = Car >= 0;
        // While the object is inactive only the number is kept; OnEnabled calls Take again and
        // builds the car then.
        if (Car < 0 || !Object.ActiveInTree || !Renderer.IsDrawing || World.One<CarHolder>() is not { } cars)
            return;
        picture.Target ??= new RenderTarget("portrait", Width, Height);
        set = new SceneObject("Studio");
        set.Transform.Position = studio;
        turntable = new SceneObject("Turntable", set.Transform).Transform;
        Car model = cars.InGarage(Car).Create(turntable);
        model.DeactivateCurved();
        model.rotateWeels = false;
        model.setRotation!.AutoDisableAnimOverDistance = false;
        model.Transform.LocalPosition = Vector3.Zero;
        // Comes after the model is created, so that its parts get the layer too. The camera below
        // draws this layer alone.
        LayerHelper.SetLayerRecursively(set, Layer);

        Camera camera = new SceneObject("Eye", set.Transform).Add<Camera>();
        camera.Transform.LocalPosition = new Vector3(7.4f, 3.3f, 9.6f);
        // LookAt takes a point in the world, hence the studio's position plus 0.62 in height. The
        // camera must already be in its place.
        camera.Transform.LookAt(set.Transform.Position + new Vector3(0f, 0.62f, 0f));
        camera.FieldOfView = 19f;
        camera.Clear = CameraClear.Color;
        camera.Background = Color.Clear;
        camera.LayerMask = 1 << Layer;
        camera.Light = Daylights.Golden;
        camera.ShadowCentre = set.Transform.Position;
        camera.Target = picture.Target;
    }

    protected override void OnStep()
    {
        // The turntable hangs under the studio, so checking the studio covers both. The remainder
        // is taken in double, which keeps the turning smooth when the clock has run for long.
        if (Life.Alive(set))
            turntable!.LocalEulerAngles = new Vector3(0f, (float)(Clock.UnscaledTimeAsDouble * DegreesPerSecond % 360.0), 0f);
    }

    protected override void OnEnabled() => Take();

    protected override void OnDisabled() => Leave();

    private void Leave()
    {
        if (Life.Alive(set))
            set.Destroy();
        set = null;
    }
}
