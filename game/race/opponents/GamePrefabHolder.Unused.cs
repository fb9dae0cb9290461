// Nothing in the game calls this yet.
public sealed partial class GamePrefabHolder
{
    /// <summary>Gives a truck back. Each car knows its pool, so this is the same as for other cars.</summary>
    public void ReturnTruck(OpponentController car) => ReturnOpponentCar(car);
}
