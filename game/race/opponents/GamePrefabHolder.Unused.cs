// Nothing in the game calls this yet.
public sealed partial class GamePrefabHolder
{
    /// <summary>Each car knows its pool: a truck goes home as all others do.</summary>
    public void ReturnTruck(OpponentController car) => ReturnOpponentCar(car);
}
