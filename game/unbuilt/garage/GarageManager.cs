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

    /// <summary>On the way to the next level.</summary>
    public (int Has, int Needs) GetProgress() => (0, 0);
}
