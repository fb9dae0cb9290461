/// <summary>The achievements of the platform's game service; there is no such service yet.</summary>
public static class GooglePlayManager
{
    public static void ShowAchievments()
    {
    }
}
