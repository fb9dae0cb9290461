/// <summary>The window of the daily quests and rewards; there is none yet.</summary>
public static class ChallengeWindowController
{
    public static void ShowDailyRewards()
    {
    }
}
