using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>The board of the day's quests. A new day begins at noon.</summary>
/// <remarks>Its object is always active, so that new quests also come while the window is closed.</remarks>
public sealed partial class DailyChallengeController : Component
{
    private const int HourOfReset = 12;
    private const int UsualDaily = 4;
    private const int UsualSpecial = 10;
    private const string DailyCountKey = "dailyCount";
    private const string SpecialCountKey = "specialDailyCount";
    private const string DailyProgressKey = "dailyProgress";
    private const string SpecialProgressKey = "specialDailyProgress";
    private const string ResetKey = "DateToResetDaily";
    private const string ClaimedKey = "AllDailyCompletedClaimedReward";
    private const string SpecialClaimedKey = "SpecialAllDailyCompletedClaimedReward";

    public WeeklyChallengeController weeklyController = null!;
    public Template<DailyChallenge> dailyPrefab = null!;
    public Transform dailyPinParent = null!;

    /// <summary>The quests on the board, in the order of their rows.</summary>
    public readonly List<DailyChallenge> dailyChallenges = [];

    /// <summary>The categories that no quest on the board has.</summary>
    public readonly List<ChallengeCategory> challengeTypes = [];

    /// <summary>Raised when the streaks have changed, a quest was claimed, or quests have come or gone. A reroll doesn't raise it.</summary>
    public event Action? Changed;

    public static DailyChallengeController? instance => World.One<DailyChallengeController>();

    /// <summary>How many quests in a day complete the first streak. It is also the number of places on the board.</summary>
    public static int DailyCount => Pinned(DailyCountKey, FirebaseRemoteHelper.dailyCount, UsualDaily);

    /// <summary>How many quests in a day complete the second streak. A player keeps the first number, even if the configuration changes.</summary>
    public static int SpecialDailyCount => Pinned(SpecialCountKey, FirebaseRemoteHelper.specialDailyCount, UsualSpecial);

    public int dailyProgress => Settings.GetInt(DailyProgressKey);

    public int specialDailyProgress => Settings.GetInt(SpecialProgressKey);

    /// <summary>Tells the board that the player did something that may count for a quest.</summary>
    public static void AddProgress(ChallengeType challengeType, double amount)
    {
        if (instance?.Find(challengeType) is { } quest && NetworkState.IsConnected())
            quest.AddProgress(amount);
    }

    /// <summary>Tells the board a value that the player has reached, for quests that count the best one.</summary>
    public static void SetProgress(ChallengeType challengeType, BigNumber amount)
    {
        // This runs often, so check the network last.
        if (instance?.Find(challengeType) is { } quest && amount > quest.progress && NetworkState.IsConnected())
            quest.SetBestProgress(amount);
    }

    /// <summary>Counts guild points that became whole from parts of several payments. Whole points within one payment were counted already.</summary>
    public static void CountGuildParts(BigNumber before, BigNumber after)
    {
        double made = (after.Whole() - before.Whole()).GetValue() - WholePoints(after - before);
        if (made > 0.0)
            AddProgress(ChallengeType.guild_points_collect, made);
    }

    /// <summary>Hours, minutes and seconds: 26:05:09.</summary>
    public static string TimeToString(long ticks) => TimeToString(TimeSpan.FromTicks(ticks));

    public static string TimeToString(TimeSpan t) =>
        string.Create(CultureInfo.InvariantCulture, $"{(int)t.TotalHours:00}:{t.Minutes:D2}:{t.Seconds:D2}");

    /// <summary>Ticks until the next day begins by the player's local time; 0 if it has to begin now.</summary>
    public static long TimeToNextDaily()
    {
        var reset = new DateTime(Ticks(ResetKey));
        return ServerClock.RanAhead(reset) ? 0 : Math.Max((reset - ServerClock.Local).Ticks, 0);
    }

    public static bool CanResetDaily() => TimeToNextDaily() == 0;

    public bool CheckAllDailyCompleted() => dailyProgress >= DailyCount;

    public bool CheckSpecialDailyCompleted() => specialDailyProgress >= SpecialDailyCount;

    public bool IsClaimedReward() => Settings.GetInt(ClaimedKey) == 1;

    public bool IsClaimedSpecialReward() => Settings.GetInt(SpecialClaimedKey) == 1;

    public void ClaimAllDailyReward()
    {
        if (CheckAllDailyCompleted() && !IsClaimedReward())
            Claim(ClaimedKey, DailyStreaksData.ClaimReward);
    }

    public void ClaimSpecialDailyReward()
    {
        if (CheckSpecialDailyCompleted() && !IsClaimedSpecialReward())
            Claim(SpecialClaimedKey, DailyStreaksData.ClaimRewardSpecial);
    }

    /// <summary>How many rewards can be claimed, including the one of the week.</summary>
    public int CountClaimable()
    {
        int count = dailyChallenges.FindAll(quest => quest.IsCompleted() && !quest.IsClaimedReward()).Count;
        if (CheckAllDailyCompleted() && !IsClaimedReward())
            count++;
        if (CheckSpecialDailyCompleted() && !IsClaimedSpecialReward())
            count++;
        if (weeklyController.CheckChallengesCompleted() && !weeklyController.isClaimed())
            count++;
        return count;
    }

    /// <summary>Called by a quest that was completed. Counts the quest for both streaks. <see cref="ChallengeCompletedPopup"/> tells the player.</summary>
    internal void QuestCompleted(DailyChallenge quest)
    {
        // Players who can't open the quests yet aren't told, because it would distract them.
        quest.IsNews = ChallengeWindowController.challengesUnlocked;
        AddProgress();
    }

