using System;
using System.Collections.Generic;
using Engine;

/// <summary>Checks once a second whether the conditions of an offer are met. Remembers the last offer, and which ones were bought.</summary>
public sealed partial class StarterPackManager : Component
{
    private const int FirstCarPack = 3;
    private const int SecondCarPack = 6;
    private const double AscendPackHours = 10.0;

    private static readonly Saved<int> lastPack = new("LastStarterPack", -1);
    private static readonly Saved<DateTime?> startTime = new("StarterPackStartTime", null);
    private static readonly Saved<string> bought = new("BuyedStarterPacks", "");

    /// <summary>For how many seconds the game has checked for offers since it was started.</summary>
    private static int timeCount;

    /// <summary>The value of <see cref="timeCount"/> when the last offer appeared; 0 if none has appeared since the start of the game.</summary>
    private static int lastShow;

    private static bool buyed;

    private bool initialized;

    public static StarterPackManager? instance => World.One<StarterPackManager>();

    /// <summary>When the last offer appeared.</summary>
    public static DateTime starterPackStartTime => startTime.Value is { } start && !ServerClock.RanAhead(start) ? start : DateTime.MinValue;

    private static DateTime Now => ServerClock.Now;

    /// <summary>The row of the last offer; -1 before the first.</summary>
    public static int LoadLastStarterPackIndex() => lastPack.Value;

    public static void SaveLastStarterPackIndex(int index) => lastPack.Value = index;

    public static bool StarterPackBuyed(string productId) => Array.IndexOf(bought.Value.Split('|'), productId) >= 0;

    public static void ClearBuyedStarterPacks() => bought.Value = "";

    public static int GetSessionTime() => timeCount;

    public static void AddSessionTime(int seconds) => timeCount += seconds;

    /// <summary>Begins to check for offers; further calls do nothing. If the last offer still runs and isn't bought, its button returns.</summary>
    public void Init()
    {
        if (initialized)
            return;
        initialized = true;
        StartRoutine(Looking());
        if (StarterPackContainer.Instance.GetStarterPack(lastPack.Value) is { } last && !IsMarkedBought(last.iapID))
            ShowStarterPack();
    }

    /// <summary>Shows the first offer whose conditions are met; the mythic ones come first. Returns false if there is none.</summary>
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
        // The offer of a car appears only once, whether the player buys it or not.
        if (offer.iapID is "starter_car_1" or "starter_car_2")
            AddBuyed(offer.iapID);
        return true;
    }

    /// <summary>Called after an ascend. This can show an offer again, even if the player has bought it.</summary>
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
            if (PlayerDataController.AscendsCount >= offers[i].ascendNumber && BudgetCondition(offers[i]) && AscendPointsCondition(offers[i]))
                Show(i);
        }
    }

    /// <summary>Remembers that an offer was bought. Called when the player has got its contents.</summary>
    public static void BuyStarterPack(string productId)
    {
        buyed = true;
        AddBuyed(productId);
    }

    public static void ShowStarterPack() => GUIController.instance.starterPackButton.Init();

    /// <summary>Whether an offer that has appeared since the start of the game still runs and isn't bought.</summary>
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
