using Engine;

/// <summary>Lets a control of a scene make a trade.</summary>
public sealed class MakeTransactionsByName : Component
{
    public string transactionsName = "";

    public void MakeTransaction()
    {
        if (TransactionsDataManager.GetTransaction(transactionsName) is { } trade)
            ItemsDataManager.MakeTransaction(trade);
    }
}
