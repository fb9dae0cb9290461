using System;
using Engine;

/// <summary>The week: seven days of quests, in a row or not, lead to one large prize.</summary>
public sealed class WeeklyChallengeController : Component
{
    private const int UsualCount = 7;
    private const string ProgressKey = "weeklyProgress";
    private const string CountKey = "weeklyCount";
    private const string ClaimedKey = "ClaimedWeeklyReward";

    public event Action? Changed;

    /// <summary>Days done.</summary>
    public int weeklyProgress => Settings.GetInt(ProgressKey);

    /// <summary>Days of this week; another number counts from the next one on.</summary>
    public int weeklyCount
    {
        get
        {
            int count = Settings.GetInt(CountKey);
            return count > 0 ? count : ConfiguredCount();
        }
    }

    public bool CheckChallengesCompleted() => weeklyProgress >= weeklyCount;

    public bool isClaimed() => Settings.GetInt(ClaimedKey) == 1;

    /// <summary>A day's quests are done.</summary>
    public void AddWeeklyProgress()
    {
        Settings.SetInt(ProgressKey, weeklyProgress + 1);
        Settings.Flush();
        Changed?.Invoke();
    }

    /// <summary>At the reset of the quests: a week whose prize was taken makes room for the next. A missed day costs nothing.</summary>
    public void NextDay()
    {
        if (!CheckChallengesCompleted() || !isClaimed())
            return;
        Settings.SetInt(ProgressKey, 0);
        Settings.SetInt(CountKey, ConfiguredCount());
        Settings.SetInt(ClaimedKey, 0);
        DailyChallengeData.ResetConfig();
        WeeklyChallengeData.Reset();
        Settings.Flush();
        Changed?.Invoke();
    }

    public void ClaimReward()
    {
        if (!CheckChallengesCompleted() || isClaimed())
            return;
        LiveOpsConfigController.AddProgress(LiveOpsTaskType.weekly, 0);
        Settings.SetInt(ClaimedKey, 1);
        WeeklyChallengeData.ClaimReward();
        Settings.Flush();
        Sounds.Play("streak");
        Changed?.Invoke();
    }

    private static int ConfiguredCount() => RemoteConfig.GetLong("weeklyCount") is > 0 and <= 31 and var count ? (int)count : UsualCount;
}
