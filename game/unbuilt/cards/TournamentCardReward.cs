/// <summary>What a mythic card adds to the prizes of a tournament.</summary>
public sealed class TournamentCardReward
{
    public int cardLvl;
    public int additionalBlueprints;
    public int additionalCashCase;
    public float collectBonus;
    public float premiumBonus;
}
