/// <summary>A product that the player can buy in a store.</summary>
public sealed class IAP
{
    public int id;
    public string name = "";
    public ProductKind productType;
    public string sku = "";
    public float price;
}
