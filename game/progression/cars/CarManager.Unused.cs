// Nothing in the game calls these yet.
public sealed partial class CarManager
{
    /// <summary>Gives surplus blueprints of a car to its special car or to the garage.</summary>
    public int AddSpecialCarBlueprints(int carId, int value) => Give(Shares(SurplusTo(carId), value)).Find(static share => share.Count > 0).Car;

    public string GetCurrentCarName() => Table.Getname(GetCurrentCarID());
}
