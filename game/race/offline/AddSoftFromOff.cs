using System;
using Engine;

/// <summary>Pays for the time that the player was away: for as many opponents as their car would have overtaken meanwhile.</summary>
public static class AddSoftFromOff
{
    /// <summary>After this many seconds away, the player is welcomed back with a window.</summary>
    public const double timeSinceQuit = 600.0;

    /// <summary>The unpaid seconds away. Every new <see cref="AwayRecord"/> is dated back by them, so that a restart doesn't lose them.</summary>
    private static double owedSeconds;

    /// <summary>Whether the player is away while the game runs on. Until they are back, their <see cref="AwayRecord"/> isn't overwritten.</summary>
    private static bool hasLeft;

    /// <summary>Whether there is unpaid cash for a time away.</summary>
    public static bool IsOwed => owedSeconds > 0.0 && GetOfflineSoft() > 0;

    /// <summary>When the player last played on this device: before the unpaid absence, or now if there is none.</summary>
    public static DateTime LastPlayed => ServerClock.Now.AddSeconds(-owedSeconds);

    /// <summary>The same as <see cref="LastPlayed"/>, but also right while the player is away.</summary>
    public static DateTime UnpaidSince => AwayRecord.Load() is { HasLeft: true } record ? record.Time : LastPlayed;

    /// <summary>The player's subscription multiplies the pay by this number.</summary>
    public static float SubscriptionMultiplier => SubscriptionContainer.GetActiveSubscription().doubleOfflineCash ? 2f : 1f;

    /// <summary>Pays for an absence: for a short one at once, for a long one through a window.</summary>
    /// <param name="canShowWelcomePack">
    /// True when a race begins, false when the player returns to it. At the beginning, the shop's offer may be shown if that window isn't shown.
    /// </param>
    public static void AddOfflineSoft(bool canShowWelcomePack)
    {
        bool isAbsence = AwayRecord.Load() is { HasLeft: true };
        bool isReload = AscendManager.ascendFlag;
        // If the player minimises the game while the race is loaded again, the old race may still be resumed before the new one begins.
        if (canShowWelcomePack || !isAbsence)
            AscendManager.ascendFlag = false;
        if ((isAbsence || !isReload) && GetTimeSinceExit() is >= (float)timeSinceQuit and float away)
            owedSeconds = away;
        else if (isAbsence)
            Pay(GetOfflineSoft() * SubscriptionMultiplier);
        // New players are offered their pay later, after the lesson about cards.
        if (IsOwed && TutorialController.GetCardTutorialFinish())
            GameController.Instance.ShowAdOffPopup();
        else if (canShowWelcomePack && !isReload)
            PremiumShopController.ShowWelcomePackPopOnGameStart();
        // Without a new record, the time that is played from now on could be paid as an absence.
        hasLeft = false;
        SaveOpponentInfo();
    }

    /// <summary>Offers the pay that had to wait for the lessons. The time played meanwhile isn't paid.</summary>
    public static void OfferOwed()
    {
        if (!IsOwed)
            return;
        SaveOpponentInfo();
        GameController.Instance.ShowAdOffPopup();
    }

    /// <summary>Called when the player has gone away from the running game. It counts as if they had minimised it.</summary>
    public static void Leave()
    {
        SaveOpponentInfo(isLeaving: true);
        hasLeft = true;
    }

    /// <summary>Called while the player is there. If they were away before, they are paid for it.</summary>
    public static void Return()
    {
        if (hasLeft)
            AddOfflineSoft(canShowWelcomePack: false);
    }

    /// <summary>Pays for the time away and saves a new record, so that the same time isn't paid again.</summary>
    public static void Pay(BigNumber amount)
    {
        PlayerAmountController.Instance.forceUpdate = true;
        PlayerAmountController.Instance.SoftAmount += amount;
        owedSeconds = 0.0;
        hasLeft = false;
        SaveOpponentInfo();
    }

