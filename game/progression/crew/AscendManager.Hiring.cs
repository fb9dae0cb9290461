using System.Collections.Generic;
using Engine;

/// <content>Hiring, training and firing crew members.</content>
public static partial class AscendManager
{
    private const string ReportKey = "crew_member_id";

    private static BigNumber Points => PlayerAmountController.Instance.AscendAmount;

    /// <summary>
    /// How many points more the counters will show after this reward. They show whole points only. If it changes nothing there, the reward keeps its
    /// decimals, because "+0" would look like nothing.
    /// </summary>
    public static BigNumber ShownReward(BigNumber points)
    {
        BigNumber more = (Points + points).Whole() - Points.Whole();
        return more > 0 ? more : points;
    }

    /// <summary>The price as a whole number. If the player can pay it, the counters show at least as much, otherwise less.</summary>
    public static BigNumber ShownPrice(BigNumber price) => BigNumber.WholePrice(price, Points);

    /// <summary>Gets the price of the next hire. Returns false if all members are hired.</summary>
    public static bool GetNewAscendCost(out BigNumber cost)
    {
        bool any = ownedAscends.Count < AscendsMaxCount;
        cost = any ? Prices.GetNewAscendCost(ownedAscends.Count) : 0;
        return any;
    }

    public static bool CanBuyNewAscend() => Points >= Prices.GetNewAscendCost(ownedAscends.Count) && GetNotOwnedAscendUpgradesIds().Count > 0;

    /// <summary>Hires a random member. If forced, it costs nothing.</summary>
    /// <returns>The id of the new member, or 0 if none was hired.</returns>
    public static int BuyNewAscend(bool force)
    {
        List<int> free = GetNotOwnedAscendUpgradesIds();
        BigNumber price = Prices.GetNewAscendCost(ownedAscends.Count);
        if (free.Count == 0 || (!force && !CanBuyNewAscend()))
            return 0;
        int id = free[Rng.Range(0, free.Count)];
        if (!force)
            PlayerAmountController.Instance.AscendAmount -= price;
        Hire(id);
        Events.Log("crew_member", ReportKey, ((AscendType)id).ToString(), LogTo.Firebase, isOneTimeEvent: false);
        Events.Log("crew_member", ReportKey, id, LogTo.Engine, isOneTimeEvent: false);
        TaskTutorialController.instance?.SetTaskProgress(TaskProgressType.HireCrewMember);
        return id;
    }

    /// <summary>Hires this member for free, unless the player already has them.</summary>
    public static void AddAscend(AscendType type)
    {
        if (!HasAscendMember(type))
            Hire((int)type);
    }

    public static bool CanUpgradeAscend(int id) => Points >= GetUpgradeCost(id, GetAscendUpgradeLv(id) + 1);

    public static bool IsMaxUpgradeAscend(int id) => GetUpgradeCost(id, GetAscendUpgradeLv(id) + 1) == 0;

    /// <summary>Buys the next level, if there is one and the player can pay for it.</summary>
    public static AscendBase UpgradeAscend(int id)
    {
        if (HasAscendMember(id) && !IsMaxUpgradeAscend(id) && CanUpgradeAscend(id))
        {
            int level = GetAscendUpgradeLv(id) + 1;
            PlayerAmountController.Instance.AscendAmount -= GetUpgradeCost(id, level);
            SetAscendUpgradeLv(id, level);
        }
        return GetAscendBaseById(id);
    }

    /// <summary>The price of firing a member, in diamonds.</summary>
    public static BigNumber GetAscendSellPrice() => Prices.GetRerollAscendPremiumCost(ownedAscends.Count);

    /// <summary>The refund for firing a member, in points: the price of its levels and of the latest hire, if that has one.</summary>
    public static BigNumber GetAscendAllCosts(int ascendID)
    {
        if (!HasAscendMember(ascendID))
            return 0;
        int others = ownedAscends.Count - 1;
        BigNumber sum = Prices.GetRows().ContainsKey(others) ? Prices.GetNewAscendCost(others) : 0;
        for (int level = 1; level <= GetAscendUpgradeLv(ascendID); level++)
            sum += GetUpgradeCost(ascendID, level);
        return sum;
    }

    /// <summary>Fires a member. The caller must take the price and give the refund first.</summary>
    public static void SellAscend(int ascendID)
    {
        ownedAscends.Remove(ascendID);
        ascendOrder.Remove(ascendID);
        SaveAscendOrder();
        DeleteAscendUpgrade(ascendID);
    }

    /// <summary>Logs an event about a member for the statistics, with the member's name.</summary>
    internal static void Report(string what, int id) => Events.Log(what, ReportKey, ((AscendType)id).ToString(), isOneTimeEvent: false);

    private static void Hire(int id)
    {
        SetAscendUpgradeLv(id, 1);
        AscendTeamMemberItemsController.instance?.AddAscendTeamMemberItem(id);
    }
}
