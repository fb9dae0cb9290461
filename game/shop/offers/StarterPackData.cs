/// <summary>
/// An offer for a limited time, and the conditions under which it appears. Times are in seconds. A condition of 0 is ignored.
/// </summary>
public sealed record StarterPackData
{
    public int id;

    /// <summary>The product id of its pack in the catalogue.</summary>
    public string iapID = "";

    /// <summary>How long the offer stays.</summary>
    public int activeTime;

    public int sessionNumber;

    /// <summary>The least time since the start of this session.</summary>
    public int sessionTime;

    /// <summary>How many ascends the player has made. <see cref="StarterPackManager.TryShowAscendStarterPack"/> also accepts more.</summary>
    public int ascendNumber;

    /// <summary>The least time since the last ascend.</summary>
    public int ascendTime;

    /// <summary>The player has fewer diamonds than this.</summary>
    public int premiumTreshold;

    public int collectTreshold;

    /// <summary>The player has spent at least this many diamonds in the last 20 minutes.</summary>
    public int lastTimePremium;

    public int lastTimeCollect;

    /// <summary>The least time since the last purchase in this session.</summary>
    public int timeAfterPurchase;

    public int timeAfterPurchaseStarterPack;

    /// <summary>The least time since the last offer of this session.</summary>
    public int timeAfterShowStarterPack;

    /// <summary>At most this many copies are missing for the next level of the pack's mythic card.</summary>
    public int missingCardsMythic;
}
