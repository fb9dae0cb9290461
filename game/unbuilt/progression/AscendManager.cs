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

    public static bool HasAscendMember(AscendType type) => false;

    public static int GetOwnedAscendsCount() => 0;

    /// <summary>Hires somebody without payment, unless hired already.</summary>
    public static void AddAscend(AscendType type)
    {
    }

    /// <summary>What an ascend pays after so many stages.</summary>
    public static BigNumber CalculateAscendRewardByStages(int stages) => 0;

    /// <summary>Ascends: pays the reward and begins the next run.</summary>
    public static void ASCEND_RESET()
    {
    }

    /// <summary>Thanks for telling friends of an ascend.</summary>
    public static void ShareAscend(int stageNumber)
    {
    }

    public static void LoadOwnedAscends()
    {
    }
}
