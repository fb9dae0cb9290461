/// <summary>Lasting bonuses from live events; none was won yet.</summary>
public sealed class BonusController
{
    private static BonusController? instance;

    public static BonusController Instance => instance ??= new BonusController();

    public int GetCollectBonus() => 0;

    public float GetPerformanceBonus() => 0f;
}
