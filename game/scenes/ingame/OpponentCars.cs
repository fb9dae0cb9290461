using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Builds the pools from which opponents and cash trucks come.</summary>
internal static class OpponentCars
{
    /// <summary>How much wider than a car a truck is, on each side.</summary>
    private const float truckWidth = 0.4f;

    /// <summary>Where cars rest that are not on the road.</summary>
    private static readonly Vector3 garage = new(0f, -100f, -1000f);

    public static IEnumerator Build(IngameParts parts)
    {
        var holder = new SceneObject(nameof(GamePrefabHolder)).Add<GamePrefabHolder>();
        Transform resting = new SceneObject("RestingCars", holder.Transform).Transform;
        resting.Position = garage;
        for (int model = 0; model < parts.Cars.carTraffic.Length; model++)
        {
            holder.trafficCars.Add(Pool($"TrafficCars{model}", holder, resting, parts.Cars.carTraffic[model]));
            yield return null;
        }
        holder.truck = Pool("CashTrucks", holder, resting, parts.Cars.cashCar);
        holder.truck.overtakeAmount = truckWidth;
    }

    private static CarPool Pool(string name, GamePrefabHolder holder, Transform resting, Template<Car> model)
    {
        var pool = new SceneObject(name, holder.Transform).Add<CarPool>();
        pool.spawnParent = resting;
        pool.objectTemplate = new Template<OpponentController>("Opponent", MakeOpponent);
        pool.carTemplate = model;
        return pool;
    }

    private static OpponentController MakeOpponent(Transform? parent)
    {
        var car = new SceneObject("Opponent", parent).Add<OpponentController>();
        CarParts.Add(car);
        return car;
    }
}
