/// <summary>Crew bonuses; nobody is hired yet.</summary>
public static class AscendManager
{
    /// <summary>The race scene is built anew for a reason of our own, not by a new player.</summary>
    public static bool ascendFlag;

    public static float GetAscendBonus(AscendType type) => 0f;

    public static float GetAscendBonusByType(AscendType type) => 0f;

    public static float GetSoftBonus() => 0f;

    public static void Init()
    {
    }
}
