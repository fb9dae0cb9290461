// Nothing in the game uses these yet.
using Engine;

public sealed partial class OpponentsController
{
    /// <summary>The car for <see cref="RecycleOpponent"/>.</summary>
    public SceneObject? opponentToRecycle;

    /// <summary>Puts the car of <see cref="opponentToRecycle"/> back on the road.</summary>
    public OpponentController RecycleOpponent(Transform spawnPoint)
    {
        OpponentController car = opponentToRecycle!.Need<OpponentController>();
        car.Transform.Position = spawnPoint.Position;
        car.Transform.Rotation = spawnPoint.Rotation;
        car.Object.Active = true;
        car.lose = false;
        opponentToRecycle = null;
        if (car.opponent is not { bonusOpponent: true })
            car.carData.SetRandomColor();
        return car;
    }

    /// <summary>The reward of the opponent in front. If that is a boss, the reward of the last opponent before the boss.</summary>
    public BigNumber GetOpponentrewardForPerk() =>
        opponents[0].opponent.IsBoss ? rewardBeforeBoss : opponents[0].opponent.rewardSoft;
}
