/// <summary>A pack of blueprints in the shop.</summary>
public sealed class BlueprintPackData
{
    /// <summary>The price of a pack that can't be bought, because no price is configured for it.</summary>
    public const int NotForSale = -1;

    public string name = "";

    /// <summary>Diamonds; 0 for the free pack.</summary>
    public BigNumber hardCost;
    public int blueprintCount;
}
