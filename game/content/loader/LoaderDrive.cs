using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using Engine;

/// <summary>A road along the sea that drives past while the game starts, filmed for the loader's picture.</summary>
public sealed class LoaderDrive : Component
{
    /// <summary>Cameras of the race must not see it, nor this one the race.</summary>
    private const int Layer = 30;

    private const float Speed = 34f;
    private const int Pieces = 3;
    private const float FarFrom = 60f;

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

    private const float SwingSeconds = 0.8f;

    /// <summary>Up into the sky, which is there at once, and down to the road.</summary>
    private static readonly Vector3 up = new(-24f, -11.8f, 0f);
    private static readonly Vector3 ahead = new(-1.5f, -11.8f, 0f);

    /// <summary>A machine that takes longer for a frame gets a softer picture, and its race sooner.</summary>
    private const float SlowFrame = 0.03f;
    private const float SoftPicture = 0.7f;

    /// <summary>After a pause the road goes on where it was.</summary>
    private const float LongestFrame = 0.2f;

    private readonly List<Transform> pieces = [];
    private readonly List<Transform> wheels = [];
    private readonly List<(Transform Car, float Home)> traffic = [];
    private RenderTarget picture = null!;
    private Camera camera = null!;
    private Transform? car;
    private float sharpness = 1f;
    private double drivenAt;

    /// <summary>The road is there, and the camera swings down to it.</summary>
    public bool IsOnRoad { get; private set; }

    /// <summary>Makes the camera, which finds nothing but the sky until the road is there.</summary>
    public void Film(RenderTarget target)
    {
        picture = target;
        camera = new SceneObject("Camera", Transform).Add<Camera>();
        camera.LayerMask = 0;
        camera.Light = evening;
        camera.Target = picture;
        camera.ShadowCentre = new Vector3(0f, 0f, 10f);
        camera.Transform.Position = new Vector3(0.95f, 2.35f, -9f);
        camera.Transform.EulerAngles = up;
        // Behind the curtain the race already has a bend of its own.
        camera.Curvature = new Curvature(0.5f, -1.7f, 0f);
    }

    /// <summary>Other threads build the shapes: the first frames have no time for them.</summary>
    protected override IEnumerator<Wait> OnStartRoutine()
    {
        Task<Part[]>[] roads = new Task<Part[]>[Pieces];
        for (int i = 0; i < Pieces; i++)
        {
            int variant = i;
            roads[i] = Begin(() => BuildPiece(variant));
        }
        Task<Part[]> own = Begin(static () => BuildCar("Thunderjaw", 0));
        Task<Part[]> sedan = Begin(static () => BuildCar("sedan", 1));
        Task<Part[]> hatchback = Begin(static () => BuildCar("hatchback", 2));
        foreach (Task<Part[]> road in roads)
        {
            yield return new WaitForTask(road);
            pieces.Add(Put(road.Result, new Vector3(0f, 0f, (pieces.Count - 1) * RoadSurface.Length)));
        }
        yield return new WaitForTask(Task.WhenAll(own, sedan, hatchback));
        car = PutCar("Thunderjaw", own.Result, -1.75f, 0f);
        traffic.Add((PutCar("sedan", sedan.Result, 5.25f, 30f), 30f));
        traffic.Add((PutCar("hatchback", hatchback.Result, 1.75f, 58f), 58f));
        camera.LayerMask = 1 << Layer;
        do
            yield return null;
        while (!Curtain.IsReady);
        IsOnRoad = true;
        Tween.Run(this, SwingSeconds, t => camera.Transform.EulerAngles = Vector3.Lerp(up, ahead, t), Ease.InOutSine);
    }

    protected override void OnCreated() => Curtain.Moved += Drive;

    protected override void OnDestroyed() => Curtain.Moved -= Drive;

    protected override void OnStep()
    {
        Drive();
        if (car == null || sharpness < 1f || Clock.SmoothDeltaTime < SlowFrame)
            return;
        sharpness = SoftPicture;
        FitPicture();
    }

    protected override void OnResized() => FitPicture();

    /// <summary>A run by hand must be the same every time, whatever other threads do.</summary>
    private static Task<T> Begin<T>(Func<T> work) => Clock.IsByHand ? Task.FromResult(work()) : Task.Run(work);

    /// <summary>On to where the car is by now; the picture moves on even while the rest of the game is busy.</summary>
    private void Drive()
    {
        double now = Clock.RealtimeSinceStartup;
        float seconds = Math.Min((float)(now - drivenAt), LongestFrame);
        drivenAt = now;
        if (car == null)
            return;
        float time = (float)now;
        foreach (Transform piece in pieces)
        {
            float z = piece.LocalPosition.Z - (Speed * seconds);
            piece.LocalPosition = new Vector3(0f, 0f, z < -RoadSurface.Length ? z + (Pieces * RoadSurface.Length) : z);
        }
        car.LocalPosition = new Vector3(-1.75f + (0.12f * MathF.Sin(time * 0.9f)), 0f, 0.3f * MathF.Sin(time * 0.7f));
        car.LocalEulerAngles = new Vector3(0f, 0.7f * MathF.Cos(time * 0.9f), 0f);
        foreach ((Transform other, float home) in traffic)
            other.LocalPosition = other.LocalPosition with { Z = home + (home * 0.1f * MathF.Sin((time * 0.5f) + home)) };
        foreach (Transform wheel in wheels)
            wheel.Rotate(new Vector3(Speed * seconds * 180f, 0f, 0f));
    }

    private void FitPicture() => picture.Resize((int)(Screen.Width * sharpness), (int)(Screen.Height * sharpness));

    private static Part[] BuildPiece(int variant)
    {
        RoadsideLook side = RoadsidePiece.Build(Scenery.Get("coast"), variant);
        return [new(RoadSurface.BuildRoad(variant)), new(RoadSurface.BuildMarkings(variant)), new(side.Ground), new(side.Near, side.Far)];
    }

    private static Part[] BuildCar(string name, int paint)
    {
        CarShape car = CarShapes.Get(name);
        return
        [
            new(CarSculptor.Build(car, car.Paints[paint]).Mesh, CarSculptor.Build(car, car.Paints[paint], isFar: true).Mesh),
            new(CarWheel.Build(car, isFront: true, isPair: true)),
            new(CarWheel.Build(car, isFront: false, isPair: true)),
        ];
    }

    private Transform PutCar(string name, Part[] parts, float x, float z)
    {
        CarShape shape = CarShapes.Get(name);
        Transform made = Put(parts, new Vector3(x, 0f, z));
        made.GetChild(1).LocalPosition = new Vector3(0f, shape.Wheels.FrontRadius, shape.FrontAxle);
        made.GetChild(2).LocalPosition = new Vector3(0f, shape.Wheels.Radius, shape.RearAxle);
        wheels.Add(made.GetChild(1));
        wheels.Add(made.GetChild(2));
        return made;
    }

    private Transform Put(Part[] parts, Vector3 place)
    {
        Transform whole = new SceneObject("Part", Transform).Transform;
        whole.LocalPosition = place;
        foreach (Part one in parts)
        {
            var part = new SceneObject(one.Near.Name, whole) { Layer = Layer };
            MeshRenderer renderer = part.Add<MeshRenderer>();
            renderer.Mesh = one.Near;
            renderer.FarMesh = one.Far;
            renderer.FarFrom = FarFrom;
            AssetGPULoader.PreLoadObject(part);
        }
        return whole;
    }

    /// <summary>A mesh, and a simpler one for the distance and for its shadow.</summary>
    private sealed record Part(Mesh Near, Mesh? Far = null);
}