    /// <summary>Removes a quest whose reward was claimed. A new quest takes its place later.</summary>
    internal void QuestClaimed(DailyChallenge quest)
    {
        if (dailyChallenges.Count >= DailyCount)
            Refill = ServerClock.Now + RefillTime;
        StartRoutine(HideAndDestroy(quest));
    }

    protected override void OnCreated()
    {
        challengeTypes.AddRange(Enum.GetValues<ChallengeCategory>());
        Settings.Flushing += SaveQuests;
        PlayerAmountController.Instance.Changed += CountGuildPoints;
    }

    protected override void OnStart()
    {
        if (TimeToNextDaily() > 0)
            SpawnDailyQuests();
        else
            BeginDay();
        YesterdaysQuests.Offer();
        CallEvery(1f, CheckDailyTimer);
    }

    protected override void OnDestroyed()
    {
        Settings.Flushing -= SaveQuests;
        PlayerAmountController.Instance.Changed -= CountGuildPoints;
    }

    private static void CountGuildPoints(UnitType unit, BigNumber change)
    {
        if (unit == UnitType.Guild && WholePoints(change) is >= 1.0 and double gain)
            AddProgress(ChallengeType.guild_points_collect, gain);
    }

    private static double WholePoints(BigNumber payment) => Math.Truncate((float)payment);

    /// <summary>A configured number that keeps its first value until the key is deleted.</summary>
    private static int Pinned(string key, int configured, int usual)
    {
        int count = Settings.GetInt(key);
        if (count > 0)
            return count;
        count = configured > 0 ? configured : usual;
        Settings.SetInt(key, count);
        return count;
    }

    private static long Ticks(string key) =>
        long.TryParse(Settings.GetString(key), NumberStyles.None, CultureInfo.InvariantCulture, out long ticks) && ticks <= DateTime.MaxValue.Ticks ? ticks : 0;

    private DailyChallenge? Find(ChallengeType type)
    {
        foreach (DailyChallenge quest in dailyChallenges)
        {
            if (quest.challengeType == type)
                return quest;
        }
        return null;
    }

    private void Claim(string key, Action pay)
    {
        Settings.SetInt(key, 1);
        pay();
        Settings.Flush();
        Sounds.Play("claim");
        Changed?.Invoke();
    }

    /// <summary>Counts a quest for both streaks. As soon as one streak is complete, the day counts for the week.</summary>
    private void AddProgress()
    {
        int daily = Math.Min(dailyProgress + 1, DailyCount);
        int special = Math.Min(specialDailyProgress + 1, SpecialDailyCount);
        bool isFirstFull = (daily == DailyCount && dailyProgress < daily && specialDailyProgress < SpecialDailyCount)
            || (special == SpecialDailyCount && specialDailyProgress < special && dailyProgress < DailyCount);
        Settings.SetInt(DailyProgressKey, daily);
        Settings.SetInt(SpecialProgressKey, special);
        if (isFirstFull)
            weeklyController.AddWeeklyProgress();
        Settings.Flush();
        Changed?.Invoke();
    }

    private void SaveQuests()
    {
        foreach (DailyChallenge quest in dailyChallenges)
            quest.SaveProgress();
    }

    /// <summary>Begins a new day. Earned rewards that weren't claimed are kept.</summary>
    private void BeginDay()
    {
        YesterdaysQuests.Add(TakeDue());
        ClearBoard();
        SpawnDailyQuests();
        Settings.Flush();
        YesterdaysQuests.Offer();
    }

    private List<ChallengeReward> TakeDue()
    {
        List<ChallengeReward> due = [];
        for (int id = 0; id < DailyCount; id++)
        {
            if (DailyChallenge.SilentClaimReward(id) is { } reward)
                due.Add(reward);
        }
        if (CheckAllDailyCompleted() && !IsClaimedReward())
            due.Add(DailyStreaksData.GetActualReward().ForStreak());
        if (CheckSpecialDailyCompleted() && !IsClaimedSpecialReward())
            due.Add(DailyStreaksData.GetSpecialReward().ForStreak());
        return due;
    }

    private void ClearBoard()
    {
        DateTime now = ServerClock.Local;
        DateTime noon = now.Date.AddHours(HourOfReset);
        Settings.SetString(ResetKey, (noon > now ? noon : noon.AddDays(1)).Ticks.ToString(CultureInfo.InvariantCulture));
        Settings.SetInt(DailyProgressKey, 0);
        Settings.SetInt(SpecialProgressKey, 0);
        weeklyController.NextDay();
        int count = DailyCount;
        // The rows of claimed quests may still be visible, so remove all children.
        dailyPinParent.DestroyChildren();
        dailyChallenges.Clear();
        challengeTypes.Clear();
        challengeTypes.AddRange(Enum.GetValues<ChallengeCategory>());
        for (int id = 0; id < count; id++)
            DailyChallenge.ResetPrefs(id);
        foreach (string key in (ReadOnlySpan<string>)[DailyCountKey, ClaimedKey, SpecialClaimedKey])
            Settings.Delete(key);
        DailyStreaksData.Reset();
        Refill = ServerClock.Now + RefillTime;
    }

    /// <summary>Runs once a second, even while the window is closed.</summary>
    private void CheckDailyTimer()
    {
        if (TimeToNextDaily() == 0)
            BeginDay();
        else
            RefillBoard();
    }
}
