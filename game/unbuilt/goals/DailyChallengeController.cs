/// <summary>The daily quests; there are none yet.</summary>
public static class DailyChallengeController
{
    public static void AddProgress(ChallengeType challengeType, double amount)
    {
    }

    public static void SetProgress(ChallengeType challengeType, BigNumber amount)
    {
    }
}