    /// <summary>Saves a new <see cref="AwayRecord"/>. While an absence is unpaid, the opponent of the old record is kept.</summary>
    /// <param name="isLeaving">Whether the player goes away now.</param>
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

    /// <summary>
    /// Called when the cloud's saved game has replaced the one here. The next race pays for the time since it was last played. What this device has
    /// paid for that time is lost with the other saved game.
    /// </summary>
    /// <param name="lastPlayed">Null if that isn't known. Then the unpaid time away from this device counts.</param>
    public static void GoOnWithCopy(DateTime? lastPlayed)
    {
        owedSeconds = Math.Max((ServerClock.Now - (lastPlayed ?? LastPlayed)).TotalSeconds, 0.0);
        hasLeft = false;
        double ahead = AwayRecord.Load()?.AheadAt(ServerClock.Now) ?? 0.0;
        // Without the old record, the new one gets the opponent of the new saved game.
        AwayRecord.Clear();
        SaveOpponentInfo(isLeaving: true);
        if (AwayRecord.Load() is { } record)
            (record with { Ahead = ahead }).Save();
    }

    public static void ClearOpponentInfo()
    {
        owedSeconds = 0.0;
        AwayRecord.Clear();
    }

    /// <summary>The seconds that the player was away; 0 if the clock was set back to before they left.</summary>
    public static float GetTimeSinceExit() => (float)(AwayRecord.Load()?.AwayAt(ServerClock.Now) ?? 0.0);

    /// <summary>The part of the time away in which a video's doubled cash still ran.</summary>
    public static float GetDoubleCashTime(float secounds)
    {
        double endedAgo = (ServerClock.Now - AdRewardController.doubleCashEnd).TotalSeconds;
        return (float)Math.Clamp(secounds - endedAgo, 0.0, secounds);
    }

    /// <summary>The seconds that the player's car needs to beat an opponent of this strength, at least 1.</summary>
    public static float GetTimeToBeat(BigNumber gearscore) => MathF.Max((float)(gearscore / PlayerGearScoreController.GetLastingGearScore()), 1f);

    public static BigNumber GetBonusCash(float time, float timeToBeat, BigNumber opponentReward)
    {
        float idle = MathF.Max(CarManager.Instance.GetBonus(CarBonusType.IdleGold), 1f) + AscendManager.GetAscendBonusByType(AscendType.BonusWhenIdle);
        BigNumber pay = Beaten(time, timeToBeat) * (opponentReward * idle);
        return pay + (pay * AscendManager.GetSoftBonus());
    }

    /// <summary>What the time away has earned, with the player's present strength and bonuses.</summary>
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

    /// <summary>The least cash that an absence of this length would earn, as a text for reminders.</summary>
    public static string GetOfflineSoftAfterSecounds(double secounds) => Measure() is { } opponent
        ? (CashTruck.WithoutLoad(opponent, opponent.rewardSoft) * Beaten((float)secounds, GetTimeToBeat(opponent.gearScore))).GetAmount()
        : new BigNumber(0).GetAmount();

    /// <summary>The opponent on which the pay for an absence is based. It is never a boss.</summary>
    private static Opponent? Measure()
    {
        // While the race is loaded again, it has no cars yet, or still those of a run that may have ended.
        bool isLoading = World.One<GameController>() == null || World.One<ReloadBlend>() is { HasNewRace: false };
        Opponent? first = isLoading ? StagesManager.LoadCurrentOpponent() : OpponentsController.Instance.opponents is [{ opponent: { } car }, ..] ? car : null;
        return first is { IsBoss: true } ? StagesManager.GetLastDefeatedOpponent() : first;
    }

    /// <summary>The number of opponents that are beaten completely in this time; 0 for a car without any strength.</summary>
    private static double Beaten(float time, float timeToBeat)
    {
        double count = Math.Truncate((double)(time / timeToBeat));
        return double.IsFinite(count) ? count : 0.0;
    }
}
