using Engine;

/// <summary>Trades items for other items, for example when a button is clicked. The trade is chosen by its name.</summary>
public sealed class MakeTransactionsByName : Component
{
    public string transactionsName = "";

    public void MakeTransaction()
    {
        if (TransactionsDataManager.GetTransaction(transactionsName) is { } trade)
            ItemsDataManager.MakeTransaction(trade);
    }
}
