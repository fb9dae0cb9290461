/*
 * Builds the list of trades on first use and finds them by name; ItemsDataManager carries them
 * out. A row holds an id, a name, the price pairs and then the product pairs. How many pairs there
 * are of each comes from the titles in the first line, so the header decides where the products
 * begin.
 */
using System;
using System.Collections.Generic;

/// <summary>The trades of items for other items, from the table "TRANSACTIONS".</summary>
public static class TransactionsDataManager
{
    private const string Table = "TRANSACTIONS";
    private const int FirstPair = 2;

    private static List<Transaction>? transactions;

    public static List<Transaction> GetTransactionsList()
    {
        if (transactions != null)
            return transactions;
        transactions = [];
        string[] lines = ContentManager.LoadLines(Table);
        string[] header = lines.Length > 0 ? lines[0].Split('\t') : [];
        int prices = GetPriceNumber(header);
        int products = GetProductNumber(header);
        ContentContainer.ReadRows(
            Table,
            lines,
            row =>
            {
                var trade = new Transaction { id = row.Int(0), name = row.Text(1) };
                AddPairs(row, FirstPair, prices, trade.prices);
                // Products start right after the prices: with two price pairs that is column 2 + 2
                // * 2 = 6.
                AddPairs(row, FirstPair + (2 * prices), products, trade.products);
                transactions.Add(trade);
            },
            ItemsDataManager.TitleLines);
        return transactions;
    }

    public static Transaction? GetTransaction(string transactionName) => GetTransactionsList().Find(trade => trade.name == transactionName);

    /// <summary>How many pairs of columns are prices.</summary>
    public static int GetPriceNumber(string[] header) => Count(header, "price_");

    public static int GetProductNumber(string[] header) => Count(header, "element_");

    /// <summary>
    /// Each title that begins with the prefix stands for one pair of columns, so the title of the
    /// amount column must not begin with it too.
    /// </summary>
    private static int Count(string[] header, string start) => Array.FindAll(header, title => title.StartsWith(start, StringComparison.Ordinal)).Length;

    /// <summary>Reads pairs of an item and its amount. Items that don't exist are left out.</summary>
    private static void AddPairs(Cells row, int from, int count, Dictionary<string, int> pairs)
    {
        for (int i = from; i < from + (2 * count); i += 2)
        {
            if (row.Has(i) && ItemsDataManager.ItemExist(row.Text(i)))
                pairs.Add(row.Text(i), row.Int(i + 1));
        }
    }
}
