/// <summary>The drop chances of car blueprints; none drops yet.</summary>
public sealed class CarBlueprintsController
{
    private static CarBlueprintsController? instance;

    public static CarBlueprintsController Instance => instance ??= new CarBlueprintsController();

    public void Load()
    {
    }
}
