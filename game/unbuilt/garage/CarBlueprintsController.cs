/// <summary>The drop chances of car blueprints; none drops yet.</summary>
public sealed class CarBlueprintsController
{
    private static CarBlueprintsController? instance;

    public static CarBlueprintsController Instance => instance ??= new CarBlueprintsController();

    public void Load()
    {
    }

    /// <summary>Adds a blueprint of any car, by the drop chances.</summary>
    /// <returns>The car that got it; -1 for the garage.</returns>
    public int RandomBlueprintReward() => -1;

    public int RandomBlueprintReward(int tier) => -1;

    /// <summary>Draws and adds blueprints, then opens their box; tier 0 is any.</summary>
    public void AddCarBlueprints(int tierId, int amount)
    {
    }

    public void AddSpecificCarBlueprints(int carId, int amount)
    {
    }
}
