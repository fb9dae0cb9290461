/// <summary>A pack of blueprints in the shop.</summary>
public sealed class BlueprintPackData
{
    /// <summary>It can't be bought: nobody has said for how much.</summary>
    public const int NotForSale = -1;

    public string name = "";

    /// <summary>Diamonds; 0 for the free pack.</summary>
    public BigNumber hardCost;
    public int blueprintCount;
}
