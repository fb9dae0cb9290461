// Nothing in the game calls these yet.
public sealed partial class CarManager
{
    /// <summary>Gives surplus blueprints of a car to its special car or to the garage.</summary>
    public int AddSpecialCarBlueprints(int carId, int value) => PassOn(carId, value, [carId]);

    public string GetCurrentCarName() => Table.Getname(GetCurrentCarID());
}
