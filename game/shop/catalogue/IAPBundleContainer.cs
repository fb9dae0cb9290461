using System.Collections.Generic;

/// <summary>How a product is sold.</summary>
public enum ProductKind
{
    Consumable = 0,
    NonConsumable = 1,
    Subscription = 2,
}

/// <summary>A product, with its ids in the stores of Android and iOS.</summary>
public readonly record struct IAPBundleData(ProductKind type, string iapID, string androidBundle, string iosBundle);

/// <summary>The table of the products and their ids in the stores.</summary>
public sealed class IAPBundleContainer : ContentContainer
{
    private static IAPBundleContainer? instance;

    private readonly List<IAPBundleData> bundles = [];

    private IAPBundleContainer()
    {
        delivered = "iap_bundles2";
        contentName = IAPContainer.TableOfVersion("iap_bundles", delivered, "iap_bundles3");
    }

    public static IAPBundleContainer Instance => Loaded(instance ??= new IAPBundleContainer());

    public List<IAPBundleData> Bundles => bundles;

    public string GetAndroidID(string purchaseID) => Find(purchaseID).androidBundle ?? "";

    public string GetIOSID(string purchaseID) => Find(purchaseID).iosBundle ?? "";

    protected override void ReadRow(Cells row) =>
        bundles.Add(new IAPBundleData(row.Text(3) == "0" ? ProductKind.NonConsumable : ProductKind.Consumable, row.Text(0), row.Text(1), row.Text(2)));

    private IAPBundleData Find(string id) => bundles.Find(bundle => bundle.iapID == id);
}
