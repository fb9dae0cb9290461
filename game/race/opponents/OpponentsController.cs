using System.Collections.Generic;
using Engine;

/// <summary>The queue of opponent cars: the first is being overtaken, the last is the farthest ahead.</summary>
public sealed partial class OpponentsController : Component
{
    /// <summary>The car that was placed last, at the far end of the queue. The next one is placed beyond it.</summary>
    public OpponentController? lastOnStage;

    /// <summary>How many opponents the stage has before the crew makes it shorter.</summary>
    public int opponentsInStage;

    private BigNumber rewardBeforeBoss;

    public static OpponentsController Instance =>
        World.One<OpponentsController>() ?? SceneObject.With<OpponentsController>();

    public List<OpponentController> opponents { get; } = [];

    /// <summary>Beaten cars that still roll out; they are no longer in the queue.</summary>
    public List<OpponentController> coasting { get; } = [];

    /// <summary>Puts the car of an opponent on the road, at the end of the queue.</summary>
    public OpponentController SpawnCar(Opponent opponent, Transform spawnPoint)
    {
        OpponentController car = NewOpponent(opponent, spawnPoint);
        car.desiredPosition = spawnPoint.Position;
        car.progress = StagesManager.LoadOpponentProgress(opponent);
        car._timeLimit = opponent.timeLimit;
        car._gearScore = opponent.gearScore * car.progress;
        car.opponent = opponent;
        if (opponent.IsBoss)
            car._timeLimit += opponent.timeLimit * CardSetsData.GetSetBonus(SetReward.boss_time);
        if (!opponent.bonusOpponent && !opponent.IsBoss)
            car.carData.SetRandomColor();
        opponents.Add(car);
        return car;
    }

    /// <summary>Takes a car from the pools for an opponent.</summary>
    public OpponentController NewOpponent(Opponent opponent, Transform spawnPoint)
    {
        OpponentController car;
        if (opponent.bonusOpponent)
        {
            car = GamePrefabHolder.instance.GetTruck(spawnPoint);
        }
        else
        {
            car = opponent.IsBoss
                ? GamePrefabHolder.instance.GetBossCar(opponent.stageNumber, spawnPoint)
                : GamePrefabHolder.instance.GetOpponentCar(spawnPoint);
            car.ShowLabel(true);
        }
        if (opponent.IsBoss)
            opponent.timeLimit += AscendManager.GetAscendBonus(AscendType.BossTime);
        else
            rewardBeforeBoss = opponent.rewardSoft;
        car.lose = false;
        return car;
    }

    /// <summary>Removes the cars of the queue from the road. Saves how much strength a boss in front has left.</summary>
    public void ClearOpponents()
    {
        if (opponents.Count > 0)
            StagesManager.SaveOpponentProgress(opponents[0].opponent, opponents[0].progress);
        foreach (OpponentController car in opponents)
            GamePrefabHolder.instance.ReturnOpponentCar(car);
        opponents.Clear();
    }
}
