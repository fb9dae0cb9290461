/*
 * Shows the sponsor's car on a turning table while the camera moves in. Build makes the shapes and
 * only keeps them in fields; PutUp, which has to come after it, places them in the scene. From
 * then on Pose of the base class calls Move, which works out the whole picture from the seconds
 * alone, so no step depends on the one before.
 */
using System;
using System.Numerics;
using System.Threading.Tasks;
using Engine;

namespace Quorvi.Sponsors;

/// <summary>A car on the turntable of the garage, with the sponsor's sign on the wall behind it.</summary>
public sealed class GarageSponsorStage : SponsorStage
{
    private const float DegreesPerSecond = 9f;
    private const float ComeSeconds = 2.2f;

    /// <summary>
    /// Relative to the scene's own position, which Project in the base class adds.
    /// </summary>
    private static readonly Vector3 sign = new(0f, 7.4f, 6.2f);

    private SceneShapes.Part[] room = [];
    private SceneShapes.Part[] turntable = [];
    private SceneShapes.Part[] shapes = [];
    private Transform? table;
    private Transform? car;

    protected override Vector3 BoardCentre => sign;

    protected override float BoardWidth => 8.6f;

    protected override float Angle => 49f;

    protected override Daylight Light => Daylights.Garage;

    /// <summary>
    /// Each action fills a field of its own, so they need no lock.
    /// </summary>
    public override void Build() => Parallel.Invoke(
        () => room = [new(GarageRoom.BuildRoom()), new(GarageRoom.BuildFloor())],
        () => turntable = [new(GarageRoom.BuildTable())],
        () => shapes = SceneShapes.BuildCar(Brand.Car, Brand.Paint));

    public override void PutUp()
    {
        SceneShapes.Put(Transform, room);
        table = SceneShapes.Put(Transform, turntable);
        car = SceneShapes.PutCar(Transform, Brand.Car, shapes);
        car.LocalPosition = new Vector3(0f, GarageRoom.TableHeight, 0f);
        Camera.ShadowCentre = Transform.Position;
        Camera.ShadowReach = 14f;
    }

    protected override void Move(float seconds)
    {
        float near = Ease.InOutSine(MathF.Min(seconds / ComeSeconds, 1f));
        Camera.Transform.LocalPosition = new Vector3(0f, 2.4f + near, -15.2f + (1.2f * near));
        Camera.Transform.LookAt(Transform.Position + new Vector3(0f, 3.2f, 0f));
        // The car spins fast at first, then turns slowly.
        float coming = 1f - Ease.OutCubic(MathF.Min(seconds / ComeSeconds, 1f));
        // Starts at 36 degrees (196 - 160), is at about 216 after 2.2 seconds, and then gains 9 a
        // second.
        var turn = new Vector3(0f, 196f + (seconds * DegreesPerSecond) - (coming * 160f), 0f);
        // Both are null until PutUp has run. They share one angle, so the car doesn't slide on its
        // table.
        table?.LocalEulerAngles = turn;
        car?.LocalEulerAngles = turn;
    }
}
