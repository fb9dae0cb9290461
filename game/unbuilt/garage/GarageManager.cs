/// <summary>The level of the garage and the blueprints towards the next; there is no garage yet.</summary>
public sealed class GarageManager
{
    private static GarageManager? instance;

    public static GarageManager Instance => instance ??= new GarageManager();

    public int GetBlueprints() => 0;

    public void Load()
    {
    }

    public void AddBlueprints(int value)
    {
    }
}
