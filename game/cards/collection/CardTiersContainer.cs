using System;

/// <summary>The table of what a spare card sells for.</summary>
public sealed class CardTiersContainer : ContentContainer
{
    private static CardTiersContainer? instance;

    private readonly float[] prices = new float[Enum.GetValues<CardType>().Length];

    private CardTiersContainer() => contentName = "card_tiers";

    public static CardTiersContainer Instance => Loaded(instance ??= new CardTiersContainer());

    /// <summary>In tickets.</summary>
    public BigNumber GetPrice(CardType type) => (int)type >= 0 && (int)type < prices.Length ? prices[(int)type] : 0;

    /// <summary>This table calls the lowest rarity "Common".</summary>
    protected override void ReadRow(Cells row)
    {
        CardType type = Enum.TryParse(row.Text(1), out CardType known) ? known : CardType.Normal;
        prices[(int)type] = row.Float(2);
    }
}
