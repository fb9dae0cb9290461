using System;
using System.Collections.Generic;
using Engine;

/// <summary>Looks once a second for an offer whose conditions are met, and remembers which came last and which were bought.</summary>
public sealed partial class StarterPackManager : Component
{
    private const int FirstCarPack = 3;
    private const int SecondCarPack = 6;
    private const double AscendPackHours = 10.0;

    private static readonly Saved<int> lastPack = new("LastStarterPack", -1);
    private static readonly Saved<DateTime?> startTime = new("StarterPackStartTime", null);
    private static readonly Saved<string> bought = new("BuyedStarterPacks", "");

    /// <summary>Seconds since the offers began in this run.</summary>
    private static int timeCount;

    /// <summary>When the last offer of this run came; 0 before the first.</summary>
    private static int lastShow;

    private static bool buyed;

    private bool initialized;

    public static StarterPackManager? instance => World.One<StarterPackManager>();

    /// <summary>When the last offer came.</summary>
    public static DateTime starterPackStartTime => startTime.Value is { } start && !ServerClock.RanAhead(start) ? start : DateTime.MinValue;

    private static DateTime Now => ServerClock.Now;

    /// <summary>The row of the last offer; -1 before the first.</summary>
    public static int LoadLastStarterPackIndex() => lastPack.Value;

    public static void SaveLastStarterPackIndex(int index) => lastPack.Value = index;

    public static bool StarterPackBuyed(string productId) => Array.IndexOf(bought.Value.Split('|'), productId) >= 0;

    public static void ClearBuyedStarterPacks() => bought.Value = "";

    public static int GetSessionTime() => timeCount;

    public static void AddSessionTime(int seconds) => timeCount += seconds;

    /// <summary>Begins to look, once a run; the offer that was open when the game ended comes back.</summary>
    public void Init()
    {
        if (initialized)
            return;
        initialized = true;
        StartRoutine(Looking());
        if (StarterPackContainer.Instance.GetStarterPack(lastPack.Value) is { } last && !IsMarkedBought(last.iapID))
            ShowStarterPack();
    }

    /// <summary>One look at all offers, the mythic ones first. True when one came.</summary>
    public bool TryShowStarterPack()
    {
        StarterPackContainer offers = StarterPackContainer.Instance;
        int start = offers.GetMythicPackStartIndex();
        if (start >= 0)
        {
            int end = Math.Min(start + offers.GetMythicPacksCount(), offers.GetStarterPacksCount());
            for (int i = start; i < end; i++)
            {
                if (MythicCard(offers.starterPacks[i]) is { } card && CardManager.Instance.GetCardsCount(CardType.Mythic, card) == 0 && TryShowPack(i))
                    return true;
            }
            for (int i = start; i < end; i++)
            {
                if (TryShowPack(i))
                    return true;
            }
        }
        for (int i = 0; i < offers.GetStarterPacksCount(); i++)
        {
            if (TryShowPack(i))
                return true;
        }
        return false;
    }

    public bool TryShowPack(int index)
    {
        if (StarterPackContainer.Instance.GetStarterPack(index) is not { } offer || !CheckConditions(offer, index) || StarterPackBuyed(offer.iapID))
            return false;
        Show(index);
        // A car comes once, bought or not.
        if (offer.iapID is "starter_car_1" or "starter_car_2")
            AddBuyed(offer.iapID);
        return true;
    }

    /// <summary>After an ascend an offer comes that waited for it, also one that was bought before.</summary>
    public static void TryShowAscendStarterPack()
    {
        if (instance is not { initialized: true })
            return;
        List<StarterPackData> offers = StarterPackContainer.Instance.starterPacks;
        for (int i = offers.Count - 1; i >= 0; i--)
        {
            if (offers[i].ascendNumber == 0)
                continue;
            if (Now < starterPackStartTime.AddHours(starterPackStartTime == DateTime.MinValue ? 0.0 : AscendPackHours))
                return;
            if (PlayerDataController.AscendsCount >= offers[i].ascendNumber && BudgetCondition(offers[i]))
                Show(i);
        }
    }

    /// <summary>Notes a purchase that has been granted.</summary>
    public static void BuyStarterPack(string productId)
    {
        buyed = true;
        AddBuyed(productId);
    }

    public static void ShowStarterPack() => GUIController.instance.starterPackButton.Init();

    /// <summary>An offer is open that was not bought.</summary>
    public static bool CanColectStarterPack() =>
        !buyed && lastShow > 0 && StarterPackContainer.Instance.GetStarterPack(lastPack.Value) is { } last && timeCount - lastShow < last.activeTime;

    /// <summary>For developers: shows an offer, whatever its conditions say.</summary>
    public static void DebugShowPack(IAPData pack)
    {
        int index = StarterPackContainer.Instance.GetStarterPackIndex(pack.iapID);
        if (index >= 0)
            Show(index);
    }

    private static void Show(int index)
    {
        startTime.Value = Now;
        lastPack.Value = index;
        lastShow = timeCount;
        buyed = false;
        GUIController.instance.ShowStarterPack(index);
    }

    private static void AddBuyed(string productId)
    {
        if (!StarterPackBuyed(productId))
            bought.Value += (bought.Value.Length > 0 ? "|" : "") + productId;
    }

    private IEnumerator<Wait> Looking()
    {
        while (true)
        {
            timeCount++;
            yield return new WaitForSeconds(1f);
            if (TryShowStarterPack())
                GUIController.instance.tournamentButton?.SetParticleActive(false);
        }
    }
}
