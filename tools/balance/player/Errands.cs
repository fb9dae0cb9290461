using System;
using Quorvi.PlayFabPhotonPlugin;

namespace Balance;

/// <summary>Collects what waits behind the game's buttons, such as the rewards for quests and tournaments.</summary>
public static class Errands
{
    /// <summary>The game explains the card sets when this stage is won.</summary>
    private const int StageOfSets = 50;

    /// <param name="journey">Takes note of the results of cups.</param>
    /// <param name="purse">Takes note of the diamonds.</param>
    /// <param name="knowsShop">Whether the player already looks into the shop, which offers doubled cash for a video.</param>
    public static void Run(Journey journey, Purse purse, bool knowsShop)
    {
        purse.BookRoad();
        GUIController gui = GUIController.instance;
        if (TournamentManager.ToCollect is { } cup)
        {
            FetchCup(gui, cup, journey);
            return;
        }
        // After a pause a window shows the cash earned while away, and pays it when it closes.
        gui.CloseAllWindows();
        DailyManager.Instance.CollectDaily();
        purse.Book("calendar");
        FetchQuests();
        purse.Book("quests");
        GameController.Instance.achievmentPane?.CollectAll();
        purse.Book("cups");
        if (gui.competition is { } ladder)
        {
            ladder.Init();
            ladder.leagueList.ForEach(static league => league.CollectReward());
        }
        purse.Book("leagues");
        if (PlayerDataController.maxRace.Value >= StageOfSets)
            FillSets();
        UpgradeCards();
        if (knowsShop)
            WatchForDoubleCash();
        // Opened boxes show their cards in a window. The album has these cards already.
        gui.CloseAllWindows();
    }

    private static void FetchQuests()
    {
        if (DailyChallengeController.instance is not { } board)
            return;
        foreach (DailyChallenge quest in board.dailyChallenges.ToArray())
            quest.ClaimReward();
        board.ClaimAllDailyReward();
        board.ClaimSpecialDailyReward();
        board.weeklyController.ClaimReward();
    }

    /// <summary>The first call opens the tournament's standings, a later one takes the prize.</summary>
    private static void FetchCup(GUIController gui, Tournament cup, Journey journey)
    {
        if (gui.activeTournamentPopup.isActive)
        {
            if (gui.activeTournamentPopup.currentPosition is >= 0 and var position)
                journey.Cups[cup.name] = new CupResult(cup.competitionKey, position + 1, TournamentManager.OwnValue(cup));
            gui.activeTournamentPopup.FinishTournament();
            return;
        }
        gui.CloseAllWindows();
        TournamentManager.OpenTournamentPopup();
    }

    private static void FillSets()
    {
        foreach (CardsSet set in CardSetsData.GetSets())
        {
            foreach (CardInSet place in set.cardsInSet)
                place.AddCard();
            if (!set.CanAddLevel())
                continue;
            set.AddLevel();
            DailyChallengeController.AddProgress(ChallengeType.upgrade_set, 1);
        }
    }

    private static void UpgradeCards()
    {
        CardManager album = CardManager.Instance;
        foreach (CardType type in Enum.GetValues<CardType>())
        {
            foreach (int id in album.GetAlbumCards(type))
            {
                while (album.CanUpgradeCard(type, id))
                    album.UpgradeCard(type, id);
            }
        }
        BasicUpgradeParametersManager.UpdateTotalGearScoreFromUpgrades();
    }

    /// <summary>Watches one video whenever the doubled cash has run out, as long as there are videos left.</summary>
    private static void WatchForDoubleCash()
    {
        BonusCashAds.UpdateAdsToWatch();
        if (GameController.Instance.BonuCashIsActive || BonusCashAds.adsToWatch == 0 || !BonusCashAds.canActivateDoubleCash)
            return;
        AdRewardController.Instance.AddReward(AdRewardController.Instance.CashMutiplerReward(), 1);
        DailyChallengeController.AddProgress(ChallengeType.ad_watch, 1);
        BonusCashAds.adsToWatch--;
    }
}
