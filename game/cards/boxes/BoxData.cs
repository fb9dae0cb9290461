/// <summary>A box in the table.</summary>
/// <param name="collectCost">Its price in tickets.</param>
/// <param name="cardCount">How many cards it holds.</param>
/// <param name="rarities">What it holds of each rarity, by <see cref="CardType"/>.</param>
public sealed record BoxData(BigNumber collectCost, int cardCount, BoxData.Share[] rarities)
{
    /// <summary>The chance of each card, how many are sure, and the most in one box.</summary>
    public readonly record struct Share(float Chance, int Guaranteed, int Max);
}
