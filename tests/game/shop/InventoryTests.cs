/*
 * Covers trades between items and the reading of the product table. The first test sets the
 * amounts in the settings and makes trades through ItemsDataManager; the others feed tab-separated
 * rows to IAPDataManager and look at which products are kept.
 */
using System.Linq;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

/// <summary>Items, the trades between them, and the products that contain them.</summary>
public class InventoryTests : GameTest
{
    /// <summary>
    /// Two head rows, so the product's row is the third. The first row holds the prefix that each
    /// store's ids must have: "and.x" fits its column, a bare "x" doesn't.
    /// </summary>
    private const string Titles = "-\t-\tios.\tand.\twin.\tama.\tmac.\t-\t-\t-\t-\n-\tname\t-\t-\t-\t-\t-\t-\t-\t-\t-\n";

    [Fact]
    public void ATradeThatCannotBePaidChangesNothing()
    {
        Settings.SetInt("Itemspare_part", 3);
        Settings.SetInt("Itemcurrency_1", 0);
        Transaction sale = TransactionsDataManager.GetTransaction("sell_spare_part")!;
        (sale.prices["spare_part"], sale.products["currency_1"]) = (1, 10);
        // With 3 parts and no currency the first price could be paid but not the second, so all
        // prices must be checked before anything is taken.
        var trade = new Transaction { prices = { ["spare_part"] = 2, ["currency_1"] = 1 }, products = { ["spare_part"] = 50 } };
        Assert.False(ItemsDataManager.MakeTransaction(trade));
        Assert.Equal((3, 0), (ItemsDataManager.GetItamAmount("spare_part"), ItemsDataManager.GetItamAmount("currency_1")));
        Assert.True(ItemsDataManager.MakeTransaction(sale));
        Assert.True(ItemsDataManager.MakeTransaction(trade));
        // The sale leaves 2 parts and 10 of the currency. The trade then takes 2 and 1 and gives
        // 50 parts, which makes 50 and 9.
        Assert.Equal((50, 9), (ItemsDataManager.GetItamAmount("spare_part"), Settings.GetInt("Itemcurrency_1")));
    }

    [Theory]
    [InlineData("and.x", "consumable", "spare_part", true)]
    [InlineData("x", "consumable", "spare_part", false)]
    [InlineData("and.x", "rented", "spare_part", false)]
    [InlineData("and.x", "consumable", "unicorn", false)]
    public void AProductWithAnUnknownIdKindOrItemIsLeftOut(string google, string kind, string item, bool isKept)
    {
        string row = $"1\tx\tios.x\t{google}\twin.x\tama.x\tmac.x\t{kind}\t1.5\t{item}\t7\tspare";
        Assert.Equal(isKept ? [7] : [], IAPDataManager.GetIAPProductsListFromTsv((Titles + row).Split('\n')).Select(static p => p.rewards.Single().count));
    }

    /// <summary>Each download replaces the one before, so it is only compared with the built-in table.</summary>
    [Fact]
    public void OnlyBuiltInProductsAreLeftOutOfADownload()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        // "new" is already in the stored download. If that were compared as well, its row would be
        // missing from the result.
        Tables.Download("IAPS", Row("new"));
        Assert.NotNull(IAPDataManager.GetIAPProductByProductId("new"));
        // The result has neither the head rows nor the built-in "spare_parts".
        Assert.Equal(Row("new"), IAPDataManager.RemoveDuplicatesIAPs($"-\t-{Ids("")}\t-\t-\nid\tname\n{Row("spare_parts")}\n{Row("new")}"));

        static string Row(string name) => $"1\t{name}{Ids(name)}\tconsumable\t1\tspare_part\t7";
        static string Ids(string name) => string.Concat(Enumerable.Repeat("\tpassinglane." + name, 5));
    }
}
