/// <summary>When the roadside trophy appears; it never does yet.</summary>
public sealed class TrophyController
{
    private static TrophyController? instance;

    public static TrophyController Instance => instance ??= new TrophyController();

    public void Load()
    {
    }
}
