/// <summary>Crew bonuses; nobody is hired yet.</summary>
public static class AscendManager
{
    public static float GetAscendBonus(AscendType type) => 0f;

    public static float GetAscendBonusByType(AscendType type) => 0f;

    public static float GetSoftBonus() => 0f;

    public static void Init()
    {
    }
}
