using System.Numerics;
using Engine;

/// <summary>A pool of opponent cars of one model.</summary>
public sealed class CarPool : BasePool<OpponentController>
{
    /// <summary>The model of the cars in this pool.</summary>
    public Template<Car>? carTemplate;

    /// <summary>Additional metres that the player keeps to the side when passing these cars, because they are wide.</summary>
    public float overtakeAmount;

    private Vector3 RestingPlace => spawnParent?.Position ?? Vector3.Zero;

    public override OpponentController AddNewObject(bool cache)
    {
        OpponentController car = World.Build(Make);
        AssetGPULoader.PreLoadObject(car.Object);
        car.Object.Active = false;
        pooledObjects.Add(car);
        return car;
    }

    /// <summary>Puts a car on the road.</summary>
    public OpponentController GetCarInSpawn(Transform spawnPoint)
    {
        OpponentController car = Pop();
        car.Transform.Position = spawnPoint.Position;
        car.Transform.Rotation = spawnPoint.Rotation;
        car.Object.Active = true;
        return car;
    }

    public override void Push(OpponentController car)
    {
        car.Transform.LocalPosition = RestingPlace;
        car.Object.Active = false;
        base.Push(car);
    }

    private OpponentController Make()
    {
        OpponentController car = objectTemplate!.Create();
        car.Object.Name = $"Opponent_{Rng.Range(0, 10000)}";
        car.Transform.Position = RestingPlace;
        car.carPool = this;
        if (overtakeAmount > 0f)
            car.ModifyOvertakeOffset(overtakeAmount);
        Car model = carTemplate!.Create(car.carParent);
        model.Transform.LocalPosition = Vector3.Zero;
        car.carData = model;
        car.body = model.body;
        car.carBody = model.Transform;
        return car;
    }
}
