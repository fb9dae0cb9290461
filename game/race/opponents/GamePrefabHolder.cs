using System.Collections.Generic;
using Engine;

/// <summary>The pools of cars and texts that the race uses again and again.</summary>
public sealed partial class GamePrefabHolder : Component
{
    /// <summary>One pool for each model of ordinary traffic.</summary>
    public List<CarPool> trafficCars = [];

    /// <summary>One pool for each model of a boss's car.</summary>
    public List<CarPool> bossCars = [];

    /// <summary>The cash trucks.</summary>
    public CarPool truck = null!;

    /// <summary>The texts that rise from taps.</summary>
    public TapTextPool tapTextPoolTM = null!;

    public static GamePrefabHolder instance => World.Need<GamePrefabHolder>();

    public OpponentController GetOpponentCar(Transform spawnPoint) =>
        trafficCars[Rng.Range(0, trafficCars.Count)].GetCarInSpawn(spawnPoint);

    /// <summary>Takes the car of a stage's boss from its pool.</summary>
    public OpponentController GetBossCar(int stageNumber, Transform spawnPoint)
    {
        BossCarData boss = BossCarContainer.GetInstance().GetBoss(stageNumber - 1);
        OpponentController car = bossCars[boss.modelIndex % bossCars.Count].GetCarInSpawn(spawnPoint);
        BossLooks.Dress(car.carData, stageNumber);
        // The next boss's car must be ready when the next stage begins.
        BossLooks.Prepare(stageNumber + 1);
        return car;
    }

    public OpponentController GetTruck(Transform spawnPoint) => truck.GetCarInSpawn(spawnPoint);

    public TapText GetTapText() => tapTextPoolTM.Pop();

    public void ReturnTapText(TapText tapText) => tapTextPoolTM.Push(tapText);

    public void ReturnOpponentCar(OpponentController car)
    {
        car.StopLogic();
        car.carPool.Push(car);
    }
}
