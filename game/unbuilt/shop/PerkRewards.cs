/// <summary>What boosts give at once; nothing yet.</summary>
public static class PerkRewards
{
    public static void Reward(PerkType type)
    {
    }

    public static void CriticalNitroReward()
    {
    }

    /// <summary>The cash of an opponent as offers show it; a boss counts as the last one beaten.</summary>
    public static BigNumber RewardForOpponent(Opponent opponent) => GameManager.RewardForOpponent(opponent);
}
