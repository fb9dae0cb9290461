using System.Numerics;
using Engine;

/// <summary>Roads and cars for small scenes outside the race. Any thread can build the shapes; only the main thread can place them.</summary>
public static class SceneShapes
{
    private const float FarFrom = 60f;

    public static Part[] BuildRoad(string scenery, int variant) => BuildRoad(RoadsidePiece.Build(Scenery.Get(scenery), variant), variant);

    public static Part[] BuildRoad(RoadsideLook side, int variant) =>
        [new(RoadSurface.BuildRoad(variant)), new(RoadSurface.BuildMarkings(variant)), new(side.Ground), new(side.Near, side.Far)];

    /// <summary>The body, and its two pairs of wheels.</summary>
    public static Part[] BuildCar(string name, int paint)
    {
        CarShape car = CarShapes.Get(name);
        return
        [
            new(CarSculptor.Build(car, car.Paints[paint]).Mesh, CarSculptor.Build(car, car.Paints[paint], isFar: true).Mesh),
            new(CarWheel.Build(car, isFront: true, isPair: true)),
            new(CarWheel.Build(car, isFront: false, isPair: true)),
        ];
    }

    public static Transform Put(Transform parent, params Part[] parts)
    {
        Transform whole = new SceneObject("Part", parent).Transform;
        foreach (Part one in parts)
        {
            MeshRenderer renderer = new SceneObject(one.Near.Name, whole).Add<MeshRenderer>();
            renderer.Mesh = one.Near;
            renderer.FarMesh = one.Far;
            renderer.FarFrom = FarFrom;
        }
        return whole;
    }

    /// <summary>Places a car. The second and third child of the result are its front and rear wheels.</summary>
    public static Transform PutCar(Transform parent, string name, Part[] parts)
    {
        CarShape shape = CarShapes.Get(name);
        Transform made = Put(parent, parts);
        made.GetChild(1).LocalPosition = new Vector3(0f, shape.Wheels.FrontRadius, shape.FrontAxle);
        made.GetChild(2).LocalPosition = new Vector3(0f, shape.Wheels.Radius, shape.RearAxle);
        return made;
    }

    /// <summary>A mesh, and a simpler one for the distance and for its shadow.</summary>
    public sealed record Part(Mesh Near, Mesh? Far = null);
}
