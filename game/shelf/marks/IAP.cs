/// <summary>A thing to buy, by its number and its name in a store.</summary>
public sealed class IAP
{
    public int id;
    public string name = "";
    public ProductKind productType;
    public string sku = "";
    public float price;
}
