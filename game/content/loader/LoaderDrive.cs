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

    private static readonly Daylight evening = Daylight.Golden with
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

    private readonly List<Transform> pieces = [];
    private readonly List<Transform> wheels = [];
    private readonly List<(Transform Car, float Home)> traffic = [];
    private Transform? car;

    /// <summary>Where it is filmed to.</summary>
    public RenderTarget picture = null!;

    /// <summary>Everything stands on the road.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Other threads build the shapes: the first frames have no time for them.</summary>
    protected override IEnumerator<Wait> OnStartRoutine()
    {
        Task<Mesh[]>[] roads = new Task<Mesh[]>[Pieces];
        for (int i = 0; i < Pieces; i++)
        {
            int variant = i;
            roads[i] = Begin(() => BuildPiece(variant));
        }
        Task<Mesh[]> own = Begin(static () => BuildCar("Thunderjaw", 0));
        Task<Mesh[]> sedan = Begin(static () => BuildCar("sedan", 1));
        Task<Mesh[]> hatchback = Begin(static () => BuildCar("hatchback", 2));
        foreach (Task<Mesh[]> road in roads)
        {
            yield return new WaitForTask(road);
            pieces.Add(Put(road.Result, new Vector3(0f, 0f, (pieces.Count - 1) * RoadSurface.Length)));
        }
        yield return new WaitForTask(Task.WhenAll(own, sedan, hatchback));
        car = PutCar("Thunderjaw", own.Result, -1.75f, 0f);
        traffic.Add((PutCar("sedan", sedan.Result, 5.25f, 30f), 30f));
        traffic.Add((PutCar("hatchback", hatchback.Result, 1.75f, 58f), 58f));
        MakeCamera();
        yield return null;
        IsReady = true;
    }

    protected override void OnStep()
    {
        if (car == null)
            return;
        float seconds = Clock.UnscaledDeltaTime;
        float time = Clock.UnscaledTime;
        Bend.Origin = 0f;
        Bend.X = 0.5f;
        Bend.Y = -1.7f;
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

    protected override void OnResized() => picture.Resize(Screen.Width, Screen.Height);

    /// <summary>A run by hand must be the same every time, whatever other threads do.</summary>
    private static Task<T> Begin<T>(Func<T> work) => Clock.IsByHand ? Task.FromResult(work()) : Task.Run(work);

    private static Mesh[] BuildPiece(int variant) =>
        [RoadSurface.BuildRoad(variant), RoadSurface.BuildMarkings(variant), RoadsidePiece.Build(Scenery.Get("coast"), variant).Near];

    private static Mesh[] BuildCar(string name, int paint)
    {
        CarShape shape = CarShapes.Get(name);
        return
        [
            CarSculptor.Build(shape, shape.Paints[paint]).Mesh,
            CarWheel.Build(shape, isFront: true, isPair: true),
            CarWheel.Build(shape, isFront: false, isPair: true),
        ];
    }

    private void MakeCamera()
    {
        Camera camera = new SceneObject("Camera", Transform).Add<Camera>();
        camera.LayerMask = 1 << Layer;
        camera.Light = evening;
        camera.Target = picture;
        camera.ShadowCentre = new Vector3(0f, 0f, 10f);
        camera.Transform.Position = new Vector3(0.95f, 2.35f, -9f);
        camera.Transform.EulerAngles = new Vector3(-1.5f, -11.8f, 0f);
    }

    private Transform PutCar(string name, Mesh[] meshes, float x, float z)
    {
        CarShape shape = CarShapes.Get(name);
        Transform made = Put(meshes, new Vector3(x, 0f, z));
        made.GetChild(1).LocalPosition = new Vector3(0f, shape.Wheels.FrontRadius, shape.FrontAxle);
        made.GetChild(2).LocalPosition = new Vector3(0f, shape.Wheels.Radius, shape.RearAxle);
        wheels.Add(made.GetChild(1));
        wheels.Add(made.GetChild(2));
        return made;
    }

    private Transform Put(Mesh[] meshes, Vector3 place)
    {
        Transform whole = new SceneObject("Part", Transform).Transform;
        whole.LocalPosition = place;
        foreach (Mesh mesh in meshes)
        {
            var part = new SceneObject(mesh.Name, whole) { Layer = Layer };
            part.Add<MeshRenderer>().Mesh = mesh;
        }
        return whole;
    }
}
