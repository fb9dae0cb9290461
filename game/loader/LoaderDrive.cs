using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using Engine;

/// <summary>A road along the sea that drives past while the game starts.</summary>
public sealed class LoaderDrive : Component
{
    private const float Speed = 34f;
    private const int Pieces = 3;
    private const float SwingSeconds = 0.8f;
    private const float LongestStep = 0.05f;

    private static readonly Daylight evening = Daylights.Golden with
    {
        ToLight = new Vector3(0.62f, 0.46f, 0.2f),
        Sun = Color.Hex(0xffac78),
        SunStrength = 2.3f,
        SkyLight = Color.Hex(0x9a8ae8),
        GroundLight = Color.Hex(0x7a4478),
        Fog = Color.Hex(0xc8688a),
        FogTowardsSun = Color.Hex(0xffb070),
        Horizon = Color.Hex(0xffa468),
        MiddleSky = Color.Hex(0xc4607e),
        HighSky = Color.Hex(0x2c2c78),
        VisibleSun = new Vector3(-0.1f, 0.03f, 1f),
        SkyStrength = 1f,
        Saturation = 1.1f,
    };

    /// <summary>Where this road is: so far from the race that neither of the two cameras sees the other road.</summary>
    private static readonly Vector3 place = new(5000f, 0f, 0f);

    /// <summary>The camera's angles at first: it looks into the sky, because the road isn't ready yet.</summary>
    private static readonly Vector3 up = new(-24f, -11.8f, 0f);

    /// <summary>The camera's angles once the road is there.</summary>
    private static readonly Vector3 ahead = new(-1.5f, -11.8f, 0f);

    /// <summary>The cars on the road, the nearest first. The race needs the models of the second and the third car anyway.</summary>
    private static readonly (string Name, int Paint, Vector3 Home)[] lineup =
    [
        ("Thunderjaw", 0, new Vector3(-1.75f, 0f, 0f)),
        ("sedan", CarModels.Tinted, new Vector3(1.75f, 0f, 27f)),
        ("hatchback", CarModels.Tinted, new Vector3(-1.75f, 0f, 46f)),
    ];

    private readonly List<Transform> pieces = [];
    private readonly List<Transform> cars = [];
    private readonly List<Transform> wheels = [];
    private Camera camera = null!;
    private float driven;

    /// <summary>Creates the camera. It sees only the sky until the road is there.</summary>
    public void Film(RenderTarget picture)
    {
        Transform.Position = place;
        camera = SceneObject.With<Camera>(Transform);
        camera.Target = picture;
        camera.Light = evening;
        camera.Curvature = new Curvature(0.5f, -1.7f, 0f);
        camera.ShadowCentre = place + new Vector3(0f, 0f, 10f);
        camera.Transform.LocalPosition = new Vector3(0.95f, 2.35f, -9f);
        camera.Transform.EulerAngles = up;
    }

    protected override void OnResized() => camera.Target!.Resize(Screen.Width, Screen.Height);

    /// <summary>Other threads build the shapes, and each frame adds one of them to the scene.</summary>
    protected override IEnumerator<Wait> OnStartRoutine()
    {
        if (!Renderer.IsDrawing)
            yield break;
        var sides = new Task<RoadsideLook>[Pieces];
        for (int i = 0; i < Pieces; i++)
            sides[i] = RoadsidePiece.Begin(Scenery.Get("coast"), i);
        Task<CarModel>[] models = Array.ConvertAll(lineup, static car => CarModels.Prepare(car.Name, car.Paint));
        Transform road = new SceneObject("Road", Transform).Transform;
        for (int i = 0; i < Pieces + lineup.Length; i++)
        {
            // If time is stepped by hand, Result waits instead, so that the number of frames doesn't depend on other threads.
            while (!(i < Pieces ? sides[i] : (Task)models[i - Pieces]).IsCompleted && !Clock.IsByHand)
                yield return null;
            if (i < Pieces)
                pieces.Add(SceneShapes.Put(road, SceneShapes.BuildRoad(sides[i].Result, i)));
            else
                cars.Add(PutCar(road, models[i - Pieces].Result));
            Pose();
            yield return null;
        }
        Tween.Run(this, SwingSeconds, t => camera.Transform.EulerAngles = Vector3.Lerp(up, ahead, t), Ease.InOutSine);
    }

    protected override void OnStep()
    {
        // After a long frame, the road must not jump.
        driven += MathF.Min(Clock.UnscaledDeltaTime, LongestStep);
        Pose();
    }

    private void Pose()
    {
        const float Ring = Pieces * RoadSurface.Length;
        for (int i = 0; i < pieces.Count; i++)
        {
            // A piece that the camera has passed is used again in front.
            float behindFront = ((Speed * driven) + ((Pieces - i) * RoadSurface.Length)) % Ring;
            pieces[i].LocalPosition = new Vector3(0f, 0f, Ring - RoadSurface.Length - behindFront);
        }
        for (int i = 0; i < cars.Count; i++)
        {
            Vector3 home = lineup[i].Home;
            cars[i].LocalPosition = i == 0
                ? home + new Vector3(0.12f * MathF.Sin(driven * 0.9f), 0f, 0.3f * MathF.Sin(driven * 0.7f))
                : home with { Z = home.Z * (1f + (0.1f * MathF.Sin((driven * 0.5f) + home.Z))) };
        }
        if (cars.Count > 0)
            cars[0].LocalEulerAngles = new Vector3(0f, 0.7f * MathF.Cos(driven * 0.9f), 0f);
        foreach (Transform wheel in wheels)
            wheel.LocalEulerAngles = new Vector3(Speed * driven * 180f % 360f, 0f, 0f);
    }

    private Transform PutCar(Transform parent, CarModel model)
    {
        Car car = Car.Create(model.Shape.Name, model, parent);
        // Otherwise the wheels would be hidden, because the race's camera is far away.
        car.setRotation!.AutoDisableAnimOverDistance = false;
        if (cars.Count > 0)
            car.SetColor(model.Shape.Paints[cars.Count].Body);
        wheels.AddRange([car.wheelFR!, car.wheelFL!, car.wheelB!]);
        return car.Transform;
    }
}
