/// <summary>The achievements at the game-services client; there are none yet.</summary>
public sealed class ExternalAchievementsContainer
{
    private static ExternalAchievementsContainer? instance;

    public static ExternalAchievementsContainer Instance => instance ??= new ExternalAchievementsContainer();

    public void Load()
    {
    }
}
