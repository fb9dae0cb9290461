using System;
using Engine;

/// <summary>The week's prize. A day counts for it if the player completes enough quests. The days needn't be in a row.</summary>
public sealed class WeeklyChallengeController : Component
{
    private const int UsualCount = 7;
    private const string ProgressKey = "weeklyProgress";
    private const string CountKey = "weeklyCount";
    private const string ClaimedKey = "ClaimedWeeklyReward";

    public event Action? Changed;

    /// <summary>How many days are completed.</summary>
    public int weeklyProgress => Settings.GetInt(ProgressKey);

    /// <summary>How many days this week needs. In the player's first week, no number is saved yet.</summary>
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

    /// <summary>Call it once a day, when the player has completed enough quests.</summary>
    public void AddWeeklyProgress()
    {
        Settings.SetInt(ProgressKey, weeklyProgress + 1);
        Settings.Flush();
        Changed?.Invoke();
    }

    /// <summary>Call it when a new day begins. A new week begins only after the week's prize was claimed.</summary>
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
