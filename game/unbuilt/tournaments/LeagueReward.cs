/// <summary>The prizes of the leagues; there are none yet.</summary>
public sealed class LeagueReward
{
    private static LeagueReward? instance;

    public static LeagueReward Instance => instance ??= new LeagueReward();

    public void Load()
    {
    }
}
