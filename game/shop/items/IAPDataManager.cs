/*
 * Loads shop products that pay out in items of the inventory and hands those items over. The first
 * call of GetIAPProductsList reads the built-in table and then the saved download into one shared
 * list, which later calls return as it is. Both tables go through GetIAPProductsListFromTsv, where
 * Read drops a row as a whole if any check fails. RemoveDuplicatesIAPs prepares a fresh download
 * for saving, without titles, which is why loading puts the built-in titles back in front.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Engine;

/// <summary>The products that contain items of <see cref="ItemsDataManager"/>, from the built-in table "IAPS" and from a downloaded one.</summary>
public static class IAPDataManager
{
    private const string Table = "IAPS";
    private const string HashKey = "OriginalHashStringIAPS";
    private const int FirstReward = 9;
    private const int Stores = 5;
    private const int FirstStore = 2;

    /// <summary>
    /// The position of a word here is cast to ProductKind and back, so the order must match the
    /// numbers of that enum.
    /// </summary>
    private static readonly string[] kinds = ["consumable", "non_consumable", "subscription"];

    private static List<IAPProduct>? products;

    public static List<IAPProduct> GetIAPProductsList()
    {
        if (products != null)
            return products;
        string[] builtIn = ContentContainer.SplitLines(ContentManager.LoadContent(Table));
        products = GetIAPProductsListFromTsv(builtIn);
        // A download is saved without its title lines, so take those of the built-in table.
        string[] downloaded = ContentContainer.SplitLines(ContentManager.LoadContentRemote(Table));
        // The parser skips the title lines and takes the store prefixes from the first one, so
        // without them two products would be lost and the prefixes would be wrong. The download
        // goes behind the built-in products.
        if (downloaded.Length > 0)
            products.AddRange(GetIAPProductsListFromTsv([.. builtIn.Take(ItemsDataManager.TitleLines), .. downloaded]));
        return products;
    }

    public static IAPProduct[] GetIAPProductsArray() => [.. GetIAPProductsList()];

    /// <summary>
    /// Compares with the product's name, which holds the text of column 1, not with a store id. If
    /// a name occurs twice, the first one wins, so a built-in product goes before a downloaded one.
    /// </summary>
    public static IAPProduct? GetIAPProductByProductId(string productId) => GetIAPProductsList().Find(product => product.name == productId);

    public static IAPReward[] GetIAPReward(IAPProduct product) => [.. product.rewards];

    /// <summary>Gives the player what a bought product contains.</summary>
    public static void AddReward(IAPProduct product)
    {
        foreach (IAPReward reward in product.rewards)
            ItemsDataManager.GiveItem(reward.item, reward.count);
    }

    /// <summary>Reads the valid products of a table. The first line says how the ids for each store must begin.</summary>
    public static List<IAPProduct> GetIAPProductsListFromTsv(string[] table)
    {
        var found = new List<IAPProduct>();
        string[] starts = table.Length > 0 ? table[0].Split('\t') : [];
        for (int i = ItemsDataManager.TitleLines; i < table.Length; i++)
        {
            string[] cells = table[i].Split('\t');
            // Nine cells are enough, which makes a product without rewards valid. The first line
            // must reach column 6, because Read compares a prefix for each of the store columns 2
            // to 6.
            if (cells.Length >= FirstReward && cells[1].Length > 0 && starts.Length >= FirstStore + Stores && Read(cells, starts, i) is { } product)
                found.Add(product);
        }
        return found;
    }

    public static bool VerifiProductType(string kind) => Array.IndexOf(kinds, kind) >= 0;

    /// <summary>
    /// An unknown word gives index -1, which is raised to 0 and so counts as "consumable". Read
    /// calls VerifiProductType first to keep such rows out.
    /// </summary>
    public static ProductKind GetProductType(string kind) => (ProductKind)Math.Max(Array.IndexOf(kinds, kind), 0);

    public static string GetProductType(ProductKind kind) => (int)kind >= 0 && (int)kind < kinds.Length ? kinds[(int)kind] : "";

    /// <summary>Returns a downloaded table without its title lines and without the products that the built-in table has.</summary>
    public static string RemoveDuplicatesIAPs(string remoteContent)
    {
        string[] table = ContentContainer.SplitLines(remoteContent);
        var known = new HashSet<string>(GetIAPProductsListFromTsv(ContentContainer.SplitLines(ContentManager.LoadContent(Table))).Select(static product => product.name));
        // The line kept in each product is its index in this same array, so it can pick out the
        // rows to drop. A row that fails the checks of Read isn't recognised as a double and stays
        // in the text.
        var doubled = new HashSet<int>(GetIAPProductsListFromTsv(table).Where(product => known.Contains(product.name)).Select(static product => product.line));
        return string.Join('\n', table.Where((_, line) => line >= ItemsDataManager.TitleLines && !doubled.Contains(line)));
    }

    /// <summary>The hash of the last download, before anything was removed from it.</summary>
    public static string GetOriginalHashString() => Settings.GetString(HashKey);

    public static void SetOriginalHashString(string hash)
    {
        Settings.SetString(HashKey, hash);
        Settings.Flush();
    }

    private static IAPProduct? Read(string[] cells, string[] starts, int line)
    {
        // One store id with the wrong beginning rejects the product for all stores.
        for (int store = FirstStore; store < FirstStore + Stores; store++)
        {
            if (!cells[store].StartsWith(starts[store], StringComparison.Ordinal))
                return null;
        }
        if (!VerifiProductType(cells[7]))
            return null;
        var product = new IAPProduct
        {
            id = Whole(cells[1]),
            name = cells[1],
            AppleAppStore = cells[2],
            GooglePlayStore = cells[3],
            WinRTStore = cells[4],
            AmazonAppsStore = cells[5],
            MacAppStore = cells[6],
            productType = GetProductType(cells[7]),
            price = float.TryParse(cells[8], NumberStyles.Float, CultureInfo.InvariantCulture, out float price) ? price : 0f,
            line = line,
        };
        // Rewards are pairs of item and count from column 9 on. With 13 cells the pairs start at 9
        // and 11; with 12, the lone cell 11 is ignored. An unknown item rejects the whole product,
        // so that nobody buys a pack that gives only a part.
        for (int i = FirstReward; i + 1 < cells.Length; i += 2)
        {
            if (!ItemsDataManager.ItemExist(cells[i]))
                return null;
            product.rewards.Add(new IAPReward(cells[i], Whole(cells[i + 1])));
        }
        return product;
    }

    private static int Whole(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
