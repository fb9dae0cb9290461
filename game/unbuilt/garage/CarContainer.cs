/// <summary>The table of the player's cars; it has no rows yet, only their number.</summary>
public sealed class CarContainer
{
    public static CarContainer Instance { get; } = new();

    public int GetCarsCount() => 19;

    public CarData? GetCar(int id) => null;

    /// <summary>How many blueprints open a car.</summary>
    public int GetBlueprint(int id) => 0;

    public int GetCarTier(int id) => 1;

    /// <summary>The blueprints that the next step of a car needs.</summary>
    public int GetMaxBlueprints(int id) => 0;
}
