/// <summary>What the mythic cards give; none is owned yet.</summary>
public static class MythicCardsData
{
    /// <summary>How far the player's strength may exceed an opponent's, as a share of it.</summary>
    public static float overtakeReduction => 0f;

    public static float nitroMultiplierBonus => 1f;

    public static TournamentCardReward currentTournamentBonus { get; } = new();
}
