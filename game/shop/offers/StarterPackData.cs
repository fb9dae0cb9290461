/// <summary>An offer for a while and what has to be true before it comes. Times are seconds; a condition of 0 is none.</summary>
public sealed record StarterPackData
{
    public int id;

    /// <summary>The pack of the catalogue.</summary>
    public string iapID = "";

    /// <summary>How long it stays.</summary>
    public int activeTime;

    public int sessionNumber;

    /// <summary>Played in this session.</summary>
    public int sessionTime;

    /// <summary>Exactly so many ascends; after an ascend at least so many.</summary>
    public int ascendNumber;

    /// <summary>Since the last ascend.</summary>
    public int ascendTime;

    /// <summary>The player has fewer diamonds than this.</summary>
    public int premiumTreshold;

    public int collectTreshold;

    /// <summary>Diamonds spent in the last 20 minutes.</summary>
    public int lastTimePremium;

    public int lastTimeCollect;

    /// <summary>Since the last purchase of anything.</summary>
    public int timeAfterPurchase;

    public int timeAfterPurchaseStarterPack;

    /// <summary>Since the last offer of this session.</summary>
    public int timeAfterShowStarterPack;

    /// <summary>So few copies are missing for the next level of its mythic card.</summary>
    public int missingCardsMythic;
}
