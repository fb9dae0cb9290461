using System.Collections.Generic;

/// <summary>A product that gives the player items, with its id in each store.</summary>
public sealed class IAPProduct
{
    public int id;
    public string name = "";
    public ProductKind productType;
    public string GooglePlayStore = "";
    public string AppleAppStore = "";
    public string WinRTStore = "";
    public string AmazonAppsStore = "";
    public string MacAppStore = "";
    public float price;

    /// <summary>Its line in the table that it came from.</summary>
    public int line;

    internal List<IAPReward> rewards = [];
}

/// <summary>An item that a product gives, and how many of it.</summary>
public readonly record struct IAPReward(string item, int count);
