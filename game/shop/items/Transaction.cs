using System.Collections.Generic;

/// <summary>Items to pay, and items to get for them.</summary>
public sealed class Transaction
{
    public int id;
    public string name = "";
    public Dictionary<string, int> prices = [];
    public Dictionary<string, int> products = [];
}
