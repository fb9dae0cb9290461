/*
 * Keeps the player's named items and is the way to give, take and trade them. The table is read on
 * first use into one shared list, and ReadRow lets each item load its saved amount. Changes go
 * through the amount of Item, whose setter calls back to SaveItemAmount and then tells listeners.
 * MakeTransaction builds on the same methods, so a trade saves after every single step.
 */
using System.Collections.Generic;
using Engine;

/// <summary>A small inventory beside the wallet: named items, from the table "ITEMS".</summary>
public static class ItemsDataManager
{
    /// <summary>Lines above the first row of each of the three tables of the inventory.</summary>
    internal const int TitleLines = 2;

    private const string Table = "ITEMS";

    private static List<Item>? items;

    public static List<Item> GetItemsList()
    {
        if (items != null)
            return items;
        // The list must exist before the rows are read, because ReadRow adds to this field.
        items = [];
        ContentContainer.ReadRows(Table, ContentManager.LoadLines(Table), ReadRow, TitleLines);
        return items;
    }

    public static Item[] GetItemsArray() => [.. GetItemsList()];

    public static List<Item> GetItemsListByCategory(string category) => GetItemsList().FindAll(item => item.category == category);

    public static Item? GetItem(string name) => GetItemsList().Find(item => item.name == name);

    public static bool ItemExist(string item) => GetItem(item) != null;

    /// <summary>
    /// An unknown item counts as 0, so CanDebitItem refuses any price above 0 for it.
    /// </summary>
    public static int GetItamAmount(string itemName) => GetItem(itemName)?.amount ?? 0;

    /// <summary>
    /// Does nothing for an unknown item. DebitItem passes a negative amount to take items away.
    /// </summary>
    public static void GiveItem(string itemName, int amount)
    {
        if (GetItem(itemName) is { } item)
            item.amount += amount;
    }

    public static void GiftItem(string itemName, int amount)
    {
        GiveItem(itemName, amount);
        if (GetItem(itemName) is { category: "currency" })
            SwrveManager.Instance.CurrencyGiven(itemName, amount);
    }

    public static bool CanDebitItem(string itemName, int amount) => GetItamAmount(itemName) >= amount;

    /// <returns>False if there are too few; then none is taken.</returns>
    public static bool DebitItem(string itemName, int amount)
    {
        if (!CanDebitItem(itemName, amount))
            return false;
        GiveItem(itemName, -amount);
        return true;
    }

    public static void SaveItemAmount(Item item)
    {
        Settings.SetInt(KeyOf(item.name), item.amount);
        Settings.Flush();
    }

    /// <summary>Trades items for other items. Returns false and changes nothing if the player can't pay all of the price.</summary>
    public static bool MakeTransaction(Transaction transaction)
    {
        // All prices are checked before anything is taken, so a refusal leaves the amounts
        // untouched. An item can't occur twice among the dictionary's keys, so checking each price
        // alone is enough.
        foreach ((string item, int price) in transaction.prices)
        {
            if (!CanDebitItem(item, price))
                return false;
        }
        foreach ((string item, int price) in transaction.prices)
            DebitItem(item, price);
        foreach ((string item, int count) in transaction.products)
            GiveItem(item, count);
        // Reports just one price, the first that the dictionary yields, even if the trade had
        // several.
        foreach ((string item, int price) in transaction.prices)
        {
            SwrveManager.Instance.PurchaseItem(transaction.name, item, price, 1);
            break;
        }
        return true;
    }

    /// <summary>
    /// Loading and saving share this key. Renaming an item in the table would cut it off from its
    /// saved amount.
    /// </summary>
    internal static string KeyOf(string name) => "Item" + name;

    private static void ReadRow(Cells row)
    {
        var item = new Item { name = row.Text(1), quantifiable = row.Text(2) == "1" };
        // The name must be set by now, since Load builds the key from it. Load writes the field
        // directly, so nothing is saved or announced here.
        item.Load(row.Int(3));
        items!.Add(item);
    }
}
