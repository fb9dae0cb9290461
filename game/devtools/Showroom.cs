/*
 * Lays every car out on a grid, eight to a row, with a name label for each, and then aims the
 * camera at the middle of that grid. Register hands Build to the scene registry, and Build runs as
 * a routine that yields the finished share after each car. The camera is placed last because its
 * aim depends on the final count.
 */
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Shows every car with its name. Run with "--scene Cars --size 1600x1200 --shot cars.png --at 1".</summary>
internal static class Showroom
{
    public const string SceneName = "Cars";

    private const int CarsInRow = 8;
    private const float AcrossRow = 5f;
    private const float BetweenRows = 10.5f;

    public static void Register() => Scenes.Register(SceneName, Build);

    private static IEnumerator Build(Scene scene)
    {
        Lighting.Now = Daylight.Noon with { FogDensity = 0f };
        Camera camera = SceneObject.With<Camera>();
        camera.FieldOfView = 33f;
        SceneObject names = SceneObject.Ui("Names").Filling();
        names.Add<UiRoot>();

        IReadOnlyCollection<CarShape> all = CarShapes.All;
        int place = 0;
        foreach (CarShape shape in all)
        {
            Car car = Car.Create(shape.Name, CarModels.Get(shape.Name, 0));
            // Place 10 gives column 2 and row 1, so x is 10 and z is -10.5; each further row lies
            // nearer the camera.
            car.Transform.Position = new Vector3((place % CarsInRow) * AcrossRow, 0f, -(place / CarsInRow) * BetweenRows);
            car.Transform.EulerAngles = new Vector3(0f, 34f, 0f);
            RoadLabel name = SceneObject.Ui(shape.Name, names.Transform).Add<RoadLabel>().Sized(150f, 20f);
            name.target = car.Transform;
            name.offset = new Vector3(0f, 0f, -5f);
            name.farthest = 500f;
            name.shrinks = false;
            name.group = name.Object.Add<UiGroup>();
            Texts.Add(name.Transform, shape.Name, Look.Px(7f), Palette.Navy, Align.Center).Filling();
            place++;
            // Without the cast, whole-number division would yield 0 until the last car.
            yield return (float)place / all.Count;
        }

        // After the loop, place is the count, so the last car is place - 1. For 20 cars the last
        // row is 2, which gives x 17.5 and z -10.5.
        var middle = new Vector3((CarsInRow - 1) * AcrossRow / 2f, 0f, -((place - 1) / CarsInRow) * BetweenRows / 2f);
        camera.ShadowCentre = middle;
        camera.ShadowReach = 60f;
        camera.Transform.Position = middle + new Vector3(0f, 54f, -50f);
        camera.Transform.LookAt(middle - new Vector3(0f, 0f, 5.5f));
    }
}
