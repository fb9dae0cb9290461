using System;

/// <summary>Pays for the time away: as many opponents as the player's car would have overtaken meanwhile.</summary>
public static class AddSoftFromOff
{
    /// <summary>Seconds away from which on the player is welcomed back.</summary>
    public const double timeSinceQuit = 600.0;

    /// <summary>
    /// Seconds away that were not paid yet, offered or not. They stay in the record however often it is written, and the time
    /// that is played meanwhile does not join them.
    /// </summary>
    private static double owedSeconds;

    /// <summary>The player has left a game that runs. Until he is back the record of that moment stays, whatever becomes of the game.</summary>
    private static bool hasLeft;

    /// <summary>There is something to pay for a time away.</summary>
    public static bool IsOwed => owedSeconds > 0.0 && GetOfflineSoft() > 0;

    /// <summary>When the player drove here last: before the absence that still waits for its pay, else he does so now.</summary>
    public static DateTime LastPlayed => ServerClock.Now.AddSeconds(-owedSeconds);

    /// <summary>What a subscription makes of the earnings.</summary>
    public static float SubscriptionMultiplier => SubscriptionContainer.GetActiveSubscription().doubleOfflineCash ? 2f : 1f;

    /// <summary>Offers what was earned, if the player was away for long enough; for less nobody is stopped, and he simply has it.</summary>
    /// <param name="canShowWelcomePack">Where there is nothing to pay, the offer of the game's start takes the place.</param>
    public static void AddOfflineSoft(bool canShowWelcomePack)
    {
        if (AscendManager.ascendFlag)
        {
            AscendManager.ascendFlag = false;
        }
        else
        {
            if (GetTimeSinceExit() is >= (float)timeSinceQuit and float away)
                owedSeconds = away;
            else if (AwayRecord.Load() is { HasLeft: true })
                Pay(GetOfflineSoft() * SubscriptionMultiplier);
            // A player who is still being taught gets it after his first cards.
            if (IsOwed && TutorialController.GetCardTutorialFinish())
                GameController.Instance.ShowAdOffPopup();
            else if (canShowWelcomePack)
                PremiumShopController.ShowWelcomePackPopOnGameStart();
        }
        // A killed game must not be paid again for hours that have been dealt with.
        hasLeft = false;
        SaveOpponentInfo();
    }

    /// <summary>Offers what had to wait for the player's lessons. The race that ran meanwhile has paid for itself.</summary>
    public static void OfferOwed()
    {
        if (!IsOwed)
            return;
        SaveOpponentInfo();
        GameController.Instance.ShowAdOffPopup();
    }

    /// <summary>Nobody is before a game that runs: the player is away, as if he had minimised it.</summary>
    public static void Leave()
    {
        SaveOpponentInfo(isLeaving: true);
        hasLeft = true;
    }

    /// <summary>The player is there, and gets what is his if he was not.</summary>
    public static void Return()
    {
        if (hasLeft)
            AddOfflineSoft(canShowWelcomePack: false);
    }

    /// <summary>Pays for the time away: from now on a new absence counts, and that one alone.</summary>
    public static void Pay(BigNumber amount)
    {
        PlayerAmountController.Instance.forceUpdate = true;
        PlayerAmountController.Instance.SoftAmount += amount;
        owedSeconds = 0.0;
        hasLeft = false;
        SaveOpponentInfo();
    }

    /// <summary>Notes the moment and the opponent in front; without one, or while something is owed, the old one stays.</summary>
    /// <param name="isLeaving">The player goes away now.</param>
    public static void SaveOpponentInfo(bool isLeaving = false)
    {
        if (hasLeft)
            return;
        DateTime now = ServerClock.Now;
        DateTime time = LastPlayed;
        AwayRecord? old = AwayRecord.Load();
        AwayRecord? record = old;
        if ((old == null || owedSeconds == 0.0) && Measure() is { } opponent)
            record = new AwayRecord(time, opponent.gearScore, CashTruck.WithoutLoad(opponent, opponent.rewardSoft));
        if (record != null)
            (record with { Time = time, Ahead = old?.AheadAt(now) ?? 0.0, HasLeft = isLeaving }).Save();
    }

    public static void ClearOpponentInfo()
    {
        owedSeconds = 0.0;
        AwayRecord.Clear();
    }

    /// <summary>Seconds away; a clock that was set back makes none.</summary>
    public static float GetTimeSinceExit() => (float)(AwayRecord.Load()?.AwayAt(ServerClock.Now) ?? 0.0);

    /// <summary>The part of the time away in which a video's doubled cash still ran.</summary>
    public static float GetDoubleCashTime(float secounds)
    {
        double endedAgo = (ServerClock.Now - AdRewardController.doubleCashEnd).TotalSeconds;
        return (float)Math.Clamp(secounds - endedAgo, 0.0, secounds);
    }

    /// <summary>Seconds that one such opponent takes; never less than one.</summary>
    public static float GetTimeToBeat(BigNumber gearscore) => MathF.Max((float)(gearscore / PlayerGearScoreController.GetLastingGearScore()), 1f);

    public static BigNumber GetBonusCash(float time, float timeToBeat, BigNumber opponentReward)
    {
        float idle = MathF.Max(CarManager.Instance.GetBonus(CarBonusType.IdleGold), 1f) + AscendManager.GetAscendBonusByType(AscendType.BonusWhenIdle);
        BigNumber pay = Beaten(time, timeToBeat) * (opponentReward * idle);
        return pay + (pay * AscendManager.GetSoftBonus());
    }

    /// <summary>What the time away has earned, by the strength and the bonuses of this moment.</summary>
    public static BigNumber GetOfflineSoft()
    {
        if (AwayRecord.Load() is not { } record)
            return 0;
        float away = GetTimeSinceExit();
        float doubled = GetDoubleCashTime(away);
        float timeToBeat = GetTimeToBeat(record.GearScore);
        BigNumber total = GetBonusCash(away - doubled, timeToBeat, record.Reward)
            + (GetBonusCash(doubled, timeToBeat, record.Reward) * 2.0);
        total += total * CardSetsData.GetSetBonus(SetReward.offline_cash);
        return total.FloorRoundedValue();
    }

    /// <summary>What an absence would earn at least, as the player reads it in a reminder.</summary>
    public static string GetOfflineSoftAfterSecounds(double secounds) => Measure() is { } opponent
        ? (CashTruck.WithoutLoad(opponent, opponent.rewardSoft) * Beaten((float)secounds, GetTimeToBeat(opponent.gearScore))).GetAmount()
        : new BigNumber(0).GetAmount();

    /// <summary>The opponent that the time away is measured by: a boss is none.</summary>
    private static Opponent? Measure()
    {
        if (OpponentsController.Instance.opponents is not [{ opponent: { } first }, ..])
            return null;
        return first.IsBoss ? StagesManager.GetLastDefeatedOpponent() : first;
    }

    /// <summary>Whole opponents only; none for a car without any strength.</summary>
    private static double Beaten(float time, float timeToBeat)
    {
        double count = Math.Truncate((double)(time / timeToBeat));
        return double.IsFinite(count) ? count : 0.0;
    }
}
