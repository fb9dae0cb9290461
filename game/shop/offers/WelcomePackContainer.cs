/*
 * Turns the rows of the offers' table into WelcomePack objects and finds them by product. Packs
 * and GetPack go through Instance, which passes the table through Loaded at each access, while
 * ReadRow adds one pack for each row that it is handed.
 */
using System.Collections.Generic;

/// <summary>The table with the contents of the shop's offers.</summary>
public sealed class WelcomePackContainer : ContentContainer
{
    private static WelcomePackContainer? instance;

    private readonly List<WelcomePack> packs = [];

    private WelcomePackContainer() => contentName = "welcome_starter_pack";

    public static WelcomePackContainer Instance => Loaded(instance ??= new WelcomePackContainer());

    public static List<WelcomePack> Packs => Instance.packs;

    /// <summary>
    /// The first row with this product wins. A product without a row gives null, which
    /// GetActualPack hands on to its callers.
    /// </summary>
    public static WelcomePack? GetPack(string productId) => Packs.Find(pack => pack.iapId == productId);

    protected override void ReadRow(Cells row)
    {
        var pack = new WelcomePack
        {
            id = row.Int(0),
            iapId = row.Text(1),
            blueprintBoxId = row.Int(2),
            crewMember = row.Int(3),
            booster = row.Int(4),
            premium = row.Big(5),
            collect = row.Big(6),
            perk = row.Int(7),
            priceDollars = row.Float(8),
            bundleId = IAPBundleContainer.Instance.GetAndroidID(row.Text(1)),
        };
        // Runs after the row's fields are set and before the pack can be found in the list.
        pack.Init();
        packs.Add(pack);
    }
}
