using System;
using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Builds the pools from which opponents and cash trucks come.</summary>
internal static class OpponentCars
{
    /// <summary>The usual size of a car in metres. Wider cars need more room, and longer cars must fall back faster.</summary>
    private const float UsualWidth = 1.9f;
    private const float UsualLength = 5f;

    /// <summary>The place of the cars that are not on the road.</summary>
    private static readonly Vector3 garage = new(0f, -100f, -1000f);

    public static IEnumerator Build(IngameParts parts)
    {
        var holder = SceneObject.With<GamePrefabHolder>();
        Transform resting = new SceneObject("RestingCars", holder.Transform).Transform;
        resting.Position = garage;
        for (int model = 0; model < parts.Cars.carTraffic.Length; model++)
        {
            holder.trafficCars.Add(Pool($"TrafficCars{model}", holder, resting, parts.Cars.carTraffic[model]));
            yield return null;
        }
        foreach (Template<Car> boss in parts.Cars.carBosses)
            holder.bossCars.Add(Pool("Bosses", holder, resting, boss));
        holder.truck = Pool("CashTrucks", holder, resting, parts.Cars.cashCar);
        parts.Prefabs = holder;
    }

    private static CarPool Pool(string name, GamePrefabHolder holder, Transform resting, Template<Car> model)
    {
        Vector3 size = CarShapes.Get(model.Name).Size;
        float slower = MathF.Max(size.Z / UsualLength, 1f);
        var pool = new SceneObject(name, holder.Transform).Add<CarPool>();
        pool.spawnParent = resting;
        pool.overtakeAmount = (size.X - UsualWidth) * 0.5f;
        pool.objectTemplate = new Template<OpponentController>("Opponent", parent => MakeOpponent(parent, slower));
        pool.carTemplate = model;
        return pool;
    }

    private static OpponentController MakeOpponent(Transform? parent, float slower)
    {
        var car = new SceneObject("Opponent", parent).Add<OpponentController>();
        CarParts.Add(car);
        car.loseSpeed *= slower;
        car.gearscoreText = PerformanceInfoUIScript.Over(car);
        return car;
    }
}
