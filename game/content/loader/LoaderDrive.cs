/*
 * Plays the moving picture behind the loader: three road pieces and three cars under an evening
 * sky. Build makes the meshes in parallel, then places them one by one and fills the arrays and
 * the wheel list that Pose works on, so it has to come first. Pose moves the road towards the
 * camera while the cars stay near their homes, which looks like driving.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using Engine;

/// <summary>A road along the sea that drives past while the game starts.</summary>
public sealed class LoaderDrive : Diorama
{
    /// <summary>
    /// Units a second. The road and the wheels both take it from here, so they speed up and slow
    /// down together.
    /// </summary>
    private const float Speed = 34f;
    private const int Pieces = 3;
    private const float FarFrom = 60f;
    private const float SwingSeconds = 0.8f;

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

    /// <summary>Up into the sky, and down to the road.</summary>
    private static readonly Vector3 up = new(-24f, -11.8f, 0f);
    private static readonly Vector3 ahead = new(-1.5f, -11.8f, 0f);

    /// <summary>The player's car comes first.</summary>
    private static readonly (string Name, Vector3 Home)[] lineup =
    [
        ("Thunderjaw", new Vector3(-1.75f, 0f, 0f)), ("sedan", new Vector3(1.75f, 0f, 27f)), ("hatchback", new Vector3(-1.75f, 0f, 46f)),
    ];

    private readonly Transform[] pieces = new Transform[Pieces];
    /// <summary>
    /// In the order of the lineup: an index here is also the index of the car's name and home.
    /// </summary>
    private readonly Transform[] cars = new Transform[lineup.Length];
    private readonly List<Transform> wheels = [];

    public LoaderDrive()
        : base(evening)
    {
        Camera.ShadowCentre = new Vector3(0f, 0f, 10f);
        Camera.Curvature = new Curvature(0.5f, -1.7f, 0f);
        Camera.Transform.Position = new Vector3(0.95f, 2.35f, -9f);
    }

    /// <summary>The sky as the camera sees it first, from top to bottom.</summary>
    public static Color[] Sky => [Color.Hex(0x222278), Color.Hex(0x222278), Color.Hex(0x8a3a7c), Color.Hex(0xc4567c), Color.Hex(0xe89868)];

    protected override float FullView => SwingSeconds;

    protected override void Build()
    {
        var shapes = new Part[Pieces + lineup.Length][];
        // Slots 0 to 2 hold the road pieces and 3 to 5 the cars. Each run writes only its own
        // slot, so no lock is needed. A car's place in the lineup also picks its paint, so the
        // hatchback, being third, needs a shape with at least three paints.
        Parallel.For(0, shapes.Length, i => shapes[i] = i < Pieces ? BuildPiece(i) : BuildCar(lineup[i - Pieces].Name, paint: i - Pieces));
        // The meshes are all ready once Parallel.For returns. Placing them stays in plain loops
        // because it changes the shared scene tree and the wheel list, whose order and contents
        // parallel writes could spoil.
        for (int i = 0; i < Pieces; i++)
            pieces[i] = Put(shapes[i]);
        for (int i = 0; i < cars.Length; i++)
            cars[i] = PutCar(CarShapes.Get(lineup[i].Name), shapes[Pieces + i]);
    }

    /// <summary>
    /// Works everything out from the time alone and carries nothing over from the call before, so a
    /// long or uneven frame causes no drift.
    /// </summary>
    protected override void Pose(float seconds)
    {
        // The pitch goes from -24 to -1.5 degrees in 0.8 seconds. MathF.Min holds it at the end
        // afterwards.
        Camera.Transform.EulerAngles = Vector3.Lerp(up, ahead, Ease.InOutSine(MathF.Min(seconds / SwingSeconds, 1f)));
        const float Ring = Pieces * RoadSurface.Length;
        for (int i = 0; i < Pieces; i++)
        {
            // A piece that has gone by comes back in front.
            float behindFront = ((Speed * seconds) + ((Pieces - i) * RoadSurface.Length)) % Ring;
            // With a piece length of L, the pieces start at 2L, 0 and L. Each slides down to just
            // above -L, where the remainder wraps to zero and puts it back at 2L. The three
            // offsets stay one length apart, so the road has no gap.
            pieces[i].LocalPosition = new Vector3(0f, 0f, Ring - RoadSurface.Length - behindFront);
        }
        cars[0].LocalPosition = lineup[0].Home + new Vector3(0.12f * MathF.Sin(seconds * 0.9f), 0f, 0.3f * MathF.Sin(seconds * 0.7f));
        // The cosine is the rate of change of the sideways sine above: the car is turned most
        // while it crosses the middle of its sway, and not at all at either end. Both need the
        // same 0.9.
        cars[0].LocalEulerAngles = new Vector3(0f, 0.7f * MathF.Cos(seconds * 0.9f), 0f);
        for (int i = 1; i < cars.Length; i++)
        {
            Vector3 home = lineup[i].Home;
            // Each car drifts by up to a tenth of its distance: the sedan between 24.3 and 29.7,
            // the hatchback between 41.4 and 50.6. The distance also shifts the phase, so they
            // don't move in step.
            cars[i].LocalPosition = home with { Z = home.Z * (1f + (0.1f * MathF.Sin((seconds * 0.5f) + home.Z))) };
        }
        // Half a turn for each unit of road, whatever the wheel's radius: 17 turns a second at
        // this speed. The remainder keeps the angle within one turn.
        foreach (Transform wheel in wheels)
            wheel.LocalEulerAngles = new Vector3(Speed * seconds * 180f % 360f, 0f, 0f);
    }

    private static Part[] BuildPiece(int variant)
    {
        RoadsideLook side = RoadsidePiece.Build(Scenery.Get("coast"), variant);
        return [new(RoadSurface.BuildRoad(variant)), new(RoadSurface.BuildMarkings(variant)), new(side.Ground), new(side.Near, side.Far)];
    }

    private static Part[] BuildCar(string name, int paint)
    {
        CarShape car = CarShapes.Get(name);
        // The order matters: PutCar finds the front wheels as child 1 and the rear ones as child
        // 2.
        return
        [
            new(CarSculptor.Build(car, car.Paints[paint]).Mesh, CarSculptor.Build(car, car.Paints[paint], isFar: true).Mesh),
            new(CarWheel.Build(car, isFront: true, isPair: true)),
            new(CarWheel.Build(car, isFront: false, isPair: true)),
        ];
    }

    private Transform PutCar(CarShape shape, Part[] parts)
    {
        Transform made = Put(parts);
        // Raising each axle by its wheel's radius brings the bottom of the tyre down to the car's
        // own zero height.
        made.GetChild(1).LocalPosition = new Vector3(0f, shape.Wheels.FrontRadius, shape.FrontAxle);
        made.GetChild(2).LocalPosition = new Vector3(0f, shape.Wheels.Radius, shape.RearAxle);
        wheels.Add(made.GetChild(1));
        wheels.Add(made.GetChild(2));
        return made;
    }

    private Transform Put(Part[] parts)
    {
        Transform whole = Add(null);
        foreach (Part one in parts)
        {
            MeshRenderer renderer = Add(whole, one.Near);
            renderer.FarMesh = one.Far;
            renderer.FarFrom = FarFrom;
        }
        return whole;
    }

    /// <summary>A mesh, and a simpler one for the distance and for its shadow.</summary>
    private sealed record Part(Mesh Near, Mesh? Far = null);
}
