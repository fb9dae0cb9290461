/// <summary>A box in the table.</summary>
/// <param name="collectCost">Its price in tickets.</param>
/// <param name="cardCount">How many cards it holds.</param>
/// <param name="rarities">How the cards are shared out among the rarities, in the order of <see cref="CardType"/>.</param>
public sealed record BoxData(BigNumber collectCost, int cardCount, BoxData.Share[] rarities)
{
    /// <summary>For one rarity: the chance that a card has it, and the fewest and the most cards of this rarity in a box.</summary>
    public readonly record struct Share(float Chance, int Guaranteed, int Max);
}
