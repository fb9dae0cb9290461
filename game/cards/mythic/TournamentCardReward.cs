/// <summary>What a mythic card adds to the prizes of a tournament.</summary>
/// <param name="cardLvl">The level of the card.</param>
/// <param name="additionalBlueprints">Added to each prize of blueprints.</param>
/// <param name="collectBonus">The share by which prizes of tickets grow.</param>
/// <param name="premiumBonus">The share by which prizes of diamonds grow.</param>
/// <param name="additionalCashCase">Added to each prize of boosts.</param>
public sealed record TournamentCardReward(
    int cardLvl = 0, int additionalBlueprints = 0, float collectBonus = 0f, float premiumBonus = 0f, int additionalCashCase = 0)
{
    /// <summary>The four bonuses as texts, in the order of the parameters.</summary>
    public string[] bonuses => [NumberText.Of(additionalBlueprints), Percent(collectBonus), Percent(premiumBonus), NumberText.Of(additionalCashCase)];

    private static string Percent(float share) => PercentText.Of(share * 100f, "0.##");
}
