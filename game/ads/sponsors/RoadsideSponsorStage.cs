/*
 * Drives a car and the camera along a road until both slow down at a billboard. Build makes three
 * pieces of road and the car on several threads, and PutUp then places them and adds the billboard
 * with its posts. Move gets everything from the seconds alone: Way gives the camera's place on the
 * road, and the car's place, bounce and wheels follow from it.
 */
using System;
using System.Numerics;
using System.Threading.Tasks;
using Engine;

namespace Quorvi.Sponsors;

/// <summary>A car comes along a road and slows down before a huge billboard.</summary>
public sealed class RoadsideSponsorStage : SponsorStage
{
    private const int Pieces = 3;
    /// <summary>
    /// Where the camera's way begins, in metres along z. It ends near 0, where the board is.
    /// </summary>
    private const float ComesFrom = -62f;
    private const float ArriveSeconds = 2.3f;

    /// <summary>The car goes on rolling after it has arrived, so that the picture never stands still.</summary>
    private const float RollSpeed = 0.22f;
    private const float LookUp = 11.4f;

    /// <summary>How far a wheel of the usual size turns.</summary>
    private const float DegreesPerMetre = 170f;

    private static readonly Vector3 eye = new(11.4f, 2.7f, 0f);
    private static readonly Vector3 lane = new(-1.75f, 0f, -0.2f);
    private static readonly Vector3 board = new(-11.5f, 9.1f, 0f);
    private static readonly Vector2 boardSize = new(11.6f, 7f);

    /// <summary>
    /// The road pieces come first, and the last slot holds the car.
    /// </summary>
    private readonly SceneShapes.Part[][] shapes = new SceneShapes.Part[Pieces + 1][];
    private Transform? car;

    protected override Vector3 BoardCentre => board;

    protected override float BoardWidth => boardSize.X;

    protected override float Angle => 56f;

    protected override Daylight Light => Scenery.Get(Brand.Place).Light;

    /// <summary>
    /// Each index writes only its own slot, so the threads don't disturb each other.
    /// </summary>
    public override void Build() => Parallel.For(
        0, shapes.Length, i => shapes[i] = i < Pieces ? SceneShapes.BuildRoad(Brand.Place, i) : SceneShapes.BuildCar(Brand.Car, Brand.Paint));

    public override void PutUp()
    {
        // The pieces lie at -1.5, -0.5 and 0.5 road lengths.
        for (int i = 0; i < Pieces; i++)
            SceneShapes.Put(Transform, shapes[i]).LocalPosition = new Vector3(0f, 0f, (i - 1.5f) * RoadSurface.Length);
        car = SceneShapes.PutCar(Transform, Brand.Car, shapes[Pieces]);
        Transform frame = SceneShapes.Put(Transform, new SceneShapes.Part(BuildFrame()));
        frame.LocalPosition = board;
        // The same angles as the camera's in Move, so the board faces the picture squarely. Pose
        // measures the board's width along the camera's side and relies on this.
        frame.LocalEulerAngles = new Vector3(-LookUp, -90f, 0f);
        SceneShapes.Put(Transform, new SceneShapes.Part(BuildPosts()));
        Camera.ShadowReach = 34f;
        Camera.Near = 3f;
    }

    protected override void Move(float seconds)
    {
        float z = Way(seconds);
        Camera.Transform.LocalPosition = eye with { Z = z };
        Camera.Transform.LocalEulerAngles = new Vector3(-LookUp, -90f, 0f);
        Camera.ShadowCentre = Transform.Position + new Vector3(0f, 0f, z);
        // Pose may run without PutUp, for example after a failed build; the camera still moves
        // then.
        if (car == null)
            return;
        // The car comes from a little behind and ends in the middle of the picture.
        float behind = 5f * (1f - Ease.OutCubic(MathF.Min(seconds / ArriveSeconds, 1f)));
        // The car starts 5 metres behind the camera's z and has caught up after 2.3 seconds. The
        // sine shakes it by at most 12 millimetres.
        car.LocalPosition = lane + new Vector3(0f, 0.012f * MathF.Sin(seconds * 23f), z - behind);
        // The front of the car goes down a little while it brakes.
        float braking = MathF.Exp(-MathF.Pow((seconds - (ArriveSeconds * 0.8f)) * 2.4f, 2f));
        car.LocalEulerAngles = new Vector3(1.1f * braking, 0f, 0f);
        // One turn takes about 2.1 metres (360 / 170). The angle comes from the place, not from a
        // sum, so the wheels fit the road at any time.
        var rolled = new Vector3((z - behind) * DegreesPerMetre % 360f, 0f, 0f);
        // Relies on the order in which PutCar adds the children.
        car.GetChild(1).LocalEulerAngles = rolled;
        car.GetChild(2).LocalEulerAngles = rolled;
    }

    /// <summary>
    /// About -62.5 at the start, 0 after 2.3 seconds and about 1 after 7, because the slow roll
    /// goes on.
    /// </summary>
    private static float Way(float seconds) => (ComesFrom * (1f - Ease.OutCubic(MathF.Min(seconds / ArriveSeconds, 1f)))) + (RollSpeed * (seconds - ArriveSeconds));

    /// <summary>The billboard. The interface draws the sponsor's name over it.</summary>
    private static Mesh BuildFrame()
    {
        var b = new MeshBuilder { Paint = 0x3c2a44 };
        Vector2 half = boardSize / 2f;
        const float Rim = 0.3f;
        b.Box(new Vector3(0f, 0f, 0.3f), new Vector3(boardSize.X + (Rim * 2f), boardSize.Y + (Rim * 2f), 0.5f));
        b.Paint = 0x6a4a62;
        b.Box(new Vector3(0f, half.Y + Rim, 0.2f), new Vector3(boardSize.X + (Rim * 2f), 0.2f, 0.9f));
        for (int i = 0; i < 4; i++)
        {
            // Spreads the four lamps evenly around the middle: -4.35, -1.45, 1.45 and 4.35.
            float x = (i - 1.5f) * boardSize.X / 4f;
            // The builder keeps its paint, so each pass has to undo the lamp colour of the last
            // one.
            b.Paint = 0x3c2a44;
            b.Rod(new Vector3(x, half.Y + Rim, 0f), new Vector3(x, half.Y + 0.62f, -0.5f), 0.06f);
            b.Paint = new Paint(Color.Hex(0xffe9b0), 0f, 0.9f);
            b.Hull(new Vector3(x, half.Y + 0.72f, -0.5f), new Vector3(0.26f, 0.12f, 0.2f), new Vector3(0.4f, 0.12f, 0.3f), Vector3.Zero);
        }
        return b.Build("billboard");
    }

    private static Mesh BuildPosts()
    {
        var b = new MeshBuilder { Paint = 0x5a4050 };
        float top = board.Y - (boardSize.Y / 2f);
        for (int side = -1; side <= 1; side += 2)
            b.Box(new Vector3(board.X - 0.9f, top / 2f, side * boardSize.X * 0.31f), new Vector3(0.5f, top + 1f, 0.5f));
        return b.Build("posts");
    }
}
